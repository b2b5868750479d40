/** The client of the game's hosted project, with all that is asked of it. */
import { SETTINGS } from '../settings';
import type { HostedClient } from './arriving';
import { HostedFiles } from './files';
import { openProject } from './project';
import { HostedRemoteConfig } from './remote-config';

export function openClient(): HostedClient {
  const { project, auth, documents } = openProject(SETTINGS.backend);
  document.addEventListener('visibilitychange', () => {
    if (!document.hidden) documents.line.wake();
  });
  return { auth, documents, files: new HostedFiles(project), remoteConfig: new HostedRemoteConfig(project) };
}
