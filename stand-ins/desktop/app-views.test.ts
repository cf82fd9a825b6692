/*
 * These tests hand functions to a host process, which runs them against its windows and views, and
 * compare the plain values that come back. One local server plays both the app's site and a
 * foreign one, depending on the name it is reached by. Each test starts its own host, but all
 * hosts use the same data folder, so the tests can't run side by side: they would share its
 * storage and the browser's lock.
 */
import { once } from "node:events";
import { readlink, rm } from "node:fs/promises";
import { createServer, type Server } from "node:http";
import type { AddressInfo } from "node:net";
import { join } from "node:path";
import { afterAll, beforeAll, expect, onTestFinished, test } from "vitest";
import { buildHost, type Host, startHost } from "./fixture/start-host";
import type { WebContents } from "./web-contents";

let folder: string;
let server: Server;
let site: string;
/**
 * Method and path of each request that reached the server, so that a test can show which ones
 * never did.
 */
const asked: string[] = [];

beforeAll(async () => {
  folder = await buildHost();
  server = createServer(({ method, url = "" }, response) => {
    asked.push(`${method} ${url}`);
    // The redirect leaves for the other name, which makes it foreign to the page. A zip can't be
    // displayed, so going to "/file" turns into a download.
    if (url === "/away") response.writeHead(302, { Location: `${otherSite()}/redirected` });
    else response.writeHead(200, { "Content-Type": url === "/file" ? "application/zip" : "text/html" });
    // The button covers x 20 to 80 and y 30 to 50. A click raises the stored count, and the body
    // is green whenever there is one, also after a new load.
    response.end(`<!doctype html><title>App</title>
      <style>body { margin: 0 } button { position: absolute; left: 20px; top: 30px; width: 60px; height: 20px }</style>
      <button onclick="localStorage.clicks = Number(localStorage.clicks ?? 0) + 1; show()"></button><input>
      <script>
        function show() { document.body.style.background = localStorage.clicks ? "rgb(0, 128, 0)" : "" }
        show();
      </script>`);
  }).listen(0, "127.0.0.1");
  // With port 0 the system picks a free one, so the address can be read only once the server
  // listens.
  await once(server, "listening");
  site = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});

afterAll(async () => {
  server.close();
  // close() by itself leaves open connections alone, and a browser may keep some.
  server.closeAllConnections();
  await rm(folder, { recursive: true, maxRetries: 10, retryDelay: 50 });
});

/** The same server under another name. */
const otherSite = () => site.replace("127.0.0.1", "localhost");

/**
 * The kill is for tests that fail before they quit their host. After an orderly end it has no
 * effect.
 */
async function start(): Promise<Host> {
  const host = startHost(folder, [`--user-data-dir=${join(folder, "data")}`]);
  onTestFinished(() => void host.process.kill("SIGKILL"));
  await host.notice();
  return host;
}

async function quit(host: Host): Promise<void> {
  host.process.kill("SIGTERM");
  expect(await host.exitCode).toBe(0);
}

test("a view shows over the window's page, takes what the person does there and keeps its storage", async () => {
  const host = await start();
  const seen = await host.run(async ({ BrowserWindow, nativeImage, WebContentsView, settle }, address) => {
    const window = new BrowserWindow({ width: 500, height: 400 });
    await window.loadURL("fixture://app/window");
    const inWindow = (code: string) => window.webContents.executeJavaScript(code);
    // Records what reaches the window's own page, to tell it from what the view over it takes.
    await inWindow(`heard = []; for (const type of ["mousedown", "click", "keydown"])
      addEventListener(type, () => heard.push(type))`);

    // The prefix "persist:" keeps the storage on disk, which the second start below relies on.
    const view = new WebContentsView({ webPreferences: { partition: "persist:apps" } });
    const app = view.webContents;
    const inputs: string[] = [];
    app.on("input-event", (_event, { type }) => inputs.push(type));
    window.contentView.addChildView(view);
    view.setBounds({ x: 100, y: 50, width: 200, height: 120 });
    await app.loadURL("about:blank");
    await app.loadURL(address);

    // Input goes to the session of the window's page, in the window's coordinates. Whether it
    // arrives in the view is thus part of the test.
    const { session } = await (window.webContents as unknown as WebContents).target;
    const press = (x: number, y: number) => {
      for (const type of ["mousePressed", "mouseReleased"] as const) {
        session.tell("Input.dispatchMouseEvent", { type, x, y, button: "left", clickCount: 1 });
      }
    };
    const type = (text: string) => {
      for (const key of text) {
        session.tell("Input.dispatchKeyEvent", { type: "keyDown", key, text: key });
        session.tell("Input.dispatchKeyEvent", { type: "keyUp", key });
      }
    };
    // The view begins at 100, 50, so this is 30, 40 in the app: on its button.
    press(130, 90);
    const clicks = await settle(() => app.executeJavaScript("localStorage.clicks"), "1");
    const colour = await settle(async () => {
      // For a part of it, the browser would lay the view out anew each time, which a busy one may never end.
      const { data } = await session.send("Page.captureScreenshot");
      const picture = nativeImage.createFromBuffer(Buffer.from(data, "base64"));
      // Four bytes a pixel, row by row: this is the pixel at 290, 160, which is 190, 110 in the
      // view and shows bare background.
      const start = (160 * picture.getSize().width + 290) * 4;
      return [...picture.toBitmap().subarray(start, start + 4)].join();
    }, "0,128,0,255");
    await app.executeJavaScript("document.querySelector('input').focus()");
    type("hi");
    const text = await settle(() => app.executeJavaScript("document.querySelector('input').value"), "hi");
    const ownFocus = await inWindow("document.hasFocus()");
    // Outside the view, so the focus returns to the window's page and the "x" goes there. Had the
    // first press or "hi" come through as well, more than three events would be heard.
    press(10, 10);
    type("x");
    const heard = await settle(() => inWindow("heard.join()"), "mousedown,click,keydown");
    // The app sees no bridge and is a top page of its own. Its opener is null, which join() turns
    // into nothing after the last comma.
    const world = await app.executeJavaScript("[typeof bridge, parent === window, opener].join()");
    // The press on the button and the first key. What follows depends on how many events a key
    // makes.
    return { clicks, colour, text, ownFocus, heard, world, inputs: inputs.slice(0, 3) };
  }, site);
  expect(seen).toEqual({
    clicks: "1",
    colour: "0,128,0,255",
    text: "hi",
    ownFocus: false,
    heard: "mousedown,click,keydown",
    world: "undefined,true,",
    inputs: ["mouseDown", "mouseUp", "rawKeyDown"],
  });
  await quit(host);

  // A new host on the same folder: the click must have outlived the first one.
  const next = await start();
  const kept = await next.run(async ({ session, WebContentsView }, address) => {
    const read = async () => {
      const { webContents: app } = new WebContentsView({ webPreferences: { partition: "persist:apps" } });
      await app.loadURL(address);
      return app.executeJavaScript("localStorage.clicks ?? 'none'");
    };
    const before = await read();
    await session.fromPartition("persist:apps").clearStorageData();
    return [before, await read()];
  }, site);
  expect(kept).toEqual(["1", "none"]);
  await quit(next);
});

test("a page that others have written goes, opens, saves and records only what the host lets it", async () => {
  const host = await start();
  const seen = await host.run(
    async ({ session, WebContentsView, settle }, address, elsewhere) => {
      const apps = session.fromPartition("persist:apps");
      apps.setPermissionCheckHandler(() => false);
      const events: string[] = [];
      apps.on("will-download", (event, item) => {
        events.push(`save ${new URL(item.getURL()).pathname}`);
        event.preventDefault();
      });
      const { webContents: app } = new WebContentsView({ webPreferences: { partition: "persist:apps" } });
      // Only the fetch below adds an answer here. The foreign form is a POST too, but is stopped
      // before it is sent.
      apps.webRequest.onCompleted(({ method, statusCode, webContentsId }) => {
        if (method === "POST") events.push(`answer ${statusCode} to ${webContentsId === app.id}`);
      });
      // Notes the attempt before it decides, so refused and permitted ones are both in the list.
      const confine = (event: Readonly<{ url: string; preventDefault(): void }>) => {
        events.push(`go ${new URL(event.url).pathname}`);
        if (!event.url.startsWith(address)) event.preventDefault();
      };
      app.on("will-navigate", confine);
      app.on("will-redirect", confine);
      app.setWindowOpenHandler(({ url }) => {
        events.push(`open ${new URL(url).pathname}`);
        return { action: "deny" };
      });
      await app.loadURL(address);

      // The second argument makes the code count as a person's action, so that the browser doesn't
      // block a popup for want of one.
      const inApp = (code: string) => app.executeJavaScript(code, true);
      // Waits until the events that the code causes are in, which keeps the list in order. The
      // closing 0 is the result, so that nobody waits for a promise such as that of fetch.
      const attempt = async (code: string, count = 1) => {
        const expected = events.length + count;
        await inApp(`${code}; 0`);
        await settle(() => events.length, expected);
      };
      await attempt(`location.href = "${elsewhere}/link"`);
      // The page stays when its navigation is refused, so this form is still there for the attempt
      // with a new window.
      await attempt(`document.body.insertAdjacentHTML("beforeend",
        '<form method="post" action="${elsewhere}/form"></form>'); document.forms[0].submit()`);
      // Two events: the way to "/away" is on the app's site and passes, then the redirect to the
      // other name is refused.
      await attempt(`location.href = "/away"`, 2);
      await attempt(`window.open("/popup")`);
      await attempt(`document.forms[0].target = "_blank"; document.forms[0].submit()`);
      await attempt(`location.href = "/file"`, 2);
      await attempt(`fetch("/note", { method: "POST" })`);
      const refusals = await inApp(`Promise.all([
        navigator.mediaDevices.getUserMedia({ audio: true }).catch(({ name }) => name),
        navigator.mediaDevices.getDisplayMedia().catch(({ name }) => name),
        Notification.requestPermission(),
        new Promise((resolve) => navigator.geolocation.getCurrentPosition(resolve, ({ code }) => resolve(code))),
      ])`);
      // Listens before the crash, or the event could be missed.
      const ended = new Promise((resolve) => app.once("render-process-gone", () => resolve(app.isCrashed())));
      const stayed = app.getURL();
      app.forcefullyCrashRenderer();
      return { events, refusals, stayed, hasEnded: await ended };
    },
    site,
    otherSite(),
  );
  expect(seen).toEqual({
    events: [
      "go /link",
      "go /form",
      "go /away",
      "go /redirected",
      "open /popup",
      "open /form",
      "go /file",
      "save /file",
      "answer 200 to true",
    ],
    refusals: ["NotAllowedError", "NotAllowedError", "denied", 1],
    stayed: `${site}/`,
    hasEnded: true,
  });
  // The refused addresses were not even asked for.
  expect(asked.filter((request) => /link|form|redirected|popup/.test(request))).toEqual([]);
  await quit(host);
});

test("an offscreen page is drawn into pictures, without what a style sheet hides", async () => {
  const host = await start();
  const seen = await host.run(async ({ BrowserWindow, settle }, address) => {
    const window = new BrowserWindow({
      width: 180,
      height: 160,
      show: false,
      transparent: true,
      webPreferences: { partition: "persist:apps", offscreen: true },
    });
    const page = window.webContents;
    let corner = "";
    // The last four bytes are the bottom right pixel, in the order blue, green, red, alpha: red is
    // 0,0,255,255 and full transparency 0,0,0,0.
    page.on("paint", (_event, _dirty, image) => {
      const { width, height } = image.getSize();
      corner = [width, height, ...image.toBitmap().subarray(-4)].join();
    });
    await page.loadURL(address);
    await page.executeJavaScript("document.body.style.background = 'red'");
    const veil = await page.insertCSS(":root, body { opacity: 0 !important; background: none !important }");
    // Still empty if no picture came before startPainting().
    const isDrawnUnasked = corner !== "";
    page.startPainting();
    const veiled = await settle(() => corner, "180,160,0,0,0,0");
    await page.removeInsertedCSS(veil);
    const shown = await settle(() => corner, "180,160,0,0,255,255");
    window.destroy();
    return { isDrawnUnasked, veiled, shown };
  }, site);
  expect(seen).toEqual({
    isDrawnUnasked: false,
    veiled: "180,160,0,0,0,0",
    shown: "180,160,0,0,255,255",
  });
  await quit(host);
});

test("of pages that close before they are open, the browser opens at most the one whose turn it is", async () => {
  const host = await start();
  const seen = await host.run(async ({ BrowserWindow, settle }, address) => {
    const open = () => {
      const window = new BrowserWindow({
        show: false,
        webPreferences: { partition: "persist:apps", offscreen: true },
      });
      // Loading fails for a window that is destroyed meanwhile. Uncaught, that would be an
      // unhandled rejection.
      return { window, loaded: window.loadURL(address).catch(() => {}) };
    };
    const first = open();
    await first.loaded;
    const { connection } = await (first.window.webContents as unknown as WebContents).target;
    let opened = 0;
    // Counts from here on, so the first page, already attached, is left out.
    connection.browser.on("Target.attachedToTarget", () => opened++);

    let ends = 0;
    const windows = Array.from({ length: 20 }, () => open().window);
    // By then the browser has been told to open the first.
    await new Promise(setImmediate);
    for (const window of windows) {
      window.webContents.on("destroyed", () => ends++);
      window.destroy();
    }
    // One more page after the twenty: once it has loaded, the browser has got past them.
    await open().loaded;
    const countPages = async () => {
      const { targetInfos } = await connection.browser.send("Target.getTargets");
      return targetInfos.filter(({ type }) => type === "page").length;
    };
    return { left: await settle(countPages, 2), opened, ends };
  }, site);
  // The first and the last page are left. Opened were the last and a single one of the twenty, yet
  // all twenty windows told of their end.
  expect(seen).toEqual({ left: 2, opened: 2, ends: 20 });
  await quit(host);
});

test("a browser that hangs ends soon after its killed host", async () => {
  const host = await start();
  await host.run(({ BrowserWindow }) => new BrowserWindow().loadURL("fixture://app/window"));
  // Chromium's lock is a link to the computer's name and the process id, as in "my-pc-4321". The
  // name may have hyphens itself, so the last part counts.
  const holder = await readlink(join(folder, "data", "SingletonLock"));
  const browser = Number(holder.split("-").at(-1));
  const isRunning = () => {
    try {
      // Signal 0 only asks whether the process exists, and throws when it doesn't.
      return process.kill(browser, 0);
    } catch {
      return false;
    }
  };
  onTestFinished(() => void (isRunning() && process.kill(browser, "SIGKILL")));
  // A stopped process handles no message and no closed connection, so it can't end by itself.
  process.kill(browser, "SIGSTOP");
  host.process.kill("SIGKILL");
  await expect.poll(isRunning).toBe(false);
});
