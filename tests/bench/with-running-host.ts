import { spawn } from "node:child_process";
import { once } from "node:events";
import { mkdir, rm, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { setTimeout as wait } from "node:timers/promises";
import type { Page } from "playwright-core";
import { attachBrowser, portFile } from "@/tests/harness/browser";
import { controlSystem, type System } from "@/tests/harness/system";
import { until } from "@/tests/harness/until";

type Run = Readonly<{
  /** The host's main file. */
  host: string;
  userData: string;
  /** The service's address. */
  service: string;
  environment?: Readonly<Record<string, string>> | undefined;
}>;

/** A driver slows the page that it is attached to, so it comes when the start is over and reads the records. */
const UNDISTURBED_MS = 1500;

/** Starts a host outside the test runner, lends `look` its first page, and ends it. */
export async function withRunningHost<Value>(
  { host, userData, service, environment }: Run,
  look: (page: Page, startedAt: number, system: System) => Promise<Value>,
): Promise<Value> {
  await mkdir(userData, { recursive: true });
  await writeFile(join(userData, "developer-server.json"), JSON.stringify({ apiBaseUrl: service }));
  await rm(portFile(userData), { force: true });
  const startedAt = Date.now();
  const child = spawn(
    process.execPath,
    [host, "--headless", "--remote-debugging-port=0", `--user-data-dir=${userData}`],
    {
      stdio: ["ignore", "ignore", "ignore", "ipc"],
      env: { ...process.env, VESK_SERVICE_STAND_IN: service, ...environment },
    },
  );
  const ended = once(child, "exit");
  try {
    await wait(UNDISTURBED_MS);
    const browser = await attachBrowser(userData);
    return await look(await until(() => browser.pages()[0]), startedAt, controlSystem(child));
  } finally {
    child.kill("SIGTERM");
    await ended;
  }
}
