/** The chapter path of Kestrine: what lies on it, and how far it is open. */

/** An entry of the document `feed/lkh1/simp/lkh1`. */
export interface PathEntry extends Partial<Spoken<{ t: string }>> {
  /** Id of its item. */
  i: string;
  /** Title. */
  t: string;
  /** Kind: "chat", "post", "challenge" or another one. */
  ty: string;
  /** The progress at which it is reached: 100 for each step. */
  prog: number;
}

/** The words in other languages than English. */
interface Spoken<Words> {
  langs: Record<string, Partial<Words>>;
}

interface PostWords {
  /** Title, author and text. */
  t?: string;
  n?: string;
  txt?: string;
  /** What the button says that leads on. */
  cta?: string;
  /** What the reader can answer, and the author's replies. */
  rcts?: readonly Reaction[];
}

/** `feed/lkh1/items/<i>` */
export interface PathItem extends PostWords, Partial<Spoken<PostWords>> {
  ty: string;
  i?: string;
  /** Chats: the project and the scene. */
  pid?: string;
  cid?: string;
  /** Posts: the addresses of the picture and of where it leads, and the author's portrait. */
  cov?: string;
  lnk?: string;
  pic?: string;
  /** Challenges. */
  chall?: string;
}

export interface Reaction {
  rct: string;
  rpl: string;
}

export interface Chapter {
  id: string;
  title: string;
  kind: string;
  number: number;
  isOpen: boolean;
}

const STEP = 100;

/** Open is what the player has reached, and the chapter that comes next. */
export function toChapters(path: readonly PathEntry[], progress: number, language: string): Chapter[] {
  const next = path.findLastIndex(({ prog }) => prog <= progress) + 1;
  return path.map((entry, place) => {
    const { i, t, ty, prog } = inLanguage(entry, language);
    return { id: i, title: t, kind: ty, number: prog / STEP, isOpen: prog <= progress || place === next };
  });
}

export function inLanguage<Words>(stored: Words & Partial<Spoken<Partial<Words>>>, language: string): Words {
  return { ...stored, ...stored.langs?.[language] };
}
