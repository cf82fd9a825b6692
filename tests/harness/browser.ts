import { readFile } from "node:fs/promises";
import { join } from "node:path";
import { chromium, type Page } from "playwright-core";
import { until } from "./until";

/** The client's browser, driven over the port that it opened for this run. */
export type AttachedBrowser = Readonly<{
  pages(): Page[];
  /** Those without an address, into which another page draws. */
  drawnPages(): Page[];
  kill(): void;
}>;

export const portFile = (userData: string) => join(userData, "DevToolsActivePort");

export async function attachBrowser(userData: string): Promise<AttachedBrowser> {
  const readPort = async () => {
    const text = await readFile(portFile(userData), "utf8").catch(() => "");
    return text.split("\n")[0];
  };
  const port = await until(readPort);
  const browser = await chromium.connectOverCDP(`http://127.0.0.1:${port}`, { noDefaults: true });
  const session = await browser.newBrowserCDPSession();
  const { processInfo } = await session.send("SystemInfo.getProcessInfo");
  const processId = processInfo.find(({ type }) => type === "browser")?.id;
  const allPages = () => browser.contexts().flatMap((context) => context.pages());
  const isBlank = (page: Page) => page.url() === "about:blank";
  return {
    // Every window starts on an empty page.
    pages: () => allPages().filter((page) => !isBlank(page)),
    drawnPages: () => allPages().filter(isBlank),
    kill() {
      if (processId && browser.isConnected()) endProcess(processId);
    },
  };
}

/** Its other processes end with it. Their group can have another number: that of the script which started it. */
function endProcess(processId: number): void {
  try {
    process.kill(processId, "SIGKILL");
  } catch (error) {
    // It has ended by itself in the meantime.
    if ((error as NodeJS.ErrnoException).code !== "ESRCH") throw error;
  }
}
