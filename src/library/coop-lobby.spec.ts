/*
 * Plays the lobby through its rendered screen, against a test backend that two players share.
 * openLobby signs in the player, stores a name, opens the screen and returns helpers; the tests
 * then tap visible texts and compare the screen with what the backend holds. Bea writes to the
 * same backend directly, as a friend's phone would. Much of the lobby's work goes on after a tap
 * has returned, so later states are awaited with `becomes`.
 */
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { DUO } from '../engine/coop/testing/duo';
import { VariasService } from '../shell/variables/varias';
import { Ask } from '../kit/ask';
import { NavigationService } from '../shell/navigation';
import { testBackend } from '../testing/backend';
import { openScreen } from '../testing/screen';
import { CoopLobbyComponent } from './coop-lobby';

/**
 * The id has to match the `story` input and the type has to be `coop`, or the lobby finds no entry
 * and falls back to general names for the leads instead of the two that the tests tap.
 */
const SHELF = {
  'serials/stories/langs/EN': {
    spinoffsDuo: [{ id: 'duo', ty: 'coop', t: 'Duo', live: true, leads: { a: 'The boat', b: 'The lamp' } }],
  },
};

/**
 * The confirm dialog is replaced by one that says yes, so leaving a game goes through without a
 * further tap.
 */
async function openLobby(inputs: Record<string, unknown> = {}, name = 'Ada') {
  const backend = testBackend({ documents: { ...DUO, ...SHELF } });
  const { uid } = await backend.player.auth.signInAnonymously();
  const navigateRoot = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      ...backend.providers,
      { provide: NavigationService, useValue: { navigateRoot } },
      { provide: Ask, useValue: { confirm: async () => true } },
    ],
  });
  // Stored before the screen opens, because the component reads the name as soon as it is
  // constructed and starts editing if there is none.
  await TestBed.inject(VariasService).setVariable('usr_name', name);
  const screen = await openScreen(CoopLobbyComponent, { story: 'duo', ...inputs });
  // Settles and reads the screen anew on every try, so it also catches changes that come from the
  // other player.
  const becomes = (text: string) =>
    vi.waitFor(async () => {
      await screen.settle();
      expect(screen.text()).toContain(text);
    });

  /** Somebody else's phone. */
  const bea = backend.newPlayer();
  const player = { u: (await bea.auth.signInAnonymously()).uid, n: 'Bea', g: 'female' };
  // Puts a run with Bea in seat a and seat b free under the given code. `more` overrides single
  // fields, such as the story.
  const beaBegins = (code: string, more: object = {}) =>
    bea.documents.create(['coop', code], { story: 'duo', lead: 'a', createdAt: 1, a: player, b: null, ...more });
  // Empty cells add nothing, so a half-typed code comes out as just the characters typed so far.
  const codeOnScreen = () =>
    screen
      .all('app-coop-code > span[aria-hidden]')
      .map(({ textContent }) => textContent)
      .join('');
  return { backend, uid, navigateRoot, screen, becomes, bea, player, beaBegins, codeOnScreen };
}

it('begins a game, shows the code to read out, and opens the story once the friend is there', async () => {
  const { backend, uid, navigateRoot, screen, becomes, bea, player, codeOnScreen } = await openLobby();
  await screen.tap('New game');
  await screen.tap('The boat');
  await becomes('Waiting for player 2');
  const code = codeOnScreen();
  // Eight characters without I, L, O, 0 and 1, which are easily confused when read out.
  expect(code).toMatch(/^[A-HJKMNP-Z2-9]{8}$/);
  expect(backend.read(`coop/${code}`)).toMatchObject({ story: 'duo', lead: 'a', a: { u: uid, n: 'Ada' }, b: null });

  // Taking the free seat is all Bea does; the lobby has to notice it and start the run by itself.
  await bea.documents.update(['coop', code], { b: player });
  await becomes('Your turn');
  await screen.tap('Bea');
  // The last part of the path is the `stb` of the run, here `duoa` followed by the code.
  expect(navigateRoot).toHaveBeenCalledExactlyOnceWith(`/applets/spinoff/duo/duoa${code}`);

  await screen.tap('Options');
  await screen.tap('Leave game');
  await vi.waitFor(() => expect(backend.read(`coop/${code}/vars/_left_a`)).toMatchObject({ v: true }));
  await screen.settle();
  expect(screen.text()).not.toContain('Bea');
  // Opening the run had stored it as the last used one, and leaving that same run clears it.
  expect(await TestBed.inject(VariasService).getVariable('spinoff_duo_lastUsed')).toBe('');
});

it('opens with an invitation, and joins with a code as somebody types it', async () => {
  const { screen, becomes, beaBegins, codeOnScreen } = await openLobby({ code: 'abcdefgh' });
  expect(codeOnScreen()).toBe('ABCDEFGH');
  await screen.tap('Join');
  // The code is complete, so it can be sent, but there is no run behind it.
  expect(screen.text()).toContain('No game found for this code.');

  await beaBegins('K7RMN4PQ');
  // The space is dropped, which leaves six of eight characters and keeps the button disabled.
  await screen.enter('Invite code', 'k7rm n4');
  expect(codeOnScreen()).toBe('K7RMN4');
  expect(screen.all<HTMLButtonElement>('.go')[0].disabled).toBe(true);
  // The hyphen is dropped and the ninth character cut off, which leaves K7RMN4PQ.
  await screen.enter('Invite code', 'k7rm-n4pq9');
  await screen.tap('Join');
  await becomes('Your turn');
  expect(screen.text()).toContain('Bea');
});

it('says why a game cannot be joined', async () => {
  const { screen, beaBegins } = await openLobby();
  // This run exists and has a free seat, so only its story can be the reason for the refusal.
  await beaBegins('AAAA2222', { story: 'other' });
  await beaBegins('BBBB2222');
  await screen.tap('Join game');
  await screen.enter('Invite code', 'AAAA2222');
  await screen.tap('Join');
  expect(screen.text()).toContain('This code belongs to another story.');
  await screen.tap('Cancel');
  expect(screen.text()).not.toContain('This code belongs');
});

it('asks for a name first', async () => {
  // The stored value `ask` counts as having no name.
  const { screen, becomes } = await openLobby({}, 'ask');
  await screen.tap('New game');
  await screen.tap('The lamp');
  expect(screen.text()).toContain('Enter your name to continue.');
  await screen.enter('Name', ' Ada ');
  await screen.tap('OK');
  expect(screen.text()).not.toContain('Enter your name');
  // The first tap was given up for want of a name and is not taken up again, so the lead is tapped
  // once more.
  await screen.tap('The lamp');
  await becomes('Waiting for player 2');
  expect(await TestBed.inject(VariasService).getVariable('usr_name')).toBe('Ada');
});

it('leaves a name alone that another phone has changed', async () => {
  const { backend, screen, becomes, codeOnScreen } = await openLobby();
  // Changes the stored name after the lobby has opened with Ada. Beginning a game must not write
  // the old name back.
  await TestBed.inject(VariasService).keepHere('usr_name', 'Bea');
  await screen.tap('New game');
  await screen.tap('The lamp');
  await becomes('Waiting for player 2');
  expect(backend.read(`coop/${codeOnScreen()}`)).toMatchObject({ a: { n: 'Bea' } });
  expect(await TestBed.inject(VariasService).getVariable('usr_name')).toBe('Bea');
});

it('begins one game when the character is tapped twice', async () => {
  const { screen, becomes } = await openLobby();
  await screen.tap('New game');
  const lead = screen.all<HTMLButtonElement>('.choice')[0];
  // Both clicks come before anything can settle, so the second one meets a lobby that is already
  // busy.
  lead.click();
  lead.click();
  await becomes('Waiting for player 2');
  await screen.settle();
  expect(screen.all('.slot--open')).toHaveLength(1);
});
