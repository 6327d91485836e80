import ReconnectingWebSocket from 'reconnecting-websocket';
import { refreshToken } from '@/services/api/http';
import { websUrl } from '@/services/config';
import { eventBus } from '@/services/eventBus';
import { appGlobals } from '@/services/storage/appGlobals';
import { StorageUser, signInState } from '@/services/storage/signInState';

/** One frame, in either direction. `msgSubType` tells what it is. */
export interface SocketMessage<Data = unknown> {
  msgType: string;
  msgSubType: string;
  msgId?: number | string;
  msgData?: Data;
}

declare module '@/services/eventBus' {
  interface AppEvents {
    scoketMessage: SocketMessage;
    /** The connection is open again after it had closed. */
    scoketReconnection: undefined;
  }
}

const HEARTBEAT_MS = 3000;

const address = () => `${websUrl}/ws/server/${signInState.token}`;

/** The one connection to the back end while somebody is signed in. */
export class SocketTool {
  readonly heartTime = HEARTBEAT_MS;
  socketType?: 'OPOEN' | 'CLOSE';
  private readonly SOCKET: ReconnectingWebSocket;
  private heartTimeout?: ReturnType<typeof setTimeout>;

  constructor() {
    // The address is built at each opening, so that a reconnection carries the token stored by then.
    this.SOCKET = new ReconnectingWebSocket(address, undefined, { debug: false });
    this.SOCKET.onopen = () => this.onopen();
    this.SOCKET.onclose = () => {
      this.socketType = 'CLOSE';
    };
    this.SOCKET.onmessage = ({ data }) => void this.onmessage(String(data));
  }

  /** A text for the server; one sent while the connection opens goes out once it is open. */
  send = (text: string) => this.SOCKET.send(text);

  reconnect() {
    this.SOCKET.reconnect();
  }

  /** Opens the connection again in the name of the token stored now. */
  updateSocket() {
    this.SOCKET.reconnect();
  }

  /** Ends the connection for good: it neither reopens by itself nor delivers another frame. */
  disconnectWS() {
    clearTimeout(this.heartTimeout);
    this.SOCKET.close();
    this.socketType = 'CLOSE';
  }

  private onopen() {
    if (this.socketType === 'CLOSE') eventBus.emit('scoketReconnection');
    this.heartCheck();
    this.socketType = 'OPOEN';
  }

  private async onmessage(text: string) {
    if (text === 'pong') return this.heartCheck();
    if (text === '[RefreshToken]') return this.renewToken();
    const frame = parseFrame(text);
    if (frame) eventBus.emit('scoketMessage', frame);
  }

  private async renewToken() {
    const { token } = signInState;
    const record = await refreshToken();
    if (!record || signInState.token !== token) return;
    signInState.updateStorage(StorageUser.Token, record.token);
    signInState.updateStorage(StorageUser.TokenTimeout, record.tokenActivityTimeout);
    this.updateSocket();
  }

  private heartCheck() {
    clearTimeout(this.heartTimeout);
    this.heartTimeout = setTimeout(() => {
      // A ping sent while closed would wait in line and prove nothing.
      if (this.SOCKET.readyState === ReconnectingWebSocket.OPEN) this.send('ping');
    }, this.heartTime);
  }
}

/** Frames that can't be read are dropped. */
function parseFrame(text: string): SocketMessage | undefined {
  try {
    const frame = JSON.parse(text) as SocketMessage;
    if (frame.msgType === 'TYPE_CONTENT') frame.msgData = JSON.parse(frame.msgData as string);
    return frame;
  } catch {
    return undefined;
  }
}

/** Makes sure that a connection exists, and reopens a closed one. */
export function initSocket() {
  if (!appGlobals.socket) appGlobals.socket = new SocketTool();
  else if (appGlobals.socket.socketType === 'CLOSE') appGlobals.socket.reconnect();
}
