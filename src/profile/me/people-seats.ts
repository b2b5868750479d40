/** Seats that the player gives to the people of the stories: "Best friend", "Call at 3 a.m.", or one of their own. */
import { computed, inject, Injectable, signal } from '@angular/core';
import { VariasService } from '../../shell/variables/varias';
import { LocalizationService } from '../../localization/localization';
import { CastGroup, CastMember, StoryCast } from './story-cast';
import { cutText, decodeJson, encodeUserText } from './user-text';

const PICK_PRESETS = [
  { id: 'friend', icon: 'handshake-simple' },
  { id: 'crush', icon: 'heart' },
  { id: 'secret', icon: 'mask' },
  { id: 'save', icon: 'life-ring' },
  { id: 'nerves', icon: 'face-rolling-eyes' },
  { id: 'fun', icon: 'champagne-glasses' },
  { id: 'call', icon: 'phone' },
  { id: 'trust', icon: 'lock' },
  { id: 'cross', icon: 'bolt' },
  { id: 'side', icon: 'shield' },
  { id: 'like_me', icon: 'clone' },
  { id: 'follow', icon: 'shoe-prints' },
  { id: 'puzzle', icon: 'question' },
  { id: 'better', icon: 'hand-holding-heart' },
  { id: 'road_trip', icon: 'car-side' },
  { id: 'heart', icon: 'sun' },
] as const;
export type PickPreset = (typeof PICK_PRESETS)[number];

const DEFAULT_PICKS: readonly StoredSeat[] = ['friend', 'crush', 'secret'].map(id => ({ k: id, p: id }));
const VARIABLE = 'me_people';
const CUSTOM_PICK_ICON = 'pen-nib';
export const OWN_LABEL_MAX = 28;

interface StoredSeat {
  k: string;
  /** One of the presets; else the player's own label. */
  p?: string;
  l?: string;
  /** Who sits there. */
  c?: string;
}

export interface ProfileSeat {
  key: string;
  preset: string | null;
  icon: string;
  label: string;
  person: CastMember | null;
  /** As it was read. The person stays in it while the cast cannot be read. */
  stored: StoredSeat;
}

@Injectable()
export class PeopleSeats {
  private readonly varias = inject(VariasService);
  private readonly people = inject(StoryCast);
  private readonly localization = inject(LocalizationService);

  /** As they are by now: another phone may change them at any moment. */
  private readonly stored = computed(() => seatsIn(this.varias.vars[VARIABLE]));
  readonly castGroups = signal<readonly CastGroup[]>([]);
  readonly cast = computed(() => this.castGroups().flatMap(({ people }) => people));
  readonly slots = computed(() => this.stored().map(seat => this.seatOf(seat)));

  /** The seat that somebody is chosen for. */
  private readonly picking = signal<ProfileSeat | null>(null);
  readonly pickingSlot = computed(() => this.slots().find(({ key }) => key === this.picking()?.key) ?? this.picking());
  readonly adding = signal(false);
  readonly presetsLeft = computed(() => PICK_PRESETS.filter(({ id }) => !this.stored().some(({ p }) => p === id)));
  readonly isOpen = computed(() => this.adding() || this.pickingSlot() !== null);

  async loadPicks(): Promise<void> {
    await this.varias.getVariable(VARIABLE);
    // It comes from afar, and the player may change the seats before.
    this.castGroups.set(await this.people.load().catch(() => this.castGroups()));
  }

  openPicker(seat: ProfileSeat): void {
    this.picking.set(seat);
  }

  openAdd(): void {
    this.adding.set(true);
  }

  closePicker(): void {
    this.picking.set(null);
    this.adding.set(false);
  }

  /** Nobody empties the seat. */
  pick(person: CastMember | null): void {
    const chosen = { ...this.pickingSlot()!.stored, c: person?.id };
    this.savePicks(seats => {
      // Another phone may have taken the seat away.
      const isThere = seats.some(({ k }) => k === chosen.k);
      return isThere ? seats.map(seat => (seat.k === chosen.k ? chosen : seat)) : [...seats, chosen];
    });
    this.closePicker();
  }

  removeSlot(): void {
    const key = this.pickingSlot()?.key;
    this.savePicks(seats => seats.filter(({ k }) => k !== key));
    this.closePicker();
  }

  /** The other seat in which somebody sits. */
  slotOf({ id }: CastMember): ProfileSeat | null {
    return this.slots().find(({ key, stored }) => stored.c === id && key !== this.pickingSlot()?.key) ?? null;
  }

  addPreset({ id }: PickPreset): void {
    this.addSlot({ k: `${id}_${Date.now().toString(36)}`, p: id });
  }

  addCustom(typed: string): void {
    const label = cutText(typed, OWN_LABEL_MAX);
    if (label) this.addSlot({ k: `own_${Date.now().toString(36)}`, l: label });
  }

  presetLabel(id: string): string {
    return this.localization.find(`me_pick_${id}`) ?? id;
  }

  private addSlot(seat: StoredSeat): void {
    this.savePicks(seats => [...seats, seat]);
    this.adding.set(false);
    this.openPicker(this.seatOf(seat));
  }

  /** All other seats stay as they are by then. */
  private savePicks(work: (seats: readonly StoredSeat[]) => readonly StoredSeat[]): void {
    const change = (held: unknown) => encodeUserText(JSON.stringify(work(seatsIn(held))));
    void this.varias.writeTogether([{ key: VARIABLE, change }]);
  }

  private seatOf(stored: StoredSeat): ProfileSeat {
    const preset = PICK_PRESETS.find(({ id }) => id === stored.p);
    return {
      key: stored.k,
      preset: preset?.id ?? null,
      icon: preset?.icon ?? CUSTOM_PICK_ICON,
      label: preset ? this.presetLabel(preset.id) : (stored.l ?? ''),
      person: this.cast().find(({ id }) => id === stored.c) ?? null,
      stored,
    };
  }
}

function seatsIn(stored: unknown): readonly StoredSeat[] {
  // It is not read yet.
  if (stored === undefined) return [];
  const seats = decodeJson(stored);
  return Array.isArray(seats) ? seats.filter(seat => !!seat?.k) : DEFAULT_PICKS;
}
