/*
 * Builds events that listeners can veto, and reads the verdict as soon as emit returns. A listener
 * that calls preventDefault only after an await is too late for it.
 */
import type { EventEmitter } from "node:events";

export type HostEvent<Details = unknown> = Details &
  Readonly<{ defaultPrevented: boolean; preventDefault(): void }>;

export function hostEvent<Details extends object>(details: Details): HostEvent<Details> {
  let defaultPrevented = false;
  // Object.assign would copy a getter's value of that moment, so this one is defined separately.
  return Object.defineProperty(
    Object.assign(details, {
      preventDefault() {
        defaultPrevented = true;
      },
    }),
    "defaultPrevented",
    { get: () => defaultPrevented },
  ) as HostEvent<Details>;
}

/** Tells the listeners what is about to happen, and answers whether they let it. */
export function isAllowed(emitter: EventEmitter, name: string, details: object, ...rest: unknown[]): boolean {
  const event = hostEvent(details);
  emitter.emit(name, event, ...rest);
  return !event.defaultPrevented;
}
