/*
 * Checks a thread row in a real browser, through its accessible name, its marks, its menu and the
 * events it answers. `rowOf` builds a row, and `renderCell` mounts it and returns mocked actions
 * together with `show`, which puts another row into the same mounted cell. Much here is about that
 * reuse: a change within one chat may animate and keep its menu, while a change of chat must leave
 * nothing behind. Locators look the element up anew at each use, so they stay valid across `show`.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { afterEach, describe, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { Thread } from "@/renderer/chat/model/thread";
import { CardPreviewHost } from "@/renderer/design/composites/menus/hover-card";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { ToastProvider } from "@/renderer/design/foundation/notices/toast-provider";
import type { ChatListDensity, ThreadRow } from "@/renderer/pages/threads/model/chat-list-row";
import type { ThreadLinkProps } from "@/renderer/pages/threads/model/thread-link";
import { sampleThread } from "@/renderer/pages/threads/testing/sample-threads";
import type { ThreadRowActions } from "./thread-row-actions";
import { ThreadRowFrame } from "./thread-row-frame";
import { HOVER_PREFETCH_DELAY_MS } from "./use-hover-prefetch";

const MAYA = { id: "maya", username: "maya", displayName: "Maya Lin" };
const RINGING = { kind: "ringing", line: "Incoming call", isDirect: true } as const;
const link = page.getByRole("link");
const menu = page.getByRole("menu");
/**
 * A function, since the marked element comes and goes. It yields null once no mark is left.
 */
const mark = () => document.querySelector<HTMLElement>("[data-thread-id] [data-mark][data-phase]");

// Fake timers and the forced motion setting outlive a test, so they are undone even for tests that
// set neither.
afterEach(() => {
  vi.useRealTimers();
  forceReducedMotion(false);
});

/**
 * `messageId` is taken out of the props so that it doesn't end up as an attribute of the anchor.
 */
function Link({ threadId, messageId: _, ...anchor }: ThreadLinkProps) {
  return <a href={`#${threadId}`} {...anchor} />;
}

/**
 * The spread comes after the default, so passing `lastMessageId: undefined` explicitly removes the
 * last message instead of keeping "last".
 */
function rowOf(id: string, thread: Partial<Thread> = {}, row: Partial<ThreadRow> = {}): ThreadRow {
  return {
    kind: "thread",
    thread: sampleThread(id, { lastMessageId: "last", ...thread }),
    participants: [MAYA],
    busy: false,
    ...row,
  };
}

/** One cell of a list, which `show` hands another row. */
async function renderCell(first: ThreadRow, density: ChatListDensity = "full") {
  // `satisfies` checks that the actions are complete but keeps the mock types, which the tests
  // need for `mockClear` and `mock`.
  const actions = {
    onMarkRead: vi.fn(),
    onMarkUnread: vi.fn(),
    onTogglePin: vi.fn(),
    onToggleMute: vi.fn(),
    onArchive: vi.fn(),
    onBlock: vi.fn(),
    onReport: vi.fn(),
    onDropFiles: vi.fn(),
    onPrepare: vi.fn(),
    onAnswerCall: vi.fn(),
    onDeclineCall: vi.fn(),
  } satisfies ThreadRowActions;
  // The frame has no key, so `show` updates the same instance instead of mounting a new one. `top`
  // moves the cell without changing its chat.
  const cell = (row: ThreadRow, top = 0) => (
    <ToastProvider>
      <CardPreviewHost>
        <div style={{ position: "absolute", top, width: density === "orb" ? 80 : 300 }}>
          <ThreadRowFrame {...{ row, actions, density, Link }} currentUserId="me" tabIndex={0} />
        </div>
      </CardPreviewHost>
    </ToastProvider>
  );
  const { rerender } = await render(cell(first));
  return { actions, show: (row: ThreadRow, top?: number) => rerender(cell(row, top)) };
}

/**
 * Gives false when a handler prevented the default of a cancelable event, and true otherwise.
 */
function fire(event: Event): boolean {
  return link.element().dispatchEvent(event);
}

/**
 * Waits until the menu has the focus, or the keys that a test sends next could still reach the
 * link.
 */
async function openMenuByKey(keys = "{Shift>}{F10}{/Shift}") {
  link.element().focus();
  await userEvent.keyboard(keys);
  await expect.element(menu).toHaveFocus();
}

test("a row says what is going on in its chat", async () => {
  // Empty in every respect. Three cases fill one field each, and the one with typists leaves it as
  // it is, to show that an empty draft doesn't hide who is typing.
  const draft = { text: "", attachmentCount: 0, onlyReply: false };
  const typists = [{ actor: { kind: "person", userId: "maya" }, since: 0 }] as const;
  const cases: [ThreadRow, RegExp][] = [
    [rowOf("Trip", { lastMessageText: "See you" }), /^Trip See you March \d, 2026, [^U]+$/],
    [rowOf("Trip"), /^Trip Message /],
    [rowOf("Trip", { lastMessageId: undefined }), /^Trip No messages yet /],
    [rowOf("Trip", { unreadCount: 2, isMuted: true }), / Muted, 2 unread$/],
    [rowOf("d", { kind: "direct", title: "", unreadCount: 5 }), /^Maya .* Unread$/],
    [rowOf("Trip", { unreadCount: 1 }, { agentActivity: "working" }), / Agent working, 1 unread$/],
    [rowOf("Trip", {}, { draft: { ...draft, text: "Maybe" } }), /^Trip Draft: Maybe /],
    [rowOf("Trip", {}, { draft: { ...draft, attachmentCount: 2 } }), /^Trip Draft: 2 files /],
    [rowOf("Trip", {}, { draft: { ...draft, onlyReply: true } }), /^Trip Draft: Reply /],
    [rowOf("Trip", {}, { draft, typists }), /^Trip Maya is typing/],
    [rowOf("Trip", {}, { call: { kind: "inProgress" } }), /^Trip Call in progress March/],
    [rowOf("Trip", {}, { call: { kind: "active" } }), /^Trip In a call$/],
  ];
  const { show } = await renderCell(rowOf("first"));
  // All cases pass through one cell, so words left over from the case before would break the
  // anchored patterns as well.
  for (const [row, name] of cases) {
    await show(row);
    await expect.element(link).toHaveAccessibleName(name);
  }
});

test("a mark stands still at first, then arrives and leaves", async () => {
  const { show } = await renderCell(rowOf("a", { unreadCount: 2 }));
  expect(mark()?.dataset).toMatchObject({ mark: "unread", phase: "still" });
  // Going from 2 to 3 swaps the mark `unread` for `count`, and it is this change which plays an
  // arrival.
  await show(rowOf("a", { unreadCount: 3 }));
  expect(mark()?.dataset).toMatchObject({ mark: "count", phase: "arrives" });
  await show(rowOf("a"));
  expect(mark()?.dataset.phase).toBe("leaves");
  // A leaving mark still shows its last number, 3, although the row has no unread messages by now.
  // The poll waits for it to go.
  expect(mark()?.textContent).toContain("3");
  await expect.poll(mark).toBeNull();

  forceReducedMotion(true);
  await show(rowOf("a", {}, { agentActivity: "typing" }));
  await show(rowOf("a"));
  // No poll here: with reduced motion the mark must be gone as soon as the row has changed.
  expect(mark()).toBeNull();
});

test("a call can be answered while it rings, and not while its buttons fade", async () => {
  const { actions, show } = await renderCell(rowOf("a", {}, { call: RINGING }));
  await page.getByRole("button", { name: "Decline" }).click();
  const join = page.getByRole("button", { name: "Join" });
  await join.click();
  // Each action was called once and without arguments: the outer list holds the calls, the inner
  // one the arguments of a call.
  expect([actions.onDeclineCall, actions.onAnswerCall].map(({ mock }) => mock.calls)).toEqual([[[]], [[]]]);
  // The node itself is kept, because the test follows this very button through its fade until it
  // has left the document.
  const button = join.element();
  await show(rowOf("a"));
  expect(button.closest("[inert]")).toBeInTheDocument();
  await expect.poll(() => button.isConnected).toBe(false);
});

test("the link opens nowhere but here", async () => {
  await renderCell(rowOf("a"));
  // Without `cancelable`, preventing the default would have no effect and `fire` would give true
  // each time.
  const init = { bubbles: true, cancelable: true };
  for (const key of ["metaKey", "ctrlKey", "shiftKey", "altKey"]) {
    expect(fire(new MouseEvent("click", { ...init, [key]: true })), key).toBe(false);
  }
  // Button 1 is the middle one, whose click arrives as `auxclick` and would open the link in a new
  // tab.
  expect(fire(new MouseEvent("auxclick", { ...init, button: 1 }))).toBe(false);
  expect(link.element()).toHaveProperty("draggable", false);
});

describe("a cell that is handed another chat", () => {
  test("plays no animation and keeps nothing of the last one", async () => {
    // Starts with both a count and a ringing call, so there is something to leave behind.
    const { show } = await renderCell(rowOf("a", { unreadCount: 9 }, { call: RINGING }));
    const element = link.element();
    for (const row of [rowOf("b", { unreadCount: 4 }), rowOf("c"), rowOf("d", { unreadCount: 1 })]) {
      await show(row);
      expect(document.getAnimations()).toEqual([]);
      expect(mark() !== null).toBe(row.thread.unreadCount > 0);
      expect(document.querySelector("[aria-label=Join]")).toBeNull();
    }
    // The same DOM element proves that the cell was reused, not mounted again.
    expect(link.element()).toBe(element);
  });

  test("drops the wait to prepare, which a plain press cuts short", async () => {
    const { actions, show } = await renderCell(rowOf("a"), "compact");
    await show(rowOf("a"), 400);
    // Just these two are faked, which leaves the other clocks that rendering may rely on running.
    vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
    // Forgets calls made while the cell was set up, so the counts below start from none.
    actions.onPrepare.mockClear();
    const point = (type: string, init?: PointerEventInit) =>
      fire(new PointerEvent(type, { bubbles: true, ...init }));

    // A press with Ctrl isn't a plain one and must not prepare the chat. The hover that follows
    // starts the wait, which the change to "b" has to cancel.
    point("pointerdown", { ctrlKey: true });
    point("pointerover");
    await show(rowOf("b"), 400);
    vi.advanceTimersByTime(HOVER_PREFETCH_DELAY_MS);
    expect(actions.onPrepare).not.toHaveBeenCalled();

    point("pointerover");
    vi.advanceTimersByTime(HOVER_PREFETCH_DELAY_MS);
    point("pointerdown");
    // One call comes when the delay runs out after the second hover, the other from the press
    // without Ctrl.
    expect(actions.onPrepare).toHaveBeenCalledTimes(2);
  });

  test("stops looking like the target of a drop", async () => {
    const { actions, show } = await renderCell(rowOf("a"));
    const dataTransfer = new DataTransfer();
    const drag = (type: string) =>
      fire(new DragEvent(type, { bubbles: true, cancelable: true, dataTransfer }));
    // The transfer is still empty, so its types lack "Files" and the row leaves the event's
    // default alone. An accepted drag would give false.
    expect(drag("dragenter"), "what is no file is refused").toBe(true);
    dataTransfer.items.add(new File(["…"], "plan.txt"));
    drag("dragenter");
    await expect.element(link).toHaveAttribute("data-drop-target");
    await show(rowOf("b"));
    // Going to "b" and back to "a" shows that the state was dropped, not merely hidden while
    // another chat had the cell.
    await show(rowOf("a"));
    expect(link.element()).not.toHaveAttribute("data-drop-target");
    drag("drop");
    // The drop takes its files from the event itself, so it works although the row no longer looks
    // like a target.
    expect(actions.onDropFiles.mock.lastCall?.[0][0].name).toBe("plan.txt");
  });

  test("closes its menu, which a mere move doesn't", async () => {
    const { show } = await renderCell(rowOf("a"));
    await link.click({ button: "right" });
    await expect.element(menu).toHaveFocus();
    const { top } = menu.element().getBoundingClientRect();
    // Same chat, new content and a new place: the open menu takes up the new label but stays where
    // it was.
    await show(rowOf("a", { unreadCount: 1 }), 200);
    await expect.element(menu.getByText("Mark as read")).toBeVisible();
    expect(menu.element().getBoundingClientRect().top).toBe(top);
    await show(rowOf("b"));
    expect(menu.query()).toBeNull();
  });

  test("takes its card away in the rail", async () => {
    const { show } = await renderCell(rowOf("a", { lastMessageText: "See you", unreadCount: 3 }), "orb");
    await expect.element(link).toHaveAccessibleName("a, 3 unread");
    await link.hover();
    await expect.element(page.getByText("See you")).toBeVisible();
    // Neither the old card nor one for the new chat may show, even though the old card was open
    // when the row changed.
    await show(rowOf("b", { lastMessageText: "Other" }), 300);
    await expect.element(page.getByText(/See you|Other/)).not.toBeInTheDocument();
  });
});

describe("the menu", () => {
  test("opens at the row by keyboard, and gives the focus back", async () => {
    const { actions } = await renderCell(rowOf("a"));
    await openMenuByKey("{ContextMenu}");
    // The menu may start up to 8 pixels from the lower edge of the link, in either direction.
    const gap = menu.element().getBoundingClientRect().top - link.element().getBoundingClientRect().bottom;
    expect(Math.abs(gap)).toBeLessThan(8);
    await userEvent.keyboard("{Escape}");
    await expect.element(link).toHaveFocus();

    await openMenuByKey();
    const onClick = vi.fn();
    link.element().addEventListener("click", onClick);
    // The first arrow goes to the read action, the second to the pin, and Enter picks it. The
    // listener above catches an Enter that would also click the link once it has the focus again.
    await userEvent.keyboard("{ArrowDown}{ArrowDown}{Enter}");
    expect(actions.onTogglePin).toHaveBeenCalledOnce();
    expect(link.element()).toHaveFocus();
    await expect.element(menu).not.toBeInTheDocument();
    expect(onClick).not.toHaveBeenCalled();
  });

  test("goes to where the next right-click is, and takes a pick by release", async () => {
    const { actions } = await renderCell(rowOf("a"));
    await link.click({ button: "right", position: { x: 100, y: 30 } });
    await expect.element(menu).toHaveFocus();
    // `force` skips the check whether something covers the link, as an open menu may. The menu
    // must then move from about 100 to about 20 pixels from the left.
    await link.click({ button: "right", position: { x: 20, y: 10 }, force: true });
    await expect.poll(() => menu.query()?.getBoundingClientRect().left).toBeLessThan(30);
    await expect.element(menu).toHaveFocus();

    const release = (clientX: number, clientY: number) =>
      menu
        .getByText("Archive")
        .element()
        .dispatchEvent(new MouseEvent("mouseup", { bubbles: true, button: 2, clientX, clientY }));
    // This release is about a pixel away from the right-click at 20, 10, so it belongs to opening
    // the menu and picks nothing. The one at 60, 120 is far enough away to count as a pick.
    release(21, 11);
    expect(actions.onArchive).not.toHaveBeenCalled();
    release(60, 120);
    expect(actions.onArchive).toHaveBeenCalledOnce();
  });

  test("offers what can be done with the chat", async () => {
    const id = "0123456789abcdef01234567";
    // In the expected text a disabled item stands in parentheses and a separator is a bar. A busy
    // row keeps copying and reporting enabled.
    const cases: [ThreadRow, string][] = [
      [rowOf(id, { kind: "main_agent", isPinned: true }), "Mark as unread, Mute, |, Copy link"],
      [
        rowOf(id, { kind: "direct", unreadCount: 1, isPinned: true, isMuted: true }),
        "Mark as read, Unpin, Unmute, |, Copy link, |, Archive, Block",
      ],
      [rowOf(id, { kind: "private", lastMessageId: undefined }), "Pin, Mute, |, Copy link, |, Archive"],
      [rowOf(id, {}, { busy: true }), "(Mark as unread), (Pin), (Mute), |, Copy link, |, (Archive), Report"],
    ];
    const { show } = await renderCell(rowOf(id));
    // Opened once. The cases share one id, so the menu stays open and its items change in place.
    await openMenuByKey();
    for (const [row, offered] of cases) {
      await show(row);
      const items = [...menu.element().querySelectorAll("[role=menuitem], [role=separator]")];
      // A separator has no text, so the empty string falls through to the bar.
      const names = items.map(({ ariaDisabled, textContent }) =>
        ariaDisabled === "true" ? `(${textContent})` : textContent || "|",
      );
      expect(names.join(", ")).toBe(offered);
    }
  });
});
