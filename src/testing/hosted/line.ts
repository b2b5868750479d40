/** The line between the hosted database and a player's phone, which tests can cut. */
import { connect, createServer, type AddressInfo, type Socket } from 'node:net';
import { Transform } from 'node:stream';

// Fake timers replace it later.
const wait = setTimeout;
const QUIET_MS = 30;

export class HostedLine {
  private readonly sockets = new Set<Socket>();
  private isCut = false;
  private isInTunnel = false;
  private lastHeard = 0;
  private readonly server;
  /** How much it carries each way. */
  bytesPerSecond = Infinity;
  /** How much is on the way. */
  carries = 0;

  constructor(address: string) {
    const [host, port] = address.split(':');
    this.server = createServer(phone => {
      if (this.isCut) return void phone.destroy();
      const engine = connect(Number(port), host);
      for (const [socket, other] of [
        [phone, engine],
        [engine, phone],
      ]) {
        this.sockets.add(socket);
        socket.setNoDelay();
        socket.on('data', () => (this.lastHeard = performance.now()));
        socket.on('error', () => {});
        socket.on('close', () => {
          this.sockets.delete(socket);
          other.destroy();
        });
        socket.pipe(this.slowly()).pipe(other);
        if (this.isInTunnel) socket.pause();
      }
    });
  }

  /** Answers the port at which the database is found. */
  open(): Promise<number> {
    return new Promise(resolve =>
      this.server.listen(0, '127.0.0.1', () => resolve((this.server.address() as AddressInfo).port)),
    );
  }

  /** What is on the way is lost, answers too. */
  cut(): void {
    this.isCut = true;
    for (const socket of this.sockets) socket.destroy();
  }

  restore(): void {
    this.isCut = false;
  }

  /** Nothing arrives any more, on new lines neither. */
  enterTunnel(): void {
    this.isInTunnel = true;
    for (const socket of this.sockets) socket.pause();
  }

  /** All lines go on where they were. */
  leaveTunnel(): void {
    this.isInTunnel = false;
    for (const socket of this.sockets) socket.resume();
  }

  /** Completes once nobody has said anything for a while. */
  async quiet(): Promise<void> {
    while (performance.now() - this.lastHeard < QUIET_MS) await new Promise(resolve => wait(resolve, QUIET_MS));
  }

  close(): void {
    this.cut();
    this.server.close();
  }

  private slowly(): Transform {
    return new Transform({
      transform: (bytes, _, pass) => {
        const ms = (bytes.length / this.bytesPerSecond) * 1_000;
        if (!ms) return pass(null, bytes);
        this.carries += bytes.length;
        setTimeout(() => {
          this.carries -= bytes.length;
          pass(null, bytes);
        }, ms);
      },
    });
  }
}
