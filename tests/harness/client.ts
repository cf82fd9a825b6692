import { type ChildProcess, spawn } from "node:child_process";
import { once } from "node:events";
import { mkdtemp, readFile, rm, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { type Browser, chromium, type Page } from "playwright-core";
import { inject, onTestFailed, onTestFinished, vi } from "vitest";
import { controlSystem, type System } from "./system";

export type ClientOptions = Readonly<{
  /** The folder of an earlier client, to start again on its data. It goes with the client that made it. */
  userData?: string;
  /** The service that the client talks to, as "http://127.0.0.1:PORT/", in place of the build's. */
  service?: string;
  environment?: Readonly<Record<string, string>>;
  parameters?: readonly string[];
  /** Another host script than the client's own. */
  host?: string;
}>;

export type Client = Readonly<{
  /** The main window's page. */
  page: Page;
  /** The pages of all windows. */
  pages(): Page[];
  /** Acts as the person and the system do around the windows, and tells what they were shown. */
  system: System;
  userData: string;
  /** What the client has written to its log file. */
  log(): Promise<string>;
  /** Settles when the client has ended, with nothing when it was killed. */
  exitCode: Promise<number | null>;
  quit(): Promise<number | null>;
  /** Ends the client without a chance to save anything. */
  kill(): Promise<void>;
}>;

const WAITING = { timeout: 20_000, interval: 10 };

/** Starts the client for one test, and ends it with the test. */
export async function startClient(options: ClientOptions = {}): Promise<Client> {
  const userData = options.userData ?? (await mkdtemp(join(tmpdir(), "vesk-client-")));
  if (options.service) {
    const choice = JSON.stringify({ apiBaseUrl: options.service });
    await writeFile(join(userData, "developer-server.json"), choice);
  }
  // Tells when the new run's port is known, not the last one's.
  await rm(join(userData, "DevToolsActivePort"), { force: true });

  const host = startHost(userData, options);
  const exitCode = once(host, "exit").then(([code]: (number | null)[]) => code ?? null);
  const kill = async () => {
    host.kill("SIGKILL");
    await exitCode;
  };
  onTestFinished(async () => {
    await kill();
    // The browser writes its last files after its host is gone.
    if (!options.userData) await rm(userData, { recursive: true, maxRetries: 10, retryDelay: 50 });
  });

  const stopped = exitCode.then((code) => {
    throw new Error(`The client ended with ${code} while it was starting`);
  });
  const browser = await Promise.race([attach(userData), stopped]);
  const pages = () =>
    browser
      .contexts()
      .flatMap((context) => context.pages())
      .filter(isLoaded);
  const page = await Promise.race([vi.waitUntil(() => pages().find(isMainPage), WAITING), stopped]);
  return {
    page,
    pages,
    system: controlSystem(host),
    userData,
    log: () => readFile(join(userData, "logs", "vesk.log"), "utf8"),
    exitCode,
    quit() {
      host.kill("SIGTERM");
      return exitCode;
    },
    kill,
  };
}

function startHost(userData: string, { host, environment, parameters = [] }: ClientOptions): ChildProcess {
  const client = spawn(
    process.execPath,
    [
      host ?? join(inject("clientFolder"), "host/main.js"),
      "--headless",
      "--remote-debugging-port=0",
      `--user-data-dir=${userData}`,
      ...parameters,
    ],
    {
      stdio: ["ignore", "pipe", "pipe", "ipc"],
      env: { ...process.env, ...environment },
    },
  );
  const output: Buffer[] = [];
  client.stdout?.on("data", (text) => output.push(text));
  client.stderr?.on("data", (text) => output.push(text));
  onTestFailed(() => console.log(`The client wrote:\n${Buffer.concat(output)}`));
  return client;
}

async function attach(userData: string): Promise<Browser> {
  const readPort = async () => {
    const text = await readFile(join(userData, "DevToolsActivePort"), "utf8").catch(() => "");
    return text.split("\n")[0];
  };
  const port = await vi.waitUntil(readPort, WAITING);
  return chromium.connectOverCDP(`http://127.0.0.1:${port}`, { noDefaults: true });
}

/** Every window starts on an empty page. */
const isLoaded = (page: Page) => page.url() !== "about:blank";
const isMainPage = (page: Page) => !/^\/(?:capture|popout\/)/.test(new URL(page.url()).pathname);
