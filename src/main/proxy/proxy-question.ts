import { once } from "node:events";
import { app, BrowserWindow, type WebContents } from "electron";
import { createLogger } from "@/packages/log/logger";
import { copy } from "@/src/main/localization/copy";
import { attachContextMenu } from "@/src/main/menu/context-menu";
import type { TellOfCutOff } from "@/src/main/notifications/cut-off-notice";
import { confineNavigation } from "@/src/main/pages/confine-navigation";
import { escaped, hostPage } from "@/src/main/pages/host-page";
import type { MainWindow } from "@/src/main/windows/main-window";
import type { ProxyLogin, ProxyQuestion } from "./proxy-sign-in";

const log = createLogger("proxy");

export type AskingNeeds = Readonly<{
  mainWindow: Pick<MainWindow, "window" | "isShown">;
  tellOfCutOff?: TellOfCutOff | undefined;
}>;

const WIDTH = 400;
const USUAL_HEIGHT = 300;

/**
 * Asks in a window whose page comes from here and has no bridge: the client's own pages may still load, or wait for the
 * network themselves, and what is typed goes nowhere else.
 */
export async function askForProxyLogin(
  question: ProxyQuestion,
  { mainWindow, tellOfCutOff }: AskingNeeds,
): Promise<ProxyLogin | undefined> {
  const main = mainWindow.window();
  // A client that was opened at login must not take the keys from anybody. Until it may ask, no message reaches it.
  if (main && !mainWindow.isShown()) {
    tellOfCutOff?.({ title: app.getName(), body: copy["proxy.sign_in_to"]({ server: question.host }) });
    await once(main, "show");
  }
  const window = new BrowserWindow({
    width: WIDTH,
    height: USUAL_HEIGHT,
    useContentSize: true,
    show: false,
    title: app.getName(),
    autoHideMenuBar: true,
    resizable: false,
    minimizable: false,
    maximizable: false,
    fullscreenable: false,
    // At a start, the main window opens after it.
    alwaysOnTop: true,
    webPreferences: { sandbox: true, contextIsolation: true, nodeIntegration: false },
  });
  const page = window.webContents;
  page.setWindowOpenHandler(() => ({ action: "deny" }));
  confineNavigation(page, () => false);
  attachContextMenu(page, undefined, false);

  window.on("page-title-updated", (event) => event.preventDefault());

  // At a start it takes the focus, and would get the rest of the password.
  main?.once("show", () => main.once("focus", () => window.isDestroyed() || window.focus()));
  main?.once("closed", () => window.isDestroyed() || window.close());
  const closed = new Promise<undefined>((resolve) => window.once("closed", () => resolve(undefined)));
  const login = await Promise.race([closed, readAnswer(window, page, question)]);
  if (!window.isDestroyed()) window.destroy();
  return login;
}

async function readAnswer(window: BrowserWindow, page: WebContents, question: ProxyQuestion) {
  try {
    // Also after a reload from the menu, which ends what the page was asked before.
    const answer = new Promise((resolve) => {
      page.on("dom-ready", () => page.mainFrame.executeJavaScript(ANSWER).then(resolve, warnOfPage));
    });
    await window.loadURL(`data:text/html;charset=utf-8,${encodeURIComponent(questionPage(question))}`);
    const height = Number(await page.mainFrame.executeJavaScript("document.body.offsetHeight"));
    window.setContentSize(WIDTH, height);
    window.show();
    return (await answer) as ProxyLogin | undefined;
  } catch (error) {
    if (!window.isDestroyed()) log.error("Could not ask for the proxy's password", { error });
    return undefined;
  }
}

function warnOfPage(error: unknown): void {
  log.warning("The question for the proxy's password was cut off", { error });
}

const ANSWER = `new Promise((resolve) => {
  const [form] = document.forms;
  form.onsubmit = (event) => {
    event.preventDefault();
    resolve(Object.fromEntries(new FormData(form)));
  };
  form.cancel.onclick = () => resolve();
  onkeydown = ({ key }) => {
    if (key === "Escape") resolve();
  };
})`;

function questionPage({ host, refused }: ProxyQuestion): string {
  const username = escaped(refused?.username ?? "");
  return hostPage({
    title: app.getName(),
    style: STYLE,
    body: `<form>
<h1>${escaped(copy["proxy.sign_in_to"]({ server: host }))}</h1>
${refused ? `<p role="alert">${copy["proxy.refused"]}</p>` : ""}
<label>${copy["proxy.username"]}
<input name="username" dir="auto" value="${username}" required spellcheck="false" ${refused ? "" : "autofocus"}></label>
<label>${copy["proxy.password"]}
<input name="password" type="password" required ${refused ? "autofocus" : ""}></label>
<footer><button type="button" name="cancel">${copy["proxy.cancel"]}</button><button>${copy["proxy.sign_in"]}</button></footer>
</form>`,
  });
}

const STYLE = `
:root { --line: #d9d4cc; --field: #fff; --alert: #b3261e; }
@media (prefers-color-scheme: dark) { :root { --line: #45413b; --field: #262421; --alert: #ffb4ab; } }
body { margin: 0; background: var(--paper); color: var(--ink); font: 14px/1.4 system-ui, -apple-system, "Segoe UI", sans-serif; }
form { display: grid; gap: 14px; padding: 24px; }
h1, p { margin: 0; font-size: inherit; overflow-wrap: anywhere; }
h1 { font-size: 16px; font-weight: 600; }
p { color: var(--alert); }
label { display: grid; gap: 4px; color: var(--quiet); }
input, button { font: inherit; color: var(--ink); border: 1px solid var(--line); border-radius: 10px; background: var(--field); }
input { padding: 8px 10px; }
button { padding: 7px 16px; }
footer { display: flex; justify-content: end; gap: 8px; margin-top: 4px; }
button:last-child { border-color: var(--ink); background: var(--ink); color: var(--paper); }
:focus-visible { outline: 2px solid #5b98ec; outline-offset: 1px; }`;
