/*
 * Draws the terms of a booking for the sheet: its time, what is paid and when, the policy, the
 * links to manage it and the consent to the partner's terms. The parts that take an item return
 * null when it has nothing for them. The payment part depends on paymentSummary, which gives
 * figures only if they agree with each other.
 */
import { use } from "react";
import { Disclosure } from "@/renderer/cards/kit/disclosure";
import { formatMinorAmount } from "@/renderer/cards/kit/format-amount";
import {
  TicketCaption,
  TicketLargeText,
  TicketPriceLine,
  TicketSection,
} from "@/renderer/cards/tickets/ticket-parts";
import { WarningIcon } from "@/renderer/design/foundation/icons/icons";
import { fillWithElements } from "@/renderer/platform/localization/fill-with-elements";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { TimeFormatContext } from "@/renderer/platform/localization/time-format-context";
import { formatLocalDay, formatLocalTime } from "./local-times";
import { PARTNER_PRIVACY_URL, PARTNER_TERMS_URL } from "./partner";
import { bookingPolicyText, partyText } from "./restaurant-booking";
import styles from "./restaurant-card.module.css";
import type { RestaurantItem } from "./restaurant-item";
import { depositLabel, paymentSummary } from "./restaurant-payment";

type OfItem = Readonly<{ item: RestaurantItem }>;

export function BookingTime({ item }: OfItem) {
  const timeFormat = use(TimeFormatContext);
  const { localDatetime, timezone } = item;
  // A booking may have a time, a party or both; with neither, an empty ticket section would be
  // left.
  const party = partyText(item);
  if (!localDatetime && !party) return null;
  return (
    <TicketSection>
      {localDatetime && (
        <>
          <TicketCaption>{formatLocalDay(localDatetime)}</TicketCaption>
          <TicketLargeText>{formatLocalTime(localDatetime, timeFormat, timezone)}</TicketLargeText>
        </>
      )}
      {party && <TicketCaption>{party}</TicketCaption>}
    </TicketSection>
  );
}

export function PaymentAndPolicy({ item }: OfItem) {
  // Undefined whenever a reason is set in unavailable, so that reason and the figures don't appear
  // together.
  const summary = paymentSummary(item.payment);
  const unavailable = item.payment?.unavailable;
  const policy = bookingPolicyText(item);
  if (!summary && !unavailable && !policy) return null;
  // Without a summary the kind stays undefined and hasFee false, so the default figures are not
  // shown. An amount is formatted only if it is above zero, and paymentSummary has then made sure
  // of a currency. For 2550 now out of 10000 in EUR the kind is paid and hasFee is true: €25.50 as
  // the deposit, and up to €100 in the fee line. For 0 out of 10000 the kind is fee, with no
  // payment today and the same cap; 0 out of 0 is free and has no fee line.
  const { kind, chargeNow = 0, amount = 0, currency = "", hasFee = false } = summary ?? {};
  return (
    <TicketSection>
      {kind === "paid" && (
        <>
          <TicketCaption>{depositLabel(item)}</TicketCaption>
          <TicketLargeText>{formatMinorAmount(chargeNow, currency)}</TicketLargeText>
        </>
      )}
      {(kind === "fee" || kind === "free") && (
        <>
          <strong>{rendererCopy["chat.tool.restaurants.no_payment_today"]}</strong>
          <TicketCaption>
            {
              rendererCopy[
                kind === "free"
                  ? "chat.tool.restaurants.pay_at_restaurant"
                  : "chat.tool.restaurants.card_guarantee"
              ]
            }
          </TicketCaption>
        </>
      )}
      {unavailable && <TicketCaption>{unavailable}</TicketCaption>}
      {hasFee && (
        <div className={styles.fee}>
          <TicketPriceLine
            label={
              <span className={styles.feeLabel}>
                <WarningIcon size={14} />
                {rendererCopy["chat.tool.restaurants.fee_trigger"]}
              </span>
            }
            value={rendererCopy["chat.tool.restaurants.fee_cap"]({
              amount: formatMinorAmount(amount, currency),
            })}
            note={rendererCopy["chat.tool.restaurants.party_total"]}
          />
        </div>
      )}
      {policy && (
        <Disclosure summary={rendererCopy["chat.tool.restaurants.policy_heading"]}>
          <p className={styles.policy} dir="auto">
            {policy}
          </p>
        </Disclosure>
      )}
    </TicketSection>
  );
}

export function RestaurantLinks({ item: { authenticationUrl, paymentUrl, manageUrl } }: OfItem) {
  // The payment link takes the place of the manage link when both are there, under the same label.
  const manage = paymentUrl ?? manageUrl;
  if (!authenticationUrl && !manage) return null;
  return (
    <div className={styles.block}>
      {authenticationUrl && (
        <OutwardLink href={authenticationUrl}>
          {rendererCopy["chat.tool.restaurants.authenticate"]}
        </OutwardLink>
      )}
      {manage && <OutwardLink href={manage}>{rendererCopy["chat.tool.restaurants.manage"]}</OutwardLink>}
    </div>
  );
}

/**
 * The sentence comes from the copy with the two links set into it; the names terms and privacy
 * have to match what the copy calls them.
 */
export function PartnerConsent() {
  return (
    <p className={styles.consent}>
      {fillWithElements(rendererCopy["chat.tool.restaurants.consent"], {
        terms: (
          <OutwardLink href={PARTNER_TERMS_URL}>{rendererCopy["chat.tool.restaurants.terms"]}</OutwardLink>
        ),
        privacy: (
          <OutwardLink href={PARTNER_PRIVACY_URL}>
            {rendererCopy["chat.tool.restaurants.privacy"]}
          </OutwardLink>
        ),
      })}
    </p>
  );
}

/**
 * The host keeps the page where it is, so these links have to open outside it.
 */
function OutwardLink({ href, children }: Readonly<{ href: string; children: string }>) {
  return (
    <a
      href={href}
      target="_blank"
      rel="noopener noreferrer"
      className={styles.link}
      // Nothing around it takes the press for its own.
      onClick={(event) => event.stopPropagation()}
    >
      {children}
    </a>
  );
}
