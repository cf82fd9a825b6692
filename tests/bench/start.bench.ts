import { spawn } from "node:child_process";
import { once } from "node:events";
import { mkdir, mkdtemp, readFile, rm, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { setTimeout as wait } from "node:timers/promises";
import { chromium, type Page } from "playwright-core";
import type { Figure } from "./figure";

const RUNS = 15;
const CLIENT = "dist/host/main.js";
/** Beside the client's build, so that it runs on the same desktop runtime. */
const EMPTY_WINDOW = "dist/bench/empty-window.mjs";

/** From the start of the process to the first painted screen, beside a window that shows nothing but its colour. */
export async function measure(): Promise<Figure[]> {
  await mkdir("dist/bench", { recursive: true });
  await writeFile(
    EMPTY_WINDOW,
    `import { app, BrowserWindow } from "electron";
    app.whenReady().then(() => {
      const window = new BrowserWindow({ show: false });
      window.once("ready-to-show", () => window.show());
      window.loadURL("data:text/html,<body style='background: teal'>");
    });`,
  );
  const folder = await mkdtemp(join(tmpdir(), "vesk-bench-"));
  const times: Record<string, number[]> = { [CLIENT]: [], [EMPTY_WINDOW]: [] };
  // A first start makes its profile, which later starts don't pay for. Taking turns spreads the machine's moods.
  for (let run = 0; run <= RUNS; run++) {
    for (const [index, [host, results]] of Object.entries(times).entries()) {
      const time = await timeToPaint(host, join(folder, String(index)));
      if (run > 0) results.push(time);
    }
  }
  await rm(folder, { recursive: true, maxRetries: 10, retryDelay: 50 });
  return [
    {
      name: "start",
      unit: "ms",
      value: median(times[CLIENT] ?? []),
      baseline: median(times[EMPTY_WINDOW] ?? []),
    },
  ];
}

async function timeToPaint(host: string, userData: string): Promise<number> {
  const portFile = join(userData, "DevToolsActivePort");
  await rm(portFile, { force: true });
  const started = Date.now();
  const client = spawn(
    process.execPath,
    [host, "--headless", "--remote-debugging-port=0", `--user-data-dir=${userData}`],
    { stdio: "ignore" },
  );
  const ended = once(client, "exit");
  const port = await until(async () => (await readFile(portFile, "utf8").catch(() => "")).split("\n")[0]);
  const browser = await chromium.connectOverCDP(`http://127.0.0.1:${port}`, { noDefaults: true });
  const painted = await until(async () => {
    const page = browser.contexts()[0]?.pages()[0];
    return page && (await readFirstPaint(page));
  });
  client.kill("SIGTERM");
  await ended;
  return painted - started;
}

/** The client's first screen counts once it has content, an empty window once it has its colour. */
const readFirstPaint = (page: Page) =>
  page
    .evaluate(() => {
      const isClient = document.getElementById("root") !== null;
      const name = isClient ? "first-contentful-paint" : "first-paint";
      const [paint] = performance.getEntriesByName(name);
      return paint && performance.timeOrigin + paint.startTime;
    })
    // The page may just be leaving for its address.
    .catch(() => undefined);

async function until<Value>(read: () => Promise<Value | undefined>): Promise<Value> {
  for (;;) {
    const value = await read();
    if (value) return value;
    await wait(20);
  }
}

function median(values: readonly number[]): number {
  return [...values].sort((one, other) => one - other)[Math.floor(values.length / 2)] ?? Number.NaN;
}
