/*
 * Trades a checkout id for the address of its payment page, and rejects if the id or the returned
 * address fails its checks.
 */
import * as z from "zod/mini";
import { hasCredentials } from "@/packages/app-config/has-credentials";
import { isSecureAddress } from "@/packages/app-config/is-secure-address";
import { type ApiClient, apiPath } from "@/renderer/platform/api/api-client";

export type FlightCheckouts = Readonly<{
  /** The address of the page on which the person pays. */
  sessionPage(id: string): Promise<string>;
}>;

export function createFlightCheckouts(api: ApiClient): FlightCheckouts {
  return {
    async sessionPage(id) {
      // Exactly `fc_` and 32 lower-case hex digits; anything else rejects before a request goes
      // out.
      if (!/^fc_[\da-f]{32}$/.test(id)) throw new Error("Not a flight checkout id");
      const path = apiPath`api/v1/flight-checkouts/${id}/session`;
      const { url } = await api.send({
        method: "POST",
        path,
        response: z.object({ url: z.string() }),
      });
      const page = URL.canParse(url) ? new URL(url) : undefined;
      // When the address didn't parse, `page` is undefined and the origin comparison is already
      // false, so the later checks never receive undefined.
      const isOwnPage =
        page?.origin === new URL(api.baseUrl).origin &&
        isSecureAddress(page) &&
        !hasCredentials(page) &&
        /^(?:\/api\/v1)?\/flight-checkout\/session\//.test(page.pathname);
      if (!isOwnPage) throw new Error("The checkout page is not on the API origin");
      return page.href;
    },
  };
}
