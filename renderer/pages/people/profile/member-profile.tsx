import { useRouteContext } from "@tanstack/react-router";
import { useRef } from "react";
import { fullNameOf } from "@/renderer/chat/model/person-names";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { DialogBody } from "@/renderer/design/composites/dialogs/dialog-parts";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { unlessDoubleClick } from "@/renderer/design/foundation/buttons/unless-double-click";
import { ChatIcon } from "@/renderer/design/foundation/icons/icons";
import { useProfileActions } from "@/renderer/pages/people/moderation/use-profile-actions";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";
import { useSingleMutation } from "@/renderer/platform/query/use-single-mutation";
import styles from "./profile.module.css";
import { ProfileHeader } from "./profile-header";
import { ProfileSafety } from "./profile-safety";

type Props = Readonly<{
  /** A page of the stack around it rather than a dialog. */
  panel?: boolean;
  open: boolean;
  onOpenChange(open: boolean): void;
  member: Person;
  /** For the viewer's own. */
  onEdit?(): void;
  /** In place of opening the chat with that person and closing the card. */
  onMessage?(): void;
}>;

/** A person's card, with what the viewer can do about them when it is somebody else. */
export function MemberProfile(props: Props) {
  // What is under way with one person says nothing about the next.
  return <Profile key={props.member.id} {...props} />;
}

function Profile({ member, onEdit, onMessage, ...dialog }: Props) {
  const { session } = useRouteContext({ from: "/_account" });
  const { message } = useProfileActions();
  const track = useTrackAction();
  const header = useRef<HTMLDivElement>(null);

  // Until the chat is there the card stays. Behind it the keys would go to the chat that is open.
  const starting = useSingleMutation({
    run: () => message(member.id),
    onSuccess: (isOpen) => isOpen && dialog.onOpenChange(false),
  });

  return (
    <Dialog
      {...dialog}
      size="compact"
      title={fullNameOf(member)}
      // Whoever only looks, in the middle of a message, would begin another chat with the next space.
      initialFocus={header}
    >
      <AnalyticsScreen name="MemberProfile">
        <DialogBody>
          <ProfileHeader ref={header} person={member} keepsRoom />
          {member.id !== session.account.profileId && (
            <ProfileSafety
              person={member}
              primary={
                <Button
                  leading={<ChatIcon size={16} />}
                  loading={starting.isPending}
                  onClick={unlessDoubleClick(
                    track("start_conversation", onMessage ?? (() => starting.mutate())),
                  )}
                >
                  {rendererCopy["public_profile.start_conversation"]}
                </Button>
              }
            />
          )}
          {onEdit && (
            <div className={styles.actions}>
              <Button variant="secondary" onClick={track("edit_profile", onEdit)}>
                {rendererCopy["public_profile.edit"]}
              </Button>
            </div>
          )}
        </DialogBody>
      </AnalyticsScreen>
    </Dialog>
  );
}
