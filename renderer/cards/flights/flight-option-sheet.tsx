/*
 * Renders the details of one flight option: a ticket with the total and the route, then a section
 * for each journey, the reason, the baggage and fare terms, and the facts of the offer. The id of
 * the chosen flight decides the main action: a pill when it is this option, a disabled button when
 * it is a rival, and otherwise a button that calls onSelect. Sending is left to the caller behind
 * onSelect. Price, tax and passenger texts arrive already worded in the option, while the offer's
 * times are formatted here with the time format from the context.
 */
import { use } from "react";
import { ChosenPill } from "@/renderer/cards/kit/chosen-pill";
import { Disclosure } from "@/renderer/cards/kit/disclosure";
import { ItemSheet } from "@/renderer/cards/kit/item-sheet";
import type { DetailSheet } from "@/renderer/cards/kit/use-detail-sheet";
import { TicketCard } from "@/renderer/cards/tickets/ticket-card";
import {
  TicketCaption,
  TicketLargeText,
  TicketSection,
  TicketSource,
  TicketTerms,
  TicketText,
} from "@/renderer/cards/tickets/ticket-parts";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { dateTimeFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { TimeFormatContext } from "@/renderer/platform/localization/time-format-context";
import { journeyTitle, tripKind } from "./flight-journey";
import type { FlightOption } from "./flight-option";
import styles from "./flights.module.css";
import { AirlineNames, JourneySection } from "./itinerary";
import { JourneyRoute } from "./route-line";
import { useChosenFlight } from "./use-chosen-flight";

type OfOption = Readonly<{ option: FlightOption }>;

type Props = OfOption &
  Readonly<{
    /** Among which the person chooses one. */
    rivals: readonly FlightOption[];
    /**
     * Its open and blocked flags disable the select button, and its notice is replaced when a
     * rival was chosen.
     */
    sheet: DetailSheet<FlightOption>;
    viewerId: string;
    messageId: string;
    /**
     * Gets the shown option, and comes only from the select button, which gives way to the pill
     * once this option is the chosen one.
     */
    onSelect(option: FlightOption): void;
  }>;

export function FlightOptionSheet({ option, rivals, sheet, viewerId, messageId, onSelect }: Props) {
  // Undefined as long as no choice is known.
  const chosenId = useChosenFlight(viewerId, messageId, rivals);
  // Without the first test every option would count as lost before anyone chose. With rivals a and
  // b and b chosen, the sheet of a is lost and the sheet of b shows the pill.
  const isLost = chosenId !== undefined && chosenId !== option.id;
  const { journeys, airlines, isTest, priceLabel, taxLabel, passengers, reason } = option;
  // The ticket draws only the first journey's route; a way back appears in its own section below.
  // The type allows an empty list, so the route is guarded.
  const [first] = journeys;
  return (
    <ItemSheet
      // Another one was chosen from another window.
      sheet={isLost ? { ...sheet, notice: rendererCopy["chat.tool.changed"] } : sheet}
      title={rendererCopy["chat.tool.flights.detail_title"]}
      screen="FlightDetails"
      primary={
        chosenId === option.id ? (
          <ChosenPill />
        ) : (
          <Button disabled={!sheet.open || sheet.blocked || isLost} onClick={() => onSelect(option)}>
            {rendererCopy["chat.tool.flights.select"]}
          </Button>
        )
      }
    >
      <TicketCard
        tone="accent"
        stub={
          <span className={styles.stub}>
            <span className={styles.column}>
              <TicketCaption>{rendererCopy["chat.tool.flights.trip_total"]}</TicketCaption>
              <TicketLargeText>{priceLabel}</TicketLargeText>
              {taxLabel && <TicketCaption>{taxLabel}</TicketCaption>}
            </span>
            <span className={styles.price}>
              <TicketCaption>{tripKind(journeys)}</TicketCaption>
              {passengers}
            </span>
          </span>
        }
      >
        <AirlineNames names={airlines} isTest={isTest} />
        {first && <JourneyRoute journey={first} />}
      </TicketCard>
      {journeys.map((journey, index) => (
        <JourneySection
          key={journey.first.departsAt.raw}
          journey={journey}
          title={journeyTitle(index, journeys.length)}
        />
      ))}
      <TicketText title={rendererCopy["chat.tool.flights.why_this_option"]} text={reason} />
      <BaggageAndFare option={option} />
      <OfferFacts option={option} />
    </ItemSheet>
  );
}

/**
 * Says the baggage once when it is the same on all flights, and otherwise folds a list of journeys
 * and their flights under the heading. The fare's conditions stay folded in either case.
 */
function BaggageAndFare({ option: { journeys, fareName, changePolicy, refundPolicy } }: OfOption) {
  const unknown = rendererCopy["chat.tool.flights.unknown"];
  // Spans the segments of all journeys and keeps a missing allowance as a value of its own. Two
  // flights with "23 kg" give a size of 1 and a single line; "23 kg" and a missing one give 2, so
  // the list opens up and names the flight whose baggage is unknown.
  const allowances = new Set(journeys.flatMap(({ segments }) => segments.map(({ baggage }) => baggage)));
  // Read only when the set has one member. It is undefined when no flight states its baggage, and
  // the line then says unknown.
  const [allowance] = allowances;
  // Missing terms are said to be unknown rather than left out, so the person sees that nothing was
  // stated about them.
  const terms = [
    { title: rendererCopy["chat.tool.flights.fare_title"], text: fareName ?? unknown },
    { title: rendererCopy["chat.tool.flights.changes_title"], text: changePolicy ?? unknown },
    { title: rendererCopy["chat.tool.flights.refunds_title"], text: refundPolicy ?? unknown },
  ];
  return (
    <TicketSection>
      {allowances.size === 1 ? (
        <div className={styles.column}>
          <strong>{rendererCopy["chat.tool.flights.baggage_title"]}</strong>
          <span>
            <bdi>{allowance ?? unknown}</bdi>
          </span>
        </div>
      ) : (
        <Disclosure summary={<strong>{rendererCopy["chat.tool.flights.baggage_title"]}</strong>}>
          <TicketTerms
            terms={journeys.map(({ segments }, index) => ({
              title: journeyTitle(index, journeys.length),
              text: segments.map(({ name, baggage }) => `${name} · ${baggage ?? unknown}`).join("\n"),
            }))}
          />
        </Disclosure>
      )}
      <hr className={styles.divider} />
      <Disclosure summary={<strong>{rendererCopy["chat.tool.flights.fare_conditions"]}</strong>}>
        <TicketTerms terms={terms} />
      </Disclosure>
    </TicketSection>
  );
}

/** Where and when the price was seen. */
function OfferFacts({ option: { sourceUrl, price, observedAt, expiresAt } }: OfOption) {
  const timeFormat = use(TimeFormatContext);
  // The copy takes its time as a named value, hence the object around the formatted text.
  const timeOf = (moment: Date) => ({ time: dateTimeFormat.format(moment, timeFormat) });
  // Both times speak of the price, so neither shows without one. A missing time of observation is
  // said to be unknown, whereas a missing expiry is left out. The note on local times shows
  // regardless of the price.
  return (
    <TicketSource url={sourceUrl} label={rendererCopy["chat.tool.flights.source"]}>
      {price && (
        <TicketCaption>
          {observedAt
            ? rendererCopy["chat.tool.flights.observed"](timeOf(observedAt))
            : rendererCopy["chat.tool.flights.observed_unknown"]}
        </TicketCaption>
      )}
      {price && expiresAt && (
        <TicketCaption>{rendererCopy["chat.tool.flights.expires"](timeOf(expiresAt))}</TicketCaption>
      )}
      <TicketCaption>{rendererCopy["chat.tool.flights.local_times"]}</TicketCaption>
    </TicketSource>
  );
}
