/*
 * Mounts the provider with a status and a probe below it, and checks the rows, actions, texts and
 * day that come out of its contexts. `showList` builds the tree, and its `change` draws the same
 * mounted tree again with other props, so that a test can compare one provider before and after.
 * The probe hands over the context values whenever it renders, and `parts` and `keys` read the
 * latest ones when called, which is why they can be polled.
 */
import { use } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { ToastProvider } from "@/renderer/design/foundation/notices/toast-provider";
import "@/renderer/design/foundation/notices/toast-stack";
import "@/renderer/design/foundation/tokens/tokens.css";
import { sampleHit, sampleList, sampleStore, sampleThread } from "@/renderer/threads/testing/sample-threads";
import {
  ChatListActionsContext,
  ChatListContext,
  ChatListDayContext,
  useChatListPart,
} from "./chat-list-context";
import { ChatListProvider, type ChatListProviderProps } from "./chat-list-provider";
import { ChatListStatus } from "./chat-list-status";
import { type ChatListDensity, chatListRowKey } from "./model/chat-list-row";
import type { MessageSearch } from "./model/search-rows";

type Setting = Partial<ChatListProviderProps> &
  Readonly<{ density?: ChatListDensity; hasOtherRows?: boolean }>;

/**
 * Pinned, as the undo test needs a pin that can be brought back.
 */
const trip = sampleThread("trip", { isPinned: true });
const Link = () => null;
/**
 * Makes its rejected promise when called. One made while the module loads would count as an
 * unhandled rejection.
 */
const refuse = () => Promise.reject(new Error("Refused"));
const search = (status: MessageSearch["status"], ...hits: MessageSearch["hits"]): MessageSearch => ({
  status,
  hits,
  loadMore() {},
  retry() {},
});

function useParts() {
  const { actions } = useChatListPart(ChatListActionsContext);
  return { ...useChatListPart(ChatListContext), actions, dayStart: use(ChatListDayContext) };
}

type Parts = ReturnType<typeof useParts>;

/**
 * Reports during the render and not in an effect, so `parts` is set by the time `render` resolves.
 */
function Probe({ onRender }: Readonly<{ onRender(parts: Parts): void }>) {
  onRender(useParts());
  return null;
}

async function showList(first: Setting = {}) {
  let parts: Parts;
  const keep = (latest: Parts) => {
    parts = latest;
  };
  // `rest` is spread after the defaults, so a setting replaces them, `store` included. The empty
  // participants map and the inline callbacks are new on each call, so a rerender also tests that
  // new props with the same meaning change nothing.
  const view = ({ list = sampleList([trip]), density = "full", hasOtherRows, ...rest }: Setting) => (
    <ToastProvider>
      <ChatListProvider
        list={list}
        store={sampleStore(list)}
        participants={new Map()}
        currentUserId="me"
        Link={Link}
        onRetry={() => {}}
        onRowVisible={() => {}}
        onArchived={() => {}}
        onMarkRead={async () => {}}
        onMarkUnread={refuse}
        onChangePreferences={async () => {}}
        {...rest}
      >
        <ChatListStatus density={density} hasOtherRows={hasOtherRows} />
        <Probe onRender={keep} />
      </ChatListProvider>
    </ToastProvider>
  );
  const screen = await render(view(first));
  return {
    container: screen.container,
    parts: () => parts,
    keys: () => parts.entries.map(chatListRowKey).join(" "),
    // Lays the setting over `first`, not over the last change: a prop that was changed before goes
    // back to its first value unless it is given again.
    change: (setting: Setting) => screen.rerender(view({ ...first, ...setting })),
  };
}

test("a search looks past the layout, and shows three chats until all are asked for", async () => {
  const list = sampleList(["Ida", "Idris", "Idun", "Idyll", "Theo"].map((id) => sampleThread(id)));
  // Asks for direct chats and has a collapsed group, neither of which may hide a match.
  const layout = { show: "direct", groupDirect: true, collapsed: ["threads"] } as const;
  const { keys, parts, change } = await showList({ list, layout, query: " I" });
  expect(keys()).toBe("chatsLabel Ida Idris Idun showAllChats");
  parts().actions.showAllChats();
  await expect.poll(keys).toBe("chatsLabel Ida Idris Idun Idyll");
  // "id" and "i" match the same four chats, so it is the new text that folds the list to three
  // again, not a new result.
  await change({ query: "id" });
  await change({ query: "i" });
  expect(keys()).toBe("chatsLabel Ida Idris Idun showAllChats");
});

test("message hits follow the chats, with one row for the search's state", async () => {
  const list = sampleList([trip, sampleThread("old", { isArchived: true })]);
  // The list decides whether a known chat is archived. Hit 1 stays despite its own flag, because
  // `trip` isn't archived there; hit 2 goes, because `old` is. Hit 3 stays though the list doesn't
  // know its chat.
  const hits = [
    sampleHit("1", "trip", { isArchived: true }),
    sampleHit("2", "old"),
    sampleHit("3", "unlisted"),
  ];
  const { keys, change } = await showList({ list, query: "tri", messageSearch: search("loading", ...hits) });
  expect(keys()).toBe("chatsLabel trip messagesLabel message:1 message:3 searching");
  await change({ messageSearch: search("done") });
  expect(keys()).toBe("chatsLabel trip messagesLabel searchEmpty");
  // The list still holds `trip`, but gives no chat rows while it is loading. The failed search
  // gets its row all the same.
  await change({ list: { ...list, status: "loading" }, messageSearch: search("failed") });
  expect(keys()).toBe("messagesLabel searchFailed");
});

test("rows and actions stay the same objects, and call the latest callbacks", async () => {
  const threads = [trip, sampleThread("waiting", { isPending: true })];
  const messageSearch = search("done", sampleHit("1", "trip"));
  const { parts, change } = await showList({ list: sampleList(threads), query: "i", messageSearch });
  const before = parts();
  const onPrepare = vi.fn();
  await change({ list: sampleList([...threads]), onPrepare });
  // The list and its array are new while the threads in them are the same objects, so nothing that
  // is drawn from them may change identity.
  for (const name of ["entries", "pendingMatches", "actions"] as const)
    expect(parts()[name]).toBe(before[name]);
  // These actions were taken before there was an `onPrepare`, so they have to look the callback up
  // when called.
  before.actions.prepare("trip");
  expect(onPrepare).toHaveBeenCalledWith("trip");
  expect(before.actions.block).toBeUndefined();
  await change({ onBlock() {} });
  expect(parts().actions.block).toBeDefined();
});

test("whoever waits for an answer is named at once, also while the list is in use", async () => {
  const list = sampleList([sampleThread("waiting", { isPending: true })]);
  const { parts, change } = await showList({ list });
  // Checked without polling, so the rerender itself must bring the name.
  await change({ participants: new Map([["waiting", [{ id: "ada", username: "ada" }]]]) });
  expect(parts().pendingMatches).toMatchObject([{ participants: [{ id: "ada" }] }]);
});

test("the toast's undo brings a chat back pinned, though the drawn list never showed it archived", async () => {
  const onChangePreferences = vi.fn(async () => {});
  const { parts, change } = await showList({ onChangePreferences });
  parts().actions.archive(trip);
  // By now the store has the chat archived and unpinned, so the pin that undo restores must date
  // from before the archiving.
  await change({ store: sampleStore(sampleList([{ ...trip, isPinned: false, isArchived: true }])) });
  await page.getByRole("dialog", { name: "Chat archived" }).getByRole("button", { name: "Undo" }).click();
  expect(onChangePreferences).toHaveBeenLastCalledWith("trip", { isPinned: true, isArchived: false });
});

// The last case is still loading: its dots are named by a label, which is no text content.
test.each<[Setting, string]>([
  [{}, ""],
  [{ list: sampleList([]) }, "No chats yet"],
  [{ list: sampleList([]), density: "orb" }, ""],
  [{ list: sampleList([]), hasOtherRows: true }, ""],
  [{ list: sampleList([sampleThread("waiting", { isPending: true })]) }, ""],
  [{ query: "nothing", hasOtherRows: true }, "No chats found"],
  [{ list: sampleList([], { status: "loading" }) }, ""],
])("says why there are no rows (%#)", async (setting, text) => {
  expect((await showList(setting)).container.textContent).toBe(text);
});

test.each(["full", "orb"] as const)("a failed load can be tried again (%s)", async (density) => {
  const onRetry = vi.fn();
  const { container } = await showList({ list: sampleList([], { status: "error" }), density, onRetry });
  // On the rail the failure is only the button's description, so it can't be found in the text.
  expect(container.textContent.includes("couldn’t be loaded")).toBe(density === "full");
  await page.getByRole("button", { name: "Try again" }).click();
  expect(onRetry).toHaveBeenCalledOnce();
});

test("a refusal is told without moving the chats", async () => {
  const { container, parts } = await showList();
  // The default `onMarkUnread` rejects, which is the refusal meant here.
  parts().actions.markUnread(trip);
  await expect.element(page.getByRole("dialog", { name: /couldn’t be saved/ })).toBeVisible();
  expect(container.textContent).toBe("");
});

test("the day moves on at midnight, and when a machine that slept is used again", async () => {
  // Only `Date` is faked, so timers run for real, and starting 50 ms before midnight keeps the
  // wait short. The faked date stands still until it is set by hand.
  vi.useFakeTimers({ toFake: ["Date"], now: new Date(2026, 2, 2, 23, 59, 59, 950) });
  onTestFinished(() => void vi.useRealTimers());
  const { parts } = await showList();
  const day = () => new Date(parts().dayStart ?? 0);
  expect(day()).toEqual(new Date(2026, 2, 2));
  vi.setSystemTime(new Date(2026, 2, 3));
  await expect.poll(day).toEqual(new Date(2026, 2, 3));
  // Jumps to eight in the morning without the time in between, as after sleep. The focus event
  // makes the clock look again, and the day still starts at midnight, not at eight.
  vi.setSystemTime(new Date(2026, 2, 4, 8));
  window.dispatchEvent(new Event("focus"));
  await expect.poll(day).toEqual(new Date(2026, 2, 4));
});
