/** Lets everybody who asks for the same thing meanwhile share the work that runs. */
export class Sharing {
  private readonly running = new Map<string, Promise<unknown>>();

  run<T>(key: string, work: () => Promise<T>): Promise<T> {
    let running = this.running.get(key) as Promise<T> | undefined;
    if (!running) {
      running = work().finally(() => this.running.delete(key));
      this.running.set(key, running);
    }
    return running;
  }
}
