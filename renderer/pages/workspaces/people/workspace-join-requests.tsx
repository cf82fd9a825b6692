import type { AccountSession } from "@/renderer/account/account-session";
import { fullNameOf } from "@/renderer/chat/model/person-names";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ButtonRow } from "@/renderer/design/foundation/buttons/button-row";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { ARRIVAL_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { useWorkspaceChange } from "@/renderer/pages/workspaces/use-workspace-change";
import { clientFor } from "@/renderer/platform/api/client-for";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Workspace, WorkspaceJoinRequest } from "@/renderer/platform/workspaces/workspace";
import { createWorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";
import { WorkspaceMemberAvatar } from "./workspace-member-avatar";

type Props = Readonly<{
  session: Pick<AccountSession, "api">;
  workspace: Workspace;
  onAnswered(workspace: Workspace): unknown;
}>;

type Answer = Readonly<{ person: WorkspaceJoinRequest; approve: boolean }>;

/** Whoever has asked to join, for the admins to answer. */
export function WorkspaceJoinRequests({ session, workspace, onAnswered }: Props) {
  const track = useTrackAction();
  const toasts = useToast();
  const answering = useWorkspaceChange({
    change: ({ person, approve }: Answer) =>
      clientFor(session.api, createWorkspacesApi).answerJoin(
        workspace.id,
        person.id,
        approve,
        person.requestId,
      ),
    onSuccess(answered, { person, approve }) {
      const isIn = answered.members.some(({ id, status }) => id === person.id && status === "active");
      if (isIn !== approve) {
        const message = rendererCopy["workspace.event.request_title"]({ ...person, name: answered.name });
        const detail = rendererCopy[isIn ? "workspace.event.approved" : "workspace.event.closed"];
        toasts.show({ message, detail, failed: true });
      }
      return onAnswered(answered);
    },
    failure: rendererCopy["workspace.link.answer_failed"],
  });
  const { mutate, variables: last, isPending } = answering;
  if (!workspace.isAdmin || workspace.joinRequests.length === 0) return null;

  return (
    <OptionGroup title={rendererCopy["workspace.link.requests_title"]}>
      {workspace.joinRequests.map((person) => {
        const isLast = last?.person.id === person.id;
        const detail =
          isLast && answering.isError ? rendererCopy["workspace.link.answer_failed"] : `@${person.username}`;
        return (
          <Row
            key={person.id}
            leading={<WorkspaceMemberAvatar member={person} />}
            title={<bdi>{fullNameOf(person)}</bdi>}
            detail={<bdi>{detail}</bdi>}
            action={
              <ButtonRow
                className={ARRIVAL_STYLES.read}
                primary={
                  <Button
                    variant="secondary"
                    size="small"
                    loading={isLast && isPending}
                    disabled={isPending}
                    focusableWhenDisabled
                    onClick={track("approve_join_request", () => mutate({ person, approve: true }))}
                  >
                    {rendererCopy["workspace.event.approve"]}
                  </Button>
                }
              >
                <Button
                  variant="tertiary"
                  size="small"
                  disabled={isPending}
                  focusableWhenDisabled
                  onClick={track("decline_join_request", () => mutate({ person, approve: false }))}
                >
                  {rendererCopy["invitation.action.decline"]}
                </Button>
              </ButtonRow>
            }
          />
        );
      })}
    </OptionGroup>
  );
}
