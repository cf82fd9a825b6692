import { spawn } from "node:child_process";
import { once } from "node:events";

/**
 * Runs `scripts/build.mjs` in a process of its own, without the test runner's NODE_ENV, which would make the pages those
 * of a test, and without its settings, which would win over the build's.
 */
export async function runBuild(...parameters: string[]): Promise<void> {
  const own = Object.entries(process.env).filter(([name]) => !/^(?:NODE_ENV$|VESK_)/.test(name));
  const builder = spawn(process.execPath, ["scripts/build.mjs", ...parameters], {
    stdio: "inherit",
    env: Object.fromEntries(own),
  });
  const [code] = await once(builder, "exit");
  if (code !== 0) throw new Error(`The build failed: ${parameters.join(" ")}`);
}
