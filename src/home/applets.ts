/** The applets of the simulated phone, and in which order its home screen shows them. */
import { KESTRINE, MURMURWELL } from '../engine/story-worlds';
import { mediaUrl } from '../platform/media';

/** How a tile is drawn that is no mere picture. */
export type TileStyle = 'sys' | 'radio' | 'vinyl' | 'ab' | 'hw' | 'moorwren' | 'wx';

export interface Applet {
  id: string;
  title: string;
  route: string;
  /** Where the unfolded home screen shows it; the others have a place of their own, or none. */
  section?: (typeof SECTIONS)[number];
  /** The story world that becomes current with it. */
  context?: string;
  /** The picture of the current theme. */
  icon: string;
  iconDark?: string;
  iconLight?: string;
  /** The picture among the favourites, where it is another one. */
  iconFav?: string;
  typo?: TileStyle;
  available: boolean;
  canBeFavorite?: boolean;
  /** The app reopens with the applet that was opened last, if it may. */
  canBeStart?: boolean;
  cssFrame?: boolean;
  /** Stands for a story of the catalogue that friends play together. */
  story?: boolean;
  /** Folds and unfolds the home screen and opens nothing. */
  isToggleIcon?: boolean;
  /** Among the favourites; only known of `remainingApplets`. */
  inTopRow?: boolean;
}

export interface AppletSection {
  title: string;
  applets: Applet[];
}

/** What the home screen reads of a story in the catalogue. */
export interface StoryEntry {
  id: string;
  ty?: string;
  live?: boolean;
  t?: string;
  sho?: string;
  ico?: string;
  cov?: string;
}

export const MORE: Applet = {
  id: 'expand',
  title: 'More',
  route: '',
  typo: 'sys',
  icon: imageUrl('icon_homescreen_more_v3.png'),
  available: true,
  isToggleIcon: true,
};

/** A row for each applet, in the order of the home screen. */
export const BUILT_IN_APPLETS: readonly Applet[] = [
  system('me', 'Profile', 'account_v3', 'System'),
  system('settings', 'Settings', 'settings_v3', 'System'),
  system('support', 'Support', 'support_v3', 'System'),
  system('themes', 'Themes', 'themes_v3', 'System'),
  system('photos', 'Photos', 'photos_v3', 'System'),
  { ...themed('radio', 'Radio', 'radio', 'radio.jpg?v=2'), canBeStart: true },
  { ...themed('musicstore', 'Music', 'vinyl', 'music.jpg?v=2'), canBeStart: true },
  { ...themed('audiobooks', 'Audiobooks', 'ab', 'audiobooks.jpg?v=2'), canBeStart: true },
  { ...themed('halloweek', 'Halloweek', 'hw', 'halloweek.jpg?v=2'), canBeStart: true },
  themed('socials', 'Socials', 'moorwren', 'socials.jpg'),
  game('hidden-object', 'Hidden Object', 'hidden_object'),
  game('merge', 'Detective Merge', 'merge'),
  game('decrypt', 'Decrypt', 'decrypt'),
  game('radio-schedule', 'Radio Schedule', 'radio_schedule'),
  story('driftglass', 'Driftglass', '/applets/spinoff/drfgl', 'icon_driftglass_dark.jpg'),
  story('thistlecomb', 'Thistlecomb Falls', '/applets/spinoff/thcb', 'icon_context_thcb-v3.jpg'),
  { ...story('feed', 'Murmurwell', '/applets/feed/shb', MURMURWELL.icon), context: MURMURWELL.feed },
  { ...story('kst', 'Kestrine', '/applets/feed/kst', KESTRINE.icon), context: KESTRINE.feed },
  system('spinoffs', 'Stories', 'stories_v3', 'Stories'),
  story('mirefall', 'Mirefall', '/applets/spinoff/ha1', 'icon_homescreen_ha1.jpg?v=4'),
  story('blightmoor', 'Blightmoor', '/applets/spinoff/ha2', 'icon_homescreen_ha2.jpg?v=4'),
  story('fennick', 'Fennick', '/applets/spinoff/ha3', 'icon_homescreen_ha3.jpg?v=4'),
  story('sallowreach', 'Sallowreach', '/applets/spinoff/ha4', 'icon_homescreen_ha4.jpg?v=4'),
  story('pellingham', 'Pellingham', '/applets/spinoff/hu1', 'icon_homescreen_hu1.jpg?v=2'),
  system('achievements', 'Achievements', 'achievements_v3'),
  { ...system('scrapbook', 'Scrapbook', 'scrapbook_v1'), canBeFavorite: true },
  system('account', 'Account', 'account_v3'),
  { ...system('contests', 'Contests', 'contests_v3'), canBeStart: true },
  { ...system('weather', 'Weather', 'photos_v3'), typo: 'wx' },
];

const SECTIONS = ['System', 'The Town', 'Stories'] as const;

export function sectionsOf(applets: readonly Applet[]): AppletSection[] {
  return SECTIONS.map(title => ({ title, applets: applets.filter(({ section }) => section === title) }));
}

/** The applets of the stories that friends play together. */
export function storyApplets(entries: readonly StoryEntry[]): Applet[] {
  return entries
    .filter(entry => entry?.ty === 'coop' && entry.live !== false)
    .map(entry => ({
      id: entry.id,
      title: entry.sho || entry.t || '',
      icon: entry.ico?.startsWith('http') ? entry.ico : imageUrl(entry.ico || entry.cov || ''),
      route: `/applets/spinoff/${entry.id}`,
      cssFrame: true,
      available: true,
      canBeFavorite: true,
      canBeStart: true,
      story: true,
      section: 'Stories',
    }));
}

export function inTheme(applet: Applet, dark: boolean): Applet {
  const icon = dark ? applet.iconDark : applet.iconLight;
  return icon ? { ...applet, icon } : applet;
}

/** Whether the applet is on the screen. A chat belongs to the applet that the app reopens with. */
export function isOpen(applet: Applet, url: string, lastRoute: string | null): boolean {
  if (!applet.route) return false;
  const address = url.split(/[?#]/)[0];
  const shown = address.startsWith('/chat/') ? (lastRoute ?? '') : address;
  const route = applet.route.replace(/\/+$/, '');
  return shown === route || shown.startsWith(`${route}/`);
}

/** The version after "?" belongs to the address, not to the file's name. */
export function imageUrl(file: string): string {
  const [name, version] = file.split('?');
  return mediaUrl('images', name) + (version ? `?${version}` : '');
}

function system(id: string, title: string, picture: string, section?: Applet['section']): Applet {
  const icon = imageUrl(`icon_homescreen_${picture}.png`);
  return { id, title, route: `/applets/${id}`, typo: 'sys', icon, section, available: true };
}

function story(id: string, title: string, route: string, picture: string): Applet {
  const flags = { available: true, canBeFavorite: true, canBeStart: true, cssFrame: true };
  return { id, title, route, icon: imageUrl(picture), section: 'Stories', ...flags };
}

function game(id: string, title: string, picture: string): Applet {
  const flags = { available: true, canBeFavorite: true, canBeStart: true };
  const icon = imageUrl(`icon_homescreen_${picture}.jpg`);
  return { id, title, route: `/applets/${id}`, icon, section: 'The Town', ...flags };
}

function themed(id: string, title: string, typo: TileStyle, picture: string): Applet {
  const iconDark = imageUrl(`icon_homescreen_dark_${picture}`);
  const iconLight = imageUrl(`icon_homescreen_light_${picture}`);
  const flags = { available: true, canBeFavorite: true };
  const look = { typo, icon: iconDark, iconDark, iconLight };
  return { id, title, route: `/applets/${id}`, section: 'The Town', ...look, ...flags };
}
