/** The services that come up with the app, in this order: what one sets going, the next may rely on. */
import { Type } from '@angular/core';
import { SupportInboxService } from '../account/support-inbox';
import { UserService } from '../account/user';
import { ModalsService } from '../profile/rewards/modals';
import { MolertsService } from '../alerts/molerts';
import { NotificationsService } from '../alerts/notifications';
import { HifiService } from '../sound/hifi';
import { CoopService } from '../engine/coop';
import { EngineService } from '../engine/engine';
import { FeedService } from '../engine/feed';
import { MetaService } from '../engine/meta';
import { VariasService } from '../shell/variables/varias';
import { HomescreenService } from '../home/homescreen';
import { ThemeService } from '../home/theme';
import { LocalizationService } from '../localization/localization';
import { AchievementsService } from '../profile/rewards/achievements';
import { ReputationService } from '../profile/rewards/reputation';
import { SocialsService } from '../socials/socials';
import { AnalyticsConsentService } from '../shell/analytics-consent';
import { BootService } from './boot';
import { Doors } from './doors';
import { ConsentService } from '../shell/consent';
import { DataService } from '../shell/data';
import { DeepLinkService } from '../shell/deep-link';
import { DeviceService } from '../shell/device';
import { EventsService } from '../platform/events';
import { FullStorage } from '../shell/full-storage';
import { HeaderSpacerService } from '../shell/header-spacer';
import { IabService } from '../shell/iab';
import { MailService } from '../shell/mail';
import { MenuService } from '../shell/menu';
import { NavigationService } from '../shell/navigation';
import { RateService } from '../shell/rate';
import { ShareService } from '../kit/share';
import { SignalService } from '../shell/signal';
import { StorageSrvService } from '../shell/storage';
import { TelemetryService } from '../shell/telemetry';
import { TrackingService } from '../shell/tracking';
import { UtilService } from '../shell/util';
import { VibrationService } from '../shell/vibration';

export const START_ORDER: readonly Type<unknown>[] = [
  MenuService,
  EventsService,
  StorageSrvService,
  LocalizationService,
  UtilService,
  FullStorage,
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
  Doors,
];
