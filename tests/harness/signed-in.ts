import type { CDPSession, Page } from "playwright-core";
import { onTestFinished } from "vitest";
import { type ServiceStandIn, startService } from "@/stand-ins/service/service";
import { type Client, type ClientOptions, startClient } from "./client";
import { composer } from "./conversation";
import { until, untilFocused } from "./until";

export const READY_NUMBER = "5550100001";

export type ClientOnService = Client &
  Readonly<{
    service: ServiceStandIn;
    /** Quits this client, unless it has ended, and starts another on its data. */
    restart(options?: ClientOptions): Promise<ClientOnService>;
  }>;

/** A signed-out client on a service of its own. Both end with the test. Nothing moves until somebody signs in by phone. */
export async function startOnService(options: ClientOptions = {}): Promise<ClientOnService> {
  const service = await startService();
  onTestFinished(service.stop);
  return startOn(service, options);
}

/**
 * A client in which the stand-in's ready account has signed in on an earlier run, and whose window has come to rest on
 * the first chat.
 */
export async function startSignedIn(
  options: ClientOptions = {},
  prepare?: (service: ServiceStandIn) => void,
  surroundings?: Parameters<typeof startService>[0],
): Promise<ClientOnService> {
  const service = await startService(surroundings);
  onTestFinished(service.stop);
  prepare?.(service);
  const signedIn = service.signIn.issueCredential(service.accounts.ready);
  const client = await startOn(service, { ...options, signedIn });
  await untilFocused(composer(client.page));
  return client;
}

async function startOn(service: ServiceStandIn, options: ClientOptions): Promise<ClientOnService> {
  const client = await startClient({ ...options, service: service.address });
  await (options.userData || options.signedIn ? letMove : keepStill)(client.page);
  // Nobody can leave or close a window that doesn't show yet. On Windows it comes half a second after its page.
  const isHidden = options.parameters?.includes("--opened-at-login");
  if (!isHidden) await until(async () => (await client.system.windows())[0]?.isVisible);
  const restart = (next: ClientOptions = {}) =>
    client.quit().then(() => startOn(service, { ...next, userData: client.userData }));
  return { ...client, service, restart };
}

export async function signInByPhone(page: Page, number = READY_NUMBER): Promise<void> {
  await keepStill(page);
  await askForCode(page, number);
  await page.getByLabel("Verification code").fill("000000");
  await letMove(page);
}

const emulations = new WeakMap<Page, Promise<CDPSession>>();

/** The sign-in's pictures take a processor long to draw, also for tests that only pass them. */
const keepStill = (page: Page) => reduce(page, "motion", "transparency");

/** Without the glass at the top of later screens, which takes as long. */
const letMove = (page: Page) => reduce(page, "transparency");

/** As a person can ask of their system. Whatever isn't named is as usual again. */
export async function reduce(page: Page, ...what: readonly ("motion" | "transparency")[]): Promise<void> {
  const opening = emulations.get(page) ?? page.context().newCDPSession(page);
  emulations.set(page, opening);
  const features = what.map((name) => ({ name: `prefers-reduced-${name}`, value: "reduce" }));
  await (await opening).send("Emulation.setEmulatedMedia", { features });
}

/** For windows with drawings: a processor is busy for minutes with all pixels of all frames, and the display lags behind. */
export async function drawLittle(page: Page): Promise<void> {
  const session = await page.context().newCDPSession(page);
  const screen = { width: 1180, height: 800, deviceScaleFactor: 0.2, mobile: false };
  await session.send("Emulation.setDeviceMetricsOverride", screen);
  await page.evaluate(() => {
    window.requestAnimationFrame = (draw) => window.setTimeout(() => draw(performance.now()), 100);
    window.cancelAnimationFrame = clearTimeout;
  });
}

export async function askForCode(page: Page, number = READY_NUMBER): Promise<void> {
  await page.getByRole("button", { name: "Continue with phone number" }).click();
  await page.getByRole("textbox", { name: "Phone number" }).fill(`+1${number}`);
  await page.keyboard.press("Enter");
  await page.getByLabel("Verification code").waitFor();
}

export const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });

/** Opens the settings from the account menu, and there what the entry stands for. */
export async function chooseInSettings(page: Page, entry: string): Promise<void> {
  await signedInWindow(page).click();
  await page.getByRole("menuitem", { name: "Settings" }).click();
  await page
    .getByRole("navigation", { name: "Settings sections" })
    .getByRole("button", { name: entry })
    .click();
}

export async function signOut(page: Page): Promise<void> {
  await chooseInSettings(page, "Sign out");
  await page.getByRole("alertdialog").getByRole("button", { name: "Sign out" }).click();
}

export const signInPage = (page: Page) => page.getByRole("heading", { name: "Welcome to Vesk" });
/** The account menu's button, which the window has also when it has no chats. */
export const signedInWindow = (page: Page) => page.getByRole("button", { name: /^(Settings$|Workspaces: )/ });

/** The page's address within the client. */
export function addressOf(page: Page): string {
  const { pathname, search } = new URL(page.url());
  return decodeURIComponent(pathname + search);
}
