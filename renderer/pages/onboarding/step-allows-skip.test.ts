/*
 * Checks the skip rules row by row, each laying its own rules over a strict baseline.
 */
import { expect, test } from "vitest";
import type { OnboardingStep } from "@/renderer/platform/account/onboarding-api";
import { stepAllowsSkip } from "./step-allows-skip";

const NO_RULES = { emailSkipAllowed: false, passkeySetupRequired: false, skipButtons: {} };

// The first row shows that a skip button can't open "connections", and the last that a required
// passkey doesn't hold back other steps.
test.each<[OnboardingStep, object, boolean]>([
  ["connections", { skipButtons: { connections: true } }, false],
  ["connections", { emailSkipAllowed: true }, true],
  ["email_connectors", {}, true],
  ["email_connectors", { skipButtons: { email_connectors: false } }, false],
  ["passkey", { passkeySetupRequired: true, skipButtons: { passkey: true } }, false],
  ["passkey", { skipButtons: { passkey: false } }, false],
  ["name", { passkeySetupRequired: true }, true],
])("%s under %j may be skipped: %s", (step, rules, expected) => {
  expect(stepAllowsSkip(step, { ...NO_RULES, ...rules })).toBe(expected);
});
