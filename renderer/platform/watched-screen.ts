import type { NotificationSettings } from "./settings/desktop-settings";
import { anyOf } from "./state/emitter";
import { createObservableValue, type Observable } from "./state/observable";

/** Whether others see this computer's screen, or are about to. What comes by itself then shows nobody's words. */
export const screenIsWatched = createObservableValue(false);

/** For what was written and comes up now. */
export function unlessWatched(words: string | undefined): string | undefined {
  return screenIsWatched.getSnapshot() ? undefined : words;
}

/** What the person has set, but without previews while their screen is watched. */
export function discreetWhileWatched(
  settings: Observable<NotificationSettings>,
): Observable<NotificationSettings> {
  let own: NotificationSettings | undefined;
  let discreet: NotificationSettings | undefined;
  return {
    subscribe: anyOf(settings, screenIsWatched).subscribe,
    getSnapshot() {
      const current = settings.getSnapshot();
      if (!current.preview || !screenIsWatched.getSnapshot()) return current;
      if (!discreet || own !== current) discreet = { ...current, preview: false };
      own = current;
      return discreet;
    },
  };
}
