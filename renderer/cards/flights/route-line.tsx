/*
 * Draws a route as two airports with a small plane moving between them. `JourneyRoute` reduces a
 * journey to its outer ends and hands them to `RouteLine`, which also takes airports without
 * times. The plane's pace and starting point come from `cruiseOf`, a pure function of the two
 * airport codes, so drawing again doesn't change them.
 */
import type { CSSProperties } from "react";
import { LocalTime } from "@/renderer/cards/kit/local-time-text";
import { TicketCaption, TicketLargeText } from "@/renderer/cards/tickets/ticket-parts";
import type { FlightJourney } from "./flight-journey";
import styles from "./route-line.module.css";

type End = Readonly<{ airport: string; clock?: Date }>;

/** From one airport to another, with a small plane under way. */
export function RouteLine({ from, to, label }: Readonly<{ from: End; to: End; label?: string }>) {
  return (
    <span className={styles.route}>
      <RouteEnd end={from} />
      <span className={styles.way}>
        <span aria-hidden className={styles.line}>
          <PlaneMark seed={from.airport + to.airport} />
        </span>
        {label && <TicketCaption>{label}</TicketCaption>}
      </span>
      <RouteEnd end={to} isArrival />
    </span>
  );
}

/**
 * Stops on the way don't appear: only the first departure, the last arrival and the duration are
 * used.
 */
export function JourneyRoute({ journey: { first, last, duration } }: Readonly<{ journey: FlightJourney }>) {
  return (
    <RouteLine
      from={{ airport: first.origin, clock: first.departsAt.clock }}
      to={{ airport: last.destination, clock: last.arrivesAt.clock }}
      label={duration}
    />
  );
}

function RouteEnd({ end, isArrival = false }: Readonly<{ end: End; isArrival?: boolean }>) {
  return (
    <span className={styles.end} data-arrival={isArrival || undefined}>
      <TicketLargeText>{end.airport}</TicketLargeText>
      {end.clock && (
        <span className={styles.time}>
          <LocalTime clock={end.clock} />
        </span>
      )}
    </span>
  );
}

/** The planes of different routes don't move in step, but each route's always moves the same way. */
function PlaneMark({ seed }: Readonly<{ seed: string }>) {
  // For 8 and 1 the styles get "8s" and "-1s"; the minus sign stands for time that has already
  // passed. The cast is needed because React's style type doesn't know custom properties.
  const { cycleSeconds, startSeconds } = cruiseOf(seed);
  const cruise = {
    "--cruise-length": `${cycleSeconds}s`,
    "--cruise-start": `-${startSeconds}s`,
  } as CSSProperties;
  return (
    <span aria-hidden className={styles.sky} style={cruise}>
      <PlaneShape className={styles.shadow} />
      <PlaneShape className={styles.plane} />
    </span>
  );
}

export function cruiseOf(seed: string): Readonly<{ cycleSeconds: number; startSeconds: number }> {
  // The remainder keeps the sum below 9973 at each letter, so it stays an exact integer. Order
  // counts: the way back has another seed than the way there.
  const number = Array.from(seed).reduce(
    (sum, letter) => (sum * 31 + (letter.codePointAt(0) ?? 0)) % 9973,
    0,
  );
  // "LHRJFK" gives 2639: the remainder by 5 is 4, hence 6 + 2 = 8 seconds, and 2639 >> 3 is 329,
  // which leaves 1 by 8. Cycles run from 6 to 8 seconds in half steps, starts from 0 to 7.
  return { cycleSeconds: 6 + (number % 5) * 0.5, startSeconds: (number >> 3) % 8 };
}

/** Seen from above, with its nose to the right. */
function PlaneShape({ className }: Readonly<{ className: string | undefined }>) {
  return (
    <svg aria-hidden="true" viewBox="0 0 24 24" width={20} height={20} className={className}>
      <path
        fill="currentColor"
        d="M22 12c0 .9-1.5 1.6-3.2 1.6h-4.6L9.4 21.5H7.2l2.2-7.9H5.3l-1.6 2.2H2.2L3.1 12l-.9-3.8h1.5l1.6 2.2h4.1L7.2 2.5h2.2l4.8 7.9h4.6c1.7 0 3.2.7 3.2 1.6z"
      />
    </svg>
  );
}
