/*
 * Draws a restaurant's free slots as one fieldset for each day, with a toggle button for each
 * time. It keeps no choice of its own: the parent passes in the picked slot and hears of a click
 * through `onPick`. The legend joins the day with the distinct party texts of that day's slots, so
 * a text that several slots share is shown once.
 */
import { use, useLayoutEffect, useRef } from "react";
import { TicketSection } from "@/renderer/cards/tickets/ticket-parts";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { TimeFormatContext } from "@/renderer/platform/localization/time-format-context";
import { formatLocalDateTime, formatLocalTime, groupSlotsByDay } from "./local-times";
import { partyText } from "./restaurant-booking";
import styles from "./restaurant-card.module.css";
import type { RestaurantItem, RestaurantSlot } from "./restaurant-item";

type Props = Readonly<{
  item: RestaurantItem;
  picked: RestaurantSlot | undefined;
  disabled: boolean;
  onPick(slot: RestaurantSlot): void;
}>;

/** The free tables, a choice for each day. */
export function SlotPicker({ item, picked, disabled, onPick }: Props) {
  const { slots, timezone } = item;
  const timeFormat = use(TimeFormatContext);
  const pickedButton = useRef<HTMLButtonElement>(null);
  // The empty dependency list limits this to mounting, before the first paint, so a slot that is
  // already picked comes into view without a visible jump. Later picks don't scroll. With no
  // picked slot the ref is null and nothing moves.
  useLayoutEffect(() => {
    pickedButton.current?.scrollIntoView({ block: "nearest" });
  }, []);
  return (
    <TicketSection>
      {groupSlotsByDay(slots).map(({ day, slots: ofDay }) => (
        <fieldset key={day} className={styles.day}>
          <legend className={styles.legend}>
            {[day, ...new Set(ofDay.map(partyText))].filter(Boolean).join(" · ")}
          </legend>
          <div className={styles.times}>
            {ofDay.map((slot) => {
              // Compared by identity: an equal copy of a slot wouldn't count as picked.
              const isPicked = slot === picked;
              return (
                <button
                  key={slot.slotRef}
                  ref={isPicked ? pickedButton : undefined}
                  type="button"
                  aria-pressed={isPicked}
                  aria-label={formatLocalDateTime(slot.localDatetime, timeFormat, timezone)}
                  disabled={disabled}
                  className={classNames(styles.time, FOCUS_RINGS.outside)}
                  onClick={() => onPick(slot)}
                >
                  {formatLocalTime(slot.localDatetime, timeFormat)}
                </button>
              );
            })}
          </div>
        </fieldset>
      ))}
    </TicketSection>
  );
}
