import type { DeviceSources } from "@/renderer/device/device-sources";
import type { MessagesInbox } from "@/renderer/messages-inbox/messages-inbox";
import type { Observable } from "@/renderer/platform/state/observable";

export type DeviceServices = Readonly<{ sources: DeviceSources; messagesInbox?: MessagesInbox }>;

/** Undefined until the page has rested for the first time, or somebody asked for it. */
export type SessionDevice = Observable<DeviceServices | undefined> &
  Readonly<{ load(): Promise<DeviceServices> }>;
