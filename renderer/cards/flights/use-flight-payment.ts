import { useEffect, useState, useSyncExternalStore } from "react";
import type { PageReturnClaim, PageReturnTracker } from "@/renderer/cards/kit/page-return";
import { useSingleFlight } from "@/renderer/cards/kit/use-single-flight";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import type { ReservedPage } from "@/renderer/platform/host/reserved-page";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useHeldRow } from "@/renderer/transcript/list/use-held-row";
import type { ToolCardContext } from "@/renderer/transcript/tools/tool-card";
import type { FlightReservationItem } from "./flight-reservation";
import { reservationTerms } from "./flight-terms";

export type FlightPaymentHost = Readonly<{
  /** The address of the service's page on which the person pays. */
  sessionPage(checkoutId: string): Promise<string>;
  /** Call it inside the person's click. */
  reservePage(): ReservedPage;
}>;

export type FlightPayment = Readonly<{
  /** The reservation whose page is being opened. */
  opening: string | undefined;
  errorOf(item: FlightReservationItem): string | undefined;
  /** If the reservation `holds` what the person has read, also once its page is there. */
  pay(item: FlightReservationItem, holds: () => boolean): void;
}>;

/** Opens the payment page of one reservation at a time. */
export function useFlightPayment(
  host: FlightPaymentHost,
  returns: PageReturnTracker,
  { canSend }: Pick<ToolCardContext, "canSend">,
  items: readonly FlightReservationItem[],
): FlightPayment {
  const flight = useSingleFlight();
  const [failedId, setFailedId] = useState<string>();
  const tellUnseen = useUnseenFailure();
  const openFailed = rendererCopy["chat.tool.flight_reservation.open_failed"];
  const payable = useStableCallback((id: string) =>
    canSend ? items.find((item) => item.id === id && item.canPay) : undefined,
  );

  async function openPaymentPage(agreed: FlightReservationItem, holds: () => boolean): Promise<void> {
    const { id } = agreed;
    const page = host.reservePage();
    setFailedId(undefined);
    try {
      const address = await host.sessionPage(id);
      // It may have been paid, have run out or cost more in the meantime.
      const item = payable(id);
      const isAgreed = item && String(reservationTerms(item)) === String(reservationTerms(agreed));
      if (isAgreed && page.open(address)) return returns.opened(id, referenceOf(item));
      page.close();
      // What has changed stands where the person pressed, unless they have left that.
      if (item && holds()) setFailedId(id);
    } catch (error) {
      page.close();
      setFailedId(id);
      tellUnseen({ message: openFailed, detail: referenceOf(agreed), error });
    }
  }

  return {
    opening: flight.running,
    errorOf: ({ id }) => (id === failedId ? openFailed : undefined),
    pay: ({ id }, holds) => {
      const item = payable(id);
      if (item && holds()) void flight.run(id, () => openPaymentPage(item, holds));
    },
  };
}

/** Asks the assistant to check a payment, once the person is back from its page, unless the card says that it's paid. */
export function usePaymentReturns(
  returns: PageReturnTracker,
  items: readonly FlightReservationItem[],
  canRequest: boolean,
  request: (text: string, item: FlightReservationItem) => Promise<boolean>,
): void {
  // The chat may go on meanwhile, and scroll the card away.
  useHeldRow(useSyncExternalStore(returns.subscribe, () => items.some(({ id }) => returns.isAwaited(id))));

  function ask(item: FlightReservationItem, { reference, settle }: PageReturnClaim): void {
    const text = rendererCopy["chat.tool.flight_reservation.payment_return_request"]({ flight: reference });
    void (item.isPaid ? Promise.resolve(true) : request(text, item)).then(settle);
  }

  /** One at a time: the next follows when this one has been sent. */
  const followUp = useStableCallback(() => {
    for (const item of items) {
      const claim = returns.claim(item.id);
      if (claim) return ask(item, claim);
    }
  });
  useEffect(() => {
    if (!canRequest) return undefined;
    followUp();
    return returns.subscribe(followUp);
  }, [canRequest, returns, followUp]);
}

function referenceOf({ flight, dates }: FlightReservationItem): string {
  return `${flight.title} (${dates})`;
}
