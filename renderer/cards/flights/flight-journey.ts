/*
 * Turns journey records into what the flight cards show: segments with a formatted day, and each
 * journey's connections, days, duration and stops in words. A received moment has two times, and
 * they must not be mixed: `clock` is the airport's own reading and serves for days, while `at`
 * serves for durations and waits. Subtracting clocks would be off by the difference between time
 * zones. `at` isn't handed on, so whatever needs it is worked out here.
 */
import { formatDurationBetween } from "@/renderer/platform/localization/formats";
import { formatLocalDays, localDayFormat } from "@/renderer/platform/localization/local-time";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { JourneyRecord } from "./flight-records";

type SegmentRecord = JourneyRecord["segments"][number];

/** A time as the clock at the airport shows it. */
export type FlightMoment = Readonly<{
  /** As received. */
  raw: string;
  day: string;
  clock: Date;
}>;

export type FlightSegment = Omit<SegmentRecord, "departsAt" | "arrivesAt"> &
  Readonly<{ departsAt: FlightMoment; arrivesAt: FlightMoment }>;

/** The change after a flight. */
type FlightConnection = Readonly<{ airports: string; wait: string }>;

/** One way of a trip. */
export type FlightJourney = Readonly<{
  segments: readonly FlightSegment[];
  first: FlightSegment;
  last: FlightSegment;
  /**
   * One fewer than the segments, in their order. `airports` is a single airport where two flights
   * meet, and otherwise both, as in "LHR → LGW".
   */
  connections: readonly FlightConnection[];
  days: string;
  /**
   * From the first departure to the last arrival, waits included.
   */
  duration: string;
  stops: string;
  /** The traveller makes the connections on their own. Missing where nobody said. */
  selfTransfer?: boolean;
  changesAirport: boolean;
}>;

/**
 * A record without segments is dropped, so the result can be shorter than `records` and its
 * indexes may differ.
 */
export function prepareJourneys(records: readonly JourneyRecord[]): readonly FlightJourney[] {
  return records.flatMap((record) => prepareJourney(record) ?? []);
}

function prepareJourney({ segments: records, selfTransfer }: JourneyRecord): FlightJourney | undefined {
  const [start, end] = [records[0], records.at(-1)];
  const segments = records.map(prepareSegment);
  const [first, last] = [segments[0], segments.at(-1)];
  if (!start || !end || !first || !last) return undefined;
  // Pairs each flight with the one before it: `slice(1)` shifts the indexes by one, so
  // `records[index]` comes just before `next`. Flights A, B and C give A–B and B–C, hence two
  // stops, and a single flight gives none.
  const changes = records.slice(1).map((next, index) => ({ from: records[index] ?? next, next }));
  return {
    segments,
    first,
    last,
    connections: changes.map(({ from, next }) => ({
      airports: from.destination === next.origin ? next.origin : `${from.destination} → ${next.origin}`,
      wait: formatDurationBetween(from.arrivesAt.at, next.departsAt.at),
    })),
    days: formatLocalDays(start.departsAt.clock, end.arrivesAt.clock),
    duration: formatDurationBetween(start.departsAt.at, end.arrivesAt.at),
    stops: rendererCopy["chat.tool.flights.stops"]({ count: changes.length }),
    selfTransfer,
    changesAirport: changes.some(({ from, next }) => from.destination !== next.origin),
  };
}

function prepareSegment(record: SegmentRecord): FlightSegment {
  return {
    ...record,
    departsAt: prepareMoment(record.departsAt),
    arrivesAt: prepareMoment(record.arrivesAt),
  };
}

function prepareMoment({ raw, clock }: SegmentRecord["departsAt"]): FlightMoment {
  return { raw, day: localDayFormat().format(clock), clock };
}

/** The way there and the way back, or its place among several. */
export function journeyTitle(index: number, count: number): string {
  // The title counts from one: of three journeys, index 0 is number 1. Only a trip of exactly two
  // gets to the last line.
  if (count === 1) return rendererCopy["chat.tool.flights.journey"];
  if (count > 2) return rendererCopy["chat.tool.flights.numbered_journey"]({ number: index + 1 });
  return rendererCopy[index === 0 ? "chat.tool.flights.outbound" : "chat.tool.flights.return"];
}

export function tripKind({ length }: readonly FlightJourney[]): string {
  return rendererCopy[length > 1 ? "chat.tool.flights.round_trip" : "chat.tool.flights.one_way"];
}
