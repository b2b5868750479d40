/*
 * Follows a post from the tap on a reaction to the reply, and from its button to a link or to
 * closing. Timeouts are faked, so the delays of the page can be crossed to the millisecond. Each
 * test opens the page through the same helper, which can store an earlier pick first. What is on
 * screen is then read from the rendered elements, not from the component's fields.
 */
import { TestBed } from '@angular/core/testing';
import { VariasService } from '../../shell/variables/varias';
import { IabService } from '../../shell/iab';
import { NavigationService } from '../../shell/navigation';
import { testBackend } from '../../testing/backend';
import { openScreen, OpenScreen } from '../../testing/screen';
import { PostDetailPage } from './post-page';

/**
 * The position in this list is what gets stored: 0 for the first reaction, 1 for the second.
 */
const rcts = [
  { rct: 'How much?', rpl: 'Ask it.' },
  { rct: 'A ghost!', rpl: 'They pay in advance.' },
];

describe('a post', () => {
  let screen: OpenScreen<PostDetailPage>;

  // Just these two are faked; other clocks and promises run as usual, which the awaited steps rely
  // on.
  beforeEach(() => vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] }));

  // An earlier pick is stored before the page opens, as the page looks for it on entering. The key
  // rct_p belongs to the item id p.
  async function open(more: object = {}, stored?: number) {
    TestBed.configureTestingModule({ providers: testBackend().providers });
    if (stored !== undefined) await TestBed.inject(VariasService).setVariable('rct_p', stored);
    screen = await openScreen(PostDetailPage, { itemId: 'p', title: 'Lamp', rcts, ...more });
    await pass(1);
  }
  // Rendering has to settle after the clock has moved, or the elements would still show the state
  // before the timers ran.
  const pass = async (ms: number) => {
    await vi.advanceTimersByTimeAsync(ms);
    await screen.settle();
  };
  const replies = () => screen.all('.reply').map(reply => reply.textContent.trim());
  const picked = () => screen.all('[aria-pressed=true]').map(button => button.textContent.trim());

  // The second tap comes 90 ms after the first. After 380 ms more, the first reply would have been
  // due at 400 of its 470 ms, yet none shows, so its timer was dropped. Another 20 ms complete the
  // second's own 400. With a reply standing, the third tap takes the class away until 700 ms have
  // passed.
  it('shows the reply to the reaction that was picked last, and remembers it', async () => {
    await open();
    expect([picked(), replies()]).toEqual([[], []]);
    await screen.tap('How much?');
    await pass(90);
    await screen.tap('A ghost!');
    await pass(380);
    expect([picked(), replies()]).toEqual([['A ghost!'], []]);
    await pass(20);
    expect(replies()).toEqual(['They pay in advance.']);
    expect(await TestBed.inject(VariasService).getVariable('rct_p')).toBe(1);

    await screen.tap('How much?');
    expect(screen.all('.REPLY')).toEqual([]);
    await pass(700);
    expect([replies(), screen.all('.REPLY').length]).toEqual([['Ask it.'], 1]);
  });

  // Two reactions have the positions 0 and 1, so a stored 2 points past the end and must leave the
  // post untouched.
  it.each([
    [1, ['A ghost!'], ['They pay in advance.']],
    [2, [], []],
  ])('with %i remembered shows at once the reaction %j and the reply %j', async (stored, reaction, reply) => {
    await open({}, stored);
    expect([picked(), replies()]).toEqual([reaction, reply]);
  });

  // The test module cannot be configured again once it has been used, hence the reset between the
  // two openings.
  it('leads on to its link, or else closes', async () => {
    await open({ cta: 'More', linkSrc: 'https://larkmoorhills.example' });
    const link = vi.spyOn(TestBed.inject(IabService), 'create').mockReturnValue();
    const pop = vi.spyOn(TestBed.inject(NavigationService), 'pop').mockResolvedValue();
    await screen.tap('More');
    expect(link).toHaveBeenCalledWith('https://larkmoorhills.example');
    expect(pop).not.toHaveBeenCalled();
    await screen.leave();
    TestBed.resetTestingModule();

    await open({ cta: 'Fine' });
    const close = vi.spyOn(TestBed.inject(NavigationService), 'pop').mockResolvedValue();
    await screen.tap('Fine');
    expect(close).toHaveBeenCalledOnce();
  });
});
