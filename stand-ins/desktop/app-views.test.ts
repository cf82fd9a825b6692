import { once } from "node:events";
import { rm } from "node:fs/promises";
import { createServer, type Server } from "node:http";
import type { AddressInfo } from "node:net";
import { join } from "node:path";
import { afterAll, beforeAll, expect, test } from "vitest";
import { buildHost, type Host, startHost } from "./fixture/start-host";

let folder: string;
let server: Server;
let site: string;
const asked: string[] = [];

beforeAll(async () => {
  folder = await buildHost();
  server = createServer(({ method, url = "" }, response) => {
    asked.push(`${method} ${url}`);
    if (url === "/away") response.writeHead(302, { Location: site.replace("127.0.0.1", "localhost") });
    else response.writeHead(200, { "Content-Type": url === "/file" ? "application/zip" : "text/html" });
    response.end(`<!doctype html><title>App</title>
      <style>body { margin: 0 } button { position: absolute; left: 20px; top: 30px; width: 60px; height: 20px }</style>
      <button onclick="localStorage.clicks = Number(localStorage.clicks ?? 0) + 1; show()"></button><input>
      <script>
        function show() { document.body.style.background = localStorage.clicks ? "rgb(0, 128, 0)" : "" }
        show();
      </script>`);
  }).listen(0, "127.0.0.1");
  await once(server, "listening");
  site = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});

afterAll(async () => {
  server.close();
  server.closeAllConnections();
  await rm(folder, { recursive: true, maxRetries: 10, retryDelay: 50 });
});

async function start(): Promise<Host> {
  const host = startHost(folder, [`--user-data-dir=${join(folder, "data")}`]);
  await host.notice();
  return host;
}

async function quit(host: Host): Promise<void> {
  host.process.kill("SIGTERM");
  expect(await host.exitCode).toBe(0);
}

test("a view shows over the window's page, takes what the person does there and keeps its storage", async () => {
  const host = await start();
  const seen = await host.run(async ({ BrowserWindow, WebContentsView, settle }, address) => {
    const window = new BrowserWindow({ width: 500, height: 400 });
    await window.loadURL("fixture://app/window");
    const inWindow = (code: string) => window.webContents.executeJavaScript(code);
    await inWindow(`heard = []; for (const type of ["mousedown", "click", "keydown"])
      addEventListener(type, () => heard.push(type))`);

    const view = new WebContentsView({ webPreferences: { partition: "persist:apps" } });
    const app = view.webContents;
    const inputs: string[] = [];
    app.on("input-event", (_event, { type }) => inputs.push(type));
    window.contentView.addChildView(view);
    view.setBounds({ x: 100, y: 50, width: 200, height: 120 });
    await app.loadURL("about:blank");
    await app.loadURL(address);

    const { tell } = window.webContents as unknown as { tell(method: string, parameters: object): void };
    const press = (x: number, y: number) => {
      for (const type of ["mousePressed", "mouseReleased"]) {
        tell.call(window.webContents, "Input.dispatchMouseEvent", {
          type,
          x,
          y,
          button: "left",
          clickCount: 1,
        });
      }
    };
    const type = (text: string) => {
      for (const key of text) {
        for (const type of ["keyDown", "keyUp"]) {
          tell.call(window.webContents, "Input.dispatchKeyEvent", {
            type,
            key,
            text: type === "keyDown" ? key : "",
          });
        }
      }
    };
    press(130, 90);
    const clicks = await settle(() => app.executeJavaScript("localStorage.clicks"), "1");
    // The window's page shows the click as well, whatever it lets its own scripts see.
    const green = [0, 128, 0, 255].join();
    const colour = await settle(async () => {
      const bitmap = (await app.capturePage()).toBitmap();
      return [...bitmap.subarray(-4)].join();
    }, green);
    await app.executeJavaScript("document.querySelector('input').focus()");
    type("hi");
    const text = await settle(() => app.executeJavaScript("document.querySelector('input').value"), "hi");
    const ownFocus = await inWindow("document.hasFocus()");
    press(10, 10);
    type("x");
    const heard = await settle(() => inWindow("heard.join()"), "mousedown,click,keydown");
    const world = await app.executeJavaScript("[typeof bridge, parent === window, opener].join()");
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
