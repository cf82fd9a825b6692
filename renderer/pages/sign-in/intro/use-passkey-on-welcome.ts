import { useEffect, useRef } from "react";
import { createLogger } from "@/packages/log/logger";
import { useAppVisible } from "@/renderer/design/foundation/hooks/use-app-visible";
import { isAbortError } from "@/renderer/platform/async/abort";
import type { PasskeySignIn } from "@/renderer/platform/sign-in/passkey-sign-in";

const log = createLogger("intro");

/** The person sees the page before the system's prompt covers it. */
const START_DELAY_MS = 600;

/** Outlives the screen: whoever comes back from the phone flow isn't asked again. */
const welcomePasskeyTried = new WeakSet<PasskeySignIn>();

/** Offers this device's passkey once, unasked. Returns what gives that up. */
export function usePasskeyOnWelcome(passkeySignIn: PasskeySignIn | undefined): () => void {
  const isVisible = useAppVisible();
  const attempt = useRef<AbortController>(undefined);

  useEffect(() => {
    if (!passkeySignIn || !isVisible) return;
    const timer = setTimeout(() => {
      if (welcomePasskeyTried.has(passkeySignIn)) return;
      welcomePasskeyTried.add(passkeySignIn);
      attempt.current = new AbortController();
      passkeySignIn.onThisDevice(attempt.current.signal).catch((error: unknown) => {
        if (!isAbortError(error)) log.warning("Passkey on the welcome failed", { error });
      });
    }, START_DELAY_MS);
    return () => clearTimeout(timer);
  }, [passkeySignIn, isVisible]);

  useEffect(() => () => attempt.current?.abort(), []);

  return () => {
    if (passkeySignIn) welcomePasskeyTried.add(passkeySignIn);
    attempt.current?.abort();
  };
}
