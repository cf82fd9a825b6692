import { use, useState } from "react";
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
import type { CardQuote } from "@/renderer/transcript/tools/tool-card";
import { formatLocalDateTime } from "./local-times";
import { restaurantBookingActions, restaurantNotes } from "./restaurant-booking";
import styles from "./restaurant-card.module.css";
import type { Restaurant, RestaurantItem, RestaurantSlot } from "./restaurant-item";
import { PartnerAttribution, RestaurantBadges, RestaurantPhoto, RestaurantSummary } from "./restaurant-parts";
import { BookingTime, PartnerConsent, PaymentAndPolicy, RestaurantLinks } from "./restaurant-terms";
import { SlotPicker } from "./slot-picker";

type Props = Readonly<{
  item: RestaurantItem;
  slot: RestaurantSlot | undefined;
  sheet: DetailSheet<RestaurantItem>;
  quote: CardQuote;
  onPick(item: RestaurantItem, slot: RestaurantSlot): void;
}>;

/** A restaurant or a booking in full, with the one step that comes next. */
export function RestaurantSheet({ item, slot, sheet, quote, onPick }: Props) {
  const track = useTrackAction();
  const timeFormat = use(TimeFormatContext);
  const { canCancel, action, phone } = restaurantBookingActions(item, slot, timeFormat);
  const isBlocked = !sheet.open || sheet.blocked;
  const [isAsking, setAsking] = useState(false);
  if (isAsking && (isBlocked || !canCancel)) setAsking(false);
  const request = () => sheet.request(action.request, quote);
  const { restaurant, localDatetime, timezone } = item;

  const next = (
    <Button
      variant={canCancel ? "tertiary" : "primary"}
      destructive={canCancel}
      disabled={isBlocked}
      onClick={track(canCancel ? "restaurant_cancel" : "restaurant_request", () =>
        canCancel ? setAsking(true) : request(),
      )}
    >
      {action.label}
    </Button>
  );
  return (
    <ItemSheet
      sheet={sheet}
      title={rendererCopy["chat.tool.restaurants.title"]}
      screen="RestaurantDetails"
      className={styles.body}
      primary={canCancel ? undefined : next}
      leading={canCancel ? next : undefined}
      actions={phone && <CallLink phone={phone} />}
    >
      <RestaurantPhoto url={item.restaurant.photoUrl} large />
      <div className={styles.block}>
        <RestaurantSummary restaurant={item.restaurant} />
        <RestaurantContacts restaurant={item.restaurant} phone={phone} />
        <RestaurantBadges item={item} detailed />
        {restaurantNotes(item).map((note) => (
          <ToolCardText key={note}>{note}</ToolCardText>
        ))}
        {item.reason && <ToolCardText ownDirection>{item.reason}</ToolCardText>}
      </div>
      {slot ? (
        <SlotPicker
          item={item}
          picked={slot}
          disabled={isBlocked}
          onPick={track("restaurant_slot", (picked: RestaurantSlot) => onPick(item, picked))}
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

function CallLink({ phone }: Readonly<{ phone: string }>) {
  const track = useTrackAction();
  return (
    <a href={`tel:${phone}`} className={styles.call} onClick={track("restaurant_call")}>
      <CallIcon size={16} />
      {rendererCopy["chat.tool.restaurants.call"]}
    </a>
  );
}

function RestaurantContacts({
  restaurant: { name, address },
  phone,
}: Readonly<{ restaurant: Restaurant; phone: string | undefined }>) {
  const track = useTrackAction();
  return (
    <>
      {address && <AddressLink name={name} address={address} />}
      {phone && (
        <a href={`tel:${phone}`} className={styles.link} dir="ltr" onClick={track("restaurant_call")}>
          {formatPhoneNumber(phone)}
        </a>
      )}
    </>
  );
}

function AddressLink({ name, address }: Readonly<{ name: string; address: string }>) {
  const { link } = useSafeLink(googleMapsLink({ kind: "place", address: `${name} ${address}` }));
  return (
    <a {...link} className={styles.link} dir="auto">
      {address}
    </a>
  );
}
