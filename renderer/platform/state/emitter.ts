import { createLogger, type Logger } from "@/packages/log/logger";

export type Subscribable<Event = void> = Readonly<{
  /** Returns the end of it. */
  subscribe(listener: (event: Event) => void): () => void;
}>;

export type Emitter<Event = void> = Subscribable<Event> &
  Readonly<{ emit(event: Event): void; listenerCount(): number }>;

const uncaught = createLogger("uncaught");

/** A listener that throws is logged, and stops neither the others nor whoever emits. */
export function createEmitter<Event = void>(log: Logger = uncaught): Emitter<Event> {
  // Wrapped, so that one function can be subscribed twice and ended once.
  const entries = new Set<{ listener(event: Event): void }>();
  return {
    subscribe(listener) {
      const entry = { listener };
      entries.add(entry);
      return () => void entries.delete(entry);
    },
    emit(event) {
      for (const entry of [...entries]) {
        try {
          if (entries.has(entry)) entry.listener(event);
        } catch (error) {
          log.error("A listener failed", { error });
        }
      }
    },
    listenerCount: () => entries.size,
  };
}

/** Keeps what it tells while nobody listens. Whoever listens first hears all of that. */
export function createMailbox<Event>(log?: Logger): Subscribable<Event> & Pick<Emitter<Event>, "emit"> {
  const emitter = createEmitter<Event>(log);
  const unheard: Event[] = [];
  return {
    subscribe(listener) {
      const end = emitter.subscribe(listener);
      unheard.splice(0).forEach(emitter.emit);
      return end;
    },
    emit(event) {
      if (emitter.listenerCount() > 0) emitter.emit(event);
      else unheard.push(event);
    },
  };
}

/** Tells of whatever any of the sources tells. */
export function anyOf(...sources: (Subscribable | undefined)[]): Subscribable {
  return {
    subscribe(listener) {
      const ends = sources.map((source) => source?.subscribe(listener));
      return () => {
        for (const end of ends) end?.();
      };
    },
  };
}
