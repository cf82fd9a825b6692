import { releaseAll } from "@/renderer/rooms/engine/release-all";
import type { CityFeatureHandle } from "./city-feature";

/** One handle for a feature's parts, which are asked in their order for whatever they have of it. */
export function combineHandles(...parts: readonly CityFeatureHandle[]): Required<CityFeatureHandle> {
  return {
    frame: (frame) => {
      for (const part of parts) part.frame?.(frame);
    },
    setResolution: (columns, rows) => {
      for (const part of parts) part.setResolution?.(columns, rows);
    },
    dispose: () => releaseAll(parts.map((part) => () => part.dispose?.())),
  };
}
