import {
  DEFAULT_SIDEBAR_PREFERENCE,
  SIDEBAR_MAX_WIDTH,
  SIDEBAR_MIN_WIDTH,
  type SidebarPreference,
} from "@/renderer/platform/settings/preferences";

export const SIDEBAR_SIZES = {
  defaultWidth: DEFAULT_SIDEBAR_PREFERENCE.width,
  minWidth: SIDEBAR_MIN_WIDTH,
  maxWidth: SIDEBAR_MAX_WIDTH,
  railWidth: 96,
  /** The least that the content keeps beside an expanded sidebar. */
  reserve: 424,
} as const;

export type SidebarMode = "expanded" | "collapsed";
export type SidebarLayout = Readonly<{ mode: SidebarMode; width: number }>;

/** A narrow window shows the rail without touching the choice, so the column is back when it grows. */
export function sidebarLayout(
  { width, collapsed }: SidebarPreference,
  availableWidth: number,
): SidebarLayout {
  return collapsed || availableWidth < width + SIDEBAR_SIZES.reserve
    ? { mode: "collapsed", width: SIDEBAR_SIZES.railWidth }
    : { mode: "expanded", width };
}

/** Nothing where the window can't hold an expanded sidebar. */
export function sidebarMaxWidth(availableWidth: number): number | undefined {
  const widest = Math.min(SIDEBAR_SIZES.maxWidth, Math.floor(availableWidth - SIDEBAR_SIZES.reserve));
  return widest < SIDEBAR_SIZES.minWidth ? undefined : widest;
}

// Apart, so that a hand trembling at the threshold doesn't make the sidebar flap.
const SIDEBAR_COLLAPSE_WIDTH = SIDEBAR_SIZES.minWidth - 30;
const SIDEBAR_REOPEN_WIDTH = SIDEBAR_SIZES.minWidth - 20;

export function resizeSidebarPreference(
  preference: SidebarPreference,
  availableWidth: number,
  requested: number,
): SidebarPreference {
  const widest = sidebarMaxWidth(availableWidth);
  const isExpanded = sidebarLayout(preference, availableWidth).mode === "expanded";
  if (isExpanded && requested < SIDEBAR_COLLAPSE_WIDTH) return { ...preference, collapsed: true };
  if (widest === undefined || (!isExpanded && requested < SIDEBAR_REOPEN_WIDTH)) return preference;
  return {
    collapsed: false,
    width: Math.round(Math.min(Math.max(requested, SIDEBAR_SIZES.minWidth), widest)),
  };
}
