/*
 * Sums up the set-up before the workspace is opened: the chosen tools, the sharing preset and the
 * people invited. It changes nothing itself. Two rows send the person back to a step through
 * onEdit, and both ways out go through onDone. Members come from the workspace record, while Slack
 * invitations come from a query of their own, which may still be loading or fail without blocking
 * the rest.
 */
import { useQuery } from "@tanstack/react-query";
import type { AccountSession } from "@/renderer/account/account-session";
import { fullNameOf } from "@/renderer/chat/model/person-names";
import { FormStack } from "@/renderer/design/composites/fields/form-stack";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { PeopleIcon, PrivacyIcon, ToolIcon } from "@/renderer/design/foundation/icons/icons";
import { Heading } from "@/renderer/design/foundation/typography/heading";
import {
  OnboardingFooter,
  OnboardingSecondaryButton,
  OnboardingStepLayout,
} from "@/renderer/pages/onboarding/frame/onboarding-frame";
import type { SetupConnector } from "@/renderer/pages/workspaces/setup/setup-catalogue";
import { SetupAppIcon } from "@/renderer/pages/workspaces/setup/setup-icons";
import { slackDeliveryLabel } from "@/renderer/pages/workspaces/slack/slack-import-rules";
import { WorkspaceAvatar } from "@/renderer/pages/workspaces/workspace-avatar";
import { clientFor } from "@/renderer/platform/api/client-for";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { SlackImport } from "@/renderer/platform/workspaces/slack-import";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import { slackImportQuery } from "@/renderer/platform/workspaces/workspace-page-queries";
import { createWorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";

type Props = Readonly<{
  session: Pick<AccountSession, "api">;
  workspace: Workspace;
  catalog: readonly SetupConnector[];
  /** The keys of those that were chosen. */
  apps: readonly string[];
  /**
   * The people row has no way back, which is why "people" isn't among the steps.
   */
  onEdit(step: "tools" | "defaults"): void;
  /**
   * True comes only from the secondary button, which is there when at least one chosen app is in
   * the catalogue. The main button passes nothing.
   */
  onDone(openConnectors?: boolean): void;
}>;

const PICTURE_SIZE = 64;
const ICON_SIZE = 18;

export function NewWorkspaceReviewStep({ session, workspace, catalog, apps, onEdit, onDone }: Props) {
  const track = useTrackAction();
  // Filtering the catalogue keeps its order, not the order of choosing, and drops keys it doesn't
  // hold. With apps of "slack" and "x" and a catalogue without "x", one app is previewed. The
  // tools row counts the keys in apps instead.
  const chosen = catalog.filter(({ key }) => apps.includes(key));
  // Without Slack among the apps no request is made on mount. A failure shows a notice with a
  // retry, and the rest of the step stays usable.
  const slackImport = useQuery({
    ...slackImportQuery(clientFor(session.api, createWorkspacesApi), workspace.id),
    enabled: apps.includes("slack"),
  });
  // Joins two sources into one line of names: members whose status is "invited", then the people
  // picked for Slack. While the Slack record is loading, the line holds just the members, and it
  // grows when the record arrives. With neither, the row says that nobody was invited.
  const invited = [
    ...workspace.members
      .filter(({ status }) => status === "invited")
      .map((member) => fullNameOf(member, workspace.members)),
    ...slackInvitations(slackImport.data),
  ];
  // Only two texts exist, so every preset other than "minimal" is described as personalized.
  const isMinimal = workspace.baseDefaults.preset === "minimal";

  return (
    <OnboardingStepLayout screen="NewWorkspace" step="review" wide align="start">
      <FormStack onSubmit={track("open_workspace", () => onDone())}>
        {slackImport.isError && (
          <Notice
            action={{ label: rendererCopy["common.action.retry"], onClick: () => void slackImport.refetch() }}
          >
            {rendererCopy["workspace.import.load_failed"]}
          </Notice>
        )}
        <Stack gap="sm">
          <WorkspaceAvatar workspace={workspace} size={PICTURE_SIZE} />
          <Heading>{rendererCopy["workspace.setup.review.title"]({ name: workspace.name })}</Heading>
        </Stack>
        <OptionGroup>
          <Row
            opens
            leading={<ToolIcon size={ICON_SIZE} />}
            title={rendererCopy["workspace.setup.review.tools"]}
            detail={
              apps.length > 0
                ? rendererCopy["workspace.setup.review.tools_chosen"]({ count: apps.length })
                : rendererCopy["workspace.setup.review.none"]
            }
            onClick={track("edit_vesk", () => onEdit("tools"))}
          />
          <Row
            opens
            leading={<PrivacyIcon size={ICON_SIZE} />}
            title={rendererCopy["workspace.setup.review.sharing"]}
            detail={rendererCopy[`workspace.setup.review.${isMinimal ? "minimal" : "personalized"}`]}
            onClick={track("edit_defaults", () => onEdit("defaults"))}
          />
          <Row
            leading={<PeopleIcon size={ICON_SIZE} />}
            title={rendererCopy["workspace.setup.review.people"]}
            detail={invited.join(", ") || rendererCopy["workspace.setup.review.nobody"]}
          />
        </OptionGroup>
        {chosen.length > 0 && (
          <OptionGroup title={rendererCopy["workspace.setup.review.preview"]}>
            {chosen.map((app) => (
              <Row key={app.key} leading={<SetupAppIcon {...app} />} title={app.title} />
            ))}
          </OptionGroup>
        )}
        <OnboardingFooter
          fullWidth
          secondary={
            chosen.length > 0 && (
              <OnboardingSecondaryButton
                label={rendererCopy["workspace.setup.review.connect"]}
                onClick={track("setup_account", () => onDone(true))}
              />
            )
          }
        >
          <Button type="submit" size="large">
            {rendererCopy["workspace.setup.review.open"]}
          </Button>
        </OnboardingFooter>
      </FormStack>
    </OnboardingStepLayout>
  );
}

/**
 * Accepts undefined, as when the query has no data, and null, as when there is no record. Both
 * give an empty list, so the caller can spread the result without a check.
 */
function slackInvitations(record: SlackImport | null | undefined): readonly string[] {
  // The optional chain stops before the filter when there is no record. Of three recipients with
  // two selected, two remain, and each becomes the name with the delivery label in brackets after
  // it.
  const recipients = record?.recipients.filter(({ selected }) => selected) ?? [];
  return recipients.map((recipient) => `${recipient.name} (${slackDeliveryLabel(recipient)})`);
}
