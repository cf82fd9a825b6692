/*
 * Lets the person choose the workspace's apps, sorted into categories that fold open. The choice
 * itself lives with the caller: value goes down through a panel to its list, and changes come back
 * through onChange. A panel only remembers whether it is open. Continue just calls onDone, as
 * there is nothing left to save here, and a failed catalogue shows a notice but doesn't stop the
 * person from going on.
 */
import { useState } from "react";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { FormStack } from "@/renderer/design/composites/fields/form-stack";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { SPACING } from "@/renderer/design/foundation/tokens/tokens";
import { Heading } from "@/renderer/design/foundation/typography/heading";
import { OnboardingFooter, OnboardingStepLayout } from "@/renderer/pages/onboarding/frame/onboarding-frame";
import {
  type SetupCategory,
  type SetupConnector,
  WORKSPACE_SETUP_CATEGORIES,
} from "@/renderer/pages/workspaces/setup/setup-catalogue";
import { SetupCategoryList } from "@/renderer/pages/workspaces/setup/setup-category-list";
import {
  choosableApps,
  setupCategorySummary,
} from "@/renderer/pages/workspaces/setup/setup-category-summary";
import { SETUP_CATEGORY_ICONS } from "@/renderer/pages/workspaces/setup/setup-icons";
import type { WorkspaceSetup } from "@/renderer/pages/workspaces/setup/workspace-setup";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/**
 * What the step and its panels have in common. The step passes value and onChange on untouched,
 * but narrows the catalogue first.
 */
type Choice = Readonly<{
  catalog: readonly SetupConnector[];
  value: WorkspaceSetup;
  onChange(value: WorkspaceSetup): void;
}>;

/**
 * The notice depends on failed alone, not on an empty catalogue, so the caller has to clear it
 * once a retry works.
 */
type Props = Choice & Readonly<{ failed: boolean; onRetry(): void; onDone(): void }>;

/**
 * Taking the catalogue out of the rest matters: choice then holds just value and onChange, and a
 * panel can't get the whole catalogue, Slack included, by way of the spread.
 */
export function NewWorkspaceToolsStep({ catalog: whole, failed, onRetry, onDone, ...choice }: Props) {
  const track = useTrackAction();
  // It has a step of its own.
  const catalog = whole.filter(({ key }) => key !== "slack");
  // Coding and knowledge stay even with no app to choose, so an empty catalogue still shows these
  // two where the set-up defines them. Any other category needs at least one choosable app,
  // counted after Slack is taken out. The order is that of the constant.
  const categories = WORKSPACE_SETUP_CATEGORIES.filter(
    ({ key }) => key === "coding" || key === "knowledge" || choosableApps(key, catalog).length > 0,
  );

  return (
    <OnboardingStepLayout screen="NewWorkspace" step="tools" wide align="start">
      <FormStack onSubmit={track("continue", () => onDone())}>
        <Heading>{rendererCopy["workspace.setup.vesk.title"]}</Heading>
        {failed && (
          <Notice action={{ label: rendererCopy["common.action.retry"], onClick: onRetry }}>
            {rendererCopy["workspace.setup.catalog.failed"]}
          </Notice>
        )}
        <Stack gap="sm">
          {categories.map((category) => (
            <CategoryPanel key={category.key} category={category} catalog={catalog} {...choice} />
          ))}
        </Stack>
        <OnboardingFooter fullWidth>
          <Button type="submit" size="large">
            {rendererCopy["common.action.continue"]}
          </Button>
        </OnboardingFooter>
      </FormStack>
    </OnboardingStepLayout>
  );
}

/**
 * One category: a row that sums up its chosen apps, with the list under it. The summary is worked
 * out from value, so it follows a change made in the list at once.
 */
function CategoryPanel({ category, ...choice }: Choice & Readonly<{ category: SetupCategory }>) {
  const { key, title } = category;
  // Each panel has its own state and starts closed. Opening one doesn't close another.
  const [isOpen, setOpen] = useState(false);
  const track = useTrackAction();
  // Needs the capital letter, since JSX would take a lowercase name for an HTML element.
  const Icon = SETUP_CATEGORY_ICONS[key];
  return (
    <Stack gap="sm">
      <OptionGroup>
        <Row
          leading={<Icon size={18} />}
          title={title}
          detail={setupCategorySummary(key, choice.catalog, choice.value.apps)}
          expanded={isOpen}
          onClick={track(`workspace_${key}`, () => setOpen(!isOpen))}
        />
      </OptionGroup>
      <Reveal open={isOpen} gap={SPACING.sm}>
        <Stack gap="sm">
          <SetupCategoryList category={key} {...choice} />
        </Stack>
      </Reveal>
    </Stack>
  );
}
