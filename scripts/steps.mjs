import { spawn } from "node:child_process";
import { ROOT } from "./setup.mjs";

/**
 * The script is named from the root. A package's command would be a batch file on Windows, which only a shell runs,
 * and that breaks on spaces.
 * @typedef {{ name: string, script: string, parameters: string[] }} Step
 */

const BIOME = "node_modules/@biomejs/biome/bin/biome";
const TYPESCRIPT = "node_modules/typescript/bin/tsc";
const KNIP = "node_modules/knip/bin/knip.js";

/** What `npm run check` runs: everything that needs no browser and no build. */
export const CHECKS = /** @type {Step[]} */ ([
  { name: "format and lint", script: BIOME, parameters: ["check", "--error-on-warnings", "."] },
  { name: "layers", script: "scripts/layers.mjs", parameters: [] },
  { name: "types of the host", script: TYPESCRIPT, parameters: ["-p", "."] },
  { name: "types of the pages", script: TYPESCRIPT, parameters: ["-p", "renderer"] },
  { name: "nothing unused", script: KNIP, parameters: ["--no-progress"] },
]);

/** Runs a step with its output on this terminal, and answers whether it passed. */
export async function runStep(/** @type {Step} */ { name, script, parameters }) {
  const start = performance.now();
  const code = await new Promise((resolve) => {
    const child = spawn(process.execPath, [`${ROOT}${script}`, ...parameters], {
      cwd: ROOT,
      stdio: ["ignore", "inherit", "inherit"],
    });
    child.on("error", () => resolve(1)).on("exit", (exitCode) => resolve(exitCode ?? 1));
  });
  const seconds = ((performance.now() - start) / 1000).toFixed(1);
  console.log(`${code === 0 ? "✓" : "✗"} ${name} (${seconds} s)`);
  return code === 0;
}
