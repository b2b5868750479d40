/** The in-story social network. */
import { Injectable } from '@angular/core';

export interface SocialPost {
  id: string;
  /** When it appears, in milliseconds. */
  at: number;
  /** The story progress needed to see it. */
  prog?: number;
  imgs?: string[];
}

@Injectable({ providedIn: 'root' })
export class SocialsService {
  async trigger(_postId: string, _at: number): Promise<SocialPost | null> {
    return null;
  }
}
