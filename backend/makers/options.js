/** What each command can be told beside its words: `--refuse`. No TypeScript: the commands begin with whatever Node there is. */
const flag = /** @type {const} */ ({ type: 'boolean' });
const text = /** @type {const} */ ({ type: 'string' });
/** Behind which a long list goes on. */
const after = text;

export const OPTIONS = {
  comments: { after, refuse: flag },
  entries: { after, problem: text, fine: flag, winner: flag },
  letters: { after, tickets: text, nutrition: text },
  reports: { after, remove: flag, fine: flag },
  roles: { take: flag },
};
