/*
 * Drives app frames against played host views and a counting credential issuer, under fake timers,
 * so that minutes of loading and renewing pass at once. A test changes the newest view through
 * `latest()`, moves the clock, and then reads the frame's state and the list of views the host was
 * asked for. The last test does the same one level up, with frames that are prepared before anyone
 * opens them, handed over and given back.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { AppPrincipal } from "@/renderer/apps/records/app-record";
import { playAppViews } from "@/renderer/apps/testing/played-app-views";
import { type AppFrame, createAppFrame } from "./app-frame";
import { createPreparedAppFrame } from "./prepared-app-frame";

const MINUTE_MS = 60_000;
const BOX = { x: 10, y: 20, width: 300, height: 400, radius: 12 };
const FRAME_URL = "https://apps.example/list";

// Has to come before a frame is created, since that reads the clock and sets timers straight away.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("replaces a view that fails or stays loading in sight, and gives up after the third", async () => {
  const { frame, views, latest } = await openFrame();
  const states: string[] = [];
  frame.subscribe(() => states.push(frame.getState()));
  // Out of sight an app may take its time.
  frame.place(BOX, false);
  // Ten minutes also pass the renewal at eight, which is why the replacement view below carries
  // "token-2".
  await vi.advanceTimersByTimeAsync(10 * MINUTE_MS);
  expect(views).toHaveLength(1);

  frame.place(BOX, true);
  // Being shown starts the 40 seconds a view may load. The first view is replaced at 40 and its
  // successor would be at 80, so after 60 there are two.
  await vi.advanceTimersByTimeAsync(MINUTE_MS);
  expect(views).toHaveLength(2);
  expect(views[0]).toMatchObject({ isClosed: true });
  expect(latest()).toMatchObject({ token: "token-2", box: BOX, isShown: true, isClosed: false });

  latest().change({ state: "ready" });
  await vi.advanceTimersByTimeAsync(MINUTE_MS);
  latest().change({ state: "failed" });
  expect(views).toHaveLength(3);
  expect(frame.getState()).toBe("loading");
  // The third view is the last one allowed, so this failure ends the frame instead of opening a
  // fourth.
  latest().change({ state: "failed" });
  expect(frame.getState()).toBe("failed");
  // The two failures that were mended show up as "loading": subscribers hear "failed" only when
  // the frame gives up.
  expect(states).toEqual(["loading", "ready", "loading", "failed"]);
  expect(views.map((view) => view.isClosed)).toEqual([true, true, true]);
});

test("renews the credential ahead of its end, tries again while it holds, and then gives up", async () => {
  const { frame, latest, principal } = await openFrame();
  latest().change({ state: "ready" });
  expect(latest().token).toBe("token-1");
  // A credential of ten minutes is renewed two minutes ahead, at eight, so at seven and a half the
  // first still stands.
  await vi.advanceTimersByTimeAsync(7.5 * MINUTE_MS);
  expect(latest().token).toBe("token-1");

  principal.mockRejectedValueOnce(new Error("Offline"));
  await vi.advanceTimersByTimeAsync(1.1 * MINUTE_MS);
  expect(latest().token).toBe("token-2");

  principal.mockRejectedValue(new Error("Offline"));
  // The second credential came soon after minute 8, so its renewal starts soon after 16 and may go
  // on failing for two minutes. At 17 the app still runs; by 18 the next pause would reach the
  // limit, and the frame fails.
  await vi.advanceTimersByTimeAsync(8.4 * MINUTE_MS);
  expect(frame.getState()).toBe("ready");
  await vi.advanceTimersByTimeAsync(MINUTE_MS);
  expect(frame.getState()).toBe("failed");
  const asked = principal.mock.calls.length;
  await vi.advanceTimersByTimeAsync(60 * MINUTE_MS);
  expect(principal).toHaveBeenCalledTimes(asked);
});

test("an app that is open when the computer wakes gets a new credential as soon as there is a network", async () => {
  const { frame, latest, principal } = await openFrame();
  latest().change({ state: "ready" });
  principal.mockRejectedValueOnce(new Error("Offline"));
  // Moves the clock without firing timers, as a sleep does. The credential has long ended by now,
  // but the time for new attempts counts from the first of them, so one refusal doesn't end the
  // app.
  vi.setSystemTime(Date.now() + 60 * MINUTE_MS);
  await vi.advanceTimersByTimeAsync(5000);
  expect([frame.getState(), latest().token]).toEqual(["ready", "token-1"]);
  await vi.advanceTimersByTimeAsync(5000);
  expect([frame.getState(), latest().token]).toEqual(["ready", "token-2"]);
});

test("asks for nothing in a hurry when a credential has hardly any time, and nothing at all once it is left", async () => {
  const { life, latest, principal } = await openFrame(1000);
  await vi.advanceTimersByTimeAsync(MINUTE_MS);
  // The renewal time already lies in the past, so the minimum delay of five seconds applies: one
  // request at the start and twelve in the minute make 13.
  expect(principal.mock.calls.length).toBeLessThan(15);
  life.abort();
  const asked = principal.mock.calls.length;
  await vi.advanceTimersByTimeAsync(MINUTE_MS);
  expect(principal).toHaveBeenCalledTimes(asked);
  expect(latest().isClosed).toBe(true);
});

test("an app without a credential fails at once", async () => {
  const { host, views } = playAppViews();
  const frame = createAppFrame({
    appId: "list",
    frameUrl: FRAME_URL,
    host,
    principal: () => Promise.reject(new Error("Refused")),
    signal: new AbortController().signal,
  });
  await vi.advanceTimersByTimeAsync(0);
  expect(frame.getState()).toBe("failed");
  // A refused first credential isn't tried again, nor is the view replaced, though two more opens
  // were left.
  expect(views).toMatchObject([{ isClosed: true }]);
});

test("a prepared app is handed over and taken back", async () => {
  const { host, views, latest } = playAppViews();
  const prepared = createPreparedAppFrame({ host, principal: issuePrincipal(10 * MINUTE_MS) });
  prepared.prepare("list", FRAME_URL);
  expect(prepared.take("clock", FRAME_URL)).toBeUndefined();
  // The app has changed since then.
  const taken = prepared.take("list", `${FRAME_URL}?v=2`);
  expect(latest().updates).toEqual([`${FRAME_URL}?v=2`]);
  expect(prepared.take("list", FRAME_URL)).toBeUndefined();
  taken?.frame.place(BOX, true);
  // Stays below the 40 seconds after which a shown view that still loads would be replaced.
  await vi.advanceTimersByTimeAsync(30_000);
  expect(latest()).toMatchObject({ isClosed: false, isShown: true });

  taken?.giveBack();
  taken?.giveBack();
  expect(latest()).toMatchObject({ isClosed: false, isShown: false, box: undefined });
  expect(prepared.take("list", FRAME_URL)?.frame).toBe(taken?.frame);

  // Meanwhile the person has pointed at another app.
  prepared.prepare("clock", FRAME_URL);
  taken?.giveBack();
  // Giving back the old app neither opens a view nor pushes out the one prepared since.
  expect(views).toHaveLength(2);
  await vi.advanceTimersByTimeAsync(MINUTE_MS);
  expect(latest()).toMatchObject({ appId: "clock", isClosed: true });

  // The host keeps it for all windows, with what the person did in it.
  prepared.prepare("used", FRAME_URL);
  const used = prepared.take("used", FRAME_URL);
  latest().change({ state: "ready" });
  used?.giveBack();
  expect(latest()).toMatchObject({ appId: "used", isClosed: true });

  prepared.prepare("late", FRAME_URL);
  // Three failures use up the frame's opens, and a frame that has given up isn't handed over.
  for (let opened = 0; opened < 3; opened += 1) latest().change({ state: "failed" });
  expect(prepared.take("late", FRAME_URL)).toBeUndefined();

  // An app that is out when the preparing stops can't be kept on its return, so it closes.
  prepared.prepare("last", FRAME_URL);
  const last = prepared.take("last", FRAME_URL);
  prepared.stop();
  last?.giveBack();
  expect(latest()).toMatchObject({ appId: "last", isClosed: true });
});

async function openFrame(lifetimeMs = 10 * MINUTE_MS) {
  const played = playAppViews();
  const principal = issuePrincipal(lifetimeMs);
  const life = new AbortController();
  const frame: AppFrame = createAppFrame({
    appId: "list",
    frameUrl: FRAME_URL,
    host: played.host,
    principal,
    signal: life.signal,
  });
  // Lets the first credential arrive, so that tests start with "token-1" set.
  await vi.advanceTimersByTimeAsync(0);
  return { frame, life, principal, ...played };
}

/** Counts what it issues: the second credential is "token-2". */
function issuePrincipal(lifetimeMs: number) {
  let count = 0;
  // A mocked rejection bypasses this function and leaves the count alone, so the first success
  // after a refusal is still "token-2".
  const principal = vi.fn(async (appId: string): Promise<AppPrincipal> => {
    count += 1;
    return { appId, token: `token-${count}`, expiresAt: new Date(Date.now() + lifetimeMs) };
  });
  return principal;
}
