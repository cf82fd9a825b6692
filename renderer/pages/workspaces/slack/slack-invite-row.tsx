/*
 * Offers a way into the Slack import as a single row, which reads the workspace's Slack accounts
 * itself and leaves the navigation to `onInvite`.
 */
import { BrandLogo } from "@/renderer/brands/brand-logo";
import { Row } from "@/renderer/design/composites/fields/row";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { type SlackConnectSource, useWorkspaceSlackAccounts } from "./slack-connect-source";

type Props = Readonly<{
  source: Pick<SlackConnectSource, "session">;
  workspaceId: string;
  onInvite(): void;
}>;

/** Leads to the people of a Slack, once the workspace has one. It may have to be connected again there. */
export function SlackInviteRow({ source: { session }, workspaceId, onInvite }: Props) {
  const { data } = useWorkspaceSlackAccounts(session, workspaceId);
  const track = useTrackAction();
  // Missing data and an empty list are treated alike: the row stays hidden while the accounts
  // load, when they could not be read at all, and when there are none. Data from an earlier read
  // keeps it visible if a later one fails.
  if (!data?.length) return null;
  return (
    <Row
      leading={<BrandLogo brand="slack" size={18} />}
      title={rendererCopy["workspace.slack.invite_title"]}
      detail={rendererCopy["workspace.slack.invite_detail"]}
      action={
        <Button variant="secondary" size="small" onClick={track("slack_invite", () => onInvite())}>
          {rendererCopy["workspace.slack.import"]}
        </Button>
      }
    />
  );
}
