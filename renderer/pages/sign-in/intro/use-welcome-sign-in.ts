/*
 * Runs a sign-in from the welcome page and keeps its state: one attempt at a time, with its method
 * and how it went. Starting a method first gives up the automatic passkey, then tells the owner,
 * then calls the service with a signal that `cancel` and unmounting can abort. What the page shows
 * is derived from the attempt and from `entering`.
 */
import { useEffect, useRef, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { abortError, isAbortError } from "@/renderer/platform/async/abort";
import type { SignInServices } from "@/renderer/platform/sign-in/sign-in-services";
import { describeAuthenticationError, type SignInProvider } from "@/renderer/platform/sign-in/sign-in-texts";
import { usePasskeyOnWelcome } from "./use-passkey-on-welcome";

const log = createLogger("intro");

export type WelcomeSignInOptions = Pick<SignInServices, "directSignIn" | "passkeySignIn"> &
  Readonly<{ entering: boolean; onSigningIn(isSigningIn: boolean): void }>;

export type WelcomeSignIn = Readonly<{
  /** Stays after a success, while the session starts. */
  running: SignInProvider | undefined;
  failure: string | undefined;
  signInWith(method: SignInProvider): void;
  cancel(): void;
  /** Gives up the automatic passkey. */
  stop(): void;
  dismiss(): void;
}>;

type Attempt = Readonly<{ method: SignInProvider; isPending: boolean; failure?: string }>;

export function useWelcomeSignIn({
  directSignIn,
  passkeySignIn,
  entering,
  onSigningIn,
}: WelcomeSignInOptions): WelcomeSignIn {
  const stop = usePasskeyOnWelcome(passkeySignIn);
  const [attempt, setAttempt] = useState<Attempt>();
  const work = useRef<AbortController>(undefined);
  // Leaving the screen aborts a sign-in that is still under way.
  useEffect(() => () => work.current?.abort(), []);
  // After a success `isPending` is false, and only `entering` keeps the method running. After a
  // failure, with `entering` false, this is undefined and the methods can be chosen again.
  const running = attempt?.isPending || entering ? attempt?.method : undefined;

  async function signInWith(method: SignInProvider): Promise<void> {
    if (running) return;
    // Before the service is called, so that the passkey prompt and the chosen method don't run
    // side by side.
    stop();
    onSigningIn(true);
    setAttempt({ method, isPending: true });
    work.current = new AbortController();
    try {
      await directSignIn.signInWith(method, work.current.signal);
      setAttempt({ method, isPending: false });
    } catch (error) {
      // Sent for a cancel as well as for a failure. A success sends nothing, so the owner goes on
      // counting the sign-in as running.
      onSigningIn(false);
      // A cancel was the person's own choice: it clears the attempt and leaves no failure to show.
      if (isAbortError(error)) return setAttempt(undefined);
      log.warning("Sign-in on the welcome failed", { metadata: { method }, error });
      setAttempt({ method, isPending: false, failure: describeAuthenticationError(error) });
    }
  }

  return {
    running,
    failure: attempt?.failure,
    signInWith,
    cancel: () => work.current?.abort(abortError()),
    stop,
    dismiss: () => setAttempt(undefined),
  };
}
