/*
 * Shows one row with the join link of an active workspace, to be copied. The link is read by a
 * query as soon as the row is mounted. If that fails, the row's detail gives the reason and a
 * retry button takes the place of the copy button.
 */
import { useQuery } from "@tanstack/react-query";
import type { AccountSession } from "@/renderer/account/account-session";
import { Row } from "@/renderer/design/composites/fields/row";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { LinkIcon } from "@/renderer/design/foundation/icons/icons";
import { CopyInviteButton } from "@/renderer/pages/new-chat/invitation-card/invite-buttons";
import { clientFor } from "@/renderer/platform/api/client-for";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { workspaceQueryKeys } from "@/renderer/platform/query/query-keys";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import { createWorkspacesApi, isWorkspaceMissing } from "@/renderer/platform/workspaces/workspaces-api";

type Props = Readonly<{
  session: Pick<AccountSession, "api">;
  workspace: Pick<Workspace, "id" | "status">;
  /** Whom the link lets in. */
  detail: string;
}>;

/** The link by which people join a workspace, or ask to. */
export function JoinLinkRow({ session, workspace, detail }: Props) {
  const isActive = workspace.status === "active";
  // The infinite stale time keeps the same link for as long as the row is mounted, since it never
  // counts as outdated. Only active members ask for one.
  const reading = useQuery({
    queryKey: workspaceQueryKeys.joinLink(workspace.id),
    // Passing the signal on lets the query abort the request when nobody needs it any more.
    queryFn: ({ signal }) => clientFor(session.api, createWorkspacesApi).joinLink(workspace.id, signal),
    enabled: isActive,
    staleTime: Number.POSITIVE_INFINITY,
    // It isn't kept: a link ends with its maker's membership, and whoever comes back gets another.
    gcTime: 0,
  });
  const track = useTrackAction();
  // While it is tried again, the failure stays where it was.
  const failure = useLastDefined(reading.error);
  // This return comes after the hooks, which have to run in the same order on every render.
  if (!isActive) return null;

  // The count is used because a retry without data resets the query's `error` to null. After one
  // failure the count is 1 and stays so during the retry, so the button remains and shows as
  // loading. Once a link arrives, `data` is set and the copy button takes over.
  const hasFailed = !reading.data && reading.errorUpdateCount > 0;
  const failedDetail = isWorkspaceMissing(failure)
    ? rendererCopy["workspace.link.links_unavailable"]
    : rendererCopy["workspace.link.make_failed"];
  return (
    <Row
      multiline
      leading={<LinkIcon size={18} />}
      title={rendererCopy["workspace.link.title"]}
      detail={hasFailed ? failedDetail : detail}
      action={
        hasFailed ? (
          <Button
            variant="secondary"
            size="small"
            loading={reading.isFetching}
            onClick={track("retry", () => void reading.refetch())}
          >
            {rendererCopy["common.action.retry"]}
          </Button>
        ) : (
          <CopyInviteButton
            size="small"
            label={rendererCopy["sharing.copy_link"]}
            text={reading.data}
            elementId="copy_workspace_link"
          />
        )
      }
    />
  );
}
