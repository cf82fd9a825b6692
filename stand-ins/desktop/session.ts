import { EventEmitter } from "node:events";
import type { Session as DesktopSession } from "electron";
import { protocol } from "./protocol";

type PermissionCheck = Parameters<DesktopSession["setPermissionCheckHandler"]>[0];
type PermissionRequest = Parameters<DesktopSession["setPermissionRequestHandler"]>[0];

/** What the pages of one storage share. */
export class Session extends EventEmitter {
  readonly protocol = protocol;
  permissionCheck: PermissionCheck = null;
  permissionRequest: PermissionRequest = null;

  readonly webRequest = {
    onBeforeSendHeaders: () => {},
  };

  setPermissionCheckHandler(handler: PermissionCheck): void {
    this.permissionCheck = handler;
  }

  setPermissionRequestHandler(handler: PermissionRequest): void {
    this.permissionRequest = handler;
  }

  addWordToSpellCheckerDictionary(_word: string): boolean {
    return true;
  }

  async clearStorageData(): Promise<void> {}
  async clearCache(): Promise<void> {}
}

const defaultSession = new Session().setMaxListeners(0);
const partitions = new Map<string, Session>();

export const session = {
  defaultSession,
  fromPartition(partition: string): Session {
    const known = partitions.get(partition) ?? new Session();
    partitions.set(partition, known);
    return known;
  },
};
