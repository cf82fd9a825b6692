/*
 * Checks the wallet device and the sign-in page's passkey device against a fake bridge. Covered
 * are how a sheet's answer turns into an error, how an abort and an answer compete, what remains
 * without the sheet operations, and what locks the vault. `openDevice` returns the fake host's
 * recorded requests beside the device, and `pendingAnswer` lets a test decide whether the abort or
 * the answer comes first.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { WEB_DOMAIN } from "@/packages/app-config/service-addresses";
import type { WalletAuthenticationResult } from "@/packages/desktop-contract/wallet";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { walletSettings } from "@/renderer/platform/settings/device-records";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { createFakeBridge, pendingAnswer } from "./fake-bridge";
import { createPasskeyDevice, createWalletDevice } from "./wallet-device";

const BINDING = {
  identity: { uid: "user", projectId: "project", tenantId: null },
  generation: "3f0c7e0e-9d0c-4a8e-8a57-2f1d5a1f6c11",
};
const ACCOUNT = { environment: "test", authUid: "user", profileId: "me" };
const OPTIONS = { challenge: "abc", rpId: WEB_DOMAIN, allowCredentials: [] } as const;

/**
 * `isMac` becomes the device's `canImportChrome`; the other options shape the fake bridge.
 */
function openDevice({ answers = {}, ...options }: Parameters<typeof createFakeBridge>[0] = {}, isMac = true) {
  const host = createFakeBridge({ answers, ...options });
  return { ...host, device: createWalletDevice(BINDING, host.bridge, walletSettings(ACCOUNT), isMac) };
}

// The last row is a success of the wrong kind: `assert` expects "asserted", so "unlocked" has to
// fail too.
test.each([
  [{ kind: "failed", reason: "cancelled" }, { name: "AbortError" }],
  [{ kind: "failed", reason: "busy" }, { message: "busy" }],
  [{ kind: "unlocked" }, { message: "failed" }],
] satisfies [WalletAuthenticationResult, object][])(
  "a sheet that ends with %j fails as %j",
  async (answer, failure) => {
    // The same answer is set for both operations, because the wallet device and the passkey device
    // reach the host by different ones.
    const { device, bridge } = openDevice({
      answers: { walletAuthentication: async () => answer, passkeySignIn: async () => answer },
    });
    await expect(device.assert(OPTIONS, NEVER_ABORTED)).rejects.toMatchObject(failure);
    const passkeys = createPasskeyDevice(bridge);
    await expect(passkeys?.assert(OPTIONS, NEVER_ABORTED, "any")).rejects.toMatchObject(failure);
  },
);

test("a sheet closes with its request, whatever the person still answers", async () => {
  const sheet = pendingAnswer<WalletAuthenticationResult>();
  const { device, requests } = openDevice({ answers: { walletAuthentication: () => sheet.promise } });
  const request = new AbortController();
  const unlocking = device.authenticate(request.signal);
  const reason = new Error("Signed out");
  request.abort(reason);
  // The person's success comes after the abort and must not count: the request still rejects with
  // the abort's reason.
  sheet.give({ kind: "unlocked" });
  await expect(unlocking).rejects.toBe(reason);
  // The signal is already aborted here, so no sheet may open. The list below proves it, as it
  // holds only the first request and its cancellation.
  await expect(device.authenticate(request.signal)).rejects.toBe(reason);
  // The id is made during the call, so it is read back from the record. The cancellation must
  // carry the same one, or the host couldn't tell which sheet to close.
  const id = requests[0]?.[2];
  expect(requests).toEqual([
    ["walletAuthentication", BINDING, id, { kind: "unlock", reason: expect.any(String) }],
    ["cancelWalletAuthentication", BINDING, id],
  ]);
});

test("a sheet says what went wrong, also when the vault has locked just before", async () => {
  const sheet = pendingAnswer<WalletAuthenticationResult>();
  const { device } = openDevice({ answers: { walletAuthentication: () => sheet.promise } });
  const request = new AbortController();
  const unlocking = device.authenticate(request.signal);
  request.abort();
  // Unlike a late success, a late failure wins over the abort: the error is "denied" and not the
  // signal's reason.
  sheet.give({ kind: "failed", reason: "denied" });
  await expect(unlocking).rejects.toThrow(/^denied$/);
});

test("a run without the sheets says so, and only a Mac imports passwords", async () => {
  // Without capabilities the bridge lacks the sheet operations. The device still exists but says
  // that it isn't available, while the passkey device isn't created at all.
  const { device, bridge } = openDevice({ capabilities: [] });
  expect([device.available, device.importChrome, createPasskeyDevice(bridge)]).toEqual([
    false,
    undefined,
    undefined,
  ]);
  // Must not throw here: nobody waits for it, and the operation is optional on the bridge.
  device.forget("abc");
  await expect(device.authenticate(NEVER_ABORTED)).rejects.toThrow("unavailable");

  // The sheets are there this time, so `importChrome` is missing only because this isn't a Mac.
  const windows = openDevice({}, false).device;
  expect([windows.available, windows.importChrome]).toEqual([true, undefined]);
});

test("the vault locks when the page is hidden and when the host says so", () => {
  onTestFinished(() => void vi.unstubAllGlobals());
  // `hidden` is set so that the event dispatched below counts as the page being hidden.
  const document = Object.assign(new EventTarget(), { hidden: true });
  vi.stubGlobal("document", document);
  vi.stubGlobal("window", new EventTarget());
  const { subscribe, emit, listenerCount } = createEmitter();
  const { bridge } = createFakeBridge();
  const settings = walletSettings(ACCOUNT);
  // The emitter takes the place of the host's lock notice, so `emit` plays the host.
  const device = createWalletDevice(BINDING, { ...bridge, onWalletLocked: subscribe }, settings, true);
  const lock = vi.fn();
  const stop = device.observeLock(lock);
  document.dispatchEvent(new Event("visibilitychange"));
  emit();
  // One call comes from the hidden page and one from the host.
  expect(lock).toHaveBeenCalledTimes(2);
  stop();
  document.dispatchEvent(new Event("visibilitychange"));
  // After `stop` a further page event adds no call, and the host's listener is gone too.
  expect([lock.mock.calls.length, listenerCount()]).toEqual([2, 0]);
});
