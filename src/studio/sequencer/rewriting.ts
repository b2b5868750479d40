/** Has sentences rewritten in a character's voice. Each comes back with its weight: how much talk it needs around it. */
import { SETTINGS } from '../../platform/settings';
import { WORDS } from './words';

const GIVES_UP_AFTER_MS = 300_000;

export interface CharacterLine {
  text: string;
  weight: string;
}

interface Answer {
  error?: string | { message?: string };
  result?: { choices?: { message?: { content?: string } }[] };
}

export function writeRequest(style: string, sentences: string) {
  return {
    model: 'gpt-4',
    messages: [
      { role: 'system', content: style },
      { role: 'user', content: sentences.replaceAll('\n\n', '\n') },
    ],
  };
}

/** Fails with what the service says against it. */
export async function rewriteLines(request: ReturnType<typeof writeRequest>): Promise<CharacterLine[]> {
  const response = await fetch(`${SETTINGS.rewriteService}/api/test`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json;' },
    body: JSON.stringify(request),
    signal: AbortSignal.timeout(GIVES_UP_AFTER_MS),
  });
  const { error, result }: Answer = await response.json();
  if (error) throw new Error(typeof error === 'string' ? error : (error.message ?? JSON.stringify(error)));
  const text = result?.choices?.[0]?.message?.content;
  if (!text) throw new Error(WORDS.noAnswer);
  return readLines(text);
}

/** Lines like "the tea is cold (2)". One without brackets stays empty. */
export function readLines(text: string): CharacterLine[] {
  return text
    .split('\n')
    .filter(line => line.trim())
    .map(line => {
      const [, said = '', weight = ''] = /^([^(]*)\(([^)]*)\)/.exec(line) ?? [];
      return { text: said.trim(), weight: weight.trim() };
    });
}
