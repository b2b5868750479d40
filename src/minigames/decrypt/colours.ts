/** How the colours of decrypt look, and which kind of programme each stands for on the radio's playout desk. */
import type { CoreColor } from './rules';

export type ProgramKind = 'music' | 'news' | 'host' | 'weather' | 'traffic' | 'ad' | 'jingle';

interface ColorLook {
  hex: string;
  /** Tells the colour to players who cannot. */
  symbol: string;
  /** Printed on its chips. */
  code: string;
  label: string;
  kind: ProgramKind;
}

const look = (hex: string, symbol: string, code: string, label: string, kind: ProgramKind): ColorLook => ({
  hex,
  symbol,
  code,
  label,
  kind,
});

const COLOR_MAP = {
  red: look('#E85050', '#', 'E8', 'AD', 'ad'),
  blue: look('#6070E8', '@', '60', 'NEWS', 'news'),
  green: look('#50D050', '$', '50', 'MUSIC', 'music'),
  yellow: look('#E8D840', '*', 'D8', 'WEATHER', 'weather'),
  purple: look('#A060E0', '&', 'A0', 'HOST', 'host'),
  cyan: look('#40C8E0', '~', '40', 'TRAFFIC', 'traffic'),
  orange: look('#E89030', '%', 'E9', 'JINGLE', 'jingle'),
  pink: look('#E870A0', '^', 'E7', 'AD', 'ad'),
  lime: look('#90F050', '!', '90', 'MUSIC', 'music'),
  teal: look('#40C8A0', '>', '4C', 'TRAFFIC', 'traffic'),
  white: look('#E0E0E8', '=', 'FF', 'NEWS', 'news'),
} satisfies Record<CoreColor, ColorLook>;

const UNKNOWN = look('#33ff66', '?', '00', 'CUE', 'jingle');

/** A level may name a colour that is not in the table. */
export function colorLook(color: string): ColorLook {
  return (COLOR_MAP as Partial<Record<string, ColorLook>>)[color] ?? UNKNOWN;
}

/** Line art of 24 by 24. */
export const PROGRAM_ART: Readonly<Record<ProgramKind, string>> = {
  music: 'M9 18V6l11-3v12M9 18a3 3 0 1 1-6 0 3 3 0 0 1 6 0ZM20 15a3 3 0 1 1-6 0 3 3 0 0 1 6 0Z',
  news: 'M3 5h14v14H5a2 2 0 0 1-2-2ZM17 9h4v8a2 2 0 0 1-4 0M6.5 8.5h7M6.5 12h3v3.5h-3ZM12.5 12h1M12.5 15.5h1',
  host: 'M9 6a3 3 0 0 1 6 0v5a3 3 0 0 1-6 0ZM5.5 10.5a6.5 6.5 0 0 0 13 0M12 17v4M8 21h8',
  weather:
    'M12 8a4 4 0 1 1 0 8 4 4 0 0 1 0-8ZM12 2v2.5M12 19.5V22M2 12h2.5M19.5 12H22M5 5l1.7 1.7M17.3 17.3 19 19M5 19l1.7-1.7M17.3 6.7 19 5',
  traffic:
    'M3 17v-5l2.5-5.5A2 2 0 0 1 7.3 5.5h9.4a2 2 0 0 1 1.8 1L21 12v5ZM3.5 12h17M5.5 17v2.5M18.5 17v2.5M7 14.5h1M16 14.5h1',
  ad: 'M3 10v4h4l11 5V5L7 10ZM7 14l1.5 6H11l-1-4.5M21 10v4',
  jingle: 'M12 3l2.7 5.9 6.4.7-4.8 4.3 1.4 6.3L12 17l-5.7 3.2 1.4-6.3L2.9 9.6l6.4-.7Z',
};
