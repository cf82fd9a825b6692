/*
 * Draws the button that starts a payment and hands on, with the press, the check of whether the
 * reservation is still as it was read.
 */
import { Button } from "@/renderer/design/foundation/buttons/button";
import { unlessDoubleClick } from "@/renderer/design/foundation/buttons/unless-double-click";
import { ARRIVAL_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

export type PaymentActionProps = Readonly<{
  isOpening: boolean;
  disabled: boolean;
  /** `holds` tells whether the reservation is still what the person has read. */
  onPay(holds: () => boolean): void;
}>;

type Props = PaymentActionProps & Readonly<{ variant: "primary" | "secondary"; holds(): boolean }>;

/**
 * `holds` is passed on uncalled, so that the receiver can ask at the press and again later. The
 * second click of a double click is dropped.
 */
export function PaymentAction({ isOpening, disabled, onPay, variant, holds }: Props) {
  return (
    <Button
      variant={variant}
      className={ARRIVAL_STYLES.read}
      loading={isOpening}
      disabled={disabled}
      onClick={unlessDoubleClick(() => onPay(holds))}
    >
      {rendererCopy["chat.tool.flight_reservation.review"]}
    </Button>
  );
}
