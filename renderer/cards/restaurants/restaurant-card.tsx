import { use, useMemo, useState } from "react";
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
  restaurantQuoteOf,
} from "./restaurant-item";
import { PartnerAttribution, RestaurantBadges, RestaurantPhoto, RestaurantSummary } from "./restaurant-parts";
import { RestaurantSheet } from "./restaurant-sheet";
import { useChosenSlot, useRequestedBooking } from "./use-restaurant-requests";

export function RestaurantCard({ state: { invocation }, context }: ToolCardProps) {
  const items = useMemo(() => readRestaurantItems(invocation), [invocation]);
  const timeFormat = use(TimeFormatContext);
  const [picks, setPicks] = useState<ReadonlyMap<string, RestaurantSlot | undefined>>(new Map());
  const sheet = useDetailSheet(items, context, {
    identity: restaurantIdentity,
    termsOf: (item) => restaurantTerms(item, slotOf(item), timeFormat),
  });
  const track = useTrackAction();
  const { messageId } = invocation;

  /** As it was picked, once the service has it no more: another table is another choice. */
  function slotOf(item: RestaurantItem): RestaurantSlot | undefined {
    const picked = picks.get(restaurantIdentity(item));
    return item.slots.find(({ slotRef }) => slotRef === picked?.slotRef) ?? picked ?? item.slots[0];
  }

  function pick(item: RestaurantItem, slot: RestaurantSlot | undefined): void {
    setPicks((known) => new Map(known).set(restaurantIdentity(item), slot));
  }

  function open(item: RestaurantItem, chosen: RestaurantSlot | undefined): void {
    // Without any tables there is nothing that could be picked instead of a lost one.
    pick(item, item.slots.length > 0 ? (picks.get(restaurantIdentity(item)) ?? chosen) : undefined);
    sheet.show(item);
  }

  return (
    <CardColumn>
      {items.map((item) => (
        <RestaurantEntry
          key={item.id}
          item={item}
          picked={slotOf(item)}
          messageId={messageId}
          context={context}
          onOpen={track("tool_card_restaurant_open", open)}
        />
      ))}
      {sheet.item && (
        <RestaurantSheet
          key={restaurantIdentity(sheet.item)}
          item={sheet.item}
          slot={slotOf(sheet.item)}
          sheet={sheet}
          messageId={messageId}
          viewerId={context.viewerId}
          onPick={(item, slot) => {
            pick(item, slot);
            sheet.choose(restaurantTerms(item, slot, timeFormat));
          }}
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
    onOpen(item: RestaurantItem, chosen: RestaurantSlot | undefined): void;
  }>;

function RestaurantEntry({ item, picked, messageId, context, onOpen }: EntryProps) {
  const chosen = useChosenSlot(context.viewerId, messageId, item);
  const slot = chosen ?? item.slots.find((each) => each === picked);
  return (
    <CardContextMenu reply={context.reply} quote={restaurantQuoteOf(messageId, item, slot)} cardId={item.id}>
      <ToolCardFrame className={styles.tile} aria-haspopup="dialog" onClick={() => onOpen(item, chosen)}>
        <RestaurantTile
          item={useRequestedBooking(context.viewerId, messageId, item)}
          slot={slot}
          isChosen={chosen !== undefined}
        />
      </ToolCardFrame>
    </CardContextMenu>
  );
}

type TileProps = Readonly<{ item: RestaurantItem; slot: RestaurantSlot | undefined; isChosen: boolean }>;

function RestaurantTile({ item, slot, isChosen }: TileProps) {
  const { restaurant, status, timezone, confirmationNumber: reference } = item;
  const timeFormat = use(TimeFormatContext);
  const time = (slot ?? item).localDatetime;
  const party = partyText(item);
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
