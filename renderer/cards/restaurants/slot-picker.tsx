import { useLayoutEffect, useRef } from "react";
import { TicketSection } from "@/renderer/cards/tickets/ticket-parts";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { formatLocalDateTime, groupSlotsByDay } from "./local-times";
import styles from "./restaurant-card.module.css";
import type { RestaurantItem, RestaurantSlot } from "./restaurant-item";

type Props = Readonly<{
  item: RestaurantItem;
  picked: RestaurantSlot;
  disabled: boolean;
  onPick(slot: RestaurantSlot): void;
}>;

/** The free tables, a choice for each day. */
export function SlotPicker({ item: { slots, partySize, timezone }, picked, disabled, onPick }: Props) {
  const pickedButton = useRef<HTMLButtonElement>(null);
  useLayoutEffect(() => {
    pickedButton.current?.scrollIntoView({ block: "nearest" });
  }, []);
  const party = partySize !== undefined && rendererCopy["chat.tool.restaurants.party"]({ count: partySize });
  return (
    <TicketSection>
      {groupSlotsByDay(slots).map(({ day, slots: ofDay }) => (
        <fieldset key={day} className={styles.day}>
          <legend className={styles.legend}>{[day, party].filter(Boolean).join(" · ")}</legend>
          <div className={styles.times}>
            {ofDay.map((slot) => {
              const isPicked = slot.slotRef === picked.slotRef;
              return (
                <button
                  key={slot.slotRef}
                  ref={isPicked ? pickedButton : undefined}
                  type="button"
                  aria-pressed={isPicked}
                  aria-label={formatLocalDateTime(slot.localDatetime, timezone)}
                  disabled={disabled}
                  className={classNames(styles.time, FOCUS_RINGS.outside)}
                  onClick={() => onPick(slot)}
                >
                  {formatLocalDateTime(slot.localDatetime, undefined, "time")}
                </button>
              );
            })}
          </div>
        </fieldset>
      ))}
    </TicketSection>
  );
}
