import { expect, onTestFinished, test, vi } from "vitest";
import { configureLogging, consoleSink } from "@/packages/log/logger";
import type { CityFeatureContext, CityFeatureFrame } from "./city-feature";
import { createFeatureRunner } from "./feature-runner";

test("the city goes on without a feature that fails", async () => {
  const logged: string[] = [];
  configureLogging({ sinks: [{ write: ({ message }) => logged.push(message) }], minimumLevel: "error" });
  onTestFinished(() => configureLogging({ sinks: [consoleSink], minimumLevel: "debug" }));
  const fail = () => {
    throw new Error("It has no wheel");
  };
  const broken = { frame: vi.fn(fail), dispose: vi.fn() };
  const whole = { frame: vi.fn(), dispose: vi.fn() };
  const nextStage = vi.fn(async () => {});
  const runner = createFeatureRunner();
  const features = [{ build: () => broken }, { build: fail }, { build: () => whole }];
  await runner.build(features, {} as CityFeatureContext, nextStage);
  expect(logged).toEqual(["The city's feature 1 could not be built"]);
  expect(nextStage).toHaveBeenCalledTimes(2);

  for (let frame = 0; frame < 3; frame++) runner.frame({} as CityFeatureFrame);
  expect(broken.frame).toHaveBeenCalledTimes(1);
  expect(whole.frame).toHaveBeenCalledTimes(3);
  expect(logged.slice(1)).toEqual(["A feature of the city stopped"]);
  runner.dispose();
  expect(broken.dispose).toHaveBeenCalledTimes(1);
  expect(whole.dispose).toHaveBeenCalledTimes(1);
});
