/*
 * Hands the flight checkout cards the host's `reservePage`, the session's `signal` and a
 * `sessionPage` function, which gets its client when it is called and not when the host is made.
 */
import type { flightCheckoutCards } from "@/renderer/cards/flights/flight-cards";
import { createFlightCheckouts } from "@/renderer/platform/account/flight-checkouts";
import { clientFor } from "@/renderer/platform/api/client-for";
import type { CardHost } from "./build-workspace-pane-services";

export function flightPaymentHostOf({
  session: { api, signal },
  reservePage,
}: CardHost): Parameters<typeof flightCheckoutCards>[0] {
  const sessionPage = (id: string) => clientFor(api, createFlightCheckouts).sessionPage(id);
  return { sessionPage, reservePage, signal };
}
