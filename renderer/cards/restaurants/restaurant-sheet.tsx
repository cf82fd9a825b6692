/*
 * Shows one restaurant or booking in full and offers its next step. The table picked in the sheet
 * goes into useNextStep, whose action gives the button its label and the request that is passed on
 * through the sheet. A step that cancels asks in a dialog first; other steps go to the sheet at
 * the first press. Picking a table changes the sheet's choice, and the step follows from that.
 */
import { type ReactNode, use, useState } from "react";
import { ChosenPill } from "@/renderer/cards/kit/chosen-pill";
import { ItemSheet } from "@/renderer/cards/kit/item-sheet";
import { ToolCardText } from "@/renderer/cards/kit/tool-card-text";
import type { DetailSheet } from "@/renderer/cards/kit/use-detail-sheet";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { CallIcon } from "@/renderer/design/foundation/icons/icons";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { TimeFormatContext } from "@/renderer/platform/localization/time-format-context";
import { formatPhoneNumber } from "@/renderer/platform/people/phone-numbers";
import { googleMapsLink } from "@/renderer/transcript/detection/search-links";
import { useSafeLink } from "@/renderer/transcript/rich-text/use-safe-link";
import { formatLocalDateTime } from "./local-times";
import { restaurantNotes } from "./restaurant-booking";
import styles from "./restaurant-card.module.css";
import type { Restaurant, RestaurantItem, RestaurantSlot } from "./restaurant-item";
import { PartnerAttribution, RestaurantBadges, RestaurantPhoto, RestaurantSummary } from "./restaurant-parts";
import { BookingTime, PartnerConsent, PaymentAndPolicy, RestaurantLinks } from "./restaurant-terms";
import { SlotPicker } from "./slot-picker";
import { useChosenSlot, useNextStep } from "./use-restaurant-requests";

type Props = Readonly<{
  item: RestaurantItem;
  sheet: DetailSheet<RestaurantItem, RestaurantSlot>;
  messageId: string;
  viewerId: string;
}>;

/** A restaurant or a booking in full, with the one step that comes next. */
export function RestaurantSheet({ item, sheet, messageId, viewerId }: Props) {
  // The sheet alone decides the pick here; the table asked for earlier is only compared with it.
  const slot = sheet.choiceIn(item);
  const chosen = useChosenSlot(viewerId, messageId, item);
  const track = useTrackAction();
  const timeFormat = use(TimeFormatContext);
  // Its booking goes to the badges alone. The time, terms and links are drawn from the item as it
  // was read, so a pending request changes the badge and not the terms.
  const step = useNextStep(viewerId, messageId, item, slot);
  const { canCancel, action, phone } = step;
  const isBlocked = !sheet.open || sheet.blocked;
  const [isAsking, setAsking] = useState(false);
  // Closes the question during render once the sheet is blocked or cancelling is no longer
  // possible. Without this the state would stay true, and the question would come back by itself
  // when cancelling became possible again. The check of isAsking keeps the render from repeating
  // endlessly.
  if (isAsking && (isBlocked || !canCancel)) setAsking(false);
  // A question goes out through ask and other steps through request, both with the quote of the
  // current step.
  const request = () => sheet[action.isQuestion ? "ask" : "request"](action.request, step.quote);
  const { restaurant, localDatetime, timezone } = item;

  // The check of slot keeps two undefined values from counting as a match, which would show the
  // mark for an item with no table. On a match the mark takes the button's place, so the same
  // table can't be asked for again. A pick that is gone disables the button through isLost.
  const next =
    slot && slot === chosen ? (
      <ChosenPill />
    ) : (
      <Button
        variant={canCancel ? "tertiary" : "primary"}
        destructive={canCancel}
        loading={step.isAwaited}
        disabled={isBlocked || sheet.isLost}
        onClick={track(canCancel ? "restaurant_cancel" : "restaurant_request", () =>
          canCancel ? setAsking(true) : request(),
        )}
      >
        {action.label}
      </Button>
    );
  // A cancelling step moves from the primary to the leading place. Without slots the booking's
  // fixed time stands in for the picker. The consent also shows where the status is missing, since
  // only confirmed and cancelled leave it out.
  return (
    <ItemSheet
      sheet={sheet}
      title={rendererCopy["chat.tool.restaurants.title"]}
      screen="RestaurantDetails"
      className={styles.body}
      primary={canCancel ? undefined : next}
      leading={canCancel ? next : undefined}
      actions={
        phone && (
          <PhoneLink phone={phone} className={styles.call}>
            <CallIcon size={16} />
            {rendererCopy["chat.tool.restaurants.call"]}
          </PhoneLink>
        )
      }
    >
      <RestaurantPhoto url={item.restaurant.photoUrl} large />
      <div className={styles.block}>
        <RestaurantSummary restaurant={item.restaurant} />
        <RestaurantContacts restaurant={item.restaurant} phone={phone} />
        <RestaurantBadges item={step.booking} detailed />
        {restaurantNotes(item).map((note) => (
          <ToolCardText key={note}>{note}</ToolCardText>
        ))}
        {item.reason && <ToolCardText ownDirection>{item.reason}</ToolCardText>}
      </div>
      {item.slots.length > 0 ? (
        <SlotPicker
          item={item}
          picked={slot}
          disabled={isBlocked}
          onPick={track("restaurant_slot", sheet.pick)}
        />
      ) : (
        <BookingTime item={item} />
      )}
      <PaymentAndPolicy item={item} />
      <RestaurantLinks item={item} />
      <div className={styles.block}>
        {item.status !== "confirmed" && item.status !== "cancelled" && <PartnerConsent />}
        <PartnerAttribution restaurant={item.restaurant} />
      </div>
      {canCancel && (
        <ConfirmDialog
          open={isAsking}
          onOpenChange={setAsking}
          title={action.label}
          description={
            <>
              <strong dir="auto">{restaurant.name}</strong>
              <br />
              {localDatetime && formatLocalDateTime(localDatetime, timeFormat, timezone)}
            </>
          }
          confirmLabel={action.label}
          cancelLabel={rendererCopy["common.action.not_now"]}
          onConfirm={track("restaurant_cancel_confirm", request)}
        />
      )}
    </ItemSheet>
  );
}

type PhoneLinkProps = Readonly<{ phone: string; className?: string; dir?: "ltr"; children: ReactNode }>;

/**
 * The fixed attributes come after the spread ones, so a caller can style the link but can't change
 * where it leads. It opens outside the page, which the host doesn't let navigate.
 */
function PhoneLink({ phone, children, ...look }: PhoneLinkProps) {
  const track = useTrackAction();
  return (
    <a
      {...look}
      href={`tel:${phone}`}
      target="_blank"
      rel="noopener noreferrer"
      onClick={track("restaurant_call")}
    >
      {children}
    </a>
  );
}

/**
 * The phone comes from the next step and not from the restaurant's own field, so both phone links
 * in the sheet agree.
 */
function RestaurantContacts({
  restaurant: { name, address },
  phone,
}: Readonly<{ restaurant: Restaurant; phone: string | undefined }>) {
  return (
    <>
      {address && <AddressLink name={name} address={address} />}
      {phone && (
        <PhoneLink phone={phone} className={styles.link} dir="ltr">
          {formatPhoneNumber(phone)}
        </PhoneLink>
      )}
    </>
  );
}

function AddressLink({ name, address }: Readonly<{ name: string; address: string }>) {
  // Searches by name and address together, as in Casa Mira Rua das Flores, though the link shows
  // the address alone.
  const { link } = useSafeLink(googleMapsLink({ kind: "place", address: `${name} ${address}` }));
  return (
    <a {...link} className={styles.link} dir="auto">
      {address}
    </a>
  );
}
