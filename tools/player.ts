/** A player for tools and journeys: the app's own connection without its comforts. */
import { WebSocket } from 'ws';
import type { Answer, Question, Reply, Session } from '../src/platform/embedded/protocol.ts';

export interface Player {
  uid: string;
  /** What the app keeps of who is signed in. */
  session: Session;
  ask(question: Question): Promise<unknown>;
  /** Says what no app would, and waits for the end of the connection: its code. */
  say(text: string): Promise<number>;
  heard(listener: (reply: Reply) => void): void;
  close(): void;
}

/** `from` is another address of this machine, such as 127.0.0.2; who has a session plays on. */
export async function newPlayer(address: string, email = '', from?: string, before?: Session): Promise<Player> {
  const socket = new WebSocket(`${address.replace('http', 'ws')}/socket`, { localAddress: from });
  await new Promise((resolve, reject) => socket.once('open', resolve).once('error', reject));
  const waiting = new Map<number, (answer: Answer) => void>();
  let last = 0;
  socket.on('message', text => {
    for (const answer of (JSON.parse(String(text)) as Reply).answers ?? []) waiting.get(answer.id)?.(answer);
  });
  const ask = (question: Question) =>
    new Promise<unknown>((resolve, reject) => {
      const id = ++last;
      waiting.set(id, ({ value, text }) => (text ? reject(new Error(text)) : resolve(value)));
      socket.send(JSON.stringify([{ id, ...question }]));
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
      return new Promise(resolve => socket.once('close', resolve));
    },
    heard: listener => socket.on('message', text => listener(JSON.parse(String(text)))),
    close: () => socket.close(),
  };
}
