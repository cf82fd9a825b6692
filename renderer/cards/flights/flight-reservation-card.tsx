import { useMemo } from "react";
import { CardColumn } from "@/renderer/cards/kit/card-column";
import { CardContextMenu } from "@/renderer/cards/kit/card-context-menu";
import type { PageReturnTracker } from "@/renderer/cards/kit/page-return";
import { useDetailSheet } from "@/renderer/cards/kit/use-detail-sheet";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { unlessDoubleClick } from "@/renderer/design/foundation/buttons/unless-double-click";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import { type FlightReservationItem, readFlightReservations } from "./flight-reservation";
import { FlightReservationSheet } from "./flight-reservation-sheet";
import styles from "./flights.module.css";
import { ReservationTicket } from "./reservation-ticket";
import { type FlightPaymentHost, useFlightPayment, usePaymentReturns } from "./use-flight-payment";

type Props = Pick<ToolCardProps, "state" | "context"> &
  Readonly<{ host: FlightPaymentHost; returns: PageReturnTracker }>;

/** Flights that are being booked, with the way to pay for them. */
export function FlightReservationCard({ state: { invocation }, context, host, returns }: Props) {
  const items = useMemo(() => readFlightReservations(invocation), [invocation]);
  const sheet = useDetailSheet(items, context);
  const payment = useFlightPayment(host, returns, context, items);
  usePaymentReturns(returns, items, !sheet.blocked, sheet.request);
  const track = useTrackAction();
  const { messageId } = invocation;

  const actionOf = (item: FlightReservationItem): PaymentActionProps => ({
    isOpening: payment.opening === item.id,
    disabled: !context.canSend || payment.opening !== undefined,
    onPay: track("open_payment", () => payment.pay(item)),
  });

  return (
    <CardColumn>
      {items.map((item) => (
        <CardContextMenu
          key={item.id}
          reply={context.reply}
          quote={{ messageId, cardId: item.id, preview: `${item.flight.title} · ${item.statusLabel}` }}
        >
          <div className={styles.item}>
            <ReservationTicket
              item={item}
              onOpen={track("open_flight_reservation", () => sheet.show(item))}
            />
            {item.canPay && <PaymentAction {...actionOf(item)} variant="secondary" />}
            {payment.errorOf(item) && <Notice>{payment.errorOf(item)}</Notice>}
          </div>
        </CardContextMenu>
      ))}
      {sheet.item && (
        <FlightReservationSheet
          item={sheet.item}
          sheet={sheet}
          error={payment.errorOf(sheet.item)}
          payAction={sheet.item.canPay && <PaymentAction {...actionOf(sheet.item)} variant="primary" />}
        />
      )}
    </CardColumn>
  );
}

type PaymentActionProps = Readonly<{ isOpening: boolean; disabled: boolean; onPay(): void }>;

function PaymentAction({
  isOpening,
  disabled,
  onPay,
  variant,
}: PaymentActionProps & Readonly<{ variant: "primary" | "secondary" }>) {
  return (
    <Button variant={variant} loading={isOpening} disabled={disabled} onClick={unlessDoubleClick(onPay)}>
      {rendererCopy["chat.tool.flight_reservation.review"]}
    </Button>
  );
}
