/** A player for tools and journeys: the app's own connection without its comforts. */
import { WebSocket } from 'ws';
import type { Answer, Question, Reply, Session } from '../src/platform/embedded/protocol.ts';

export interface Player {
  uid: string;
  /** What the app keeps of who is signed in. */
  session: Session;
  /** `say` may send another text than the question's own. */
  ask(question: Question, say?: (text: string) => string): Promise<unknown>;
  /** Says what no app would, and waits for the end of the connection: its code. */
  say(text: string): Promise<number>;
  /** The code with which the connection has ended. */
  readonly ended: Promise<number>;
  heard(listener: (reply: Reply) => void): void;
  close(): void;
}

/** `from` is another address of this machine, such as 127.0.0.2; who has a session plays on. */
export async function newPlayer(address: string, email = '', from?: string, before?: Session): Promise<Player> {
  const socket = await openSocket(address, from);
  const waiting = new Map<number, (answer: Answer) => void>();
  let last = 0;
  socket.on('message', text => {
    for (const answer of (JSON.parse(String(text)) as Reply).answers ?? []) waiting.get(answer.id)?.(answer);
  });
  const ended = new Promise<number>(resolve => socket.once('close', resolve));
  const ask: Player['ask'] = (question, say = text => text) =>
    new Promise<unknown>((resolve, reject) => {
      const id = ++last;
      waiting.set(id, ({ value, text }) => (text ? reject(new Error(text)) : resolve(value)));
      socket.send(say(JSON.stringify([{ id, ...question }])));
    });
  void ask({ ask: 'hello', page: crypto.randomUUID(), token: before?.token ?? null });
  const call = email ? 'signUp' : 'signInAnonymously';
  const session =
    before ?? ((await ask({ ask: 'auth', call, values: email ? [email, 'lake+lantern'] : [] })) as Session);
  return {
    uid: session.user.uid,
    session,
    ask,
    say(text) {
      socket.send(text);
      return ended;
    },
    ended,
    heard: listener => socket.on('message', text => listener(JSON.parse(String(text)))),
    close: () => socket.close(),
  };
}

export async function openSocket(address: string, from?: string): Promise<WebSocket> {
  const socket = new WebSocket(`${address.replace('http', 'ws')}/socket`, { localAddress: from });
  await new Promise((resolve, reject) => socket.once('open', resolve).once('error', reject));
  return socket;
}
