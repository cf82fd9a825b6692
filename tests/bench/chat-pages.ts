import { join } from "node:path";
import { chromium, type JSHandle, type Page } from "playwright-core";
import { preview } from "vite";
import { findBrowser } from "@/scripts/browser.mjs";
import { type ServiceStandIn, startService } from "@/stand-ins/service/service";
import { runBuild } from "@/tests/harness/run-build";
import type { ChatAccess, MeasuredChat } from "@/tests/pages/measured-chat";

export type ChatPage = Readonly<{ page: Page; chat: JSHandle<MeasuredChat> }>;

export type ChatPages = Readonly<{
  /** A service of its own, whose ready account has that many threads. Its pages share their storage. */
  createAccount(threads: number): Promise<ChatAccount>;
}>;

export type ChatAccount = Readonly<{
  service: ServiceStandIn;
  threadIds: readonly string[];
  /** A new page, with an engine that isn't started. */
  open(options?: Partial<Pick<ChatAccess, "isFed">>): Promise<ChatPage>;
}>;

/** Only a page that is isolated gets a clock finer than a tenth of a millisecond. */
const ISOLATION = {
  "cross-origin-opener-policy": "same-origin",
  "cross-origin-embedder-policy": "require-corp",
};

/** Lends `use` the chat engine in a browser whose profile is on the disk, with real connections to its services. */
export async function withChatPages<Result>(
  clientFolder: string,
  use: (pages: ChatPages) => Promise<Result>,
): Promise<Result> {
  const folder = join(clientFolder, "test-pages", "chat");
  await runBuild("--page=chat", `--out=${folder}`);
  const server = await preview({
    configFile: false,
    logLevel: "warn",
    build: { outDir: join(folder, "pages") },
    preview: { host: "127.0.0.1", port: 0, headers: ISOLATION },
  });
  const browser = await chromium.launchPersistentContext("", {
    executablePath: findBrowser(),
    baseURL: server.resolvedUrls?.local[0],
    // The page's policy knows the address of one service.
    bypassCSP: true,
  });
  const services: ServiceStandIn[] = [];
  try {
    return await use({ createAccount });
  } finally {
    await browser.close();
    await Promise.all([server.close(), ...services.map((service) => service.stop())]);
  }

  async function createAccount(threads: number): Promise<ChatAccount> {
    const service = await startService();
    services.push(service);
    const { address, accounts, chat } = service;
    chat.setAssistant({ answers: false });
    return {
      service,
      threadIds: chat.seedThreads({ count: threads - chat.threads().length }),
      async open({ isFed = false } = {}) {
        const page = await browser.newPage();
        await page.goto("/");
        const access = {
          address,
          viewerId: accounts.ready.id,
          token: accounts.issueToken(accounts.ready),
          isFed,
        };
        return { page, chat: await page.evaluateHandle((given) => openMeasuredChat(given), access) };
      },
    };
  }
}
