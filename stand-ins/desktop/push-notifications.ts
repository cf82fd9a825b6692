import { createHash } from "node:crypto";
import { EventEmitter } from "node:events";
import type { PushNotifications } from "electron";
import { folderOf } from "./app-folders";
import { computer } from "./computer";
import { keptRecord } from "./kept-record";

const registration = keptRecord("push-registration");

/** No push arrives: there is no push service behind it. */
export const pushNotifications = Object.assign(new EventEmitter(), {
  /** The token stays the same for as long as the client is installed. */
  async registerForAPNSNotifications() {
    registration.set({ registered: true });
    return createHash("sha256")
      .update(folderOf("userData") + computer)
      .digest("hex")
      .toUpperCase();
  },
  unregisterForAPNSNotifications: () => registration.set({ registered: false }),
} satisfies Partial<PushNotifications>);

export const isRegisteredForPush = () => registration.read().registered === true;
