import { fileURLToPath } from "node:url";
import { playwright } from "@vitest/browser-playwright";
import { defineConfig, mergeConfig } from "vitest/config";
import type { BrowserConfigOptions } from "vitest/node";
import { findBrowser } from "./scripts/browser.mjs";
import { SOFTWARE_GPU_FEATURE, SOFTWARE_GPU_SWITCHES } from "./stand-ins/desktop/software-gpu.ts";
import { bundledTests } from "./tests/harness/bundled-tests.ts";
import viteConfig, { modulePlugins } from "./vite.config.ts";

const root = fileURLToPath(new URL(".", import.meta.url));

/** Tests of what is drawn with WebGPU, which the browser takes longer to start with. */
const WITH_GPU = "renderer/**/*.gpu.test.tsx";

const inBrowser = {
  // They watch frames and focus, which a machine that also runs the modules' tests delivers late.
  sequence: { groupOrder: 1 },
  setupFiles: [`${root}renderer/app/testing/layer-order.ts`],
};

const browser = (args: string[]): BrowserConfigOptions => ({
  enabled: true,
  headless: true,
  screenshotFailures: false,
  provider: playwright({ launchOptions: { executablePath: findBrowser(), args } }),
  instances: [{ browser: "chromium" }],
});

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
      expect: { poll: { timeout: 10_000 } },
      projects: [
        {
          extends: true,
          resolve: { alias: { electron: `${root}stand-ins/desktop/electron.ts` } },
          test: {
            name: "modules",
            environment: "node",
            include: [
              "{packages,src,renderer,stand-ins}/**/*.test.ts",
              "tests/{chat,host,services}/**/*.test.ts",
            ],
          },
        },
        {
          extends: true,
          plugins: [bundledTests({ root, modulePlugins })],
          test: {
            ...inBrowser,
            name: "components",
            include: ["renderer/**/*.test.tsx"],
            exclude: [WITH_GPU],
            browser: browser(["--disable-features=BackgroundResourceFetch"]),
          },
        },
        {
          extends: true,
          test: {
            ...inBrowser,
            name: "drawings",
            include: [WITH_GPU],
            // Each of them keeps all cores drawing.
            sequence: { groupOrder: 2 },
            fileParallelism: false,
            setupFiles: [...inBrowser.setupFiles, `${root}tests/harness/play-gpu.ts`],
            browser: browser([...SOFTWARE_GPU_SWITCHES, `--enable-features=${SOFTWARE_GPU_FEATURE}`]),
          },
        },
        {
          extends: true,
          test: {
            name: "client",
            environment: "node",
            include: ["tests/*.test.ts"],
            globalSetup: [`${root}tests/harness/build.ts`],
            // Each client is a browser with half a dozen processes: they run after the other tests, a few at once.
            sequence: { groupOrder: 3 },
            maxWorkers: "50%",
            // One start of a client serves a whole journey.
            testTimeout: 180_000,
            expect: { poll: { interval: 20 } },
          },
        },
      ],
    },
  }),
);
