/*
 * Tests one thread row in a real browser: its accessible name, its mark, the call buttons, the
 * link, dragged files, the rail's card and the context menu. `renderRow` mounts a row with a spy
 * for each action and returns `show`, with which a test plays the list by changing the row or
 * replacing it. Some steps need real input and others hand-made events through `fire`, which tell
 * whether the row refused the browser's default.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { afterEach, describe, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { Thread } from "@/renderer/chat/model/thread";
import { CardPreviewHost } from "@/renderer/design/composites/menus/hover-card";
import { HOVER_PREFETCH_DELAY_MS } from "@/renderer/design/foundation/hooks/use-hover-prefetch";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { ToastProvider } from "@/renderer/design/foundation/notices/toast-provider";
import type { ChatListDensity, ThreadRow } from "@/renderer/pages/chat-list/model/chat-list-row";
import type { ThreadLinkProps } from "@/renderer/pages/chat-list/model/thread-link";
import { screenIsWatched } from "@/renderer/platform/watched-screen";
import { sampleThread } from "@/renderer/threads/testing/sample-threads";
import type { ThreadRowActions } from "./thread-row-actions";
import { ThreadRowFrame } from "./thread-row-frame";

/**
 * The one participant unless a test says otherwise. She names the direct chats that have no title.
 */
const MAYA = { id: "maya", username: "maya", displayName: "Maya Lin" };
/**
 * `isDirect` is true, so the buttons come in their form for a call between two.
 */
const RINGING = { kind: "ringing", line: "Incoming call", isDirect: true } as const;
const link = page.getByRole("link");
const menu = page.getByRole("menu");
/**
 * Asks the document afresh at each call, as the mark's element comes and goes.
 */
const mark = () => document.querySelector<HTMLElement>("[data-thread-id] [data-mark][data-phase]");

// Fake timers and forced reduced motion are global and would otherwise leak into the next test.
afterEach(() => {
  vi.useRealTimers();
  forceReducedMotion(false);
});

/**
 * Drops `messageId`, which is no attribute of an anchor, and passes the rest on, so the row's
 * handlers reach a real link.
 */
function Link({ threadId, messageId: _, ...anchor }: ThreadLinkProps) {
  return <a href={`#${threadId}`} {...anchor} />;
}

/**
 * A row with a last message but no text, which reads "Message" unless `thread` says more.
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

/** As in the list, `show` updates the row of the same thread and mounts a new one for another. */
async function renderRow(first: ThreadRow, density: ChatListDensity = "full") {
  // Every action but the folder menu is there, so a control that is missing in a test is missing
  // because of the row and not for want of a callback.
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
  // The key is the thread's id, and this is what makes React keep the row or mount another. `top`
  // moves the row as scrolling would, and the rail gets 80 pixels instead of 300.
  const list = (row: ThreadRow, top = 0) => (
    <ToastProvider>
      <CardPreviewHost>
        <div key={row.thread.id} style={{ position: "absolute", top, width: density === "orb" ? 80 : 300 }}>
          <ThreadRowFrame {...{ row, actions, density, Link }} currentUserId="me" tabIndex={0} />
        </div>
      </CardPreviewHost>
    </ToastProvider>
  );
  const { rerender } = await render(list(first));
  // The actions stay the same spies throughout, so calls add up over several `show`s.
  return { actions, show: (row: ThreadRow, top?: number) => rerender(list(row, top)) };
}

/**
 * Returns false if the row called `preventDefault`, and then only for a cancelable event.
 * `dispatchEvent` runs the handlers before it returns, so the result can be checked at once.
 */
function fire(event: Event): boolean {
  return link.element().dispatchEvent(event);
}

/**
 * The keys go to whatever has the focus, so the link takes it first. Waiting for the menu to have
 * it makes sure that the next key lands there.
 */
async function openMenuByKey(keys = "{Shift>}{F10}{/Shift}") {
  link.element().focus();
  await userEvent.keyboard(keys);
  await expect.element(menu).toHaveFocus();
}

test("a row says what is going on in its chat", async () => {
  // The least a draft can be. Each case adds what it is about.
  const draft = { text: "", attachmentCount: 0, onlyReply: false };
  const typists = [{ actor: { kind: "person", userId: "maya" }, since: 0 }] as const;
  // The statuses come after the time. In the first case `[^U]+$` admits no capital U, so no
  // "Unread" may follow. A call takes the preview's place, so a failure or a draft moves to the
  // end, where the draft is "Draft: Message" and not "Maybe". Typing outranks a draft, and a
  // failure outranks it too.
  const cases: [ThreadRow, RegExp][] = [
    [rowOf("Trip", { lastMessageText: "See you" }), /^Trip See you March \d, 2026, [^U]+$/],
    [rowOf("Trip"), /^Trip Message /],
    [rowOf("Trip", { lastMessageId: undefined }), /^Trip No messages yet /],
    [rowOf("Trip", { unreadCount: 2, isMuted: true }), / Muted, 2 unread$/],
    [rowOf("d", { kind: "direct", title: "", unreadCount: 5 }), /^Maya .* Unread$/],
    [rowOf("Trip", { unreadCount: 1 }, { agentActivity: "working" }), / Vesk is working, 1 unread$/],
    [rowOf("Trip", {}, { draft: { ...draft, text: "Maybe" } }), /^Trip Draft: Maybe /],
    [rowOf("Trip", {}, { draft: { ...draft, isSpoken: true } }), /^Trip Draft: Audio /],
    [rowOf("Trip", {}, { draft: { ...draft, attachmentCount: 2 } }), /^Trip Draft: 2 attachments /],
    [rowOf("Trip", {}, { draft: { ...draft, onlyReply: true } }), /^Trip Draft: Reply /],
    [
      rowOf("Trip", {}, { draft, undelivered: { ...draft, text: "On my way" } }),
      /^Trip Not delivered On my way /,
    ],
    [rowOf("Trip", {}, { draft, typists }), /^Trip Maya is typing/],
    [rowOf("Trip", {}, { undelivered: draft, call: { kind: "inProgress" } }), / Not delivered$/],
    [
      rowOf("Trip", {}, { draft: { ...draft, text: "Maybe" }, call: { kind: "inProgress" } }),
      / Draft: Message$/,
    ],
    [rowOf("Trip", {}, { call: { kind: "inProgress" } }), /^Trip Call in progress March/],
    [rowOf("Trip", {}, { call: { kind: "active" } }), /^Trip In a call$/],
  ];
  // The first row is a mere starting point. Cases that share the id "Trip" then update one row,
  // which shows that nothing of the case before is left over.
  const { show } = await renderRow(rowOf("first"));
  for (const [row, name] of cases) {
    await show(row);
    await expect.element(link).toHaveAccessibleName(name);
  }
});

test("a row keeps what was written to itself while others see the screen", async () => {
  // The flag is shared by all tests of the page, so it is put back even when this one fails.
  onTestFinished(() => screenIsWatched.set(false));
  const draft = { text: "Maybe", attachmentCount: 0, onlyReply: false };
  // Each case has the row's name when alone and when watched. An empty chat has nothing to hide
  // and reads the same in both.
  const cases: [ThreadRow, RegExp, RegExp][] = [
    [rowOf("Trip", { lastMessageText: "See you" }), /^Trip See you /, /^Trip Message /],
    [rowOf("Trip", {}, { draft }), /^Trip Draft: Maybe /, /^Trip Draft: Message /],
    [rowOf("Trip", { lastMessageId: undefined }), /^Trip No messages yet /, /^Trip No messages yet /],
  ];
  const { show } = await renderRow(rowOf("first"));
  for (const [row, alone, watched] of cases) {
    await show(row);
    // Watched first and then alone, so each row must also give its text back.
    for (const isWatched of [true, false]) {
      screenIsWatched.set(isWatched);
      await expect.element(link).toHaveAccessibleName(isWatched ? watched : alone);
    }
  }
});

test("a mark stands still at first, then arrives and leaves", async () => {
  const { show } = await renderRow(rowOf("a", { unreadCount: 2 }));
  // Each state as it comes: on a busy machine the last is over before anybody looks.
  const seen: (string | undefined)[][] = [];
  // Notes the text as well, because it has to be read while the mark is still there.
  const look = () => seen.push([mark()?.dataset.mark, mark()?.dataset.phase, mark()?.textContent ?? ""]);
  look();
  // Starts after the first look, so the mark's state on mounting comes first in the list.
  new MutationObserver(look).observe(document.body, { attributes: true, childList: true, subtree: true });
  await show(rowOf("a", { unreadCount: 3 }));
  await show(rowOf("a"));
  // The mark outlives its unread count while it leaves, so its end has to be waited for.
  await expect.poll(mark).toBeNull();
  const phases = seen.map(([kind, phase]) => phase && `${kind} ${phase}`);
  // The set drops repeats and keeps the order of first appearance. The last entry, undefined, is
  // the row without a mark.
  expect([...new Set(phases)]).toEqual(["unread still", "count arrives", "count leaves", undefined]);
  // The chat has no unread messages by now, yet the leaving mark holds its old number and doesn't
  // fall to zero.
  expect(seen.find(([, phase]) => phase === "leaves")?.[2]).toContain("3");

  // With reduced motion the mark must be gone at once, which is why this check doesn't poll.
  forceReducedMotion(true);
  await show(rowOf("a", {}, { agentActivity: "typing" }));
  await show(rowOf("a"));
  expect(mark()).toBeNull();
});

test("a call can be answered while it rings, and not while its buttons fade", async () => {
  // Both buttons need the "full" density, which is the default here.
  const { actions, show } = await renderRow(rowOf("a", {}, { call: RINGING }));
  await page.getByRole("button", { name: "Decline" }).click();
  const join = page.getByRole("button", { name: "Join" });
  await join.click();
  // One call each and without arguments: the click event must not leak into the actions.
  expect([actions.onDeclineCall, actions.onAnswerCall].map(({ mock }) => mock.calls)).toEqual([[[]], [[]]]);
  // Kept as an element, to follow this very button through the fade until it leaves the page.
  const button = join.element();
  await show(rowOf("a"));
  // The ringing is over but the button still stands; `inert` keeps it from being pressed.
  expect(button.closest("[inert]")).toBeInTheDocument();
  await expect.poll(() => button.isConnected).toBe(false);
});

test("the link opens nowhere but here", async () => {
  await renderRow(rowOf("a"));
  // Without `cancelable`, `preventDefault` would have no effect and `fire` would return true.
  const init = { bubbles: true, cancelable: true };
  for (const key of ["metaKey", "ctrlKey", "shiftKey", "altKey"]) {
    // The key is given as the message, so a failure says which modifier got through.
    expect(fire(new MouseEvent("click", { ...init, [key]: true })), key).toBe(false);
  }
  // Button 1 is the middle one, which browsers take as a wish for a new tab.
  expect(fire(new MouseEvent("auxclick", { ...init, button: 1 }))).toBe(false);
  expect(link.element()).toHaveProperty("draggable", false);
});

test("a row that scrolls in makes no entrance, whatever it shows", async () => {
  const { show } = await renderRow(rowOf("a"));
  // Each has an id of its own, so `show` mounts a new row as scrolling does, and doesn't update
  // the old one.
  for (const row of [
    rowOf("count", { unreadCount: 4 }),
    rowOf("dot", { kind: "direct", title: "", unreadCount: 1 }),
    rowOf("call", {}, { call: { kind: "inProgress" } }),
  ]) {
    await show(row);
    // Lists the animations of the whole document. An empty list means that neither mark, dot nor
    // call line has begun one.
    expect(document.getAnimations(), row.thread.id).toEqual([]);
  }
});

test("the chat is prepared after a rest or at a plain press, and not for a row that has scrolled away", async () => {
  const { actions, show } = await renderRow(rowOf("a"), "compact");
  await show(rowOf("a"), 400);
  // Just the timers of the hover delay are faked. Other clocks run on.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  // Forgets what the real pointer may have set off while the row was mounted and moved.
  actions.onPrepare.mockClear();
  const point = (type: string, init?: PointerEventInit) =>
    fire(new PointerEvent(type, { bubbles: true, ...init }));

  // With Ctrl held this is no plain press, so it must not prepare the chat.
  point("pointerdown", { ctrlKey: true });
  point("pointerover");
  // Row "b" takes the place of "a" before the delay is over, so the wait begun on "a" has to end
  // with it.
  await show(rowOf("b"), 400);
  vi.advanceTimersByTime(HOVER_PREFETCH_DELAY_MS);
  expect(actions.onPrepare).not.toHaveBeenCalled();

  // The rest on "b" gives the first call and the plain press the second, without another wait.
  point("pointerover");
  vi.advanceTimersByTime(HOVER_PREFETCH_DELAY_MS);
  point("pointerdown");
  expect(actions.onPrepare).toHaveBeenCalledTimes(2);
});

test("a row takes files, and looks like it while they are held over it", async () => {
  const { actions } = await renderRow(rowOf("a"));
  // Shared by the events below, so the file added later is in each drag that follows.
  const dataTransfer = new DataTransfer();
  const drag = (type: string) => fire(new DragEvent(type, { bubbles: true, cancelable: true, dataTransfer }));
  // Nothing is in the transfer yet. True means that the row didn't call `preventDefault`, which is
  // how a page declines a drop.
  expect(drag("dragenter"), "what is no file is refused").toBe(true);
  dataTransfer.items.add(new File(["…"], "plan.txt"));
  // Both ways of ending a drag must clear the look. The drag has to enter again for the second.
  for (const end of ["dragleave", "drop"]) {
    drag("dragenter");
    await expect.element(link).toHaveAttribute("data-drop-target");
    drag(end);
    await expect.element(link).not.toHaveAttribute("data-drop-target");
  }
  // The action's first argument is the list of files, and this is the first of them.
  expect(actions.onDropFiles.mock.lastCall?.[0][0].name).toBe("plan.txt");
});

test("in the rail a row's text is in a card, which goes with the row", async () => {
  const { show } = await renderRow(rowOf("a", { lastMessageText: "See you", unreadCount: 3 }), "orb");
  // The name has the title and the status but not the message, which is left to the card.
  await expect.element(link).toHaveAccessibleName("a, 3 unread");
  await link.hover();
  await expect.element(page.getByText("See you")).toBeVisible();
  // The new row is 300 pixels further down and away from the pointer, so neither the old card nor
  // one of its own may show.
  await show(rowOf("b", { lastMessageText: "Other" }), 300);
  await expect.element(page.getByText(/See you|Other/)).not.toBeInTheDocument();
});

describe("the menu", () => {
  test("opens at the row by keyboard, and gives the focus back", async () => {
    const { actions } = await renderRow(rowOf("a"));
    // The menu key, where the other tests use Shift+F10. Both must work.
    await openMenuByKey("{ContextMenu}");
    // From the link's lower edge to the menu's upper one. The keyboard has no pointer position, so
    // the menu must keep to the row.
    const gap = menu.element().getBoundingClientRect().top - link.element().getBoundingClientRect().bottom;
    expect(Math.abs(gap)).toBeLessThan(8);
    await userEvent.keyboard("{Escape}");
    await expect.element(link).toHaveFocus();

    await openMenuByKey();
    // Listens on the link itself, to catch a click that Enter would cause there.
    const onClick = vi.fn();
    link.element().addEventListener("click", onClick);
    // The first arrow reaches "Mark as unread" and the second "Pin".
    await userEvent.keyboard("{ArrowDown}{ArrowDown}{Enter}");
    expect(actions.onTogglePin).toHaveBeenCalledOnce();
    await expect.element(link).toHaveFocus();
    await expect.element(menu).not.toBeInTheDocument();
    // The focus is back on the link after Enter. The same key press must not open the chat as
    // well.
    expect(onClick).not.toHaveBeenCalled();
  });

  test("goes to where the next right-click is, and takes a pick by release once it has stood for a while", async () => {
    const { actions } = await renderRow(rowOf("a"));
    // Holds the time of the latest opening, from which the releases below are counted.
    let openedAt = 0;
    const noteOpening = ({ timeStamp }: Event) => {
      openedAt = timeStamp;
    };
    // Captures on the window, so the time is noted before any handler further down can stop the
    // event.
    addEventListener("contextmenu", noteOpening, true);
    onTestFinished(() => removeEventListener("contextmenu", noteOpening, true));
    await link.click({ button: "right", position: { x: 100, y: 30 } });
    await expect.element(menu).toHaveFocus();
    // Forced, because the open menu may cover the row and the click would otherwise wait for it to
    // be reachable.
    await link.click({ button: "right", position: { x: 20, y: 10 }, force: true });
    // The menu was opened at 100 pixels from the row's edge and has to move to about 20.
    await expect.poll(() => menu.query()?.getBoundingClientRect().left).toBeLessThan(30);
    await expect.element(menu).toHaveFocus();

    // Lets go of the right button over "Archive" a chosen time after the menu opened. A made-up
    // time reaches the exact limit, which real waiting couldn't.
    const release = (heldMs: number) => {
      const up = new MouseEvent("mouseup", { bubbles: true, button: 2 });
      // `timeStamp` can't be assigned, so an own property is laid over the one that the event
      // inherits.
      Object.defineProperty(up, "timeStamp", { value: openedAt + heldMs });
      menu.getByText("Archive").element().dispatchEvent(up);
    };
    // At 499 ms the release still belongs to the click that opened the menu; at 500 it is a pick.
    release(499);
    expect(actions.onArchive).not.toHaveBeenCalled();
    release(500);
    expect(actions.onArchive).toHaveBeenCalledOnce();
  });

  test("stays as it is when its row moves and has news", async () => {
    const { show, actions } = await renderRow(rowOf("a"));
    await link.click({ button: "right" });
    await expect.element(menu).toHaveFocus();
    const { top } = menu.element().getBoundingClientRect();
    // Looked up by its wording, so the clicks below fail if the item is renamed under the pointer.
    const markUnread = menu.getByRole("menuitem", { name: "Mark as unread" });
    // Three changes at once: the row moves by 200 pixels, has an unread message and is busy. Only
    // the last may show in the open menu, as a disabled item.
    await show(rowOf("a", { unreadCount: 1 }, { busy: true }), 200);
    await expect.element(markUnread).toHaveAttribute("aria-disabled", "true");
    expect(menu.element().getBoundingClientRect().top).toBe(top);
    await show(rowOf("a", { unreadCount: 1 }), 200);
    // The chat is unread now, yet the item does what it said when the menu opened.
    await markUnread.click();
    expect(actions.onMarkUnread).toHaveBeenCalledOnce();
  });

  test("offers what can be done with the chat", async () => {
    // The same for all cases, so one row is updated throughout and each menu must come from its
    // present state.
    const id = "0123456789abcdef01234567";
    // A bar is a separator and parentheses mean disabled. The main agent's chat can't be unpinned
    // or archived, "Block" is there for the direct chat alone, and being busy disables the changes
    // but neither the link nor the report.
    const cases: [ThreadRow, string][] = [
      [rowOf(id, { kind: "main_agent", isPinned: true }), "Mark as unread, Mute, |, Copy link"],
      [
        rowOf(id, { kind: "direct", unreadCount: 1, isPinned: true, isMuted: true }),
        "Mark as read, Unpin, Unmute, |, Copy link, |, Archive, Block",
      ],
      [rowOf(id, { kind: "private", lastMessageId: undefined }), "Pin, Mute, |, Copy link, |, Archive"],
      [
        rowOf(id, {}, { busy: true }),
        "(Mark as unread), (Pin), (Mute), |, Copy link for members, |, (Archive), Report",
      ],
      [
        rowOf(id, { isWorkspaceVisible: true }),
        "Mark as unread, Pin, Mute, |, Copy link, |, Archive, Report",
      ],
    ];
    const { show } = await renderRow(rowOf(id));
    for (const [row, offered] of cases) {
      await show(row);
      await openMenuByKey();
      const items = [...menu.element().querySelectorAll("[role=menuitem], [role=separator]")];
      // A separator has no text of its own, so the empty string becomes the bar.
      const names = items.map(({ ariaDisabled, textContent }) =>
        ariaDisabled === "true" ? `(${textContent})` : textContent || "|",
      );
      expect(names.join(", ")).toBe(offered);
      await userEvent.keyboard("{Escape}");
      // The next case opens a menu again, and the old one must not be taken for it.
      await expect.element(menu).not.toBeInTheDocument();
    }
  });
});

test("a menu that fades leaves the focus in what its pick has opened", async () => {
  const { actions } = await renderRow(rowOf("a"));
  // Stands for whatever a pick might open, such as a field that wants the focus.
  const field = document.body.appendChild(document.createElement("input"));
  onTestFinished(() => field.remove());
  // Takes the focus a moment after the pick, while the menu may still be fading.
  actions.onArchive.mockImplementation(() => setTimeout(() => field.focus()));
  await openMenuByKey();
  await page.getByRole("menuitem", { name: "Archive" }).click();
  // Looks in the document itself, to wait for the end of the fade and not merely for the menu to
  // be hidden.
  await expect.poll(() => document.querySelector("[role=menu]")).toBeNull();
  // A menu that gave the focus back to its row on leaving would have taken it from the field.
  expect(field).toHaveFocus();
});

test("a chat that its people name shows no other name while they load", async () => {
  // No title, but two ids: the chat is named after its people, and the row can tell that they are
  // yet to come.
  const direct = { kind: "direct", title: "", participantIds: ["me", "maya"] } as const;
  const colorOf = (text: string) => getComputedStyle(page.getByText(text, { exact: true }).element()).color;
  const { show } = await renderRow(rowOf("d", direct, { participants: [] }));
  // The general name is in the page but fully transparent, so it isn't seen before the real one.
  expect(colorOf("Chat")).toBe("rgba(0, 0, 0, 0)");
  // Same id and same thread, now with Maya loaded, so the row is updated and the name must become
  // visible.
  await show(rowOf("d", direct));
  expect(colorOf("Maya")).not.toBe("rgba(0, 0, 0, 0)");
});
