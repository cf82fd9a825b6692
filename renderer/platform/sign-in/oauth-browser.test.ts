/*
 * Runs the OAuth browser over a fake bridge, with callback addresses emitted by hand, to show
 * which of them end the wait and how. Foreign addresses are passed over, while one that matches
 * both place and state settles the attempt as a code, an abort or a rejection. Aborting and
 * closing must also leave no listener behind. The last test checks the PKCE pair that the same
 * browser hands out.
 */
import { expect, test } from "vitest";
import { createFakeBridge } from "@/renderer/platform/host/fake-bridge";
import { adaptOAuthPresenter, DESKTOP_CALLBACK_TARGETS } from "@/renderer/platform/host/oauth-presenter";
import { createOAuthBrowser } from "./oauth-browser";
import { createPkcePair } from "./pkce";

const PLACE = "example.vesk.phone://google-connected";

/**
 * Starts waiting at once, with "ours" as the expected state. Only the Google targets are kept, so
 * a callback to the Gmail place counts as foreign.
 */
function authorize(options?: Parameters<typeof createFakeBridge>[0]) {
  const { bridge, emit, listenerCount } = createFakeBridge(options);
  const targets = DESKTOP_CALLBACK_TARGETS.filter(({ provider }) => provider === "google");
  const reservation = createOAuthBrowser(() => adaptOAuthPresenter(bridge), targets).reserve();
  const attempt = new AbortController();
  const code = reservation.authorize("https://accounts.google.com/auth", "ours", attempt.signal);
  const callBack = (address: string) => emit("onOAuthCallback", address);
  return { code, callBack, attempt, reservation, listenerCount };
}

test("only the callback of this attempt ends the wait", async () => {
  const { code, callBack, listenerCount } = authorize();
  // None of the next six may settle the promise: they miss the state, the path, the host or the
  // scheme. Had one been accepted, the code would be "planted" or the wait would have failed.
  callBack(`${PLACE}/?state=theirs&code=planted`);
  callBack(`${PLACE}/?state=theirs&error=access_denied`);
  callBack(`${PLACE}/?code=planted`);
  callBack(`${PLACE}/elsewhere?state=ours&code=planted`);
  callBack("example.vesk.phone://gmail-connected/?state=ours&code=planted");
  callBack("https://google-connected/?state=ours&code=planted");
  // Still the right place: hosts are compared without regard to case, and a missing path counts as
  // "/".
  callBack("example.vesk.phone://GOOGLE-connected?state=ours&code=granted");
  expect(await code).toBe("granted");
  expect(listenerCount()).toBe(0);
});

const CLOSED = { name: "AbortError", message: "The sign-in page was closed" };
const REJECTED = { name: "ProviderSignInError", failure: "rejected" };

// Each address has the right place and "ours" as its first state, so it ends the wait rather than
// being skipped. A declined page wins over a code beside it, and a repeated parameter is rejected
// even if its first value fits.
test.each([
  [`${PLACE}/?state=ours&error=access_denied`, CLOSED],
  [`${PLACE}/?state=ours&error=use_google&code=a`, CLOSED],
  [`${PLACE}/?state=ours&error=server_error&code=a`, REJECTED],
  [`${PLACE}/?state=ours&code=a&code=b`, REJECTED],
  [`${PLACE}/?state=ours&state=theirs&code=a`, REJECTED],
  [`${PLACE}/?state=ours&code=`, REJECTED],
  ["example.vesk.phone://user@google-connected/?state=ours&code=a", REJECTED],
])("%s gives no code", async (address, failure) => {
  const { code, callBack } = authorize();
  callBack(address);
  await expect(code).rejects.toMatchObject(failure);
});

test("a page that can't be shown is unavailable", async () => {
  const unavailable = { name: "ProviderSignInError", failure: "unavailable" };
  const openOAuth = () => Promise.reject(new Error("No browser"));
  await expect(authorize({ answers: { openOAuth } }).code).rejects.toMatchObject(unavailable);
  await expect(authorize({ windowKind: "capture" }).code).rejects.toMatchObject(unavailable);
});

test("an abort or a closing ends the wait and the listening", async () => {
  const aborted = authorize();
  aborted.attempt.abort();
  // The signal's own reason comes through, not wrapped as an unavailable provider.
  await expect(aborted.code).rejects.toBe(aborted.attempt.signal.reason);
  const closed = authorize();
  closed.reservation.close();
  await expect(closed.code).rejects.toMatchObject(CLOSED);
  expect(aborted.listenerCount() + closed.listenerCount()).toBe(0);
});

test("a challenge is the digest of a fresh verifier", async () => {
  const [{ verifier, challenge }, other] = await Promise.all([createPkcePair(), createPkcePair()]);
  // 64 bytes are 512 bits, which take 86 characters of 6 bits without padding. The 32 bytes of the
  // digest take 43.
  expect(verifier).toMatch(/^[\w-]{86}$/);
  expect(verifier).not.toBe(other.verifier);
  expect(challenge).toMatch(/^[\w-]{43}$/);
  const digest = new Uint8Array(await crypto.subtle.digest("SHA-256", new TextEncoder().encode(verifier)));
  // `atob` takes the plain alphabet only, so the two URL characters are put back first. It does
  // without the padding.
  expect(atob(challenge.replaceAll("-", "+").replaceAll("_", "/"))).toBe(String.fromCharCode(...digest));
});
