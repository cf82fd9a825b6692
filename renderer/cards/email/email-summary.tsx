/*
 * Draws the short form of an e-mail: its recipients, the start of its body, and a row with the
 * sender and where the sending stands. The state comes ready-made in `view`: `phase` picks between
 * the review button, an approval pill and a status, and `labels` words that status. Nothing is
 * kept here, and the one way to act is `onReview`, as the status button gets an `onSend` that does
 * nothing.
 */
import type { ReactNode } from "react";
import { BrandLogo } from "@/renderer/brands/brand-logo";
import { CardMarkRow } from "@/renderer/cards/kit/card-mark-row";
import { SendActionButton } from "@/renderer/cards/kit/send-action-button";
import { StatusPill } from "@/renderer/cards/kit/status-pill";
import { ToolCardBody, ToolCardText } from "@/renderer/cards/kit/tool-card-text";
import type { EmailDraft } from "@/renderer/chat/model/email-draft";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { CheckIcon, ClockIcon, EditIcon } from "@/renderer/design/foundation/icons/icons";
import { textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import { SPACING } from "@/renderer/design/foundation/tokens/tokens";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { EmailSendView } from "./email-send-view";

type Props = Readonly<{
  email: EmailDraft;
  view: EmailSendView;
  notice: ReactNode;
  /** The sheet says the same. */
  open: boolean;
  /**
   * What the clock pill says. No pill shows when this is undefined or empty.
   */
  awaited: string | undefined;
  /**
   * Whether the review button shows. An approved e-mail without it gets a pill instead.
   */
  isReviewable: boolean;
  onReview(): void;
  /** Shows in place of a failure's status. */
  failedStatus: ReactNode;
}>;

/** An e-mail at a glance. It can't be sent from here, where only its beginning shows. */
export function EmailSummary(props: Props) {
  const { email, view, notice, open, awaited, isReviewable, onReview, failedStatus } = props;
  // `failedStatus` replaces the status in whatever phase it is given, so the caller has to leave
  // it empty unless the sending failed.
  const { phase, labels } = view;
  const isApproved = phase === "approved";
  // Runs of line breaks in the body shrink to one, so blank lines don't use up the little room:
  // "Hi\r\n\r\nAnn" becomes "Hi\nAnn".
  return (
    <>
      <Recipients label={rendererCopy["gmail.review.to"]} addresses={email.to} />
      <Reveal open={email.cc.length > 0} gap={SPACING.xs}>
        <Recipients label={rendererCopy["gmail.review.cc"]} addresses={email.cc} />
      </Reveal>
      <ToolCardBody lines={2}>
        {email.body
          .split(/[\r\n]+/)
          .filter(Boolean)
          .join("\n")}
      </ToolCardBody>
      <CardMarkRow mark={<BrandLogo brand="gmail" size={16} />} label={email.from}>
        {awaited && <StatusPill icon={<ClockIcon size={12} />}>{awaited}</StatusPill>}
        {isReviewable && (
          <Button
            size="small"
            variant={isApproved ? "secondary" : "primary"}
            leading={isApproved ? <CheckIcon size={14} /> : <EditIcon size={14} />}
            aria-haspopup="dialog"
            onClick={onReview}
          >
            {rendererCopy[isApproved ? "chat.email.approved" : "chat.email.review"]}
          </Button>
        )}
        {!isReviewable && isApproved && (
          <StatusPill tone="success" icon={<CheckIcon size={14} />}>
            {rendererCopy["chat.email.approved"]}
          </StatusPill>
        )}
        {phase !== "send" &&
          phase !== "approved" &&
          !open &&
          (failedStatus || <SendActionButton phase={phase} labels={labels} onSend={() => {}} />)}
      </CardMarkRow>
      {!open && notice}
    </>
  );
}

/**
 * `bdi` keeps right-to-left text in an address from reordering the label beside it. An empty list
 * leaves the label alone, which can happen to `to`, as only `cc` is behind a `Reveal`.
 */
function Recipients({ label, addresses }: Readonly<{ label: string; addresses: readonly string[] }>) {
  return (
    <ToolCardText style={{ display: "flex", gap: SPACING.xxs, whiteSpace: "nowrap" }}>
      {`${label}:`}
      <bdi className={textLineStyles.line}>{addresses.join(", ")}</bdi>
    </ToolCardText>
  );
}
