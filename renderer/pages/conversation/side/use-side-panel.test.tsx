/*
 * Tests `useSidePanel` in a browser with hand-made parts and a real column model: which page
 * stands at the front, what a later visit opens with and where the focus goes. The store of
 * unfinished drafts and the session are shared by the whole module, and the kept chains hang on
 * that session's chat, so what one test leaves there can reach the next. Drafts for the chain
 * "root" are therefore taken out through `onTestFinished`. A new visit is played by mounting the
 * hook again.
 */
import { useEffect, useEffectEvent } from "react";
import { expect, onTestFinished, test } from "vitest";
import { page } from "vitest/browser";
import { render, renderHook } from "vitest-browser-react";
import { EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import { REPLY } from "@/renderer/chat/outbox/begun-replies";
import { createUnfinished } from "@/renderer/chat/outbox/unfinished";
import { createSetAside, type SetAside } from "@/renderer/composer/set-aside";
import { useNavStackModel } from "@/renderer/design/composites/dialogs/use-nav-stack-model";
import { ToastProvider } from "@/renderer/design/foundation/notices/toast-provider";
import type { ConversationParts } from "@/renderer/pages/conversation/conversation-parts";
import { useReplyAlert } from "@/renderer/pages/conversation/replies/use-reply-alert";
import {
  type PlaceBesideCall,
  PlaceBesideCallContext,
} from "@/renderer/pages/window-context/calls/call-contexts";
import { watchFieldPresses } from "@/renderer/platform/message-field";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { useSidePanel } from "./use-side-panel";

const unfinished = createUnfinished(undefined, new AbortController().signal);
/**
 * `getSnapshot` gives out this one object at each call, so whoever compares snapshots by identity
 * sees no change.
 */
const apps = { apps: [], departedIds: new Set(), movingIds: new Set() };
/**
 * The cast hides from TypeScript what is left out here: a part that the hook starts to read has to
 * be added by hand. The empty `focus` stands for a visit that comes for nothing in particular.
 */
const parts = {
  session: {
    chat: { unfinished },
    apps: { getSnapshot: () => apps, subscribe: () => () => {}, follow: () => () => {} },
  },
  preferences: { openWidgets: createObservableValue({}), hideReplies: createObservableValue("groups") },
  host: { windows: {} },
  conversation: { threadId: "t1", ...createObservableValue({ messages: [] }) },
  thread: { id: "t1", appIds: ["app"] },
  focus: {},
  requestedApp: {},
  call: {},
} as unknown as ConversationParts;

/**
 * `visit` replaces whole parts, but not `column`, which comes last and belongs to the mounted
 * hook. Without `takesSends` no visit would open with a reply that was left.
 */
const usePanel = (visit?: Partial<ConversationParts>) =>
  useSidePanel(
    { ...parts, ...visit, column: useNavStackModel() },
    { opensDetails: true, runsApps: true, takesSends: true },
  );
const renderSidePanel = (visit?: Partial<ConversationParts>) =>
  renderHook(() => usePanel(visit), { wrapper: ToastProvider });

test("replies take the place of details that haven't loaded yet", async () => {
  const { result, act } = await renderSidePanel();
  await act(() => result.current.header?.open());
  expect(result.current.page?.kind).toBe("details");
  // The front changes its kind, so this goes through `column.closeAll`. No page has been drawn
  // that could be asked, and the callback must run all the same.
  await act(() => result.current.replies.open("root"));
  expect(result.current.page?.kind).toBe("replies");
});

test("an app and the details take each other's place, and replies stand before an app", async () => {
  const { result, act } = await renderSidePanel();
  const shown = () => [result.current.page?.kind, result.current.isOpen];
  await act(() => result.current.header?.open());
  await act(() => result.current.toggleApp("app"));
  expect(shown()).toEqual(["app", true]);
  // The app stays open behind the replies, as `page` takes `front` before the app's panel. That is
  // why `closeFront` uncovers it again.
  await act(() => result.current.replies.open("root"));
  expect(shown()).toEqual(["replies", true]);
  await act(() => result.current.closeFront());
  expect(shown()).toEqual(["app", true]);
  // The details do close the app, unlike the replies. When they leave in their turn, `openAppId`
  // is already empty, so `isOpen` is false while the panel still gives the page its kind.
  await act(() => result.current.header?.open());
  expect(shown()).toEqual(["details", true]);
  await act(() => result.current.header?.open());
  // The app's page is still closing.
  expect(shown()).toEqual(["app", false]);
});

test("the replies in which somebody wrote when they left stand open again, unless they come for something else", async () => {
  const reply = { kind: REPLY, threadId: "t1", id: "root" };
  onTestFinished(() => unfinished.set(reply, undefined));
  const leaveReplies = async (isBegun: boolean, wroteLastIn: "chat" | "chain" = "chain") => {
    const { result, act, unmount } = await renderSidePanel();
    await act(() => result.current.replies.open("root"));
    // Puts the chain behind the chat first, so that "chain" has to bring it to the front again,
    // and "chat" leaves it behind.
    result.current.noteWriting("chat");
    result.current.noteWriting(wroteLastIn);
    // A press on “Reply” alone leaves nothing to go on with.
    const replyTo = { messageId: "root", kind: "text", preview: "Who brings the keys?" } as const;
    unfinished.set(reply, { ...EMPTY_DRAFT, replyTo, text: isBegun ? "I can bring the" : "" });
    await unmount();
  };
  // Mounts a new visit, reads its page and ends it. A visit that isn't hidden and has no front
  // page deletes the kept chain in its effect, so `leaveReplies` has to run again before the next
  // case.
  const pageOf = async (visit?: object, besideCall?: PlaceBesideCall) => {
    const { result, unmount } = await renderHook(() => usePanel(visit), {
      wrapper: ({ children }) => (
        <ToastProvider>
          <PlaceBesideCallContext value={besideCall}>{children}</PlaceBesideCallContext>
        </ToastProvider>
      ),
    });
    const { page } = result.current;
    await unmount();
    return page?.kind;
  };
  await leaveReplies(false);
  expect(await pageOf()).toBeUndefined();
  // A begun reply is there in each round, so it is the focus alone that keeps the chain shut.
  for (const focus of [{ messageId: "m1" }, { newsId: "m1" }, { opensAtEnd: true }]) {
    await leaveReplies(true);
    expect(await pageOf({ focus })).toBeUndefined();
  }
  await leaveReplies(true, "chat");
  expect(await pageOf()).toBeUndefined();
  await leaveReplies(true);
  expect(await pageOf()).toBe("replies");
  for (const isHidden of [true, false]) {
    await leaveReplies(true);
    const besideCall = { isHidden, show() {} } as PlaceBesideCall;
    expect(await pageOf({}, besideCall)).toBe(isHidden ? undefined : "replies");
  }

  // The reply is empty again, so that only the edit can open the chain. A changed text that is
  // merely kept doesn't; `noteOpen` makes it the open edit for which `begunReply` looks.
  await leaveReplies(false);
  const setAside = createSetAside(unfinished, "t1", "root");
  const message = { messageId: "m2", text: "At nine" };
  onTestFinished(() => setAside.keepEdit(message, undefined));
  setAside.keepEdit(message, "At ten");
  expect(await pageOf()).toBeUndefined();
  await leaveReplies(false);
  setAside.noteOpen(message);
  expect(await pageOf()).toBe("replies");
});

test("the chat’s panel beside a call opens with the reply over which it was closed, and with none that was left before", async () => {
  const reply = { kind: REPLY, threadId: "t1", id: "root" };
  onTestFinished(() => unfinished.set(reply, undefined));
  unfinished.set(reply, { ...EMPTY_DRAFT, text: "I can bring the" });
  let isHidden = false;
  const { result, act, rerender } = await renderHook(() => usePanel(), {
    wrapper: ({ children }) => (
      <ToastProvider>
        <PlaceBesideCallContext value={{ isHidden, show() {} } as PlaceBesideCall}>
          {children}
        </PlaceBesideCallContext>
      </ToastProvider>
    ),
  });
  // The wrapper reads `isHidden` when it is rendered, so the new value has no effect before
  // `rerender`.
  const show = async (shows: boolean) => {
    isHidden = !shows;
    await rerender();
    return result.current.page?.kind;
  };
  await act(() => result.current.replies.open("root"));
  // Closed and hidden in one `act`, so that the effect which keeps the chain finds the panel
  // hidden and leaves the entry alone. Further down, `closeFront` has an `act` of its own: the
  // effect runs while the panel still shows and deletes the chain, and nothing comes back.
  await act(async () => {
    result.current.closeFront();
    await show(false);
  });
  expect(result.current.page).toBeUndefined();
  expect(await show(true)).toBe("replies");
  await act(() => result.current.closeFront());
  await show(false);
  expect(await show(true)).toBeUndefined();
});

test("a deleted reply that is taken back doesn't go where its chain has been opened again since", async () => {
  const reply = { kind: REPLY, threadId: "t1", id: "begun" };
  const setAside = createSetAside(unfinished, "t1");
  unfinished.set(reply, { ...EMPTY_DRAFT, text: "I can bring the keys" });
  const { getByRole, rerender } = await render(<BegunReplies key="before" setAside={setAside} />, {
    wrapper: ToastProvider,
  });
  await getByRole("button", { name: "Delete" }).click();
  // The new key mounts another component, as a new visit would, while the ToastProvider around it
  // stays and the first visit's "Undo" can still be pressed.
  await rerender(<BegunReplies key="after" setAside={setAside} />);
  await getByRole("button", { name: "Replies" }).click();
  // Without the window's styles it can't be seen.
  const undo = page.getByRole("button", { name: "Undo", includeHidden: true });
  await expect.element(undo).toBeInTheDocument();
  (undo.element() as HTMLElement).click();
  // The draft of the chain that is open again stays untouched, and the text isn't lost: it is
  // found among what is set aside for the thread.
  expect(unfinished.get(reply)).toBeUndefined();
  expect(setAside.first()?.text).toBe("I can bring the keys");
});

function BegunReplies({ setAside }: Readonly<{ setAside: SetAside }>) {
  const side = usePanel();
  const alert = useReplyAlert(parts, side, setAside);
  return (
    <>
      <button type="button" onClick={alert?.secondaryAction?.run}>
        Delete
      </button>
      <button type="button" onClick={() => side.replies.open("begun")}>
        Replies
      </button>
    </>
  );
}

test("details that were opened in the middle of a reply lead back to it, unless the person asks for the chat that they cover", async () => {
  const reply = { kind: REPLY, threadId: "t1", id: "root" };
  onTestFinished(() => unfinished.set(reply, undefined));
  const { result, act } = await renderSidePanel();
  const lookAtDetails = async (leave: "closeFront" | "makeRoom") => {
    await act(() => result.current.replies.open("root"));
    await act(() => result.current.header?.open());
    expect(result.current.page?.kind).toBe("details");
    // `makeRoom` acts on a panel that covers the chat. Beside it, the details would simply stay.
    await act(() => result.current.setFloating(true));
    await act(() => result.current[leave]());
    return result.current.page?.kind;
  };
  expect(await lookAtDetails("closeFront")).toBeUndefined();
  // From here on `closeFront` finds a begun reply in the chain that `insteadOf` names and puts it
  // back. `makeRoom` leaves the column without looking for one.
  unfinished.set(reply, { ...EMPTY_DRAFT, text: "I can bring the" });
  expect(await lookAtDetails("closeFront")).toBe("replies");
  expect(await lookAtDetails("makeRoom")).toBeUndefined();
});

test("a composer that the panel covered for a while has the focus back", async () => {
  const { getByRole, rerender } = await render(<DetailsBesideComposer isNarrow={false} />, {
    wrapper: ToastProvider,
  });
  const composer = getByRole("textbox").element() as HTMLElement;
  composer.focus();
  await rerender(<DetailsBesideComposer isNarrow />);
  // Polled, since the browser takes the focus from an inert element in its own time. The way back
  // needs no wait, as a layout effect sets the focus.
  await expect.poll(() => document.activeElement).toBe(document.body);
  await rerender(<DetailsBesideComposer isNarrow={false} />);
  expect(document.activeElement).toBe(composer);

  onTestFinished(watchFieldPresses());
  // This press covers the composer itself. The blur then leaves the focus nowhere, as it is given
  // back only where it is lost. The narrow render finds the panel floating already, but without it
  // the wide one would be no change of `isNarrow` and its effect wouldn't run.
  await getByRole("button").click();
  (document.activeElement as HTMLElement).blur();
  await rerender(<DetailsBesideComposer isNarrow />);
  await rerender(<DetailsBesideComposer isNarrow={false} />);
  expect(document.activeElement).toBe(composer);
});

function DetailsBesideComposer({ isNarrow }: Readonly<{ isNarrow: boolean }>) {
  const { header, isCovering, setFloating } = usePanel();
  // `open` toggles, so a second run would close the details again. As an effect event it can be
  // left out of the dependencies, and the effect runs once although `header` is new in each
  // render.
  const openDetails = useEffectEvent(() => header?.open());
  useEffect(() => openDetails(), []);
  useEffect(() => setFloating(isNarrow), [isNarrow, setFloating]);
  return (
    <>
      <textarea data-message-field inert={isCovering} />
      <button type="button" onClick={() => setFloating(true)}>
        Details
      </button>
    </>
  );
}
