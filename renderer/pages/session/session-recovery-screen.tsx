/*
 * Turns a session issue into its message and one main remedy, with signing out beside it.
 * `remedyFor` chooses from the issue and from whether a relaunch is possible, and the screen puts
 * the update button in its place for an outdated client with an update requirement. With
 * `unavailable` only the message shows, without either button. The developer's banner stands
 * outside that choice, so it is offered for each issue.
 */
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import type { DeveloperServers } from "@/renderer/platform/host/system";
import type { UpdateRequirement } from "@/renderer/platform/host/updates";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { SessionActions } from "@/renderer/platform/session/session-manager";
import type { SessionIssue } from "@/renderer/platform/session/session-snapshot";
import { DeveloperServerBanner } from "./developer-server-banner";
import { FailurePage } from "./failure-page";
import { sessionIssueMessage } from "./session-issue-message";
import { SignOutDialog } from "./sign-out-dialog";
import { UpdateNowButton } from "./update-required-gate";
import { useSignOutRequest } from "./use-sign-out-request";

type Props = Readonly<{
  issue: SessionIssue;
  actions: SessionActions;
  /**
   * Without it, `secure-storage` gets another try in place of a restart.
   */
  relaunch?(): unknown;
  /** Only on the desktop: in a browser, a reload brings the newest version. */
  updateRequirement?: UpdateRequirement;
  developerServers?: DeveloperServers;
}>;

/**
 * `remedyFor` gets only what is left in `recovery`, so it never sees the update requirement. The
 * choice of the update button is made in the markup below.
 */
export function SessionRecoveryScreen({ developerServers, updateRequirement, ...recovery }: Props) {
  const { issue, actions } = recovery;
  const track = useTrackAction();
  // `request` signs out at once if nothing is unsent. Otherwise, or if the count fails, it opens
  // the dialog.
  const signOut = useSignOutRequest(actions);
  const remedy = remedyFor(recovery);
  return (
    <>
      <FailurePage message={sessionIssueMessage(issue)}>
        {issue !== "unavailable" && (
          <>
            {issue === "outdated" && updateRequirement ? (
              <UpdateNowButton requirement={updateRequirement} tapId="update" />
            ) : (
              <Button size="large" onClick={track(remedy.action, remedy.run)}>
                {remedy.label}
              </Button>
            )}
            <Button size="large" variant="tertiary" onClick={signOut.request}>
              {rendererCopy["common.action.sign_out"]}
            </Button>
            <SignOutDialog {...signOut.dialog} />
          </>
        )}
      </FailurePage>
      <DeveloperServerBanner servers={developerServers} />
    </>
  );
}

/**
 * The first match wins, and another try is what remains. For `outdated` this gives a reload even
 * on the desktop, but the screen doesn't use it when it shows the update button.
 */
function remedyFor({ issue, actions, relaunch }: Props) {
  // The system asks for the keychain only once in a run.
  if (issue === "secure-storage" && relaunch) {
    return {
      action: "restart",
      label: rendererCopy["app.session.restart"],
      run: () => void relaunch(),
    };
  }
  if (issue === "outdated") {
    return {
      action: "reload_to_update",
      label: rendererCopy["app.session.reload"],
      run: () => location.reload(),
    };
  }
  // Called through `actions`, so the method keeps its receiver.
  return { action: "retry", label: rendererCopy["common.action.retry"], run: () => actions.retry() };
}
