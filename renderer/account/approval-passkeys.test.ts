/*
 * Cancels an approval and checks which error comes out: `PasskeyNeededError` where this device may
 * have no passkey, otherwise the plain abort. The account has one passkey in each case; what
 * differs is whether it is remembered as made here and whether an approval was signed before the
 * cancel.
 */
import { expect, test } from "vitest";
import { WEB_DOMAIN } from "@/packages/app-config/service-addresses";
import { PasskeyNeededError } from "@/renderer/cards/approval/passkey-needed";
import { playApi } from "@/renderer/platform/api/testing/play-api";
import { abortError, isAbortError, NEVER_ABORTED } from "@/renderer/platform/async/abort";
import type { PasskeyCredential } from "@/renderer/platform/sign-in/passkey-device";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { createApprovalPasskeys } from "./approval-passkeys";

/**
 * An unexpected question fails the test: this plain error would give `[false, false]` below, which
 * no case expects.
 */
const NOT_ASKED = { confirm: () => Promise.reject(new Error("Nobody is asked")) };
const REQUEST = { challenge: "AAAA", rpId: WEB_DOMAIN, allowCredentials: [] };

test.for([
  { made: "", signs: false, needsOne: true },
  { made: "laptop", signs: false, needsOne: false },
  { made: "", signs: true, needsOne: false },
])(
  "whoever cancels reads of a passkey only where there may be none: %o",
  async ({ made, signs, needsOne }) => {
    const { api } = playApi(() => ({ passkeys: [{ id: "laptop", name: "Vesk", created_at: "" }] }));
    // Read anew at each `assert`, so one authenticator can sign the first approval and cancel the
    // second.
    let cancels = !signs;
    const remembering = <Value>(value: Value) => {
      const setting = createObservableValue(value);
      return { ...setting, publish: setting.set };
    };
    // Made once, outside `approve`, so that what one approval records in `hasSigned` is still
    // there for the next.
    const authenticator = {
      register: async () => Promise.reject(abortError()),
      assert: async () => (cancels ? Promise.reject(abortError()) : ({ id: "key" } as PasskeyCredential)),
      forget() {},
      made: remembering(made),
      hasSigned: remembering(false),
    };
    const approve = async () => {
      // As each approval does.
      const passkeys = createApprovalPasskeys(api, authenticator, NOT_ASKED);
      await passkeys.list(NEVER_ABORTED);
      return passkeys.assert(REQUEST, NEVER_ABORTED);
    };
    // Only the third case signs here. Its next `list` must find `hasSigned` true, or the cancel
    // would ask for a passkey, as `made` is empty.
    if (signs) await approve();
    cancels = true;
    const failure = await approve().catch((error: unknown) => error);
    expect([failure instanceof PasskeyNeededError, isAbortError(failure)]).toEqual([needsOne, !needsOne]);
  },
);
