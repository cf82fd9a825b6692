/*
 * Shows the person's own profile: the photo, a row for each editable text and the ways to their
 * code. It keeps no drafts; a row only reports through onEdit which field was chosen, and the
 * caller has to bring up the editor. The photo is the exception, as it is chosen, edited and
 * uploaded from here. Without a username both ways to the code are left out.
 */
import type { RefObject } from "react";
import { DialogBody, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { usePhotoEditor } from "@/renderer/design/composites/photo-editor/use-photo-editor";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { ChangePhotoIcon, EditIcon, InviteIcon, QrCodeIcon } from "@/renderer/design/foundation/icons/icons";
import type { ProfileStore } from "@/renderer/platform/account/profile-store";
import type { UserProfile } from "@/renderer/platform/account/user-profile";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./profile.module.css";

/**
 * The fields that are edited away from this page. The photo isn't one of them. The rows are
 * tracked under other words: "username" is reported as "edit_handle".
 */
export type EditingTarget = "name" | "username" | "bio";

type Props = Readonly<{
  profile: UserProfile;
  /**
   * Only passed on to ProfilePhoto, which gives it to the photo editor.
   */
  uploadPhoto: ProfileStore["uploadPhoto"];
  /** Takes the first focus, so that no control looks chosen. */
  page: RefObject<HTMLDivElement | null>;
  /**
   * Called after the click is tracked, with the field whose editor is wanted.
   */
  onEdit(target: EditingTarget): void;
  /**
   * Shared by the button in the header and the invites row, which differ only in the action they
   * track.
   */
  onShowCode(): void;
  /** Whether the person is offered to invite others, which their code does. */
  showInvites: boolean;
}>;

/**
 * An empty username makes the conditions yield an empty string, for which React draws nothing, so
 * neither the code button nor the invites row appears. The invites row needs showInvites as well.
 * The username's row stays in either case, since that is where a name can be set.
 */
export function ProfilePage({ profile, uploadPhoto, page, onEdit, onShowCode, showInvites }: Props) {
  const track = useTrackAction();
  // The name and the bio may be missing or empty. Both cases get a placeholder, which is why the
  // rows use || and not ??, and are marked as empty, so that the placeholder can look different
  // from the person's own words.
  const { username, displayName, bio } = profile;
  return (
    <>
      <DialogHeader
        title={rendererCopy["settings.profile.title"]}
        action={
          username && (
            <IconButton
              label={rendererCopy["profile_qr.title"]}
              variant="tint"
              size="compact"
              onClick={track("qr_code", onShowCode)}
            >
              <QrCodeIcon size={16} />
            </IconButton>
          )
        }
      />
      <DialogBody>
        <div ref={page} tabIndex={-1} className={styles.page}>
          <ProfilePhoto profile={profile} upload={uploadPhoto} />
          <OptionGroup>
            <ProfileFieldRow
              label={rendererCopy["settings.profile.name"]}
              value={displayName || rendererCopy["settings.profile.name_not_set"]}
              empty={!displayName}
              onEdit={track("edit_name", () => onEdit("name"))}
            />
            <ProfileFieldRow
              label={rendererCopy["settings.profile.handle"]}
              value={username}
              onEdit={track("edit_handle", () => onEdit("username"))}
            />
            <ProfileFieldRow
              label={rendererCopy["settings.profile.bio"]}
              value={bio || rendererCopy["settings.profile.bio_not_set"]}
              empty={!bio}
              onEdit={track("edit_bio", () => onEdit("bio"))}
            />
          </OptionGroup>
          {showInvites && username && (
            <OptionGroup>
              <Row
                opens
                leading={<InviteIcon size={18} />}
                title={rendererCopy["account_invites.title"]}
                onClick={track("invites", onShowCode)}
              />
            </OptionGroup>
          )}
        </div>
      </DialogBody>
    </>
  );
}

const AVATAR_PX = 96;

type PhotoProps = Readonly<{ profile: UserProfile; upload: ProfileStore["uploadPhoto"] }>;

/**
 * The button only starts the choice. The hook also returns two elements, input and editor, which
 * have to be rendered here for the choice to go anywhere. While a photo is being saved, the button
 * is disabled and a spinner lies over the picture, so no second photo is chosen from it meanwhile.
 */
function ProfilePhoto({ profile, upload }: PhotoProps) {
  const track = useTrackAction();
  const { choose, saving, loadError, input, editor } = usePhotoEditor({
    upload,
    messages: {
      load: rendererCopy["onboarding.avatar.error.load"],
      save: rendererCopy["settings.profile.photo_save_failed_message"],
    },
  });
  // Reveal closes as soon as loadError is undefined. The last text is kept so that the notice
  // doesn't lose its words at that moment.
  const shownError = useLastDefined(loadError);
  // The avatar is named by the username when there is no display name. Its seed is the id, so that
  // renaming doesn't change it.
  const { id, username, displayName, avatarUrl } = profile;
  return (
    <div className={styles.photo}>
      <div className={styles.picture}>
        <Avatar src={avatarUrl} name={displayName || username} seed={id} size={AVATAR_PX} />
        {saving && (
          <span className={styles.uploading}>
            <Spinner size={20} label={rendererCopy["settings.profile.photo_uploading"]} />
          </span>
        )}
        <span className={styles.changePhoto}>
          <IconButton
            label={rendererCopy["settings.profile.change_photo"]}
            variant="glass"
            size="compact"
            disabled={saving}
            onClick={track("edit_photo", choose)}
          >
            <ChangePhotoIcon size={15} />
          </IconButton>
        </span>
      </div>
      <Reveal open={loadError !== undefined}>
        <Notice variant="line">{shownError}</Notice>
      </Reveal>
      {input}
      {editor}
    </div>
  );
}

/**
 * With empty set, value is a placeholder and not something the person wrote. The username's row
 * never sets it.
 */
type FieldRowProps = Readonly<{ label: string; value: string; empty?: boolean; onEdit(): void }>;

/**
 * The whole row is the button and the pencil is only a picture in it. The bdi element keeps the
 * direction of the value to itself, so that a right-to-left name doesn't reorder the text around
 * it.
 */
function ProfileFieldRow({ label, value, empty, onEdit }: FieldRowProps) {
  return (
    <Row
      multiline
      title={label}
      detail={<bdi className={empty ? styles.empty : undefined}>{value}</bdi>}
      preview={<EditIcon size={14} />}
      onClick={onEdit}
    />
  );
}
