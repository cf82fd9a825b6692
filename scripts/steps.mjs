import { spawn } from "node:child_process";
import { ROOT } from "./setup.mjs";

/** @typedef {{ name: string, command: string, parameters: string[] }} Step */

/** What `npm run check` runs: everything that needs no browser and no build. */
export const CHECKS = /** @type {Step[]} */ ([
  { name: "format and lint", command: "biome", parameters: ["check", "--error-on-warnings", "."] },
  { name: "layers", command: "node", parameters: ["scripts/layers.mjs"] },
  { name: "types of the host", command: "tsc", parameters: ["-p", "."] },
  { name: "types of the pages", command: "tsc", parameters: ["-p", "renderer"] },
]);

/** Runs a step with its output on this terminal, and answers whether it passed. */
export async function runStep(/** @type {Step} */ { name, command, parameters }) {
  const start = performance.now();
  const code = await new Promise((resolve) => {
    const program = command === "node" ? process.execPath : `${ROOT}node_modules/.bin/${command}`;
    const child = spawn(program, parameters, {
      cwd: ROOT,
      stdio: ["ignore", "inherit", "inherit"],
      // The packages' commands are batch files there.
      shell: process.platform === "win32" && command !== "node",
    });
    child.on("error", () => resolve(1)).on("exit", (exitCode) => resolve(exitCode ?? 1));
  });
  const seconds = ((performance.now() - start) / 1000).toFixed(1);
  console.log(`${code === 0 ? "✓" : "✗"} ${name} (${seconds} s)`);
  return code === 0;
}
