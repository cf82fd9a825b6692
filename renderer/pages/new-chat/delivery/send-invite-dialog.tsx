import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { DialogBody, DialogFooter, DialogHero } from "@/renderer/design/composites/dialogs/dialog-parts";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import {
  CopyInviteButton,
  ShareInviteButton,
} from "@/renderer/pages/new-chat/invitation-card/invite-buttons";
import { InviteFoilCard } from "@/renderer/pages/new-chat/invitation-card/invite-foil-card";
import { useOpeningNumber } from "@/renderer/pages/new-chat/use-opening-number";
import type { HostSharing } from "@/renderer/platform/host/host";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { formatPhoneNumber } from "@/renderer/platform/people/phone-numbers";
import styles from "./send-invite-dialog.module.css";
import type { InvitationDelivery } from "./use-invitation-delivery";

type Props = Readonly<{
  open: boolean;
  onOpenChange(open: boolean): void;
  delivery: InvitationDelivery;
  /** Absent where the host has no menu for it. */
  share: HostSharing["shareText"];
}>;

/** Gives the person the text that invites people who aren't here yet. */
export function SendInviteDialog({ open, onOpenChange, delivery, share }: Props) {
  const { sms, names, firstDmFlowId } = delivery;
  const flow = firstDmFlowId && {
    source: "first_dm",
    first_dm_flow_id: firstDmFlowId,
    attribution_version: 1,
  };
  return (
    <Dialog panel size="compact" open={open} onOpenChange={onOpenChange}>
      <AnalyticsScreen name="SendSMSInvite" properties={flow || undefined}>
        <DialogBody>
          <DialogHero art={<InviteFoilCard />} title={rendererCopy["sharing.send_invite"]} />
          <ul className={styles.recipients}>
            {sms.recipients.map((number) => (
              <Recipient key={number} number={number} name={names.get(number) ?? number} />
            ))}
          </ul>
          <p className={styles.text} dir="auto">
            {sms.body}
          </p>
        </DialogBody>
        {/* Another text, and another opening, has not been copied. */}
        <DialogFooter key={`${useOpeningNumber(open)} ${sms.body}`} centerPrimary>
          <CopyInviteButton size="small" text={sms.body} elementId="copy_invite" />
          {share ? (
            <ShareInviteButton
              size="small"
              variant="secondary"
              text={sms.body}
              share={share}
              elementId="share_invite"
            />
          ) : (
            <Button variant="secondary" size="small" onClick={() => onOpenChange(false)}>
              {rendererCopy["common.action.done"]}
            </Button>
          )}
        </DialogFooter>
      </AnalyticsScreen>
    </Dialog>
  );
}

function Recipient({ number, name }: Readonly<{ number: string; name: string }>) {
  const formattedNumber = formatPhoneNumber(number);
  const formattedName = formatPhoneNumber(name);
  return (
    <li className={styles.recipient}>
      <Avatar name={name} seed={number} size={24} hasShadow={false} />
      <bdi className={textLineStyles.line}>{formattedName}</bdi>
      {formattedName !== formattedNumber && (
        <span dir="ltr" className={styles.number}>
          {formattedNumber}
        </span>
      )}
    </li>
  );
}
