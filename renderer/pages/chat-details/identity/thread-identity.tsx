/*
 * Draws a chat's picture above its title and decides what can be changed. Without settings both
 * are read-only. With the right to edit, the title becomes an editor, while the button for the
 * picture also needs a private or group chat, so a direct one can get the editor alone.
 */
import type { Thread } from "@/renderer/chat/model/thread";
import type { ThreadSettings } from "@/renderer/chat/model/thread-settings";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { EditIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";
import { threadShowsPicture } from "@/renderer/threads/members/avatar-people";
import { ThreadParticipantsAvatar } from "@/renderer/threads/members/thread-participants-avatar";
import styles from "./identity.module.css";
import { TitleEditor } from "./title-editor";

type Props = Readonly<{
  thread: Thread;
  viewerId: string;
  participants: readonly Person[];
  settings: ThreadSettings | undefined;
  /**
   * What shows, which may differ from the saved title. The editor gets both.
   */
  title: string;
  /**
   * Has to settle with the save itself: the editor stays open until it resolves, and keeps the
   * text if it rejects.
   */
  rename(title: string): Promise<void>;
  /** Leads to asking the assistant for a new picture. */
  changeOrb(): void;
}>;

const PICTURE_PX = 112;

/** What a chat is about: its picture and its title, for the viewer to change where they may. */
export function ThreadIdentity(props: Props) {
  const { thread, viewerId, participants, settings, title, rename, changeOrb } = props;
  const { kind, externalChannel } = thread;
  const track = useTrackAction();
  // Chooses between the picture of the chat and the faces of its participants, for the avatar and
  // the styles alike.
  const showsOrb = threadShowsPicture(thread, participants, viewerId);
  // It is the mirror of a conversation that lives elsewhere.
  const canEdit = !(kind === "private" && externalChannel === "imessage") && settings?.canEdit === true;
  // `canEdit` is true only when the settings are there, which is why the editor below can read
  // `settings.title` without another check. A new condition for editing must keep that part.
  return (
    <div className={styles.identity}>
      <div
        className={styles.picture}
        data-orb={showsOrb || undefined}
        data-group={kind === "group" || undefined}
      >
        <ThreadParticipantsAvatar
          thread={thread}
          participants={participants}
          currentUserId={viewerId}
          size={PICTURE_PX}
          variant={showsOrb ? "icon" : "stack"}
        />
        {canEdit && (kind === "private" || kind === "group") && (
          <IconButton
            className={styles.changeOrb}
            label={rendererCopy["thread_settings.change_orb"]}
            variant="glass"
            size="compact"
            onClick={track("change_orb", changeOrb)}
          >
            <EditIcon size={14} />
          </IconButton>
        )}
      </div>
      {canEdit ? (
        <TitleEditor title={title} savedTitle={settings.title} rename={rename} />
      ) : (
        <h2 className={styles.title}>{title}</h2>
      )}
    </div>
  );
}
