/*
 * Plays the sharing of this computer's location against a made-up computer and a played API, and
 * checks which reports go out and what the snapshot and the stored record say afterwards.
 * `startSharing` wires the real reports to the sharing and hands back the mutable `computer`, the
 * list `sent` and the record. A test changes `computer` between calls, and the next reading or
 * request sees it. Tokens can be held back to catch a location just before it leaves.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import type { LocationAccess } from "@/packages/desktop-contract/location";
import { playApi } from "@/renderer/platform/api/testing/play-api";
import type { LocationSharingRecord } from "@/renderer/platform/settings/device-records";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { createLocationReports } from "./location-reports";
import { createLocationSharing, type LocationSharing } from "./location-sharing";

const FIX = { latitude: 52.090712, longitude: 5.121449, accuracy: 34.6, capturedAt: new Date(0) };
/**
 * What FIX looks like on the wire: degrees are rounded to three decimals, 52.090712 to 52.091 and
 * 5.121449 to 5.121, and the accuracy of 34.6 to whole metres, 35.
 */
const PLACE = {
  latitude: 52.091,
  longitude: 5.121,
  horizontal_accuracy_m: 35,
  captured_at: "1970-01-01T00:00:00.000Z",
};

function startSharing(stored: Partial<LocationSharingRecord> = {}) {
  const computer = {
    access: "allowed" as LocationAccess,
    fix: FIX as typeof FIX | undefined,
    reads: 0,
    time: 0,
    isOnline: true,
    // Runs when a request has been recorded but not yet answered, so a test can act in between.
    onSent: () => {},
  };
  const sent: { status: string; [field: string]: unknown }[] = [];
  let handToken: ((token: string) => void) | undefined;
  const record = createObservableValue<LocationSharingRecord>({
    connected: false,
    pendingOff: false,
    ...stored,
  });
  const ending = new AbortController();
  onTestFinished(() => ending.abort());
  const { api } = playApi<(typeof sent)[number]>(({ body }) => {
    // Fails like a request without a network, and leaves nothing in `sent`.
    if (!computer.isOnline) return new TypeError("No network");
    sent.push(body);
    computer.onSent();
    return 204;
  });
  const tokens = { isSlow: false };
  const sharing = createLocationSharing({
    device: {
      access: async () => ({ access: computer.access, reducedAccuracy: false }),
      async read() {
        computer.reads += 1;
        return { access: computer.access, reducedAccuracy: false, fix: computer.fix };
      },
      openSettings: async () => {},
    },
    reports: createLocationReports(api, {
      getToken: async () => (tokens.isSlow ? new Promise((resolve) => (handToken = resolve)) : "token"),
    }),
    record: { ...record, publish: record.set },
    signal: ending.signal,
    // A clock of its own, which a test moves by hand and fake timers don't touch.
    now: () => computer.time,
  });
  return {
    sharing,
    computer,
    sent,
    record,
    ending,
    delayTokens: () => (tokens.isSlow = true),
    async handToken() {
      // Waits until a report has got as far as asking for its token.
      await expect.poll(() => handToken).toBeDefined();
      // Set before the token is given, so that the requests that follow get theirs at once.
      tokens.isSlow = false;
      handToken?.("token");
    },
  };
}

test("while sharing is off, the computer isn't even asked where it is", async () => {
  const { sharing, sent, computer } = startSharing();
  await sharing.refresh();
  await expect(sharing.shareFresh()).rejects.toThrow("Location share failed: access");
  expect([sent, computer.reads]).toEqual([[], 0]);
  // Access is known nonetheless: reading it is apart from reading the place.
  expect(sharing.getSnapshot().access).toBe("allowed");
});

test("the answer to a card switches sharing on, and later reports keep their distance", async () => {
  const { sharing, sent, computer } = startSharing();
  await sharing.answerCard("lisbon", "call");
  expect(sent).toEqual([
    {
      status: "granted_while_in_use",
      reduced_accuracy: false,
      thread_id: "lisbon",
      tool_call_id: "call",
      location: { ...PLACE, source: "permission_grant" },
    },
  ]);
  expect(sharing.getSnapshot()).toMatchObject({ connected: true, reportCount: 1 });
  expect([...sharing.getSnapshot().sharedToolCallIds]).toEqual(["call"]);

  computer.time = 4 * 60_000;
  await sharing.refresh();
  // Four minutes after the card's report is too soon, five is enough, and two refreshes at once
  // still send one.
  expect(sent).toHaveLength(1);
  computer.time = 5 * 60_000;
  await Promise.all([sharing.refresh(), sharing.refresh()]);
  expect(sent).toHaveLength(2);
  expect(sent[1]).toMatchObject({ location: { source: "foreground" } });
});

const answer = (sharing: LocationSharing) => sharing.answerCard("lisbon", "call");

// Each row alters the computer before the card is answered. The last column need only be a part of
// the error's message.
test.each<[string, Partial<ReturnType<typeof startSharing>["computer"]>, string]>([
  ["the system refuses", { access: "denied" }, "Location share failed: access"],
  ["nobody knows where it is", { fix: undefined }, "Location share failed: unavailable"],
  ["there is no network", { isOnline: false }, "API"],
])("a card stays unanswered where %s", async (_, state, message) => {
  const { sharing, sent, computer } = startSharing();
  Object.assign(computer, state);
  await expect(answer(sharing)).rejects.toThrow(message);
  expect(sent).toEqual([]);
  expect(sharing.getSnapshot().sharedToolCallIds.size).toBe(0);
});

test("who stops sharing while a location waits to go out has stopped it", async () => {
  const { sharing, sent, delayTokens, handToken } = startSharing();
  delayTokens();
  // The failures are caught right away, since the cards can reject before anything awaits them.
  const [first, second] = [answer(sharing), sharing.answerCard("lisbon", "other")].map((sharing) =>
    sharing.catch((error: Error) => error.message),
  );
  // The person stops before any token was handed out. The reports ask `isWanted` after the token
  // has come, and by then the location is no longer wanted.
  const stopped = sharing.disconnect();
  await handToken();
  await stopped;
  expect(await Promise.all([first, second])).toEqual(Array(2).fill("Location share failed: access"));
  expect(sent).toEqual([{ status: "sharing_off", reduced_accuracy: false }]);
  expect(sharing.getSnapshot()).toMatchObject({ connected: false, pendingOff: false });
});

test("a card isn't answered by a location that was on its way when the person stopped sharing", async () => {
  const { sharing, sent, computer } = startSharing();
  computer.onSent = () => {
    // Reset first, as the report of the end calls `onSent` too and would otherwise disconnect
    // again.
    computer.onSent = () => {};
    void sharing.disconnect();
  };
  await expect(answer(sharing)).rejects.toThrow("Location share failed: access");
  await expect.poll(() => sent.map(({ status }) => status)).toEqual(["granted_while_in_use", "sharing_off"]);
  expect(sharing.getSnapshot()).toMatchObject({ connected: false, sharedToolCallIds: new Set() });
});

test("the service hears of the end once it can be reached, also after a restart", async () => {
  const { sharing, computer, record } = startSharing({ connected: true });
  computer.isOnline = false;
  await sharing.disconnect();
  expect(record.getSnapshot()).toEqual({ connected: false, pendingOff: true });

  // A second sharing that begins with the record the first one left behind; `pendingOff` tells it
  // that the end is still to be reported.
  const restarted = startSharing(record.getSnapshot());
  await restarted.sharing.refresh();
  expect(restarted.sent).toEqual([{ status: "sharing_off", reduced_accuracy: false }]);
  expect(restarted.record.getSnapshot().pendingOff).toBe(false);
});

test("the service hears of the end by itself, though nobody comes back to the window", async () => {
  // Comes before the sharing starts, so that its retries run on the fake timers.
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { sharing, sent, computer } = startSharing({ connected: true });
  computer.isOnline = false;
  await sharing.disconnect();
  await vi.advanceTimersByTimeAsync(10_000);
  computer.isOnline = true;
  await vi.advanceTimersByTimeAsync(10_000);
  expect(sent).toEqual([{ status: "sharing_off", reduced_accuracy: false }]);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(sent).toHaveLength(1);
});

test("nothing goes out once the session has ended", async () => {
  const { sharing, sent, ending, record } = startSharing();
  ending.abort(new Error("The session has ended"));
  // Ends quietly, while the card below fails with the reason of the abort and leaves sharing
  // switched off.
  await sharing.refresh();
  await expect(answer(sharing)).rejects.toThrow("The session has ended");
  expect([sent, record.getSnapshot().connected]).toEqual([[], false]);
});
