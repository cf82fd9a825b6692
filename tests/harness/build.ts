import { spawn } from "node:child_process";
import { once } from "node:events";
import { rm } from "node:fs/promises";
import type { TestProject } from "vitest/node";

declare module "vitest" {
  interface ProvidedContext {
    /** Where this run's build of the client lies. */
    clientFolder: string;
  }
}

/**
 * Builds the client once for all tests that start it. The build has a folder of its own, so that neither a client
 * that somebody is using nor another test run loses its files.
 */
export default async function build(project: TestProject): Promise<() => Promise<void>> {
  const folder = `dist/test-${process.pid}`;
  // The test runner's NODE_ENV would make the pages those of a test.
  const { NODE_ENV, ...environment } = process.env;
  const builder = spawn(process.execPath, ["scripts/build.mjs", `--out=${folder}`], {
    stdio: "inherit",
    env: environment,
  });
  const [code] = await once(builder, "exit");
  if (code !== 0) throw new Error("The client could not be built");
  project.provide("clientFolder", folder);
  return () => rm(folder, { recursive: true });
}
