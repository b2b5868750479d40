/*
 * Renders the bar with one world and then with two, clicks each tile and listens to the output and
 * the vibration. A second test checks icon addresses without a component.
 */
import { TestBed } from '@angular/core/testing';
import { VibrationService } from '../shell/vibration';
import { ContextBarComponent, contextIconUrl } from './context-bar';

it('offers the other story worlds, and only where there are any', async () => {
  const click = vi.spyOn(TestBed.inject(VibrationService), 'click').mockResolvedValue();
  const fixture = TestBed.createComponent(ContextBarComponent);
  const chosen: string[] = [];
  fixture.componentInstance.select.subscribe(({ id }) => chosen.push(id));
  // Queries afresh on each call, since the buttons appear only after the inputs change.
  const tiles = () => [...fixture.nativeElement.querySelectorAll('button')] as HTMLButtonElement[];

  fixture.componentRef.setInput('contexts', [{ id: 'lkh', t: 'Kestrine' }]);
  fixture.componentRef.setInput('currentId', 'lkh');
  await fixture.whenStable();
  expect(tiles()).toEqual([]);

  fixture.componentRef.setInput('contexts', [
    { id: 'lkh', t: 'Kestrine' },
    { id: 'shb', t: 'Murmurwell' },
  ]);
  await fixture.whenStable();
  expect(tiles().map(tile => [tile.ariaPressed, tile.textContent.trim()])).toEqual([
    ['true', 'Kestrine'],
    ['false', ''],
  ]);
  // Both tiles are clicked, but 'lkh' is current and is ignored, hence one choice and one
  // vibration.
  tiles().forEach(tile => tile.click());
  expect(chosen).toEqual(['shb']);
  expect(click).toHaveBeenCalledOnce();
});

it('knows the icon of each world', () => {
  // Two ids of one world share an icon.
  expect(contextIconUrl('kst')).toBe(contextIconUrl('lkh'));
  expect(contextIconUrl('x')).toBe('/media/images/icon_context_x.jpg');
});
