/** What the game asked of phone services that are not built in here, for tests and the developer area. */
const KEPT = 200;

export interface RecordedCall {
  service: string;
  call: string;
  values: unknown[];
}

const calls: RecordedCall[] = [];

export function record(service: string, call: string, ...values: unknown[]): void {
  calls.push({ service, call, values });
  if (calls.length > KEPT) calls.shift();
}

export function recordedCalls(service?: string): readonly RecordedCall[] {
  return service ? calls.filter(call => call.service === service) : calls;
}

export function forgetCalls(): void {
  calls.length = 0;
}

// A pretended phone in a browser test has no other way to look.
Object.assign(globalThis, { recordedCalls });
