/*
 * Follows cues and notices through rendered components in a browser. The first test feeds
 * snapshots to the conversation watcher and counts what it plays, the second checks which
 * foreground notices stay standing as their signals abort, and the third turns emitted notices
 * into toasts, clicks them and takes them back. Focus and the watched screen are state that
 * outlives a single test, so each test that changes them puts them back when it finishes.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { QueryClient } from "@tanstack/react-query";
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { AccountSession } from "@/renderer/account/account-session";
import type { Message } from "@/renderer/chat/model/message";
import { ToastProvider } from "@/renderer/design/foundation/notices/toast-provider";
import { createWindowNotices, type WindowNotice } from "@/renderer/platform/host/window-notices";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { screenIsWatched } from "@/renderer/platform/watched-screen";
import { sampleList, sampleStore, sampleThread } from "@/renderer/threads/testing/sample-threads";
import { threadInSight, useShownThread } from "@/renderer/threads/thread-in-sight";
import { ConversationCueWatcher } from "./conversation-cue-watcher";
import type { CuePlayer } from "./cue-player";
import type { CueSnapshot } from "./detect-conversation-cue";
import { ForegroundMessageNotices } from "./foreground-message-notices";
import { PaneSoundsContext } from "./pane-sounds";

function Chat({ conversation }: Readonly<{ conversation: Observable<CueSnapshot> }>) {
  // Puts t1 in sight, without which the watcher would hold back a received cue.
  useShownThread("t1");
  return <ConversationCueWatcher conversation={conversation} threadId="t1" viewerId="me" />;
}

test("a watcher sounds each arrival once, for as long as it is there", async () => {
  const hasFocus = vi.spyOn(document, "hasFocus").mockReturnValue(true);
  onTestFinished(() => void hasFocus.mockRestore());
  const play = vi.fn<CuePlayer>();
  // With no sends and no turn in the snapshot, a new message of ada's can bring no other cue than
  // received.
  const live = (...ids: string[]): CueSnapshot => ({
    status: "live",
    messages: ids.map((id) => ({ id, role: "user", userId: "ada" }) as Message),
    sends: [],
  });
  const conversation = createObservableValue(live("m1"));
  const screen = await render(
    <PaneSoundsContext value={play}>
      <Chat conversation={conversation} />
    </PaneSoundsContext>,
  );
  conversation.set(live("m1", "m2"));
  // The same messages in a new snapshot: the watcher has moved its previous snapshot on to m2, so
  // nothing counts as appended.
  conversation.set(live("m1", "m2"));
  // A toast tells whoever has left.
  hasFocus.mockReturnValue(false);
  // The watcher takes m3 into its previous snapshot even while it stays silent, so the message
  // isn't sounded late once the focus is back.
  conversation.set(live("m1", "m2", "m3"));
  hasFocus.mockReturnValue(true);
  await screen.unmount();
  // Unmounting has ended the subscription, so m4 reaches nobody and the one call for m2 remains.
  conversation.set(live("m1", "m2", "m3", "m4"));
  expect(play.mock.calls).toEqual([["received", "t1"]]);
});

test("a question in an open chat outlasts the reading of that chat and a touch of the window", async () => {
  const hasFocus = vi.spyOn(document, "hasFocus").mockReturnValue(true);
  onTestFinished(() => void hasFocus.mockRestore());
  const nothing = () => {};
  const system = { configure: nothing, show: () => true, clear: nothing, remove: nothing, setBadge: nothing };
  const settings = createObservableValue({
    ...{ enabled: true, pausedUntil: null, sound: true, preview: true, badge: true },
  });
  const { notifications, notices } = createWindowNotices(system, settings, {
    threadInSight,
    callIn: () => undefined,
  });
  // The ids of the notices whose signal hasn't aborted yet, in the order in which they came.
  const standing = new Set<string>();
  notices.foregroundMessages.subscribe(({ notification: { id }, signal }) => {
    standing.add(id);
    signal.addEventListener("abort", () => standing.delete(id));
  });
  // Rendered to bring t1 into sight. No PaneSoundsContext lies around it, so its watcher gets the
  // silent player.
  await render(<Chat conversation={createObservableValue({ status: "live", messages: [], sends: [] })} />);
  const notice = { title: "Tables", body: "At nine?", silent: false };
  // The question is announced although its thread is the one in sight. The plain message belongs
  // to t2, which isn't.
  notifications.show({ ...notice, id: "call-1", threadId: "t1" }, "me", "question");
  notifications.show({ ...notice, id: "m1", threadId: "t2" }, "me");
  expect([...standing]).toEqual(["call-1", "m1"]);

  dispatchEvent(new Event("focus"));
  // Clearing by thread names both threads, yet ends the message alone. The question goes when it
  // is removed by its own id.
  notifications.clear(["t1", "t2"]);
  expect([...standing]).toEqual(["call-1"]);
  notifications.remove(["call-1"]);
  expect([...standing]).toEqual([]);
});

test("a notification becomes a toast that leads to where it came from, until it is taken back", async () => {
  // Without a title, the chat has to be pictured by its other participant, whose name comes from
  // the members below.
  const direct = sampleThread("t1", { kind: "direct", title: "", participantIds: ["me", "ada"] });
  const members = async () => ({ members: [{ id: "ada", username: "ada", displayName: "Ada Lovelace" }] });
  const session = {
    account: { profileId: "me" },
    chat: { threads: { ...sampleStore(sampleList([direct])), members } },
    queryClient: new QueryClient(),
    signal: new AbortController().signal,
  } as unknown as AccountSession;
  const messages = createEmitter<WindowNotice>();
  const play = vi.fn<CuePlayer>();
  const opened: string[] = [];
  // One signal for every notice that tell sends without its own, so a single abort takes back
  // whatever still stands.
  const ending = new AbortController();
  const tell = (notification: WindowNotice["notification"], way: Partial<WindowNotice> = {}) =>
    messages.emit({ notification, toast: "passes", cue: "message", signal: ending.signal, ...way });
  const screen = await render(
    <ToastProvider>
      <ForegroundMessageNotices
        messages={messages}
        session={session}
        play={play}
        onOpenWorkspace={(id) => opened.push(`workspace ${id}`)}
        onOpenThread={(id) => opened.push(`thread ${id}`)}
      />
    </ToastProvider>,
  );

  const asked = { id: "call-1", threadId: "t1", title: "Ada", body: "At nine?", silent: false };
  // A notice with a cue and no toast: it is heard as handRaised, and its words never appear.
  tell(asked, { toast: undefined, cue: "handRaised" });
  tell({ id: "n1", threadId: "t1", title: "Ada", body: "Lunch?", silent: false });
  // The initials of Ada Lovelace show up once the members have loaded, which needs the session's
  // query client around the picture inside the toast.
  await expect.poll(() => document.querySelector("[data-initials=AL]")).not.toBeNull();
  await page.getByText("Lunch?").click();
  // The store doesn't know this thread, so the toast has no picture to draw, but it still opens
  // the thread by its id. Subtitle and body are joined into one line.
  tell({ id: "n2", threadId: "unlisted", title: "Trip", subtitle: "Bo", body: "Booked", silent: false });
  await page.getByText("Bo: Booked").click();
  // Silent, so it gets a toast without a sound, and the calls of play at the end have no entry for
  // it.
  tell({ id: "n3", workspaceId: "w1", title: "Studio", body: "You’re invited", silent: true });
  await page.getByText("You’re invited").click();
  expect(opened).toEqual(["thread t1", "thread unlisted", "workspace w1"]);
  await expect.element(page.getByText("At nine?")).not.toBeInTheDocument();

  tell({ id: "n4", threadId: "t1", title: "Ada", body: "Still there?", silent: false });
  // Under the pointer it would stay.
  await page.getByText("Still there?").hover();
  // The value is shared by the whole module and would otherwise hide words in later tests if this
  // one failed halfway.
  onTestFinished(() => screenIsWatched.set(false));
  // The notice has no subtitle to fall back on, so its words go while the toast itself stays.
  screenIsWatched.set(true);
  await expect.element(page.getByText("Still there?")).not.toBeInTheDocument();
  screenIsWatched.set(false);
  // The words return in the same toast, which shows that it was only hidden and that the abort is
  // what ends it.
  await page.getByText("Still there?").hover();
  ending.abort();
  await expect.element(page.getByText("Still there?")).not.toBeInTheDocument();
  expect(play.mock.calls).toEqual([
    ["handRaised", "t1"],
    ["message", "t1"],
    ["message", "unlisted"],
    ["message", "t1"],
  ]);
  await screen.unmount();
  // The effect must give back its subscription, or a closed window would go on announcing.
  expect(messages.listenerCount()).toBe(0);
});
