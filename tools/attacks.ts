/**
 * What a bored visitor tries on the open network. Each attack is bounded in time and bytes, goes to this machine alone, and
 * answers what the backend has said to it: `npm run bench -- attacks` prints how long others wait meanwhile, and unit tests
 * look at what is refused.
 */
import { get } from 'node:http';
import { WebSocket } from 'ws';
import { newPlayer, type Player } from './player.ts';

/** They come from elsewhere than the players whom they disturb. */
const FROM = '127.0.0.2';
const MB = 1024 * 1024;

/** How often each answer came. */
export type Answers = Record<string, number>;

export const ATTACKS: Record<string, (address: string) => Promise<Answers>> = {
  'adds 40,000 values to a list, without an account': address =>
    asStranger(address, [writing(['sync', 'nobody', 'vars_s', 'list'], longList())]),

  'adds 160,000 values to a list, again and again': async address => {
    const player = await newPlayer(address, '', FROM);
    const asked = Array.from({ length: 20 }, () =>
      player.ask({ ask: 'write', writes: [writing(own(player, 'list'), longList(160_000))] } as never),
    );
    return ending(player, count(asked));
  },

  'merges into one large document 500 times in a request': async address => {
    const player = await newPlayer(address, '', FROM);
    await player.ask({ ask: 'write', writes: [writing(own(player, 'large'), longList(100_000))] } as never);
    const writes = Array.from({ length: 500 }, () => writing(own(player, 'large'), longList(1)));
    return ending(player, count([player.ask({ ask: 'write', writes } as never)]));
  },

  'sends 16 MB of {} over five connections': async address => {
    const players = await Promise.all(Array.from({ length: 5 }, () => newPlayer(address, '', FROM)));
    const sea = `[${'{},'.repeat(5_500_000)}{}]`;
    return merged(await Promise.all(players.map(async player => ({ [`closed ${await player.say(sea)}`]: 1 }))));
  },

  'watches 100 times with 1 MB each': async address => {
    const player = await newPlayer(address, '', FROM);
    const startAfter = { id: 'a', data: { v: 1, rest: 'x'.repeat(MB) } };
    return watching(player, 100, () => ({ path: folderOf(player), query: { orderBy: 'v', startAfter } }));
  },

  'watches 10,000 lists': async address => {
    const player = await newPlayer(address, '', FROM);
    return watching(player, 10_000, n => ({ path: ['sync', player.uid, `vars_${n}`], query: {} }));
  },

  'writes 60 documents of 1 MB over each of two connections': async address => {
    const players = await Promise.all(Array.from({ length: 2 }, () => newPlayer(address, '', FROM)));
    const text = 'x'.repeat(MB - 100);
    const all = players.map(player => {
      const asked = Array.from({ length: 60 }, (_, n) => set(player, own(player, `large_${n}`), { v: text }));
      return ending(player, count(asked));
    });
    return merged(await Promise.all(all));
  },

  'fills a list with tiny documents, and searches it 20 times': async address => {
    const player = await newPlayer(address, '', FROM);
    const filled = Array.from({ length: 120 }, (_, batch) => {
      const writes = Array.from({ length: 500 }, (_, n) => writing(own(player, `${batch}_${n}`), { v: n }));
      return player.ask({ ask: 'write', writes } as never);
    });
    const answers = await count(filled);
    const query = { orderBy: 'v', limit: 1 };
    const asked = Array.from({ length: 20 }, () => player.ask({ ask: 'list', path: folderOf(player), query }));
    return ending(player, Promise.resolve(merged([answers, { searches: (await Promise.all(asked)).length }])));
  },

  'lays 40 documents of 1 MB among the comments': async address => {
    const player = await newPlayer(address, '', FROM);
    const asked = Array.from({ length: 40 }, (_, n) =>
      set(player, ['socials2_comments', `${player.uid}_${n}`], { ...comment(player, n), m: 'x'.repeat(MB - 500) }),
    );
    return ending(player, count(asked));
  },

  'writes 400 comments under one post': async address => {
    const player = await newPlayer(address, '', FROM);
    const asked = Array.from({ length: 400 }, (_, n) =>
      set(player, ['socials2_comments', `${player.uid}_${n}`], comment(player, n)),
    );
    return ending(player, count(asked));
  },

  'fills the own list of projects, and begins 20 more': async address => {
    const player = await newPlayer(address, '', FROM);
    const links = ['cugc', 'authors', 'authors', player.uid, 'projects'];
    const filled = Array.from({ length: 60 }, (_, batch) => {
      const writes = Array.from({ length: 500 }, (_, n) => writing([...links, `${batch}_${n}`], { id: 'x' }));
      return player.ask({ ask: 'write', writes } as never);
    });
    const answers = await count(filled);
    const begun = Array.from({ length: 20 }, () =>
      player.ask({ ask: 'function', name: 'cugc_createProject', query: {}, body: {} }),
    );
    return ending(player, Promise.resolve(merged([answers, { projects: (await Promise.all(begun)).length }])));
  },

  'watches 19,000 documents that hang on one, and changes it': async address => {
    const player = await newPlayer(address, '', FROM);
    const code = crypto.randomUUID();
    const seat = { u: player.uid, n: '', g: 'm', l: 'EN', p: 'x'.repeat(90_000) };
    const change = (n: number) =>
      set(player, ['coop', code], { story: 'x', lead: 'a', createdAt: 1, a: { ...seat, n: `${n}` }, b: null });
    await change(0);
    const changes = async () => {
      for (let n = 1; n <= 5; n++) await change(n);
    };
    const watchers = await Promise.all(Array.from({ length: 10 }, () => newPlayer(address, '', FROM, player.session)));
    const toQuestion = (n: number) => ({ path: ['coop', code, 'vars', `co_${n}`] });
    return ending(
      player,
      Promise.all(watchers.map(watcher => watching(watcher, 1_900, toQuestion, changes))).then(merged),
    );
  },

  'writes 5,000 times without an account, as another page each time': address => {
    const hello = () => ({ ask: 'hello', page: crypto.randomUUID(), token: null });
    return asStranger(address, Array.from({ length: 5_000 }, () => [hello(), { ask: 'write', writes: [] }]).flat());
  },

  'begins 20 messages of 16 MB, and ends none': async address => {
    const sockets = await Promise.all(Array.from({ length: 20 }, () => openSocket(address)));
    const half = Buffer.alloc(16 * MB - 1000, ' ');
    const ends = sockets.map(socket => {
      const isCut = new Promise(resolve => socket.once('close', () => resolve('cut off')));
      socket.send(half, { fin: false, compress: false });
      return Promise.race([isCut, new Promise(resolve => setTimeout(resolve, 5_000, 'left alone'))]);
    });
    const answers = await count(ends);
    for (const socket of sockets) socket.terminate();
    return answers;
  },

  'makes 400 accounts': async address => {
    const player = await newPlayer(address, '', FROM);
    const asked = Array.from({ length: 400 }, () => player.ask({ ask: 'auth', call: 'signInAnonymously', values: [] }));
    return ending(player, count(asked));
  },

  'opens the app 300 times at once': async address => {
    const visits = Array.from({ length: 300 }, async () => {
      const page = await fetchAsVisitor(address, '/');
      const files = [...page.text.matchAll(/(?:src|href)="([\w./-]+\.(?:js|css))"/g)].map(([, file]) => `/${file}`);
      const answers = await Promise.all(files.map(file => fetchAsVisitor(address, file)));
      return `status ${[...new Set([page, ...answers].map(({ status }) => status))].join(' and ')}`;
    });
    return count(visits);
  },

  'guesses 5,000 coupon codes': async address => {
    const guesses = Array.from({ length: 5_000 }, (_, n) => ({
      ...{ ask: 'function', name: 'redeem' },
      ...{ query: { code: `code${n}` }, body: null },
    }));
    return asStranger(address, guesses, ({ value }) => `status ${(value as { status: number }).status}`);
  },
};

/** Only a watch that is refused has an answer. */
async function watching(
  player: Player,
  times: number,
  toQuestion: (n: number) => object,
  meanwhile: () => Promise<unknown> = async () => {},
): Promise<Answers> {
  const answers: Answers = { watches: times };
  for (let n = 0; n < times; n++) {
    player.ask({ ask: 'watch', ...toQuestion(n) } as never).catch((error: Error) => {
      answers['watches']--;
      add(answers, error.message);
    });
  }
  await player.ask({ ask: 'get', path: own(player, 'x') });
  await meanwhile();
  player.close();
  return answers;
}

interface Told {
  value?: unknown;
  text?: string;
}

function fetchAsVisitor(address: string, path: string): Promise<{ status: number; text: string }> {
  const headers = path === '/' ? {} : { 'accept-encoding': 'gzip' };
  return new Promise((resolve, reject) => {
    get(new URL(path, address), { headers, localAddress: FROM }, response => {
      let text = '';
      // Only the page is read; the rest is long, and others are watched from this process.
      if (path === '/') response.on('data', part => (text += part));
      else response.resume();
      response.on('end', () => resolve({ status: response.statusCode!, text }));
    }).on('error', reject);
  });
}

/** Asks without an account. */
function asStranger(
  address: string,
  questions: readonly object[],
  toText = ({ text = 'done' }: Told) => text,
): Promise<Answers> {
  const socket = toSocket(address);
  const answers: Answers = {};
  // Nobody answers a greeting.
  let left = questions.filter(question => !('ask' in question && question.ask === 'hello')).length;
  const hello = { id: 0, ask: 'hello', page: crypto.randomUUID(), token: null };
  return new Promise((resolve, reject) => {
    socket.on('error', reject);
    socket.on('open', () =>
      socket.send(JSON.stringify([hello, ...questions.map((question, n) => ({ id: n + 1, ...asked(question) }))])),
    );
    socket.on('message', text => {
      for (const answer of (JSON.parse(String(text)) as { answers?: Told[] }).answers ?? []) {
        add(answers, toText(answer));
        left--;
      }
      if (left) return;
      socket.close();
      resolve(answers);
    });
  });
}

const toSocket = (address: string) => new WebSocket(`${address.replace('http', 'ws')}/socket`, { localAddress: FROM });

function openSocket(address: string): Promise<WebSocket> {
  const socket = toSocket(address);
  return new Promise((resolve, reject) => {
    socket.on('error', reject);
    socket.on('open', () => resolve(socket));
  });
}

const asked = (question: object) => ('ask' in question ? question : { ask: 'write', writes: [question] });

async function count(asked: readonly Promise<unknown>[]): Promise<Answers> {
  const answers: Answers = {};
  for (const answer of await Promise.allSettled(asked)) {
    const isDone = answer.status === 'fulfilled';
    add(
      answers,
      isDone ? (typeof answer.value === 'string' ? answer.value : 'done') : (answer.reason as Error).message,
    );
  }
  return answers;
}

async function ending(player: Player, answers: Promise<Answers>): Promise<Answers> {
  const all = await answers;
  player.close();
  return all;
}

function merged(all: readonly Answers[]): Answers {
  const answers: Answers = {};
  for (const one of all) for (const [text, times] of Object.entries(one)) add(answers, text, times);
  return answers;
}

function add(answers: Answers, text: string, times = 1): void {
  const short = text.replace(/ \S+\/\S+/, ' …');
  answers[short] = (answers[short] ?? 0) + times;
}

const folderOf = ({ uid }: Player) => ['sync', uid, 'vars_s'];
const own = (player: Player, name: string) => [...folderOf(player), name];

const set = (player: Player, path: readonly string[], data: object) =>
  player.ask({ ask: 'write', writes: [{ type: 'set', path, data: data as never }] });

const writing = (path: readonly string[], data: object) => ({ type: 'merge', path, data });

const longList = (length = 40_000) => ({
  v: { __change__: 'union', value: Array.from({ length }, (_, n) => n) },
});

export const comment = ({ uid }: { uid: string }, at: number, post = 'goose') => ({
  ...{ post, ctx: 'kst', uid, n: 'Ada', m: 'Honk', lang: 'EN', at, st: 'pending' },
});
