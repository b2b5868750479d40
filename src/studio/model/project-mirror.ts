/** One project as it is now. Screens read it directly and are redrawn when a co-author changes something. */
import { liveFields } from '../../platform/live-fields';
import type {
  AuthorPublicInfo,
  CatalogueEntry,
  DraftingLink,
  MemberRole,
  ProjectContext,
  ProjectCredit,
  ProjectRoleName,
  StoryboardNode,
  StoryCollection,
  StudioChatMessage,
  StudioContact,
  StudioProject,
} from '../records';

export interface ProjectMember extends AuthorPublicInfo {
  id: string;
  role: MemberRole;
}

/** The marks that a published story can have. */
const AWARDS = ['bdg_edt', 'bdg_can', 'bdg_fav', 'bdg_pop', 'bdg_fin', 'bdg_ptu', 'bdg_cmt'] as const;
export type Awards = Partial<Record<(typeof AWARDS)[number], boolean>>;

/** Some are given by the makers, others by what readers do ("a_"). */
export function marksOf(entry: CatalogueEntry): Awards {
  return Object.fromEntries(AWARDS.map(award => [award, !!(entry[award] || entry[`a_${award}`])]));
}

/** What is followed, each begun by the screen that needs it. */
export type ProjectPart =
  | 'doc'
  | 'role'
  | 'authors'
  | 'credits'
  | 'contexts'
  | 'contacts'
  | 'scenes'
  | 'challenges'
  | 'collections'
  | 'draftings'
  | 'chat'
  | 'catalogue';

const START = {
  id: '',
  doc: { id: '', n: '', d: '' } as StudioProject & { n: string; d: string },
  role: 'none' as ProjectRoleName,
  authors: [] as readonly ProjectMember[],
  /** Also those who have left. */
  authorsById: {} as Readonly<Record<string, ProjectMember>>,
  contacts: [] as readonly StudioContact[],
  /** Also those that were deleted. */
  contactsById: {} as Readonly<Record<string, StudioContact>>,
  scenes: [] as readonly StoryboardNode[],
  credits: [] as readonly ProjectCredit[],
  contexts: [] as readonly ProjectContext[],
  draftings: [] as readonly DraftingLink[],
  /** The newest lines of the team's chat, the last one last. */
  chat: [] as readonly StudioChatMessage[],
  challenges: [] as readonly ({ id: string } & Record<string, unknown>)[],
  collections: [] as readonly StoryCollection[],
  catalogue: null as (CatalogueEntry & { formattedDate: string }) | null,
  awards: {} as Awards,

  /** What has arrived. */
  arrived: [] as readonly ProjectPart[],
  /** There is no such project, or not for this player. */
  isClosed: false,
};

export class ProjectMirror extends liveFields(START) {
  constructor(id: string) {
    super();
    this.id = id;
  }

  has(...parts: readonly ProjectPart[]): boolean {
    return parts.every(part => this.arrived.includes(part));
  }

  /** For the next player. */
  clear(): void {
    Object.assign(this, structuredClone(START), { id: this.id });
  }
}
