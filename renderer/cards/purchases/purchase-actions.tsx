/*
 * Offers the steps that a purchase leaves open: asking for a new offer, approving it at the
 * provider, or confirming it. What is possible has been decided before, in the `PurchaseView`; the
 * bar turns its flags into the footer of the dialog. The update and provider buttons are exported
 * as well, so that the card can show them without the dialog.
 */
import type { ActionApproval } from "@/renderer/cards/approval/use-action-approval";
import type { CardRequest } from "@/renderer/cards/kit/use-card-request";
import { DialogFooter } from "@/renderer/design/composites/dialogs/dialog-parts";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button, type ButtonProps } from "@/renderer/design/foundation/buttons/button";
import { AnimatedText } from "@/renderer/design/foundation/content/animated-text";
import { CheckIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useSafeLink } from "@/renderer/transcript/rich-text/use-safe-link";
import styles from "./purchase-card.module.css";
import type { PurchaseApproval } from "./purchase-request";
import type { PurchaseView } from "./purchase-view";

type BarProps = Readonly<{
  view: PurchaseView;
  status: string | undefined;
  /** What the button says that confirms it. */
  press: string;
  action: Pick<ActionApproval<unknown>, "canApprove" | "busy" | "approve" | "notice">;
  update: CardRequest;
}>;

/** What can be done about a purchase, below its details, or else where it stands. */
export function PurchaseActionBar({ view, status, press, action, update }: BarProps) {
  // The three flags `canUpdate`, `providerApproval` and `confirms` are tested independently below,
  // so which of them may hold together is up to the view.
  const { canUpdate, providerApproval, confirms, expired, failed, label } = view;
  const { canApprove, busy, approve, notice } = action;
  // False unless the last request failed. Once the offer has expired or the purchase has failed,
  // the footer's alert shows this or nothing, and no longer the notice of the approval.
  const updateFailure = update.outcome === "failed" && rendererCopy["chat.purchase.update_failed"];
  // While `confirms` holds, there is either the button or, for whoever can't approve, the label in
  // its place. `data-done` becomes undefined rather than false, because React would write a false
  // data attribute into the page.
  return (
    <DialogFooter
      centerPrimary
      alert={expired || failed ? updateFailure && <Notice>{updateFailure}</Notice> : notice}
      primary={
        <>
          {canUpdate && <UpdateOfferButton variant="primary" failed={failed} update={update} />}
          {providerApproval && <ProviderApprovalButton approval={providerApproval} large />}
          {confirms && canApprove && (
            <Button size="large" loading={busy} onClick={() => void approve({ purchase: true })}>
              {press}
            </Button>
          )}
          {confirms && !canApprove && (
            <output className={styles.outcome} data-done={status === "purchased" || undefined}>
              {status === "purchased" && <CheckIcon size={14} />}
              {label}
            </output>
          )}
        </>
      }
    />
  );
}

type UpdateProps = Readonly<{
  variant: ButtonProps["variant"];
  /** The purchase did, and not only its offer ran out. */
  failed: boolean;
  update: CardRequest;
}>;

/**
 * The variant also sets the size: large for the primary one in the dialog, small for the secondary
 * one on the card. `failed` changes only the label and the tracked name; the request that goes out
 * is the same.
 */
export function UpdateOfferButton({ variant, failed, update }: UpdateProps) {
  const track = useTrackAction();
  return (
    <Button
      variant={variant}
      size={variant === "primary" ? "large" : "small"}
      loading={update.sending}
      onClick={track(failed ? "retry_purchase" : "update_offer", () => void update.request())}
    >
      {rendererCopy[failed ? "common.action.retry" : "chat.purchase.update_offer"]}
    </Button>
  );
}

type ProviderProps = Readonly<{
  approval: NonNullable<PurchaseApproval["providerApproval"]>;
  large?: boolean;
}>;

/**
 * Tracking uses the provider's identifier, while the label uses its name, for which
 * `readPurchaseApproval` puts in the identifier where no name is given. Only the small button on
 * the card animates its label.
 */
export function ProviderApprovalButton({ approval: { provider, name, url }, large = false }: ProviderProps) {
  const track = useTrackAction();
  const { open } = useSafeLink(url);
  const label = rendererCopy["chat.purchase.approve_in_provider"]({ provider: name });
  return (
    <Button size={large ? "large" : "small"} onClick={track(`approve_in_${provider}`, open)}>
      {large ? label : <AnimatedText>{label}</AnimatedText>}
    </Button>
  );
}
