/*
 * Draws the written details of a journey: airlines, times, connections and what makes a change of
 * planes hard. `JourneySection` puts the whole way on top, from the first departure to the last
 * arrival. Below that, a single flight stands open, while several are folded into a list in which
 * the same `LegTimes` and `SegmentLine` serve each flight. `TransferNotes` closes the section and
 * can also be used alone, with either note switched off. Nothing here holds state; it all follows
 * from the `FlightJourney` passed in.
 */
import type { ReactNode } from "react";
import { ChosenPill } from "@/renderer/cards/kit/chosen-pill";
import { Disclosure } from "@/renderer/cards/kit/disclosure";
import { LocalTime } from "@/renderer/cards/kit/local-time-text";
import { SiteIcon } from "@/renderer/cards/kit/site-icon";
import {
  TicketBadge,
  TicketCaption,
  TicketLargeText,
  TicketSection,
} from "@/renderer/cards/tickets/ticket-parts";
import { AlertIcon, ArrowIcon } from "@/renderer/design/foundation/icons/icons";
import { listFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { airlineSite } from "./airline-sites";
import type { FlightJourney, FlightMoment, FlightSegment } from "./flight-journey";
import styles from "./itinerary.module.css";

type AirlinesProps = Readonly<{ names: readonly string[]; isTest: boolean; isChosen?: boolean }>;

export function AirlineNames({ names, isTest, isChosen = false }: AirlinesProps) {
  // Without names there is still something to show for a test booking, namely its badge.
  // `isChosen` alone doesn't bring the line up.
  if (names.length === 0 && !isTest) return null;
  return (
    <span className={styles.airlines}>
      <strong className={styles.names}>{listFormat().format(names)}</strong>
      {isTest && <TicketBadge>{rendererCopy["chat.tool.flight_reservation.sandbox"]}</TicketBadge>}
      {isChosen && <ChosenPill />}
    </span>
  );
}

export function AirlineLabel({ airline, children }: Readonly<{ airline: string; children: ReactNode }>) {
  return (
    <span className={styles.marked}>
      <SiteIcon host={airlineSite(airline)} size={12} />
      {children}
    </span>
  );
}

type TransferProps = Readonly<{
  journey: FlightJourney;
  /** False where the note stands elsewhere. */
  notesSelfTransfer?: boolean;
  notesAirportChange?: boolean;
}>;

/** What makes a change of planes harder than others. */
export function TransferNotes({
  journey: { segments, selfTransfer, changesAirport },
  notesSelfTransfer = true,
  notesAirportChange = true,
}: TransferProps) {
  // A single flight has no change of planes. From two on, `selfTransfer` has three outcomes: true
  // gives the self-transfer note, false gives none, and a missing value says that it's unknown
  // instead of passing for false.
  if (segments.length < 2) return null;
  return (
    <>
      {notesSelfTransfer && selfTransfer !== false && (
        <TicketCaption>
          {
            rendererCopy[
              selfTransfer ? "chat.tool.flights.self_transfer" : "chat.tool.flights.transfer_unknown"
            ]
          }
        </TicketCaption>
      )}
      {notesAirportChange && changesAirport && (
        <span className={styles.marked}>
          <AlertIcon size={12} />
          <strong>{rendererCopy["chat.tool.flights.airport_change"]}</strong>
        </span>
      )}
    </>
  );
}

/** One way of a trip in full, with each of its flights. */
export function JourneySection({ journey, title }: Readonly<{ journey: FlightJourney; title: string }>) {
  // The number of segments decides the form: one is shown directly, more go behind a summary with
  // the airports on the way and the number of flights.
  const { segments, first, last, connections } = journey;
  return (
    <TicketSection>
      <div className={styles.heading}>
        <h3>{title}</h3>
        <TicketCaption>{`${journey.duration} · ${journey.stops}`}</TicketCaption>
      </div>
      <LegTimes from={first} to={last} />
      {segments.length === 1 ? (
        <SegmentLine segment={first} />
      ) : (
        <Disclosure
          summary={
            <span className={styles.column}>
              {rendererCopy["chat.tool.flights.via"]({
                airports: connections.map(({ airports }) => airports).join(" · "),
              })}
              <TicketCaption>
                {rendererCopy["chat.tool.flights.flight_count"]({ count: segments.length })}
              </TicketCaption>
            </span>
          }
        >
          <ol className={styles.segments}>
            {segments.map((segment, index) => {
              // A connection follows the flight of the same index. With three flights and two
              // connections, index 2 yields undefined and the last flight gets no caption. The
              // list's keys are departure times, which must differ within a journey.
              const connection = connections[index];
              return (
                <li key={segment.departsAt.raw} className={styles.segment}>
                  <SegmentLine segment={segment} />
                  <LegTimes from={segment} to={segment} />
                  {connection && (
                    <TicketCaption>
                      {rendererCopy["chat.tool.flights.connection"]({
                        airports: connection.airports,
                        duration: connection.wait,
                      })}
                    </TicketCaption>
                  )}
                </li>
              );
            })}
          </ol>
        </Disclosure>
      )}
      <TransferNotes journey={journey} />
    </TicketSection>
  );
}

/**
 * Takes two segments so that it serves both a whole journey, from its first to its last flight,
 * and a single flight, passed as both.
 */
function LegTimes({ from, to }: Readonly<{ from: FlightSegment; to: FlightSegment }>) {
  return (
    <div className={styles.leg}>
      <AirportMoment airport={from.origin} moment={from.departsAt} />
      <ArrowIcon size={16} />
      <AirportMoment airport={to.destination} moment={to.arrivesAt} isArrival />
    </div>
  );
}

type MomentProps = Readonly<{ airport: string; moment: FlightMoment; isArrival?: boolean }>;

function AirportMoment({ airport, moment, isArrival = false }: MomentProps) {
  // Undefined leaves the attribute out. React would write a plain false as the text "false", and a
  // style that asks only for the attribute's presence would still match.
  return (
    <span className={styles.moment} data-arrival={isArrival || undefined}>
      <TicketCaption>{airport}</TicketCaption>
      <TicketLargeText>
        <LocalTime clock={moment.clock} />
      </TicketLargeText>
      <TicketCaption>{moment.day}</TicketCaption>
    </span>
  );
}

function SegmentLine({ segment }: Readonly<{ segment: FlightSegment }>) {
  const { airline, operatingAirline, name, cabin } = segment;
  // Case is ignored, so "TAP" and "Tap" count as one airline and get no second line. The leading
  // check also lets TypeScript treat `operatingAirline` as present wherever this condition holds.
  const isOperatedByOther =
    operatingAirline && operatingAirline.toLocaleLowerCase() !== airline.toLocaleLowerCase();
  // A missing cabin is left out of the first line, but then named as unknown in a line of its own,
  // so the gap is visible.
  return (
    <div className={styles.column}>
      <AirlineLabel airline={airline}>{[name, cabin].filter(Boolean).join(" · ")}</AirlineLabel>
      {isOperatedByOther && (
        <AirlineLabel airline={operatingAirline}>
          <TicketCaption>
            {rendererCopy["chat.tool.flights.operated_by"]({ airline: operatingAirline })}
          </TicketCaption>
        </AirlineLabel>
      )}
      {!cabin && (
        <TicketCaption>
          {rendererCopy["chat.tool.flights.cabin"]({ value: rendererCopy["chat.tool.flights.unknown"] })}
        </TicketCaption>
      )}
    </div>
  );
}
