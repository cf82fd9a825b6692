/*
 * Keeps the notifications that the host makes and plays what becomes of them. Showing one puts an
 * entry into the shared list, and acting on that entry takes it out again and reports to the
 * object that still listens under its id. On Windows the same act also reaches one callback for
 * the whole process, or waits until there is one. The objects and the waiting activations live in
 * this module, apart from the list.
 */
import { randomUUID } from "node:crypto";
import { EventEmitter } from "node:events";
import type {
  ActivationArguments,
  Notification as DesktopNotification,
  NotificationConstructorOptions,
} from "electron";
import { appEvents } from "./app-lifecycle";
import { hostEvent } from "./host-event";
import {
  type ListedNotification,
  listedNotifications,
  listNotification,
  unlistNotifications,
} from "./notification-center";
import { notificationAccess } from "./notification-module";
import { recordRequest } from "./system-record";
import { argumentsOf, type ToastPart } from "./toast";
import { toastActivator } from "./toast-activator";

const isWindows = process.platform === "win32";

/** How Windows says that its settings turn a client's notifications off. */
const REFUSAL = isWindows ? "HRESULT: -2143420143" : "Notifications are not allowed for this application";

/** Those that the host may still listen to. */
const live = new Set<Notification>();
/**
 * Windows activations that came before the host set its callback, oldest first.
 */
const missed: ActivationArguments[] = [];
/** Windows finds the client's class only once the client has made a notification, or asked whether it can. */
let isRegistered = false;
let handleActivation: ((activation: ActivationArguments) => void) | undefined;

export class Notification
  extends EventEmitter
  implements Pick<DesktopNotification, keyof ListedNotification & keyof DesktopNotification>
{
  readonly id: string;
  readonly groupId: string;
  readonly title: string;
  readonly subtitle: string;
  readonly body: string;
  readonly silent: boolean;
  readonly hasReply: boolean;
  readonly actions: DesktopNotification["actions"];
  toastXml: string;

  constructor(options: NotificationConstructorOptions = {}) {
    super();
    // An empty id gets a random one too, because entries are replaced, closed and answered by id.
    this.id = options.id || randomUUID();
    this.groupId = options.groupId ?? "";
    this.title = options.title ?? "";
    this.subtitle = options.subtitle ?? "";
    this.body = options.body ?? "";
    this.silent = options.silent ?? false;
    this.hasReply = options.hasReply ?? false;
    this.actions = options.actions ?? [];
    this.toastXml = options.toastXml ?? "";
    // Joining here rather than in `show` lets an object that `getHistory` has made hear clicks
    // without being shown.
    live.add(this);
    isRegistered = true;
  }

  static isSupported(): boolean {
    isRegistered = true;
    return true;
  }

  static async getHistory(): Promise<Notification[]> {
    requireMac();
    return listedNotifications().map(({ id, groupId, title, subtitle, body }) => {
      return new Notification({ id, groupId, title, subtitle, body });
    });
  }
  static remove(ids: string | string[]): void {
    requireMac();
    // One id and a list of them end up alike: "a" becomes ["a"], and ["a", "b"] stays as it is.
    unlistNotifications(({ id }) => [ids].flat().includes(id));
  }
  static removeGroup(group: string): void {
    requireMac();
    unlistNotifications(({ groupId }) => groupId === group);
  }
  static removeAll(): void {
    requireMac();
    unlistNotifications(() => true);
  }
  static handleActivation(callback: (activation: ActivationArguments) => void): void {
    if (!isWindows) throw new TypeError("Only Windows reports activations");
    handleActivation = callback;
    // `splice` empties the list before the first call, so no activation is handed over twice, even
    // if the callback sets another one.
    for (const activation of missed.splice(0)) callback(activation);
  }

  show(): void {
    if (notificationAccess() !== "authorized") {
      // The refusal comes after `show` has returned, so a listener added right after the call
      // still hears it. Nothing is listed or recorded then.
      setImmediate(() => this.emit("failed", hostEvent({}), REFUSAL));
      return;
    }
    const { id, groupId, title, subtitle, body, silent, hasReply, toastXml } = this;
    // An action without a text keeps its place as "", since actions are reported by their index.
    const actions = this.actions.map(({ text = "" }) => text);
    // It takes the place of an earlier one, which hears no more.
    for (const other of live) if (other !== this && other.id === id) live.delete(other);
    const texts = { title, subtitle, body };
    const activator = toastActivator();
    // The entry keeps the activator of this moment, which `actOnNotification` compares with the
    // one that holds when the person acts.
    listNotification({ id, groupId, ...texts, silent, hasReply, actions, toastXml, activator });
    recordRequest({ kind: "notification", id, title, body });
    this.emit("show", hostEvent({}));
  }

  close(): void {
    // Only an entry that was still listed gives a "close", so a second call stays silent.
    if (unlistNotifications(({ id }) => id === this.id) > 0) this.emit("close", hostEvent({}));
  }
}

function requireMac(): void {
  if (isWindows) throw new TypeError("Only a Mac gives its list of notifications");
}

/** What the person does with a notification. It then leaves the list. */
export function actOnNotification(listed: ListedNotification, part: ToastPart, reply?: string): void {
  // The entry goes first, so a listener that calls `close` on a click finds nothing to remove and
  // sets off no "close".
  unlistNotifications(({ id }) => id === listed.id);
  if (isWindows && !(isRegistered && listed.activator === toastActivator())) {
    // Nobody answers to that class, so Windows only starts the client.
    appEvents.emit("second-instance", hostEvent({}), [process.execPath], process.cwd(), {});
    return;
  }
  // Each reading of the list makes new objects, and from then on only they hear.
  const notification = [...live].findLast(({ id }) => id === listed.id);
  if (part === "body") notification?.emit("click", hostEvent({}));
  else if (part === "reply") notification?.emit("reply", hostEvent({ reply }), reply);
  else notification?.emit("action", hostEvent({ actionIndex: part }), part);
  if (!isWindows) return;

  const toastArguments = argumentsOf(listed.toastXml, part);
  // The arguments read like a query: "type=action&action=1" gives the type "action" and the index
  // 1. Without a type it counts as a click.
  const { type = "click", action } = Object.fromEntries(new URLSearchParams(toastArguments));
  const activation = {
    type,
    arguments: toastArguments,
    ...(type === "action" && { actionIndex: Number(action) }),
    ...(reply !== undefined && { reply, userInputs: { reply } }),
  };
  if (handleActivation) handleActivation(activation);
  else missed.push(activation);
}
