/**
 * What a bored visitor tries on the open network. Each attack is bounded in time and bytes, goes to this machine alone, and
 * answers what the backend has said to it: `npm run bench -- attacks` prints how long others wait meanwhile, and unit tests
 * look at what is refused.
 */
import { get } from 'node:http';
import { connect, type Socket } from 'node:net';
import { newPlayer, openSocket, type Player } from './player.ts';

const MB = 1024 * 1024;
/** A busy machine takes its time to cut somebody off. */
const LONGEST_WAIT_MS = 60_000;
const A_MOMENT_MS = 1_000;

/** How often each answer came. */
export type Answers = Record<string, number>;

/** Each comes from an address of its own, another one than the players whom it disturbs. */
type Attack = (address: string, from: string) => Promise<Answers>;

export function attackFrom(number: number): string {
  return `127.0.1.${number + 1}`;
}

export const ATTACKS: Record<string, Attack> = {
  'merges into one large document 500 times in a request': async (address, from) => {
    const player = await newPlayer(address, '', from);
    await player.ask({ ask: 'write', writes: [writing(own(player, 'large'), longList(100_000))] } as never);
    const writes = Array.from({ length: 500 }, () => writing(own(player, 'large'), longList(1)));
    return ending(player, count([player.ask({ ask: 'write', writes } as never)]));
  },

  'watches 100 times with 1 MB each': async (address, from) => {
    const player = await newPlayer(address, '', from);
    const startAfter = { id: 'a', data: { v: 1, rest: 'x'.repeat(MB) } };
    return watching(player, 100, () => ({ path: folderOf(player), query: { orderBy: 'v', startAfter } }));
  },

  'watches 10,000 lists': async (address, from) => {
    const player = await newPlayer(address, '', from);
    return watching(player, 10_000, n => ({ path: ['sync', player.uid, `vars_${n}`], query: {} }));
  },

  'writes 400 comments under one post': async (address, from) => {
    const player = await newPlayer(address, '', from);
    const asked = Array.from({ length: 400 }, (_, n) =>
      set(player, ['socials2_comments', `${player.uid}_${n}`], comment(player, n)),
    );
    return ending(player, count(asked));
  },

  'fills the own list of projects, and begins 20 more': async (address, from) => {
    const player = await newPlayer(address, '', from);
    const links = ['cugc', 'authors', 'authors', player.uid, 'projects'];
    const filled = Array.from({ length: 60 }, (_, batch) => {
      const writes = Array.from({ length: 500 }, (_, n) => writing([...links, `${batch}_${n}`], { id: 'x' }));
      return player.ask({ ask: 'write', writes } as never);
    });
    const answers = await count(filled);
    const begun = Array.from({ length: 20 }, () =>
      beginProject(player).then(
        () => 'projects',
        () => 'no project',
      ),
    );
    return ending(player, Promise.resolve(merged([answers, await count(begun)])));
  },

  'watches 19,000 documents that hang on one, and changes it': async (address, from) => {
    const player = await newPlayer(address, '', from);
    const code = crypto.randomUUID();
    const seat = { u: player.uid, n: '', g: 'm', l: 'EN', p: 'x'.repeat(90_000) };
    const change = (n: number) =>
      set(player, ['coop', code], { story: 'x', lead: 'a', createdAt: 1, a: { ...seat, n: `${n}` }, b: null });
    await change(0);
    const changes = async () => {
      for (let n = 1; n <= 5; n++) await change(n);
    };
    const watchers = await Promise.all(Array.from({ length: 10 }, () => newPlayer(address, '', from, player.session)));
    const toQuestion = (n: number) => ({ path: ['coop', code, 'vars', `co_${n}`] });
    return ending(
      player,
      Promise.all(watchers.map(watcher => watching(watcher, 1_900, toQuestion, changes))).then(merged),
    );
  },

  'writes 5,000 times without an account, as another page each time': (address, from) => {
    const hello = () => ({ ask: 'hello', page: crypto.randomUUID(), token: null });
    return asStranger(
      address,
      from,
      Array.from({ length: 5_000 }, () => [hello(), { ask: 'write', writes: [] }]).flat(),
    );
  },

  'begins 20 messages of 16 MB, and ends none': async (address, from) => {
    const sockets = await Promise.all(Array.from({ length: 20 }, () => openSocket(address, from)));
    const half = Buffer.alloc(16 * MB - 1000, ' ');
    const ends = sockets.map(socket => new Promise(resolve => socket.once('close', () => resolve('cut off'))));
    for (const socket of sockets) socket.send(half, { fin: false });
    await Promise.race([...ends, pause(LONGEST_WAIT_MS)]);
    // The others are cut off in the same moment, or not at all.
    await pause(A_MOMENT_MS);
    const answers = await count(ends.map(end => Promise.race([end, 'left alone'])));
    for (const socket of sockets) socket.terminate();
    return answers;
  },

  'makes 400 accounts': async (address, from) => {
    const player = await newPlayer(address, '', from);
    const asked = Array.from({ length: 400 }, () => player.ask({ ask: 'auth', call: 'signInAnonymously', values: [] }));
    return ending(player, count(asked));
  },

  'opens the app 300 times at once': async (address, from) => {
    const visits = Array.from({ length: 300 }, async () => {
      const page = await fetchAsVisitor(address, from, '/');
      const files = [...page.text.matchAll(/(?:src|href)="([\w./-]+\.(?:js|css))"/g)].map(([, file]) => `/${file}`);
      const answers = await Promise.all(files.map(file => fetchAsVisitor(address, from, file)));
      return `status ${[...new Set([page, ...answers].map(({ status }) => status))].join(' and ')}`;
    });
    return count(visits);
  },

  'guesses 5,000 coupon codes': async (address, from) => {
    const guesses = Array.from({ length: 5_000 }, (_, n) => ({
      ...{ ask: 'function', name: 'redeem' },
      ...{ query: { code: `code${n}` }, body: null },
    }));
    return asStranger(address, from, guesses, ({ value }) => `status ${(value as { status: number }).status}`);
  },

  'publishes 20 MB in one language after the other': async (address, from) => {
    const player = await newPlayer(address, '', from);
    const id = await beginProject(player);
    const episode = ['cugc', 'episodes', 'episodes', id];
    for (let n = 0; n < 20; n++) {
      const info = { i: `${n}`, s: n === 0, n: [{ n: n === 19 ? 'end' : `${n + 1}` }] };
      const messages = Array.from({ length: 20 }, (_, i) => ({ i: `${i}`, m: 'x'.repeat(45_000) }));
      await set(player, [...episode, 'versions', '1', 'scenes', `${n}`], { info, messages });
    }
    const asked: Promise<unknown>[] = [];
    for (let n = 0; n < 40; n++) {
      asked.push(set(player, episode, { i: id, n: 'Babel', v: 1, lang: `L${n}` }));
      await Promise.allSettled(asked);
      await pause(100);
    }
    return ending(player, count(asked));
  },

  'writes 4,000 empty documents with long paths, and is refused 1,040 with longer ones': async (address, from) => {
    const player = await newPlayer(address, '', from);
    const filled = Array.from({ length: 40 }, (_, batch) => {
      const names = Array.from({ length: 100 }, (_, n) => `${batch * 100 + n}`.padEnd(400, 'x'));
      return player.ask({ ask: 'write', writes: names.map(name => writing(own(player, name), {})) } as never);
    });
    const answers = await count(filled);
    const refused = Array.from({ length: 20 }, () => {
      const names = Array.from({ length: 52 }, (_, n) => `${n}`.padEnd(18_000, 'x'));
      return asStranger(
        address,
        from,
        names.map(name => writing(['feed', name], {})),
      );
    });
    return ending(
      player,
      Promise.all(refused).then(all => merged([answers, ...all])),
    );
  },

  'lets 250 players search a long list, each over a new connection every time': async (address, from) => {
    const author = await newPlayer(address, '', from);
    const scenes = ['cugc', 'episodes', 'episodes', await beginProject(author), 'versions', '1', 'scenes'];
    for (let batch = 0; batch < 20; batch++) {
      const writes = Array.from({ length: 500 }, (_, n) => writing([...scenes, `${batch}_${n}`], { v: n }));
      await author.ask({ ask: 'write', writes } as never);
    }
    const sessions: Player['session'][] = [];
    for (let n = 0; n < 250; n++) {
      const player = await newPlayer(address, '', from);
      sessions.push(player.session);
      player.close();
    }
    const answers: Answers = {};
    // No more of them are let in at once.
    for (const some of [sessions.slice(0, 125), sessions.slice(125), sessions.slice(0, 125)]) {
      const searches = some.map(async session => {
        const player = await newPlayer(address, '', from, session);
        await player.ask({ ask: 'list', path: scenes, query: { orderBy: 'v', descending: true, limit: 1 } });
        player.close();
        return 'searches';
      });
      for (const [text, times] of Object.entries(await count(searches))) add(answers, text, times);
    }
    return ending(author, Promise.resolve(answers));
  },

  'packs 300 messages of 16 MB into 16 KB each': async (address, from) => {
    const socket = await openSocket(address, from);
    const isTaken = socket.extensions.includes('deflate');
    for (let n = 0; isTaken && n < 300; n++) socket.send(' '.repeat(15 * MB));
    await pause(isTaken ? A_MOMENT_MS : 0);
    socket.terminate();
    return { [isTaken ? 'unpacked' : 'nothing is unpacked']: 1 };
  },

  'writes 15,000 comments from each of three accounts': async (address, from) => {
    const players = await Promise.all(Array.from({ length: 3 }, () => newPlayer(address, '', from)));
    const all = players.map(player => {
      const asked = Array.from({ length: 150 }, (_, batch) => {
        const writes = Array.from({ length: 100 }, (_, n) => ({
          ...{ type: 'set', path: ['socials2_comments', `${player.uid}_${batch}_${n}`] },
          data: comment(player, Date.now() + 23 * 3_600_000, `goose${batch}`),
        }));
        return player.ask({ ask: 'write', writes } as never);
      });
      return ending(player, count(asked));
    });
    return merged(await Promise.all(all));
  },

  'deletes an account with 49,000 documents': async (address, from) => {
    const player = await newPlayer(address, '', from);
    const filled = Array.from({ length: 98 }, (_, batch) => {
      const writes = Array.from({ length: 500 }, (_, n) => writing(own(player, `${batch}_${n}`), { v: n }));
      return player.ask({ ask: 'write', writes } as never);
    });
    const answers = await count(filled);
    await player.ask({ ask: 'auth', call: 'deleteAccount', values: [] });
    await pause(5 * A_MOMENT_MS);
    return ending(player, Promise.resolve(merged([answers, { deleted: 1 }])));
  },

  'asks for a photo of 5 MB 300 times over one line, and over 200 lines, and takes up none': async (address, from) => {
    const player = await newPlayer(address, '', from);
    const file = await photoOf(player);
    const ask = (times: number) => {
      const socket = lineTo(address, from);
      socket.write(`GET ${file} HTTP/1.1\r\nHost: x\r\n\r\n`.repeat(times));
      return socket;
    };
    const sockets = [300, ...Array<number>(200).fill(1)].map(ask);
    const answers = sockets.map(async socket => {
      const first = await new Promise<Buffer | null>(resolve => {
        socket.once('readable', () => resolve(socket.read(12) as Buffer | null));
        socket.once('close', () => resolve(null));
      });
      return first ? `status ${String(first).slice(-3)}` : 'cut off';
    });
    const all = await count(answers);
    await pause(A_MOMENT_MS);
    for (const socket of sockets) socket.destroy();
    return ending(player, Promise.resolve(all));
  },

  'changes the own name 300 times while 50 phones watch 95,000 documents': async (address, from) => {
    const player = await newPlayer(address, '', from);
    const phones = await Promise.all(Array.from({ length: 50 }, () => newPlayer(address, '', from, player.session)));
    for (const phone of phones) {
      for (let n = 0; n < 1_900; n++) void phone.ask({ ask: 'watch', path: own(player, `${n}`) });
    }
    await Promise.all(phones.map(phone => phone.ask({ ask: 'get', path: own(player, 'x') })));
    const asked = Array.from({ length: 300 }, (_, n) =>
      player.ask({ ask: 'auth', call: 'updateProfile', values: [`${n}`] }),
    );
    const answers = await count(asked);
    for (const phone of phones) phone.close();
    return ending(player, Promise.resolve(answers));
  },

  'changes 1,000 documents of a list that 50 phones watch 95,000 times': async (address, from) => {
    const player = await newPlayer(address, '', from);
    const phones = await Promise.all(Array.from({ length: 50 }, () => newPlayer(address, '', from, player.session)));
    for (const phone of phones) {
      // Some are refused later, when they have heard of too many documents.
      for (let n = 0; n < 1_900; n++) phone.ask({ ask: 'watch', path: folderOf(player), query: {} }).catch(() => {});
    }
    await Promise.all(phones.map(phone => phone.ask({ ask: 'get', path: own(player, 'x') })));
    const asked = Array.from({ length: 2 }, (_, batch) => {
      const writes = Array.from({ length: 500 }, (_, n) => writing(own(player, `${batch}_${n}`), { v: n }));
      return player.ask({ ask: 'write', writes } as never);
    });
    const answers = await count(asked);
    for (const phone of phones) phone.close();
    return ending(player, Promise.resolve(answers));
  },

  'sends long forms over 1,000 lines, and asks for long addresses over 1,000 more': async (address, from) => {
    const form = '%e4&'.repeat(24_000);
    const questions = [
      `POST /confirm/password HTTP/1.1\r\nHost: x\r\nContent-Length: ${form.length}\r\n\r\n${form}`,
      `GET /?${'%e4&'.repeat(3_500)} HTTP/1.1\r\nHost: x\r\n\r\n`,
    ];
    const lines = Array.from({ length: 2_000 }, (_, n) => {
      const socket = lineTo(address, from);
      // Some hear that it is too much before they have said all.
      const answer = new Promise<string>(resolve => {
        socket.once('data', data => resolve(`status ${String(data).slice(9, 12)}`));
        socket.once('close', () => resolve('cut off'));
      });
      socket.write(questions[n % 2].slice(0, -1));
      return { socket, answer, last: questions[n % 2].slice(-1) };
    });
    await pause(3 * A_MOMENT_MS);
    for (const { socket, last } of lines) socket.write(last);
    const answers = lines.map(({ answer }) => answer);
    const all = await count(answers);
    for (const { socket } of lines) socket.destroy();
    return all;
  },

  'packs 2,000 requests, or a form in 10,000 pieces, into one packet, over 1,000 lines': async (address, from) => {
    const packets = [
      'GET / HTTP/1.1\r\nHost: x\r\n\r\n'.repeat(2_000),
      `POST /functions/verify HTTP/1.1\r\nHost: x\r\nTransfer-Encoding: chunked\r\n\r\n${'1\r\na\r\n'.repeat(10_000)}`,
    ];
    const lines = Array.from({ length: 1_000 }, () => lineTo(address, from));
    await Promise.all(lines.map(line => new Promise(resolve => line.once('connect', resolve))));
    for (const [n, line] of lines.entries()) line.write(packets[n % 2]);
    return count(lines.map(line => new Promise(resolve => line.resume().once('close', () => resolve('cut off')))));
  },

  'opens 400 sockets': async (address, from) => {
    const opening = Array.from({ length: 400 }, () => openSocket(address, from));
    const answers = await count(opening);
    for (const socket of await Promise.allSettled(opening)) if (socket.status === 'fulfilled') socket.value.terminate();
    return answers;
  },

  'asks for a photo of 5 MB over 60 lines from each of 8 addresses, and takes up none': async (address, from) => {
    const player = await newPlayer(address, '', from);
    const file = await photoOf(player);
    const lines = Array.from({ length: 480 }, (_, n) => lineTo(address, `127.0.3.${(n % 8) + 1}`));
    for (const line of lines) line.write(`GET ${file} HTTP/1.1\r\nHost: x\r\n\r\n`);
    await pause(5 * A_MOMENT_MS);
    setTimeout(() => lines.forEach(line => line.destroy()), A_MOMENT_MS);
    return ending(player, Promise.resolve({ asked: 480 }));
  },

  'asks 1,000 times over each of 300 lines whether somebody is there': async (address, from) => {
    const sockets = await Promise.all(Array.from({ length: 300 }, () => openSocket(address, from)));
    for (const socket of sockets) for (let n = 0; n < 1_000; n++) socket.send('[]');
    await pause(3 * A_MOMENT_MS);
    for (const socket of sockets) socket.terminate();
    return { asked: 300_000 };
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

function lineTo(address: string, from: string): Socket {
  const line = connect({ port: Number(new URL(address).port), host: '127.0.0.1', localAddress: from });
  return line.on('error', () => {});
}

async function photoOf(player: Player): Promise<string> {
  const [path, base64] = [['support', player.uid, 'photo'], Buffer.alloc(5 * MB).toString('base64')];
  return (await player.ask({ ask: 'upload', path, base64, contentType: 'image/png' })) as string;
}

async function beginProject(player: Player): Promise<string> {
  const question = { ask: 'function', name: 'cugc_createProject', query: {}, body: {} } as const;
  return ((await player.ask(question)) as { data: { id: string } }).data.id;
}

function pause(ms: number): Promise<void> {
  return new Promise(resolve => setTimeout(resolve, ms));
}

interface Told {
  value?: unknown;
  text?: string;
}

function fetchAsVisitor(address: string, from: string, path: string): Promise<{ status: number; text: string }> {
  const headers = path === '/' ? {} : { 'accept-encoding': 'gzip' };
  return new Promise((resolve, reject) => {
    get(new URL(path, address), { headers, localAddress: from }, response => {
      let text = '';
      // Only the page is read; the rest is long, and others are watched from this process.
      if (path === '/') response.on('data', part => (text += part));
      else response.resume();
      response.on('end', () => resolve({ status: response.statusCode!, text }));
    }).on('error', reject);
  });
}

/** Asks without an account. */
async function asStranger(
  address: string,
  from: string,
  questions: readonly object[],
  toText = ({ text = 'done' }: Told) => text,
): Promise<Answers> {
  const socket = await openSocket(address, from);
  const answers: Answers = {};
  // Nobody answers a greeting.
  let left = questions.filter(question => !('ask' in question && question.ask === 'hello')).length;
  const hello = { id: 0, ask: 'hello', page: crypto.randomUUID(), token: null };
  const ended = new Promise<Answers>(resolve => {
    socket.on('close', code => resolve({ ...answers, [`closed ${code}`]: 1 }));
    socket.on('message', text => {
      for (const answer of (JSON.parse(String(text)) as { answers?: Told[] }).answers ?? []) {
        add(answers, toText(answer));
        left--;
      }
      if (left) return;
      resolve(answers);
      socket.close();
    });
  });
  socket.send(JSON.stringify([hello, ...questions.map((question, n) => ({ id: n + 1, ...asked(question) }))]));
  return ended;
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
  const short = text.replace(/(^| )\S+\/\S+/, '$1…');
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
