/** What the sequencer says. The makers' tools speak English. */
export const WORDS = {
  noCharacter: 'Character not found.',
  noService:
    'There is no rewrite service: its address is empty (“rewriteService” in the settings). “Rewrite Lines” prepares the request and leaves it in the console.',
  noAnswer: 'The rewrite service has sent no lines.',
  noWeight: 'no weight',
  noPattern: (text: string, weight: string) =>
    `There is no pattern for “${text || '…'}”: its weight is ${weight ? `“${weight}”` : 'missing'}. Weights go from 0 to 7.`,
  sequenceCopied: 'Sequence & Prompt copied to Clipboard.',
  dialogCopied: 'Dialog copied to Clipboard.',
  noClipboard: 'The clipboard cannot be reached.',
} as const;
