/** Reads a story script into scenes, lines, choices and conditions. */
import type { AnyLanguage, Text } from '../catalogue/text.ts';
import { translationsOf } from '../translations/read.ts';

/**
 * More than a spot for error messages: readText takes the languages from it, so a text has to be
 * read with the place of its own row. A place from another scene would look its translations up in
 * the wrong section.
 */
export interface Place {
  readonly file: string;
  readonly line: number;
  /** The whole script has one language. */
  readonly isPlain?: boolean;
  /** The scene, in a script that is there in all languages. */
  readonly translated?: string;
}

/** A property such as ".image kst_boat" or "title Hello | Hallo": a name and what follows it. */
export interface Property {
  readonly at: Place;
  readonly name: string;
  readonly value: string;
}

export interface Line {
  readonly kind: 'line';
  readonly at: Place;
  readonly label: string | null;
  readonly speaker: string;
  /**
   * Still as written, "English | German" in one string; readText splits it and needs `at` for
   * that.
   */
  readonly text: string;
  readonly properties: readonly Property[];
}

export interface Option {
  readonly at: Place;
  readonly text: string;
  readonly properties: readonly Property[];
  readonly then: Block;
}

export interface Choice {
  readonly kind: 'choice';
  readonly at: Place;
  readonly label: string | null;
  /**
   * Not readonly, because readBlock pushes further options into a choice that it has already put
   * among the steps. The arms of a fork grow the same way.
   */
  readonly options: Option[];
}

export interface Test {
  readonly key: string;
  /**
   * The comparison and its bound in one string, such as ">=3". Equality leaves only the bare
   * value, "red", and a key without a comparison is tested for "true".
   */
  readonly val: string;
  readonly equ: boolean;
}

export interface Fork {
  readonly kind: 'fork';
  readonly at: Place;
  /** Tried in order; an arm without tests is the "else". */
  readonly arms: { readonly tests: readonly Test[]; readonly then: Block }[];
  /** The story stands still until one of them holds: a partner has it in hand. */
  readonly waits?: boolean;
}

/** The partner's answer, which comes as a line. */
export interface Hear {
  readonly kind: 'hear';
  readonly at: Place;
  readonly key: string;
}

export interface Jump {
  readonly kind: 'jump';
  readonly at: Place;
  readonly to: string;
  /** The story goes on here as well, at the same time. */
  readonly alsoHere: boolean;
}

export type Step = Line | Choice | Fork | Hear | Jump;
export type Block = readonly Step[];

export interface SceneScript {
  readonly at: Place;
  readonly id: string;
  readonly header: readonly Property[];
  readonly steps: Block;
}

export interface Script {
  readonly file: string;
  readonly header: readonly Property[];
  readonly scenes: readonly SceneScript[];
}

/** A mistake in a script, told with its place. */
export class ScriptError extends Error {
  constructor(at: Place, reason: string) {
    super(`${at.file}:${at.line}: ${reason}`);
  }
}

/** A written row; a German row that follows has been joined to it. */
interface Row {
  readonly at: Place;
  readonly indent: number;
  readonly text: string;
  /** An empty row stands above it. */
  readonly apart: boolean;
}

/**
 * Cuts the rows at the "===" titles. Rows above the first title are the script's header, and a
 * scene runs up to the next title or, for the last one, to the end, as slice takes an undefined
 * end for that. A source without titles gives a header and no scenes.
 */
export function readScript(file: string, source: string): Script {
  const rows = readRows(file, source);
  const starts = rows.flatMap((row, index) => (row.text.startsWith('===') ? [index] : []));
  return {
    file,
    header: rows.slice(0, starts[0] ?? rows.length).map(readProperty),
    scenes: starts.map((start, n) => readScene(rows.slice(start, starts[n + 1]))),
  };
}

/** The English and the German of "English | German"; "| =" says the same in both. A translated scene has the other languages, too. */
export function readText(at: Place, value: string): Text<AnyLanguage> {
  // "Hello | Hallo" gives two parts, and a third one is refused below. In a plain script the value
  // is not split at all, so a "|" stays part of the text and both languages get the same words.
  const [english, german, ...rest] = at.isPlain ? [value, value] : value.split('|').map(part => part.trim());
  if (!german) throw new ScriptError(at, `the German is missing for "${english}"`);
  if (rest.length) throw new ScriptError(at, 'more than one German text');
  const written = { EN: english, DE: german === '=' ? english : german };
  // The lookup has a side effect: translationsOf notes the English under its scene in `wanted`,
  // from which missing.ts and the translations' spec learn what a language has to offer. A
  // language without a translation gets the English.
  return { ...(at.translated && translationsOf(at.translated, english)), ...written } as Text<AnyLanguage>;
}

/** "kst_honest", "not kst_honest", "kst_count >= 3", "kst_colour = red"; several joined by ",". */
export function readTests(at: Place, value: string): Test[] {
  return value.split(',').map(part => {
    const match = /^(not )?([a-z][\w-]*)(?:\s*(>=|<=|>|<|=)\s*(\S+))?$/.exec(part.trim());
    if (!match) throw new ScriptError(at, `"${part.trim()}" is no condition`);
    const [, not, key, sign, bound] = match;
    // "kst_count >= 3" becomes val ">=3" with the blank gone, "kst_colour = red" becomes "red",
    // and "not kst_honest" becomes val "true" with equ false.
    return { key, val: sign ? (sign === '=' ? bound : sign + bound) : 'true', equ: !not };
  });
}

function readRows(file: string, source: string): Row[] {
  const rows: Row[] = [];
  // Both marks are sought in the whole source before the first row is read, so they count for rows
  // above them as well.
  const isPlain = /^community \S+ [A-Z]+$/m.test(source);
  const isTranslated = /^in all languages$/m.test(source);
  let scene: string | undefined;
  let apart = false;
  source.split(/\r?\n/).forEach((written, index) => {
    // A comment needs a blank or the row's start before its "//" and a blank or the row's end
    // after it: "Hello // note" leaves "Hello", while "a//b" stays whole.
    const text = written.replace(/(^|\s)\/\/(\s.*)?$/, '').trim();
    // Comes before `at` is built, so that the title row already carries its own scene. The rows
    // above the first title have none.
    if (isTranslated && text.startsWith('===')) scene = text.slice(3).trim();
    const at = { file, line: index + 1, isPlain, translated: scene };
    // Asks for what was written, not for what is left of it: a row with only a comment is not
    // empty and does not part two options. As it returns before `apart` is reset, an empty row
    // above it still counts.
    if (!written.trim()) apart = true;
    if (!text) return;
    if (written.includes('\t')) throw new ScriptError(at, 'indent with blanks, not with tabs');
    const above = rows.at(-1);
    // A "|" row is no row of its own: "Hello" and "| Hallo" below it become "Hello | Hallo", with
    // the place and indent of the English. How far the German is indented therefore does not
    // matter to the blocks.
    if (!text.startsWith('|')) rows.push({ at, indent: written.search(/\S/), text, apart });
    else if (above) rows[rows.length - 1] = { ...above, text: `${above.text} ${text}` };
    else throw new ScriptError(at, 'a German text without an English one above');
    apart = false;
  });
  return rows;
}

function readScene([title, ...rows]: Row[]): SceneScript {
  const id = title.text.slice(3).trim();
  if (!/^[a-z][a-z0-9_]*$/.test(id)) throw new ScriptError(title.at, `"${id}" is no scene id`);
  // The header is the indented part under the scene's id.
  const first = rows.findIndex(row => row.indent === 0);
  // Without a row at indent 0 the whole scene is header, and its steps are empty.
  const end = first < 0 ? rows.length : first;
  return {
    at: title.at,
    id,
    header: rows.slice(0, end).map(readProperty),
    steps: readBlock(rows.slice(end)),
  };
}

function readProperty(row: Row): Property {
  // The dot is optional, since headers are written without it. ".image kst_boat" gives "image" and
  // "kst_boat"; a name alone gets an empty value.
  const [name, ...rest] = row.text.replace(/^\./, '').split(' ');
  return { at: row.at, name, value: rest.join(' ').trim() };
}

/**
 * Reads rows of one indent into steps. The deeper rows below a row are its `inner`, which the
 * readers of options and arms hand back to this method, so nesting is recursion. `label` carries a
 * "#" row over to the step after it.
 */
function readBlock(rows: readonly Row[]): Block {
  const steps: Step[] = [];
  let label: string | null = null;
  let index = 0;
  while (index < rows.length) {
    const row = rows[index];
    // With indents 0, 4, 2 the first row owns the other two; in the block they form, 2 differs
    // from 4 and is refused here.
    if (row.indent !== rows[0].indent) throw new ScriptError(row.at, 'indented unlike its neighbours');
    const after = rows.findIndex((other, n) => n > index && other.indent <= row.indent);
    const inner = rows.slice(index + 1, after < 0 ? rows.length : after);
    // Moves on before the branches, so that the `continue` after a label cannot stall the loop.
    index += 1 + inner.length;

    if (row.text.startsWith('#')) {
      label = row.text.slice(1).trim();
      if (!/^[a-z][a-z0-9]*$/.test(label)) throw new ScriptError(row.at, `"${label}" is no label`);
      continue;
    }
    const last = steps.at(-1);
    // A label between two options also begins a new choice, because a choice has room for just
    // one.
    if (row.text.startsWith('- ')) {
      const option = readOption(row, inner);
      // Options that stand together are one choice; an empty row begins the next.
      if (last?.kind === 'choice' && !row.apart && !label) last.options.push(option);
      else steps.push({ kind: 'choice', at: row.at, label, options: [option] });
    } else if (/^else\b/.test(row.text)) {
      if (last?.kind !== 'fork' || last.waits) throw new ScriptError(row.at, '"else" without an "if"');
      last.arms.push(readArm(row, inner));
    } else if (row.text.startsWith('if ')) {
      steps.push({ kind: 'fork', at: row.at, arms: [readArm(row, inner)] });
    } else if (row.text.startsWith('wait ')) {
      steps.push({ kind: 'fork', at: row.at, arms: [readWait(row, inner)], waits: true });
    } else if (row.text.startsWith('or ')) {
      if (last?.kind !== 'fork' || !last.waits) throw new ScriptError(row.at, '"or" without a "wait"');
      last.arms.push(readWait(row, inner));
    } else if (row.text.startsWith('hear ')) {
      steps.push({ kind: 'hear', at: row.at, key: row.text.slice(5).trim() });
    } else if (/^[-+]>/.test(row.text)) {
      steps.push({ kind: 'jump', at: row.at, to: row.text.slice(2).trim(), alsoHere: row.text.startsWith('+') });
    } else {
      steps.push(readLine(row, inner, label));
    }
    // Only lines and choices have a field for a label; before another step it would be lost
    // without a word. An "else" is caught as well, as the last step is then the fork.
    if (label && !['line', 'choice'].includes(steps[steps.length - 1].kind)) {
      throw new ScriptError(row.at, `the label "${label}" must stand before a line or a choice`);
    }
    label = null;
  }
  return steps;
}

function readLine(row: Row, inner: readonly Row[], label: string | null): Line {
  const match = /^([a-z][a-z0-9]*)(?:\s+\[([^\]]*)\])?:\s*(.*)$/.exec(row.text);
  if (!match) throw new ScriptError(row.at, `neither a line nor a command: "${row.text}"`);
  const [, speaker, marks, text] = match;
  // The German rows have been joined by now, so what stands here without a dot is a real step
  // indented too far.
  const odd = inner.find(other => !other.text.startsWith('.'));
  if (odd) throw new ScriptError(odd.at, 'only properties (".name") may stand under a line');
  const words = marks?.split(/\s+/).filter(Boolean) ?? [];
  // "[2 smile]" becomes a pause of "2" and a property "smile" without a value. They come before
  // the properties written below the line.
  const short = words.map(word =>
    /^\d/.test(word) ? { at: row.at, name: 'pause', value: word } : { at: row.at, name: word, value: '' },
  );
  return {
    kind: 'line',
    at: row.at,
    label,
    speaker,
    text,
    properties: [...short, ...inner.map(readProperty)],
  };
}

function readOption(row: Row, inner: readonly Row[]): Option {
  // Properties must come first: the rows from the first one without a dot onwards are read as
  // steps, where a dotted row is accepted only below a line or an option.
  const firstStep = inner.findIndex(other => !other.text.startsWith('.'));
  const end = firstStep < 0 ? inner.length : firstStep;
  return {
    at: row.at,
    text: row.text.slice(2).trim(),
    properties: inner.slice(0, end).map(readProperty),
    then: readBlock(inner.slice(end)),
  };
}

/** "wait co_light = red", "or co_light = green". */
function readWait(row: Row, inner: readonly Row[]): Fork['arms'][number] {
  return { tests: readTests(row.at, row.text.replace(/^(wait|or) /, '')), then: readBlock(inner) };
}

function readArm(row: Row, inner: readonly Row[]): Fork['arms'][number] {
  // Serves "if" and "else" rows alike. "else if kst_honest" is cut to "if kst_honest" and then to
  // the condition; a bare "else" leaves nothing and so gets no tests.
  const condition = row.text.replace(/^else\b/, '').trim();
  if (condition && !condition.startsWith('if ')) throw new ScriptError(row.at, 'write "else if …"');
  const tests = condition ? readTests(row.at, condition.slice(3)) : [];
  return { tests, then: readBlock(inner) };
}
