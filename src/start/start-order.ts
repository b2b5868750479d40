/** The services that the first screen needs, in the order in which they come up: what one sets going, the next may rely on. */
import { Type } from '@angular/core';
import { HomescreenService } from '../home/homescreen';
import { ThemeService } from '../home/theme';
import { LocalizationService } from '../localization/localization';
import { EventsService } from '../platform/events';
import { DataService } from '../shell/data';
import { DeepLinkService } from '../shell/deep-link';
import { DeviceService } from '../shell/device';
import { FullStorage } from '../shell/full-storage';
import { HeaderSpacerService } from '../shell/header-spacer';
import { MenuService } from '../shell/menu';
import { NavigationService } from '../shell/navigation';
import { SignalService } from '../shell/signal';
import { StorageSrvService } from '../shell/storage';
import { VariasService } from '../shell/variables/varias';

export const START_ORDER: readonly Type<unknown>[] = [
  MenuService,
  EventsService,
  StorageSrvService,
  LocalizationService,
  FullStorage,
  SignalService,
  DeviceService,
  VariasService,
  HomescreenService,
  ThemeService,
  DataService,
  HeaderSpacerService,
  DeepLinkService,
  NavigationService,
];
