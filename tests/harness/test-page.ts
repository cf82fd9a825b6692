import { join } from "node:path";
import { chromium, type Page } from "playwright-core";
import { findBrowser } from "@/scripts/browser.mjs";
import { runBuild } from "./run-build";

export type TestPage = Readonly<{
  /** Where its build lies. */
  folder: string;
  /** In a new tab that has loaded nothing before. */
  open(query?: string): Promise<Page>;
  close(): Promise<void>;
}>;

/** Builds a page of `tests/pages` as the client's own is built, below `clientFolder`, and starts a browser for it. */
export async function buildTestPage(name: string, clientFolder: string): Promise<TestPage> {
  const folder = join(clientFolder, "test-pages", name);
  await runBuild(`--page=${name}`, `--out=${folder}`);
  const browser = await chromium.launch({ executablePath: findBrowser() });
  return {
    folder,
    async open(query = "") {
      const page = await browser.newPage({ viewport: { width: 1300, height: 900 } });
      await page.route("**/*", (route) => {
        const { pathname } = new URL(route.request().url());
        return route.fulfill({ path: join(folder, "pages", pathname === "/" ? "index.html" : pathname) });
      });
      await page.goto(`http://localhost/${query}`);
      return page;
    },
    close: () => browser.close(),
  };
}
