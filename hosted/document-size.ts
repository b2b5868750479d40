/** How large the hosted database takes a document to be: its name and the names of its fields count, too. */
import type { Data } from '../src/platform/documents/values.ts';

export const LARGEST_DOCUMENT_BYTES = 1024 * 1024;

export function sizeOf(path: string, document: Data): number {
  const name = path.split('/').reduce((sum, segment) => sum + textSize(segment), 16);
  return name + valueSize(document) + 32;
}

function valueSize(value: unknown): number {
  if (typeof value === 'string') return textSize(value);
  if (typeof value === 'number') return 8;
  if (typeof value !== 'object' || value === null) return 1;
  if (Array.isArray(value)) return value.reduce((sum: number, item) => sum + valueSize(item), 0);
  return Object.entries(value).reduce((sum, [name, field]) => sum + textSize(name) + valueSize(field), 0);
}

const textSize = (text: string) => Buffer.byteLength(text) + 1;
