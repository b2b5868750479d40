/** Breaks what a rule says into lines that can be read: where "||" and "&&" join its parts. */
import { isInBrackets } from '../backend/access/conditions.ts';

const MOST_LETTERS = 120;
const STEP = '  ';

/** `allow read: if isMember(project) && …;` */
export function inLines(start: string, said: string): string[] {
  const whole = isInBrackets(said) ? said.slice(1, -1) : said;
  const [first, ...others] = broken(whole, start.length);
  const margin = /^ */.exec(start)![0] + STEP;
  const lines = [start + first, ...others.map(line => margin + line)];
  return lines.with(-1, `${lines.at(-1)};`);
}

/** Before the first line something stands already. */
function broken(said: string, before = 0): string[] {
  if (before + said.length <= MOST_LETTERS) return [said];
  if (isInBrackets(said)) return ['(', ...broken(said.slice(1, -1)).map(line => STEP + line), ')'];
  // "||" goes first because it binds more loosely than "&&": in "a && b || c" the parts are "a &&
  // b" and "c", and each is broken further only if it is still too long.
  const joint = [' || ', ' && '].find(one => partsAt(one, said).length > 1);
  if (!joint) return [said];
  const lines: string[] = [];
  for (const part of partsAt(joint, said)) {
    const last = lines.at(-1);
    const [first, ...others] = broken(part, last === undefined ? before : joint.length);
    const length = (last?.length ?? 0) + (lines.length === 1 ? before : 0) + joint.length + first.length;
    // After the first, a part that itself broke into several lines starts a line of its own, while
    // short ones fill up the line before. `before` counts only while that is the very first line.
    if (last !== undefined && !others.length && length <= MOST_LETTERS) lines[lines.length - 1] += joint + first;
    else lines.push(last === undefined ? first : joint.trimStart() + first, ...others);
  }
  return lines;
}

/** Splits where no bracket is open. */
function partsAt(joint: string, said: string): string[] {
  const parts: string[] = [];
  for (const piece of said.split(joint)) {
    const last = parts.at(-1);
    // With " || ", the text "(a || b) || c" first falls into "(a", "b)" and "c"; the open bracket
    // takes "b)" back in, which leaves "(a || b)" and "c".
    if (last !== undefined && isOpen(last)) parts[parts.length - 1] += joint + piece;
    else parts.push(piece);
  }
  return parts;
}

const isOpen = (said: string) => said.split('(').length > said.split(')').length;
