/** What a language model is asked: the scene as a dialogue, behind the prompt files. */
import type { StudioContact, StudioItem } from '../../records';
import { realOptionOf, type Entry } from './walks';

export interface ModelMessage {
  role: 'system' | 'user' | 'assistant';
  content: string;
}

type ContactsById = Readonly<Record<string, StudioContact | undefined>>;

const heading = (word: string) => `\n\n############\n# ${word} #\n############\n\n`;

/** Told from the start. The mark stands where another answer is wanted. */
export function shadow_compileLinearDialog(
  decision: StudioItem,
  previous: readonly Entry[],
  following: readonly Entry[],
  contacts: ContactsById,
): string {
  const line = ({ item, option }: Entry) => {
    const { c = '', m = '' } = option ?? item;
    const contact = contacts[c];
    return contact ? `${contact.n}: ${m}` : '';
  };
  const lines = (entries: readonly Entry[]) =>
    entries
      .map(line)
      .filter(text => !!text)
      .map(text => `${text}\n`);
  const answer = line({ item: decision, option: realOptionOf(decision) });
  return [...lines(previous), `${answer}OPTION 2\n`, ...lines(following)].join('');
}

/** Each sample is a question and its answer. */
export function readSamples(text: string): ModelMessage[] {
  return text.split(heading('SAMPLE')).flatMap(sample => {
    const [question, answer] = sample.split(heading('RESPONSE'));
    if (answer === undefined) return [];
    return [
      { role: 'user' as const, content: question },
      { role: 'assistant' as const, content: answer },
    ];
  });
}
