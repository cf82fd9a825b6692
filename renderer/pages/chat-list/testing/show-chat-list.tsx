/*
 * Mounts the chat list in a browser page for tests and returns handles to change, scroll and
 * inspect it. The props live in one observable: `change` merges into it, `Sidebar` reads it and
 * draws again, and `flushSync` has that done before the call returns. Callbacks are spies in
 * `calls`, and a followed link reports to `calls.open` through a context. The queries read the
 * live DOM, so they see just the rows that are drawn at that moment.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { createContext, use } from "react";
import { flushSync } from "react-dom";
import { vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { Thread } from "@/renderer/chat/model/thread";
import { ToastProvider } from "@/renderer/design/foundation/notices/toast-provider";
import { createCommandRegistry } from "@/renderer/design/foundation/shortcuts/command-registry";
import { CommandRegistryContext } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import { ChatListProvider, type ChatListProviderProps } from "@/renderer/pages/chat-list/chat-list-provider";
import { ChatListItems } from "@/renderer/pages/chat-list/list/chat-list-items";
import type { ChatListDensity, PublicChat } from "@/renderer/pages/chat-list/model/chat-list-row";
import type { ThreadLinkProps } from "@/renderer/pages/chat-list/model/thread-link";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import { sampleList, sampleStore, sampleThread } from "@/renderer/threads/testing/sample-threads";

type Setting = Partial<ChatListProviderProps> &
  Readonly<{ threads: readonly Thread[]; density?: ChatListDensity; publicChats?: readonly PublicChat[] }>;

/**
 * Kept outside the component so that every render passes the same map.
 */
const NO_PARTICIPANTS = new Map();

/** The chats `t0`, `t1` and so on. */
export function numberedThreads(count: number, membersOf?: (index: number) => Partial<Thread>): Thread[] {
  return Array.from({ length: count }, (_, index) => sampleThread(`t${index}`, membersOf?.(index)));
}

/** The list, 600 px high, between two buttons. Changes are drawn when their call returns. */
export async function showChatList(first: Setting) {
  const setting = createObservableValue(first);
  const change = (next: Partial<Setting>) =>
    flushSync(() => setting.set({ ...setting.getSnapshot(), ...next }));
  // Other threads keep their identity, so a row that compares by reference sees no change. An
  // unknown id changes nothing.
  const edit = (id: string, members: Partial<Thread>) =>
    change({
      threads: setting.getSnapshot().threads.map((each) => (each.id === id ? { ...each, ...members } : each)),
    });
  // Each call of `showChatList` makes its own spies, so counts don't carry over from one list to
  // the next.
  const calls = {
    open: vi.fn(),
    onRowVisible: vi.fn(),
    onMarkRead: vi.fn(async (_id: string) => {}),
    onReorderPins: vi.fn(async () => {}),
    onReorderFolders: vi.fn(),
    onToggleSection: vi.fn(),
  };

  const commands = createCommandRegistry();
  await page.viewport(600, 700);
  const { container } = await render(
    <ToastProvider>
      <CommandRegistryContext value={commands}>
        <OpenContext value={calls.open}>
          <Sidebar
            setting={setting}
            {...calls}
            onChangePreferences={async (id, preferences) => edit(id, preferences)}
          />
        </OpenContext>
      </CommandRegistryContext>
    </ToastProvider>,
  );
  // The pointer may still rest on the list from the last test.
  await userEvent.hover(page.getByRole("button", { name: "Before" }));
  const scroller = page.getByRole("navigation", { name: "Chats" }).element();
  // A key is either a thread's id or the key of another kind of row. The result is null for a row
  // that isn't drawn, where `row` throws.
  const find = (key: string) =>
    container.querySelector<HTMLElement>(`[data-thread-id="${key}"], [data-row-key="${key}"]`);
  const row = (key: string) => {
    const element = find(key);
    if (!element) throw new Error(`${key} isn't drawn`);
    return element;
  };
  // Falls back to the text, so that focus on a button outside the list reads as "Before" or
  // "After".
  const keyOf = (element: Element | null) =>
    element?.getAttribute("data-thread-id") ?? element?.getAttribute("data-row-key") ?? element?.textContent;
  const keysOf = (selector: string) => [...scroller.querySelectorAll(selector)].map(keyOf);

  return {
    calls,
    commands,
    scroller,
    change,
    edit,
    find,
    row,
    /** As messages in them would. */
    lift(...ids: string[]) {
      // The lifted threads keep their order in the list, not that of the arguments: with t0 to t3,
      // `lift("t3", "t1")` gives t1, t3, t0, t2.
      const lifted = ({ id }: Thread) => ids.includes(id);
      change({
        threads: [
          ...setting.getSnapshot().threads.filter(lifted),
          ...setting.getSnapshot().threads.filter((each) => !lifted(each)),
        ],
      });
    },
    // The scroll event and the drawing it causes come with a later frame, so await this before
    // looking at rows.
    async scrollTo(top: number) {
      scroller.scrollTop = top;
      await nextFrame();
    },
    /** Where it is drawn, from the list's upper edge. */
    topOf: (key: string) =>
      Math.round(row(key).getBoundingClientRect().top - scroller.getBoundingClientRect().top),
    drawn: () => keysOf("[data-thread-id], [data-row-key]"),
    selected: () => keysOf("[data-thread-id][data-selected=true]"),
    focused: () => keyOf(document.activeElement),
    /** Those of the rows, without the fading edges' own. */
    animations: () => scroller.firstElementChild?.getAnimations({ subtree: true }) ?? [],
    // Reaches the animations that exist when it is called, not those that begin afterwards. It
    // uses `this`, so call it on the returned object instead of destructuring it.
    async finishMotion() {
      for (const animation of this.animations()) animation.finish();
      await nextFrame();
    },
  };
}

/**
 * A frame's callback runs before that frame's layout and paint, and the timeout inside it lets
 * them finish first. With faked timeouts the promise would wait until they are advanced.
 */
export const nextFrame = () => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));

type SidebarProps = Pick<ChatListProviderProps, "onRowVisible" | "onMarkRead" | "onChangePreferences"> &
  Readonly<{ setting: Observable<Setting> }>;

/**
 * `rest` is spread after `calls`, so a handler given in the setting replaces the spy of the same
 * name. The list and its store are built anew on each render.
 */
function Sidebar({ setting, ...calls }: SidebarProps) {
  const { threads, density = "full", publicChats, ...rest } = useStore(setting);
  const list = sampleList(threads);
  return (
    <ChatListProvider
      list={list}
      store={sampleStore(list)}
      participants={NO_PARTICIPANTS}
      currentUserId="me"
      Link={Link}
      onRetry={() => {}}
      onArchived={() => {}}
      onMarkUnread={async () => {}}
      {...calls}
      {...rest}
    >
      <button type="button">Before</button>
      <div
        style={{
          display: "flex",
          flexDirection: "column",
          height: 600,
          boxSizing: "border-box",
          width: density === "orb" ? 96 : 315,
        }}
      >
        <ChatListItems density={density} publicChats={publicChats && { chats: publicChats, Link }} />
      </div>
      <button type="button">After</button>
    </ChatListProvider>
  );
}

/**
 * Carries the spy to `Link`, which the list renders itself and to which no extra prop can be
 * handed.
 */
const OpenContext = createContext((_threadId: string) => {});

/**
 * The list's own handler goes first and can veto the opening with `preventDefault`. The default is
 * then prevented in either case, since following the `href` would take the browser off the test
 * page. `messageId` is taken out to keep it from reaching the DOM element.
 */
function Link({ threadId, messageId: _, onClick, ...link }: ThreadLinkProps) {
  const open = use(OpenContext);
  const follow: typeof onClick = (event) => {
    onClick?.(event);
    if (!event.defaultPrevented) open(threadId);
    event.preventDefault();
  };
  return <a {...link} href={`/threads/${threadId}`} onClick={follow} />;
}
