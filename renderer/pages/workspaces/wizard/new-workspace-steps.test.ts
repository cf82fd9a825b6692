/*
 * Checks at which step a saved set-up goes on, once with Slack on offer and once without.
 */
import { expect, test } from "vitest";
import { newWorkspaceSteps, resumedNewWorkspaceStep } from "./new-workspace-steps";

// Each row has the saved step, its order, then the expected step with Slack and without. A step
// that isn't known falls back to “slack”, and without Slack to “people”.
test.each([
  ["people", 2, "people", "people"],
  ["slack", 2, "slack", "people"],
  ["color", 2, "color", "color"],
  // In an earlier order the colour came first.
  ["color", undefined, "slack", "people"],
  ["accounts", undefined, "defaults", "defaults"],
  ["name", 2, "slack", "people"],
  ["of a later version", 2, "slack", "people"],
] as const)("a set-up that was left at %s, in order %s, goes on", (step, order, withSlack, withoutSlack) => {
  const resumed = (offersSlack: boolean) =>
    resumedNewWorkspaceStep({ step, order }, newWorkspaceSteps(offersSlack));
  expect([resumed(true), resumed(false)]).toEqual([withSlack, withoutSlack]);
});
