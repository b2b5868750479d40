/** The order of the rooms under `src/`, and the lint rule that keeps it: each imports only those in the rows above its own. */
import { dirname, relative, resolve } from 'node:path';
import { fileURLToPath } from 'node:url';

/** Rooms of one row know nothing of each other. */
export const ROOMS = [
  ['platform'],
  ['localization'],
  ['shell'],
  ['sound'],
  ['kit'],
  ['engine'],
  ['home'],
  ['alerts'],
  ['account'],
  ['studio'],
  ['audio'],
  ['profile'],
  ['minigames', 'applets'],
  ['socials'],
  ['community'],
  ['contests'],
  ['library', 'chat', 'devtools'],
  ['start'],
];

const SRC = fileURLToPath(new URL('../src/', import.meta.url));

/**
 * From each room to the number of its row: 'platform' has 0, 'minigames' and 'applets' share 12. A
 * lower number stands for a room that may be imported by more of the others.
 */
const ranks = new Map(ROOMS.flatMap((row, rank) => row.map(room => [room, rank])));

/** Specs and the folders named `testing` may reach anywhere. */
const isTest = path => /\.spec\.ts$|(^|\/)testing\//.test(path);

/**
 * The first part of the path below `src/`: `src/chat/a/b.ts` gives 'chat'. A file outside of
 * `src/` gives '..', as its path has to climb first.
 */
const roomOf = file => relative(SRC, file).split('/')[0];

export const roomsInOrder = {
  meta: {
    type: 'problem',
    schema: [],
    messages: {
      unknown: "'{{room}}' is no room of the house yet: give it a place in `tools/rooms.js`.",
      upwards:
        "'{{from}}' must not know '{{to}}', which stands above it. What both need belongs into '{{from}}' or a room below it; what only tells the upper room of something goes over the event bus, or into a field that the upper room fills.",
    },
  },
  create(context) {
    const file = context.physicalFilename;
    const from = roomOf(file);
    // No checks for files outside `src/`, for tests, and for files that lie right in `src/` and so
    // are in no room.
    if (from === '..' || isTest(relative(SRC, file)) || !relative(SRC, file).includes('/')) return {};

    function check(source) {
      // An export without a source, a computed path and the name of a package all end here: only
      // relative paths that are written out get compared.
      if (typeof source?.value !== 'string' || !source.value.startsWith('.')) return;
      const to = roomOf(resolve(dirname(file), source.value));
      if (to === from || !ranks.has(to)) return;
      // A room without a row is reported only once it imports from one that has a row. The other
      // way round, an import from an unknown room has passed the line above.
      if (!ranks.has(from)) context.report({ node: source, messageId: 'unknown', data: { room: from } });
      else if (ranks.get(to) >= ranks.get(from))
        context.report({ node: source, messageId: 'upwards', data: { from, to } });
    }

    return {
      ImportDeclaration: node => check(node.source),
      ExportNamedDeclaration: node => check(node.source),
      ExportAllDeclaration: node => check(node.source),
      ImportExpression: node => check(node.source),
      TSImportType: node => check(node.source ?? node.argument?.literal),
    };
  },
};
