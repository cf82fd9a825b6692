/*
 * Lists the reservations of an invocation, each as a ticket with a payment button while it can be
 * paid, and opens the details of one in a sheet. Ticket and sheet take their payment props and
 * error from the same hook, so they agree on what is opening and what failed. Each adds its own
 * holds function from the terms it showed, and that function travels through onPay to payment.pay.
 * A return from the payment page leads to a question asked through the sheet, with the item's
 * quote.
 */
import { useMemo, useState } from "react";
import { CardColumn } from "@/renderer/cards/kit/card-column";
import { CardContextMenu } from "@/renderer/cards/kit/card-context-menu";
import type { PageReturnTracker } from "@/renderer/cards/kit/page-return";
import { useDetailSheet } from "@/renderer/cards/kit/use-detail-sheet";
import { useReadTerms } from "@/renderer/cards/kit/use-read-terms";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import type { CardQuote, ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import { type FlightReservationItem, readFlightReservations } from "./flight-reservation";
import { FlightReservationSheet } from "./flight-reservation-sheet";
import { reservationTerms } from "./flight-terms";
import styles from "./flights.module.css";
import { PaymentAction, type PaymentActionProps } from "./payment-action";
import { ReservationTicket } from "./reservation-ticket";
import { type FlightPaymentHost, useFlightPayment, usePaymentReturns } from "./use-flight-payment";

/**
 * The returns tracker goes to both payment hooks, the one that pays and the one that handles
 * returns, so they must get the same object.
 */
type Props = Pick<ToolCardProps, "state" | "context"> &
  Readonly<{ host: FlightPaymentHost; returns: PageReturnTracker }>;

/** Flights that are being booked, with the way to pay for them. */
export function FlightReservationCard({ state: { invocation }, context, host, returns }: Props) {
  const items = useMemo(() => readFlightReservations(invocation), [invocation]);
  const sheet = useDetailSheet(items, context);
  const payment = useFlightPayment(host, returns, context, items);
  const track = useTrackAction();

  const quoteOf = ({ id, flight, statusLabel }: FlightReservationItem): CardQuote => ({
    messageId: invocation.messageId,
    cardId: id,
    preview: `${flight.title} · ${statusLabel}`,
  });
  // Switched off while the sheet is blocked, because its callback ends in sheet.ask, as the
  // refresh button in the sheet does.
  usePaymentReturns(returns, items, !sheet.blocked, (text, item) => sheet.ask(text, quoteOf(item)));

  // One payment that is opening disables the buttons of all items, while isOpening is true for its
  // own item alone. With a and b listed and a opening, both are disabled and only a is marked as
  // opening.
  const paymentOf = (item: FlightReservationItem): PaymentActionProps => ({
    isOpening: payment.opening === item.id,
    disabled: !context.canSend || payment.opening !== undefined,
    onPay: track("open_payment", (holds: () => boolean) => payment.pay(item, holds)),
  });

  return (
    <CardColumn>
      {items.map((item) => (
        <CardContextMenu key={item.id} reply={context.reply} quote={quoteOf(item)}>
          <ReservedFlight
            item={item}
            payment={paymentOf(item)}
            error={payment.errorOf(item)}
            onOpen={track("open_flight_reservation", () => sheet.show(item))}
          />
        </CardContextMenu>
      ))}
      {sheet.item && (
        <FlightReservationSheet
          item={sheet.item}
          sheet={sheet}
          quote={quoteOf(sheet.item)}
          payment={paymentOf(sheet.item)}
          error={payment.errorOf(sheet.item)}
        />
      )}
    </CardColumn>
  );
}

type ReservedProps = Readonly<{
  item: FlightReservationItem;
  payment: PaymentActionProps;
  error: string | undefined;
  onOpen(): void;
}>;

/**
 * Keeps a reading of the terms for each ticket, apart from the one in the sheet. A notice about
 * the terms and a payment error can show together.
 */
function ReservedFlight({ item, payment, error, onOpen }: ReservedProps) {
  // Whoever looks at the details has read the flight anew.
  const [lookedAt, setLookedAt] = useState(0);
  // The second value is false while the item can't be paid and a number otherwise, so it changes
  // when payment becomes possible and again at each look at the details: false, 0, 1, 2.
  const { holds, notice } = useReadTerms(reservationTerms(item), item.canPay && lookedAt);
  return (
    <div className={styles.item}>
      <ReservationTicket
        item={item}
        onOpen={() => {
          // Counts instead of setting a flag, which would change at the first look only.
          setLookedAt(lookedAt + 1);
          onOpen();
        }}
      />
      {item.canPay && <PaymentAction {...payment} variant="secondary" holds={holds} />}
      {notice && <Notice>{notice}</Notice>}
      {error && <Notice>{error}</Notice>}
    </div>
  );
}
