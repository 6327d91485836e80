import { initSocket } from './socket/SocketTool';
import { storageService } from './storage/storageService';

/** Who is still signed in gets messages before the first page is drawn. A change of sides that was cut short ends first. */
export function connectAtStart() {
  if (!storageService.resumeSwitch()) initSocket();
}
