import { parseRoute } from "./routes";

/** What goes wrong with an answer. Several members of one fault apply together. */
export type Fault = Readonly<{
  /** How long the request takes to arrive. */
  delayMs?: number;
  /** How long the answer takes to come back, by when it may be out of date. */
  answerDelayMs?: number;
  /** The service refuses, and nothing happens there. */
  refuse?: Readonly<{ status: number; error_code?: string; retry_after_seconds?: number }>;
  /** The connection breaks: before the service took the request, or after it did what was asked. */
  lose?: "request" | "answer";
  /** How many requests it hits; 1 when missing. */
  times?: number;
}>;

export type Faults = Readonly<{
  /** The next requests of this route, written as the service's own routes are, meet the fault. */
  next(route: string, fault: Fault): void;
  take(method: string, path: string): Fault | undefined;
  /** Every request is lost meanwhile, but those to the stand-in's own controls. */
  setOffline(isOffline: boolean): void;
  clear(): void;
}>;

export function createFaults(): Faults {
  let waiting: { method: string; pattern: RegExp; fault: Fault; left: number }[] = [];
  let isOffline = false;
  return {
    next(route, fault) {
      waiting.push({ ...parseRoute(route), fault, left: fault.times ?? 1 });
    },
    take(method, path) {
      if (isOffline && !path.startsWith("stand-in/")) return { lose: "request" };
      const found = waiting.find((each) => each.method === method && each.pattern.test(path));
      if (!found) return undefined;
      found.left -= 1;
      if (found.left <= 0) waiting = waiting.filter((each) => each !== found);
      return found.fault;
    },
    setOffline(value) {
      isOffline = value;
    },
    clear() {
      waiting = [];
    },
  };
}
