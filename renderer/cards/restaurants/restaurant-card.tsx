/*
 * Draws the restaurants or bookings of one tool call as a column of tiles, with a sheet that opens
 * from a tile. RestaurantCard reads the invocation into items and holds the sheet's state;
 * RestaurantEntry settles which table its tile stands for, and RestaurantTile draws it. A press
 * hands the item and that table to the sheet. Requests already made come in through useChosenSlot
 * and useNextStep, which are given the viewer, the message and the item.
 */
import { use, useMemo } from "react";
import { CardColumn } from "@/renderer/cards/kit/card-column";
import { CardContextMenu } from "@/renderer/cards/kit/card-context-menu";
import { ToolCardFrame } from "@/renderer/cards/kit/tool-card-frame";
import { ToolCardText, ToolCardTitle } from "@/renderer/cards/kit/tool-card-text";
import { useDetailSheet } from "@/renderer/cards/kit/use-detail-sheet";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { TimeFormatContext } from "@/renderer/platform/localization/time-format-context";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import { formatLocalDateTime } from "./local-times";
import { partyText, restaurantTerms } from "./restaurant-booking";
import styles from "./restaurant-card.module.css";
import {
  type RestaurantItem,
  type RestaurantSlot,
  readRestaurantItems,
  restaurantIdentity,
} from "./restaurant-item";
import { PartnerAttribution, RestaurantBadges, RestaurantPhoto, RestaurantSummary } from "./restaurant-parts";
import { RestaurantSheet } from "./restaurant-sheet";
import { useChosenSlot, useNextStep } from "./use-restaurant-requests";

export function RestaurantCard({ state: { invocation }, context }: ToolCardProps) {
  const items = useMemo(() => readRestaurantItems(invocation), [invocation]);
  // A lone item is given false in place of an identity, so a sheet that is open on a found
  // restaurant goes on when the same card turns into a booking. With two or more items the
  // identity has to tell them apart.
  const sheet = useDetailSheet(items, context, {
    // What is found becomes a booking, which has another id.
    identity: (item) => items.length > 1 && restaurantIdentity(item),
    choicesOf: ({ slots }) => slots,
    termsOf: restaurantTerms,
  });
  const track = useTrackAction();
  const { messageId } = invocation;
  return (
    <CardColumn>
      {items.map((item) => (
        <RestaurantEntry
          key={item.id}
          item={item}
          picked={sheet.choiceIn(item)}
          messageId={messageId}
          context={context}
          onOpen={track("tool_card_restaurant_open", sheet.show)}
        />
      ))}
      {sheet.item && (
        <RestaurantSheet
          key={sheet.item.restaurant.id}
          item={sheet.item}
          sheet={sheet}
          messageId={messageId}
          viewerId={context.viewerId}
        />
      )}
    </CardColumn>
  );
}

type EntryProps = Pick<ToolCardProps, "context"> &
  Readonly<{
    item: RestaurantItem;
    picked: RestaurantSlot | undefined;
    messageId: string;
    onOpen(item: RestaurantItem, slot: RestaurantSlot | undefined): void;
  }>;

function RestaurantEntry({ item, picked, messageId, context, onOpen }: EntryProps) {
  const chosen = useChosenSlot(context.viewerId, messageId, item);
  // The table already asked for comes first, then the sheet's pick if it is still one of the
  // item's slots, then the first slot. With slots A and B, nothing asked for and B picked, this
  // gives B; once B is gone it gives A, and with no slots it is undefined.
  const slot = chosen ?? item.slots.find((each) => each === picked) ?? item.slots[0];
  // The tile draws this booking rather than the item as read, which is how a request that was just
  // sent shows as pending.
  const { booking, quote } = useNextStep(context.viewerId, messageId, item, slot);
  return (
    <CardContextMenu reply={context.reply} quote={quote} cardId={item.id}>
      <ToolCardFrame className={styles.tile} aria-haspopup="dialog" onClick={() => onOpen(item, slot)}>
        <RestaurantTile item={booking} slot={slot} isChosen={chosen !== undefined} />
      </ToolCardFrame>
    </CardContextMenu>
  );
}

type TileProps = Readonly<{ item: RestaurantItem; slot: RestaurantSlot | undefined; isChosen: boolean }>;

function RestaurantTile({ item, slot, isChosen }: TileProps) {
  const { restaurant, status, timezone, confirmationNumber: reference } = item;
  const timeFormat = use(TimeFormatContext);
  // Time and party are taken together, both from the slot or both from the item, so the tile
  // doesn't mix two sources. readRestaurantItems has already given a slot without a party size the
  // item's own.
  const { localDatetime: time, partySize } = slot ?? item;
  const party = partyText({ partySize });
  return (
    <>
      <RestaurantPhoto url={restaurant.photoUrl} />
      <RestaurantSummary restaurant={restaurant} />
      {(time || party) && (
        <span className={styles.when}>
          {time && <ToolCardTitle>{formatLocalDateTime(time, timeFormat, timezone)}</ToolCardTitle>}
          {party && <ToolCardText>{party}</ToolCardText>}
        </span>
      )}
      <RestaurantBadges item={item} isChosen={isChosen} />
      {status === "cancelled" && reference && (
        <span className={styles.reference}>
          <ToolCardText>{rendererCopy["chat.tool.restaurants.confirmation"]({ reference })}</ToolCardText>
        </span>
      )}
      <PartnerAttribution restaurant={restaurant} />
    </>
  );
}
