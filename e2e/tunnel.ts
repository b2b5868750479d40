/** A phone's line to the game, which carries nothing in a tunnel. */
import type { BrowserContext } from '@playwright/test';

export interface Tunnel {
  /** What is open carries nothing any more, and nothing new opens. */
  enterTunnel(): void;
  /** New lines open. The old one stays dead, as it does on a real phone for many seconds. */
  leaveTunnel(): void;
}

export async function tunnelFor(context: BrowserContext): Promise<Tunnel> {
  let tunnels = 0;
  let isInside = false;
  await context.routeWebSocket(/\/socket$/, line => {
    if (isInside) return new Promise(() => {});
    const opened = tunnels;
    const server = line.connectToServer();
    line.onMessage(text => opened === tunnels && server.send(text));
    server.onMessage(text => opened === tunnels && line.send(text));
    return undefined;
  });
  return {
    enterTunnel: () => {
      isInside = true;
      tunnels++;
    },
    leaveTunnel: () => (isInside = false),
  };
}
