/*
 * Runs one feature runner through painting, building, frames, resizing and disposal, with features
 * that throw at different points beside one that works. Failures are captured through the log,
 * whose sinks are restored afterwards, and the call counts show who was still asked.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { configureLogging, consoleSink } from "@/packages/log/logger";
import type { CityFeatureContext, CityFeatureFrame } from "./city-feature";
import type { CityPlan } from "./city-plan";
import { createFeatureRunner } from "./feature-runner";
import type { GroundPainter } from "./ground/ground-painter";
import type { StreetGraph } from "./street-graph";

test("the city goes on without a feature that fails", async () => {
  const logged: string[] = [];
  configureLogging({ sinks: [{ write: ({ message }) => logged.push(message) }], minimumLevel: "error" });
  onTestFinished(() => configureLogging({ sinks: [consoleSink], minimumLevel: "debug" }));
  const fail = () => {
    throw new Error("It has no wheel");
  };
  const broken = { frame: vi.fn(fail), setResolution: vi.fn(fail), dispose: vi.fn(fail) };
  const whole = { frame: vi.fn(), setResolution: vi.fn(), dispose: vi.fn() };
  const unpainted = { paint: vi.fn(fail), build: vi.fn() };
  const painted = { paint: vi.fn(), build: () => whole };
  const nextStage = vi.fn(async () => {});
  const runner = createFeatureRunner([{ build: () => broken }, { build: fail }, unpainted, painted]);
  // Two rounds of painters share the runner's memory of failures, so the second skips the feature
  // that threw in the first.
  for (const paint of [1, 2].flatMap(() => runner.painters({} as CityPlan, {} as StreetGraph))) {
    paint({} as GroundPainter);
  }
  expect(unpainted.paint).toHaveBeenCalledTimes(1);
  expect(painted.paint).toHaveBeenCalledTimes(2);

  await runner.build({} as CityFeatureContext, nextStage);
  expect(logged).toEqual(["A feature of the city stopped", "The city's feature 1 could not be built"]);
  expect(unpainted.build).not.toHaveBeenCalled();
  // Only the two features that yield a handle reach a next stage; the one that throws and the one
  // skipped don't.
  expect(nextStage).toHaveBeenCalledTimes(2);

  for (let frame = 0; frame < 3; frame++) {
    runner.frame({} as CityFeatureFrame);
    runner.setResolution(640, 400);
  }
  expect(broken.frame).toHaveBeenCalledTimes(1);
  expect(whole.frame).toHaveBeenCalledTimes(3);
  expect(whole.setResolution).toHaveBeenCalledTimes(3);
  // The broken handle's setResolution throws on each of the three rounds, yet its stop is logged
  // just once.
  expect(logged.slice(2)).toEqual(["A feature of the city stopped"]);
  runner.dispose();
  expect(broken.dispose).toHaveBeenCalledTimes(1);
  expect(whole.dispose).toHaveBeenCalledTimes(1);
});
