// `npm run bench -- [NAME …]` measures, each figure beside the baseline of the same run, one line a figure:
// name, value, baseline and their ratio, separated by tabs. Each measurement is a module of tests/bench.
import { readdirSync } from "node:fs";
import { buildClient } from "./build.mjs";
import { ensureBrowser, ensurePackages, ROOT, runScript, SetupError } from "./setup.mjs";

await runScript(async () => {
  ensurePackages();
  ensureBrowser();
  const names = readdirSync(`${ROOT}tests/bench`)
    .filter((file) => file.endsWith(".bench.ts"))
    .map((file) => file.slice(0, -".bench.ts".length));
  const chosen = process.argv.length > 2 ? process.argv.slice(2) : names;
  const unknown = chosen.find((name) => !names.includes(name));
  if (unknown) throw new SetupError(`There is no measurement “${unknown}”. There are: ${names.join(", ")}.`);

  await buildClient();
  const { runnerImport } = await import("vite");
  for (const name of chosen) {
    const { module } = await runnerImport(`${ROOT}tests/bench/${name}.bench.ts`, {
      configFile: `${ROOT}vite.config.ts`,
      logLevel: "warn",
    });
    for (const { name: figure, unit, value, baseline } of await module.measure()) {
      const columns = [
        figure,
        `${round(value)} ${unit}`,
        `${round(baseline)} ${unit}`,
        (value / baseline).toFixed(2),
      ];
      console.log(columns.join("\t"));
    }
  }
});

/** @param {number} value */
function round(value) {
  return Number(value.toPrecision(3));
}
