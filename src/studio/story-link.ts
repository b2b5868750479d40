/** The address under which others open a story of the catalogue. */
import { appLink } from '../platform/app-link';

export const storyLink = (contentId: string): string => appLink(`start?story=${encodeURIComponent(contentId)}`);
