/*
 * Keeps what the sidebar shows in step with three sources: the stored preference, the width of the
 * window and a drag in progress. Actions change one of these, then `publish` works the state out
 * afresh and tells subscribers if a field differs. The rules for widths are in `sidebarLayout` and
 * its neighbours. Call `follow` to hear of changes that others make to the preference.
 */
import type { SidebarPreference } from "@/renderer/platform/settings/preferences";
import {
  createObservableValue,
  type Observable,
  type ObservableValue,
} from "@/renderer/platform/state/observable";
import { resizeSidebarPreference, type SidebarLayout, sidebarLayout, sidebarMaxWidth } from "./sidebar-rules";

export type SidebarState = SidebarLayout &
  Readonly<{
    dragging: boolean;
    /** The frame jumps to this width, as it does for the keyboard. */
    instant: boolean;
    /**
     * False while the window has no room for the expanded sidebar, whatever is stored.
     */
    canExpand: boolean;
  }>;

type Change = Readonly<{ instant?: boolean }>;

export type SidebarActions = Readonly<{
  startDrag(): void;
  dragTo(width: number): void;
  endDrag(): void;
  resizeTo(width: number, change?: Change): void;
  collapse(change?: Change): void;
  expand(change?: Change): void;
  toggle(change?: Change): void;
}>;

export type SidebarModel = Observable<SidebarState> &
  Readonly<{
    actions: SidebarActions;
    setAvailableWidth(width: number): void;
    /** Follows changes that others make to the preference. Returns the end of it. */
    follow(): () => void;
  }>;

type Needs = Readonly<{ preference: ObservableValue<SidebarPreference>; availableWidth: number }>;

/** A drag only previews: the preference is written when it ends. */
export function createSidebarModel({ preference, availableWidth }: Needs): SidebarModel {
  // Set only during a drag, and then it takes the place of the preference.
  let preview: SidebarPreference | undefined;
  let instantWidth: number | undefined;
  // Has to stand below the two variables above, which `currentState` reads at once.
  const state = createObservableValue(currentState());

  const actions: SidebarActions = {
    startDrag() {
      // A second start keeps the drag that is already running.
      preview ??= preference.getSnapshot();
      publish();
    },
    dragTo(width) {
      // Goes on from the last preview, because the width at which the sidebar collapses differs
      // from the one at which it reopens.
      preview = resizeSidebarPreference(preview ?? preference.getSnapshot(), availableWidth, width);
      publish();
    },
    endDrag() {
      const last = preview;
      // Cleared before the commit, or the state would still be taken from the preview.
      preview = undefined;
      // On its way to the rail the drag passed the least width, which nobody chose.
      if (last) commit(last.collapsed ? { ...preference.getSnapshot(), collapsed: true } : last);
    },
    resizeTo: (width, change) =>
      commit(resizeSidebarPreference(preference.getSnapshot(), availableWidth, width), change),
    collapse: (change) => commit({ ...preference.getSnapshot(), collapsed: true }, change),
    expand(change) {
      // Undefined when there is no room, and then expanding does nothing.
      const widest = sidebarMaxWidth(availableWidth);
      if (widest)
        commit({ collapsed: false, width: Math.min(preference.getSnapshot().width, widest) }, change);
    },
    // Goes by what is shown: a sidebar stored as expanded but forced onto the rail is asked to
    // expand.
    toggle: (change) =>
      (state.getSnapshot().mode === "collapsed" ? actions.expand : actions.collapse)(change),
  };

  return {
    getSnapshot: state.getSnapshot,
    subscribe: state.subscribe,
    actions,
    setAvailableWidth(width) {
      availableWidth = width;
      publish();
    },
    follow() {
      // Catches up with changes made before the subscription.
      publish();
      return preference.subscribe(publish);
    },
  };

  function commit(next: SidebarPreference, change?: Change) {
    // Noted before the preference is set, since that may publish at once through the subscription.
    if (change?.instant) instantWidth = sidebarLayout(next, availableWidth).width;
    const stored = preference.getSnapshot();
    // An equal choice isn't written again, but `publish` still has to run, as a drag may just have
    // ended.
    if (next.width !== stored.width || next.collapsed !== stored.collapsed) preference.set(next);
    publish();
  }

  function publish() {
    const next = currentState();
    // Forgotten as soon as another width shows, so a later return to the same width is animated.
    if (!next.instant) instantWidth = undefined;
    const last: Readonly<Record<string, unknown>> = state.getSnapshot();
    // Compares field by field, because `currentState` makes a new object each time.
    if (Object.entries(next).some(([key, value]) => last[key] !== value)) state.set(next);
  }

  function currentState(): SidebarState {
    const layout = sidebarLayout(preview ?? preference.getSnapshot(), availableWidth);
    return {
      ...layout,
      dragging: preview !== undefined,
      instant: layout.width === instantWidth,
      canExpand: sidebarMaxWidth(availableWidth) !== undefined,
    };
  }
}
