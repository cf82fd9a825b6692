/*
 * Runs the pins provider in a browser over an in-memory chat list and Home service, and drives it
 * through the context menu and through the pins object that Screen hands out. The Home mocks share
 * one served list, so a change made by one shows in the next read. The conversation mocks change
 * nothing by themselves: a test plays the service's part by calling change with the chat's new
 * pins. Since pins is read anew after every render, tests call pins() each time they look.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { HomePin } from "@/renderer/apps/records/home-pin";
import { sampleApp } from "@/renderer/apps/records/testing/sample-app";
import type { PinnedMessage, Thread } from "@/renderer/chat/model/thread";
import { ContextMenu } from "@/renderer/design/composites/menus/context-menu";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { ToastProvider } from "@/renderer/design/foundation/notices/toast-provider";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { type MessagePins, type PinTarget, useMessagePins } from "@/renderer/transcript/pins/message-pins";
import { PinDestinationItems } from "@/renderer/transcript/pins/pin-items";
import { HomePinsProvider } from "./home-pins-provider";

/**
 * Pin "1" has the id "1" but sits on message "m-1" and card "text:0". cardOf("1") names the same
 * message and card, so the two match by card, without the pin's id.
 */
const pin = (id: string, text = id): PinnedMessage => ({ id, messageId: `m-${id}`, cardId: "text:0", text });
const cardOf = (id: string, threadId = "a") =>
  ({ kind: "message", threadId, messageId: `m-${id}`, cardId: "text:0" }) as const;
const threadWith = (...pinnedMessages: PinnedMessage[]) =>
  ({ id: "a", pinnedMessages }) as Partial<Thread> as Thread;
const onHome = (message: PinnedMessage): HomePin => ({
  kind: "pinned_message",
  id: message.id,
  threadId: "a",
  message,
});

type Offered = { pins?: MessagePins };

function Screen({ offered, target }: Readonly<{ offered: Offered; target: PinTarget }>) {
  // Written during render, so the holder has the value of the latest one. An object kept from
  // before still answers with the Home order of its own render.
  offered.pins = useMessagePins();
  return (
    <ContextMenu menu={<PinDestinationItems target={target} />}>
      <button type="button">Card</button>
    </ContextMenu>
  );
}

/** A window whose menu offers to pin `target`. */
async function openWindow(home: HomePin[], thread: Thread, target: PinTarget = cardOf("1")) {
  const list = createObservableValue({ threads: [thread] });
  // What the service has on Home. Each change replaces it and answers with the whole new list,
  // which the provider needs to find a pin's place.
  let served = home;
  const serve = (next: HomePin[]) => {
    served = next;
    return next;
  };
  // Pinning drops the id first, so a pin that is there already moves to the end instead of
  // appearing twice.
  const without = (id: string) => served.filter((each) => each.id !== id);
  const homePins = {
    stored: () => undefined,
    list: vi.fn(async () => served),
    pin: vi.fn(async (id: string) => serve([...without(id), onHome(pin(id))])),
    unpin: vi.fn(async (id: string) => serve(without(id))),
    reorder: vi.fn(async (ids: readonly string[]) =>
      serve(served.toSorted((one, other) => ids.indexOf(one.id) - ids.indexOf(other.id))),
    ),
  };
  const conversation = { pinMessage: vi.fn(async () => {}), unpinMessage: vi.fn(async () => {}) };
  const queryClient = createQueryClient();
  const threads = {
    ...list,
    // Reads the snapshot at the time of the call, so a pin that change has just added is found
    // before the next render.
    peek: (id: string) => list.getSnapshot().threads.find((each) => each.id === id),
  };
  const session = { homePins, queryClient, chat: { threads, conversation: () => conversation } };
  const onOpenMessage = vi.fn();
  const offered: Offered = {};
  await renderScreen(
    <QueryClientProvider client={queryClient}>
      <ToastProvider>
        <HomePinsProvider {...{ session, onOpenMessage }}>
          <Screen {...{ offered, target }} />
        </HomePinsProvider>
      </ToastProvider>
    </QueryClientProvider>,
  );
  const pins = () => offered.pins as MessagePins;
  // Until Home's first answer the order is empty, and a test that acted then would find no places
  // to restore. With an empty home this passes at once.
  await expect.poll(() => pins().homeOrder).toEqual(home.map(({ id }) => id));
  return {
    pins,
    homePins,
    conversation,
    onOpenMessage,
    change: (changed: Thread) => list.set({ threads: [changed] }),
    openMenu: () => page.getByRole("button", { name: "Card" }).click({ button: "right" }),
  };
}

const itemNames = () =>
  page
    .getByRole("menuitem")
    .elements()
    .map((item) => item.textContent);

test("Home shows messages as their chats have them, keeps what it doesn't know, and follows the chats' pins", async () => {
  const unknown: HomePin = { kind: "unknown", id: "clock", threadId: "a", sourceKind: "clock" };
  const { pins, homePins, change } = await openWindow(
    [unknown, onHome(pin("1", "Old"))],
    threadWith(pin("1", "New")),
  );
  // The chat's "New" wins over Home's own copy "Old". The unknown pin is left out here, while its
  // id "clock" stays in the order that openWindow has waited for.
  expect(pins().remote.map(({ message }) => message.text)).toEqual(["New"]);
  // Counted before the change, so that one more read is exactly the refresh that the changed pins
  // cause.
  const reads = homePins.list.mock.calls.length;
  change(threadWith(pin("1", "Newer")));
  await expect.poll(() => pins().remote[0]?.message.text).toBe("Newer");
  await expect.poll(() => homePins.list.mock.calls.length).toBe(reads + 1);
});

test("only what is pinned to its chat is offered to Home", async () => {
  const { pins, homePins, conversation, change, openMenu } = await openWindow([], threadWith());
  await expect(pins().setPinned(cardOf("1"), true, "home")).rejects.toThrow(
    "Only a message pinned to its chat goes to Home",
  );
  // The chat has no pin on this card, so there is no pin id to remove and the service isn't asked.
  await pins().setPinned(cardOf("1"), false, "thread");
  expect(conversation.unpinMessage).not.toHaveBeenCalled();

  await openMenu();
  expect(itemNames()).toEqual(["Pin"]);
  await page.getByRole("menuitem", { name: "Pin" }).click();
  expect(conversation.pinMessage).toHaveBeenCalledExactlyOnceWith("m-1", "text:0");

  // The click above only called the mock. The pin exists once the list says so, and only then does
  // the menu offer Home.
  change(threadWith(pin("1")));
  await openMenu();
  expect(itemNames()).toEqual(["Unpin", "Add to Home"]);
  await page.getByRole("menuitem", { name: "Add to Home" }).click();
  await expect.poll(() => homePins.pin.mock.lastCall).toEqual(["1"]);
});

test("what was taken from its place by mistake comes back there, also on Home", async () => {
  const { pins, homePins, conversation, change, openMenu } = await openWindow(
    ["0", "1", "2"].map((id) => onHome(pin(id))),
    threadWith(pin("1")),
  );
  // A locator looks the button up on every use, so this one serves for both notices.
  const undo = page.getByRole("button", { name: "Undo" });
  await openMenu();
  await page.getByRole("menuitem", { name: "Remove from Home" }).click();
  await expect.poll(() => pins().homeOrder).toEqual(["0", "2"]);
  await undo.click();
  // Pinned again, "1" first lands at the end: 0, 2, 1. It was followed by "2", so it is then
  // ordered in front of that one: 0, 1, 2.
  await expect.poll(() => pins().homeOrder).toEqual(["0", "1", "2"]);
  // The second Undo below must not be the button of this first notice.
  await expect.element(undo).not.toBeInTheDocument();

  // The service takes a message from Home along with its pin in the chat, so this does both.
  conversation.unpinMessage.mockImplementation(async () => {
    await homePins.unpin("1");
    change(threadWith());
  });
  // The same card comes back under another pin id. The undo has to find it by message and card,
  // since "1" no longer exists.
  conversation.pinMessage.mockImplementation(async () => change(threadWith({ ...pin("1"), id: "new" })));
  await openMenu();
  await page.getByRole("menuitem", { name: "Unpin" }).click();
  await expect.poll(() => pins().homeOrder).toEqual(["0", "2"]);
  await undo.click();
  await expect.poll(() => pins().homeOrder).toEqual(["0", "new", "2"]);
  expect(conversation.pinMessage.mock.calls).toEqual([["m-1", "text:0"]]);
});

test("nothing is offered where the service has no pinning, and an app goes only to Home", async () => {
  const app = sampleApp("app");
  const { pins, homePins, openMenu } = await openWindow([], { id: "a" } as Thread, { kind: "app", app });
  // This chat has no list of pins at all, which reads as undefined. With an empty list, as from
  // threadWith(), the answer would be false.
  expect(pins().isPinned(cardOf("1"), "thread")).toBeUndefined();
  expect(pins().isPinned(cardOf("1", "unknown"), "home")).toBeUndefined();

  // Only the first pin fails. The app must then not appear on Home, and the person is told.
  homePins.pin.mockRejectedValueOnce(new Error("Refused"));
  await openMenu();
  expect(itemNames()).toEqual(["Add to Home"]);
  await page.getByRole("menuitem").click();
  await expect.element(page.getByText("Something went wrong")).toBeVisible();
  expect(pins().homeOrder).toEqual([]);
});

test("a second press while the chat still pins a message asks for nothing more", async () => {
  const { pins, conversation } = await openWindow([], threadWith());
  // The executor runs at once, so finish is the real resolver before the first press.
  let finish = () => {};
  conversation.pinMessage.mockReturnValueOnce(new Promise((resolve) => (finish = resolve)));
  // Both presses start before the service answers. The second joins the first, and both promises
  // settle with the same answer.
  const presses = [
    pins().setPinned(cardOf("1"), true, "thread"),
    pins().setPinned(cardOf("1"), true, "thread"),
  ];
  finish();
  await Promise.all(presses);
  expect(conversation.pinMessage).toHaveBeenCalledTimes(1);
});

test("a file on Home opens with its message, and a message alone without", async () => {
  const { pins, onOpenMessage } = await openWindow([], threadWith());
  const file = { threadId: "a", messageId: "m", cardId: "attachment:f" };
  pins().open(file, "home");
  await expect.poll(() => pins().requested).toEqual(file);
  // The same file asked for from its message is not to open, and the request from Home is dropped
  // with it.
  pins().open(file, "message");
  await expect.poll(() => pins().requested).toBeUndefined();
  expect(onOpenMessage.mock.calls).toEqual([
    ["a", "m"],
    ["a", "m"],
  ]);
});

test("pins that older builds kept on the device are removed", async () => {
  // The middle key shares only the beginning of the prefix and must stay. A matching key on either
  // side shows that removing one doesn't make the loop skip another.
  for (const key of ["duvo.saved-pins:1", "duvo.saved", "duvo.saved-pins:2"]) localStorage.setItem(key, "[]");
  await openWindow([], threadWith());
  expect(Object.keys(localStorage).filter((key) => key.startsWith("duvo.saved"))).toEqual(["duvo.saved"]);
  // Local storage outlives the test, so what was kept is removed by hand.
  localStorage.removeItem("duvo.saved");
});
