/** Makes a scene of a story for two the run's own: its ids, the partner's name, and the texts by the partner's gender. */
import { CoopRun } from './run';

type Names = Pick<CoopRun, 'base' | 'stb' | 'partner'>;

const TEXTS = ['t', 't_f', 't_m', 't_t'];
const ENDINGS: Record<string, string> = { female: '_pf', male: '_pm', third: '_pt', other: '_pt' };
const PARTNER_ENDING = /_p[fmt]$/;

export function personalize<T>(run: Names, record: T): T {
  const name = nameOf(run);
  // Without a partner, or with a gender not listed such as "unknown", there is no ending and the
  // plain text stays.
  const ending = ENDINGS[run.partner?.g ?? ''];

  const adapt = (value: unknown): unknown => {
    if (typeof value === 'string') return adaptText(value);
    if (Array.isArray(value)) return value.map(adapt);
    return value && typeof value === 'object' ? adaptRecord(value as Record<string, unknown>) : value;
  };

  const adaptText = (text: string) => {
    // With base "duoa" and stb "duoaABCD2345", "duoa_lake" becomes "duoaABCD2345_lake". The
    // underscore keeps texts that merely begin like the base as they are.
    const own = text.startsWith(`${run.base}_`) ? run.stb + text.slice(run.base.length) : text;
    // A function, because a replacement string would give "$&" in a name a special meaning.
    // Without a name the placeholder stays.
    return name ? own.replaceAll('[partnername]', () => name) : own;
  };

  const adaptRecord = (record: Record<string, unknown>) => {
    const own: Record<string, unknown> = {};
    for (const [key, value] of Object.entries(record)) {
      // Variants do not reach the copy: the fitting one has taken the place of its plain text by
      // then.
      if (PARTNER_ENDING.test(key)) continue;
      const variant = TEXTS.includes(key) && ending ? record[key + ending] : undefined;
      // The bare storyboard id has no underscore after it, so adaptText would leave it alone.
      own[key] = key === 'stb' && value === run.base ? run.stb : adapt(typeof variant === 'string' ? variant : value);
    }
    // A text may exist in variants only.
    for (const key of TEXTS) {
      const variant = ending && record[key + ending];
      if (!(key in record) && typeof variant === 'string') own[key] = adapt(variant);
    }
    return own;
  };

  return adapt(record) as T;
}

function nameOf({ partner }: Names): string {
  // eslint-disable-next-line no-control-regex
  return (partner?.n ?? '').replace(/[\u0000-\u001f\u007f-\u009f]/g, '').trim();
}
