/** How the stories screen is laid out: its rows from top to bottom, and what else it needs to know of the stories. */

/** By upper-case language code. */
export type LocalizedLabel = Readonly<Record<string, string>>;

export type CompositionSection = (
  | {
      type: 'hero';
      /** The slides. Without any, one is picked for the player. */
      stories?: string[];
      newPlayer?: string[];
      returning?: string[];
      /** A story, or "lastPlayed". */
      fallback?: string;
      labels?: Record<string, LocalizedLabel>;
      /** Seconds between the slides. */
      autoplay?: number;
    }
  | { type: 'keepPlaying' }
  /** "*" stands for all stories that no section names. */
  | { type: 'stories'; stories?: string[]; title?: LocalizedLabel; titleKey?: string; perScreen?: number }
  | {
      type: 'episodes';
      story: string;
      covers?: 'photo' | (string & {});
      title?: LocalizedLabel;
      titleKey?: string;
      perScreen?: number;
    }
  | { type: 'heading'; label?: LocalizedLabel; labelKey?: string }
  | {
      type: 'spotlight';
      story?: string;
      stories?: string[];
      label?: LocalizedLabel;
      labelKey?: string;
      /** False: no label. */
      heading?: boolean;
    }
) & {
  /** Only for players who have started no story yet, or only for the others. */
  for?: 'new' | 'returning';
};

export interface StoriesComposition {
  sections?: CompositionSection[];
  /** Related stories, by story. */
  more?: Record<string, string[]>;
  /** Stories that are marked as new. */
  new?: string[];
  /** Where a cover has its centre, in percent from the left. */
  focus?: Record<string, number>;
}

const NEW_CHAPTER: LocalizedLabel = {
  EN: 'New Chapter',
  DE: 'Neues Kapitel',
  FR: 'Nouveau chapitre',
  PT: 'Novo capítulo',
  ES: 'Nuevo capítulo',
  IT: 'Nuovo capitolo',
  JA: '新章公開',
  KO: '새 챕터 공개',
  PL: 'Nowy rozdział',
  TR: 'Yeni Bölüm',
  NL: 'Nieuw hoofdstuk',
};
const SCARY_STORIES: LocalizedLabel = {
  EN: 'Scary stories',
  DE: 'Gruselgeschichten',
  FR: 'Histoires à faire peur',
  PT: 'Histórias de arrepiar',
  ES: 'Historias de miedo',
  IT: 'Storie da brivido',
  JA: '怖い話',
  KO: '무서운 이야기',
  PL: 'Straszne historie',
  TR: 'Korku hikâyeleri',
  NL: 'Griezelverhalen',
};
const END_OF_THE_WORLD: LocalizedLabel = {
  EN: 'End of the World',
  DE: 'Endzeit',
  FR: 'Fin du monde',
  PT: 'Fim do Mundo',
  ES: 'Fin del mundo',
  IT: 'Fine del mondo',
  JA: '終末世界',
  KO: '세상의 끝',
  PL: 'Koniec świata',
  TR: 'Kıyamet Sonrası',
  NL: 'Einde van de wereld',
};
const COSMIC_HORROR: LocalizedLabel = {
  EN: 'Cosmic horror',
  DE: 'Kosmischer Horror',
  FR: 'Horreur cosmique',
  PT: 'Horror cósmico',
  ES: 'Horror cósmico',
  IT: 'Horror cosmico',
  JA: 'コズミックホラー',
  KO: '코스믹 호러',
  PL: 'Horror kosmiczny',
  TR: 'Kozmik korku',
  NL: 'Kosmische horror',
};

/** Holds until the backend has sent another one. */
export const DEFAULT_COMPOSITION: StoriesComposition = {
  sections: [
    { type: 'hero', newPlayer: ['hu1'], returning: ['hu1'], fallback: 'hu1' },
    { type: 'keepPlaying' },
    { type: 'spotlight', story: 'kst', label: NEW_CHAPTER },
    { type: 'spotlight', story: 'ha4', stories: ['ha4'], label: SCARY_STORIES },
    { type: 'stories', stories: ['ha4', 'ha3', 'ha2', 'ha1', '*'], perScreen: 2.3 },
    { type: 'heading', label: END_OF_THE_WORLD },
    { type: 'episodes', story: 'drfgl', covers: 'photo', perScreen: 2.3 },
    { type: 'episodes', story: 'thcb', covers: 'photo', perScreen: 2.3 },
    { type: 'heading', label: COSMIC_HORROR },
    { type: 'spotlight', story: 'shb', heading: false },
  ],
  more: {
    kst: ['ha4', 'shb', 'ha2', 'ha3', 'hu1'],
    shb: ['ha4', 'kst', 'ha3', 'hu1', 'ha1'],
    drfgl: ['thcb', 'kst', 'shb', 'ha4', 'ha2'],
    thcb: ['drfgl', 'kst', 'shb', 'ha3', 'ha1'],
    ha1: ['hu1', 'ha3', 'ha2', 'ha4', 'shb'],
    ha2: ['ha4', 'kst', 'ha1', 'ha3', 'shb'],
    ha3: ['hu1', 'ha1', 'ha4', 'shb', 'kst'],
    ha4: ['shb', 'kst', 'ha3', 'ha2', 'hu1'],
    hu1: ['ha1', 'ha3', 'ha4', 'ha2', 'kst'],
  },
  new: ['hu1', 'ha4'],
  focus: { kst: 80, shb: 86, drfgl: 38, thcb: 32, ha1: 76, ha2: 62, ha3: 52, ha4: 50, hu1: 50 },
};
