/*
 * Renders the cover with an id and a file, dispatches the image's load event by hand, and expects
 * the image to have the class `here`.
 */
import { TestBed } from '@angular/core/testing';
import { ContestCover } from './cover';

it('shows its picture once it is loaded', async () => {
  const cover = TestBed.createComponent(ContestCover);
  cover.componentRef.setInput('id', 'roof');
  cover.componentRef.setInput('file', 'lamp');
  await cover.whenStable();
  const picture: HTMLElement = cover.nativeElement.querySelector('img');
  picture.dispatchEvent(new Event('load'));
  expect(picture.classList).toContain('here');
});
