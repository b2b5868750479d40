/** The beats of a scene, as its outline lists them: one a line, `She opens the door ("Who is there?")`. */
export interface Beat {
  t: string;
  /** Ticked. */
  a: boolean;
  /** A sentence that belongs to it, or "". */
  s: string;
}

const SENTENCE_BEGINS = ' ("';
const SENTENCE_ENDS = '")';

/** Outlines from elsewhere part their lines with three dollar signs. */
export const withLineBreaks = (outline: string) => outline.replaceAll('$$$', '\n');

/** A beat whose text stays keeps its tick. */
export function beatsOf(outline: string, before: readonly Beat[]): Beat[] {
  const lines = outline.split('\n').filter(line => line.trim());
  return lines.map(line => {
    const hasSentence = line.includes(SENTENCE_BEGINS) && line.includes(SENTENCE_ENDS);
    const [t, s = ''] = hasSentence ? line.split(SENTENCE_BEGINS) : [line];
    return { t, s: s.replace(SENTENCE_ENDS, ''), a: !!before.find(beat => beat.t === t)?.a };
  });
}
