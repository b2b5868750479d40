/** What happens when the connection is lost. */
import { byPassword } from '../auth';
import { beforeEach, expect, it, vi } from 'vitest';
import { IN_MEMORY, openDataFile } from '../../../backend/data-file.ts';
import { BYTES_FOR_PAGE } from '../../../backend/limits.ts';
import { Pages } from '../../../backend/pages.ts';
import { Refusal } from '../../../backend/refusal.ts';
import { testBackend, TestBackend } from '../../testing/backend';
import { Documents, increment, LateWrite } from '../documents';
import { Connection, Dial } from './connection';
import { EmbeddedDocuments } from './documents';

/**
 * Breaks the way to the backend in different manners and checks who is refused, who goes on
 * waiting and who is asked again. Some tests use a whole backend in memory that can be cut, frozen
 * and restored; others hand the connection a dial of their own, keep its events and decide by hand
 * when a line opens, speaks or dies. The last two look at the other side, where pages remember
 * which writes were done or refused. Time is faked, so pauses pass only when a test advances them.
 */
let backend: TestBackend;
let documents: Documents;
let own: readonly string[];

beforeEach(async () => {
  vi.useFakeTimers();
  backend = testBackend({ documents: { 'feed/kst': { v: 1 } } });
  documents = backend.player.documents;
  const { uid } = await backend.player.auth.signInAnonymously();
  own = ['sync', uid, 'vars'];
});

/**
 * A matcher rather than an error, so it fits whatever else the refusal carries, such as its text.
 */
const unavailable = expect.objectContaining({ code: 'unavailable' });

it('tells callers, and works again once there is a connection', async () => {
  const reading = documents.get(['feed', 'kst']);
  backend.cut();
  await expect(reading).rejects.toEqual(unavailable);
  await expect(documents.set([...own, 'x'], {})).rejects.toEqual(unavailable);
  await expect(documents.transaction(transaction => transaction.get(['feed', 'kst']))).rejects.toEqual(unavailable);
  await expect(backend.player.auth.signIn(byPassword('a@b.c', 'secret'))).rejects.toMatchObject({
    code: 'auth/network-request-failed',
  });

  backend.restore();
  expect(await documents.get(['feed', 'kst'])).toEqual({ v: 1 });
});

// The values in order: undefined before the document exists, 1 once set, 2 shown while its write
// is still undecided, 1 again when that is refused, and 3, which the backend got while the line
// was cut.
it('brings watchers up to date, and takes back what was never sent', async () => {
  const values: unknown[] = [];
  const path = [...own, 'x'];
  documents.watch<{ n: number }>(path, value => values.push(value?.n));
  await backend.quiet();
  await documents.set(path, { n: 1 });

  backend.cut();
  // No line is open when this is asked, so it counts as unsent and is refused instead of waiting
  // for the next line. The catch only keeps that refusal from failing the test.
  await documents.set(path, { n: 2 }).catch(() => {});
  await backend.write(path.join('/'), { n: 3 });
  backend.restore();
  await backend.quiet();
  expect(values).toEqual([undefined, 1, 2, 1, 3]);
});

it('tries again with growing pauses', async () => {
  const heard = vi.fn();
  documents.watch(['feed', 'kst'], heard);
  await backend.quiet();
  backend.cut();
  await vi.advanceTimersByTimeAsync(10_000);
  backend.ship({ 'feed/kst': { v: 2 } });
  // The pause starts at 500 ms and doubles with each failure. If tries fail at once they come 0.5,
  // 1.5, 3.5, 7.5 and 15.5 seconds after the cut, so none falls into the second after this one, at
  // ten seconds, and one does in the thirty that follow.
  backend.restore({ atOnce: false });
  await vi.advanceTimersByTimeAsync(1_000);
  expect(heard).toHaveBeenCalledOnce();
  await vi.advanceTimersByTimeAsync(30_000);
  expect(heard).toHaveBeenLastCalledWith({ v: 2 });
});

it('is current within a second of waking, though the old line is dead', async () => {
  const heard = vi.fn();
  documents.watch(['feed', 'kst'], heard);
  await backend.quiet();
  backend.freeze();
  backend.ship({ 'feed/kst': { v: 2 } });
  await backend.quiet();
  // Still only the first value: the frozen line carries no news, and a watch alone starts no
  // patience that would make the connection doubt it.
  expect(heard).toHaveBeenCalledOnce();
  backend.restore();
  await vi.advanceTimersByTimeAsync(1_000);
  expect(heard).toHaveBeenLastCalledWith({ v: 2 });
});

// The question stays in the connection's map until it is answered, and a new line sends all that
// is in there along with its greeting.
it('answers what was asked on the dead line, too', async () => {
  await backend.quiet();
  backend.freeze();
  const reading = documents.get(['feed', 'kst']);
  backend.restore();
  await vi.advanceTimersByTimeAsync(1_000);
  expect(await reading).toEqual({ v: 1 });
});

it('answers within two seconds where the old line is dead and nobody has noticed', async () => {
  await documents.get(['feed', 'kst']);
  backend.freeze();
  const reading = documents.get(['feed', 'kst']);
  // Patience ends after 1,000 ms and the doubt lasts another 400, so a second line is dialled
  // after 1.4 seconds, with no wake to help.
  await vi.advanceTimersByTimeAsync(2_000);
  expect(await reading).toEqual({ v: 1 });
});

it('says after a while that nobody answers, though new lines seem to open, and not while one is only slow', async () => {
  const lines: Parameters<Dial>[0][] = [];
  const dial: Dial = events => {
    lines.push(events);
    return { send: () => {}, check: () => {}, close: () => {} };
  };
  const connection = new Connection(dial, { read: () => null, write: () => {}, changedElsewhere: () => {} });
  const ask = () => {
    const failed = vi.fn();
    void connection.ask({ ask: 'get', path: ['feed', 'kst'] }).catch(failed);
    return failed;
  };
  connection.wake();
  lines[0].opened();
  const slow = ask();
  for (let second = 0; second < 20; second++) {
    await vi.advanceTimersByTimeAsync(1_000);
    // An empty reply answers no question, but it shows that somebody speaks. The count of silences
    // therefore goes back to one each second and never nears the limit, though the question has
    // waited for twenty.
    lines[0].heard('{}');
  }
  expect(slow).not.toHaveBeenCalled();
  const silent = ask();
  // Each second of silence now adds one to the count. At the tenth, 10 × 1,000 ms reaches the
  // limit of ten seconds, so the refusal must come after the eighth second and before the twelfth.
  await vi.advanceTimersByTimeAsync(8_000);
  expect(silent).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(4_000);
  expect(silent).toHaveBeenCalledExactlyOnceWith(unavailable);
  connection.close();
});

it('sends a write that it has called late, though no line was open for it so far', async () => {
  const lines: (Parameters<Dial>[0] & { sent: string[] })[] = [];
  const dial: Dial = events => {
    const sent: string[] = [];
    lines.push({ ...events, sent });
    return { send: text => sent.push(text), check: () => {}, close: () => {} };
  };
  const connection = new Connection(dial, { read: () => null, write: () => {}, changedElsewhere: () => {} });
  connection.wake();
  const failed = vi.fn();
  // The first line is dialled but never opens, so the write is not marked as sent. Had the late
  // call not marked it, the loss of all lines below would drop it.
  new EmbeddedDocuments(connection).set([...own, 'x'], { n: 1 }).catch(failed);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(failed).toHaveBeenCalledExactlyOnceWith(expect.any(LateWrite));
  await vi.advanceTimersByTimeAsync(30_000);
  // By now the silences of the write number more than four, and new lines come only when the count
  // is a power of two. The fresh question starts at zero and brings the lowest count down again,
  // so a line is tried within about 1.4 seconds.
  const tried = lines.length;
  // Whoever asks for something more gets a new line soon.
  void connection.ask({ ask: 'get', path: ['feed', 'kst'] }).catch(() => {});
  await vi.advanceTimersByTimeAsync(2_000);
  expect(lines.length).toBeGreaterThan(tried);
  // When the last of them is lost, nothing is opening any more and a retry is set after 500 ms.
  // The write stays, the read is refused.
  for (const line of [...lines]) line.lost();
  await vi.advanceTimersByTimeAsync(1_000);
  lines.at(-1)!.opened();
  expect(lines.at(-1)!.sent.join()).toContain('"data":{"n":1}');
  connection.close();
});

it('waits for a thick book that takes half a minute to send, and does not begin it anew', async () => {
  const lines: Parameters<Dial>[0][] = [];
  const dial: Dial = events => {
    lines.push(events);
    const send = (text: string) => {
      const answers = JSON.parse(text).map(({ id }: { id: number }) => ({ id }));
      // A tenth of a millisecond for each letter: the 300,000 letters of the book take some thirty
      // seconds. While a question above 20,000 letters waits, the end of patience counts no
      // silence and doubts no line.
      setTimeout(() => events.heard(JSON.stringify({ answers })), text.length / 10);
    };
    return { send, check: () => {}, close: () => {} };
  };
  const connection = new Connection(dial, { read: () => null, write: () => {}, changedElsewhere: () => {} });
  connection.wake();
  lines[0].opened();
  const write = vi.fn(async transaction => transaction.set([...own, 'x'], { v: 'x'.repeat(300_000) }));
  // A refusal becomes text here, so that a failure shows its reason in the comparison below.
  const written = new EmbeddedDocuments(connection).transaction(write).then(() => 'written', String);
  await vi.advanceTimersByTimeAsync(40_000);
  expect([await written, lines.length]).toEqual(['written', 1]);
  connection.close();
});

it('stays on its line where the backend is slow, and asks for nothing twice', async () => {
  const lines: string[][] = [];
  /** Each answers after a while, new ones too, and all that is asked makes it slower. */
  const dial: Dial = events => {
    const sent: string[] = [];
    lines.push(sent);
    const timers: ReturnType<typeof setTimeout>[] = [];
    const later = (work: () => void, ms: number) => void timers.push(setTimeout(work, ms));
    later(events.opened, 50);
    const send = (text: string) => {
      sent.push(text);
      const answers = JSON.parse(text).map(({ id }: { id: number }) => ({ id, value: null }));
      // Longer than the first patience of 1,000 ms, so the first question, asked at 100 ms, brings
      // a second line at 1,500. The old one speaks at 1,750, is kept, and patience doubles to
      // 2,000 ms, more than the later answers take.
      later(() => events.heard(JSON.stringify({ answers })), 1_700);
    };
    // Closing must stop the timers, or a line that was given up would still speak.
    return { send, check: () => send('[]'), close: () => timers.forEach(clearTimeout) };
  };
  const connection = new Connection(dial, { read: () => null, write: () => {}, changedElsewhere: () => {} });
  connection.wake();
  await vi.advanceTimersByTimeAsync(100);
  for (let n = 0; n < 10; n++) {
    const answer = connection.ask({ ask: 'get', path: ['feed', 'kst'] });
    await vi.advanceTimersByTimeAsync(2_000);
    expect(await answer).toBeNull();
  }
  expect(lines.flat().filter(text => text.includes('get'))).toHaveLength(10);
  expect(lines.length).toBeLessThan(4);
  connection.close();
});

it('asks for a payment once, though the old line only dies when a new one is opening', async () => {
  const lines: { events: Parameters<Dial>[0]; sent: string[] }[] = [];
  const dial: Dial = events => {
    const sent: string[] = [];
    lines.push({ events, sent });
    return { send: text => sent.push(text), check: () => {}, close: () => {} };
  };
  const connection = new Connection(dial, { read: () => null, write: () => {}, changedElsewhere: () => {} });
  connection.wake();
  lines[0].events.opened();
  const paying = connection.ask({ ask: 'function', name: 'pay', query: {}, body: {} });
  // Attached before the line is lost, since the refusal comes during that call and would otherwise
  // count as unhandled.
  const refused = expect(paying).rejects.toEqual(unavailable);

  connection.wake();
  await vi.advanceTimersByTimeAsync(1_000);
  // The payment may have been done already. It is refused here, while the second line is still
  // opening, and so is gone from the map before that line asks again for what is left.
  lines[0].events.lost();
  lines[1].events.opened();
  await refused;
  expect(lines.map(({ sent }) => sent.filter(text => text.includes('pay')).length)).toEqual([1, 0]);
});

it('neither loses nor doubles a write, whenever the connection breaks', async () => {
  const path = [...own, 'count'];
  let reported = 0;
  const values: (number | undefined)[] = [];
  documents.watch<{ n: number }>(path, value => values.push(value?.n));
  await backend.quiet();

  for (let steps = 0; steps < 12; steps++) {
    const writing = documents.merge(path, { n: increment(1) });
    const refused = documents.set(['feed', 'kst'], {}).catch(error => error.code);
    // Each round lets one more microtask pass before the cut, so the line breaks at twelve
    // different moments between asking and answering.
    for (let step = 0; step < steps; step++) await Promise.resolve();
    backend.cut();
    backend.restore();
    await writing.then(() => reported++);
    // The refusal has to survive the break as well: a write that was sent is asked again, and must
    // not end as unavailable.
    expect(await refused).toBe('permission-denied');
    expect(backend.read(path.join('/'))).toEqual({ n: reported });
  }
  await backend.quiet();
  expect(reported).toBe(12);
  // Twelve increments must show as 1 to 12, each once: a doubled write would skip a number, a lost
  // one would leave the end short.
  expect(values).toEqual([undefined, ...Array.from({ length: 12 }, (_, i) => i + 1)]);
});

it('remembers why it has refused a write in no more room than is counted for that', () => {
  const database = openDataFile(IN_MEMORY);
  const pages = new Pages(database);
  const page = pages.open('page');
  const refuse = () => {
    // Letters that grow when written down: in JSON the control character takes six and the
    // quotation mark two, and in UTF-8 the euro sign takes three bytes. A limit that counted
    // letters would be too low for them.
    throw new Refusal('permission-denied', `No right to write ${'\u0001"€'.repeat(300)}`);
  };
  for (let n = 1; n < 100; n++) expect(() => pages.once(page, n, refuse)).toThrow(/^No right/);
  pages.save();
  const { bytes } = database.prepare('SELECT octet_length(refused) AS bytes FROM pages').get()!;
  expect(bytes).toBeLessThan(BYTES_FOR_PAGE);
});

it('does a write again that the disk did not take, and none that it took', () => {
  const pages = new Pages(openDataFile(IN_MEMORY));
  const page = pages.open('page');
  const full = () => {
    // A plain error, not a refusal: it must not be remembered as the answer to question 1, which
    // is asked again below and has to run.
    throw new Error('The disk is full');
  };
  expect(() => pages.once(page, 1, full)).toThrow('full');
  pages.undo();

  const write = vi.fn();
  for (const ask of [1, 2]) {
    pages.once(page, 1, write);
    // Only saved work counts as done, so the second round finds question 1 settled and leaves the
    // write alone.
    pages.save();
    expect(write, `asked ${ask} times`).toHaveBeenCalledOnce();
  }
});
