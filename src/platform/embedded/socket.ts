/** The browser's side of the connection: a socket to the address that served the app, and the stored session. */
import { Dial, SessionStore } from './connection';
import { Session } from './protocol';

/** A slow backend is there, too. */
const ANSWERS_WITHIN_MS = 10_000;
const IDLE_MS = 20_000;

export const socketTo =
  (address: string): Dial =>
  line => {
    const socket = new WebSocket(new URL('/socket', address.replace(/^http/, 'ws')));
    let silence: ReturnType<typeof setTimeout>;
    let unsent = 0;

    const end = () => {
      clearTimeout(silence);
      socket.onopen = socket.onmessage = socket.onclose = null;
      socket.close();
    };
    const lose = () => {
      end();
      line.lost();
    };
    // A phone that slept or changed its network may keep a socket that looks open and carries nothing.
    const expectAnswer = () => {
      clearTimeout(silence);
      silence = setTimeout(() => {
        const sends = socket.bufferedAmount > 0 && socket.bufferedAmount !== unsent;
        unsent = socket.bufferedAmount;
        if (sends) expectAnswer();
        else lose();
      }, ANSWERS_WITHIN_MS);
    };
    const check = () => {
      if (socket.readyState !== WebSocket.OPEN) return;
      socket.send('[]');
      expectAnswer();
    };

    expectAnswer();
    socket.onopen = () => line.opened();
    socket.onmessage = ({ data }) => {
      clearTimeout(silence);
      silence = setTimeout(check, IDLE_MS);
      line.heard(data);
    };
    socket.onclose = lose;
    return { send: text => socket.send(text), check, close: end };
  };

const SESSION_KEY = 'larkmoorhills_session';

/** Shared by all windows, so that a second one plays as the same player. */
export function browserSessions(): SessionStore {
  // A browser that refuses to store keeps the session until the window closes.
  let session: Session | null = null;
  return {
    read() {
      try {
        return JSON.parse(localStorage.getItem(SESSION_KEY) ?? 'null');
      } catch {
        return session;
      }
    },
    write(next) {
      session = next;
      try {
        if (next) localStorage.setItem(SESSION_KEY, JSON.stringify(next));
        else localStorage.removeItem(SESSION_KEY);
      } catch {
        return;
      }
    },
    changedElsewhere(tell) {
      addEventListener('storage', ({ key }) => {
        if (key === SESSION_KEY) tell();
      });
    },
  };
}
