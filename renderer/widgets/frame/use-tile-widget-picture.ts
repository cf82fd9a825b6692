import { type RefCallback, useState } from "react";
import type { LiveApps } from "@/renderer/apps/live-apps";

export type TileWidgetPicture = Readonly<{
  /** For the tile: its app runs only while that is in view. */
  ref: RefCallback<Element>;
  /** A PNG as a data address. */
  picture?: string;
  phase: "idle" | "loading" | "ready" | "failed";
  retry(): void;
}>;

/** The picture of an app's widget as it runs. Without `live` it doesn't run. */
export function useTileWidgetPicture(
  _appId: string,
  _frameUrl: string | undefined,
  _live: LiveApps | undefined,
  _bundleVersion: string | undefined,
): TileWidgetPicture {
  const [, ref] = useState<Element | null>(null);
  return { ref, phase: "idle", retry() {} };
}
