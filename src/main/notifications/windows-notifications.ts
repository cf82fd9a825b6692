import { rm } from "node:fs/promises";
import { pathToFileURL } from "node:url";
import type { ActivationArguments, NativeImage, NotificationConstructorOptions } from "electron";
import { createLogger } from "@/packages/log/logger";
import type { CurrentAccount } from "@/src/main/lifecycle/current-account";
import { createTaskQueue } from "@/src/main/tasks/task-queue";
import {
  type NotificationActivation,
  type NotificationCenter,
  OWN_GROUP,
  type PostedNotification,
  type PostingOptions,
} from "./notification-center";
import { removeWindowsNotifications, type ToastRemoval } from "./toast-history";
import { createToastPictures } from "./toast-pictures";
import { OPEN_ACTION, readToastRoute, toastXml } from "./toast-xml";

type ToastActivation = Pick<ActivationArguments, "type" | "actionIndex" | "reply" | "arguments">;

export type WindowsNotifications = Readonly<{
  center: NotificationCenter;
  /** Hands on what waits until the host knows who is signed in. */
  follow(): void;
  /** Whether the activation is of a toast of this client's. */
  activate(activation: ToastActivation): boolean;
  /** Settles when everything that was asked for is done. */
  idle(): Promise<void>;
}>;

type Toast = PostedNotification & { toastXml: string };

type Needs = Readonly<{
  Notification: new (options: NotificationConstructorOptions) => Toast;
  /** The name by which Windows knows the client. */
  appId: string;
  /** The folder of the senders' pictures. */
  pictures: string;
  account: Pick<CurrentAccount, "settled" | "key">;
  removeHistory?: typeof removeWindowsNotifications;
}>;

/** Removals that share one run of Windows's shell. */
type Batch = Readonly<{ removals: ToastRemoval[]; done: Promise<void> }>;

const log = createLogger("notifications");

/**
 * Shows toasts and takes them back. A removal takes seconds, and takes whatever Windows lists by then: so a toast that
 * it could take waits for it, the next account's after a sign-out above all.
 */
export function createWindowsNotifications({
  Notification,
  appId,
  pictures: folder,
  account,
  removeHistory = removeWindowsNotifications,
}: Needs): WindowsNotifications {
  const pictures = createToastPictures(folder);
  const postInTurn = createTaskQueue();
  const removeInTurn = createTaskQueue();
  const batches = new Set<Batch>();
  const work = new Set<Promise<void>>();
  /** Windows lists nothing of these, so reading a chat that is open anyway costs no run of its shell. */
  const emptyGroups = new Set<string>();
  /** Takes further removals until it starts. */
  let collecting: Batch | undefined;
  let waiting: ToastActivation[] = [];
  let listener: ((activation: NotificationActivation) => void) | undefined;

  return {
    center: {
      post,
      removeGroup: (id) => void (emptyGroups.has(id) || remove({ kind: "group", id })),
      remove: (ids) => remove({ kind: "messages", ids }),
      removeAll() {
        waiting = [];
        remove({ kind: "all" });
      },
      onActivation(handle) {
        listener = handle;
      },
    },
    follow,
    activate(activation) {
      if (!readToastRoute(activation.arguments)) return false;
      waiting.push(activation);
      follow();
      return true;
    },
    async idle() {
      while (work.size > 0) await Promise.all(work);
    },
  };

  function ownerOf(groupId: string): string | undefined {
    return groupId === OWN_GROUP ? OWN_GROUP : account.key;
  }

  function post({ icon, ...options }: PostingOptions): PostedNotification {
    const owner = ownerOf(options.groupId);
    const toast = new Notification({ ...options, title: options.subtitle ?? options.title });
    let isClosed = false;
    const isWanted = () => !isClosed && owner !== undefined && ownerOf(options.groupId) === owner;

    async function show(): Promise<void> {
      const removals = [...batches].filter((batch) =>
        batch.removals.some((removal) => takes(removal, options)),
      );
      // Without removals it takes its place among the posts at once.
      if (removals.length > 0) await Promise.all(removals.map(({ done }) => done));
      await postInTurn(async () => {
        if (!isWanted() || owner === undefined) return;
        const picture = icon && (await writePicture(options, icon));
        if (isWanted()) {
          emptyGroups.delete(options.groupId);
          toast.toastXml = toastXml(options, owner, picture && pathToFileURL(picture).href);
          toast.show();
        } else if (picture) {
          // The removal that came meanwhile may have looked for pictures before this one was there.
          await rm(picture, { force: true });
        }
      });
    }

    return {
      id: options.id,
      groupId: options.groupId,
      body: options.body,
      on: toast.on.bind(toast),
      show: () => track(show()),
      close() {
        isClosed = true;
        toast.close();
      },
    };
  }

  async function writePicture(toast: PostingOptions, icon: NativeImage): Promise<string | undefined> {
    try {
      return await pictures.write(toast, icon.toPNG());
    } catch (error) {
      log.warning("A Windows notification shows without its picture", { error });
      return undefined;
    }
  }

  function remove(removal: ToastRemoval): void {
    if (collecting) {
      collecting.removals.push(removal);
      return;
    }
    const removals = [removal];
    const done = removeInTurn(async () => {
      collecting = undefined;
      const groups = removals.flatMap((each) => (each.kind === "group" ? [each.id] : []));
      // Ahead of the removal, since a toast that shows meanwhile may outlast it.
      for (const id of groups) emptyGroups.add(id);
      await removeHistory(appId, removals).catch((error: unknown) => {
        for (const id of groups) emptyGroups.delete(id);
        logFailure(error);
      });
      await pictures.remove(removals);
    })
      .catch(logFailure)
      .finally(() => batches.delete(batch));
    const batch = { removals, done };
    collecting = batch;
    batches.add(batch);
    track(done);
  }

  function track(task: Promise<void>): void {
    const tracked = task.catch(logFailure).finally(() => work.delete(tracked));
    work.add(tracked);
  }

  function follow(): void {
    if (!account.settled) return;
    for (const activation of waiting.splice(0)) {
      const route = readToastRoute(activation.arguments);
      if (!route || route.account !== ownerOf(route.thread)) continue;
      const { type, actionIndex, reply = route.unsent } = activation;
      const isOpen = type === "action" && actionIndex === OPEN_ACTION;
      listener?.({ id: route.tag, groupId: route.thread, type: isOpen ? "click" : type, actionIndex, reply });
    }
  }
}

function logFailure(error: unknown): void {
  log.error("Windows notifications failed", { error });
}

function takes(removal: ToastRemoval, { id, groupId }: PostingOptions): boolean {
  if (removal.kind === "all") return true;
  return removal.kind === "group" ? removal.id === groupId : removal.ids.includes(id);
}
