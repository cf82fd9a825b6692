/*
 * Renders the dialog that invites others to a person's profile: a QR code on foil with the handle
 * below it, and buttons to share or copy an invitation. QrSheet picks the foil and hands it to the
 * code, while the halo behind takes the same palette. The code and the buttons each derive the
 * link from the username, so both lead to the same profile. Whether the host can share decides
 * which buttons there are, and with that what submitting the dialog does.
 */
import { type CSSProperties, useRef, useState } from "react";
import { fullNameOf } from "@/renderer/chat/model/person-names";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { useDialogSubmit } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { DialogBody, DialogFill, DialogHero } from "@/renderer/design/composites/dialogs/dialog-parts";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import textLineStyles from "@/renderer/design/foundation/styles/text-line.module.css";
import { type FoilVariant, foilHaloBackground, randomFoilVariant } from "@/renderer/foil/foil-variant";
import {
  CopyInviteButton,
  ShareInviteButton,
} from "@/renderer/pages/new-chat/invitation-card/invite-buttons";
import { buildProfileLink } from "@/renderer/platform/account/own-links";
import type { HostSharing } from "@/renderer/platform/host/host";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";
import { ProfileQrTile } from "./profile-qr-tile";
import { profileShareText } from "./profile-share-text";
import styles from "./qr-sheet.module.css";

type Props = Readonly<{
  open: boolean;
  onOpenChange(open: boolean): void;
  person: Person;
  /** Absent where the host has no menu for it. */
  share?: HostSharing["shareText"];
}>;

export function QrSheet({ open, onOpenChange, person, share }: Props) {
  // The initialiser runs once per mount, so the foil stays the same through later renders. Drawing
  // it during each render would change the colours under the viewer and make the tile encode and
  // trace its code again.
  const [foil] = useState(() => randomFoilVariant());
  return (
    <Dialog size="compact" open={open} onOpenChange={onOpenChange}>
      <AnalyticsScreen name="ProfileQrCode">
        <div aria-hidden className={styles.halo} style={{ background: foilHaloBackground(foil.palette) }} />
        <DialogFill>
          <Code person={person} foil={foil} />
          <Actions person={person} share={share} />
        </DialogFill>
      </AnalyticsScreen>
    </Dialog>
  );
}

/**
 * The handle serves twice, as the label of the QR picture and as the visible text beside the
 * avatar. It is set left to right, which keeps the "@" in front in a right-to-left interface too.
 */
function Code({ person, foil }: Readonly<{ person: Person; foil: FoilVariant }>) {
  const handle = `@${person.username}`;
  return (
    <DialogBody>
      <DialogHero
        art={
          <div className={styles.art}>
            <ProfileQrTile link={buildProfileLink(person.username)} appearance={foil} label={handle} />
            <span className={styles.person}>
              <Avatar src={person.avatarUrl} name={fullNameOf(person)} seed={person.id} size={18} />
              <span dir="ltr" className={textLineStyles.line}>
                {handle}
              </span>
            </span>
          </div>
        }
        title={rendererCopy["sharing.invite_to_vesk"]}
        description={rendererCopy["account_invites.sheet_message"]}
      />
    </DialogBody>
  );
}

/**
 * The order of the buttons matters, since submitting clicks the first one. With a share function,
 * Mod+Enter shares; without it, the copy button comes first and Mod+Enter copies.
 */
function Actions({ person, share }: Pick<Props, "person" | "share">) {
  const ref = useRef<HTMLDivElement>(null);
  // Clicks the first button.
  useDialogSubmit(ref);
  const link = buildProfileLink(person.username);
  const text = profileShareText(person);
  return (
    <div ref={ref} data-dialog-actions className={styles.actions}>
      {share && <ShareInviteButton size="large" text={text} share={share} elementId="share" />}
      <CopyInviteButton
        size="large"
        text={text}
        elementId="copy_link"
        label={rendererCopy["profile_qr.copy_link"]}
        style={ON_HALO}
        trailing={
          <span dir="ltr" aria-hidden className={classNames(textLineStyles.line, styles.link)}>
            {link.replace("https://", "")}
          </span>
        }
      />
    </div>
  );
}

/**
 * The cast is needed because React's CSSProperties type doesn't know custom properties such as
 * "--button-fill".
 */
const ON_HALO = {
  boxShadow: "var(--shadow-card)",
  "--button-fill": "var(--color-surface)",
  "--button-hover-fill": "color-mix(in srgb, var(--color-surface), var(--color-ink) 7%)",
} as CSSProperties;
