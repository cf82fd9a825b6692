import { createLogger } from "@/packages/log/logger";
import { releaseAll } from "@/renderer/rooms/engine/release-all";
import type { NextStage } from "./build-stages";
import type { CityFeature, CityFeatureContext, CityFeatureFrame, CityFeatureHandle } from "./city-feature";
import type { CityPlan } from "./city-plan";
import type { GroundPainter } from "./ground/ground-painter";
import type { StreetGraph } from "./street-graph";

const log = createLogger("group-call-room");

export type FeatureRunner = Readonly<{
  /** What they paint on the ground. One that fails at it paints no more, and isn't built. */
  painters(plan: CityPlan, streets: StreetGraph): readonly ((painter: GroundPainter) => void)[];
  /** Resolves once all are built. What one of them throws leaves the city without that one. */
  build(context: CityFeatureContext, nextStage: NextStage): Promise<void>;
  /** Shows each a frame before the first one counts: some can only settle in once the whole city stands. */
  rehearse(frame: CityFeatureFrame, nextStage: NextStage): Promise<void>;
  frame(frame: CityFeatureFrame): void;
  setResolution(columns: number, rows: number): void;
  dispose(): void;
}>;

/** Keeps the city whole where one of its features fails. */
export function createFeatureRunner(features: readonly CityFeature[]): FeatureRunner {
  const handles: CityFeatureHandle[] = [];
  const stopped = new Set<CityFeature | CityFeatureHandle>();

  function stop(part: CityFeature | CityFeatureHandle, error: unknown): void {
    if (!stopped.has(part)) log.error("A feature of the city stopped", { error });
    stopped.add(part);
  }

  function play(handle: CityFeatureHandle, frame: CityFeatureFrame): void {
    if (stopped.has(handle)) return;
    try {
      handle.frame?.(frame);
    } catch (error) {
      stop(handle, error);
    }
  }

  return {
    painters: (plan, streets) =>
      features
        .filter(({ paint }) => paint)
        .map((feature) => (painter) => {
          if (stopped.has(feature)) return;
          try {
            feature.paint?.(painter, plan, streets);
          } catch (error) {
            stop(feature, error);
          }
        }),
    async build(context, nextStage) {
      for (const [index, feature] of features.entries()) {
        if (stopped.has(feature)) continue;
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
      for (const handle of handles) {
        try {
          // What a stopped one has drawn stays, and keeps its place.
          handle.setResolution?.(columns, rows);
        } catch (error) {
          stop(handle, error);
        }
      }
    },
    dispose: () => releaseAll(handles.map((handle) => () => handle.dispose?.())),
  };
}
