/*
 * Draws flight options as one ticket: what they share stands once, in the summary and the stub,
 * and each row lists what differs. One set of flags from `sharedFlightFacts` steers both sides: a
 * true flag shows the fact above, read off the first option, and a false one leaves it to the
 * rows. The two sides must test a flag in opposite ways, or a fact shows twice or nowhere. A
 * single option gets no rows, and a click on its ticket opens the details.
 */
import { type ReactNode, useState } from "react";
import { CardContextMenu } from "@/renderer/cards/kit/card-context-menu";
import { LocalTime } from "@/renderer/cards/kit/local-time-text";
import { useReadTerms } from "@/renderer/cards/kit/use-read-terms";
import { TicketCard } from "@/renderer/cards/tickets/ticket-card";
import { TicketOptionList, TicketOptionRow } from "@/renderer/cards/tickets/ticket-options";
import {
  TicketCaption,
  TicketFigure,
  TicketFigureGroup,
  TicketLargeText,
} from "@/renderer/cards/tickets/ticket-parts";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { ArrowIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { CardQuote, ToolCardContext } from "@/renderer/transcript/tools/tool-card";
import { type FlightJourney, journeyTitle, tripKind } from "./flight-journey";
import type { FlightOption } from "./flight-option";
import { fareBeyondTitle, flightTerms } from "./flight-terms";
import styles from "./flights.module.css";
import { AirlineNames, TransferNotes } from "./itinerary";
import { RouteLine } from "./route-line";
import { type SharedFlightFacts, type SharedJourneyFacts, sharedFlightFacts } from "./shared-flight-facts";
import { useChosenFlight } from "./use-chosen-flight";

type Props = Readonly<{
  options: readonly FlightOption[];
  /** The one whose choice is being sent. */
  sendingId: string | undefined;
  messageId: string;
  context: ToolCardContext;
  quoteOf(option: FlightOption): CardQuote;
  onChoose(option: FlightOption): void;
  onOpen(option: FlightOption): void;
}>;

/** A ticket that says once what its options share, and lists what differs. */
export function FlightOptionGroup({
  options,
  sendingId,
  messageId,
  context: { viewerId, canSend, reply },
  quoteOf,
  onChoose,
  onOpen,
}: Props) {
  const [first] = options;
  const answeredId = useChosenFlight(viewerId, messageId, options);
  // The choice being sent goes before the one already known. A `sendingId` that belongs to none of
  // these options is ignored, so it doesn't mark this ticket's rows as gone.
  const chosenId = options.find(({ id }) => id === sendingId)?.id ?? answeredId;
  // Has to stay below `useChosenFlight`: React needs the same hooks on every render, also when
  // there are no options.
  if (!first) return null;
  const shared = sharedFlightFacts(options);
  const stub = flightGroupStub(first, shared);
  // The first option stands for all of them here. When the airlines differ, the names stay empty
  // and each row gives its own. The keys are raw departure times, which therefore have to differ
  // between the journeys of one option.
  const summary = (
    <>
      <AirlineNames
        names={shared.airlines ? first.airlines : []}
        isTest={shared.isTest && first.isTest}
        isChosen={options.length === 1 && chosenId !== undefined}
      />
      {first.journeys.map((journey, index) => (
        <SharedJourneySummary
          key={journey.first.departsAt.raw}
          journey={journey}
          title={titleIn(first, index)}
          shared={shared.journeys[index]}
        />
      ))}
    </>
  );

  // The whole ticket is the button for the details here, and `onChoose` isn't called from it.
  if (options.length === 1) {
    return (
      <CardContextMenu reply={reply} quote={quoteOf(first)}>
        <TicketCard tone="accent" stub={stub} aria-haspopup="dialog" onClick={() => onOpen(first)}>
          {summary}
        </TicketCard>
      </CardContextMenu>
    );
  }
  // One choice settles every row: with "b" chosen among "a", "b" and "c", "b" is marked, the other
  // two are gone and all three are disabled. Before that, rows are disabled only while `canSend`
  // is false.
  return (
    <TicketCard tone="accent" stub={stub}>
      {summary}
      <TicketOptionList>
        {options.map((option) => (
          <CardContextMenu key={option.id} reply={reply} quote={quoteOf(option)}>
            <FlightOptionRow
              option={option}
              shared={shared}
              isChosen={option.id === chosenId}
              isGone={chosenId !== undefined && option.id !== chosenId}
              disabled={!canSend || chosenId !== undefined}
              onChoose={() => onChoose(option)}
              onOpen={() => onOpen(option)}
            />
          </CardContextMenu>
        ))}
      </TicketOptionList>
    </TicketCard>
  );
}

/**
 * Gives undefined when there is nothing shared to show, so that the ticket gets no stub instead of
 * an empty one.
 */
function flightGroupStub(first: FlightOption, shared: SharedFlightFacts): ReactNode {
  const { journeys, passengers, fareName, price, priceLabel, taxLabel } = first;
  // A shared fare can still lack a name, and its figure would then be blank.
  const hasFare = shared.fare && fareName !== undefined;
  // Shared taxes are enough for this part: the prices then stand in the rows and only the tax
  // label shows here. When the price is shared but there is no `price`, `priceLabel` takes the
  // place of the tax label.
  const hasPrice = shared.price || shared.taxes;
  if (!shared.passengers && !hasFare && !hasPrice) return undefined;
  return (
    <span className={styles.stub}>
      <TicketFigureGroup>
        {shared.passengers && <TicketFigure label={tripKind(journeys)}>{passengers}</TicketFigure>}
        {hasFare && (
          <TicketFigure label={rendererCopy["chat.tool.flights.fare_title"]}>{fareName}</TicketFigure>
        )}
      </TicketFigureGroup>
      {hasPrice && (
        <span className={styles.price}>
          {shared.price && price && <TicketLargeText>{priceLabel}</TicketLargeText>}
          <TicketCaption>{shared.price && !price ? priceLabel : taxLabel}</TicketCaption>
        </span>
      )}
    </span>
  );
}

type JourneyProps = Readonly<{
  journey: FlightJourney;
  title: string | undefined;
  /**
   * Looked up by the journey's index. Without an entry, neither the summary nor the rows draw the
   * journey.
   */
  shared: SharedJourneyFacts | undefined;
}>;

/**
 * The airports at both ends come from the first option whatever the flags say, and
 * `JourneyDifferences` doesn't list them, so the options in a group have to agree on them.
 */
function SharedJourneySummary({ journey, title, shared }: JourneyProps) {
  if (!shared) return null;
  const { first, last, days, duration, stops } = journey;
  // Empty for a trip's only journey when its days differ between options. The heading then shows
  // only if the stops are shared.
  const heading = [title, shared.days && days].filter(Boolean).join(" · ");
  return (
    <span className={styles.journey}>
      {(heading || shared.stops) && (
        <span className={styles.heading}>
          <TicketCaption>{heading}</TicketCaption>
          {shared.stops && <TicketCaption>{stops}</TicketCaption>}
        </span>
      )}
      <RouteLine
        from={{ airport: first.origin, clock: shared.times ? first.departsAt.clock : undefined }}
        to={{ airport: last.destination, clock: shared.times ? last.arrivesAt.clock : undefined }}
        label={shared.duration ? duration : undefined}
      />
      <TransferNotes
        journey={journey}
        notesSelfTransfer={shared.selfTransfer}
        notesAirportChange={shared.airportChange}
      />
    </span>
  );
}

type RowProps = Readonly<{
  option: FlightOption;
  shared: SharedFlightFacts;
  isChosen: boolean;
  /**
   * Another option of this ticket was chosen.
   */
  isGone: boolean;
  disabled: boolean;
  onChoose(): void;
  onOpen(): void;
}>;

function FlightOptionRow({ option, shared, onChoose, onOpen, ...row }: RowProps) {
  const { title, journeys, airlines, price, priceLabel, taxLabel } = option;
  // An empty string when nothing is left to add, which keeps the caption out.
  const extras = extrasOf(option, shared);
  // Whoever looks at the details has read the flight anew.
  const [lookedAt, setLookedAt] = useState(0);
  const terms = useReadTerms(flightTerms(option), lookedAt);
  return (
    <>
      <TicketOptionRow
        {...row}
        onChoose={() => {
          // Asked at the click and not while rendering. If the terms don't hold, the click chooses
          // nothing.
          if (terms.holds()) onChoose();
        }}
        detailsLabel={`${rendererCopy["chat.tool.flights.detail_title"]} · ${title}`}
        onDetails={() => {
          // A count and not a flag, so that a second look at the details is a change as well: 0,
          // 1, 2.
          setLookedAt(lookedAt + 1);
          onOpen();
        }}
        end={
          !shared.price &&
          (price ? (
            <>
              <strong>{priceLabel}</strong>
              {!shared.taxes && <TicketCaption>{taxLabel}</TicketCaption>}
            </>
          ) : (
            <TicketCaption>{priceLabel}</TicketCaption>
          ))
        }
      >
        <strong>{title}</strong>
        {journeys.map((journey, index) => (
          <JourneyDifferences
            key={journey.first.departsAt.raw}
            journey={journey}
            title={titleIn(option, index)}
            shared={shared.journeys[index]}
          />
        ))}
        {!shared.airlines && <TicketCaption>{airlines.join(" · ")}</TicketCaption>}
        {extras && <TicketCaption>{extras}</TicketCaption>}
      </TicketOptionRow>
      {terms.notice && !row.isChosen && !row.isGone && <Notice>{terms.notice}</Notice>}
    </>
  );
}

/**
 * The counterpart of the stub and the test mark above. When only some options are tests, the
 * summary can't mark the ticket, so those rows carry the mark themselves. Shared or missing facts
 * come out as falsy values and are filtered away.
 */
function extrasOf(option: FlightOption, shared: SharedFlightFacts): string {
  const extras = [
    !shared.fare && fareBeyondTitle(option),
    !shared.passengers && option.passengers,
    !shared.isTest && option.isTest && rendererCopy["chat.tool.flight_reservation.sandbox"],
  ];
  return extras.filter(Boolean).join(" · ");
}

/**
 * The counterpart of `SharedJourneySummary`, with each flag turned round. The title shows at most
 * once: before the times if they differ, otherwise at the head of the other differences.
 */
function JourneyDifferences({ journey, title, shared }: JourneyProps) {
  if (!shared) return null;
  const { first, last, days, duration, stops } = journey;
  // A shared fact becomes false here and is dropped. If only the durations differ, the list holds
  // just this journey's duration.
  const differences = [!shared.days && days, !shared.duration && duration, !shared.stops && stops].filter(
    Boolean,
  );
  // Everything about this journey stands in the summary already, transfer notes included, so the
  // row says nothing of it, not even its title.
  if (shared.times && differences.length === 0 && shared.selfTransfer && shared.airportChange) return null;
  return (
    <>
      {!shared.times && (
        <span>
          {title && <TicketCaption>{`${title} `}</TicketCaption>}
          <span className={styles.times}>
            <LocalTime clock={first.departsAt.clock} />
            <ArrowIcon size={12} />
            <LocalTime clock={last.arrivesAt.clock} />
          </span>
        </span>
      )}
      {differences.length > 0 && (
        <TicketCaption>{[shared.times && title, ...differences].filter(Boolean).join(" · ")}</TicketCaption>
      )}
      <TransferNotes
        journey={journey}
        notesSelfTransfer={!shared.selfTransfer}
        notesAirportChange={!shared.airportChange}
      />
    </>
  );
}

/** The only journey of a trip needs none. */
function titleIn({ journeys }: FlightOption, index: number): string | undefined {
  return journeys.length > 1 ? journeyTitle(index, journeys.length) : undefined;
}
