import { rm } from "node:fs/promises";
import type { TestProject } from "vitest/node";
import { findBrowser } from "@/scripts/browser.mjs";
import { runBuild } from "./run-build";

declare module "vitest" {
  interface ProvidedContext {
    /** Where this run's build of the client lies. */
    clientFolder: string;
    /** The same for what people install. */
    productionFolder: string;
    /** The browser that the client has outside tests. */
    usualBrowser: string;
  }
}

/**
 * Builds the client once for all tests that start it. The build has a folder of its own, so that neither a client
 * that somebody is using nor another test run loses its files.
 */
export default async function build(project: TestProject): Promise<() => Promise<void>> {
  const folder = `dist/test-${process.pid}`;
  const production = `${folder}/production`;
  // A setting that only development has, or a mistake that only minifying shows, already fails here.
  await Promise.all([runBuild(`--out=${folder}`), runBuild("--mode=production", `--out=${production}`)]);
  project.provide("clientFolder", folder);
  project.provide("productionFolder", production);
  project.provide("usualBrowser", findBrowser() ?? "");
  return () => rm(folder, { recursive: true });
}
