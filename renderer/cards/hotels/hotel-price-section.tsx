/*
 * Draws the price in the hotel details: an amount with its title, a caption and, where fees are
 * listed, a breakdown. The amount on top already holds the known extras, whereas the breakdown
 * starts at the bare quote and works up to that same amount. FeeRows needs just the prepared fees,
 * so it can be used without a price.
 */
import { formatAmount } from "@/renderer/cards/kit/format-amount";
import {
  TicketCaption,
  TicketLargeText,
  TicketPriceLine,
  TicketSection,
} from "@/renderer/cards/tickets/ticket-parts";
import { TicketRemark } from "@/renderer/cards/tickets/ticket-remark";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { averageNightLabel, type HotelOption, surchargeNoteOf, totalLabelOf } from "./hotel-option";
import type { HotelFee, HotelPrice } from "./hotel-price";
import styles from "./hotels.module.css";

export function HotelPriceSection({ option }: Readonly<{ option: HotelOption }>) {
  const { price, isTest } = option;
  // Undefined if the price, its amount or the stay is missing. The caption then says that the
  // price is unconfirmed, in place of the average and the note on surcharges.
  const average = averageNightLabel(option);
  // Without a total, `totalLabelOf` returns its wording for an unavailable price, so the title
  // that would describe an amount is left out.
  return (
    <TicketSection>
      <div className={styles.column}>
        {price?.total !== undefined ? (
          <>
            <TicketCaption>{amountTitle(price)}</TicketCaption>
            <TicketLargeText>{totalLabelOf(price)}</TicketLargeText>
          </>
        ) : (
          <strong>{totalLabelOf(price)}</strong>
        )}
        <TicketCaption>
          {price && average
            ? [average, surchargeNoteOf(price)].filter(Boolean).join(" · ")
            : rendererCopy["chat.tool.hotels.price_unconfirmed"]}
        </TicketCaption>
      </div>
      {price && price.fees.length > 0 && <PriceBreakdown price={price} />}
      {isTest && <TicketRemark>{rendererCopy["chat.tool.hotels.test_notice"]}</TicketRemark>}
    </TicketSection>
  );
}

function amountTitle({ withListedExtras }: HotelPrice): string {
  // Has to match what `totalLabelOf` shows. For a quote of 200 and an extra of 30 that is 230,
  // titled as including the extras; if the extra's amount is unknown, it is 200, titled as the
  // quote.
  return rendererCopy[
    withListedExtras === undefined
      ? "chat.tool.hotels.quoted_stay"
      : "chat.tool.hotels.including_listed_extras"
  ];
}

function PriceBreakdown({ price }: Readonly<{ price: HotelPrice }>) {
  const { total, fees, withListedExtras, currency } = price;
  // A quote of 200 with an extra of 30 gives the rows 200, 30 and a strong 230. Included fees get
  // a row too but aren't added. The last row is missing where no sum could be made, so the rows
  // may then not add up to a total.
  return (
    <div className={styles.breakdown}>
      <TicketCaption>{rendererCopy["chat.tool.hotels.price_breakdown"]}</TicketCaption>
      <TicketPriceLine
        label={rendererCopy["chat.tool.hotels.quoted_stay"]}
        value={total === undefined ? totalLabelOf(price) : formatAmount(total, currency)}
      />
      <FeeRows fees={fees} />
      {withListedExtras !== undefined && (
        <TicketPriceLine
          strong
          label={rendererCopy["chat.tool.hotels.including_listed_extras"]}
          value={totalLabelOf(price)}
        />
      )}
    </div>
  );
}

export function FeeRows({ fees }: Readonly<{ fees: readonly HotelFee[] }>) {
  // Keeps the order and the repetitions of the list. Unknown amounts and inclusions arrive already
  // put into words, so each fee gets a full row.
  return fees.map(({ name, inclusionLabel, amountLabel }, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: the same fee may be listed twice
    <TicketPriceLine key={index} label={name} note={inclusionLabel} value={amountLabel} />
  ));
}
