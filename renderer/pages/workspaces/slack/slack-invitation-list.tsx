/*
 * Lists the invitations of the current import record followed by those of earlier imports, with a
 * menu to copy or revoke each one that is still open. The current ones come with the caller's
 * record, the earlier ones from a history query that runs only if the record reports a history.
 * Revoking goes through the work object, which puts the service's answer into the cache and then
 * has the history read again, so both parts of the list are brought up to date. One mutation
 * serves all rows, so a running revoke disables that item in each menu.
 */
import { useQuery } from "@tanstack/react-query";
import { useRef } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useFocusSuccessor } from "@/renderer/design/composites/fields/use-focus-successor";
import { Menu } from "@/renderer/design/composites/menus/menu";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { CheckIcon, MoreIcon } from "@/renderer/design/foundation/icons/icons";
import { useCopyText } from "@/renderer/design/foundation/notices/use-copy-text";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { clientFor } from "@/renderer/platform/api/client-for";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { workspaceQueryKeys } from "@/renderer/platform/query/query-keys";
import { useSingleMutation } from "@/renderer/platform/query/use-single-mutation";
import type { SlackImport, SlackImportRecipient } from "@/renderer/platform/workspaces/slack-import";
import { createWorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";
import { otherEmailOf, slackDeliveryLabel } from "./slack-import-rules";
import type { SlackImportWork } from "./slack-import-work";

type Props = Readonly<{
  session: Pick<AccountSession, "api">;
  work: SlackImportWork;
  record: SlackImport;
}>;

/** All invitations of a workspace's imports, the earlier ones too. */
export function SlackInvitationList({ session, work, record }: Props) {
  const { workspace_id: workspaceId, has_history = false } = record;
  const history = useQuery({
    queryKey: workspaceQueryKeys.slackImportHistory(workspaceId),
    queryFn: ({ signal }) =>
      clientFor(session.api, createWorkspacesApi).slackImport.history(workspaceId, signal),
    enabled: has_history,
    refetchOnMount: "always",
  });
  const tellUnseen = useUnseenFailure();
  // `work.revoke` can be handed over bare because it reads its workspace and client from the
  // closure and does not use `this`.
  const { mutate: revoke, isPending: isRevoking } = useSingleMutation({
    run: work.revoke,
    // The rows have no spot for this error, so it goes to a notice outside the list.
    onError: (error) =>
      tellUnseen({ message: rendererCopy["workspace.import.revoke_failed"], hasNoPlace: true, error }),
  });
  const list = useRef<HTMLDivElement>(null);
  // A revoked invitation can lose its link, and with it the menu button that had the focus. The
  // focus then needs another enabled button in the list to go to; the list itself can take it too,
  // through its `tabIndex`.
  const finalFocus = useFocusSuccessor(list, "button:enabled");
  const track = useTrackAction();
  // `enabled` only stops fetching, and a disabled query still returns what is cached. Checking
  // `has_history` again keeps such rows out. Until the history has loaded, or if it fails, the
  // current invitations are shown alone.
  const earlier = has_history ? (history.data ?? []) : [];
  // A revoked person stays visible even when no longer selected. For example, `selected: false`
  // with the reason "invitation_revoked" is kept, while `selected: false` with another reason is
  // dropped as somebody who was not invited.
  const shown = [...record.recipients, ...earlier].filter(
    ({ selected, reason }) => selected || reason === "invitation_revoked",
  );

  // `isLoadingError` holds only if the history has never loaded. When a later read fails, the
  // earlier rows stay without a notice. The notice also goes away while a retry is under way.
  return (
    <Stack ref={list} tabIndex={-1} gap="sm">
      {history.isLoadingError && !history.isFetching && (
        <Notice
          action={{
            label: rendererCopy["common.action.retry"],
            onClick: track("retry_invite_history", () => void history.refetch()),
          }}
        >
          {rendererCopy["workspace.import.history_failed"]}
        </Notice>
      )}
      {shown.length > 0 && (
        <OptionGroup title={rendererCopy["workspace.import.invites"]}>
          {shown.map((person) => (
            <Row
              key={person.id}
              title={<bdi>{person.name}</bdi>}
              detail={[slackDeliveryLabel(person), otherEmailOf(person)].filter(Boolean).join(" · ")}
              action={
                <InvitationMenu
                  person={person}
                  isRevoking={isRevoking}
                  finalFocus={finalFocus}
                  onRevoke={() => revoke(person.id)}
                />
              }
            />
          ))}
        </OptionGroup>
      )}
    </Stack>
  );
}

type MenuProps = Readonly<{
  person: SlackImportRecipient;
  isRevoking: boolean;
  /** The menu may still be closing when its row loses it. */
  finalFocus(): HTMLElement | null;
  onRevoke(): void;
}>;

/** What can be done about an invitation until somebody has joined by it. */
function InvitationMenu({ person, isRevoking, finalFocus, onRevoke }: MenuProps) {
  const { name, invitation_url, joined_by } = person;
  const copy = useCopyText(
    { message: rendererCopy["common.copied"], icon: <CheckIcon size={16} /> },
    rendererCopy["workspace.import.copy_failed"],
  );
  const track = useTrackAction();
  // Without a link there is nothing to copy, and once somebody has joined the invitation is used
  // up. The hooks have to stay above this return, since a row can pass from one case to the other
  // between renders.
  if (!invitation_url || joined_by) return null;
  const menu = (
    <>
      <MenuItem onClick={track("copy_workspace_invitation", () => copy(invitation_url))}>
        {rendererCopy["workspace.import.copy_invitation"]}
      </MenuItem>
      <MenuItem
        destructive
        disabled={isRevoking}
        onClick={track("revoke_workspace_invitation", () => onRevoke())}
      >
        {rendererCopy["workspace.import.revoke"]}
      </MenuItem>
    </>
  );
  // The button is labelled with the person's name, so that assistive technology can tell the
  // otherwise equal menu buttons apart.
  return (
    <Menu menu={menu} align="end" finalFocus={finalFocus}>
      <IconButton label={name} size="compact">
        <MoreIcon size={16} />
      </IconButton>
    </Menu>
  );
}
