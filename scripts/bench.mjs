// `npm run bench -- [NAME …]` measures, each figure beside the baseline of the same run, one line a figure:
// name, value, baseline and their ratio, separated by tabs. Each measurement is a module of tests/bench,
// whose `measure` is given the folder of a fresh build.
import { readdirSync, rmSync } from "node:fs";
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

  // A folder of its own, so that a client that somebody is using keeps its files.
  const folder = `${ROOT}dist/bench-${process.pid}`;
  process.on("exit", () => rmSync(folder, { recursive: true, force: true }));
  await buildClient({ out: folder });
  // The service stand-in reads the values of a development build.
  process.loadEnvFile(`${ROOT}.env.development`);
  const { createServer } = await import("vite");
  const modules = await createServer({
    configFile: false,
    envDir: false,
    root: ROOT,
    resolve: { alias: { "@": ROOT.slice(0, -1) } },
    envPrefix: "VESK_",
    logLevel: "warn",
    appType: "custom",
    server: { middlewareMode: true, ws: false, watch: null },
    optimizeDeps: { noDiscovery: true },
  });
  try {
    // They stay loadable while they run: the service stand-in imports some of its parts when they are first needed.
    for (const name of chosen) {
      const { measure } = await modules.ssrLoadModule(`tests/bench/${name}.bench.ts`);
      for (const { name: figure, unit, value, baseline } of await measure(folder)) {
        const columns = [
          figure,
          `${round(value)} ${unit}`,
          `${round(baseline)} ${unit}`,
          // What leaves nothing behind has nothing to divide by.
          (value === baseline ? 1 : value / baseline).toFixed(2),
        ];
        console.log(columns.join("\t"));
      }
    }
  } finally {
    await modules.close();
  }
});

/** @param {number} value */
function round(value) {
  return Number(value.toPrecision(3));
}
