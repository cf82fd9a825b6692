// Everything that must pass: `npm test`. What follows goes to the test runner, as in `npm test -- renderer/chat`.
import { ensureBrowser, ensurePackages, runScript } from "./setup.mjs";
import { CHECKS, runStep } from "./steps.mjs";

await runScript(async () => {
  ensurePackages();
  ensureBrowser();
  const checks = await Promise.all(CHECKS.map(runStep));
  const tests = await runStep({
    name: "tests",
    script: "node_modules/vitest/vitest.mjs",
    parameters: ["run", ...process.argv.slice(2)],
  });
  return tests && checks.every(Boolean) ? 0 : 1;
});
