import { spawn } from "node:child_process";
import { once } from "node:events";

/** Runs `scripts/build.mjs` in a process of its own: the test runner's NODE_ENV would make the pages those of a test. */
export async function runBuild(...parameters: string[]): Promise<void> {
  const { NODE_ENV, ...environment } = process.env;
  const builder = spawn(process.execPath, ["scripts/build.mjs", ...parameters], {
    stdio: "inherit",
    env: environment,
  });
  const [code] = await once(builder, "exit");
  if (code !== 0) throw new Error(`The build failed: ${parameters.join(" ")}`);
}
