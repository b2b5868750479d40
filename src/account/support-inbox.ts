/** The player's letters with the support. */
export { InboxService as SupportInboxService } from './support/inbox';
