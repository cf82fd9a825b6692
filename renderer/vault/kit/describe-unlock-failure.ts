import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** "unavailable" comes from a computer that can't verify anybody, such as one without a PIN. */
export function describeUnlockFailure(
  error: unknown,
  otherwise = rendererCopy["passkey.enrollment.error.generic"],
): string {
  const isUnavailable = error instanceof Error && error.message === "unavailable";
  return isUnavailable ? rendererCopy["wallet.unavailable"] : otherwise;
}
