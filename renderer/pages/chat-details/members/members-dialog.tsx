import { useRouteContext } from "@tanstack/react-router";
import type { Thread } from "@/renderer/chat/model/thread";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { DialogBody, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { InviteIcon } from "@/renderer/design/foundation/icons/icons";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { Arrival } from "@/renderer/pages/chat-details/arrival";
import { whoCanSee } from "@/renderer/pages/chat-details/who-can-see";
import { useCreateDirectChat } from "@/renderer/pages/people/moderation/use-profile-actions";
import { useInvitePeople } from "@/renderer/pages/window-context/use-invite-people";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { MemberList } from "./member-list";
import { useKnownMembers, useMemberChanges } from "./use-member-list";

type Props = Readonly<{ thread: Thread; open: boolean; onOpenChange(open: boolean): void }>;

/** Everybody who is in a chat or invited to it, and what the viewer can do about them. */
export function MembersDialog({ thread, ...dialog }: Props) {
  return (
    <Dialog {...dialog} panel size="compact" title={rendererCopy["thread_settings.members"]}>
      <AnalyticsScreen name="Members">
        <ThreadMembersSection thread={thread} />
      </AnalyticsScreen>
    </Dialog>
  );
}

function ThreadMembersSection({ thread }: Readonly<{ thread: Thread }>) {
  const { session } = useRouteContext({ from: "/_account" });
  const { known, hasFailed } = useKnownMembers(thread);
  const changes = useMemberChanges(thread);
  const invite = useInvitePeople(thread);
  const message = useCreateDirectChat(thread.id);
  const track = useTrackAction();
  return (
    <>
      <DialogHeader
        title={
          known
            ? rendererCopy["members.count"]({ count: known.members.length })
            : rendererCopy["thread_settings.members"]
        }
        // Nobody is invited into a chat that goes through Messages.
        description={thread.externalChannel ? undefined : whoCanSee(thread)}
        action={
          invite && (
            <Button
              variant="secondary"
              size="small"
              leading={<InviteIcon size={16} />}
              onClick={track("invite", invite)}
            >
              {rendererCopy["members.action.invite"]}
            </Button>
          )
        }
      />
      <DialogBody>
        <Arrival state={known ? "known" : hasFailed ? "failed" : "loading"}>
          {known ? (
            <MemberList
              {...changes}
              known={known}
              viewerId={session.account.profileId}
              isPublic={thread.isWorkspaceVisible}
              chatName={thread.title.trim() || undefined}
              message={message}
            />
          ) : hasFailed ? (
            <ValidationMessage>{rendererCopy["common.error.generic.desc"]}</ValidationMessage>
          ) : (
            <CenterBox>
              <Spinner label={rendererCopy["members.loading"]} />
            </CenterBox>
          )}
        </Arrival>
      </DialogBody>
    </>
  );
}
