/** The services that come up while the player reads the first screen, in this order. */
import { Type } from '@angular/core';
import { SupportInboxService } from '../account/support-inbox';
import { UserService } from '../account/user';
import { MolertsService } from '../alerts/molerts';
import { NotificationsService } from '../alerts/notifications';
import { CoopService } from '../engine/coop';
import { EngineService } from '../engine/engine';
import { FeedService } from '../engine/feed';
import { MetaService } from '../engine/meta';
import { GrowingFields } from '../kit/growing-fields';
import { MeantTaps } from '../kit/meant-taps';
import { MouseRows } from '../kit/mouse-rows';
import { ShareService } from '../kit/share';
import { AchievementsService } from '../profile/rewards/achievements';
import { ModalsService } from '../profile/rewards/modals';
import { ReputationService } from '../profile/rewards/reputation';
import { AnalyticsConsentService } from '../shell/analytics-consent';
import { ConsentService } from '../shell/consent';
import { IabService } from '../shell/iab';
import { MailService } from '../shell/mail';
import { RateService } from '../shell/rate';
import { TelemetryService } from '../shell/telemetry';
import { TrackingService } from '../shell/tracking';
import { UtilService } from '../shell/util';
import { VibrationService } from '../shell/vibration';
import { SocialsService } from '../socials/socials';
import { HifiService } from '../sound/hifi';
import { BootService } from './boot';
import { Doors } from './doors';
// The dock stands on most screens.
import '../home/homescreen-component';

/**
 * Holds the classes alone and creates nothing. The array order is the order meant for coming up,
 * so a service that leans on another belongs below it. No class here is also in `START_ORDER`. A
 * static import of this module pulls in the code of all of them, and the dock's too, before its
 * importer runs; a dynamic import keeps that weight out of the first load.
 */
export const FURTHER_ORDER: readonly Type<unknown>[] = [
  UtilService,
  MetaService,
  TrackingService,
  ConsentService,
  AnalyticsConsentService,
  TelemetryService,
  ShareService,
  IabService,
  MailService,
  HifiService,
  VibrationService,
  RateService,
  MolertsService,
  UserService,
  NotificationsService,
  CoopService,
  EngineService,
  AchievementsService,
  ModalsService,
  FeedService,
  SupportInboxService,
  SocialsService,
  BootService,
  ReputationService,
  Doors,
  MeantTaps,
  MouseRows,
  GrowingFields,
];

/** What a newcomer opens next is here before the tap. */
export function fetchNextScreens(): Promise<unknown> {
  // Loads and evaluates the modules but draws nothing. A module is evaluated once, so a later
  // import of the same one gets what is already here. One failed import rejects the whole promise
  // at once while the others go on loading, so the caller has to deal with a rejection.
  return Promise.all([
    import('../library/feed-applet-page'),
    import('../library/story-page'),
    import('../chat/chat-page'),
  ]);
}
