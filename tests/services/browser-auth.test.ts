import { afterAll, expect, onTestFinished, test, vi } from "vitest";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createBrowserAuth } from "@/renderer/platform/host/browser-auth";
import { serviceTimeOf } from "@/renderer/platform/service-clock";
import { GLOBAL_CLOCK } from "@/stand-ins/service/clock";
import { startService } from "@/stand-ins/service/service";
import { present } from "@/tests/chat/api-clients";

// Files that share the thread and play another date would take the service's time from here.
afterAll(() => void vi.resetModules());

const REFRESH = "POST securetoken.googleapis.com/v1/token";

/** A page's sign-in, over the real library. Its tokens are renewed at each use. */
async function start(
  apiKey = present(import.meta.env.VESK_FIREBASE_DEVELOPMENT_API_KEY),
  clock = GLOBAL_CLOCK,
) {
  const service = await startService({ clock });
  const auth = createBrowserAuth({
    apiKey,
    projectId: "vesk-development",
    environmentKey: service.address,
    ephemeral: true,
    standIn: service.address,
  });
  // The auth object is disposed of first, so that it no longer uses the service when that stops.
  onTestFinished(async () => {
    auth.dispose();
    await service.stop();
  });
  // This short lifetime is what sends `getToken` to the refresh route, where a test can delay or
  // refuse the answer.
  service.signIn.setTokenLifetime(30);
  const { accounts, signIn } = service;
  await auth.prepare(NEVER_ABORTED);
  return {
    service,
    auth,
    signIn: (account = accounts.ready) => auth.signInWithCustomToken(signIn.issueCustomToken(account)),
    // Throws when nobody is signed in, so a test that asks too early fails with the page's actual
    // state.
    binding() {
      const snapshot = auth.getSnapshot();
      if (snapshot.kind !== "authenticated") throw new Error(`The page is ${snapshot.kind}`);
      return snapshot.binding;
    },
  };
}

test("each sign-in is a binding of its own, which a renewed token leaves alone and the next sign-in ends", async () => {
  const { service, auth, signIn, binding } = await start();
  expect(auth.getSnapshot()).toEqual({ kind: "signed-out" });
  await signIn();
  const first = binding();
  expect(first.identity).toEqual({
    uid: service.accounts.ready.uid,
    projectId: "vesk-development",
    tenantId: null,
  });

  const listener = vi.fn();
  // Subscribed after the first sign-in, so that one isn't counted. The renewal below mustn't call
  // the listener at all.
  auth.subscribe(listener);
  const token = await auth.getToken(first, NEVER_ABORTED);
  expect(service.accounts.signedIn({ headers: { authorization: `Bearer ${token}` } })).toBe(
    service.accounts.ready,
  );
  expect(listener).not.toHaveBeenCalled();

  // Signs the same account in again, then another one. Both count, which makes two calls: a
  // binding belongs to a sign-in and not to an account.
  await signIn();
  await signIn(service.accounts.add());
  expect(listener).toHaveBeenCalledTimes(2);
  expect(binding().identity.uid).not.toBe(first.identity.uid);
  const ended = { name: "AbortError", message: "Authentication binding has ended" };
  await expect(auth.getToken(first, NEVER_ABORTED)).rejects.toMatchObject(ended);

  // Its token arrives when the person has left.
  service.faults.next(REFRESH, { answerDelayMs: 200 });
  // The expectation is attached before the sign-out, so the rejection is already handled when it
  // comes. With the answer 200 ms away, the binding ends while the token is still under way.
  const late = expect(auth.getToken(binding(), NEVER_ABORTED)).rejects.toMatchObject(ended);
  await auth.signOut();
  expect(auth.getSnapshot()).toEqual({ kind: "signed-out" });
  await late;
});

test("a failure says whether the network, the sign-in or the identity service is to blame", async () => {
  const { service, auth, signIn, binding } = await start();
  const fails = (failure: string) => ({ name: "CredentialError", failure, cause: expect.any(Error) });
  await expect(auth.signInWithCustomToken("made up")).rejects.toMatchObject(fails("credentials-rejected"));
  service.setOffline(true);
  await expect(signIn()).rejects.toMatchObject(fails("network-unavailable"));
  service.setOffline(false);
  // Starts a second service with a key it doesn't know. This counts as `unavailable`, not as
  // rejected credentials, since the person's sign-in isn't at fault.
  await expect((await start("unknown key")).signIn()).rejects.toMatchObject(fails("unavailable"));

  await signIn();
  service.signIn.rejectRefreshTokens(service.accounts.ready);
  const renewal = auth.getToken(binding(), NEVER_ABORTED);
  await expect(renewal).rejects.toMatchObject(fails("credentials-rejected"));
  // A refused renewal also signs the page out. The snapshot is polled because it may change a
  // little after the rejection.
  await expect.poll(auth.getSnapshot).toEqual({ kind: "signed-out" });
});

test("a page without a host learns the service's time, too", async () => {
  const clock = { ...GLOBAL_CLOCK, now: () => Date.now() + 3_600_000 };
  const { auth, signIn, binding } = await start(undefined, clock);
  await signIn();
  await auth.getToken(binding(), NEVER_ABORTED);
  // The service's clock runs 3,600,000 ms ahead, so its time for 0 is about that, and divided by
  // 60,000 it gives 60. Rounding absorbs the moments lost on the way.
  await expect.poll(() => Math.round(serviceTimeOf(0) / 60_000)).toBe(60);
});
