// Formatting, lint, types and what nothing uses, side by side: `npm run check`.
import { ensurePackages, runScript } from "./setup.mjs";
import { CHECKS, runStep } from "./steps.mjs";

await runScript(async () => {
  ensurePackages();
  const results = await Promise.all(CHECKS.map(runStep));
  return results.every(Boolean) ? 0 : 1;
});
