/** Carries values in an address so that they arrive as they were given, also after a reload. */
import { inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Params } from '@angular/router';
import { map } from 'rxjs';

export type PageQuery = Record<string, unknown>;

/** false, null, numbers and records travel as JSON; a text travels as it is, unless it would read as one of those. */
export function encodeQuery(query: PageQuery): Params {
  const params: Params = {};
  for (const [key, value] of Object.entries(query)) {
    if (value === undefined) continue;
    params[key] = typeof value === 'string' && decodeValue(value) === value ? value : JSON.stringify(value);
  }
  return params;
}

export function decodeQuery(params: Params): PageQuery {
  return Object.fromEntries(Object.entries(params).map(([key, value]) => [key, decodeValue(value)]));
}

/** The query of the page that asks. A page is told apart by its path alone, so it follows its query when that changes. */
export function pageQuery(): Signal<PageQuery> {
  const route = inject(ActivatedRoute);
  return toSignal(route.queryParams.pipe(map(decodeQuery)), { initialValue: decodeQuery(route.snapshot.queryParams) });
}

function decodeValue(text: unknown): unknown {
  if (typeof text !== 'string' || !/^(true|false|null|-?\d[\d.]*|".*"|\{.*\}|\[.*\])$/s.test(text)) return text;
  try {
    const value: unknown = JSON.parse(text);
    return typeof value === 'number' && String(value) !== text ? text : value;
  } catch {
    return text;
  }
}
