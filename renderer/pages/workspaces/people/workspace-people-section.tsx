import { type ReactNode, useRef } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useFocusSuccessor } from "@/renderer/design/composites/fields/use-focus-successor";
import { useLatePart } from "@/renderer/design/composites/layout/late-part";
import { PageHeader } from "@/renderer/design/foundation/typography/page-header";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import { JoinLinkRow } from "./join-link-row";
import { useInviteByUsername } from "./use-invite-by-username";
import { useMemberChange } from "./use-member-change";
import { WorkspaceInviteForm } from "./workspace-invite-form";
import { WorkspaceJoinRequests } from "./workspace-join-requests";
import { WorkspaceMemberGroup } from "./workspace-member-group";

type Props = Readonly<{
  session: Pick<AccountSession, "api" | "steadyApi" | "account" | "queryClient">;
  workspace: Workspace;
  onChanged(workspace?: Workspace): unknown;
  /** The row that leads to the people of a Slack. */
  slackInvite?: ReactNode;
  /** Whether that row has something to lead to isn't known yet. */
  isSlackPending?: boolean;
}>;

/** Who belongs to a workspace. Its admins bring people in, and decide about them. */
export function WorkspacePeopleSection(props: Props) {
  const { session, workspace, onChanged, slackInvite, isSlackPending = false } = props;
  const { members, isAdmin, role } = workspace;
  const list = useRef<HTMLDivElement>(null);
  const finalFocus = useFocusSuccessor(list, "button:enabled");
  const { propose, isChanging, hasFailed, question } = useMemberChange({
    ...{ session, workspace, finalFocus },
    onChanged: () => onChanged(),
  });
  const { isReady, isLate } = useLatePart(isSlackPending);
  const managing = {
    workspace,
    viewerId: session.account.profileId,
    isChanging,
    onPropose: propose,
  };

  return (
    <Stack ref={list} tabIndex={-1} gap="lg">
      <PageHeader>
        {isAdmin
          ? rendererCopy["workspace.invite.title"]({ name: workspace.name })
          : rendererCopy["workspace.people.title"]}
      </PageHeader>
      {isAdmin ? (
        <AdminInvites {...props} slackInvite={isLate ? undefined : slackInvite} />
      ) : (
        <MemberInvites {...props} />
      )}
      <Stack gap="lg" hidden={!isReady}>
        <WorkspaceJoinRequests {...{ session, workspace }} onAnswered={onChanged} />
        {hasFailed && <ValidationMessage>{rendererCopy["workspace.people.change_failed"]}</ValidationMessage>}
        <WorkspaceMemberGroup
          {...managing}
          title={rendererCopy["workspace.people.members"]}
          description={role === "owner" ? rendererCopy["workspace.people.owner_help"] : undefined}
          members={members.filter(({ status }) => status === "active")}
        />
        <WorkspaceMemberGroup
          {...managing}
          title={rendererCopy["workspace.people.pending"]}
          members={members.filter(({ status }) => status === "invited")}
        />
      </Stack>
      {isAdmin && isLate && <OptionGroup>{slackInvite}</OptionGroup>}
      {question}
    </Stack>
  );
}

function AdminInvites({ session, workspace, onChanged, slackInvite }: Props) {
  return (
    <WorkspaceInviteForm
      {...useInviteByUsername({ session, workspace, onInvited: onChanged })}
      link={<JoinLinkRow {...{ session, workspace }} detail={rendererCopy["workspace.people.admin_link"]} />}
      slack={slackInvite}
    />
  );
}

function MemberInvites({ session, workspace }: Props) {
  return (
    <OptionGroup>
      <JoinLinkRow {...{ session, workspace }} detail={rendererCopy["workspace.people.member_link"]} />
    </OptionGroup>
  );
}
