/*
 * Shows a dialog with the person's invitation card and the link of their profile, with buttons to
 * copy and share it. Everything on view comes from `person`, and the sheet keeps no state: the
 * parent owns `open` and hears of changes through `onOpenChange`. Without a username there is
 * neither a link nor a text, and the buttons are given `undefined`.
 */
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { DialogBody, DialogHero } from "@/renderer/design/composites/dialogs/dialog-parts";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import {
  CopyInviteButton,
  ShareInviteButton,
} from "@/renderer/pages/new-chat/invitation-card/invite-buttons";
import { InviteFoilCard } from "@/renderer/pages/new-chat/invitation-card/invite-foil-card";
import { profileShareText } from "@/renderer/pages/new-chat/qr/profile-share-text";
import { buildProfileLink } from "@/renderer/platform/account/own-links";
import type { HostSharing } from "@/renderer/platform/host/host";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";
import styles from "./profile.module.css";

type Props = Readonly<{
  open: boolean;
  onOpenChange(open: boolean): void;
  person: Person;
  /** Absent where the host has no menu for it. */
  share: HostSharing["shareText"];
}>;

/** Hands out the link of the person's profile. */
export function AccountInvitesSheet({ open, onOpenChange, person, share }: Props) {
  const { id, username, displayName, avatarUrl } = person;
  // An empty username counts as none, like a missing one. The link is only for display; the copy
  // and share buttons both hand out `text`.
  const link = username ? buildProfileLink(username) : undefined;
  const text = username ? profileShareText(person) : undefined;
  // The row shows the link without its scheme, and `dir="ltr"` keeps its parts in order where the
  // language runs from right to left. The avatar takes the username when the display name is
  // empty. The share button appears only if the host gave a `share` function, while copying is
  // offered either way.
  return (
    <Dialog
      size="compact"
      title={rendererCopy["sharing.invite_to_vesk"]}
      open={open}
      onOpenChange={onOpenChange}
    >
      <AnalyticsScreen name="AccountInvites">
        <DialogBody>
          <div className={styles.invites}>
            <DialogHero
              art={<InviteFoilCard person={person} />}
              title={rendererCopy["sharing.invite_to_vesk"]}
              description={rendererCopy["account_invites.sheet_message"]}
            />
            <OptionGroup>
              <Row
                leading={<Avatar src={avatarUrl} name={displayName || username} seed={id} size={28} />}
                title={<span dir="ltr">{link?.replace(/^https:\/\//, "")}</span>}
                action={
                  <CopyInviteButton
                    size="small"
                    text={text}
                    elementId="copy_code"
                    label={rendererCopy["sharing.copy_link"]}
                  />
                }
              />
            </OptionGroup>
            {share && <ShareInviteButton text={text} share={share} elementId="share_code" />}
          </div>
        </DialogBody>
      </AnalyticsScreen>
    </Dialog>
  );
}
