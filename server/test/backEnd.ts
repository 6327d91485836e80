import type { Server } from 'node:http';
import { start } from '../main';
import { settings } from '../settings';
import { BackEndClient } from './client';

/** A back end of one's own on a free port, in the test's own process. */
export class BackEnd extends BackEndClient {
  private constructor(
    url: string,
    private readonly server: Server,
  ) {
    super(url);
  }

  static async start(): Promise<BackEnd> {
    settings.hasControlCalls = true;
    const { port, server } = await start(0);
    return new BackEnd(`http://127.0.0.1:${port}`, server);
  }

  stop() {
    this.server.closeAllConnections();
    this.server.close();
  }
}
