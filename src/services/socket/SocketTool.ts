import ReconnectingWebSocket from 'reconnecting-websocket';
import { refreshToken } from '@/services/api/http';
import { websUrl } from '@/services/config';
import { eventBus } from '@/services/eventBus';
import { appGlobals } from '@/services/storage/appGlobals';
import { signInState } from '@/services/storage/signInState';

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
    /** The connection is open, for the first time or again: from now on frames arrive. */
    socketOpen: undefined;
    /** The connection is open again after it had closed. */
    scoketReconnection: undefined;
  }
}

const HEARTBEAT_MS = 3000;
/** A slow network needs more than the transport's own four seconds. */
const OPENING_MS = 10_000;

const address = () => `${websUrl}/ws/server/${signInState.token}`;

/** The one connection to the back end while somebody is signed in. */
export class SocketTool {
  readonly heartTime = HEARTBEAT_MS;
  socketType?: 'OPOEN' | 'CLOSE';
  private SOCKET = this._initSocket();
  private heartTimeout?: ReturnType<typeof setTimeout>;

  /** A text for the server; one sent while the connection opens goes out once it is open. */
  send = (text: string) => this.SOCKET.send(text);

  /** Opens the connection anew, in the name of the token stored by then. */
  updateSocket() {
    this.disconnectWS();
    this.SOCKET = this._initSocket();
  }

  /** Ends the connection: it neither reopens by itself nor delivers another frame. */
  disconnectWS() {
    clearTimeout(this.heartTimeout);
    Object.assign(this.SOCKET, { onopen: null, onclose: null, onmessage: null });
    this.SOCKET.close();
    this.socketType = 'CLOSE';
  }

  private _initSocket() {
    // The address is built at each opening, so that a reconnection carries a token renewed meanwhile.
    const transport = new ReconnectingWebSocket(address, undefined, {
      debug: false,
      connectionTimeout: OPENING_MS,
    });
    transport.onopen = () => this.onopen();
    transport.onclose = () => this.onclose();
    transport.onmessage = ({ data }) => this.onmessage(String(data));
    return transport;
  }

  private onopen() {
    if (this.socketType === 'CLOSE') this.reconnection();
    this.heartCheck();
    this.socketType = 'OPOEN';
    eventBus.emit('socketOpen');
  }

  private onclose() {
    this.socketType = 'CLOSE';
  }

  private onmessage(text: string) {
    if (text === 'pong') return this.heartCheck();
    if (text === '[RefreshToken]') return void this.renewToken();
    const frame = parseFrame(text);
    if (frame) eventBus.emit('scoketMessage', frame);
  }

  private reconnection() {
    eventBus.emit('scoketReconnection');
  }

  private async renewToken() {
    const record = await refreshToken();
    // Another token is stored only after a sign-out or a switch, which see to their own connection.
    // One that is down comes back with the new token by itself, unless a switch has ended it.
    if (record && signInState.token === record.token && this.socketType !== 'CLOSE') this.updateSocket();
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

/** Makes sure that a connection exists, and reopens a closed one; none while the token belongs to another side. */
export function initSocket() {
  if (!signInState.hasFittingToken) return;
  if (!appGlobals.socket) appGlobals.socket = new SocketTool();
  else if (appGlobals.socket.socketType === 'CLOSE') appGlobals.socket.updateSocket();
}
