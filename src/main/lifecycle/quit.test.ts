/*
 * Drives the quit handling with an event emitter in place of the app, whose `quit` sends the
 * runtime's events in their order and counts in `ends` how often the process would have ended.
 * Saving and settling stay open until a test finishes them, so it can look at the client in
 * between. Time is faked, so the limits of 15 and 10 seconds pass at once, and advancing by 0 only
 * lets pending promises go on.
 */
import { EventEmitter } from "node:events";
import type { App, AutoUpdater } from "electron";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { handleQuit } from "./quit";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

function setUp(finishPages: (until: number) => Promise<void> = async () => {}) {
  const emitter = new EventEmitter();
  const updater = new EventEmitter();
  const ends = vi.fn();
  let isObjecting = false;
  // A held quit stops at "before-quit". One that a page objects to gets past it but never reaches
  // "will-quit", so the handler has to try again later.
  const quit = () => {
    let isHeld = false;
    const preventDefault = () => {
      isHeld = true;
    };
    emitter.emit("before-quit", { preventDefault });
    if (isHeld || isObjecting) return;
    emitter.emit("will-quit");
    ends();
  };
  let finishSave = () => {};
  const save = vi.fn(() => new Promise<void>((resolve) => (finishSave = resolve)));
  // Settling is told twice, and each time this becomes the resolver of a new promise. An earlier
  // one can't finish the second round.
  let settleSystemLists = () => {};
  const onSessionEnd = vi.fn(() => expect(ends).not.toHaveBeenCalled());
  const startNextRun = vi.fn();
  const askAboutUnsaved = vi.fn<() => Promise<boolean> | undefined>();
  const handled = handleQuit({
    app: Object.assign(emitter, { quit }) as unknown as App,
    updater: updater as unknown as AutoUpdater,
    run: { quit: () => {} },
    // Fails in every test, so each quit here also shows that pages which can't be saved don't hold
    // it up.
    savePages: () => Promise.reject(new Error("The disk is full")),
    finishPages,
    askAboutUnsaved,
    startNextRun,
    keepsRunning: () => true,
  });
  handled.onSaving(save);
  handled.onSettling(() => new Promise((resolve) => (settleSystemLists = resolve)));
  handled.onSessionEnd(onSessionEnd);
  // Takes a quit through both rounds. The first pass finishes the save and the first settling, the
  // time step lets the handler ask again, and the second pass answers that. Without it the phase
  // would stay at "saving".
  const settle = async () => {
    finishSave();
    settleSystemLists();
    await vi.advanceTimersByTimeAsync(0);
    // What came meanwhile.
    settleSystemLists();
    await vi.advanceTimersByTimeAsync(0);
    expect(handled.phase()).toBe("ready");
  };
  const openWindow = ({ objects = false } = {}) => {
    // Holds for the whole played app, not for one window: opening another window without `objects`
    // lifts the objection.
    isObjecting = objects;
    const window = Object.assign(new EventEmitter(), {
      hide: vi.fn(),
      isFullScreen: () => false,
      // A destroyed window can't object any more, so the next quit goes through.
      destroy() {
        isObjecting = false;
      },
    });
    emitter.emit("browser-window-created", {}, window);
    return window;
  };
  // Asks a newly opened window, and tells whether the handler held the session's end back.
  const endSession = (page?: { objects: boolean }) => {
    const preventDefault = vi.fn();
    openWindow(page).emit("query-session-end", { preventDefault });
    return preventDefault.mock.calls.length > 0;
  };
  return {
    ...{ ...handled, quit, updater, ends, save, settle, openWindow, endSession, onSessionEnd },
    startNextRun,
    askAboutUnsaved,
    // Looks the resolver up when it is called. Handing out `finishSave` itself would give away the
    // empty function from before the save began.
    finishSave: () => finishSave(),
  };
}

test("a quit waits for what has to be saved, however often it is asked for, and then happens once", async () => {
  const { quit, ends, save, settle, startNextRun } = setUp();
  quit();
  // Is held back like the first, but begins nothing, since a quit is already under way.
  quit();
  expect(ends).not.toHaveBeenCalled();
  await settle();
  expect([ends.mock.calls.length, save.mock.calls.length]).toEqual([1, 1]);
  expect(startNextRun).not.toHaveBeenCalled();
});

test("a service that never answers holds a quit only once", async () => {
  const start = Date.now();
  // Answers only at its deadline. Both rounds get the same one, so the second waits 0 ms and the
  // total is 15,000 ms, not 30,000.
  const { quit, settle, ends } = setUp(
    (until) => new Promise((resolve) => setTimeout(resolve, until - Date.now())),
  );
  quit();
  await vi.advanceTimersByTimeAsync(14_000);
  expect(ends).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1000);
  await settle();
  expect([ends.mock.calls.length, Date.now() - start]).toEqual([1, 15_000]);
});

test("a quit that would take a half-filled form along happens only once the person agrees", async () => {
  const { quit, restart, ends, phase, openWindow, settle, startNextRun, askAboutUnsaved } = setUp();
  const window = openWindow();
  askAboutUnsaved.mockResolvedValueOnce(false);
  restart();
  // The question is still open, so this second quit doesn't ask again.
  quit();
  await vi.advanceTimersByTimeAsync(0);
  expect([phase(), window.hide.mock.calls.length, askAboutUnsaved.mock.calls.length]).toEqual([
    "running",
    0,
    1,
  ]);
  // The refusal has also dropped the restart, so the quit that is agreed to now starts no further
  // run.
  askAboutUnsaved.mockResolvedValueOnce(true);
  quit();
  await vi.advanceTimersByTimeAsync(0);
  expect(window.hide).toHaveBeenCalled();
  await settle();
  expect(ends).toHaveBeenCalledOnce();
  expect(startNextRun).not.toHaveBeenCalled();
});

test("a client that quits shows no window any more, and follows anew for whoever asks for it", async () => {
  const { quit, leavesToNextRun, openWindow, settle, startNextRun } = setUp();
  const window = openWindow();
  window.emit("show");
  // While the client runs, the link is neither taken nor remembered.
  expect([leavesToNextRun("first"), window.hide.mock.calls.length]).toEqual([false, 0]);
  quit();
  expect(window.hide).toHaveBeenCalledTimes(1);
  window.emit("show");
  expect(window.hide).toHaveBeenCalledTimes(2);
  // The latest link replaces the one before, and a request without a link keeps it, so "maya" is
  // what remains.
  expect([leavesToNextRun("lisbon"), leavesToNextRun("maya"), leavesToNextRun()]).toEqual([true, true, true]);
  expect(startNextRun).not.toHaveBeenCalled();
  await settle();
  expect(startNextRun.mock.calls).toEqual([[{ link: "maya" }]]);
});

test("a page that objects to its end can't keep a client that nobody sees", async () => {
  const { restart, ends, settle, startNextRun, openWindow } = setUp();
  openWindow({ objects: true });
  restart();
  await settle();
  // The client is ready, but its quit was stopped by the page. After 10 seconds the windows are
  // destroyed and it quits again.
  expect(ends).not.toHaveBeenCalled();
  await vi.runAllTimersAsync();
  expect([ends.mock.calls.length, startNextRun.mock.calls.length]).toEqual([1, 1]);

  // Nor after a log-off that the person has called off.
  const other = setUp();
  // This way skips the settling and the question, yet sets the same 10 seconds going.
  other.endSession({ objects: true });
  other.finishSave();
  await vi.advanceTimersByTimeAsync(0);
  expect(other.ends).not.toHaveBeenCalled();
  await vi.runAllTimersAsync();
  expect(other.ends).toHaveBeenCalledOnce();
});

test("an update saves once, before its quit, and starts the next run itself", async () => {
  const { quit, updater, ends, save, phase, leavesToNextRun, settle, startNextRun } = setUp();
  updater.emit("before-quit-for-update");
  expect(phase()).toBe("saving");
  expect(leavesToNextRun()).toBe(true);
  await settle();
  // The event for an update only saves. The updater quits by itself, so the handler must not do it
  // here.
  expect(ends).not.toHaveBeenCalled();
  // The second event gets the promise of the first, so nothing is saved again, and the quit after
  // it passes because the phase is "ready".
  updater.emit("before-quit-for-update");
  quit();
  expect([ends.mock.calls.length, save.mock.calls.length]).toEqual([1, 1]);
  expect(startNextRun).not.toHaveBeenCalled();
});

test.each([[true], [false]])("an installer that takes over (%s) ends the client", async (takesOver) => {
  const { quit, onLeaving, leavesToNextRun, ends, settle, startNextRun } = setUp();
  const leave = vi.fn(() => takesOver);
  onLeaving(leave);
  quit();
  // Comes after the quit has begun, so a next run is wanted, and the installer is told so with
  // `true`.
  leavesToNextRun();
  await settle();
  expect(leave.mock.calls).toEqual([[true]]);
  // If the installer takes over, the handler doesn't quit at all and leaves the end to it. If not,
  // the client quits and starts the next run as usual.
  expect([ends, startNextRun].map(({ mock }) => mock.calls.length)).toEqual(takesOver ? [0, 0] : [1, 1]);
});

test("the end of a Windows session waits for what has to be saved, and for nothing that takes longer", async () => {
  const { quit, endSession, ends, save, finishSave, onSessionEnd, leavesToNextRun, startNextRun } = setUp();
  quit();
  leavesToNextRun();
  // The second window is held back as well, but doesn't start the work again.
  expect([endSession(), endSession()]).toEqual([true, true]);
  expect(ends).not.toHaveBeenCalled();
  // The settling is never finished here. Only the save is, and that is enough for a session's end.
  finishSave();
  await vi.advanceTimersByTimeAsync(0);
  // The quit and the session's end share one save. A next run was asked for, but isn't started,
  // since Windows would end it.
  expect([ends, save, onSessionEnd, startNextRun].map(({ mock }) => mock.calls.length)).toEqual([1, 1, 1, 0]);
  // Everything is saved by now, so a further window lets the session go.
  expect(endSession()).toBe(false);
});
