/** Which episodes here the ones of the earlier app stand for. */
const ROWS: readonly (readonly [earlier: readonly string[], here: readonly string[]])[] = [
  [['pilot'], ['glz1']],
  [['harbour'], ['glz2']],
  [['signal'], ['glz3']],
  [['undertow'], ['glz4']],
  [['nightShift', 'nightshift'], ['glz5']],
  [['ferry'], ['glz6']],
  [['lowWater'], ['glz7', 'glz8']],
  [['echoes'], ['glz9']],
  [['salt'], ['glz10']],
  [['keeper'], ['glz11']],
  [['breakers'], ['glz12']],
  [
    ['fathom', 'fathom2'],
    ['glz13', 'glz14'],
  ],
  [
    ['landfall', 'landfall2'],
    ['glz15', 'glz16'],
  ],
];

/**
 * One entry for each earlier id, all ids of a row sharing its whole list: `fathom2` alone gives
 * both `glz13` and `glz14`. An id in two rows would keep only the later one.
 */
const EPISODES = new Map(ROWS.flatMap(([earlier, here]) => earlier.map(id => [id, here] as const)));

export function episodesFor(earlierId: string): readonly string[] {
  return EPISODES.get(earlierId) ?? [];
}
