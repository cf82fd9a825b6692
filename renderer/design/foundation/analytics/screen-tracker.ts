import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import type { Analytics, AnalyticsScreen } from "@/renderer/platform/telemetry/analytics";

type RegisteredScreen = AnalyticsScreen &
  Readonly<{
    id: string;
    /** The ids of the screens that it is nested in. */
    ancestors: readonly string[];
    isReported: boolean;
  }>;

/** Its snapshot is the top screen. */
export type ScreenTracker = Observable<RegisteredScreen | undefined> &
  Readonly<{
    /** A screen that is registered already changes, and keeps its place. */
    register(screen: RegisteredScreen): void;
    unregister(id: string): void;
  }>;

type Needs = Readonly<{
  analytics: Pick<Analytics, "screenView">;
  onTopChange?(top: AnalyticsScreen | undefined): void;
  pageVisibility: Observable<boolean>;
}>;

/** Reports the top screen when it changes in sight, and again when the page returns to the foreground. */
export function createScreenTracker({ analytics, onTopChange, pageVisibility }: Needs): ScreenTracker {
  const screens = new Map<string, RegisteredScreen>();
  const top = createObservableValue<RegisteredScreen | undefined>(undefined);
  pageVisibility.subscribe(report);

  // One commit removes and adds many screens, one by one. Nobody sees those that are on top in between.
  return {
    getSnapshot: top.getSnapshot,
    subscribe: top.subscribe,
    register(screen) {
      screens.set(screen.id, screen);
      queueMicrotask(settle);
    },
    unregister(id) {
      screens.delete(id);
      queueMicrotask(settle);
    },
  };

  function settle(): void {
    const next = topOf([...screens.values()]);
    if (JSON.stringify(next) === JSON.stringify(top.getSnapshot())) return;
    top.set(next);
    onTopChange?.(next && { name: next.name, properties: next.properties });
    report();
  }

  function report(): void {
    const screen = top.getSnapshot();
    if (screen && pageVisibility.getSnapshot())
      analytics.screenView({ name: screen.name, properties: screen.properties });
  }
}

/** The latest reported screen that has no reported one inside it. */
function topOf(screens: readonly RegisteredScreen[]): RegisteredScreen | undefined {
  const reported = screens.filter((screen) => screen.isReported);
  return reported.findLast(({ id }) => !reported.some((other) => other.ancestors.includes(id)));
}
