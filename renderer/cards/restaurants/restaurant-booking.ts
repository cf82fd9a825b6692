/*
 * Works out what a restaurant card offers and says from an item and the slot picked in it.
 * `restaurantBookingActions` chooses a single next step and words it as a message to the
 * assistant; nothing here books or cancels by itself. `restaurantTerms` lists what that step
 * agrees to, using the same status, notes and policy texts as the other functions here. Two
 * readings of the item run through it all: whether a table is held, and whether a cancellation is
 * pending.
 */
import type { StatusTone } from "@/renderer/cards/kit/status-pill";
import { nameTerms, type Terms } from "@/renderer/cards/kit/use-read-terms";
import { CheckIcon, ClockIcon, CloseIcon, WarningIcon } from "@/renderer/design/foundation/icons/icons";
import type { TimeFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { formatLocalDateTime, formatLocalTime, groupSlotsByDay } from "./local-times";
import { PARTNER_PRIVACY_URL, PARTNER_TERMS_URL } from "./partner";
import type { RestaurantItem, RestaurantSlot } from "./restaurant-item";
import { paymentTerms } from "./restaurant-payment";

export type RestaurantAction = Readonly<{
  label: string;
  /**
   * The message to the assistant. It names the details that the shorter `label` leaves out.
   */
  request: string;
  /** It agrees to nothing. */
  isQuestion?: boolean;
}>;

/** The one step that comes next, as a message to the assistant. */
export function restaurantBookingActions(
  item: RestaurantItem,
  slot: RestaurantSlot | undefined,
  timeFormat: TimeFormat,
): Readonly<{ canCancel: boolean; action: RestaurantAction; phone: string | undefined }> {
  const { status, checkoutId, confirmationNumber, restaurant } = item;
  // Both the checkout and the confirmation number are needed, and a cancellation already under way
  // rules out a second one.
  const canCancel =
    status === "confirmed" && Boolean(checkoutId && confirmationNumber) && !isCancellationPending(item);
  return {
    canCancel,
    action: restaurantAction(item, slot, canCancel, timeFormat),
    phone: confirmationNumber ? restaurant.phoneNumber : undefined,
  };
}

function restaurantAction(
  item: RestaurantItem,
  slot: RestaurantSlot | undefined,
  canCancel: boolean,
  timeFormat: TimeFormat,
): RestaurantAction {
  const { restaurant, localDatetime, timezone, confirmationNumber: reference } = item;
  const when = localDatetime && formatLocalDateTime(localDatetime, timeFormat);
  // The first step that fits wins: cancelling, then a picked slot, a held table, a checkout to
  // look up, and at last a search for tables. A slot picked on a booking that can be cancelled is
  // therefore ignored.
  if (canCancel) {
    const confirmation = reference && rendererCopy["chat.tool.restaurants.confirmation"]({ reference });
    return {
      label: rendererCopy["chat.tool.restaurants.cancel"],
      request: nameTerms(rendererCopy["chat.tool.restaurants.cancel_request"], [
        restaurant.name,
        when,
        confirmation,
      ]),
    };
  }
  if (slot) {
    const { localDatetime: at } = slot;
    // The button names the day only when the slots span several: "Fri, Jun 6 · 7:30 PM" then, and
    // "7:30 PM PT" when there is just one day.
    const time =
      groupSlotsByDay(item.slots).length > 1
        ? formatLocalDateTime(at, timeFormat)
        : formatLocalTime(at, timeFormat, timezone);
    // The message gives day, time and zone in either case, so it can be understood without the
    // card.
    const date = formatLocalDateTime(at, timeFormat, timezone);
    return {
      label: rendererCopy["chat.tool.restaurants.choose_selected_time"]({ time }),
      request: nameTerms(rendererCopy["chat.tool.restaurants.selected_time_request"]({ date }), [
        restaurant.name,
        partyText(slot),
      ]),
    };
  }
  // This step commits to the table, so its message includes the party and the payment terms.
  if (isHeld(item)) {
    return {
      label: rendererCopy["chat.tool.restaurants.book"],
      request: nameTerms(rendererCopy["chat.tool.restaurants.book_request"], [
        restaurant.name,
        when,
        partyText(item),
        ...paymentTerms(item),
      ]),
    };
  }
  // There is a checkout, but it is neither held nor open to cancelling, as while it awaits
  // authentication. Asking for its state agrees to nothing.
  if (item.checkoutId) {
    return {
      label: rendererCopy["chat.tool.reservations.refresh"],
      request: rendererCopy["chat.tool.restaurants.refresh_request"],
      isQuestion: true,
    };
  }
  return {
    label: rendererCopy["chat.tool.restaurants.check_tables"],
    request: rendererCopy["chat.tool.restaurants.check_request"],
    isQuestion: true,
  };
}

/** What the next step agrees to. A table's own button says no more than its time. */
export function restaurantTerms(item: RestaurantItem, slot: RestaurantSlot | undefined): Terms {
  const { restaurant, timezone } = item;
  // Time and party size come from the same source, so a picked slot isn't mixed with the item's
  // own values.
  const { localDatetime: time, partySize } = slot ?? item;
  // The time is written with "system" whatever clock the person chose, so switching between 12 and
  // 24 hours doesn't change the terms. The detailed status brings the confirmation number in.
  return [
    restaurant.name,
    restaurant.address,
    time && formatLocalDateTime(time, "system", timezone),
    partyText({ partySize }),
    ...paymentTerms(item),
    restaurantStatus(item, true)?.text,
    restaurantNotes(item).join(" "),
    bookingPolicyText(item),
  ];
}

export function partyText({ partySize: count }: Pick<RestaurantSlot, "partySize">): string | undefined {
  // Only a missing count gives no text; a count of 0 would still be written.
  return count === undefined ? undefined : rendererCopy["chat.tool.restaurants.party"]({ count });
}

/** Nobody has a table yet that the partner only keeps for them. */
export function isHeld({ checkoutId, status }: RestaurantItem): boolean {
  // "ready" alone isn't enough: without a checkout nothing is being kept.
  return checkoutId !== undefined && status === "ready";
}

function isCancellationPending({ cancellation }: RestaurantItem): boolean {
  // "unknown" counts as pending too, since a cancellation whose result isn't known may have gone
  // through.
  return cancellation?.reason === "unknown" || cancellation?.reason === "submitting";
}

/**
 * None of these count as pending, so a confirmed booking can show this note and still offer to
 * cancel.
 */
const UNAVAILABLE_CANCELLATIONS = ["blocked", "unavailable", "status_unavailable"];

export function restaurantNotes(item: RestaurantItem): readonly string[] {
  const { cancellation, status, confirmationNumber: reference } = item;
  const reason = cancellation?.reason ?? "";
  // Each entry is a text, or a falsy value when its condition fails. The confirmation number is
  // listed only when the booking isn't confirmed, because the confirmed status already names it.
  const notes = [
    reason === "financial_review_required" && rendererCopy["chat.tool.restaurants.cancellation_review"],
    UNAVAILABLE_CANCELLATIONS.includes(reason) &&
      rendererCopy["chat.tool.restaurants.cancellation_unavailable"],
    isCancellationPending(item) && rendererCopy["chat.tool.reservations.cancellation_pending"],
    status !== "confirmed" && reference && rendererCopy["chat.tool.restaurants.confirmation"]({ reference }),
  ];
  // Removes false, undefined and empty strings. The cast is there because the array's type still
  // includes the falsy values.
  return notes.filter((note) => typeof note === "string" && note !== "") as string[];
}

export type RestaurantStatus = Readonly<{ tone: StatusTone; Icon: typeof CheckIcon; text: string }>;

/** Nothing before there is anything to book. */
export function restaurantStatus(item: RestaurantItem, detailed: boolean): RestaurantStatus | undefined {
  const { status, confirmationNumber: reference } = item;
  // A held table has the status "ready" but needs the person to act, so it is moved to that case.
  // "ready" without a checkout shows nothing.
  switch (isHeld(item) ? "action_required" : status) {
    case undefined:
    case "ready":
      return undefined;
    case "confirmed": {
      // The short form is also used when details are wanted but there is no confirmation number.
      const text =
        detailed && reference
          ? rendererCopy["chat.tool.restaurants.confirmed_reference"]({ reference })
          : rendererCopy["chat.tool.restaurants.confirmed_short"];
      return { tone: "success", Icon: CheckIcon, text };
    }
    case "cancelled":
      return {
        tone: "failure",
        Icon: CloseIcon,
        text: rendererCopy["chat.tool.restaurants.cancelled_short"],
      };
    case "action_required":
    case "awaiting_authentication":
      return {
        tone: "caution",
        Icon: WarningIcon,
        text: rendererCopy["chat.tool.restaurants.action_required"],
      };
    // A status not listed above reads as pending, so a new one from the service still shows
    // something.
    default:
      return { tone: "quiet", Icon: ClockIcon, text: rendererCopy["chat.tool.restaurants.pending"] };
  }
}

/** The partner sums a booking up in its first line. */
const PARTNER_SUMMARY = /^\d{4}-\d{2}-\d{2}T[^ ]+ \([^)]*\) · \d+ guests · \w+$/;
/**
 * Compared with whole lines, so a sentence that merely contains one of these links is kept.
 */
const PARTNER_LINKS = [`OpenTable Terms: ${PARTNER_TERMS_URL}`, `Privacy: ${PARTNER_PRIVACY_URL}`];

/** Without what the card itself says and links to. */
export function bookingPolicyText({ policy, policyText }: RestaurantItem): string | undefined {
  // This text is returned whole, without the filtering below.
  if (policyText) return policyText;
  // Without a policy there are no lines, and the result ends up undefined.
  const lines = policy?.split(/\r?\n/) ?? [];
  const [first = ""] = lines;
  // Only the first line is tested, so a line of the same form further down stays. If nothing but
  // summary and links was there, the empty remainder becomes undefined.
  const own = PARTNER_SUMMARY.test(first) ? lines.slice(1) : lines;
  return (
    own
      .filter((line) => !PARTNER_LINKS.includes(line))
      .join("\n")
      .trim() || undefined
  );
}
