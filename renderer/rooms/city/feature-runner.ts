import { createLogger } from "@/packages/log/logger";
import type { NextStage } from "./build-stages";
import type { CityFeature, CityFeatureContext, CityFeatureFrame, CityFeatureHandle } from "./city-feature";

const log = createLogger("group-call-room");

export type FeatureRunner = Readonly<{
  /** Resolves once all are built. What one of them throws leaves the city without that one. */
  build(features: readonly CityFeature[], context: CityFeatureContext, nextStage: NextStage): Promise<void>;
  /** Shows each a frame before the first one counts: some can only settle in once the whole city stands. */
  rehearse(frame: CityFeatureFrame, nextStage: NextStage): Promise<void>;
  frame(frame: CityFeatureFrame): void;
  setResolution(columns: number, rows: number): void;
  dispose(): void;
}>;

/** Keeps the city whole where one of its features fails. */
export function createFeatureRunner(): FeatureRunner {
  const handles: CityFeatureHandle[] = [];
  const stopped = new Set<CityFeatureHandle>();

  function play(handle: CityFeatureHandle, frame: CityFeatureFrame): void {
    if (stopped.has(handle)) return;
    try {
      handle.frame?.(frame);
    } catch (error) {
      stopped.add(handle);
      log.error("A feature of the city stopped", { error });
    }
  }

  return {
    async build(features, context, nextStage) {
      for (const [index, feature] of features.entries()) {
        let handle: CityFeatureHandle | undefined;
        try {
          handle = feature.build({ ...context }) ?? undefined;
        } catch (error) {
          log.error(`The city's feature ${index} could not be built`, { error });
          continue;
        }
        if (handle) handles.push(handle);
        await nextStage();
      }
    },
    async rehearse(frame, nextStage) {
      for (const handle of handles) {
        play(handle, frame);
        await nextStage();
      }
    },
    frame(frame) {
      for (const handle of handles) play(handle, frame);
    },
    setResolution(columns, rows) {
      for (const handle of handles) handle.setResolution?.(columns, rows);
    },
    dispose() {
      for (const handle of handles) handle.dispose?.();
    },
  };
}
