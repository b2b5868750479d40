/** What the story tells of a contact: quotes and pictures, each from a certain point of the feed on. */
import { inject, Injectable } from '@angular/core';
import { VariasService } from '../../shell/variables/varias';
import { Documents } from '../../platform/documents';

export interface ProfileHeader {
  /** How many entries there are. */
  infc?: number;
  socials?: SocialLink[];
}

export interface SocialLink {
  /** A brand's icon. */
  ic: string;
  /** Label. */
  t: string;
  lnk: string;
}

export interface ProfileEntry {
  /** The progress from which it shows. */
  prog: number;
  /** The quote, or the picture's caption. */
  t?: string;
  /** Makes the entry a picture. */
  pic?: string;
  /** Makes a quote a link. */
  lnk?: string;
}

export interface ProfileContent {
  lines: readonly ProfileEntry[];
  pics: readonly ProfileEntry[];
  hasMoreInfos: boolean;
}

export const EMPTY_PROFILE: ProfileContent = { lines: [], pics: [], hasMoreInfos: false };

/** How much one reading takes in. The player asks for more in the same steps. */
export const STEPS = { infos: 20, lines: 4, pics: 9 };
type Limits = typeof STEPS;

export interface ProfileReading {
  contactId: string;
  /** In capitals. */
  language: string;
  progress: number;
  limits: Limits;
}

@Injectable({ providedIn: 'root' })
export class ContactProfiles {
  private readonly documents = inject(Documents);
  private readonly cache = inject(VariasService).cache;

  async getHeader(contactId: string): Promise<ProfileHeader> {
    return (await this.documents.get<ProfileHeader>(['profiles2', contactId])) ?? {};
  }

  /** Adds to what is shown already. */
  async read(reading: ProfileReading, header: ProfileHeader, shown: ProfileContent): Promise<ProfileContent> {
    const { contactId, language, progress, limits } = reading;
    const key = ['profile', contactId, language, progress, limits.infos, limits.lines, limits.pics].join('_');
    const known = this.cache[key] as ProfileContent | undefined;
    if (known) return known;
    const found = await this.documents.list<ProfileEntry>(['profiles2', contactId, language], {
      where: [['prog', '<=', progress]],
      orderBy: 'prog',
      descending: true,
      limit: limits.infos,
    });
    const content = addEntries(
      shown,
      found.map(({ data }) => data),
      limits,
    );
    content.hasMoreInfos ||= limits.infos < (header.infc ?? 0);
    this.cache[key] = content;
    return content;
  }
}

/** Nothing is shown twice, and one reading adds no more than its limits. */
function addEntries(shown: ProfileContent, found: readonly ProfileEntry[], limits: Limits): ProfileContent {
  const lines = [...shown.lines];
  const pics = [...shown.pics];
  const most = { lines: lines.length + limits.lines, pics: pics.length + limits.pics };
  let hasMoreInfos = false;
  for (const entry of found) {
    if (entry.pic) {
      if (pics.length === most.pics) hasMoreInfos = true;
      else if (!pics.some(({ pic }) => pic === entry.pic)) pics.push(entry);
    } else if (entry.t) {
      if (lines.length === most.lines) hasMoreInfos = true;
      else if (!lines.some(({ t }) => t === entry.t)) lines.push(entry);
    }
  }
  return { lines, pics, hasMoreInfos };
}
