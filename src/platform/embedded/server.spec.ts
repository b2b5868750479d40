/** The backend as a process of its own: ended by force, and visited by all kinds. The tests run side by side. */
import { byPassword } from '../auth';
import { readdirSync, readFileSync } from 'node:fs';
import { IncomingMessage, request, ServerResponse } from 'node:http';
import { connect as connectTo, Socket } from 'node:net';
import { join } from 'node:path';
import { beforeAll, expect, it, vi } from 'vitest';
import { WebSocket } from 'ws';
import { findFile, sendFile } from '../../../backend/static-files.ts';
import { increment } from '../documents';
import { EmbeddedAuth } from './auth';
import { Connection } from './connection';
import { EmbeddedDocuments } from './documents';
import { EmbeddedFiles } from './files';
import { sessionsInMemory } from '../../testing/backend';
import { runningBackend } from '../../testing/running-backend';
import { socketTo } from './socket';

/** The test page's own sockets would come from another address than the backend's. */
class PlainSocket extends WebSocket {
  constructor(address: URL) {
    super(address);
    // In Node an "error" event that nobody listens to is thrown, and here each kill of the backend
    // breaks lines.
    this.on('error', () => {});
  }
}

// Replaces the global for the whole file, and has to do so before the first test connects.
beforeAll(() => void vi.stubGlobal('WebSocket', PlainSocket));

/**
 * Every connection gets sessions of its own, so tests that run side by side do not share a player.
 */
const connect = (address: string) => new Connection(socketTo(address), sessionsInMemory());

/** Asks for exactly this address; `fetch` would tidy it up first. */
function ask(
  address: string,
  path: string,
  headers: Record<string, string> = {},
): Promise<{ status: number; text: string; headers: object }> {
  // Only host and port pass through `URL`, which would resolve the dots in a path. The path goes
  // to `request` as it stands.
  const { hostname, port } = new URL(address);
  return new Promise((resolve, reject) => {
    request({ hostname, port, path, headers }, response => {
      let text = '';
      response.on('data', part => (text += part));
      response.on('end', () => resolve({ status: response.statusCode!, text, headers: response.headers }));
    })
      .on('error', reject)
      .end();
  });
}

it.concurrent(
  'starts again after a kill with every write that it had confirmed, and with none twice',
  async ({ onTestFinished }) => {
    const game = runningBackend(onTestFinished);
    const address = await game.startAt();
    const connection = connect(address);
    const documents = new EmbeddedDocuments(connection);
    const { uid } = await new EmbeddedAuth(connection).signInAnonymously();
    const own = ['sync', uid, 'vars'];

    let goesOn = true;
    let confirmed = 0;
    /** On a very busy machine a start takes longer than a write waits for its answer. */
    let unanswered = 0;
    // Twenty loops run at once with one write each under way, so a kill is likely to hit some of
    // them between sending and answer.
    const writers = Array.from({ length: 20 }, async () => {
      while (goesOn) {
        // An increment shows both mistakes: a lost write leaves the number too low, and one
        // carried out twice makes it too high.
        await documents.merge([...own, 'count'], { n: increment(1) }).then(
          () => confirmed++,
          // A write that was never sent is refused; the next one connects again.
          ({ message }: Error) => {
            // Such a write may have been stored or not, so it is counted apart. Any other refusal
            // counts as not stored.
            if (message === 'No answer') unanswered++;
            // Without the pause, the loops would spin while the backend is down.
            return new Promise(resolve => setTimeout(resolve, 50));
          },
        );
      }
    });
    for (let kills = 0; kills < 3; kills++) {
      await new Promise(resolve => setTimeout(resolve, 150));
      await game.kill();
      // Takes the same port again, because the connection goes on looking for the backend at its
      // first address.
      await game.startAt({ PORT: new URL(address).port });
    }
    // The loops look at this only between writes, so each finishes the one it has begun. All must
    // be through before the number is read, or late writes would spoil the comparison.
    goesOn = false;
    connection.wake();
    await Promise.all(writers);
    // Makes sure that enough was written for the bounds below to mean something.
    expect(confirmed).toBeGreaterThan(20);
    const { n } = (await documents.get<{ n: number }>([...own, 'count']))!;
    // With 500 confirmed and 2 unanswered, the number may be 500 to 502. At 499 a confirmed write
    // is lost, and at 503 one was carried out twice.
    expect(n).toBeGreaterThanOrEqual(confirmed);
    expect(n).toBeLessThanOrEqual(confirmed + unanswered);
    connection.close();
  },
);

it.concurrent('ends after a kill what written documents have set going', async ({ onTestFinished }) => {
  const game = runningBackend(onTestFinished);
  const address = await game.startAt();
  const connection = connect(address);
  const documents = new EmbeddedDocuments(connection);
  const { uid } = await new EmbeddedAuth(connection).signInAnonymously();
  const comment = { post: 'goose', ctx: 'kst', uid, n: 'Ada', m: 'Honk', lang: 'EN', at: 1, st: 'pending' };
  const ids = Array.from({ length: 20 }, (_, n) => `${uid}_${n}`);
  // The batch is confirmed before the kill, so all twenty are stored, though what they set going
  // may not have happened yet.
  await documents.batch(ids.map(id => ({ type: 'set', path: ['socials2_comments', id], data: comment })));
  await game.kill();

  await game.startAt({ PORT: new URL(address).port });
  connection.wake();
  // Counts the player's own comments that have moved on from the "pending" they were written with.
  const approved = async () => {
    const own = await documents.list<{ st: string }>(['socials2_comments'], { where: [['uid', '==', uid]] });
    return own.filter(({ data }) => data.st === 'approved').length;
  };
  // Approval follows in the background after the start, so it is polled until none of the twenty
  // is left out.
  await vi.waitFor(async () => expect(await approved()).toBe(20));
  connection.close();
});

it.concurrent('tells the rest to who takes up a lot slowly', async ({ onTestFinished }) => {
  const game = runningBackend(onTestFinished);
  // A million characters keep each document just below the limit of 1 MiB, which is 1,048,576
  // bytes. Ten of them make one answer of about 10 MB.
  const long = Array.from({ length: 10 }, (_, n) => [`feed/${n}`, { t: 'x'.repeat(1_000_000) }]);
  game.write('documents/long.json', JSON.stringify(Object.fromEntries(long)));
  const socket = new WebSocket(`${(await game.startAt()).replace('http', 'ws')}/socket`);
  const heard: number[] = [];
  socket.on('message', text => {
    // Messages without answers are passed over, so only the ids of requests are noted, in the
    // order they arrive.
    for (const { id } of JSON.parse(String(text)).answers ?? []) heard.push(id);
  });
  const ask = ['{"id":1,"ask":"list","path":["feed"],"query":{}}', '{"id":2,"ask":"get","path":["feed","kst"]}'];
  // Put into a string, the array joins its two texts with a comma, which gives one JSON list. Both
  // requests thus arrive together, and the small answer has to follow the large one.
  socket.on('open', () => socket.send(`[${ask}]`));
  await vi.waitFor(() => expect(heard).toEqual([1, 2]));
  socket.close();
});

it.concurrent('says in one line why it does not start', async ({ onTestFinished }) => {
  const game = runningBackend(onTestFinished);
  const { port } = new URL(await game.startAt());
  // Kept by name because it holds the port and is ended separately from the processes started
  // later.
  const first = game.process!;
  expect(await game.start({ PORT: port })).toBe(`Port ${port} is taken. PORT chooses another one.`);
  first.kill();
  expect(await game.start({ COMMENTS: 'Checked' })).toBe('COMMENTS is Checked, and must be "checked", or left out.');
  for (const proxy of ['https://hills.example?play', 'https://two hills'])
    expect(await game.start({ PROXY: proxy })).toMatch(/^PROXY is .*, and must be where players find the game.*$/);
  // A capital letter in the host and a slash at the end are accepted. This start succeeds, so its
  // process has to be ended before the next one.
  expect(await game.start({ PROXY: 'https://Hills.example/' })).toMatch(/^Larkmoor Hills: /);
  game.process!.kill();
  expect(await game.start({ CONTENT_DIR: 'README.md' })).toMatch(/^CONTENT_DIR names README.md, and/);

  // The number after the file name is the line where the trouble lies: in the first text `nothing`
  // stands on the third line. The path with three parts is refused because it names a list within
  // a document, and a second mention counts as an error within one file as well as across two.
  const cases = [
    ['{\n  "feed/kst": {\n    "v": nothing\n  }\n}', /broken\.json:3: Unexpected token/],
    ['{ "feed/kst": { "v": 1 },\n  "feed/kst/beats": {} }', /broken\.json:2: "feed\/kst\/beats" is no document path/],
    ['[]', /broken\.json:1: No documents/],
    ['{ "feed/a": {},\n  "feed/a": {} }', /broken\.json:2: "feed\/a" stands here for the second time/],
    ['{ "feed/kst": {} }', /"feed\/kst" stands in .*broken\.json, too/],
    [`{ "feed/a": { "t": "${'x'.repeat(1_100_000)}" } }`, /broken\.json:1: "feed\/a" is larger than 1 MiB/],
  ] as const;
  for (const [text, reason] of cases) {
    game.write('documents/broken.json', text);
    const line = await game.start();
    expect(line).toMatch(reason);
    // Even where the broken text spans several lines, the complaint may not.
    expect(line).not.toContain('\n');
  }
});

it.concurrent(
  'tells watchers when the content changes, and keeps the old where the new is broken',
  async ({ onTestFinished }) => {
    const game = runningBackend(onTestFinished);
    const connection = connect(await game.startAt());
    const documents = new EmbeddedDocuments(connection);
    const heard: unknown[] = [];
    documents.watch(['feed', 'kst'], data => heard.push(data));
    // The file may only change after this first value has arrived, or the watcher might never hear
    // it.
    await vi.waitFor(() => expect(heard).toEqual([{ v: 1 }]));

    // Listens before the file is written, since the complaint comes once and could be over before
    // a later listener is there.
    const complaint = new Promise(resolve => game.process!.stderr!.once('data', resolve));
    game.write('documents/feed.json', '{ "feed/kst": ');
    expect(String(await complaint)).toMatch(/feed\.json:1/);
    game.write('documents/feed.json', '{ "feed/kst": { "v": 2 } }');
    // Exactly two values: the broken file in between caused neither an empty document nor a
    // repetition of the old one.
    await vi.waitFor(() => expect(heard).toEqual([{ v: 1 }, { v: 2 }]));
    connection.close();
  },
);

it.concurrent('serves media in parts, and nothing outside their folder', async ({ onTestFinished }) => {
  const game = runningBackend(onTestFinished);
  game.write('media/song.mp3', '0123456789');
  const address = await game.startAt();
  // The song has the bytes 0 to 9. So "2-4" includes both ends and gives three of them, "-2" means
  // the last two, and "10-" starts just behind the end, which is 416. The ways out of the folder
  // are tried with plain dots, with encoded dots and with encoded slashes, and one path cannot be
  // decoded at all.
  const cases: [path: string, range: string | null, status: number, text: string | null][] = [
    ['/media/song.mp3', null, 200, '0123456789'],
    ['/media/song.mp3', 'bytes=2-4', 206, '234'],
    ['/media/song.mp3', 'bytes=7-', 206, '789'],
    ['/media/song.mp3', 'bytes=-2', 206, '89'],
    ['/media/song.mp3', 'bytes=10-', 416, ''],
    ['/media/missing.jpg', null, 404, ''],
    ['/assets/missing.json', null, 404, ''],
    ['/media/../documents/feed.json', null, 404, ''],
    ['/media/%2e%2e/documents/feed.json', null, 404, ''],
    ['/media/..%2fdocuments%2ffeed.json', null, 404, ''],
    ['/media/%E0%A4%A', null, 404, ''],
    ['/media', null, 404, ''],
  ];
  for (const [path, range, status, text] of cases) {
    const answer = await ask(address, path, range ? { range } : {});
    expect(answer, `${path} ${range}`).toMatchObject({ status, text });
  }
  // The total after the slash is the size of the whole file, not of the part that was sent.
  const { headers } = await ask(address, '/media/song.mp3', { range: 'bytes=2-4' });
  expect(headers).toMatchObject({
    'content-range': 'bytes 2-4/10',
    'access-control-allow-origin': '*',
    'content-type': 'audio/mpeg',
  });
});

it.concurrent(
  'sends the small forms of the app that lie beside it, and nothing anew that is known',
  async ({ onTestFinished }) => {
    const game = runningBackend(onTestFinished);
    for (const [name, text] of Object.entries({
      'index.html': 'page',
      'main.js': 'long',
      'main.js.br': 'brief',
      'main.js.gz': 'short',
    }))
      game.write(`app/${name}`, text);
    const address = await game.startAt({ DIST: join(game.folder, 'app') });
    // The files are not really compressed. Their different texts show which one was picked: brotli
    // before gzip, and the plain one for who accepts neither.
    const cases = [
      ['gzip, deflate, br', 'brief'],
      ['gzip, deflate', 'short'],
      ['', 'long'],
    ] as const;
    for (const [encodings, text] of cases) {
      const { headers, ...answer } = await ask(address, '/main.js', { 'accept-encoding': encodings });
      expect(answer).toEqual({ status: 200, text });
      // `Vary` must also stand on the plain form, or a cache might hand one form to a browser that
      // asked for another.
      expect(headers).toMatchObject({ 'content-type': 'text/javascript; charset=utf-8', vary: 'Accept-Encoding' });
      // Sends back the tag from the answer just received, for the same encoding. An unchanged file
      // is then answered with 304 and no body.
      const known = { 'accept-encoding': encodings, 'if-none-match': (headers as { etag: string }).etag };
      expect(await ask(address, '/main.js', known)).toMatchObject({ status: 304, text: '' });
    }
    // No such file exists, so the path is taken for a place within the app and gets its page.
    expect(await ask(address, '/library')).toMatchObject({ status: 200, text: 'page' });
  },
);

it.concurrent('tells players behind a proxy apart: a stranger locks nobody out', async ({ onTestFinished }) => {
  const game = runningBackend(onTestFinished);
  const address = await game.startAt({ PROXY: 'https://hills.example' });
  /** What is said before the last comma is the visitor's own word. */
  const visit = async (from: string) => {
    // Both visitors claim the same first address. If that one counted, they would share their
    // limits and the stranger would lock out the owner.
    const options = { headers: { 'X-Forwarded-For': `10.9.9.9, ${from}` }, origin: 'https://hills.example' };
    const socket = new WebSocket(`${address.replace('http', 'ws')}/socket`, options);
    await new Promise(resolve => socket.once('open', resolve));
    // Takes the next message for the answer, whatever its id, so each call has to be awaited
    // before another is made.
    return (call: string, ...values: string[]) =>
      new Promise<string>(resolve => {
        socket.once('message', text => resolve(JSON.parse(String(text)).answers[0].code ?? 'done'));
        socket.send(JSON.stringify([{ id: 1, ask: 'auth', call, values }]));
      });
  };
  const [owner, stranger] = [await visit('10.0.0.1'), await visit('10.0.0.2')];
  // Runs the work `times` times and answers only the last result. With 11, ten outcomes are
  // dropped and the eleventh is reported.
  const repeat = async (times: number, work: () => Promise<string>) => {
    for (let n = 1; n < times; n++) await work();
    return work();
  };
  expect(await owner('signUp', 'mara@example.org', 'lantern')).toBe('done');
  // The stranger's failures concern the owner's account but count against the stranger's address,
  // so the owner still gets in right after.
  expect(await repeat(11, () => stranger('signIn', 'mara@example.org', 'wrong!'))).toBe('auth/too-many-requests');
  expect(await owner('signIn', 'mara@example.org', 'lantern')).toBe('done');
  expect(await repeat(6, () => stranger('sendPasswordReset', 'mara@example.org'))).toBe('auth/too-many-requests');
  expect(await owner('sendPasswordReset', 'mara@example.org')).toBe('done');
  // The link in the mail has to start with the proxy's address, not with the port where the
  // process listens.
  const [mail] = readdirSync(join(game.folder, 'data/mail'));
  expect(readFileSync(join(game.folder, 'data/mail', mail), 'utf8')).toContain(
    'https://hills.example/confirm/password',
  );
});

it.concurrent('opens no file for who has left meanwhile', async ({ onTestFinished }) => {
  const game = runningBackend(onTestFinished);
  game.write('media/song.mp3', '0123456789');
  // A request on a socket that was never connected is enough here. Destroying the response stands
  // for a visitor who left before the file was found.
  const visit = new IncomingMessage(new Socket());
  const response = new ServerResponse(visit);
  response.destroy();
  const song = await findFile([game.folder], ['media', 'song.mp3']);
  await expect(sendFile(visit, response, song!, {})).resolves.toBeUndefined();
});

it.concurrent(
  'survives forms that are broken off, or come in thousands of pieces, without a word',
  async ({ onTestFinished }) => {
    const game = runningBackend(onTestFinished);
    // Only a proxy may send pieces.
    const address = await game.startAt({ PROXY: 'https://hills.example' });
    // Gathers all that the process writes to its error output from here on. It has to be empty at
    // the end.
    let log = '';
    game.process!.stderr!.on('data', text => (log += text));
    for (const path of ['functions/verify', 'confirm/password?code=x']) {
      // Announces 50 bytes and sends the 9 of `password=`, so the form is still being waited for
      // when it breaks off.
      const form = request(`${address}/${path}`, { method: 'POST', headers: { 'Content-Length': 50 } });
      form.on('error', () => {}).write('password=');
      // Gives the backend time to start reading. Broken off at once, the form might never reach
      // it.
      await new Promise(resolve => setTimeout(resolve, 200));
      form.destroy();
    }
    const line = connectTo(Number(new URL(address).port), '127.0.0.1').on('error', () => {});
    line.write('POST /functions/verify HTTP/1.1\r\nHost: x\r\nTransfer-Encoding: chunked\r\n\r\n');
    // Ten thousand pieces of one byte each, and none that closes the body.
    line.write('1\r\na\r\n'.repeat(10_000));
    // The answer has to be read away with `resume`, since a socket with unread data does not come
    // to its end.
    await new Promise(resolve => line.resume().once('close', resolve));
    expect(await ask(address, '/functions/nothing')).toMatchObject({ status: 404 });
    expect(log).toBe('');
  },
);

it.concurrent('hears only its own pages, and survives what makes no sense', async ({ onTestFinished }) => {
  const game = runningBackend(onTestFinished);
  const address = await game.startAt();
  // Answers whatever happens first: a message, a refusal or a close. Later events change nothing,
  // because a promise settles only once.
  const visit = (options: object, ...messages: string[]) =>
    new Promise<string>(resolve => {
      const socket = new WebSocket(`${address.replace('http', 'ws')}/socket`, options);
      socket.on('open', () => messages.forEach(message => socket.send(message)));
      socket.on('message', text => resolve(String(text)));
      socket.on('error', () => resolve('refused'));
      socket.on('close', code => resolve(`closed ${code}`));
    });

  expect(await visit({ origin: 'https://elsewhere.example' }, '[]')).toBe('refused');
  // Besides the backend's own address, these are origins that pages have inside a Capacitor app.
  // The empty list is answered with nothing but the time, 13 digits in milliseconds.
  for (const origin of [address, 'https://localhost', 'capacitor://localhost'])
    expect(await visit({ origin }, '[]')).toMatch(/^{"time":\d{13}}$/);
  // 1007 is the WebSocket code for content that makes no sense. Broken JSON gets it, and so does a
  // list whose entry is no request.
  expect(await visit({}, '{')).toBe('closed 1007');
  expect(await visit({}, '[null]')).toBe('closed 1007');
  // Whoever is cut off while they still speak may not hear why.
  expect(await visit({}, 'x'.repeat(33 * 1024 * 1024))).toMatch(/^closed (1009|1006)$/);
  // All of this is valid JSON with wrong contents. "toString" exists on every plain object and
  // could be mistaken for a known request, an object whose `toString` is a number throws when it
  // is turned into text, and 20,000 nested lists can exhaust whatever walks them by recursion.
  const odd = [
    '{"id":1,"ask":"get","path":["feed","../x"]}',
    '{"id":2,"ask":"toString"}',
    '{"id":3,"ask":"write","writes":[{}]}',
    '{"id":4,"ask":{"toString":1}}',
    '{"id":5,"ask":"get","path":[{"toString":1},"x"]}',
    `{"id":6,"ask":"function","name":"react","query":{},"body":{"v":${'['.repeat(20_000)}${']'.repeat(20_000)}}}`,
  ];
  // Each gets a line of its own and must be refused by an answer, not by a close.
  for (const question of odd)
    expect(JSON.parse(await visit({}, `[${question}]`)).answers).toMatchObject([{ code: 'invalid-argument' }]);
});

it.concurrent('writes mails whose links work', async ({ onTestFinished }) => {
  const game = runningBackend(onTestFinished);
  const address = await game.startAt();
  const connection = connect(address);
  const auth = new EmbeddedAuth(connection);
  await auth.signUp('mara@example.org', 'secret');
  await auth.sendEmailVerification();
  await auth.sendPasswordReset('mara@example.org');
  // The two links are told apart by order alone, so this relies on the files being listed as the
  // mails were written.
  const mails = readdirSync(join(game.folder, 'data/mail')).map(name =>
    readFileSync(join(game.folder, 'data/mail', name), 'utf8'),
  );
  const [confirm, reset] = mails.map(mail => /http:\S+/.exec(mail)![0]);

  await fetch(confirm);
  // The link was opened outside the connection, so the account is fetched anew before it is looked
  // at.
  expect((await auth.reload())?.emailVerified).toBe(true);

  // Posts the form behind the link and answers the page's text. It is called twice, as the link
  // may work only once.
  const change = () =>
    fetch(reset, { method: 'POST', body: new URLSearchParams({ password: 'another' }) }).then(answer => answer.text());
  expect(await change()).toContain('It is changed');
  expect(await change()).toContain('no longer works');
  // Changing the password also ends the session that was open. The news comes over the connection
  // at its own time, hence the waiting.
  await vi.waitFor(() => expect(auth.user()).toBeNull());
  expect((await auth.signIn(byPassword('mara@example.org', 'another'))).email).toBe('mara@example.org');
  connection.close();
});

it.concurrent(
  'answers functions over HTTP to who shows a token, and uploads to who has their address, until their player goes',
  async ({ onTestFinished }) => {
    const game = runningBackend(onTestFinished);
    const address = await game.startAt();
    const connection = connect(address);
    const auth = new EmbeddedAuth(connection);
    const { uid } = await auth.signInAnonymously();

    const authorization = `Bearer ${await auth.idToken()}`;
    // The same address is asked without and with the token, so nothing else can explain the
    // difference between 401 and 200.
    expect(await ask(address, '/functions/cugc_upvote?id=story')).toMatchObject({ status: 401 });
    expect(await ask(address, '/functions/cugc_upvote?id=story', { authorization })).toMatchObject({ status: 200 });

    const picture = await new EmbeddedFiles(connection).upload(
      ['support', uid, '1.jpg'],
      btoa('picture'),
      'image/jpeg',
    );
    expect(await ask(address, picture)).toMatchObject({ status: 200, text: 'picture' });
    // What entitles somebody to the file stands in the query. Without it the answer is 404, as if
    // there were no such file.
    expect(await ask(address, picture.split('?')[0])).toMatchObject({ status: 404 });
    // With the account its uploads go too, so the full address that worked a moment ago now finds
    // nothing.
    await auth.deleteAccount();
    expect(await ask(address, picture)).toMatchObject({ status: 404 });
    connection.close();
  },
);
