import { readFileSync } from "node:fs";
import { afterAll, expect, vi } from "vitest";
import { configureLogging, consoleSink } from "@/packages/log/logger";

// Test files that share a thread also share its globals and the modules that are loaded there. None may find what
// another has replaced.
const replacesModules = readFileSync(expect.getState().testPath ?? "", "utf8").includes("vi.mock(");
if (replacesModules) vi.resetModules();

afterAll(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.unstubAllEnvs();
  vi.restoreAllMocks();
  configureLogging({ sinks: [consoleSink], minimumLevel: "debug" });
  if (replacesModules) vi.resetModules();
});
