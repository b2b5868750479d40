/*
 * Checks which medium a line is said to hold and how the component for it behaves: recordings,
 * pictures and cards. Lines are built by aLine() and mounted by show(), which picks the kind
 * through mediaOf() as the chat does. Sound comes from pretended files under a faked clock, so
 * playing for a minute takes no real time. Tests move that clock with press() or seconds() and
 * then look at the drawn text or at what is heard.
 */
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { ContentCard, Message } from '../../../engine/story-format';
import { AdvancedAudio } from '../../../sound/plugin/advanced-audio';
import { KeyValueStore, MemoryStore } from '../../../platform/key-value-store';
import { SignalService } from '../../../shell/signal';
import { FakeAudioFiles, pretendAudio } from '../../../testing/audio';
import { Conversation } from '../../conversation';
import { Line } from '../../lines';
import { rowsOf } from '../rows';
import { LineMedia, mediaOf } from './line-media';

let files: FakeAudioFiles;

beforeEach(async () => {
  // The pretended audio has to be in place before the engine is first called.
  files = pretendAudio();
  // The engine is loaded at the first call.
  await AdvancedAudio.getState();
  // The clock is faked after the engine has loaded, so that loading does not have to wait for
  // timers that nobody moves.
  vi.useFakeTimers();
});
// The components are destroyed first, then a second passes for what they left running, and the
// stubbed globals go last because that work may still use them.
afterEach(async () => {
  TestBed.resetTestingModule();
  await seconds(1);
  vi.unstubAllGlobals();
});

// The rows without in are the player's: a clip counts there, a picture does not, except as the
// chosen option of a decision. A song with an empty snipId is treated as a clip, and an unknown
// key leaves a line of text.
it.each<[Partial<Message>, string | null]>([
  [{ in: true, img: true, imgId: 'a' }, 'picture'],
  [{ in: true, vid: true }, 'film'],
  [{ in: true, lnk: true }, 'link'],
  [{ in: true, aud: true }, 'voice'],
  [{ in: true, snip: true, song: true, snipId: 'a' }, 'song'],
  [{ in: true, snip: true, song: true, snipId: '' }, 'clip'],
  [{ snip: true, snipId: 'a' }, 'clip'],
  [{ img: true, imgId: 'a' }, null],
  [{ d: true, p: [{ img: true, imgId: 'a' }] }, 'picture'],
  [{ in: true, t: 'What is this?', ...{ hologram: true } }, null],
])('tells what a line holds: %o', (line, kind) => {
  expect(mediaOf(aLine(line))).toBe(kind);
});

it('fills the wave of a recording, goes where it is touched, and pauses', async () => {
  files.lengths['bell'] = 130;
  const { element, press } = show({ aud: true, audId: 'bell', audH: 'Voice message' });
  // A function, so that each call reads the page afresh.
  const wave = () => [
    element.querySelector('.time')!.textContent,
    element.querySelectorAll('.played').length,
    element.querySelector('button')!.getAttribute('aria-label'),
  ];
  expect(wave()).toEqual(['', 0, 'Play: Voice message']);
  // Of 130 seconds 65.5 are played, a little over half: the time is cut to 1:05, and 10 bars are
  // filled.
  await press('button', 65.5);
  expect(wave()).toEqual(['1:05 / 2:10', 10, 'Pause: Voice message']);

  const place = element.querySelector('input')!;
  // Three quarters of 130 seconds are 97.5. The pretended files report this rounded, as 98, while
  // the display cuts it to 1:37.
  place.value = '0.75';
  place.dispatchEvent(new Event('input'));
  await seconds(0);
  expect(files.heard).toEqual(['bell at 98']);
  await press('button', 1);
  expect(files.heard).toEqual([]);
  expect(wave()).toEqual(['1:37 / 2:10', 15, 'Play: Voice message']);
});

it('says that a recording is missing, until it is found', async () => {
  files.missing.add('bell');
  // The stub looks into the set at the time of the call, so clearing the set later is enough for
  // the recording to be found.
  vi.stubGlobal('fetch', async () => ({ ok: !files.missing.has('bell') }));
  const { element, press } = show({ snip: true, snipId: 'bell', snipH: 'Bell' });
  await press('button', 30);
  expect(element.textContent).toContain('lost in the fog');
  files.missing.clear();
  await press('button', 1);
  expect(element.textContent).not.toContain('lost in the fog');
  expect(files.heard).toEqual(['bell at 1']);
});

it('explains what is in a picture, but not in a chronicle', async () => {
  const picture = { img: true, imgId: 'attic', g: [{ k: 'Attic', t: 'Full of things.' }] };
  const buttons = [];
  for (const line of [picture, { ...picture, cro: true }, { ...picture, g: [] }]) {
    buttons.push(show(line).element.querySelectorAll('.glossary').length);
    // Lets pending work finish before the next show() resets the test bed.
    await seconds(0);
  }
  expect(buttons).toEqual([1, 0, 0]);
});

it('shows a picture that is missing as missing, until there is a new connection', () => {
  const { element } = show({ img: true, imgId: 'nowhere', t: 'The attic' });
  element.querySelector('img')!.dispatchEvent(new Event('error'));
  TestBed.tick();
  expect(element.textContent).toContain('This picture is lost in the fog.');
  expect(element.textContent).toContain('The attic');

  const network = TestBed.inject(SignalService);
  // The picture is tried again when the connection changes to up, so it has to go down first.
  for (const connected of [false, true]) {
    network.connected = connected;
    TestBed.tick();
  }
  expect(element.querySelector('img')).not.toBeNull();
});

it.each<[string, Partial<ContentCard>, string[]]>([
  ['an invitation', {}, ['Tea', 'At Hesper’s', 'Bring a cup', 'Come']],
  ['an affiliate offer', { ad: true, adt: 'amz' }, ['View product', 'affiliate link']],
  ['the shop', { ad: true, adt: 'mrc' }, ['View product', 'external store']],
  ['an offer of our own', { ad: true, adt: 'own' }, ['At Hesper’s', 'Tea', 'Come']],
])('writes on a card what belongs there: %s', (_, card, words) => {
  const cdi = { t: 'openAd', h: 'Tea', m: 'At Hesper’s', dis: 'Bring a cup', s: 'Come', ...card } as ContentCard;
  const { element } = show({ crd: true, cdi });
  const all = ['Tea', 'At Hesper’s', 'Bring a cup', 'Come', 'View product', 'affiliate link', 'external store'];
  const text = element.textContent;
  // Filtering the whole list also catches words that do not belong on the card. Both sides are
  // sorted, because their order is not what is checked.
  expect(all.filter(word => text.includes(word)).sort()).toEqual([...words].sort());
});

it('leaves out cards that are not for the chat', () => {
  // A card needs cdi to be shown at all, and the same 'showSet' card is left out once rol and ad
  // are set.
  const speechOf = (cdi?: ContentCard) => rowsOf(aLine({ in: true, crd: true, cdi })).speech;
  expect([speechOf({ t: 'showSet' }), speechOf({ t: 'showSet', rol: true, ad: true }), speechOf()]).toEqual([
    'card',
    null,
    null,
  ]);
});

function aLine(line: Partial<Message>): Line {
  return { i: 'm1', scn: 'tale', ...line } as Line;
}

/**
 * Resets the test bed itself, so one test can call it several times. The line comes from others
 * unless the message says otherwise, as pictures, voice messages and cards need that to be
 * recognised.
 */
function show(message: Partial<Message>) {
  TestBed.resetTestingModule().configureTestingModule({
    providers: [
      { provide: KeyValueStore, useValue: new MemoryStore([['var_stt_music', false]]) },
      { provide: Conversation, useValue: { textOf: ({ t = '' }: Message) => t } },
    ],
  });
  const line = aLine({ in: true, ...message });
  const fixture = TestBed.createComponent(LineMedia);
  fixture.componentRef.setInput('line', line);
  fixture.componentRef.setInput('kind', mediaOf(line));
  // Comes after both inputs, which are required and would throw if read unset.
  fixture.autoDetectChanges();
  const element: HTMLElement = fixture.nativeElement;
  const press = async (selector: string, thenSeconds: number) => {
    element.querySelector<HTMLElement>(selector)!.click();
    await seconds(thenSeconds);
    TestBed.tick();
  };
  return { element, press };
}

function seconds(count: number) {
  // The async form also lets promises settle between timers, which playing needs.
  return vi.advanceTimersByTimeAsync(count * 1_000);
}
