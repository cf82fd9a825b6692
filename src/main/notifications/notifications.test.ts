/*
 * Drives createNotifications against a small imitation of the system's list and checks what is
 * shown, what is removed and which callbacks run. The array shown plays the screen: show() adds to
 * it and close() takes away, while removals through the centre are merely recorded. Reading the
 * list makes fresh objects for the same notifications, as after a restart, so tests can answer
 * through old and new objects alike. These arrays and spies are shared by the tests and reset
 * before each one, except listed, which the next reading replaces.
 */
import { EventEmitter } from "node:events";
import { type NativeImage, nativeImage } from "electron";
import { beforeEach, expect, test, vi } from "vitest";
import type { NotificationCopy } from "@/packages/desktop-contract/native";
import type { NotificationCenter, PostingOptions } from "./notification-center";
import { createNotifications } from "./notifications";

const copy: NotificationCopy = {
  replyPlaceholder: "Write a reply",
  replyFailed: "Your reply wasn’t sent",
  replyUnconfirmed: "Your reply may not have been sent",
  markRead: "Mark as Read",
  reply: "Reply",
  copy: "Copy",
  dismiss: "Dismiss",
};
/**
 * The same chat by default, so that messages of one test share a group unless it says otherwise.
 */
const message = (id: string, threadId = "lisbon") => ({
  id,
  threadId,
  title: "Maya",
  body: "Hi",
  silent: false,
});

/** What a person sees, newest last. */
let shown: SystemNotification[];
/** What the last reading of the system's list gave. */
let listed: SystemNotification[];
/**
 * One spy for the three kinds of removal, so that its calls also show their order.
 */
const removals = vi.fn();
const onOpen = vi.fn();
const onReply = vi.fn();
const onMarkRead = vi.fn();
const recoverReply = vi.fn();

class SystemNotification extends EventEmitter {
  readonly options: PostingOptions;
  readonly id: string;
  readonly groupId: string;
  readonly body: string;
  constructor(options: PostingOptions) {
    super();
    this.options = options;
    this.id = options.id;
    this.groupId = options.groupId;
    this.body = options.body;
  }
  show = () => void shown.push(this);
  /**
   * Closes by id and not by object, so closing an older object also takes away a newer
   * notification with the same id. The test about edited messages depends on this.
   */
  close() {
    shown = shown.filter(({ id }) => id !== this.id);
  }
}

const center: NotificationCenter = {
  post: (options) => new SystemNotification(options),
  async delivered() {
    // New objects carry no listeners of the posted ones. A reply on them counts only if the code
    // under test listens to what it restores.
    listed = shown.map(({ options }) => new SystemNotification(options));
    return listed;
  },
  // These leave shown as it is. Whatever disappears from it was closed through an object that the
  // notifications held.
  removeGroup: (id) => removals("group", id),
  remove: (ids) => removals("messages", ids),
  removeAll: () => removals("all"),
};

function create(needs: Partial<Parameters<typeof createNotifications>[0]> = {}) {
  // The needs come last, so a test can replace the centre or a callback as well as add a
  // permission or a picture.
  const notifications = createNotifications({ center, onOpen, onMarkRead, recoverReply, ...needs });
  notifications.onReply(onReply);
  return notifications;
}
const ids = () => shown.map(({ id }) => id);

beforeEach(() => {
  shown = [];
  vi.clearAllMocks();
});

test("a message can be opened, answered and marked read, a call and a workspace only opened", async () => {
  const notifications = create();
  // Shown before configure has brought the words for the buttons, so it offers neither a reply nor
  // an action.
  await notifications.show(message("early"));
  notifications.configure(copy);
  await notifications.show({ ...message("m1"), subtitle: "Lisbon" });
  await notifications.show({ ...message("call-1"), call: true });
  await notifications.show({
    id: "w1",
    workspaceId: "studio",
    title: "Studio",
    body: "Join us",
    silent: true,
  });

  expect(shown.map(({ options }) => [options.hasReply, options.actions?.length])).toEqual([
    [false, undefined],
    [true, 1],
    [false, undefined],
    [false, undefined],
  ]);
  expect(shown[1]?.options).toEqual({
    ...{ id: "m1", groupId: "lisbon", groupTitle: "Maya", title: "Maya", subtitle: "Lisbon", body: "Hi" },
    ...{ silent: false, hasReply: true, replyPlaceholder: "Write a reply", replyLabel: "Reply" },
    actions: [{ type: "button", text: "Mark as Read" }],
  });

  // Skips "early". The rest get the same five events, including those that the system would not
  // send for a call or a workspace, to show that these are ignored there.
  for (const notification of shown.slice(1)) {
    notification.emit("click", {});
    // A reply of nothing but white space is no reply. Of the two, "See you" alone may arrive.
    notification.emit("reply", { reply: " \n" });
    notification.emit("reply", { reply: "See you" });
    notification.emit("action", { actionIndex: 0 });
    // There is one button, at index 0, so index 1 must not mark anything read.
    notification.emit("action", { actionIndex: 1 });
  }
  // A message id is passed for the message alone. A call opens its chat, and a workspace goes by
  // its prefixed group.
  expect(onOpen.mock.calls).toEqual([
    ["lisbon", "m1"],
    ["lisbon", undefined],
    ["workspace-studio", undefined],
  ]);
  expect(onReply.mock.calls).toEqual([["lisbon", "See you", "m1"]]);
  expect(onMarkRead.mock.calls).toEqual([["lisbon", "m1"]]);
});

test("notifications keep their order behind a slow picture, and one that is taken back meanwhile never shows", async () => {
  // Holds the resolver of each requested picture by its address. The size of the map tells how far
  // the queue has come.
  const pictures = new Map<string, (result: NativeImage | Promise<never>) => void>();
  const notifications = create({
    picture: (address) => new Promise((resolve) => pictures.set(address, resolve)),
  });
  const showWithPicture = (id: string, threadId: string, picture: string) =>
    notifications.show({ ...message(id, threadId), picture });
  const answers = [
    showWithPicture("read", "books", "https://one"),
    showWithPicture("gone", "lisbon", "https://two"),
    notifications.show(message("last")),
    notifications.show(message("deleted")),
  ];
  // Four notifications are waiting, but just the first has asked for its picture, since they are
  // handled one after another.
  await expect.poll(() => pictures.size).toBe(1);
  // Takes back one whose picture is being loaded and one that is still further behind in the
  // queue.
  notifications.clear(["books"]);
  notifications.remove(["deleted"]);
  // The same message once more, as after a change: the first must not show in its place.
  answers.push(notifications.show({ ...message("read", "books"), body: "Changed" }));
  pictures.get("https://one")?.(nativeImage.createEmpty());
  // The second picture is asked for once the first is settled, even though the first notification
  // is dropped.
  await expect.poll(() => pictures.size).toBe(2);
  // A picture that fails costs the notification its picture and not its place: "gone" is still
  // posted.
  pictures.get("https://two")?.(Promise.reject(new Error("Offline")));

  expect(await Promise.all(answers)).toEqual(["dropped", "posted", "posted", "dropped", "posted"]);
  // The changed "read" was asked for last and so shows last. The earlier request with the same id
  // stays dropped.
  expect(ids()).toEqual(["gone", "last", "read"]);
  expect(shown.at(-1)?.options.body).toBe("Changed");
  expect(removals.mock.calls).toEqual([
    ["group", "books"],
    ["messages", ["deleted"]],
  ]);
});

test("an ended account takes back what shows and what still waits", async () => {
  // This picture never arrives. It holds up m2 alone, because the others have no address to load
  // from.
  const notifications = create({ picture: () => new Promise(() => {}) });
  await notifications.show(message("m1"));
  await notifications.tell({ id: "own", title: "Time for an update", body: "" });
  expect(shown.map(({ options }) => options.silent)).toEqual([false, true]);
  // Not awaited, as the test would wait for the picture that never comes.
  void notifications.show({ ...message("m2"), picture: "https://slow" });
  notifications.clearAll();
  expect(ids()).toEqual([]);
  expect(removals.mock.calls).toEqual([["all"]]);
  // Nothing waits any more, so the next account's first shows at once.
  await notifications.show(message("m3"));
  // Had clearAll left m2 at the head of the queue, the await above would hang until the test timed
  // out.
  expect(ids()).toEqual(["m3"]);
});

test("without permission nothing is posted or touched, until a later read finds it", async () => {
  let status = "not-determined";
  // Keeps both answers false until the permission has been read once, whatever the system's status
  // is.
  let isRead = false;
  const notifications = create({
    isAllowed: () => isRead && status === "authorized",
    canUseCenter: () => isRead && status !== "not-determined",
    async readAccess() {
      if (status === "denied") throw new Error("No answer");
      isRead = true;
    },
  });
  expect(await notifications.show(message("m1"))).toBe("blocked");
  // The system has not been asked for permission yet, so even a removal must stay away from its
  // centre.
  notifications.clear(["lisbon"]);
  notifications.remove(["m1"]);
  notifications.clearAll();
  expect(removals).not.toHaveBeenCalled();
  status = "denied";
  // The read rejects this time. The caller gets "blocked" and no exception.
  expect(await notifications.show(message("m2"))).toBe("blocked");
  status = "authorized";
  expect(await notifications.show(message("m3"))).toBe("posted");
  expect(ids()).toEqual(["m3"]);
});

test("a notification that the system can't show stops no other", async () => {
  // The first post throws, and later ones go to the usual centre.
  const post = vi.fn(center.post).mockImplementationOnce(() => {
    throw new Error("No centre");
  });
  const onRefused = vi.fn();
  const notifications = create({
    center: { post },
    onRefused,
    // Turns true with the first failure that is reported, which is what blocks m3 below.
    isRefused: () => onRefused.mock.calls.length > 0,
  });
  expect(await notifications.show(message("m1"))).toBe("dropped");
  expect(await notifications.show(message("m2"))).toBe("posted");
  // This is m2, as m1 failed before it could show.
  shown[0]?.emit("failed", {}, "Turned off");
  expect(onRefused).toHaveBeenCalledWith("Turned off");
  expect(await notifications.show(message("m3"))).toBe("blocked");
});

test("what an earlier run left is answered and taken back like new notifications", async () => {
  for (const [id, groupId] of [
    ["m1", "lisbon"],
    ["reply-1", "lisbon"],
    ["w1", "workspace-studio"],
  ] as const) {
    // Shown without going through the notifications, so nothing knows of it until restore reads
    // the list.
    new SystemNotification({ id, groupId, title: "", body: "", silent: false, hasReply: false }).show();
  }
  const notifications = create();
  await notifications.restore();
  for (const notification of listed) notification.emit("reply", { reply: "See you" });
  // All three got the reply, but the notice about an unsent reply and the workspace invitation are
  // no messages to answer.
  expect(onReply.mock.calls).toEqual([["lisbon", "See you", "m1"]]);
  notifications.clear(["lisbon"]);
  // Both of the chat's notifications are closed through the objects that restore kept, and the
  // workspace's stays.
  expect(ids()).toEqual(["w1"]);
});

test("of the many chats that a start clears, the system looks only for those that it lists beyond the held ones", async () => {
  // Makes 201, one more than are held. The oldest, m0, falls out and is alone in its group, so the
  // system must be asked for that group.
  for (let number = 0; number <= 200; number++) {
    const [id, groupId] = [`m${number}`, number === 0 ? "oldest" : "lisbon"];
    new SystemNotification({ id, groupId, title: "", body: "", silent: false, hasReply: false }).show();
  }
  const notifications = create();
  await notifications.restore();
  notifications.clear(["oldest", "lisbon", ...Array.from({ length: 400 }, (_, number) => `read-${number}`)]);
  expect(ids()).toEqual(["m0"]);
  // Of 402 groups one is passed on. "lisbon" is closed through held objects, and the 400 others
  // are not in the system's list at all.
  expect(removals.mock.calls).toEqual([["group", "oldest"]]);
});

test("a question and the line about many chats outlast the reading of their chat, until they are taken back or a new page knows nothing of them", async () => {
  const notifications = create();
  notifications.configure(copy);
  // Four in the same chat: a message, a ringing call, and the two that reading the chat must leave
  // alone.
  const tell = async () => {
    await notifications.show(message("m1"));
    await notifications.show({ ...message("call-ringing"), call: true });
    await notifications.show(message("call-question"));
    await notifications.show(message("summary"));
  };
  await tell();
  notifications.clear(["lisbon", "books"]);
  // "lisbon" is also missing from the removals below at this point, as removing the whole group
  // would take these two along.
  expect(ids()).toEqual(["call-question", "summary"]);
  notifications.remove(["call-question", "summary"]);
  // Nothing in the chat has to be kept any more, so now its group is passed to the system.
  notifications.clear(["lisbon"]);
  await tell();
  // A second configure means a new page, which can't take back a question it never asked. From
  // here on the clearing treats these two like the others.
  notifications.configure(copy);
  notifications.clear(["lisbon"]);
  expect(ids()).toEqual([]);
  expect(removals.mock.calls).toEqual([
    ["group", "books"],
    ["messages", ["call-question", "summary"]],
    ["group", "lisbon"],
    ["group", "lisbon"],
  ]);
});

test("an answer counts once, whichever of a notification's objects hear of it", async () => {
  const notifications = create();
  // Sends one reply through several objects of the same notification, as if each of them had heard
  // of it.
  const replyTo = (text: string, ...objects: (SystemNotification | undefined)[]) => {
    for (const each of objects) each?.emit("reply", { reply: text });
  };
  await notifications.show(message("m1"));
  const [posted] = shown;
  await notifications.restore();
  const [earlier] = listed;
  await notifications.restore();
  // Three objects stand for m1 here: the posted one and one from each reading. Together they must
  // report "One" a single time.
  replyTo("One", listed[0], posted, earlier);

  // An edited message notifies again. Unless it is closed, the object before would take the new one away with it.
  await notifications.show(message("m1"));
  // The older object was closed before the new one showed. In the other order, closing by id would
  // have emptied the list.
  expect(ids()).toEqual(["m1"]);
  // Posting m1 again opens it for another answer, although "One" was already taken.
  replyTo("Two", shown[0]);
  await notifications.show(message("m1"));
  await notifications.restore();
  replyTo("Three", listed[0]);

  // A push brings it once more.
  await notifications.restore();
  replyTo("Four", listed[0]);
  // Each new posting, and the reading after an answer, allowed one more reply, so none is lost and
  // none is doubled.
  expect(onReply.mock.calls.map(([, text]) => text)).toEqual(["One", "Two", "Three", "Four"]);
});

test("the newest 200 are held, counting one that shows again as new", async () => {
  const notifications = create();
  // Asks with a launch argument in which the notification's id stands as the tag.
  const isHeld = (id: string) => notifications.holds({ arguments: `v=1&tag=${id}` });
  for (let number = 0; number < 200; number++) await notifications.show(message(`m${number}`));
  // Makes m0 the newest without counting it twice: there are still 200, so m1 is held too.
  await notifications.show(message("m0"));
  expect([isHeld("m0"), isHeld("m1")]).toEqual([true, true]);
  // The 201st id pushes out the oldest. That is now m1 and no longer m0.
  await notifications.show(message("m200"));
  expect([isHeld("m0"), isHeld("m1"), isHeld("m2"), isHeld("")]).toEqual([true, false, true, false]);
});

test("an unsent reply comes back in a notice, or is offered as soon as there are words for that", async () => {
  let isAllowed = true;
  const notifications = create({ isAllowed: () => isAllowed });
  // There are no words yet for a notice or a dialog, so both texts wait for configure, in this
  // order.
  notifications.replyFailed("lisbon", "First");
  notifications.recoverReply("Second");
  expect(recoverReply).not.toHaveBeenCalled();
  notifications.configure(copy);
  // The waiting replies were handed over by the first call, so this one must not offer them again.
  notifications.configure(copy);
  notifications.recoverReply("Third");
  expect(recoverReply.mock.calls).toEqual([
    ["First", copy],
    ["Second", copy],
    ["Third", copy],
  ]);

  // With true the notice goes when its chat is cleared. Without it, the notice stays, as "Soon"
  // does below.
  notifications.replyFailed("lisbon", "See you", true);
  notifications.replyFailed("lisbon", "Soon");
  expect(shown.map(({ options }) => [options.title, options.body])).toEqual([
    [copy.replyFailed, "See you"],
    [copy.replyFailed, "Soon"],
  ]);
  notifications.clear(["lisbon"]);
  expect(shown).toHaveLength(1);
  recoverReply.mockClear();
  shown[0]?.emit("click", {});
  expect(onOpen).toHaveBeenLastCalledWith("lisbon");
  expect(recoverReply).toHaveBeenLastCalledWith("Soon", copy);
  // The chat opens first, and the offer of the text follows.
  expect(recoverReply).toHaveBeenCalledAfter(onOpen);
  notifications.replyFailed("lisbon", "Too long");
  // The notice itself could not be shown, so the text is offered directly and isn't lost with it.
  shown.at(-1)?.emit("failed", {}, "Too large");
  expect(recoverReply).toHaveBeenLastCalledWith("Too long", copy);
  // Without permission no notice is tried, and the text goes straight to the offer.
  isAllowed = false;
  notifications.replyFailed("lisbon", "Blocked");
  expect(recoverReply).toHaveBeenLastCalledWith("Blocked", copy);
});
