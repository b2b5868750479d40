/** The services that come up with the app, in this order: what one sets going, the next may rely on. */
import { Type } from '@angular/core';
import { SupportInboxService } from '../account/support-inbox';
import { UserService } from '../account/user';
import { ModalsService } from '../alerts/modals';
import { MolertsService } from '../alerts/molerts';
import { NotificationsService } from '../alerts/notifications';
import { HifiService } from '../audio/hifi';
import { CoopService } from '../engine/coop';
import { EngineService } from '../engine/engine';
import { FeedService } from '../engine/feed';
import { MetaService } from '../engine/meta';
import { VariasService } from '../engine/varias';
import { HomescreenService } from '../home/homescreen';
import { ThemeService } from '../home/theme';
import { LocalizationService } from '../localization/localization';
import { AchievementsService } from '../profile/achievements';
import { ReputationService } from '../profile/reputation';
import { SocialsService } from '../socials/socials';
import { AnalyticsConsentService } from './analytics-consent';
import { BootService } from './boot';
import { ConsentService } from './consent';
import { DataService } from './data';
import { DeepLinkService } from './deep-link';
import { DeviceService } from './device';
import { EventsService } from './events';
import { HeaderSpacerService } from './header-spacer';
import { IabService } from './iab';
import { MailService } from './mail';
import { MenuService } from './menu';
import { NavigationService } from './navigation';
import { RateService } from './rate';
import { ShareService } from './share';
import { SignalService } from './signal';
import { StorageSrvService } from './storage';
import { TelemetryService } from './telemetry';
import { TrackingService } from './tracking';
import { UtilService } from './util';
import { VibrationService } from './vibration';

/**
 * The entries are classes, not instances, so the list itself creates nothing. Where one service
 * injects another, Angular creates the injected one on demand, even ahead of its place here:
 * `TelemetryService` would bring up `ConsentService`, `AnalyticsConsentService` and
 * `DeviceService`, which stand before it anyway. Position matters for effects that no injection
 * asks for. `StorageSrvService`, for instance, calls `stopKeeping` in its constructor when the
 * instance is a preview, and an entry that does not inject it has only this order to rely on. Put
 * a new service after those whose constructor work it needs.
 */
export const START_ORDER: readonly Type<unknown>[] = [
  MenuService,
  EventsService,
  StorageSrvService,
  LocalizationService,
  UtilService,
  SignalService,
  MetaService,
  DeviceService,
  TrackingService,
  ConsentService,
  AnalyticsConsentService,
  TelemetryService,
  ShareService,
  IabService,
  MailService,
  VariasService,
  HomescreenService,
  ThemeService,
  DataService,
  HeaderSpacerService,
  DeepLinkService,
  HifiService,
  VibrationService,
  RateService,
  NavigationService,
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
];
