/*
 * Shows a purchase on its card and, once opened, in a dialog with details and buttons. The hooks
 * build on one another: the approval gives the deadline, the clock gives `now`,
 * `useActionApproval` uses both to tell when an offer is over and yields the status, and
 * `purchaseCardView` joins this with the progress of an update request. Card and dialog draw on
 * that one view, so that they agree about what can still be done.
 */
import { type ApprovalHost, useActionApproval } from "@/renderer/cards/approval/use-action-approval";
import { CardContextMenu } from "@/renderer/cards/kit/card-context-menu";
import { ToolCardFrame } from "@/renderer/cards/kit/tool-card-frame";
import { ToolCardText } from "@/renderer/cards/kit/tool-card-text";
import { useCardRequest } from "@/renderer/cards/kit/use-card-request";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { DialogBody } from "@/renderer/design/composites/dialogs/dialog-parts";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import { ProviderApprovalButton, PurchaseActionBar, UpdateOfferButton } from "./purchase-actions";
import styles from "./purchase-card.module.css";
import { type CheckoutArt, PurchaseDetails } from "./purchase-details";
import { type PurchaseRequest, readPurchaseApproval, readPurchaseRequest } from "./purchase-request";
import { PurchaseStatusLine } from "./purchase-status-line";
import { PurchaseSummary } from "./purchase-summary";
import { isPurchaseExpired, previousPrice, purchaseCardView, purchasePrice } from "./purchase-view";
import { purchaseWords } from "./purchase-words";
import { useDeadlineClock } from "./use-deadline-clock";

export type PurchaseHost = ApprovalHost & Readonly<{ checkoutArt?: CheckoutArt }>;

type Props = ToolCardProps & Readonly<{ host: PurchaseHost }>;

/** Something to buy: its owner confirms it with a passkey, and the card follows it to the receipt. */
export function PurchaseCard(props: Props) {
  const { state, context } = props;
  const { messageId, use, result, phase: toolPhase } = state.invocation;
  // Reads the decision for a given request. Without one, as when the content can't be read, the
  // owner is undefined and matches no viewer, so the owner's fields stay out.
  const approvalOf = (asked?: PurchaseRequest) =>
    readPurchaseApproval(asked, result?.decision, context.viewerId);
  const approval = approvalOf(readPurchaseRequest(result?.content));
  // One deadline is followed at a time, the delay before the expiry. A purchase under way that was
  // decided at 12:00 is late from 12:02; where there is no such moment, the clock follows the end
  // of the offer.
  const now = useDeadlineClock(approval.delayedAt ?? approval.expiresAt);
  const action = useActionApproval(props, {
    read: readPurchaseRequest,
    // The terms are the very words that the person reads, so a different price or scope in those
    // words also makes different terms.
    termsOf: (asked) => Object.values(purchaseWords(asked, approvalOf(asked))),
    hasSheet: true,
    failed: rendererCopy["chat.purchase.approval_failed"],
    // An offer can become final by the passing of time alone, without a new status, which is why
    // `now` has to be known before this hook runs.
    isFinal: (status) => isPurchaseExpired(approval, status, now),
  });
  const { request, status, ready, canApprove, open, setOpen, notice, awaited } = action;

  const purchase = request?.purchase;
  // Used for the reply and for the update request, so that both refer to the same message and
  // card. The preview is empty while no purchase can be read.
  const quote = { messageId, cardId: use.id, preview: purchase?.title ?? "" };
  const update = useCardRequest(context, rendererCopy["chat.purchase.update_request"], quote, () =>
    setOpen(false),
  );
  const view = purchaseCardView({
    approval,
    status,
    ready,
    toolPhase,
    now,
    canApprove,
    canSend: context.canSend,
    updateOutcome: update.outcome,
  });
  const { providerApproval, canUpdate, expired, delayed, failed, label, due } = view;
  const words = request && purchaseWords(request, approval);
  const price = purchase && purchasePrice(purchase, approval);
  // The order decides: an expired offer is marked as a previous price even if it is delayed too,
  // and the due time shows only when neither holds.
  const note = expired ? previousPrice(label) : delayed ? rendererCopy["chat.purchase.delayed_note"] : due;

  // The summary waits for `ready`, while the dialog needs only a purchase and its words. The
  // summary has room for one button, and an update goes before the provider's page. With the
  // dialog open the notice is left to its footer, so that it doesn't appear twice.
  return (
    <CardContextMenu reply={ready ? context.reply : undefined} quote={quote}>
      <ToolCardFrame className={styles.card}>
        {ready && purchase && price && (
          <PurchaseSummary
            purchase={purchase}
            price={price}
            isBought={status === "purchased"}
            onOpen={() => setOpen(true)}
            action={
              canUpdate ? (
                <UpdateOfferButton variant="secondary" failed={failed} update={update} />
              ) : (
                providerApproval && <ProviderApprovalButton approval={providerApproval} />
              )
            }
          />
        )}
        <PurchaseStatusLine line={view.line ?? (awaited ? { kind: "time", text: awaited } : undefined)} />
        <Reveal open={delayed}>
          <ToolCardText>{rendererCopy["chat.purchase.delayed_note"]}</ToolCardText>
        </Reveal>
        {!open && notice}
      </ToolCardFrame>
      {purchase && words && (
        <Dialog panel size="compact" title={purchase.title} open={open} onOpenChange={setOpen}>
          <DialogBody>
            <PurchaseDetails
              {...{ words, note, approval, status }}
              picture={purchase.images[0]}
              art={props.host.checkoutArt}
            />
          </DialogBody>
          <PurchaseActionBar {...{ view, status, action, update }} press={words.press} />
        </Dialog>
      )}
    </CardContextMenu>
  );
}
