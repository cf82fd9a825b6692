import { createLogger } from "@/packages/log/logger";
import { withoutAbsent } from "./without-absent";

/** A property without a value is left out; null is a value. */
export type AnalyticsProperties = Readonly<Record<string, PropertyValue | undefined>>;
type PropertyValue = string | number | boolean | null | readonly string[];

type UserProperties = Readonly<Record<string, string | readonly string[]>>;

export type AnalyticsScreen = Readonly<{ name: string; properties?: AnalyticsProperties }>;

/** What people do with the product. Nothing that they write, and nothing secret, belongs in a property. */
export type Analytics = Readonly<{
  track(event: string, properties?: AnalyticsProperties): void;
  screenView(screen: AnalyticsScreen): void;
  elementTapped(elementId: string, properties?: AnalyticsProperties): void;
  /** What changed goes out with that user's next event. */
  setUserProperties(userId: string, properties: UserProperties): void;
  identify(userId: string): void;
  reset(): void;
}>;

export type AnalyticsSink = Readonly<{
  track(event: string, properties: Readonly<Record<string, PropertyValue>>): void;
  /** From here on events belong to this user. */
  identify(userId: string): void;
  /** From here on events belong to nobody. */
  reset(): void;
  setUserProperties?(properties: UserProperties): void;
}>;

const ANALYTICS_EVENTS = { screenView: "Screen View", elementTapped: "Element Tapped" } as const;

/** Hands every call to each sink in turn. */
export function createAnalytics(sinks: readonly AnalyticsSink[]): Analytics {
  let currentUser: string | undefined;
  const recorded = new Map<string, UserProperties>();
  const waiting = new Map<string, UserProperties>();

  return {
    track,
    screenView: ({ name, properties }) =>
      track(ANALYTICS_EVENTS.screenView, { ...properties, screen_name: name }),
    elementTapped: (elementId, properties) =>
      track(ANALYTICS_EVENTS.elementTapped, { ...properties, element_id: elementId }),
    setUserProperties(userId, properties) {
      const before = recorded.get(userId) ?? {};
      const merged = inFixedOrder({ ...before, ...properties });
      if (JSON.stringify(merged) === JSON.stringify(before)) return;
      recorded.set(userId, merged);
      waiting.set(userId, merged);
    },
    identify(userId) {
      currentUser = userId;
      for (const sink of sinks) sink.identify(userId);
    },
    reset() {
      currentUser = undefined;
      for (const sink of sinks) sink.reset();
    },
  };

  function track(event: string, properties: AnalyticsProperties = {}): void {
    if (currentUser !== undefined) sendWaitingProperties(currentUser);
    const present = withoutAbsent(properties);
    for (const sink of sinks) sink.track(event, present);
  }

  function sendWaitingProperties(userId: string): void {
    const properties = waiting.get(userId);
    if (!properties) return;
    for (const sink of sinks) sink.setUserProperties?.(properties);
    waiting.delete(userId);
  }
}

const log = createLogger("analytics");

/** Shows in the log what would be reported. */
export const ANALYTICS_LOG_SINK: AnalyticsSink = {
  track(event, properties) {
    const entries = Object.entries(properties).map(
      ([name, value]) => [name, typeof value === "object" ? String(value) : value] as const,
    );
    log.info(event, { metadata: Object.fromEntries(entries) });
  },
  identify: (userId) => log.info("Identify", { metadata: { userId } }),
  reset: () => log.info("Reset"),
};

/** So that the same properties always have the same JSON text. */
function inFixedOrder(properties: UserProperties): UserProperties {
  return Object.fromEntries(
    Object.entries(properties)
      .sort(([one], [other]) => one.localeCompare(other))
      .map(([name, value]) => [name, typeof value === "string" ? value : value.toSorted()]),
  );
}
