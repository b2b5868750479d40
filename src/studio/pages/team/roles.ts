/** What members of a team may do, the highest role first. */
import type { MemberRole } from '../../records';

interface Role {
  title: string;
  icon: string;
  color: string;
  /** In a few words, and in all of them. */
  does: string;
  duties: string;
}

export const ROLES: Readonly<Record<MemberRole, Role>> = {
  admin: {
    title: 'Admin',
    icon: 'feather',
    color: '--DANGER',
    does: 'Kann alles bearbeiten.',
    duties:
      'Kann Titel, Beschreibung & Metadaten bearbeiten, CO-AutorInnen einladen & entfernen, Charaktere erstellen & bearbeiten, Szenen erstellen und bearbeiten',
  },
  collab: {
    title: 'Collab',
    icon: 'pen-fancy',
    color: '--WARNING',
    does: 'Kann überall schreiben.',
    duties: 'Kann Charaktere erstellen & bearbeiten, Szenen erstellen und bearbeiten',
  },
  fellow: {
    title: 'Fellow',
    icon: 'pen',
    color: '--POSITIVE',
    does: 'Kann nur in ausgewählten Szenen und mit ausgewählten Charakteren schreiben.',
    duties: 'Kann manche Charaktere verwenden & in manchen Szenen schreiben',
  },
};
