/**
 * Says in the hosted database's own rules what the table of access says: `npm run rules` writes `firestore.rules` and
 * `storage.rules` anew. There every rule that fits may allow, here the first line that fits a path decides; so each rule
 * leaves out the paths of earlier lines that decide otherwise.
 */
import { TYPES } from '../backend/files.ts';
import { LARGEST_FILE_BYTES } from '../backend/limits.ts';
import { both, unless, type Call, type Right, type Words } from '../backend/access/conditions.ts';
import type { Access, Rule } from '../backend/access/index.ts';
import { inLines } from './long-lines.ts';

const RIGHTS: readonly Right[] = ['get', 'list', 'create', 'update', 'delete'];
/** Both, or all three, have a name together. */
const TOGETHER: readonly (readonly [rights: string, name: string])[] = [
  ['get, list', 'read'],
  ['create, update, delete', 'write'],
];

/** The rules' own words: a field of such a name cannot be asked behind a dot. */
export const RESERVED = 'false|function|if|import|in|is|let|match|null|return|true';
const RESERVED_FIELD = new RegExp(`\\.(${RESERVED})\\b`, 'g');

/** A segment of a pattern: a text, or with names in it. */
interface Segment {
  text: string;
  isName: boolean;
  isPlain: boolean;
}

interface Line {
  segments: readonly Segment[];
  /** All that lies below, too. */
  isDeep: boolean;
  rule: Rule;
}

/** Where a rule stands: with the variables that the database gives it. */
interface Place {
  segments: readonly Segment[];
  variables: readonly string[];
  isDeep: boolean;
}

export function firestoreRules(features: readonly Access[]): string {
  const lines = features.flatMap(({ documents }) => Object.entries(documents).map(toLine));
  const { call, functions } = collected();
  const matches = lines.flatMap((line, at) => {
    const earlier = lines.slice(0, at).filter(other => overlaps(other, line));
    return placesOf(line, earlier).flatMap(place => toMatch(place, line, earlier, call));
  });
  return [
    "rules_version = '2';",
    '// Made from backend/access/ by `npm run rules`.',
    'service cloud.firestore {',
    '  match /databases/{database}/documents {',
    ...[...functions.values(), ...matches].map(text => `    ${text}`),
    '  }',
    '}',
    '',
  ]
    .join('\n')
    .replaceAll(RESERVED_FIELD, "['$1']");
}

/** Each function is written once, after those that it calls. */
function collected(): { call: Call; functions: ReadonlyMap<string, string> } {
  const functions = new Map<string, string>();
  const call: Call = (head, body, ...args) => {
    const [name] = head.split('(');
    const text = [`function ${head} {`, ...inLines('  return ', body), '}'].join('\n    ');
    const other = functions.get(name);
    if (other && other !== text) throw new Error(`Two functions of one name say different things: ${other} ${text}`);
    functions.set(name, text);
    return `${name}(${args.join(', ')})`;
  };
  return { call, functions };
}

export function storageRules(features: readonly Access[]): string {
  const { call, functions } = collected();
  const words = (right: Right, at: Words['at']): Words => ({
    ...{ right, at, call },
    ...{ now: 'resource', next: 'request.resource' },
  });
  const matches = features.flatMap(({ files = {} }) =>
    Object.entries(files).flatMap(([path, { read, write }]) => {
      const at = Object.fromEntries([...path.matchAll(/\{(\w+)\}/g)].map(([, name]) => [name, name]));
      const isTaken = `request.resource.size <= ${LARGEST_FILE_BYTES} && request.resource.contentType in [${TYPES.map(type => `'${type}'`).join(', ')}]`;
      return [
        `match /${path} {`,
        `  allow get: if ${read?.says(words('get', at)) ?? 'false'};`,
        `  allow create, update: if ${both(write?.says(words('create', at)) ?? 'false', isTaken)};`,
        `  allow delete: if ${write?.says(words('delete', at)) ?? 'false'};`,
        '}',
      ];
    }),
  );
  return [
    "rules_version = '2';",
    '// Made from backend/access/ by `npm run rules`.',
    'service firebase.storage {',
    '  match /b/{bucket}/o {',
    ...[...functions.values(), ...matches].map(text => `    ${text}`),
    '  }',
    '}',
    '',
  ].join('\n');
}

function toLine([path, rule]: [string, Rule]): Line {
  const isDeep = path.endsWith('/**');
  const segments = path
    .replace('/**', '')
    .split('/')
    .map((text): Segment => ({ text, isName: /^\{\w+\}$/.test(text), isPlain: !/[{*]/.test(text) }));
  return { segments, isDeep, rule };
}

/** A line for all that lies below stands once for each depth that earlier lines reach, and once for what is deeper. */
function placesOf({ segments, isDeep }: Line, earlier: readonly Line[]): Place[] {
  const named = (length: number, deep: boolean): Place => {
    const rest = Array.from({ length: length - segments.length }, (_, n) => `below${n + 1}`);
    const all = [...segments, ...rest.map(name => ({ text: `{${name}}`, isName: true, isPlain: false }))];
    const variables = all.map(({ text, isName, isPlain }, n) => {
      if (isPlain) return '';
      return isName ? text.slice(1, -1) : `part${n + 1}`;
    });
    return { segments: all, variables, isDeep: deep };
  };
  if (!isDeep) return [named(segments.length, false)];
  const even = (length: number) => length + (length % 2);
  const shortest = even(segments.length);
  const deepest = Math.max(shortest - 2, ...earlier.map(line => even(line.segments.length)));
  const places = [];
  for (let length = shortest; length <= deepest; length += 2) places.push(named(length, false));
  return [...places, named(deepest < shortest ? segments.length : deepest + 2, true)];
}

function toMatch(place: Place, line: Line, earlier: readonly Line[], call: Call): string[] {
  const says = Map.groupBy(RIGHTS, right => sentence(place, line, right, earlier, call));
  says.delete('false');
  const allows = [...says].flatMap(([said, rights]) => {
    const allowed = TOGETHER.reduce((all, [one, name]) => all.replace(one, name), rights.join(', '));
    return said === 'true' ? `  allow ${allowed};` : inLines(`  allow ${allowed}: if `, said);
  });
  if (!allows.length) return [];
  const path = place.segments.map(({ text, isPlain }, n) => (isPlain ? text : `{${place.variables[n]}}`));
  return [`match /${[...path, ...(place.isDeep ? ['{rest=**}'] : [])].join('/')} {`, ...allows, '}'];
}

function sentence(place: Place, line: Line, right: Right, earlier: readonly Line[], call: Call): string {
  const own = said(place, line, right, call);
  if (own === 'false') return own;
  const others = earlier.flatMap(other => {
    const fits = whenFits(other, place);
    return fits === null || said(place, other, right, call) === own ? [] : [fits];
  });
  return both(...partsOf(place), ...without(others), own);
}

/** None of these holds. Many only ask for the name of a folder. */
function without(said: readonly string[]): string[] {
  const isFolder = /^(\w+) == ('[^']+')$/;
  const folders = Map.groupBy(said, one => isFolder.exec(one)?.[1]);
  return [...folders].flatMap(([variable, alike]) => {
    if (!variable || alike.length === 1) return alike.map(unless);
    return `!(${variable} in [${alike.map(one => isFolder.exec(one)![2]).join(', ')}])`;
  });
}

/** What the segments of which only a part has a name have to look like. */
const partsOf = ({ segments, variables }: Place) =>
  segments.flatMap((segment, n) =>
    segment.isPlain || segment.isName ? [] : [`${variables[n]}.matches('${expressionOf(segment).source}')`],
  );

function said(place: Place, { segments, rule }: Line, right: Right, call: Call): string {
  const rights = right === 'get' || right === 'list' ? rule.read : rule.write;
  return (
    rights?.says({
      ...{ right, at: namesOf(segments, place), call },
      ...{ now: 'resource.data', next: 'request.resource.data' },
    }) ?? 'false'
  );
}

/** What the names of a line are where a rule stands. */
function namesOf(segments: readonly Segment[], { variables, segments: there }: Place): Record<string, string> {
  const names: Record<string, string> = {};
  for (const [n, { text, isName }] of segments.entries()) {
    const value = variables[n] || `'${there[n]?.text}'`;
    if (isName) names[text.slice(1, -1)] = value;
    else {
      // "co_{name}", "{progress}_{uid}"
      const between = text
        .replaceAll(/\{\w+\}/g, ' ')
        .trim()
        .split(' ')[0];
      const first = text.startsWith('{') ? 0 : 1;
      for (const [k, [, name]] of [...text.matchAll(/\{(\w+)\}/g)].entries())
        names[name] = `${value}.split('${between}')[${first + k}]`;
    }
  }
  return names;
}

/** Under which condition a path of the place also fits the line; null where none does. */
function whenFits({ segments, isDeep }: Line, place: Place): string | null {
  const length = place.segments.length;
  if (isDeep ? length < segments.length : length !== segments.length || place.isDeep) return null;
  const parts: string[] = [];
  for (const [n, segment] of segments.entries()) {
    const there = place.segments[n];
    if (segment.isName) continue;
    if (there.isPlain) {
      if (!expressionOf(segment).test(there.text)) return null;
    } else if (segment.text !== there.text) {
      const variable = place.variables[n];
      const { source } = expressionOf(segment);
      parts.push(segment.isPlain ? `${variable} == '${segment.text}'` : `${variable}.matches('${source}')`);
    }
  }
  return both(...parts);
}

const expressionOf = ({ text }: Segment) => new RegExp(`^${text.replaceAll('*', '.*').replaceAll(/\{\w+\}/g, '.+')}$`);

function overlaps(one: Line, other: Line): boolean {
  const shared = Math.min(one.segments.length, other.segments.length);
  if (one.segments.length > shared && !other.isDeep) return false;
  if (other.segments.length > shared && !one.isDeep) return false;
  return one.segments.slice(0, shared).every((segment, n) => {
    const there = other.segments[n];
    if (segment.isPlain && there.isPlain) return segment.text === there.text;
    if (segment.isPlain) return expressionOf(there).test(segment.text);
    return !there.isPlain || expressionOf(segment).test(there.text);
  });
}
