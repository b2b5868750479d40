/** The picture of a character. One that is missing gives way to the face of those who have none. */
import { Directive, input, linkedSignal } from '@angular/core';
import { mediaUrl } from '../platform/media';

const USUAL_FACE = 'thea.jpg';

@Directive({
  selector: 'img[appContactFace]',
  host: { '[src]': 'address()', '(error)': 'address.set(usual)' },
})
export class ContactFace {
  /** A file name. */
  readonly appContactFace = input.required<string | undefined>();
  protected readonly usual = mediaUrl('contacts', USUAL_FACE);
  protected readonly address = linkedSignal(() => mediaUrl('contacts', this.appContactFace() || USUAL_FACE));
}
