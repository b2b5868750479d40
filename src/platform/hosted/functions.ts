/** The functions of a hosted project, asked over HTTP. */
import { Auth } from '../auth';
import { DocumentError } from '../documents';
import { FunctionAnswer, Functions } from '../functions';

/** One that nobody has asked for a while starts first. */
const ANSWERED_WITHIN_MS = 30_000;

export class HostedFunctions extends Functions {
  private readonly auth: Pick<Auth, 'idToken'>;
  private readonly address: string;

  constructor(auth: Pick<Auth, 'idToken'>, address: string) {
    super();
    this.auth = auth;
    this.address = address;
  }

  get<T>(name: string, query: Record<string, string> = {}): Promise<FunctionAnswer<T>> {
    return this.ask(`${encodeURIComponent(name)}?${new URLSearchParams(query)}`, {});
  }

  call<T>(name: string, body: object = {}): Promise<FunctionAnswer<T>> {
    return this.ask(encodeURIComponent(name), { method: 'POST', body: JSON.stringify(body) });
  }

  private async ask<T>(question: string, request: RequestInit): Promise<FunctionAnswer<T>> {
    try {
      const token = await this.auth.idToken();
      const answer = await fetch(new URL(`/functions/${question}`, this.address), {
        ...request,
        headers: {
          ...(request.body ? { 'Content-Type': 'application/json' } : {}),
          ...(token && { Authorization: `Bearer ${token}` }),
        },
        signal: AbortSignal.timeout(ANSWERED_WITHIN_MS),
      });
      return { status: answer.status, data: asJson(await answer.text()) };
    } catch {
      throw new DocumentError('unavailable', 'No connection');
    }
  }
}

/** What stands between the game and its functions answers in words of its own, such as "Bad gateway". */
function asJson<T>(text: string): T | null {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}
