/** What the sequencer says. The makers' tools speak English. */
export const WORDS = {
  noCharacter: 'Character not found.',
  noService: 'There is no rewrite service yet: its address in the settings is empty.',
  notSent: 'Nothing was sent, as there is no rewrite service. The request stands in the console.',
  noAnswer: 'The rewrite service has sent no lines.',
  noWeight: 'no weight',
  // The weight is a string, so "0" still counts as one and is quoted. Only the empty string, which
  // `readLines` gives for a line without brackets, reads as "no weight".
  noPattern: (weight: string) =>
    `A line has ${weight ? `the weight “${weight}”` : 'no weight'}. It stands in brackets behind the text, from 0 to 7.`,
  sequenceCopied: 'Sequence & Prompt copied to Clipboard.',
  dialogCopied: 'Dialog copied to Clipboard.',
  noClipboard: 'The clipboard cannot be reached.',
} as const;
