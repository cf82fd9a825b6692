import { useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { SessionDevice } from "@/renderer/account/device/session-device";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { DialogBody, DialogFooter, DialogHero } from "@/renderer/design/composites/dialogs/dialog-parts";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { SendIcon } from "@/renderer/design/foundation/icons/icons";
import { textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import {
  CopyInviteButton,
  ShareInviteButton,
} from "@/renderer/pages/new-chat/invitation-card/invite-buttons";
import { InviteFoilCard } from "@/renderer/pages/new-chat/invitation-card/invite-foil-card";
import { useOpeningNumber } from "@/renderer/pages/new-chat/use-opening-number";
import { useContactPhotos } from "@/renderer/pages/people/directory/contact-photos";
import type { HostSharing } from "@/renderer/platform/host/host";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { formatPhoneNumber } from "@/renderer/platform/people/phone-numbers";
import { useOptionalStore } from "@/renderer/platform/state/use-store";
import styles from "./send-invite-dialog.module.css";
import type { InvitationDelivery } from "./use-invitation-delivery";

const log = createLogger("invites");

type ContentProps = Readonly<{
  delivery: InvitationDelivery;
  /** The ways that the host has. */
  sharing: Pick<HostSharing, "shareText" | "composeMessage">;
  device: SessionDevice | undefined;
  region: string | undefined;
  onOpenChange(open: boolean): void;
}>;

type Props = ContentProps & Readonly<{ open: boolean }>;

/** Gives the person the text that invites people who aren't here yet. */
export function SendInviteDialog({ open, ...content }: Props) {
  const { sms, firstDmFlowId } = content.delivery;
  const flow = firstDmFlowId && {
    source: "first_dm",
    first_dm_flow_id: firstDmFlowId,
    attribution_version: 1,
  };
  return (
    <Dialog panel size="compact" open={open} onOpenChange={content.onOpenChange}>
      <AnalyticsScreen name="SendSMSInvite" properties={flow || undefined}>
        {/* Another text, and another opening, has been neither copied nor sent. */}
        <Content key={`${useOpeningNumber(open)} ${sms.body}`} {...content} />
      </AnalyticsScreen>
    </Dialog>
  );
}

function Content({ delivery, sharing, device, region, onOpenChange }: ContentProps) {
  const { sms, names } = delivery;
  const { shareText, composeMessage } = sharing;
  const [recipient, ...others] = sms.recipients;
  const photos = useContactPhotos(useOptionalStore(device)?.sources, region);
  const [phase, setPhase] = useState<"idle" | "sending" | "failed">("idle");
  const track = useTrackAction();

  async function send(compose: NonNullable<typeof composeMessage>, number: string): Promise<void> {
    setPhase("sending");
    try {
      await compose(number, sms.body);
      setPhase("idle");
    } catch (error) {
      log.error("Could not prepare invitation message", { error });
      setPhase("failed");
    }
  }

  return (
    <>
      <DialogBody>
        <DialogHero art={<InviteFoilCard />} title={rendererCopy["sharing.send_invite"]} />
        <ul className={styles.recipients}>
          {sms.recipients.map((number) => (
            <Recipient
              key={number}
              number={number}
              name={names.get(number) ?? number}
              photo={photos.get(number.slice(1))}
            />
          ))}
        </ul>
        <p className={styles.text} dir="auto">
          {sms.body}
        </p>
      </DialogBody>
      <DialogFooter
        centerPrimary
        alert={phase === "failed" && <Notice>{rendererCopy["sharing.sms_send_failed"]}</Notice>}
        primary={
          // The system's composer takes one number.
          composeMessage &&
          recipient &&
          others.length === 0 && (
            <Button
              size="small"
              leading={<SendIcon size={16} />}
              loading={phase === "sending"}
              onClick={track("send_invite", () => send(composeMessage, recipient))}
            >
              {rendererCopy["common.action.send"]}
            </Button>
          )
        }
      >
        <CopyInviteButton size="small" text={sms.body} elementId="copy_invite" />
        {shareText ? (
          <ShareInviteButton
            size="small"
            variant="secondary"
            text={sms.body}
            share={shareText}
            elementId="share_invite"
          />
        ) : (
          <Button variant="secondary" size="small" onClick={() => onOpenChange(false)}>
            {rendererCopy["common.action.done"]}
          </Button>
        )}
      </DialogFooter>
    </>
  );
}

type RecipientProps = Readonly<{ number: string; name: string; photo: string | undefined }>;

function Recipient({ number, name, photo }: RecipientProps) {
  const formattedNumber = formatPhoneNumber(number);
  const formattedName = formatPhoneNumber(name);
  return (
    <li className={styles.recipient}>
      <Avatar src={photo} name={name} seed={number} size={24} hasShadow={false} />
      <bdi className={textLineStyles.line}>{formattedName}</bdi>
      {formattedName !== formattedNumber && (
        <span dir="ltr" className={styles.number}>
          {formattedNumber}
        </span>
      )}
    </li>
  );
}
