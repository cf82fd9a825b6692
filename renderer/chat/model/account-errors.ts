/*
 * Tells by an error's code alone whether it asks for a phone number or for onboarding, and never
 * answers yes to both.
 */
import { errorCodeOf } from "@/renderer/platform/api/api-errors";

const ONBOARDING_CODES = ["account_inactive", "google_signup_required", "onboarding_required"];

export function isPhoneNumberRequiredError(error: unknown): boolean {
  return errorCodeOf(error) === "phone_number_required";
}

export function isOnboardingRequiredError(error: unknown): boolean {
  return ONBOARDING_CODES.includes(errorCodeOf(error) ?? "");
}
