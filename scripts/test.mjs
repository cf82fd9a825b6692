// Everything that must pass: `npm test`. What follows goes to the test runner, as in `npm test -- renderer/chat`, and
// then only that runs.
import { HANDS, hasHands } from "./browser.mjs";
import { ensurePackages, ensureTestBrowser, runScript } from "./setup.mjs";
import { CHECKS, runStep } from "./steps.mjs";

await runScript(async () => {
  ensurePackages();
  ensureTestBrowser();
  const parameters = process.argv.slice(2);
  const tests = {
    name: "tests",
    script: "node_modules/vitest/vitest.mjs",
    parameters: ["run", ...parameters],
  };
  if (parameters.some((parameter) => !parameter.startsWith("-"))) {
    const passed = await runStep(tests);
    console.log("Left out: all other tests, and what `npm run check` checks.");
    return passed ? 0 : 1;
  }
  const steps = [...CHECKS, tests];
  const results = await Promise.all(steps.map(runStep));
  const failed = steps.filter((_, index) => !results[index]);
  if (!hasHands()) console.log(`Left out: the tests with a real mouse, which need ${HANDS.join(", ")}.`);
  // The tests' own output may have pushed it out of sight.
  if (failed.length > 0) console.log(`Failed: ${failed.map(({ name }) => name).join(", ")}`);
  return failed.length;
});
