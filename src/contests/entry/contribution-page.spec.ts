/** The desk of an entry: its texts, the steps before it is submitted, and what it says afterwards. */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { Ask } from '../../kit/ask';
import { NavigationService } from '../../shell/navigation';
import { goTo } from '../../testing/address';
import { testBackend } from '../../testing/backend';
import { openScreen } from '../../testing/screen';
import { ContestsService } from '../contests';
import { ConfirmGuidelines } from '../guidelines/confirm-guidelines';
import { contributionsPlace, submissionPlace } from '../places';
import type { ContestContribution, ContestSubmission } from '../records';
import { aContest, CONTEST } from '../testing/a-contest';
import { ContributionPage } from './contribution-page';

/**
 * An entry that is not submitted and has no step ticked. Tests add only the fields they are about.
 */
const ENTRY = { prj: 'roof', scn: 's', pre: CONTEST, t: 'Up there', d: 'It is windy.', at: 1 };

/**
 * Opens the page over a test backend that holds a contest. `entry` is laid over `ENTRY`, and null
 * stores none; `submitted` adds the submission that belongs to it. The order matters: the place
 * contains the uid, so the player signs in first, and the address is set before the page is
 * created, as the page reads its ids from there.
 */
async function visit(entry: Partial<ContestContribution> | null = {}, submitted?: Partial<ContestSubmission>) {
  const backend = testBackend({ documents: aContest() });
  const { uid } = await backend.player.auth.signInAnonymously();
  const place = contributionsPlace(uid, CONTEST, 'roof').join('/');
  if (entry) await backend.write(place, { ...ENTRY, ...entry });
  if (submitted) await backend.write(submissionPlace(CONTEST, uid, 'roof').join('/'), { ...ENTRY, ...submitted });
  TestBed.configureTestingModule({ providers: backend.providers });
  await goTo({ presetId: CONTEST, contributionId: 'roof' });
  // Mocked so that no dialog waits for an answer, and so that a test can see whether the player
  // was told anything.
  const told = vi.spyOn(TestBed.inject(Ask), 'tell').mockResolvedValue();
  const screen = await openScreen(ContributionPage);
  // Polls, because the page fills in only after its documents have arrived.
  const shows = (text: string) => expect.poll(screen.text).toContain(text);
  const stores = (change: object) => expect.poll(() => backend.read(place)).toMatchObject(change);
  // Typing alone stores nothing, so the blur is dispatched by hand after it. The field is looked
  // up by its label, which has to match exactly.
  const leaveField = async (name: string, text: string) => {
    await screen.enter(name, text);
    const field = screen.all('textarea').find(({ ariaLabel }) => ariaLabel === name)!;
    field.dispatchEvent(new FocusEvent('blur'));
    await screen.settle();
  };
  return { ...screen, backend, place, told, shows, stores, leaveField };
}

// Follows an emptied title through its life: it is not written when the field is left, outlasts a
// change to the description, and is written together with the next step.
it('stores each text when its field is left, and keeps an emptied one until the next step', async () => {
  const { backend, place, shows, stores, leaveField, tap, text } = await visit();
  const play = vi.spyOn(TestBed.inject(ContestsService), 'playtestContribution').mockResolvedValue();
  await shows('Up there');
  await leaveField('Title', 'Higher');
  await stores({ t: 'Higher' });
  await leaveField('Title', '');
  // Without a title the page's text begins with the general word.
  expect(text()).toMatch(/^Entry/);
  // A change from elsewhere does not bring the title back.
  await backend.write(place, { ...ENTRY, t: 'Higher', d: 'Very.' });
  await shows('Playtest');
  expect(text()).toMatch(/^Entry/);
  const update = vi.spyOn(backend.player.documents, 'update');
  await tap('Playtest Play your scene once before you submit it.');
  // The stored description is the one from elsewhere: the step writes only what was changed here
  // and must not put the old text back.
  await stores({ t: '', d: 'Very.', s_pt: true });
  // On another phone, the entry may be submitted meanwhile.
  expect(update.mock.lastCall![1]).toEqual({ t: '', s_pt: true });
  expect(play).toHaveBeenCalledWith(expect.objectContaining({ prj: 'roof', scn: 's' }));
});

// The field and the page differ after a failure: the page takes its change back, while the field
// goes on holding what was typed.
it('keeps in its field what could not be stored, and tries again', async () => {
  const { backend, all, shows, stores, leaveField, told } = await visit();
  await shows('Up there');
  // Refuses one update only. The next one reaches the backend again.
  const refuse = vi.spyOn(backend.player.documents, 'update').mockRejectedValueOnce(new Error('no'));
  await leaveField('Description', 'Storm.');
  expect([all<HTMLTextAreaElement>('textarea')[1].value, refuse.mock.calls.length]).toEqual(['Storm.', 1]);
  // Leaving the field once more, without typing, is enough for the second attempt.
  all('textarea')[1].dispatchEvent(new FocusEvent('blur'));
  await stores({ d: 'Storm.' });
  expect(told).not.toHaveBeenCalled();
});

it('submits only what follows the guidelines', async () => {
  const { shows, stores, tap } = await visit();
  const publish = vi.spyOn(TestBed.inject(ContestsService), 'publishContribution').mockResolvedValue();
  // The first reminder is turned down, and later ones are accepted.
  const remind = vi
    .spyOn(TestBed.inject(ConfirmGuidelines), 'remind')
    .mockResolvedValueOnce(false)
    .mockResolvedValue(true);
  await shows('Submit to the contest');
  // The first tap is turned down at the reminder and changes nothing. The second is accepted, but
  // ticks only the step.
  await tap('Submit to the contest');
  await tap('Submit to the contest');
  await stores({ s_gd: true });
  // Two reminders and still no submission: accepting the guidelines does not submit by itself.
  expect([remind.mock.calls.length, publish.mock.calls.length]).toEqual([2, 0]);
  // With `s_gd` set, the third tap goes straight to publishing, and the entry that is handed over
  // has the step ticked.
  await tap('Submit to the contest');
  expect(publish).toHaveBeenCalledWith(
    expect.objectContaining({ id: CONTEST }),
    expect.objectContaining({ id: 'roof', s_gd: true }),
  );
});

// The rows cover the edges: votes below zero are shown as 0, exactly one takes the singular, and
// an empty note falls back to the general sentence, while a written one is shown itself.
it.each<[Partial<ContestSubmission>, string[]]>([
  [{ vts: -1 }, ['0 Votes', 'Not yet verified', 'Not translated', 'Not selected']],
  [{ vts: 1 }, ['1 Vote', 'Not yet verified', 'Not translated', 'Not selected']],
  [{ vts: 3, ver: true, sel: true, trl: true, langs: ['EN', 'PL'] }, ['3 Votes', 'Verified', 'EN · PL', 'Selected']],
  [{ prob: true, note: '' }, ['There is a problem']],
  [{ prob: true, note: 'No end.' }, ['No end.']],
])('tells how a submitted entry fares: %o', async (submitted, said) => {
  const { shows } = await visit({ pub: true }, submitted);
  await shows('Your entry is submitted.');
  for (const text of said) await shows(text);
});

it('closes behind an entry that is deleted, and says so when there is none', async () => {
  const { shows, tap } = await visit();
  // The first question is answered with no and the next with yes, so the first tap has to leave
  // the page open.
  vi.spyOn(TestBed.inject(Ask), 'confirm').mockResolvedValueOnce(false).mockResolvedValue(true);
  const pop = vi.spyOn(TestBed.inject(NavigationService), 'pop').mockResolvedValue();
  await shows('Delete entry');
  await tap('Delete entry');
  expect(pop).not.toHaveBeenCalled();
  await tap('Delete entry');
  await expect.poll(() => pop.mock.calls.length).toBe(1);
  // `pop` is mocked, so the page is still there and has to go on showing the entry.
  await shows('Up there');

  // TestBed cannot be configured again once it has created something, so it is reset before the
  // second visit.
  TestBed.resetTestingModule();
  await (await visit(null)).shows('Entry not found. It may have been deleted.');
});
