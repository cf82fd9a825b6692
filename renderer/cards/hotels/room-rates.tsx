/*
 * Draws the rooms of a hotel in three separate parts: a picker of rates, the details of one rate's
 * room, and the conditions of a hotel option. The picker keeps no state of its own. The caller
 * passes the picked rate in, hears of another through onPick, and has to pass that one back before
 * the radio moves. The details read a single rate, while the conditions come from the option
 * itself and a room name given beside it.
 */
import { CardStrip } from "@/renderer/cards/kit/card-strip";
import { ToolCardImage } from "@/renderer/cards/kit/tool-card-image";
import { TicketCaption, TicketSection, TicketTerms } from "@/renderer/cards/tickets/ticket-parts";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { HotelOption, HotelRoomRate } from "./hotel-option";
import styles from "./room-rates.module.css";

type PickerProps = Readonly<{
  rates: readonly HotelRoomRate[];
  /**
   * Undefined leaves all the radios unchecked, since no rate's id equals it.
   */
  picked: HotelRoomRate | undefined;
  onPick(rate: HotelRoomRate): void;
}>;

/** The rates of each room together. */
export function RoomRatePicker({ rates, picked, onPick }: PickerProps) {
  // Spaces at the ends and letter case don't part a room: "Deluxe " and "deluxe" share the key
  // "deluxe". The Map keeps the order in which keys first came, so rooms follow their first rate.
  // The legend takes that first rate's spelling, and a rate spelled otherwise shows its own name.
  const rooms = Map.groupBy(rates, ({ name }) => name.trim().toLocaleLowerCase());
  return (
    <TicketSection title={rendererCopy["chat.tool.hotels.available_rooms"]}>
      {[...rooms].map(([key, ofRoom]) => (
        <fieldset key={key} className={styles.room}>
          <legend>{ofRoom[0]?.name}</legend>
          {ofRoom.map((rate) => (
            <RateChoice
              key={rate.id}
              rate={rate}
              name={rate.name === ofRoom[0]?.name ? undefined : rate.name}
              isPicked={rate.id === picked?.id}
              onPick={() => onPick(rate)}
            />
          ))}
        </fieldset>
      ))}
    </TicketSection>
  );
}

type ChoiceProps = Readonly<{
  rate: HotelRoomRate;
  /** Where the room's own doesn't say it. */
  name: string | undefined;
  isPicked: boolean;
  onPick(): void;
}>;

/**
 * The radios share one fixed group name, so a pick in one room's fieldset replaces a pick in
 * another's. Undefined for data-picked drops the attribute, where false would be written out as
 * "false" and still match a bare attribute selector.
 */
function RateChoice({ rate, name, isPicked, onPick }: ChoiceProps) {
  const { mealPlan, cancellationPolicy, totalLabel, priceCaption } = rate;
  return (
    <label className={classNames(styles.rate, FOCUS_RINGS.outsideWithin)} data-picked={isPicked || undefined}>
      <input type="radio" name="hotel-room-rate" checked={isPicked} onChange={onPick} />
      <span className={styles.terms}>
        {name}
        <TicketCaption>{[mealPlan, cancellationPolicy].filter(Boolean).join(" · ")}</TicketCaption>
      </span>
      <span className={styles.price}>
        {totalLabel}
        <TicketCaption>{priceCaption}</TicketCaption>
      </span>
    </label>
  );
}

/**
 * Photos are keyed by their address and remarks by their text, so each list has to be free of
 * duplicates.
 */
export function RoomDetails({ rate }: Readonly<{ rate: HotelRoomRate }>) {
  const { name, photos, facts, description, amenities, remarks } = rate;
  return (
    <TicketSection title={name}>
      {photos.length > 0 && (
        <CardStrip label={name}>
          {photos.map((url) => (
            <ToolCardImage key={url} url={url} style={{ inlineSize: 132, blockSize: 88 }} />
          ))}
        </CardStrip>
      )}
      {facts && <TicketCaption>{facts}</TicketCaption>}
      {description && (
        <span className={styles.text} dir="auto">
          {description}
        </span>
      )}
      {amenities.length > 0 && <span className={styles.text}>{amenities.join(" · ")}</span>}
      {remarks.map((remark) => (
        <TicketCaption key={remark}>{remark}</TicketCaption>
      ))}
    </TicketSection>
  );
}

type ConditionsProps = Readonly<{ option: HotelOption; room: string | undefined }>;

export function RoomConditions({ option: { cancellationPolicy, mealPlan }, room }: ConditionsProps) {
  // Any one of the three is enough for the section. The terms are then passed on as they are, the
  // empty ones included.
  if (!room && !cancellationPolicy && !mealPlan) return null;
  return (
    <TicketSection title={rendererCopy["chat.tool.hotels.room_conditions"]}>
      <TicketTerms
        terms={[
          { title: rendererCopy["chat.tool.hotels.room"], text: room },
          { title: rendererCopy["chat.tool.hotels.cancellation"], text: cancellationPolicy },
          { title: rendererCopy["chat.tool.hotels.breakfast"], text: mealPlan },
        ]}
      />
    </TicketSection>
  );
}
