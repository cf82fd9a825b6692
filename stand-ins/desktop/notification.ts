import { randomUUID } from "node:crypto";
import { EventEmitter } from "node:events";
import type { Notification as DesktopNotification, NotificationConstructorOptions } from "electron";
import { recordRequest } from "./system-record";

/** What the notification centre lists, oldest first. */
const delivered = new Map<string, Notification>();

export class Notification
  extends EventEmitter
  implements Pick<DesktopNotification, "id" | "groupId" | "title" | "body" | "show" | "close">
{
  readonly id: string;
  readonly groupId: string;
  readonly title: string;
  readonly body: string;

  constructor({
    id = randomUUID(),
    groupId = "",
    title = "",
    body = "",
  }: NotificationConstructorOptions = {}) {
    super();
    this.id = id;
    this.groupId = groupId;
    this.title = title;
    this.body = body;
  }

  static isSupported = () => true;
  static getHistory = async () => [...delivered.values()];
  static removeAll = () => delivered.clear();

  static remove(ids: string | string[]) {
    for (const id of [ids].flat()) delivered.delete(id);
  }

  static removeGroup(groupId: string) {
    for (const { id, groupId: group } of delivered.values()) if (group === groupId) delivered.delete(id);
  }

  show() {
    delivered.set(this.id, this);
    recordRequest({ kind: "notification", id: this.id, title: this.title, body: this.body });
    this.emit("show", {});
  }

  close() {
    if (delivered.delete(this.id)) this.emit("close", {});
  }
}

export function deliveredNotification(title: string): Notification | undefined {
  return [...delivered.values()].findLast((notification) => notification.title === title);
}
