/** A correspondence with the support over two days. */
import type { State } from './index';

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;
const DAY_MS = 24 * HOUR_MS;

export const support = {
  letters: {
    variables: { usr_name: 'Mara', sys_tickets: 25 },
    documents: (player, now) => {
      const yesterday = now - DAY_MS;
      const msgs = [
        {
          d: 'in',
          at: yesterday - 3 * HOUR_MS,
          m: 'The town hall clock struck thirteen last night. Is that a bug, or should I be worried?',
          src: 'comment',
        },
        {
          d: 'out',
          at: yesterday,
          m: 'Both, we are afraid. The bell is mended. The thirteenth hour stays.\n\nNobody else has counted along. Please take these for your good ears:',
          gifts: [{ id: 'ears', c: 'tickets', n: 20, rd: yesterday + 5 * MINUTE_MS }],
        },
        {
          d: 'in',
          at: yesterday + 11 * MINUTE_MS,
          m: 'Thank you! But now Tobin has been typing since Tuesday. He is not that thorough.',
          imgs: [screenshot('Tobin', 3), screenshot('Ilka', 2)],
        },
        { d: 'out', at: now - 52 * MINUTE_MS, m: 'Good morning, Mara! Your pictures told us where he got stuck.' },
        {
          d: 'out',
          at: now - 50 * MINUTE_MS,
          m: 'Open his chat once more, and he will find his words. This is for the evenings you waited:',
          gifts: [{ id: 'evenings', c: 'nutrition', n: 15 }],
        },
        {
          d: 'in',
          at: now - 4 * MINUTE_MS,
          m: 'He did! It was one word. It was “hi”.',
          imgs: [screenshot('Tobin', 4)],
        },
      ];
      const thread = { uid: player, lang: 'en', v: '11.0.20', os: 'android', st: 'open', unread: false, msgs };
      return {
        [`csupport/threads/threads/${player}`]: { ...thread, at: msgs[0].at, up: now, lastIn: msgs.at(-1)!.at },
      };
    },
  },
} satisfies Record<string, State>;

/** A chat with somebody, drawn small. */
function screenshot(name: string, lines: number): string {
  const bubbles = Array.from({ length: lines }, (_, n) => {
    const isOwn = n % 2 === 1;
    const width = 96 + ((n * 37) % 50);
    const [x, colour] = isOwn ? [180 - width, '#518070'] : [16, '#26302f'];
    return `<rect x="${x}" y="${84 + n * 52}" width="${width}" height="42" rx="14" fill="${colour}"/>`;
  });
  const typing = [28, 42, 56].map(x => `<circle cx="${x}" cy="${104 + lines * 52}" r="4.5" fill="#84b5a4"/>`);
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="196" height="424">
    <rect width="196" height="424" fill="#141a1a"/>
    <text x="98" y="62" fill="#fff" font-family="sans-serif" font-size="17" text-anchor="middle">${name}</text>
    ${bubbles.join('')}${typing.join('')}</svg>`;
  return `data:image/svg+xml,${encodeURIComponent(picture)}`;
}
