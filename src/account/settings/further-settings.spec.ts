/*
 * Checks where the questions of FurtherSettings lead. A helper answers them from a prepared queue,
 * replaces each possible destination with a recorder, runs initiateMigration() and returns what
 * was reached. An empty list means the player ended nowhere.
 */
import { TestBed } from '@angular/core/testing';
import { Ask } from '../../kit/ask';
import { SETTINGS } from '../../platform/settings';
import { IabService } from '../../shell/iab';
import { NavigationService } from '../../shell/navigation';
import { pretendPhone } from '../../testing/phone';
import { LegacyService } from '../legacy';
import { UserService } from '../user';
import { FurtherSettings } from './further-settings';

/** Goes through the questions with these answers, and tells where that ends. */
async function moveWith(...answers: (string | boolean)[]): Promise<string[]> {
  const ends: string[] = [];
  const end = (name: string) => () => void ends.push(name);
  // choose and confirm draw from the same queue, so answers must stand in the order of the
  // questions. An empty queue gives undefined, which counts as declining.
  const answer = async () => answers.shift();
  // Evaluated before any answer is taken, so 'signed in' sets the flag though no question ever
  // consumes it.
  TestBed.configureTestingModule({
    providers: [
      { provide: Ask, useValue: { choose: answer, confirm: answer } },
      {
        provide: UserService,
        useValue: { authenticated: answers.includes('signed in'), promptUploadDownload: end('transfer') },
      },
      { provide: LegacyService, useValue: { promptRequestLegacyData: end('import') } },
    ],
  });
  vi.spyOn(TestBed.inject(NavigationService), 'pushAccount').mockImplementation(end('account'));
  vi.spyOn(TestBed.inject(NavigationService), 'pushSupport').mockImplementation(end('support'));
  // Records the address itself, which lets the table compare it with the setting.
  vi.spyOn(TestBed.inject(IabService), 'create').mockImplementation(address => void ends.push(address));
  await TestBed.inject(FurtherSettings).initiateMigration();
  return ends;
}

it.each([
  { answers: ['device', 'signed in'], ends: ['transfer'] },
  { answers: ['device', true], ends: ['account'] },
  { answers: ['device', false], ends: [] },
  { answers: ['earlierApp', 'done'], ends: ['import'] },
  { answers: ['earlierApp', 'notYet', 'manual'], ends: [SETTINGS.migrationManual] },
  { answers: ['earlierApp', 'notYet', 'ok'], ends: [] },
])('leads a player who moves from $answers to $ends', async ({ answers, ends }) => {
  expect(await moveWith(...answers)).toEqual(ends);
});

it('sends players of the earlier app on iOS to the support', async () => {
  // Has to come before moveWith(), which creates the services and runs the questions.
  pretendPhone('ios');
  expect(await moveWith('earlierApp', 'support')).toEqual(['support']);
});
