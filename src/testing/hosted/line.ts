/** The line between the hosted database and its clients, which tests can cut. */
import type { sendUnaryData, ServerDuplexStream, UntypedServiceImplementation } from '@grpc/grpc-js';
import { toStatus } from './values.ts';

const LOST = toStatus({ code: 'unavailable', message: 'No connection' });

type Call = ServerDuplexStream<unknown, unknown>;
/** Calls with one answer are given a way to tell it. */
type Work = (call: Call, tell?: sendUnaryData<unknown>) => void;

export class HostedLine {
  private isCut = false;
  private readonly open = new Set<Call>();

  /** What is on the way is lost, answers too. */
  cut(): void {
    this.isCut = true;
    for (const call of this.open) call.emit('error', LOST);
  }

  restore(): void {
    this.isCut = false;
  }

  /** What the database answers, as long as the line holds. */
  over(answers: UntypedServiceImplementation): UntypedServiceImplementation {
    const all = Object.entries(answers).map(([name, work]) => [name, this.carry(work as Work)]);
    return Object.fromEntries(all);
  }

  private carry(work: Work): Work {
    return (call, tell) => {
      if (this.isCut) return tell ? tell(LOST) : void call.emit('error', LOST);
      if (tell) return work(call, (...told) => (this.isCut ? tell(LOST) : tell(...told)));
      this.open.add(call);
      call.once('close', () => this.open.delete(call));
      work(call);
    };
  }
}
