/*
 * Lets the person invite others to the new workspace by username, by link or over Slack, and lists
 * those whose invitation is pending. The invite form and the Continue button share the state of
 * one hook, so the button knows when the form is unfinished. The pending list is read from the
 * workspace prop, and new names show up once the caller passes in the updated record.
 */
import type { AccountSession } from "@/renderer/account/account-session";
import { fullNameOf } from "@/renderer/chat/model/person-names";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { Heading } from "@/renderer/design/foundation/typography/heading";
import { Text } from "@/renderer/design/foundation/typography/text";
import { OnboardingFooter, OnboardingStepLayout } from "@/renderer/pages/onboarding/frame/onboarding-frame";
import { JoinLinkRow } from "@/renderer/pages/workspaces/people/join-link-row";
import { useInviteByUsername } from "@/renderer/pages/workspaces/people/use-invite-by-username";
import { WorkspaceInviteForm } from "@/renderer/pages/workspaces/people/workspace-invite-form";
import { WorkspaceMemberAvatar } from "@/renderer/pages/workspaces/people/workspace-member-avatar";
import type { SlackConnectSource } from "@/renderer/pages/workspaces/slack/slack-connect-source";
import { SlackInviteRow } from "@/renderer/pages/workspaces/slack/slack-invite-row";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";

type Props = Readonly<{
  session: Pick<AccountSession, "api" | "steadyApi">;
  workspace: Workspace;
  /**
   * When undefined, the form gets no Slack row, and onSlackInvite can't be called from here.
   */
  slack: SlackConnectSource | undefined;
  /**
   * The caller has to store this record and pass it back as the workspace prop. The step keeps no
   * copy of its own, so the pending list would otherwise stay as it was.
   */
  onInvited(workspace: Workspace): void;
  /** The person wants to bring people over from Slack. */
  onSlackInvite(): void;
  /**
   * Takes no record, because the workspace has already reached the caller through onInvited.
   */
  onDone(): void;
}>;

export function NewWorkspacePeopleStep(props: Props) {
  const { session, workspace, slack, onInvited, onSlackInvite, onDone } = props;
  // Called once here and not inside the form, because its pending and username values also decide
  // whether Continue can be pressed.
  const form = useInviteByUsername({ session, workspace, onInvited });
  const track = useTrackAction();
  // Worked out anew on each render. Active members are left out, so a workspace with one active
  // and two invited members lists two rows, and one with none invited shows no group.
  const invited = workspace.members.filter(({ status }) => status === "invited");
  return (
    <OnboardingStepLayout screen="NewWorkspace" step="people" wide align="start">
      <Stack gap="lg">
        <Stack gap="sm">
          <Heading>{rendererCopy["members.action.invite"]}</Heading>
          <Text>{rendererCopy["workspace.setup.people.detail"]}</Text>
        </Stack>
        <WorkspaceInviteForm
          {...form}
          link={
            <JoinLinkRow
              session={session}
              workspace={workspace}
              detail={rendererCopy["workspace.people.admin_link"]}
            />
          }
          slack={
            slack && <SlackInviteRow source={slack} workspaceId={workspace.id} onInvite={onSlackInvite} />
          }
        />
        {invited.length > 0 && (
          <OptionGroup title={rendererCopy["workspace.people.pending"]}>
            {invited.map((member) => (
              <Row
                key={member.id}
                leading={<WorkspaceMemberAvatar member={member} />}
                title={<bdi>{fullNameOf(member)}</bdi>}
                detail={<bdi>@{member.username}</bdi>}
              />
            ))}
          </OptionGroup>
        )}
      </Stack>
      <OnboardingFooter fullWidth>
        <Button
          size="large"
          // A name that was typed and not sent would be lost without a word.
          disabled={form.pending || form.username !== ""}
          onClick={track("continue", () => onDone())}
        >
          {rendererCopy["common.action.continue"]}
        </Button>
      </OnboardingFooter>
    </OnboardingStepLayout>
  );
}
