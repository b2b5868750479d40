/*
 * Checks how the options of a decision are drawn and what is reported when one is clicked. Each
 * test mounts the component through offer(), which sets the inputs, waits for the first drawing
 * and hands back the buttons together with a list that fills as choices are reported.
 */
import { TestBed } from '@angular/core/testing';
import { DecisionOption } from '../../engine/story-format';
import { DecisionOptions } from './decision-options';

/**
 * The listener is attached before anything can be clicked, and the list it fills is returned by
 * reference, so tests read it after their clicks.
 */
async function offer(...p: DecisionOption[]) {
  const fixture = TestBed.createComponent(DecisionOptions);
  const chosen: [DecisionOption, number][] = [];
  fixture.componentInstance.chosen.subscribe(({ option, position }) => chosen.push([option, position]));
  fixture.componentRef.setInput('decision', { i: 'd1', scn: 's', d: true, p });
  fixture.componentRef.setInput('gender', 'female');
  await fixture.whenStable();
  const host = fixture.nativeElement as HTMLElement;
  return { fixture, host, chosen, buttons: [...host.querySelectorAll('button')] };
}

it.each<[kind: string, DecisionOption]>([
  ['lines', { t: 'Hello' }],
  ['pictures', { img: true, imgId: 'lake' }],
  ['songs', { song: true, snip: true, snipId: 'fog', snipH: 'Fog' }],
  ['clips', { snip: true, snipId: 'call', snipH: 'The call' }],
])('draws %s when the first option is one', async (kind, option) => {
  const { host } = await offer(option, { t: 'Something else' });
  expect(host.classList).toContain(kind);
});

it('speaks to the player and reports what is chosen, with its place', async () => {
  const options = [{ t: 'Him', t_f: 'Her' }, { t: 'Nobody' }];
  const { buttons, chosen } = await offer(...options);
  expect(buttons.map(({ id, textContent }) => [id, textContent.trim()])).toEqual([
    ['d1_0', 'Her'],
    ['d1_1', 'Nobody'],
  ]);
  buttons[1].click();
  expect(chosen).toEqual([[options[1], 1]]);
});

it('lets the player choose a picture that is missing', async () => {
  const { fixture, host, buttons, chosen } = await offer({ img: true, imgId: 'lost' }, { img: true, imgId: 'lake' });
  // The failed load is played by hand, and the wait after it lets the component redraw. The
  // buttons found earlier remain valid, because the options are tracked by their index.
  host.querySelector('img')!.dispatchEvent(new Event('error'));
  await fixture.whenStable();
  expect(buttons.map(button => !!button.querySelector('img'))).toEqual([false, true]);
  buttons[0].click();
  expect(chosen).toMatchObject([[{ imgId: 'lost' }, 0]]);
});
