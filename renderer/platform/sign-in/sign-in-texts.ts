import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { AuthenticationError, type AuthenticationFailure } from "./auth-errors";

/** In the order of their buttons. */
export const PROVIDER_SIGN_IN_OPTIONS = [
  { method: "google", label: rendererCopy["auth.methods.continue_google"] },
  { method: "apple", label: rendererCopy["auth.methods.continue_apple"] },
] as const;

export type SignInProvider = (typeof PROVIDER_SIGN_IN_OPTIONS)[number]["method"];

const FAILURE_TEXTS: Partial<Record<AuthenticationFailure["kind"], string>> = {
  "account-deleting": rendererCopy["auth.error.account_deleting"],
  conflict: rendererCopy["auth.methods.conflict"],
  "network-unavailable": rendererCopy["auth.error.network_unavailable"],
  "rate-limited": rendererCopy["auth.error.attempts"],
};

export function describeAuthenticationError(error: unknown): string {
  const text = error instanceof AuthenticationError ? FAILURE_TEXTS[error.failure.kind] : undefined;
  return text ?? rendererCopy["common.error.generic.desc"];
}

export function formatResendCountdown(seconds: number): string {
  return rendererCopy["auth.phone.code.resend.countdown_time"]({ time: clockText(wholeSeconds(seconds)) });
}

export function formatRetryCountdown(seconds: number): string {
  const whole = wholeSeconds(seconds);
  return rendererCopy["auth.phone.fallback.retry_countdown"]({
    time: whole < 60 ? String(whole) : clockText(whole),
  });
}

function wholeSeconds(seconds: number): number {
  return Math.max(0, Math.ceil(seconds));
}

/** "0:05", "1:02:05". */
function clockText(seconds: number): string {
  const hours = Math.floor(seconds / 3600);
  return [...(hours > 0 ? [hours] : []), Math.floor(seconds / 60) % 60, seconds % 60]
    .map((part, index) => String(part).padStart(index === 0 ? 1 : 2, "0"))
    .join(":");
}
