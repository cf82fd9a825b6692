/*
 * Holds the order of the set-up's steps and works out the next one and the one to resume at. Saved
 * progress is first translated to a step of today, then moved on if that step isn't offered.
 */
import { isShareableConnector } from "@/renderer/pages/workspaces/setup/setup-catalogue";
import { CODING_MODEL_CHOICES, type WorkspaceSetup } from "@/renderer/pages/workspaces/setup/workspace-setup";
import type { NewWorkspaceProgress } from "@/renderer/platform/settings/preferences";

export type NewWorkspaceStep = (typeof NEW_WORKSPACE_STEPS)[number];

/**
 * The order counts: the next step is found by its place in this full list, also when fewer steps
 * are offered.
 */
const NEW_WORKSPACE_STEPS = ["name", "slack", "people", "tools", "defaults", "color", "review"] as const;

export function newWorkspaceSteps(offersSlack: boolean): readonly NewWorkspaceStep[] {
  return offersSlack ? NEW_WORKSPACE_STEPS : NEW_WORKSPACE_STEPS.filter((step) => step !== "slack");
}

export function nextNewWorkspaceStep(
  step: NewWorkspaceStep,
  offered: readonly NewWorkspaceStep[],
): NewWorkspaceStep {
  // The place comes from the full list, so a step that isn't offered still has a next one: “slack”
  // is at 1, and without Slack the first offered step beyond it is “people”. After “review” it
  // stays at “review”.
  const place = NEW_WORKSPACE_STEPS.indexOf(step);
  return offered.find((each) => NEW_WORKSPACE_STEPS.indexOf(each) > place) ?? "review";
}

/** Earlier versions saved other steps, in another order. */
export function resumedNewWorkspaceStep(
  saved: Pick<NewWorkspaceProgress, "step" | "order"> | undefined,
  offered: readonly NewWorkspaceStep[],
): NewWorkspaceStep {
  if (!saved) return "name";
  const step = savedStep(saved);
  return offered.includes(step) ? step : nextNewWorkspaceStep(step, offered);
}

function savedStep({ step, order }: Pick<NewWorkspaceProgress, "step" | "order">): NewWorkspaceStep {
  if (step === "accounts") return "defaults";
  if (step === "color" && order !== 2) return "slack";
  // “name” isn't resumed, as progress is saved only once the workspace exists. It goes on at
  // “slack”, like a step that isn't known.
  return NEW_WORKSPACE_STEPS.find((each) => each === step && each !== "name") ?? "slack";
}

/** Leaves out what this version no longer knows. */
export function normalizeSavedSetup(setup: WorkspaceSetup): WorkspaceSetup {
  // A model that is no longer a choice becomes “automatic”; the rest of the setup is kept.
  const isKnownModel = CODING_MODEL_CHOICES.some(({ value }) => value === setup.codingModel);
  return {
    ...setup,
    apps: setup.apps.filter(isShareableConnector),
    codingModel: isKnownModel ? setup.codingModel : "automatic",
  };
}
