import type { WebContents } from "electron";
import { createLogger } from "@/packages/log/logger";
import { runInPage } from "@/src/main/pages/run-in-page";

/** What the script of every app's page defines, once it has run. */
type AppWindow = Readonly<{ __vesk?: { updateToken?(token: string): void; ready?(): unknown } }>;

type Messages = Pick<Window, "alert" | "confirm" | "prompt">;
type MessageWindow = Messages & { __veskMessages?: Messages };

const log = createLogger("apps");

const TOKEN_ATTEMPTS = 250;
const TOKEN_RETRY_MS = 40;
export const TOKEN_CALL_MS = 1000;
const READY_TIMEOUT_MS = 20_000;
const SETTLE_MS = 3000;
/** How much longer the host waits than the page does, which answers in time unless it hangs. */
const ANSWER_MS = 1000;

/**
 * Keeps a page from showing and from taking clicks, while the client's page shows through. It is transparent rather
 * than hidden, so that what the app focuses while it mounts keeps the focus.
 */
export const VEIL_CSS = `
:root, :modal, :popover-open, ::backdrop { opacity: 0 !important; }
*, ::backdrop { pointer-events: none !important; }
:root, body { background: transparent !important; }
`;

/** Whether the document took the credential while it was still the current one. */
export async function handToken(
  contents: WebContents,
  token: string,
  current: () => boolean,
): Promise<boolean> {
  const script = `(${giveToken})(${JSON.stringify(token)})`;
  for (let attempt = 0; attempt < TOKEN_ATTEMPTS && current(); attempt++) {
    const answer = await runInPage(contents, script, TOKEN_CALL_MS);
    if (!current()) return false;
    if (answer === true) return true;
    await sleep(TOKEN_RETRY_MS);
  }
  return false;
}

/** Whether the app has mounted and can show. */
export async function waitReady(contents: WebContents): Promise<boolean> {
  const script = `(${askReady})(${READY_TIMEOUT_MS})`;
  return (await runInPage(contents, script, READY_TIMEOUT_MS + ANSWER_MS)) === true;
}

/** Waits until the page has drawn itself with its fonts, or has taken too long for that. */
export async function waitSettled(contents: WebContents): Promise<boolean> {
  return (await runInPage(contents, `(${settle})(${SETTLE_MS})`, SETTLE_MS + ANSWER_MS)) === true;
}

/** Whether the page can show now. One without a key was never veiled. */
export async function unveil(
  contents: WebContents,
  key: string | undefined,
  current: () => boolean,
): Promise<boolean> {
  if (key === undefined) return true;
  try {
    await contents.removeInsertedCSS(key);
    return true;
  } catch (error) {
    if (current()) log.error("An app's page could not be shown", { error });
    return false;
  }
}

/**
 * For a page that is in no window, and answers that it has heard. On a Mac its messages would stop the whole client until
 * somebody answers them.
 */
export const HOLD_MESSAGES = `(${holdMessages})()`;
export const ALLOW_MESSAGES = `(${allowMessages})()`;

export function sleep(ms: number): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, ms));
}

// These run in the app's page, so they use nothing of this module.

function giveToken(token: string): boolean {
  const { __vesk: app } = window as AppWindow;
  if (typeof app?.updateToken !== "function") return false;
  app.updateToken(token);
  return true;
}

async function askReady(timeoutMs: number): Promise<boolean> {
  const { __vesk: app } = window as AppWindow;
  if (typeof app?.ready !== "function") return false;
  const late = new Promise<false>((resolve) => setTimeout(resolve, timeoutMs, false));
  return Promise.race([Promise.resolve(app.ready()).then(() => true), late]);
}

function holdMessages(): boolean {
  const page: MessageWindow = window;
  const { alert, confirm, prompt } = page;
  page.__veskMessages = { alert, confirm, prompt };
  Object.assign(page, { alert: () => {}, confirm: () => false, prompt: () => null });
  return true;
}

function allowMessages(): void {
  const page: MessageWindow = window;
  Object.assign(page, page.__veskMessages);
}

function settle(timeoutMs: number): Promise<boolean> {
  return new Promise((resolve) => {
    setTimeout(resolve, timeoutMs, false);
    requestAnimationFrame(() => requestAnimationFrame(() => document.fonts.ready.then(() => resolve(true))));
  });
}
