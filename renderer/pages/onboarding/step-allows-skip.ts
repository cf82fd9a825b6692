/*
 * Decides whether a step may be skipped, with two steps under rules of their own.
 */
import type { OnboardingState, OnboardingStep } from "@/renderer/platform/account/onboarding-api";

type Rules = Omit<OnboardingState, "steps">;

export function stepAllowsSkip(
  step: OnboardingStep,
  { emailSkipAllowed, passkeySetupRequired, skipButtons }: Rules,
): boolean {
  if (step === "connections") return emailSkipAllowed;
  if (step === "passkey" && passkeySetupRequired) return false;
  // A missing entry allows the skip, while an explicit false survives the ??.
  return skipButtons[step] ?? true;
}
