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
import styles from "./restaurant-card.module.css";
import {
  type RestaurantItem,
  type RestaurantSlot,
  readRestaurantItems,
  restaurantIdentity,
  restaurantQuoteId,
} from "./restaurant-item";
import { PartnerAttribution, RestaurantBadges, RestaurantPhoto, RestaurantSummary } from "./restaurant-parts";
import { RestaurantSheet } from "./restaurant-sheet";

export function RestaurantCard({ state: { invocation }, context }: ToolCardProps) {
  const items = useMemo(() => readRestaurantItems(invocation), [invocation]);
  const sheet = useDetailSheet(items, context, { identity: restaurantIdentity });
  const [picks, setPicks] = useState<ReadonlyMap<string, string>>(new Map());
  const track = useTrackAction();
  const { messageId } = invocation;

  function pickedSlotOf(item: RestaurantItem): RestaurantSlot | undefined {
    const picked = picks.get(restaurantIdentity(item));
    return item.slots.find(({ slotRef }) => slotRef === picked) ?? item.slots[0];
  }

  const quoteOf = (item: RestaurantItem) => ({
    messageId,
    cardId: restaurantQuoteId(item, pickedSlotOf(item)),
    preview: item.restaurant.name,
  });

  return (
    <CardColumn>
      {items.map((item) => (
        <CardContextMenu key={item.id} reply={context.reply} quote={quoteOf(item)} cardId={item.id}>
          <ToolCardFrame
            className={styles.tile}
            aria-haspopup="dialog"
            onClick={track("tool_card_restaurant_open", () => sheet.show(item))}
          >
            <RestaurantTile item={item} slot={pickedSlotOf(item)} />
          </ToolCardFrame>
        </CardContextMenu>
      ))}
      {sheet.item && (
        <RestaurantSheet
          key={restaurantIdentity(sheet.item)}
          item={sheet.item}
          slot={pickedSlotOf(sheet.item)}
          sheet={sheet}
          quote={quoteOf(sheet.item)}
          onPick={(item, { slotRef }) =>
            setPicks((known) => new Map(known).set(restaurantIdentity(item), slotRef))
          }
        />
      )}
    </CardColumn>
  );
}

function RestaurantTile({
  item,
  slot,
}: Readonly<{ item: RestaurantItem; slot: RestaurantSlot | undefined }>) {
  const { restaurant, status, timezone, partySize, confirmationNumber: reference } = item;
  const timeFormat = use(TimeFormatContext);
  const time = slot?.localDatetime ?? item.localDatetime;
  return (
    <>
      <RestaurantPhoto url={restaurant.photoUrl} />
      <RestaurantSummary restaurant={restaurant} />
      {(time || partySize !== undefined) && (
        <span className={styles.when}>
          {time && <ToolCardTitle>{formatLocalDateTime(time, timeFormat, timezone)}</ToolCardTitle>}
          {partySize !== undefined && (
            <ToolCardText>{rendererCopy["chat.tool.restaurants.party"]({ count: partySize })}</ToolCardText>
          )}
        </span>
      )}
      <RestaurantBadges item={item} />
      {status === "cancelled" && reference && (
        <span className={styles.reference}>
          <ToolCardText>{rendererCopy["chat.tool.restaurants.confirmation"]({ reference })}</ToolCardText>
        </span>
      )}
      <PartnerAttribution restaurant={restaurant} />
    </>
  );
}
