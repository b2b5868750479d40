/** Somebody who says what no app would, from an address of their own. Who is cut off comes again. */
import { request } from 'node:http';
import type { Question, Session } from '../src/platform/embedded/protocol.ts';
import { VALUE, type Home, type Path, type Written } from './places.ts';
import { newPlayer, type Player } from './player.ts';

const MOST_WRITES = 500;
const MOST_LETTERS = 900_000;
const LONGEST_WAIT_MS = 60_000;
/** These are answered only when they are refused. */
const SILENT: readonly string[] = ['hello', 'watch'];

let strangers = 0;

export class Stranger {
  private readonly address: string;
  private readonly from = `127.1.${++strangers >> 8}.${strangers & 255}`;
  private player: Player | null = null;
  private session?: Session;
  private known?: Home;

  constructor(address: string) {
    this.address = address;
  }

  async home(): Promise<Home> {
    if (this.known) return this.known;
    const player = await this.connected();
    const begun = await player.ask({ ask: 'function', name: 'cugc_createProject', query: {}, body: {} });
    const { uid } = player;
    const project = (begun as { data: { id: string } }).data.id;
    return (this.known = { uid, project, folder: ['sync', uid, 'grid'] });
  }

  /** Asks with this value, as JSON, in the question. Answers whether it was done. */
  async ask(question: object, value = ''): Promise<boolean> {
    const player = await this.connected();
    const isDone = player
      .ask(question as Question, text => text.replaceAll(`"${VALUE}"`, () => value))
      .then(
        () => true,
        () => false,
      );
    const isSilent = SILENT.includes((question as Question).ask);
    // What comes next is answered behind it.
    const isAnswered = isSilent ? player.ask({ ask: 'get', path: ['feed', 'x'] }).then(() => true) : isDone;
    const isCut = player.ended.then(() => {
      this.player = null;
      return false;
    });
    return Promise.race([isAnswered, isCut, pause(LONGEST_WAIT_MS).then(() => false)]);
  }

  /** Writes so many documents, as long as they are taken, and answers their paths. */
  async store(most: number, toWritten: (n: number) => Written, value: string): Promise<Path[]> {
    const together = Math.max(1, Math.min(MOST_WRITES, Math.floor(MOST_LETTERS / value.length)));
    const stored: Path[] = [];
    while (stored.length < most) {
      const written = Array.from({ length: Math.min(together, most - stored.length) }, (_, n) =>
        toWritten(stored.length + n),
      );
      const writes = written.map(([path, data]) => ({ type: 'set', path, data }));
      if (!(await this.ask({ ask: 'write', writes }, value))) break;
      stored.push(...written.map(([path]) => path));
    }
    return stored;
  }

  visit(path: string, body?: string): Promise<unknown> {
    return new Promise(resolve => {
      const method = body === undefined ? 'GET' : 'POST';
      const asked = request(new URL(path, this.address), { method, localAddress: this.from }, response => {
        response.resume().on('end', resolve);
      });
      asked.on('error', resolve).end(body);
    });
  }

  async leave(): Promise<void> {
    if (!this.session) return;
    // What they have stored must not be in the way of the next one.
    await this.ask({ ask: 'auth', call: 'deleteAccount', values: [] });
    this.player?.close();
  }

  private async connected(): Promise<Player> {
    this.player ??= await newPlayer(this.address, '', this.from, this.session);
    this.session = this.player.session;
    return this.player;
  }
}

function pause(ms: number): Promise<void> {
  return new Promise(resolve => setTimeout(resolve, ms));
}
