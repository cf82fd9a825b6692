import { type ChildProcess, spawn } from "node:child_process";
import { once } from "node:events";
import { mkdtemp, readFile, rm, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { Locator, Page } from "playwright-core";
import { inject, onTestFailed, onTestFinished, vi } from "vitest";
import {
  createCredentialStore,
  credentialFile,
  type StoredCredential,
} from "@/src/main/account/credential-store";
import { createSafeStorage } from "@/stand-ins/desktop/safe-storage";
import { type AttachedBrowser, attachBrowser, portFile } from "./browser";
import { appsProfile, findShownApp, type ShownApp } from "./shown-app";
import { controlSystem, type System } from "./system";
import { keepEvents, tellPage } from "./tell-failure";
import { START_WAIT } from "./until";

export type ClientOptions = Readonly<{
  /** The folder of an earlier client, to start again on its data. It goes with the client that made it. */
  userData?: string;
  /** The service that the client talks to, as "http://127.0.0.1:PORT/", in place of the build's. It signs people in too. */
  service?: string;
  /** Who has signed in on an earlier run. */
  signedIn?: StoredCredential;
  /** With a DISPLAY its windows really stand there. */
  environment?: Readonly<Record<string, string>>;
  parameters?: readonly string[];
}>;

export type Client = Readonly<{
  /** The main window's page. */
  page: Page;
  /** The pages of all windows. */
  pages(): Page[];
  /** The small window that keeps a call in sight. */
  floatingCall(): Promise<Page>;
  /** The assistant's app with this id, once it shows over one of these pages. */
  app(id: string): Promise<ShownApp>;
  /** The main window's page after its process ended and the client loaded it anew. The old one is of no use. */
  pageAfterCrash(): Promise<Page>;
  /** Chooses on the Google or Apple page that the client opened in the browser: "Continue" or "Cancel". */
  answerProvider(choice: string): Promise<void>;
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
  /** Starts the client a second time beside this one. Answers that start's exit code. */
  startAgain(...parameters: string[]): Promise<number | null>;
}>;

/** Where people have it. The tests' own browser shows no PDFs and leads no keys into the frames of a second window. */
export const inUsualBrowser = (): ClientOptions => ({
  environment: { VESK_BROWSER: inject("usualBrowser") },
});

/** Starts the client for one test, and ends it with the test. */
export async function startClient(options: ClientOptions = {}): Promise<Client> {
  const userData = options.userData ?? (await mkdtemp(join(tmpdir(), "vesk-client-")));
  if (options.service) {
    const choice = JSON.stringify({ apiBaseUrl: options.service });
    await writeFile(join(userData, "developer-server.json"), choice);
    if (options.signedIn) await keepCredential(userData, options.service, options.signedIn);
  }
  // The last run's ports would pass for this one's.
  for (const profile of [userData, appsProfile(userData)]) await rm(portFile(profile), { force: true });

  const host = startHost(userData, options);
  const exitCode = exitCodeOf(host);
  const stopped = exitCode.then((code) => {
    throw new Error(`The client ended with ${code} while it was starting`);
  });
  const system = controlSystem(host);

  let browser: AttachedBrowser | undefined;
  let crashed: Promise<unknown> | undefined;
  const pages = () => browser?.pages() ?? [];
  const attach = async () => {
    browser = await Promise.race([attachBrowser(userData), stopped]);
    const page = await Promise.race([vi.waitUntil(() => pages().find(isMainPage), START_WAIT), stopped]);
    crashed = new Promise((resolve) => page.once("crash", resolve));
    return page;
  };
  const kill = async () => {
    host.kill("SIGKILL");
    // It would outlive its host by a moment, and write to a folder that is gone or in use again.
    browser?.kill();
    await exitCode;
  };
  onTestFinished(async ({ task }) => {
    if (task.result?.state === "fail") for (const page of pages()) console.log(await tellPage(page));
    await kill();
    if (!options.userData) await rm(userData, { recursive: true, maxRetries: 10, retryDelay: 50 });
  });

  const page = await attach();
  await keepEvents(page);
  return {
    page,
    pages,
    floatingCall: () => vi.waitUntil(() => browser?.drawnPages().at(-1), START_WAIT),
    app: (id) => findShownApp(id, { system, userData, pages }),
    async pageAfterCrash() {
      await crashed;
      await vi.waitUntil(async () => (await system.windows())[0]?.isCrashed === false, START_WAIT);
      return attach();
    },
    async answerProvider(choice) {
      const page = await vi.waitUntil(
        () => pages().find((each) => each.url().includes("/provider/")),
        START_WAIT,
      );
      await leaveBy(page.getByRole("link", { name: choice }));
    },
    system,
    userData,
    log: () => readFile(join(userData, "logs", "vesk.log"), "utf8"),
    exitCode,
    quit() {
      host.kill("SIGTERM");
      return exitCode;
    },
    kill,
    startAgain: (...parameters) => exitCodeOf(startHost(userData, { ...options, parameters })),
  };
}

/** As the host does after a sign-in. */
async function keepCredential(userData: string, service: string, credential: StoredCredential) {
  const { encryptStringAsync, isAsyncEncryptionAvailable } = createSafeStorage(() => userData);
  const store = createCredentialStore(credentialFile(userData, service), {
    isAvailable: isAsyncEncryptionAvailable,
    encrypt: encryptStringAsync,
    decrypt: () => Promise.reject(new Error("Only the client reads it")),
  });
  await store.write(credential);
}

/** Follows a link with which its page closes. A driver would take that for a failure if it were still clicking. */
export async function leaveBy(link: Locator): Promise<void> {
  await Promise.all([
    link.page().waitForEvent("close"),
    link.evaluate((element: HTMLElement) => void setTimeout(() => element.click())),
  ]);
}

async function exitCodeOf(host: ChildProcess): Promise<number | null> {
  const [code]: (number | null)[] = await once(host, "exit");
  return code ?? null;
}

/** A browser that ends with its test seldom gets back what optimised code and a process for the network take. */
const SHORT_LIVED = ["--js-flags=--no-opt,--no-maglev", "--enable-features=NetworkServiceInProcess2"];

function startHost(userData: string, { service, environment, parameters = [] }: ClientOptions): ChildProcess {
  const host = spawn(
    process.execPath,
    [
      join(inject("clientFolder"), "host/main.js"),
      ...(environment?.DISPLAY ? [] : ["--headless"]),
      ...SHORT_LIVED,
      "--remote-debugging-port=0",
      `--user-data-dir=${userData}`,
      ...parameters,
    ],
    {
      stdio: ["ignore", "pipe", "pipe", "ipc"],
      env: { ...process.env, VESK_SERVICE_STAND_IN: service, ...environment },
    },
  );
  const output: Buffer[] = [];
  host.stdout?.on("data", (text) => output.push(text));
  host.stderr?.on("data", (text) => output.push(text));
  onTestFailed(() => console.log(`The client wrote:\n${Buffer.concat(output)}`));
  // A journey can look right over a fault in the host, which then says so only here.
  onTestFinished(() => {
    const fault = /^.*(?:Unhandled rejection|Uncaught exception).*/m.exec(String(Buffer.concat(output)));
    if (fault) throw new Error(`The host met a fault that nothing handled:\n${fault[0]}`);
  });
  return host;
}

const isMainPage = (page: Page) => /^https?:\/\/[^/]+\/(?!capture|popout\/)/.test(page.url());
