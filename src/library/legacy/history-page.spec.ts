/*
 * Checks the history page against three beats stored in a test backend. `open` stores the
 * variables first, then creates the page and returns it with a spy on `pop`, so a test can see
 * whether the page closed. One test follows the list and the start of a second reading; the other
 * looks at the button while such a reading is under way.
 */
import { TestBed } from '@angular/core/testing';
import { FeedService } from '../../engine/feed';
import { VariasService } from '../../shell/variables/varias';
import { NavigationService } from '../../shell/navigation';
import { testBackend } from '../../testing/backend';
import { openScreen } from '../../testing/screen';
import { HistoryPage } from './history-page';

/**
 * The number is derived from the progress: 200 gives `nr` 2, which is what the row shows at its
 * end.
 */
const beat = (prog: number) => ({
  [`feed/kst/beats/public/EN/b${prog}`]: {
    i: `b${prog}`,
    prog,
    nr: prog / 100,
    prj: 'kst',
    scn: `s${prog}`,
    n: 'Anna',
  },
});

describe('the history of a story', () => {
  async function open(variables: Record<string, number>) {
    const backend = testBackend({ documents: { ...beat(100), ...beat(200), ...beat(300) } });
    TestBed.configureTestingModule({ providers: backend.providers });
    for (const [key, value] of Object.entries(variables)) await TestBed.inject(VariasService).setVariable(key, value);
    const pop = vi.spyOn(TestBed.inject(NavigationService), 'pop').mockResolvedValue();
    return { screen: await openScreen(HistoryPage), pop };
  }

  it('lists what was read and what comes next, and closes once the story is read again', async () => {
    const { screen, pop } = await open({ sys_prog_kst: 100 });
    // At progress 100 the first beat is read and the second is upcoming; the third is neither and
    // stays out.
    await vi.waitFor(() => expect(screen.all('app-feed-chat-row')).toHaveLength(2));
    expect(screen.all('.--UPCOMING').map(row => row.textContent.trim())).toEqual([expect.stringContaining('2')]);

    const replay = vi.spyOn(TestBed.inject(FeedService), 'replayFeed').mockResolvedValue();
    await screen.tap('Re-Play');
    expect(pop).not.toHaveBeenCalled();
    // The replay is mocked, so its callback is run by hand. Only then may the page close.
    replay.mock.lastCall![1](true);
    expect([replay.mock.lastCall![0], pop.mock.calls.length]).toEqual(['kst', 1]);
  });

  it('offers to end a second reading', async () => {
    // A non-zero value is enough to count as a second reading.
    const { screen } = await open({ sys_replay_kst: 5 });
    await vi.waitFor(() => expect(screen.text()).toContain('Quit Re-Play'));
  });
});
