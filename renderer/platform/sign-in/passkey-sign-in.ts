import { abortError } from "@/renderer/platform/async/abort";
import type { SignInAttempts } from "./sign-in-attempts";

export type PasskeySignIn = Readonly<{
  /** Nobody asked for it, so it ends as an abort whenever a passkey alone doesn't get the person in. */
  onThisDevice(signal: AbortSignal): Promise<void>;
}>;

export function createPasskeySignIn(attempts: SignInAttempts): PasskeySignIn {
  return {
    async onThisDevice(signal) {
      if (!(await attempts.methods(signal)).includes("passkey")) throw abortError("No passkey sign-in");
      const attempt = await attempts.begin(signal);
      const result = await attempt.prove({ method: "passkey" }, signal, { passkeys: "this-device" });
      if (result.kind !== "verified" || !result.state.complete) throw abortError("No passkey sign-in");
      await attempt.session(signal);
    },
  };
}
