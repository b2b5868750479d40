/** What the commands for a hosted project share: `node hosted/upload.ts PROJECT …`. They say in one line what went wrong. */
import { ContentError } from '../backend/content.ts';
import { Refusal } from '../backend/refusal.ts';
import { DocumentError } from '../src/platform/documents.ts';
import { openProject, type HostedProject } from './project.ts';

interface Command {
  data: HostedProject['data'];
  projectId: string;
  words: string[];
}

export async function runCommand(command: (given: Command) => Promise<void>): Promise<void> {
  const [projectId, ...words] = process.argv.slice(2);
  const { data, close } = openProject(projectId);
  try {
    await command({ data, projectId, words });
  } catch (error) {
    process.exitCode = 1;
    console.error(explain(error as Error & { code?: string }, projectId));
  } finally {
    await close();
  }
}

/** All that is no fault of the game is said without its place in the code. */
function explain(error: Error & { code?: string }, projectId: string): string | Error {
  if (error instanceof DocumentError) {
    return error.code === 'unavailable'
      ? `${projectId} does not answer. Try again later: what is done stays done.`
      : `${projectId} refuses: ${error.message}`;
  }
  const isTypedWrongly = error instanceof Refusal || error.code?.startsWith('ERR_PARSE_ARGS');
  return isTypedWrongly || error instanceof ContentError ? error.message : error;
}
