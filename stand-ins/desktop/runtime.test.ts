/*
 * Runs a built host as a process of its own and checks the desktop runtime from there down to the
 * pages. Most tests give host.run a function that works with the runtime's objects and brings back
 * a plain result to compare. Such functions use nothing from this module, so a path is handed in
 * as an argument. One host serves many tests in turn: handlers set in one stay for the next, while
 * its windows are destroyed before the result goes back.
 */
import { spawnSync } from "node:child_process";
import { readFile, rm, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { afterAll, beforeAll, expect, test } from "vitest";
import { buildHost, type Host, startHost } from "./fixture/start-host";

let folder: string;
let host: Host;

beforeAll(async () => {
  folder = await buildHost();
  host = startHost(folder, [`--user-data-dir=${join(folder, "data")}`]);
  // Takes the host's first notice. The second start further down expects its command line as the
  // next one, so this must not be left waiting.
  await host.notice();
});

afterAll(async () => {
  host.process.kill();
  await host.exitCode;
  await rm(folder, { recursive: true });
});

test("values cross between page and host as they are, and a host's failure as its message", async () => {
  const seen = await host.run(async ({ BrowserWindow, ipcMain, preload }) => {
    const received: unknown[] = [];
    ipcMain.handle("echo", ({ senderFrame }, ...values) => {
      received.push(
        senderFrame?.url,
        values.length,
        values[1] === undefined,
        values[2] instanceof Uint8Array,
      );
      return values;
    });
    ipcMain.handle("fail", () => {
      throw new Error("no luck");
    });
    const window = new BrowserWindow({ webPreferences: { preload, additionalArguments: ["--kind=main"] } });
    await window.loadURL("fixture://app/values");
    const inPage = (code: string) => window.webContents.executeJavaScript(code);
    // Plain JSON would turn the date into a string, and undefined and NaN into null. The page
    // therefore checks each echoed value by itself, and the bytes come back as "1,255".
    const answer = await inPage(`
      bridge.ask("echo", { $: 1, when: new Date(5) }, undefined, new Uint8Array([1, 255]), NaN)
        .then(([record, none, bytes, number]) =>
          [record.$, record.when.getTime(), none === undefined, bytes.join(), Number.isNaN(number)])`);
    // The calls fail at three places: in the handler, for want of one, and before sending, since a
    // function can't be cloned. The last never reaches the echo handler, or received would hold
    // more than four entries.
    const failures = await inPage(`Promise.all(
      [bridge.ask("fail"), bridge.ask("nobody"), bridge.ask("echo", () => {})]
        .map((call) => call.then(String, ({ message }) => message)))`);
    // Not awaited yet, because the promise settles only with the message sent below. The listener
    // must be asked for before that, or the news would pass unheard.
    const heard = inPage(`new Promise((resolve) => bridge.listen("news", (...values) => resolve(values)))`);
    window.webContents.send("news", "hello", [2]);
    const pageArguments = await inPage("bridge.pageArguments");
    const result = { received, answer, failures, heard: await heard, pageArguments };
    window.destroy();
    return result;
  });
  expect(seen).toEqual({
    received: ["fixture://app/values", 4, true, true],
    answer: [1, 5, true, "1,255", true],
    failures: [
      "Error invoking remote method 'fail': Error: no luck",
      "Error invoking remote method 'nobody': Error: No handler registered for 'nobody'",
      "An object could not be cloned.",
    ],
    heard: ["hello", [2]],
    pageArguments: ["--kind=main"],
  });
});

test("the host decides where a page goes and what it opens", async () => {
  const seen = await host.run(async ({ BrowserWindow, settle }) => {
    const window = new BrowserWindow({ width: 900, height: 700 });
    const page = window.webContents;
    const asked: string[] = [];
    page.on("will-navigate", (event) => {
      asked.push(`go ${event.url}`);
      if (!event.url.startsWith("fixture:")) event.preventDefault();
    });
    page.setWindowOpenHandler(({ url, frameName }) => {
      asked.push(`open ${url}`);
      const overrideBrowserWindowOptions = { width: 300, height: 200 };
      // Only the window named "small" may open, and the page later finds its 300 by 200. Every
      // other request is denied, which window.open shows the page as null.
      return frameName === "small" ? { action: "allow", overrideBrowserWindowOptions } : { action: "deny" };
    });
    await window.loadURL("fixture://app/start");
    // The second argument runs the code as if the person had just pressed something, which
    // browsers want before a page may open a window.
    const inPage = (code: string) => page.executeJavaScript(code, true);
    const click = (attributes: string) =>
      inPage(`document.body.insertAdjacentHTML("beforeend", '<a ${attributes}>link</a>');
        document.body.lastChild.click()`);

    await click('href="http://outside.test/"');
    await click('href="mailto:someone@outside.test"');
    await click('href="http://outside.test/new" target="_blank"');
    const refused = await inPage(`window.open("http://outside.test/popup") === null`);
    // Two links, one link for a new window and one window.open make four questions. The address is
    // read only when all of them are in.
    await settle(() => asked.length, 4);
    const stayed = page.getURL();

    // What a page opens on its own origin it may draw into, and takes along when it closes.
    await inPage(`small = window.open("about:blank", "small"); small.document.body.innerHTML = "drawn"; 0`);
    await settle(() => BrowserWindow.getAllWindows().length, 2);
    const opened = BrowserWindow.getAllWindows().find((other) => other !== window);
    // Text and size are read as one string, "drawn" + 300 + "x" + 200, and asked for again until
    // it fits.
    const small = await settle(
      () => opened?.webContents.executeJavaScript(`document.body.innerHTML + innerWidth + "x" + innerHeight`),
      "drawn300x200",
    );
    const isOpener = opened?.webContents.opener === page.mainFrame;

    // Listens before the click, since the load could otherwise finish unnoticed.
    const arrived = new Promise<void>((resolve) => page.once("did-finish-load", () => resolve()));
    await click('href="/next"');
    await arrived;
    const result = { asked, refused, stayed, small, isOpener, left: page.getURL() };
    window.destroy();
    // Only the opener was destroyed, so a count of 0 shows that the small window went with it.
    return { ...result, others: await settle(() => BrowserWindow.getAllWindows().length, 0) };
  });
  expect(seen).toEqual({
    asked: [
      "go http://outside.test/",
      "go mailto:someone@outside.test",
      "open http://outside.test/new",
      "open http://outside.test/popup",
      "open about:blank",
      "go fixture://app/next",
    ],
    refused: true,
    stayed: "fixture://app/start",
    small: "drawn300x200",
    isOpener: true,
    left: "fixture://app/next",
    others: 0,
  });
});

test("a page sees its window's size, focus, zoom and colour scheme", async () => {
  const seen = await host.run(async ({ BrowserWindow, nativeTheme, settle }) => {
    const window = new BrowserWindow({ width: 900, height: 700, show: false });
    const page = window.webContents;
    // Changes reach the page some time after the host makes them, so the state is asked for until
    // it matches. A mismatch throws inside the host and names both states, which tells the step
    // that went wrong.
    const expectInPage = async (expected: string) => {
      const scheme = `matchMedia("(prefers-color-scheme: dark)").matches ? "dark" : "light"`;
      const focus = `document.hasFocus() ? "focused" : "behind"`;
      const state = `[innerWidth, innerHeight, document.visibilityState, ${focus}, ${scheme}].join(" ")`;
      const value = await settle(() => page.executeJavaScript(state), expected);
      if (value !== expected) throw new Error(`The page has ${value} instead of ${expected}`);
    };
    await window.loadURL("fixture://app/window");
    // A window that was made hidden still counts as visible to its page, but has no focus. Only
    // hide, near the end, makes the page hidden.
    await expectInPage("900 700 visible behind light");
    window.show();
    nativeTheme.themeSource = "dark";
    await expectInPage("900 700 visible focused dark");
    nativeTheme.themeSource = "system";
    page.setZoomFactor(1.25);
    window.setSize(1000, 500);
    // At a zoom of 1.25 the page counts fewer, larger pixels: 1000 / 1.25 = 800 and 500 / 1.25 =
    // 400.
    await expectInPage("800 400 visible focused light");
    page.setZoomFactor(1);
    window.setFullScreen(true);
    // The listener is added after the call, so this relies on the event not being sent within
    // setFullScreen itself.
    await new Promise<void>((resolve) => window.once("enter-full-screen", () => resolve()));
    await expectInPage("1600 1000 visible focused light");
    window.hide();
    await expectInPage("1600 1000 hidden behind light");
    // The normal bounds keep the size from before full screen, so the width is the 1000 set above
    // and not 1600.
    const { width } = window.getNormalBounds();
    window.destroy();
    return width;
  });
  expect(seen).toBe(1000);
});

test("where a press moves the window, whatever lies there hears nothing of it", async () => {
  const seen = await host.run(async ({ BrowserWindow, settle }) => {
    const window = new BrowserWindow({ width: 400, height: 300 });
    const page = window.webContents;
    await window.loadURL("fixture://app/press");
    // The header drags the window over y 0 to 40, and its pseudo-element hangs below it, over y 40
    // to 60. With pointer-events: none the browser alone would let presses through to the first
    // button, at x 0 to 100. The second, at x 100 to 200, is cut out of the drag area by no-drag.
    await page.executeJavaScript(`
      document.head.insertAdjacentHTML("beforeend", \`<style>
        header { position: fixed; inset: 0 0 auto; height: 40px; app-region: drag; pointer-events: none }
        header::before { content: ""; position: absolute; inset: 40px 0 -20px }
        button { position: fixed; inset: 0 auto; width: 100px }
        button + button { left: 100px; app-region: no-drag }
      </style>\`);
      document.body.innerHTML = "<header></header><button></button><button></button>";
      presses = [];
      addEventListener("click", ({ clientX, clientY }) => presses.push(clientX + " " + clientY)); 0`);
    const press = (x: number, y: number) => {
      for (const type of ["mousePressed", "mouseReleased"]) {
        const details = { type, x, y, button: "left", clickCount: 1 };
        (page as unknown as { tell(command: string, details: object): void }).tell(
          "Input.dispatchMouseEvent",
          details,
        );
      }
    };
    // The first two presses fall in the header and in the strip below it and must not be heard.
    // The third lies on the no-drag button, the fourth below the strip.
    press(50, 20);
    press(50, 50);
    press(150, 20);
    press(50, 70);
    // The swallowed presses were sent first, so one that slipped through would stand at the front
    // of the list and spoil the match.
    const presses = await settle(() => page.executeJavaScript("presses.join()"), "150 20,50 70");
    window.destroy();
    return presses;
  });
  expect(seen).toBe("150 20,50 70");
});

test("the host hears of a page that hangs or crashes, and can load it again", async () => {
  const seen = await host.run(async ({ BrowserWindow }) => {
    const window = new BrowserWindow();
    const page = window.webContents;
    const events: string[] = [];
    // The listener is added only when next is called, so an event sent earlier would be missed and
    // leave the test waiting.
    const next = (emitter: NodeJS.EventEmitter, name: string) =>
      new Promise<void>((resolve) => {
        emitter.once(name, () => {
          events.push(name);
          resolve();
        });
      });
    await window.loadURL("fixture://app/fragile");
    (page as unknown as { hang(milliseconds: number): void }).hang(300);
    await next(window, "unresponsive");
    await next(window, "responsive");

    // The page is still busy when it is crashed, so this also covers the end of a page that
    // couldn't answer.
    (page as unknown as { hang(milliseconds: number): void }).hang(60_000);
    page.forcefullyCrashRenderer();
    await next(page, "render-process-gone");
    events.push(`crashed ${page.isCrashed()}`);
    page.reload();
    await next(page, "did-finish-load");
    events.push(`crashed ${page.isCrashed()}`, await page.executeJavaScript("document.title"));
    window.destroy();
    return events;
  });
  expect(seen).toEqual([
    "unresponsive",
    "responsive",
    "render-process-gone",
    "crashed true",
    "did-finish-load",
    "crashed false",
    "fragile",
  ]);
});

test("a page runs the host's script only with all its pictures, and its main frame at once", async () => {
  const first = await host.run(async ({ BrowserWindow }) => {
    const window = new BrowserWindow();
    const page = window.webContents;
    // Not awaited, since loadURL settles only when the page has loaded in full, and the test needs
    // the time before that.
    void window.loadURL("fixture://app/slow");
    await new Promise<void>((resolve) => page.once("dom-ready", () => resolve()));
    // The page is asked first and its frame second, so the frame can't win the race merely by
    // being asked earlier.
    const answers = [page, page.mainFrame].map((each) => each.executeJavaScript("document.readyState"));
    const order = answers.map((answer, index) => answer.then(() => ["page", "frame"][index]));
    const answered = await Promise.race(order);
    window.destroy();
    return answered;
  });
  expect(first).toBe("frame");
});

test("the host says where downloads go and what a page may record", async () => {
  const path = join(folder, "saved.txt");
  const seen = await host.run(async ({ BrowserWindow, preload, session, settle }, savePath) => {
    const downloads: string[] = [];
    session.defaultSession.on("will-download", (_event, item) => {
      item.setSavePath(savePath);
      item.once("done", (_done, state) => downloads.push(`${item.getURL()} ${state}`));
    });
    session.defaultSession.setPermissionRequestHandler((_page, permission, answer, details) => {
      // Sound alone is granted. With a camera as well the joined types are more than "audio", so
      // the request is refused whole.
      answer(permission === "media" && "mediaTypes" in details && details.mediaTypes?.join() === "audio");
    });
    const window = new BrowserWindow({ webPreferences: { preload } });
    await window.loadURL("fixture://app/start");
    // Another origin, where the browser would follow the link instead.
    for (const url of ["fixture://app/own", "fixture://files/other", "fixture://files/missing"]) {
      const count = downloads.length;
      window.webContents.downloadURL(url);
      // Each download has to end before the next begins, which fixes the order of the list and
      // lets all three share one path.
      await settle(() => downloads.length, count + 1);
    }
    const record = (constraints: string) =>
      window.webContents.executeJavaScript(
        `navigator.mediaDevices.getUserMedia(${constraints}).then(() => "granted", ({ name }) => name)`,
      );
    const media = [await record("{ audio: true }"), await record("{ audio: true, video: true }")];
    const result = { downloads, media, address: window.webContents.getURL() };
    window.destroy();
    return result;
  }, path);
  expect(seen).toEqual({
    downloads: [
      "fixture://app/own completed",
      "fixture://files/other completed",
      "fixture://files/missing interrupted",
    ],
    media: ["granted", "NotAllowedError"],
    address: "fixture://app/start",
  });
  // The second download replaced the first, and the missing third left the file alone.
  expect(await readFile(path, "utf8")).toContain("<h1>other</h1>");
});

test("a page records the window that the host has chosen, and its camera moves", async () => {
  // What the person allows in the system's settings.
  await writeFile(join(folder, "data", "privacy.json"), JSON.stringify({ screen: "allowed" }));
  const seen = await host.run(async ({ BrowserWindow, desktopCapturer, preload, session }) => {
    const { defaultSession } = session;
    // Replaces the handler of the test before, which would still refuse the camera on this shared
    // session.
    defaultSession.setPermissionRequestHandler((_page, _permission, answer) => answer(true));
    const window = new BrowserWindow({ webPreferences: { preload } });
    await window.loadURL("fixture://app/start");
    const [source] = await desktopCapturer.getSources({ types: ["window"], fetchWindowIcons: true });
    // A source is given only to this window's main frame and only after a press. Null refuses,
    // which the page sees as NotAllowedError.
    defaultSession.setDisplayMediaRequestHandler(({ frame, userGesture }, answer) => {
      const isPage = frame === window.webContents.mainFrame;
      answer(isPage && userGesture && source ? { video: source } : null);
    });
    // The video is muted because browsers may let a page play sound only after a press. Its first
    // frame is drawn small and turned into text, then compared with later ones until one differs,
    // so a still picture would never get past the loop.
    const record = (request: string, hasPressed: boolean) =>
      window.webContents.executeJavaScript(
        `navigator.mediaDevices.${request}.then(async (stream) => {
          const video = Object.assign(document.createElement("video"), { muted: true, srcObject: stream });
          const nextFrame = () => new Promise((resolve) => video.requestVideoFrameCallback(resolve));
          const picture = async () => {
            await nextFrame();
            const canvas = Object.assign(document.createElement("canvas"), { width: 64, height: 48 });
            canvas.getContext("2d").drawImage(video, 0, 0, 64, 48);
            return canvas.toDataURL();
          };
          void video.play();
          const first = await picture();
          while (first === await picture());
          return video.videoWidth + "x" + video.videoHeight;
        }, ({ name }) => name)`,
        hasPressed,
      );
    const result = {
      thumbnail: source?.thumbnail.getSize(),
      hasIcon: source?.appIcon.isEmpty() === false,
      unasked: await record("getDisplayMedia()", false),
      screen: await record("getDisplayMedia()", true),
      camera: await record("getUserMedia({ video: true, audio: true })", false),
    };
    window.destroy();
    return result;
  });
  // 1440 by 900 shrunk to a width of 150 gives a height of 900 * 150 / 1440 = 93.75, rounded to
  // 94.
  expect(seen).toEqual({
    thumbnail: { width: 150, height: 94 },
    hasIcon: true,
    unasked: "NotAllowedError",
    screen: "1440x900",
    camera: "640x480",
  });
});

test("a second start hands its command line over", async () => {
  const data = `--user-data-dir=${join(folder, "data")}`;
  // The same data folder makes this a second start of the running client rather than a client of
  // its own.
  const second = startHost(folder, [data, "fixture://link"]);
  expect(await second.exitCode).toBe(0);
  expect(await host.notice()).toEqual({ secondStart: ["--headless", data, "fixture://link"] });
});

test("nothing is left of a host that was killed, and its data serve the next one at once", async () => {
  const data = join(folder, "killed");
  const killed = startHost(folder, [`--user-data-dir=${data}`]);
  await killed.notice();
  await killed.run(({ BrowserWindow }) => new BrowserWindow().loadURL("fixture://app/"));
  // SIGKILL can't be caught, so the host gets no chance to close its browser. The next one starts
  // without waiting, on the same data.
  killed.process.kill("SIGKILL");

  const next = startHost(folder, [`--user-data-dir=${data}`]);
  await next.notice();
  await next.run(({ BrowserWindow }) => new BrowserWindow().loadURL("fixture://app/"));
  next.process.kill("SIGTERM");
  expect(await next.exitCode).toBe(0);
  // pgrep -f looks through whole command lines, so empty output means that no process started with
  // this folder is left. That holds only after the exit awaited above.
  expect(spawnSync("pgrep", ["-f", data]).stdout.toString()).toBe("");
});

test("a browser that can't start gives one clear sentence", () => {
  // A data folder of its own keeps this start from handing its arguments to the shared host and
  // ending with 0.
  const start = (VESK_BROWSER: string) =>
    spawnSync(process.execPath, [join(folder, "host.mjs"), `--user-data-dir=${join(folder, "none")}`], {
      env: { ...process.env, VESK_BROWSER },
      encoding: "utf8",
    });
  expect(start("/no/such/browser")).toMatchObject({
    status: 1,
    stderr: "Chromium could not start: spawn /no/such/browser ENOENT\n",
  });
});
