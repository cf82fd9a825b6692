/*
 * Shows the text of an invitation with its recipients and the ways to pass it on: send, copy, and
 * either share or done. Sending uses the host's composer when there is one and exactly one
 * recipient. Otherwise it goes through the assistant, whose chat then opens. The outer component
 * remembers in a ref what was copied or composed, so that this outlasts a remount of the content,
 * and reports it when its effect is cleaned up.
 */
import { useEffect, useRef, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { AccountSession } from "@/renderer/account/account-session";
import type { SmsInvitation } from "@/renderer/chat/model/invitation";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { DialogBody, DialogFooter, DialogHero } from "@/renderer/design/composites/dialogs/dialog-parts";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { Button } from "@/renderer/design/foundation/buttons/button";
import {
  isLifetimeAlive,
  useLifetimeController,
} from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { useOpeningNumber } from "@/renderer/design/foundation/hooks/use-opening-number";
import { SendIcon } from "@/renderer/design/foundation/icons/icons";
import { textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import {
  CopyInviteButton,
  ShareInviteButton,
} from "@/renderer/pages/new-chat/invitation-card/invite-buttons";
import { InviteFoilCard } from "@/renderer/pages/new-chat/invitation-card/invite-foil-card";
import { useContactPhotos } from "@/renderer/pages/people/directory/contact-photos";
import type { ThreadOpener } from "@/renderer/pages/window-context/use-workspace-navigation";
import { useWindowDialogs } from "@/renderer/pages/window-context/window-dialogs";
import type { HostSharing } from "@/renderer/platform/host/host";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { formatPhoneNumber } from "@/renderer/platform/people/phone-numbers";
import { useOptionalStore } from "@/renderer/platform/state/use-store";
import { prepareInvitationMessage } from "./prepare-invitation-message";
import styles from "./send-invite-dialog.module.css";
import type { InvitationDelivery } from "./use-invitation-delivery";

const log = createLogger("invites");

type ContentProps = Readonly<{
  delivery: InvitationDelivery;
  /** The ways that the host has. */
  sharing: Pick<HostSharing, "shareText" | "composeMessage">;
  session: AccountSession;
  region: string | undefined;
  onOpenChange(open: boolean): void;
  /**
   * Called at the start of each send through the assistant. What it returns is disposed when that
   * send ends.
   */
  threadOpener(): ThreadOpener;
}>;

type Props = ContentProps &
  Readonly<{
    open: boolean;
    /** The person has left a text that they had copied or handed to Messages. */
    onFinish(sms: SmsInvitation): void;
  }>;

/** Gives the person the text that invites people who aren't here yet. */
export function SendInviteDialog({ open, onFinish, ...content }: Props) {
  const { sms, threadId, signal, firstDmFlowId } = content.delivery;
  const handedOn = useRef<SmsInvitation>(undefined);
  // The cleanup reads the ref at the moment it runs, so it sees the last invitation handed on and
  // reports nothing if there was none. It runs on unmount, but also whenever onFinish changes
  // identity, so onFinish has to be stable for the report to wait until the end.
  useEffect(() => () => handedOn.current && onFinish(handedOn.current), [onFinish]);
  const flow = firstDmFlowId && {
    source: "first_dm",
    first_dm_flow_id: firstDmFlowId,
    attribution_version: 1,
  };
  return (
    <Dialog
      panel
      size="compact"
      // Whoever has just invited somebody from beside the chat goes on there.
      leavesFocus={threadId !== undefined && !signal}
      open={open}
      onOpenChange={content.onOpenChange}
    >
      <AnalyticsScreen name="SendSMSInvite" properties={flow || undefined}>
        {/* Another text, and another opening, has been neither copied nor sent. */}
        <Content
          key={`${useOpeningNumber(open)} ${sms.body}`}
          {...content}
          onHandedOn={() => {
            // Keeps the object itself rather than its text, since the finish function of
            // useInvitationDelivery compares invitations by identity.
            handedOn.current = sms;
          }}
        />
      </AnalyticsScreen>
    </Dialog>
  );
}

function Content(props: ContentProps & Readonly<{ onHandedOn(): void }>) {
  const { delivery, sharing, session, region, onOpenChange, threadOpener, onHandedOn } = props;
  const { sms, names } = delivery;
  const { shareText, composeMessage } = sharing;
  // The list below looks photos up by the number without its first character, so "+15550100" is
  // sought as "15550100".
  const photos = useContactPhotos(useOptionalStore(session.device)?.sources, region);
  // Only one notice can show at a time: "unconnected" offers the connector settings and "failed"
  // tells of an error. A new try sets "sending", which clears either one.
  const [phase, setPhase] = useState<"idle" | "sending" | "unconnected" | "failed">("idle");
  const lifetime = useLifetimeController();
  const { openSettings } = useWindowDialogs();
  const track = useTrackAction();
  // Two recipients leave one in others, and an empty list leaves recipient undefined. In both
  // cases compose is falsy and the assistant takes over.
  const [recipient, ...others] = sms.recipients;
  // The system's composer takes one number.
  const compose =
    composeMessage && recipient && others.length === 0 && (() => composeMessage(recipient, sms.body));

  async function send(): Promise<void> {
    setPhase("sending");
    try {
      // The composer's promise has to fulfil before the invitation counts as handed on, so a
      // rejection leads to "failed" without marking it. The assistant's way doesn't mark it at
      // all. Its answer of false leaves early, since going on would reset the phase to "idle" and
      // hide the notice about connecting a service.
      if (compose) await compose().then(onHandedOn);
      else if (!(await askAssistant())) return setPhase("unconnected");
      setPhase("idle");
    } catch (error) {
      // Once the content's lifetime is over, a rejection may be no more than the abort of the
      // assistant's request, and nobody is left to see a notice. It is neither logged nor shown.
      if (!isLifetimeAlive(lifetime)) return;
      log.error("Could not prepare invitation message", { error });
      setPhase("failed");
    }
  }

  /** Whether the person has a service through which it can deliver. */
  async function askAssistant(): Promise<boolean> {
    // The opener is taken before the wait, not after it. The using declaration disposes it on each
    // way out: after opening the chat, without a service, and on an error.
    using openThread = threadOpener();
    // Tied to the content's lifetime, so a request still under way when the content goes is
    // aborted.
    const threadId = await prepareInvitationMessage(session, sms, lifetime.current.signal);
    if (!threadId) return false;
    // The dialog is asked to close only once there is a thread to open. Without a service it has
    // to stay, as it shows the notice.
    onOpenChange(false);
    openThread(threadId);
    return true;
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
        alert={
          phase === "unconnected" ? (
            <Notice
              action={{
                label: rendererCopy["sharing.connect_messaging"],
                onClick: track("connect_messaging", () => openSettings("connectors")),
              }}
            >
              {rendererCopy["sharing.messaging_required"]}
            </Notice>
          ) : (
            phase === "failed" && (
              <Notice>
                {rendererCopy[compose ? "sharing.sms_send_failed" : "common.error.generic.desc"]}
              </Notice>
            )
          )
        }
        primary={
          <Button
            size="small"
            leading={<SendIcon size={16} />}
            loading={phase === "sending"}
            onClick={track("send_invite", send)}
          >
            {rendererCopy["common.action.send"]}
          </Button>
        }
      >
        <CopyInviteButton size="small" text={sms.body} elementId="copy_invite" onCopied={onHandedOn} />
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

/**
 * The caller passes the number as the name when it knows none. Both are then formatted alike and
 * the second span is left out, so an unknown "+15550100" shows once, while a known "Ana" shows
 * with the number beside it.
 */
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
