/**
 * The cards of the feed stand in blocks: the browser asks in each frame which of them are near, and has a few to ask in
 * place of hundreds.
 */
const MOST_CARDS = 7;

/** Each card stays in its block when others come, at either end: else it would be made anew. */
export function inBlocks<T extends { id: string }>(rows: readonly T[], before: readonly (readonly T[])[] = []): T[][] {
  const heads = new Set(before.map(([head]) => head.id));
  const blocks: T[][] = [];
  for (const row of rows) {
    const block = blocks.at(-1);
    if (!block || block.length === MOST_CARDS || heads.has(row.id)) blocks.push([row]);
    else block.push(row);
  }
  return blocks;
}
