/** Who says a line after a tap on its speaker. */
import type { StudioContact } from '../../records';

interface Speaker {
  c?: string;
  /** The system's voice, which stands behind the last contact. */
  sys: boolean;
}

export function nextSpeaker(contacts: readonly StudioContact[], { c, sys }: Speaker): Speaker {
  if (sys) return contacts.length ? { c: contacts[0].id, sys: false } : { c, sys };
  const next = contacts[placeOf(contacts, c) + 1];
  return next ? { c: next.id, sys: false } : { c, sys: true };
}

/** In a contest some contacts are led by the player: their lines go to each other only. */
export function nextOfKind(contacts: readonly StudioContact[], c: string | undefined): string | undefined {
  const place = placeOf(contacts, c);
  const isDriven = !!contacts.find(({ id }) => id === c)?.driv;
  const around = [...contacts.slice(place + 1), ...contacts.slice(0, place + 1)];
  return around.find(({ id, driv }) => id !== c && !!driv === isDriven)?.id;
}

function placeOf(contacts: readonly StudioContact[], c: string | undefined): number {
  return Math.max(
    0,
    contacts.findIndex(({ id }) => id === c),
  );
}
