import type { Server } from 'node:http';
import { afterAll, beforeEach } from 'vitest';
import { settings } from '../base/settings';
import { start } from '../main';
import { BackEndClient } from './client';

/** A back end of one's own on a free port, in the test's own process. */
export class BackEnd extends BackEndClient {
  private constructor(
    url: string,
    private readonly server: Server,
  ) {
    super(url);
  }

  /** One for all tests of a file, each of which begins with the fresh seed. */
  static async forTests(): Promise<BackEnd> {
    settings.hasControlCalls = true;
    const { port, server } = await start(0);
    const backEnd = new BackEnd(`http://127.0.0.1:${port}`, server);
    beforeEach(() => backEnd.reset());
    afterAll(() => backEnd.stop());
    return backEnd;
  }

  private stop() {
    this.server.closeAllConnections();
    this.server.close();
  }
}
