import { existsSync } from "node:fs";
import { join } from "node:path";
import { chromium, type Page } from "playwright-core";
import { inject, onTestFinished } from "vitest";
import { WEB_DOMAIN } from "@/packages/app-config/service-addresses";
import { findBrowser } from "@/scripts/browser.mjs";
import { type ServiceStandIn, startService } from "@/stand-ins/service/service";

/** The client without its host, in a tab of a plain browser and on a service of its own. Both end with the test. */
export async function openInBrowser(): Promise<{ page: Page; service: ServiceStandIn }> {
  const service = await startService();
  onTestFinished(service.stop);
  const browser = await chromium.launch({
    executablePath: findBrowser(),
    args: [
      `--host-resolver-rules=MAP ${new URL(import.meta.env.VESK_API_BASE_URL ?? "").host} ${new URL(service.address).host}`,
      // The page has a public address, from which a browser lets nothing reach this computer.
      "--disable-features=LocalNetworkAccessChecks",
    ],
  });
  onTestFinished(() => browser.close());

  const context = await browser.newContext({ viewport: { width: 1300, height: 900 } });
  const folder = join(inject("clientFolder"), "pages");
  // Only there may a page use the service's passkeys.
  await context.route(`https://${WEB_DOMAIN}/**`, (route) => {
    const file = join(folder, new URL(route.request().url()).pathname);
    return route.fulfill({
      path: /\.\w+$/.test(file) && existsSync(file) ? file : join(folder, "index.html"),
    });
  });
  const page = await context.newPage();
  await page.goto(`https://${WEB_DOMAIN}/`);
  return { page, service };
}
