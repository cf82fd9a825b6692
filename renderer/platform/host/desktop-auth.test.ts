/*
 * Checks how the desktop identity adapter merges two sources that can arrive in either order: the
 * answers to its own requests and the auth events that the host publishes. The fake bridge lets a
 * test hold an answer back, emit events meanwhile, and then look at which state won. Other tests
 * cover aborts, the translation of failures, the service's time, and a window that can't sign
 * anybody in or out.
 */
import { expect, test, vi } from "vitest";
import type { AuthSnapshot } from "@/packages/desktop-contract/shared-records";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { adaptDesktopAuth } from "./desktop-auth";
import { answersArrived, createFakeBridge, pendingAnswer } from "./fake-bridge";

const binding = { identity: { uid: "u1", projectId: "p", tenantId: null }, generation: crypto.randomUUID() };
const SIGNED_IN: AuthSnapshot = { kind: "authenticated", binding };
const SIGNED_OUT: AuthSnapshot = { kind: "signed-out" };
const RESTORING: AuthSnapshot = { kind: "restoring" };

// The adapter counts events and compares the count before and after the wait. In the second case
// it goes from 0 to 2 and the state is already signed out, so the answer is dropped. In the third
// it also moves, but the state is still "restoring", so the answer is taken.
test.each([
  { name: "stands when nothing else was heard", events: [], expected: SIGNED_IN },
  { name: "doesn't undo a sign-out that overtook it", events: [SIGNED_IN, SIGNED_OUT], expected: SIGNED_OUT },
  { name: "ends the restoring in any case", events: [RESTORING], expected: SIGNED_IN },
])("the answer to preparing $name", async ({ events, expected }) => {
  const answer = pendingAnswer<AuthSnapshot>();
  const { bridge, emit } = createFakeBridge({ answers: { prepareAuth: () => answer.promise } });
  const auth = adaptDesktopAuth(bridge);
  // Must start before the events are emitted: the adapter notes its event count at the call, and
  // an event heard earlier wouldn't count as overtaking the answer.
  const preparing = auth.prepare(NEVER_ABORTED);
  for (const event of events) emit("onAuthChanged", event);
  answer.give(SIGNED_IN);
  await preparing;
  expect(auth.getSnapshot()).toEqual(expected);
});

test("a sign-in shows when it resolves, even if its event is late", async () => {
  const { bridge, emit } = createFakeBridge({
    answers: {
      async signInWithCustomToken() {
        // The only event here contradicts the sign-in, and none follows to correct it. It is heard
        // before the adapter asks for the snapshot, so it doesn't count as overtaking that answer,
        // and SIGNED_IN replaces it.
        emit("onAuthChanged", SIGNED_OUT);
      },
      getAuthSnapshot: async () => SIGNED_IN,
    },
  });
  const auth = adaptDesktopAuth(bridge);
  await auth.signInWithCustomToken("custom");
  expect(auth.getSnapshot()).toEqual(SIGNED_IN);
});

test("an abort ends the wait and drops the answer", async () => {
  const answer = pendingAnswer<AuthSnapshot>();
  const { bridge } = createFakeBridge({
    answers: { prepareAuth: () => answer.promise, getAuthToken: async () => "token" },
  });
  const auth = adaptDesktopAuth(bridge);
  const operation = new AbortController();
  // The token's answer is ready at once, yet it loses as well, because the abort comes before
  // either wait could go on.
  const waits = [auth.prepare(operation.signal), auth.getToken(binding, operation.signal)];
  operation.abort();
  // Both waits reject with the signal's own reason, not with a CredentialError, so a caller can
  // tell an abort from a failure.
  const aborted = { status: "rejected", reason: operation.signal.reason };
  expect(await Promise.allSettled(waits)).toEqual([aborted, aborted]);
  answer.give(SIGNED_IN);
  // Gives the late answer time to do harm. Without this wait the last check would pass even if the
  // adapter still stored it.
  await answersArrived();
  expect(auth.getSnapshot()).toEqual(RESTORING);
});

// The host's message is taken as a code only if the schema knows it. Any other text, as in the
// last row, becomes "unavailable", and the original error stays reachable as `cause`.
test.each([
  ["credentials-rejected", "credentials-rejected"],
  ["network-unavailable", "network-unavailable"],
  ["No handler registered", "unavailable"],
])("the host's failure %j is %s", async (message, failure) => {
  const cause = new Error(message);
  const { bridge } = createFakeBridge({ answers: { getAuthToken: () => Promise.reject(cause) } });
  await expect(adaptDesktopAuth(bridge).getToken(binding, NEVER_ABORTED)).rejects.toMatchObject({
    name: "CredentialError",
    failure,
    cause,
  });
});

test("the service's time comes with a token that isn't new, too, since the page's clock may have slept", async () => {
  const getServiceTime = vi.fn(async () => null);
  const { bridge } = createFakeBridge({ answers: { getAuthToken: async () => "token", getServiceTime } });
  const auth = adaptDesktopAuth(bridge);
  await auth.getToken(binding, NEVER_ABORTED);
  await auth.getToken(binding, NEVER_ABORTED);
  // Both calls return the same token, so an adapter that asked for the time only when the token
  // changed would stop at 1.
  expect(getServiceTime).toHaveBeenCalledTimes(2);
});

test("another window only follows the main one, until it is disposed", async () => {
  const { bridge, emit } = createFakeBridge({ windowKind: "capture" });
  const auth = adaptDesktopAuth(bridge);
  // The adapter rejects with "unavailable" by itself when the bridge has no such method, so the
  // caller gets a typed failure and not a TypeError.
  await expect(auth.signOut()).rejects.toMatchObject({ failure: "unavailable" });
  await expect(auth.signInWithCustomToken("custom")).rejects.toMatchObject({ failure: "unavailable" });

  const listener = vi.fn();
  auth.subscribe(listener);
  emit("onAuthChanged", SIGNED_IN);
  auth.dispose();
  emit("onAuthChanged", SIGNED_OUT);
  // The one call is for SIGNED_IN. Disposing ends the subscription to the host, so the sign-out
  // that follows reaches nobody.
  expect(listener).toHaveBeenCalledOnce();
});
