import { fileURLToPath } from "node:url";
import { playwright } from "@vitest/browser-playwright";
import { defineConfig, mergeConfig } from "vitest/config";
import { findBrowser } from "./scripts/browser.mjs";
import viteConfig from "./vite.config.ts";

const root = fileURLToPath(new URL(".", import.meta.url));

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
          test: {
            name: "components",
            include: ["renderer/**/*.test.tsx"],
            // They watch frames and focus, which a machine that also runs the modules' tests delivers late.
            sequence: { groupOrder: 1 },
            setupFiles: [`${root}renderer/app/testing/layer-order.ts`],
            // What loads on demand takes its time on a busy machine.
            expect: { poll: { timeout: 10_000 } },
            browser: {
              enabled: true,
              headless: true,
              screenshotFailures: false,
              provider: playwright({ launchOptions: { executablePath: findBrowser() } }),
              instances: [{ browser: "chromium" }],
            },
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
            sequence: { groupOrder: 2 },
            maxWorkers: "50%",
            // One start of a client serves a whole journey.
            testTimeout: 180_000,
            // A client takes its time on a busy machine.
            expect: { poll: { timeout: 10_000, interval: 20 } },
          },
        },
      ],
    },
  }),
);
