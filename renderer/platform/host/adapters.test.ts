/*
 * Runs the page's host adapters against a fake bridge and checks both directions of traffic. A
 * test scripts the host's answers, pushes events with `emit` or `signal`, and then compares the
 * recorded requests with what the adapter shows its callers. Answers come back through promises,
 * so a test that depends on one awaits `answersArrived` or the call itself before it looks. Where
 * an adapter uses the browser directly, as for screen capture and reserved pages, the test stubs
 * that global instead.
 */
import { afterEach, describe, expect, test, vi } from "vitest";
import type { NativeFocusFilter } from "@/packages/desktop-contract/native";
import type { OpenedPhoto } from "@/packages/desktop-contract/photo-library";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { adaptAppViews } from "./app-views";
import { adaptCallSystem } from "./call-window";
import { adaptCaptureShortcut } from "./capture";
import { adaptDisplayCapture } from "./display-capture";
import { answersArrived, createFakeBridge, pendingAnswer } from "./fake-bridge";
import { adaptMenuBar } from "./menu-bar";
import { adaptFocusFilter, adaptNativeSurfaces } from "./native-surfaces";
import { adaptPhotoLibrary } from "./photo-library";
import { reserveBrowserPage } from "./reserved-page";
import { adaptArrival, adaptUpdateRequirement } from "./updates";

const refuse = () => Promise.reject(new Error("Refused"));

// The stubbed `navigator` and `window` would otherwise stay in place for the tests that follow.
afterEach(() => vi.unstubAllGlobals());

describe("an app view", () => {
  // The adapter draws a random id for a view, so the fake host notes it when asked to open one.
  // That request goes out before `open` returns, which is why the id can be read without a wait.
  // Answers passed in come last and replace the default.
  function openView(answers = {}) {
    const opened: string[] = [];
    const host = createFakeBridge({
      answers: { openAppView: async ({ viewId }) => void opened.push(viewId), ...answers },
    });
    const view = adaptAppViews(host.bridge)?.open("app", "https://apps.example/frame?a=1", true);
    return { ...host, view, viewId: opened[0] ?? "" };
  }

  test("holds one e-mail review at a time, and leaves no app waiting", () => {
    const { view, viewId, emit, requests } = openView();
    const ask = (requestId: string) =>
      emit("onAppViewEmailReview", { viewId, requestId, confirmationToken: "t" });
    ask("first");
    // The first review is still unanswered, so this one is turned down with "review_busy" and the
    // first stays on show.
    ask("second");
    expect(view?.getEmailReview()?.requestId).toBe("first");
    view?.answerEmailReview("first", { status: "failed", errorCode: "no", errorMessage: "No" });
    expect(view?.getEmailReview()).toBeUndefined();
    view?.close();
    // The second close finds the view already forgotten and sends nothing, so the list below holds
    // a single "closeAppView".
    view?.close();
    // The host may still report a review for a view that is gone. It gets
    // "confirmation_unavailable", since an app without an answer would go on waiting.
    ask("third");

    // The address keeps its own query, a=1, and gains the two parameters that tell the app's
    // runtime how it is hosted.
    const url = "https://apps.example/frame?a=1&desktop=1&nativeEmailReview=1";
    const answer = ["answerAppViewEmailReview", viewId];
    expect(requests).toEqual([
      ["openAppView", { viewId, appId: "app", widget: true, url }],
      [...answer, "second", { status: "cancelled", reason: "review_busy" }],
      [...answer, "first", { status: "failed", error_code: "no", error_message: "No" }],
      ["closeAppView", viewId],
      [...answer, "third", { status: "cancelled", reason: "confirmation_unavailable" }],
    ]);
  });

  test("forgets its picture and its review when it loads again, and fails with a refused request", async () => {
    const { view, viewId, emit, logged } = openView({ placeAppView: refuse });
    emit("onAppViewState", { viewId, state: "revealing", image: "picture" });
    // This change brings no picture, so the one from "revealing" is kept.
    emit("onAppViewState", { viewId, state: "ready" });
    emit("onAppViewEmailReview", { viewId, requestId: "r", confirmationToken: "t" });
    expect([view?.getState(), view?.getImage()]).toEqual(["ready", "picture"]);
    // Going from "ready" to "loading" means another document, so picture and review are dropped
    // together. A repeated "loading" would keep the review, which may already belong to the new
    // document.
    emit("onAppViewState", { viewId, state: "loading" });
    expect([view?.getImage(), view?.getEmailReview()]).toEqual([undefined, undefined]);

    // The refusal arrives later as a rejected promise. It marks the view as failed and is logged,
    // because the view is still open.
    view?.place(undefined, false);
    await answersArrived();
    expect([view?.getState(), logged]).toEqual(["failed", ["The app view failed"]]);
  });
});

describe("a value that the host holds", () => {
  test("is not set back by an answer that a change overtook", async () => {
    const answer = pendingAnswer<NativeFocusFilter>();
    const { bridge, emit } = createFakeBridge({ answers: { getNativeFocusFilter: () => answer.promise } });
    const focus = adaptFocusFilter(bridge);
    // The change comes in before the answer is given, so the answer is the older news although it
    // arrives last. Taking it would put "old" back over "new".
    emit("onNativeFocusFilterChanged", { threadIds: ["new"] });
    answer.give({ threadIds: ["old"] });
    await answersArrived();
    expect(focus?.getSnapshot()).toEqual({ threadIds: new Set(["new"]) });
  });

  test("is read once for all subscribers, and again after a failure", async () => {
    // The first read is refused and later ones give "Alt+K", so the two rounds below see first
    // nothing and then the value.
    const getCaptureShortcut = vi.fn(async () => "Alt+K").mockImplementationOnce(refuse);
    const { bridge } = createFakeBridge({
      answers: { getCaptureShortcut, setCaptureShortcut: async (chord) => (chord ? "taken" : "saved") },
    });
    const shortcut = adaptCaptureShortcut(bridge);
    for (const expected of [undefined, "Alt+K"]) {
      // Two subscribers in each of two rounds make four subscriptions but two reads: the pair
      // shares one, and the failed read isn't kept as a result.
      shortcut?.subscribe(() => {});
      shortcut?.subscribe(() => {});
      await answersArrived();
      expect(shortcut?.getSnapshot()).toBe(expected);
    }
    expect(getCaptureShortcut).toHaveBeenCalledTimes(2);

    // The fake host answers "taken" to any chord, so "unsupported" can only be the adapter's own
    // verdict.
    expect(await shortcut?.set("Mod+Control+Alt+Shift+Meta+K")).toBe("unsupported");
    // A chord that wasn't saved leaves the old one in the snapshot. Null clears the shortcut and,
    // once saved, shows as null, which differs from the undefined of a value not read yet.
    expect([await shortcut?.set("Alt+J"), shortcut?.getSnapshot()]).toEqual(["taken", "Alt+K"]);
    expect([await shortcut?.set(null), shortcut?.getSnapshot()]).toEqual(["saved", null]);
  });
});

test("a host that can't tell of updates blocks nobody", async () => {
  const { bridge, logged } = createFakeBridge({
    answers: { getUpdateRequired: refuse, takeArrival: refuse },
  });
  const requirement = adaptUpdateRequirement(bridge);
  requirement.subscribe(() => {});
  const takeArrival = adaptArrival(bridge);
  // Both calls return the very same promise, so a second caller shares the first one's answer,
  // here null after the refusal.
  expect(takeArrival?.()).toBe(takeArrival?.());
  await answersArrived();
  // The refused question about updates counts as "not required" and is logged; the refused arrival
  // leaves no entry in the log.
  expect([requirement.getSnapshot(), await takeArrival?.(), logged]).toEqual([
    false,
    null,
    ["Could not ask whether an update is required"],
  ]);
});

test("an update that is asked for in two places begins once", async () => {
  const { bridge, requests } = createFakeBridge();
  const requirement = adaptUpdateRequirement(bridge);
  // The second call joins the update in progress. Once that has settled, a further call makes a
  // new request, which brings the count to 2.
  await Promise.all([requirement.update(), requirement.update()]);
  expect(requests).toHaveLength(1);
  await requirement.update();
  expect(requests).toHaveLength(2);
});

test("the menu gets a state that it can show, and lets go when the page detaches", () => {
  const { bridge, requests } = createFakeBridge();
  const menuBar = adaptMenuBar(bridge);
  const detach = menuBar?.attach(() => {});
  const keys = { find: "Mod+F", pin: "Mod+Ü" };
  // A key that the menu can't take becomes null while its neighbour stays, and the title of 300
  // characters is cut to 200.
  menuBar?.show({ keys, enabled: new Set(["find"] as const), on: [], title: "x".repeat(300) });
  detach?.();
  expect(requests).toMatchObject([
    ["setMenuState", { keys: { find: "Mod+F", pin: null }, enabled: ["find"], title: "x".repeat(200) }],
    ["setMenuState", null],
  ]);
});

test("a call hears when its window or the computer is closed, and not when either is back", () => {
  const { bridge, emit, signal, listenerCount } = createFakeBridge();
  const onClosed = vi.fn();
  const stop = adaptCallSystem(bridge)?.onClosed(onClosed);
  signal("onWindowClosed");
  // Falling asleep counts like a closed window, and waking doesn't, so three events make two
  // calls.
  emit("onSleepChanged", true);
  emit("onSleepChanged", false);
  expect(onClosed).toHaveBeenCalledTimes(2);
  stop?.();
  // One stop has to release the listeners for both the window and sleep.
  expect(listenerCount()).toBe(0);
});

describe("the native surfaces", () => {
  test("hear the intents that waited, and answer a send that failed", async () => {
    const { bridge, emit, requests } = createFakeBridge({
      capabilities: [],
      answers: {
        // The waiting intent is delivered while the host is being told that the page is ready. It
        // is heard only if the adapter listens before it says so.
        async nativeIntentsReady() {
          emit("onNativeIntent", { kind: "open-thread", threadId: "t" });
        },
      },
    });
    // One mock stands behind four handlers, so its calls show the order across kinds of intent as
    // well as the arguments.
    const open = vi.fn();
    adaptNativeSurfaces(bridge)?.observe({
      openThread: open,
      openGroupLink: open,
      openLink: open,
      markRead: open,
      send: refuse,
    });
    const id = crypto.randomUUID();
    emit("onNativeIntent", { kind: "open-thread", threadId: "t", notification: {} });
    emit("onNativeIntent", { kind: "open-group-link", token: "g", call: true });
    emit("onNativeIntent", {
      kind: "send",
      request: { id, target: { kind: "main" }, text: "Hi", attachments: [] },
    });
    await answersArrived();
    expect(open.mock.calls).toEqual([["t"], ["t", { notification: {} }], ["g", { call: true }]]);
    // The host waits under the request's id, so a send that rejects must still be answered, with
    // "failed" as its outcome.
    expect(requests.at(-1)).toEqual(["answerNativeRequest", id, { outcome: "failed" }]);
  });

  test("clear more notifications than one request takes, and tell of a blocked one", async () => {
    const sizes: number[] = [];
    const { bridge } = createFakeBridge({
      capabilities: ["notifications"],
      answers: {
        clearNotifications: async (ids) => void sizes.push(ids.length),
        showNotification: async () => "blocked",
      },
    });
    const surfaces = adaptNativeSurfaces(bridge);
    const onBlocked = vi.fn();
    surfaces?.notificationPermission?.onBlocked(onBlocked);
    // 1201 ids go out as 500, 500 and 201, so the remainder gets a request of its own.
    surfaces?.notifications?.clear(Array.from({ length: 1201 }, (_, index) => `t${index}`));
    surfaces?.notifications?.show({ id: "n", threadId: "t", title: "Ana", body: "Hi", silent: true }, "u1");
    await answersArrived();
    expect(sizes).toEqual([500, 500, 201]);
    expect(onBlocked).toHaveBeenCalledOnce();
  });
});

test("display captures take turns, and one without video leaves nothing running or armed", async () => {
  const sound = { stop: vi.fn() };
  // `getTracks` leaves the sound out, so a stop of the sound is counted only when it was reached
  // through `getAudioTracks`.
  const stream = (video: object[]) => ({
    getAudioTracks: () => [sound],
    getVideoTracks: () => video,
    getTracks: () => video,
    removeTrack() {},
  });
  const screen = stream([{}]);
  // The first capture gets a stream without video and must fail; the second gets the real screen.
  const getDisplayMedia = vi.fn(async () => screen).mockResolvedValueOnce(stream([]));
  vi.stubGlobal("navigator", { mediaDevices: { getDisplayMedia } });
  const { bridge, requests } = createFakeBridge();
  const display = adaptDisplayCapture(bridge);

  expect(await Promise.allSettled([display?.capture("one"), display?.capture("two")])).toEqual([
    { status: "rejected", reason: new Error("No screen video was captured.") },
    { status: "fulfilled", value: screen },
  ]);
  // The second "prepare" follows the first "cancel", so the captures don't overlap, and the host
  // is disarmed after a success as well as after a failure.
  const turn = ["prepareDisplayCapture", "cancelDisplayCapture"];
  expect(requests.map(([name]) => name)).toEqual([...turn, ...turn]);
  expect(sound.stop).toHaveBeenCalledTimes(2);
});

test("four photos open at a time, and an aborted one gives up its turn but not the host's work", async () => {
  const answer = pendingAnswer<OpenedPhoto>();
  const { bridge, requests } = createFakeBridge({ answers: { openPhoto: () => answer.promise } });
  const library = adaptPhotoLibrary(bridge);
  const removed = new AbortController();
  const outcomes = Promise.allSettled(
    [..."abcdef"].map((id) => library?.open(id, "ae".includes(id) ? removed.signal : NEVER_ABORTED)),
  );
  const asked = () => requests.map(([, id]) => id).join("");
  removed.abort();
  await answersArrived();
  // The aborted a still holds its place, because the host goes on working on it. Had it been
  // freed, f would have been asked for by now.
  expect(asked()).toBe("abcd");

  answer.give({ filename: "photo.jpg", bytes: new Uint8Array(1) });
  const aborted = { reason: removed.signal.reason };
  // The host's answer carries a name and bytes but no type, so the adapter supplies "image/jpeg".
  const opened = { value: { name: "photo.jpg", type: "image/jpeg" } };
  expect(await outcomes).toMatchObject([aborted, opened, opened, opened, aborted, opened]);
  // The answer frees the places; e is passed over without a request, and f goes next.
  expect(asked()).toBe("abcdf");
});

test("a page reserved in a browser is cut off from the client, and shows only web addresses", () => {
  // The opener starts as an object, so the null found at the end shows that the link back was cut.
  const blank = { opener: {}, closed: false, location: { replace: vi.fn() } };
  vi.stubGlobal("window", { open: () => blank });
  const page = reserveBrowserPage();
  // A refused address gives false and navigates nowhere, and the reserved page can still take the
  // next one.
  expect([page.open("javascript:steal()"), page.open("https://pay.example/")]).toEqual([false, true]);
  expect([blank.opener, blank.location.replace.mock.calls]).toEqual([null, [["https://pay.example/"]]]);
});
