import { mkdirSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { basename, join } from "node:path";
import { fileURLToPath } from "node:url";
import { playwright } from "@vitest/browser-playwright";
import { defineConfig, mergeConfig } from "vitest/config";
import type { BrowserConfigOptions } from "vitest/node";
import { findTestBrowser } from "./scripts/browser.mjs";
import { UNWANTED_FEATURES } from "./stand-ins/desktop/browser-features.ts";
import { SOFTWARE_GPU_FEATURE, SOFTWARE_GPU_SWITCHES } from "./stand-ins/desktop/software-gpu.ts";
import { bundledTests } from "./tests/harness/bundled-tests.ts";
import { LongestFirst } from "./tests/harness/longest-first.ts";
import viteConfig, { modulePlugins } from "./vite.config.ts";

const testBrowser = findTestBrowser();

const root = fileURLToPath(new URL(".", import.meta.url));

/** Tests of what is drawn with WebGPU, which the browser takes longer to start with. */
const WITH_GPU = "renderer/**/*.gpu.test.tsx";

const inBrowser = {
  // After the modules and before whole clients: a page that waits for a core draws on meanwhile, and all take longer.
  sequence: { groupOrder: 1 },
  setupFiles: [`${root}renderer/start/testing/page-start.ts`],
};

/** One build for all of them. */
const bundled = bundledTests({ root, modulePlugins });

const WITHOUT_FEATURES = `--disable-features=${UNWANTED_FEATURES}`;

const browser = (...args: string[]): BrowserConfigOptions => ({
  enabled: true,
  headless: true,
  screenshotFailures: false,
  provider: playwright({
    launchOptions: { executablePath: testBrowser, args: [WITHOUT_FEATURES, ...args] },
  }),
  instances: [{ browser: "chromium" }],
});

// What tests and their browsers leave in the temporary folder goes with the run. A Mac's browser has a socket there,
// whose path has no room for another folder. Each project reads this file again.
const ownFolder = `v-${process.pid}`;
if (process.platform === "linux" && basename(tmpdir()) !== ownFolder) {
  const folder = join(tmpdir(), ownFolder);
  mkdirSync(folder, { recursive: true });
  process.env.TMPDIR = folder;
  process.once("exit", () =>
    rmSync(folder, { recursive: true, force: true, maxRetries: 10, retryDelay: 50 }),
  );
}

// Tests run on the values of a development build.
process.loadEnvFile(`${root}.env.development`);

export default mergeConfig(
  viteConfig,
  defineConfig({
    root,
    test: {
      // What a passing test prints hides what a failing one says.
      silent: "passed-only",
      // A limit is there to end a test that hangs, and machines differ in speed several times over.
      testTimeout: 60_000,
      hookTimeout: 60_000,
      expect: { poll: { timeout: 30_000 } },
      sequence: { sequencer: LongestFirst },
      projects: [
        {
          extends: true,
          resolve: { alias: { electron: `${root}stand-ins/desktop/electron.ts` } },
          test: {
            name: "modules",
            include: [
              "{packages,renderer,stand-ins/service}/**/*.test.ts",
              "tests/{chat,services}/**/*.test.ts",
            ],
            pool: "threads",
            // Each thread loads a module once for all of its files.
            isolate: false,
            setupFiles: [`${root}tests/harness/shared-thread.ts`],
          },
        },
        {
          extends: true,
          resolve: { alias: { electron: `${root}stand-ins/desktop/electron.ts` } },
          test: {
            name: "host",
            // Some change what only a process has, such as its home folder.
            include: ["{src,stand-ins/desktop}/**/*.test.ts", "tests/host/**/*.test.ts"],
          },
        },
        {
          extends: true,
          plugins: [bundled],
          test: {
            ...inBrowser,
            name: "components",
            include: ["renderer/**/*.test.tsx"],
            exclude: [WITH_GPU],
            browser: browser(),
          },
        },
        {
          extends: true,
          plugins: [bundled],
          test: {
            ...inBrowser,
            name: "drawings",
            include: [WITH_GPU],
            setupFiles: [...inBrowser.setupFiles, `${root}tests/harness/play-gpu.ts`],
            browser: {
              ...browser(...SOFTWARE_GPU_SWITCHES, `--enable-features=${SOFTWARE_GPU_FEATURE}`),
              // Each draws on several cores.
              fileParallelism: false,
            },
          },
        },
        {
          extends: true,
          test: {
            name: "client",
            include: ["tests/*.test.ts"],
            globalSetup: [`${root}tests/harness/build.ts`],
            env: testBrowser ? { VESK_BROWSER: testBrowser } : {},
            // Each client is a browser with half a dozen processes.
            sequence: { groupOrder: 2 },
            maxWorkers: "50%",
            // The tests of all files then load the service and the browser's driver once.
            isolate: false,
            // One start of a client serves a whole journey.
            testTimeout: 300_000,
            expect: { poll: { timeout: 60_000, interval: 20 } },
          },
        },
      ],
    },
  }),
);
