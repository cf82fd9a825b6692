import { rmSync } from "node:fs";
import { beforeEach, describe, expect, onTestFinished, test, vi } from "vitest";
import { APP_PRESS_EVENT } from "@/packages/desktop-contract/app-press";
import {
  AppDocument,
  BrowserWindow,
  type Field,
  Picture,
  runtime,
  TOO_LONG,
  WebContentsView,
} from "./testing/fake-runtime";
import { BOX, isClosed, settle, startApps } from "./testing/start-apps";

vi.mock("electron", async () => (await import("./testing/fake-runtime")).runtime);
vi.mock("node:fs", async (load) => {
  const real = await load<typeof import("node:fs")>();
  return { ...real, rmSync: vi.fn(real.rmSync) };
});

beforeEach(() => void vi.useFakeTimers());

const MINUTE_MS = 60_000;

describe("an app's document", () => {
  test("stays under its veil until it is ready, and reaches its place only when that lies on it", async () => {
    const { open, window, states } = startApps();
    window.webContents.zoom = 1.5;
    const { contents, view, place, setToken, viewId } = await open("diary");
    place(BOX);
    const page = contents.commit(new AppDocument(() => new Promise((resolve) => setTimeout(resolve, 5000))));
    expect(view.bounds).toEqual({ x: 1000, y: 30, width: 450, height: 300 });
    await settle();
    expect([view.bounds, view.radius]).toEqual([{ x: 15, y: 30, width: 450, height: 300 }, 12]);

    setToken("one");
    await vi.advanceTimersByTimeAsync(4900);
    expect([page.tokens, contents.sheets.size, states]).toEqual([["one"], 1, []]);
    await vi.advanceTimersByTimeAsync(200);
    expect(contents.sheets.size).toBe(0);
    expect(states).toEqual(["revealing", "ready"].map((state) => ({ viewId, state })));

    // Out of sight it stays beside the window, also when that grows, and leaves the keys to the page.
    contents.focus();
    place(BOX, false);
    expect(window.webContents.isFocused()).toBe(true);
    window.setBounds({ width: 1400 });
    expect([view.bounds, view.isVisible]).toEqual([{ x: 1400, y: 30, width: 450, height: 300 }, true]);
    place(null);
    expect(view.isVisible).toBe(false);
  });

  test("takes its credential late, and each renewed one without a reload", async () => {
    const { open } = startApps();
    const { contents, place, setToken, state } = await open("late");
    place(BOX);
    setToken("old");
    const page = contents.commit(new AppDocument(null));
    await vi.advanceTimersByTimeAsync(5000);
    setToken("new");
    page.boot();
    await vi.advanceTimersByTimeAsync(500);
    // The one that was still on its way doesn't follow the one that replaced it.
    expect([page.tokens, state()]).toEqual([["new"], "ready"]);
    setToken("renewed");
    await settle();
    expect([page.tokens, state()]).toEqual([["new", "renewed"], "ready"]);
  });

  test.each<[string, AppDocument, number, string]>([
    ["whose fonts never load shows all the same", slowFonts(), 3100, "ready"],
    ["that says it isn't ready fails", new AppDocument(() => Promise.reject()), 0, "failed"],
    ["that is never ready fails", new AppDocument(() => new Promise(() => {})), 20_100, "failed"],
    ["that never takes its credential fails", new AppDocument(null), 11_000, "failed"],
  ])("%s", async (_, document, waitMs, expected) => {
    const { show } = startApps();
    const { state } = await show("slow", {}, document);
    if (waitMs > 0) expect(state()).not.toBe(expected);
    await vi.advanceTimersByTimeAsync(waitMs);
    expect(state()).toBe(expected);
  });

  test("fails with its load, its process or its veil, but not with a load that was given up", async () => {
    const { open, show } = startApps();
    const away = await open("away");
    away.contents.emit("did-fail-load", {}, -3, "ERR_ABORTED", "", true);
    away.contents.emit("did-fail-load", {}, -105, "ERR_NAME_NOT_RESOLVED", "", false);
    expect(away.state()).toBeUndefined();
    away.contents.emit("did-fail-load", {}, -105, "ERR_NAME_NOT_RESOLVED", "", true);
    expect(away.state()).toBe("failed");

    const crashing = await show("crashing");
    crashing.contents.end("crashed");
    expect(crashing.state()).toBe("failed");

    const veiled = await open("veiled");
    veiled.contents.removesSheets = false;
    veiled.contents.commit();
    veiled.setToken("token");
    await vi.advanceTimersByTimeAsync(200);
    expect(veiled.state()).toBe("failed");
  });
});

describe("an app that changes", () => {
  const addressOf = (version: number) => `https://apps.example/diary?version=${version}`;

  async function startDiary() {
    const started = startApps();
    const app = await started.show("diary", { url: addressOf(1) });
    return {
      ...started,
      ...app,
      isOffered: () => started.states.at(-1)?.isOutdated === true,
      update(version: number, viewId = app.viewId) {
        const opening = { viewId, appId: "diary", url: addressOf(version) };
        started.apps.open(opening, started.window.asHost(), started.window.owner);
        return settle();
      },
    };
  }

  test.each(["rawKeyDown", "mouseDown"])(
    "is led to its new version at once, unless the person has done something there: %s",
    async (type) => {
      const { contents, update, isOffered } = await startDiary();
      contents.emit("input-event", {}, { type: "mouseMove" });
      await update(2);
      expect(contents.url).toBe(addressOf(2));
      contents.commit();
      await vi.advanceTimersByTimeAsync(200);

      contents.emit("input-event", {}, { type });
      await vi.advanceTimersByTimeAsync(MINUTE_MS);
      await update(3);
      expect([contents.url, isOffered()]).toEqual([addressOf(2), true]);
      // The assistant takes its change back, and makes another.
      await update(2);
      expect(isOffered()).toBe(false);
      await update(4);
      expect([contents.url, isOffered()]).toEqual([addressOf(2), true]);
      // The person wants it.
      await update(4);
      expect(contents.url).toBe(addressOf(4));
      contents.commit();
      await vi.advanceTimersByTimeAsync(200);
      await update(5);
      expect(contents.url).toBe(addressOf(5));
    },
  );

  test("comes back as the person left it, with the offer of its new version", async () => {
    const { contents, close, show, open, states, update } = await startDiary();
    contents.emit("input-event", {}, { type: "rawKeyDown" });
    const inOtherWindow = await show("diary", { url: addressOf(1) });
    close();
    inOtherWindow.close();
    const again = await open("diary", { url: addressOf(2) });
    expect(again.contents).toBe(contents);
    expect(states.at(-1)).toEqual({ viewId: again.viewId, state: "ready", isOutdated: true });
    await update(2, again.viewId);
    expect(contents.url).toBe(addressOf(2));
  });
});

test("an app gets the keys when its page hands them over, and two quick presses of Escape lead back", async () => {
  const { window, open, show } = startApps();
  const loading = await open("loading");
  loading.place({ ...BOX, takesKeys: true });
  const { contents, place } = await show("diary");
  const press = (key: string, ...types: string[]) => {
    for (const type of types) contents.emit("before-input-event", {}, { type, key });
  };
  const pressEscape = () => press("Escape", "keyDown", "keyUp");
  const hasLeft = () => {
    const { webContents: page } = window;
    const isBack = page.hasFocus;
    page.hasFocus = false;
    return isBack;
  };
  place({ ...BOX, takesKeys: true });
  expect([loading.contents.isFocused(), contents.isFocused()]).toEqual([false, true]);

  pressEscape();
  press("a", "keyDown", "keyUp");
  pressEscape();
  contents.emit("input-event", {}, { type: "mouseDown" });
  // Later, it closes something else in the app.
  await vi.advanceTimersByTimeAsync(1000);
  pressEscape();
  // A held key goes on in whichever page has the focus.
  press("Escape", "keyDown", "keyDown", "keyDown");
  expect(hasLeft()).toBe(false);
  press("Escape", "keyUp");
  expect(hasLeft()).toBe(true);
  pressEscape();
  expect(hasLeft()).toBe(false);
  // An input method takes this one.
  contents.emit("before-input-event", {}, { type: "keyDown", key: "Escape", isComposing: true });
  press("Escape", "keyUp");
  expect(hasLeft()).toBe(false);
});

test.each(["mouseDown", "touchStart"])("a page learns that somebody presses in its app: %s", async (type) => {
  const { window, show } = startApps();
  const { contents } = await show("diary");
  const run = vi.spyOn(window.webContents.mainFrame, "executeJavaScript");
  contents.emit("input-event", {}, { type });
  expect(run).toHaveBeenCalledExactlyOnceWith(expect.stringContaining(APP_PRESS_EVENT));
});

test("an app is heard only where a page has a place for it, and not from a window that was closed", async () => {
  const { apps, show, open } = startApps();
  const { contents, place, close } = await show("radio");
  const heard = [!contents.isMuted];
  // A menu over it is no reason to be silent.
  place(BOX, false);
  heard.push(!contents.isMuted);
  place(null);
  heard.push(!contents.isMuted);
  place(BOX);
  close();
  heard.push(!contents.isMuted);
  const again = await open("radio");
  again.place(BOX);
  heard.push(!contents.isMuted);
  for (const isAway of [true, false]) {
    apps.putAway(isAway);
    heard.push(!contents.isMuted);
  }
  expect(heard).toEqual([true, true, false, false, true, false, true]);
});

describe("a closed app", () => {
  test("comes back as it was, within ten minutes and at the same address", async () => {
    const { show, open, states, window } = startApps();
    const first = await show("diary");
    first.contents.focus();
    first.close();
    expect([window.shown.size, isClosed(first), window.webContents.isFocused()]).toEqual([0, false, true]);

    const again = await open("diary");
    expect(again.contents).toBe(first.contents);
    expect(states.at(-1)).toEqual({ viewId: again.viewId, state: "ready" });
    again.close();
    const moved = await open("diary", { url: "https://apps.example/diary?version=2" });
    expect([isClosed(first), moved.contents === first.contents]).toEqual([true, false]);

    const left = await show("left");
    left.close();
    await vi.advanceTimersByTimeAsync(9 * MINUTE_MS);
    expect(isClosed(left)).toBe(false);
    await vi.advanceTimersByTimeAsync(MINUTE_MS);
    expect(isClosed(left)).toBe(true);
  });

  test("shows no messages until it is opened again, and isn't kept over a reload", async () => {
    const { show, open } = startApps();
    const { contents, page, close } = await show("timer");
    close();
    page.alert("Time's up");
    const again = await open("timer");
    page.alert("Well done");
    expect(page.messages).toEqual(["Well done"]);
    again.close();
    contents.commit();
    expect(contents.isDestroyed()).toBe(true);
  });

  test("ends if it hangs, also when it has been opened again", async () => {
    const { show, open } = startApps();
    const [closed, reopened] = [await show("closed"), await show("reopened")];
    for (const { contents, close } of [closed, reopened]) {
      contents.mainFrame.executeJavaScript = () => new Promise(() => {});
      close();
    }
    const again = await open("reopened");
    expect(again.contents).toBe(reopened.contents);
    await vi.advanceTimersByTimeAsync(5000);
    // Its page then opens another view.
    expect([isClosed(closed), again.state()]).toEqual([true, "failed"]);
  });

  test("is kept only if it was ready, and only the last three", async () => {
    const { show, open } = startApps();
    const unready = await open("unready");
    unready.close();
    const widget = await show("widget", { widget: true });
    widget.close();
    const shown = [];
    for (const id of ["a", "b", "c", "d"]) {
      const app = await show(id);
      app.close();
      shown.push(app);
    }
    expect([unready, widget, ...shown].map(isClosed)).toEqual([true, true, true, false, false, false]);
  });

  test("loads anew after a purge of the cache, also if it was open meanwhile", async () => {
    const { apps, show } = startApps();
    const closed = await show("closed");
    closed.close();
    const open = await show("open");
    await apps.purgeCache();
    expect([isClosed(closed), isClosed(open), runtime.partition.cleared]).toEqual([true, false, ["cache"]]);
    open.close();
    expect(isClosed(open)).toBe(true);
  });
});

describe("an app that holds what somebody has typed", () => {
  const letter = (): Field => ({ type: "textarea", isConnected: true });

  test("is kept longest: for a day, or until the client ends if the text would be missed", async () => {
    const { apps, show, open, unsaved } = startApps();
    const [form, letterToAda, filter] = [await show("form"), await show("letter"), await show("filter")];
    const field = letter();
    const fields = new Map([
      [form, field],
      [letterToAda, letter()],
      [filter, { type: "text", isConnected: true }],
    ]);
    for (const [{ page, close }, typed] of fields) {
      page.enter(typed, "Dear Ada");
      await settle();
      close();
    }
    await apps.purgeCache();
    for (const id of ["a", "b", "c"]) (await show(id)).close();
    expect([form, letterToAda, filter].map(isClosed)).toEqual([false, false, false]);
    await vi.advanceTimersByTimeAsync(23 * 60 * MINUTE_MS);
    expect((await open("form")).contents).toBe(form.contents);
    expect([isClosed(filter), apps.holdTypedText()]).toEqual([false, true]);
    await vi.advanceTimersByTimeAsync(60 * MINUTE_MS);
    expect([isClosed(filter), apps.holdTypedText()]).toEqual([true, false]);
    expect([isClosed(letterToAda), apps.holdUnsavedText()]).toEqual([false, true]);
    field.value = "";
    await vi.advanceTimersByTimeAsync(1000);
    expect([apps.holdUnsavedText(), [...unsaved]]).toEqual([false, ["apps"]]);
  });

  test("stays loaded, however many others do too and whatever it has taken away from its page", async () => {
    const { show } = startApps();
    const letters: Awaited<ReturnType<typeof show>>[] = [];
    for (const id of ["ada", "ben", "cleo", "dan"]) {
      const page = new AppDocument();
      Reflect.deleteProperty(page, "WebSocket");
      const app = await show(id, {}, page);
      page.enter(letter(), "Dear friend");
      await settle();
      app.close();
      letters.push(app);
    }
    expect(letters.map(isClosed)).toEqual([false, false, false, false]);
  });

  test("isn't taken for stuck where its page is only busy", async () => {
    const { show } = startApps();
    const app = await show("letter");
    app.page.enter(letter(), "Dear Ada");
    await settle();
    const { mainFrame } = app.contents;
    const { executeJavaScript } = mainFrame;
    mainFrame.executeJavaScript = async (code) => {
      await new Promise((done) => setTimeout(done, 20_000));
      return executeJavaScript(code);
    };
    app.close();
    await vi.advanceTimersByTimeAsync(MINUTE_MS);
    expect(isClosed(app)).toBe(false);
  });

  type Played = Readonly<{ page: AppDocument; answer(method: string, statusCode: number): void }>;
  const inForm = (type: string): Field => ({ type, isConnected: true, form: {} });
  const write = ({ page }: Played, field = letter()) => page.enter(field, "Dear Ada");

  test.each<[what: string, act: (played: Played) => void, isUnsaved: boolean, isHeld: boolean]>([
    ["a letter", write, true, true],
    ["a form's field", (played) => write(played, inForm("email")), true, true],
    ["a filter", (played) => write(played, { type: "text", isConnected: true }), false, true],
    ["a number of a calculation", (played) => write(played, inForm("number")), false, true],
    ["a tick", ({ page }) => page.enter(inForm("checkbox"), "on", ""), false, false],
    ["what was pasted", ({ page }) => page.enter(letter(), "Dear Ada", "insertFromPaste"), false, true],
    [
      "a field that the app empties",
      (played) => {
        const field = inForm("text");
        write(played, field);
        field.value = "";
      },
      false,
      false,
    ],
    [
      "a form that was closed",
      (played) => {
        const field = letter();
        write(played, field);
        field.isConnected = false;
      },
      false,
      false,
    ],
    [
      "a form that was submitted",
      (played) => {
        write(played, inForm("text"));
        played.page.tell("submit");
      },
      false,
      true,
    ],
    [
      "a note that was stored",
      (played) => {
        write(played);
        new played.page.Storage().setItem("note", "Dear Ada");
      },
      false,
      true,
    ],
    [
      "a note for which the disk has no room",
      (played) => {
        write(played);
        expect(() => new played.page.Storage().setItem("note", TOO_LONG)).toThrow("quota");
      },
      true,
      true,
    ],
    [
      "a note that is written on",
      (played) => {
        const field = letter();
        write(played, field);
        new played.page.IDBObjectStore().put();
        write(played, field);
      },
      true,
      true,
    ],
    [
      "a note that was sent",
      (played) => {
        write(played);
        played.answer("POST", 201);
      },
      false,
      true,
    ],
    [
      "a note that a server refused",
      (played) => {
        write(played);
        played.answer("GET", 200);
        played.answer("PUT", 503);
      },
      true,
      true,
    ],
  ])("would lose it with the client, or not: %s", async (_what, act, isUnsaved, isHeld) => {
    const { apps, show, unsaved } = startApps();
    apps.warm();
    const { contents, page, close } = await show("diary");
    const answer = (method: string, statusCode: number) =>
      runtime.partition.complete({ method, statusCode, webContentsId: contents.id });
    act({ page, answer });
    await vi.advanceTimersByTimeAsync(1000);
    expect([unsaved.has("apps"), apps.holdTypedText()]).toEqual([isUnsaved, isHeld]);
    close();
    await apps.forget();
    expect(unsaved.has("apps")).toBe(false);
  });
});

test("an app opens a link outside once after each input, and never leaves its origin", async () => {
  const { show } = startApps();
  const { contents } = await show("links");
  const ask = (url: string) => expect(contents.open({ url })).toEqual({ action: "deny" });
  const press = (type = "mouseDown") => contents.emit("input-event", {}, { type });

  ask("https://one.example/");
  press("mouseMove");
  ask("https://two.example/");
  press();
  ask("https://three.example/");
  ask("https://four.example/");
  press("rawKeyDown");
  ask("https://apps.example/other");
  press();
  ask("file:///etc/passwd");
  press();
  await vi.advanceTimersByTimeAsync(5000);
  ask("https://late.example/");
  press();
  ask("mailto:maya@mail.example");
  expect(runtime.openedOutside).toEqual(["https://three.example/", "mailto:maya@mail.example"]);

  const leaves = (event: string, url: string) => {
    const preventDefault = vi.fn();
    contents.emit(event, { url, isMainFrame: true, preventDefault });
    return preventDefault.mock.calls.length === 0;
  };
  expect(leaves("will-navigate", "https://apps.example/next")).toBe(true);
  expect(leaves("will-navigate", "data:text/html,hello")).toBe(false);
  expect(leaves("will-redirect", "https://apps.example.evil.example/")).toBe(false);
});

test("a widget draws itself into pictures only while its page shows it", async () => {
  const { show, states } = startApps();
  const { contents, viewId, place } = await show("clock", { widget: true });
  expect([contents.isDrawing, contents.redraws]).toEqual([true, 1]);
  contents.emit("paint", {}, {}, new Picture());
  expect(states.at(-1)).toEqual({ viewId, state: "ready", image: "data:image/png;base64,360" });

  const reported = states.length;
  contents.emit("paint", {}, {}, new Picture(0));
  place(BOX, false);
  contents.emit("paint", {}, {}, new Picture());
  expect([contents.isDrawing, states.length]).toEqual([false, reported]);
});

test("a still picture shows a ready app in its place, as PNG unless that is too large", async () => {
  const { apps, show, open, window } = startApps();
  const { viewId, contents, place } = await show("diary");
  const capture = async () => (await apps.capture(viewId, window.owner))?.mimeType;
  const large = 9 * 1024 * 1024;
  expect(await capture()).toBe("image/png");
  contents.picture = new Picture(large);
  expect(await capture()).toBe("image/jpeg");
  contents.picture = new Picture(large, large);
  expect(await capture()).toBeUndefined();
  contents.picture = new Picture();
  place(BOX, false);
  expect(await capture()).toBeUndefined();
  place(BOX);
  contents.capturePage = () => new Promise(() => {});
  const late = capture();
  await vi.advanceTimersByTimeAsync(150);
  expect(await late).toBeUndefined();
  expect(await apps.capture((await open("new")).viewId, window.owner)).toBeNull();
});

test("a page reaches only what it opened, and takes that along when it goes", async () => {
  const { apps, show, open, window } = startApps();
  const other = new BrowserWindow();
  const { viewId, contents, page } = await show("diary");
  const loading = await open("loading");
  apps.setToken(viewId, "stolen", other.owner);
  apps.close(viewId, other.owner);
  apps.closeOwnedBy(other.owner);
  await settle();
  expect([page.tokens, window.shown.size, await apps.capture(viewId, other.owner)]).toEqual([
    ["token"],
    2,
    null,
  ]);

  const opening = { viewId, appId: "diary", url: "https://apps.example/diary" };
  expect(() => apps.open(opening, window.asHost(), window.owner)).toThrow("The app view is open");
  expect(() => apps.open({ ...opening, viewId: "b" }, null, window.owner)).toThrow("No window hosts the app");
  for (const url of ["http://apps.example:81/a", "https://maya:secret@apps.example/"]) {
    expect(() => apps.open({ ...opening, url }, window.asHost(), window.owner)).toThrow(
      /^Refused an app frame on https?:\/\/apps\.example(:81)?$/,
    );
  }

  apps.closeOwnedBy(window.owner);
  expect([window.shown.size, isClosed({ contents }), isClosed(loading)]).toEqual([0, false, true]);

  // The old document runs on until the next one is there.
  const late = await open("late");
  window.webContents.emit("did-navigate", {}, "https://client.example/");
  expect([window.shown.size, isClosed(late)]).toEqual([0, true]);
});

test("the next app takes the spare view, unless that has ended", async () => {
  const { apps, open } = startApps();
  apps.prewarm();
  apps.prewarm();
  const [spare] = WebContentsView.made;
  expect(WebContentsView.made).toHaveLength(1);
  const { contents } = await open("first");
  expect([contents, contents.url]).toEqual([spare?.webContents, "https://apps.example/first"]);

  apps.prewarm();
  const ended = WebContentsView.made.at(-1)?.webContents;
  ended?.end("crashed");
  expect(ended?.isDestroyed()).toBe(true);
  expect((await open("second")).contents).not.toBe(ended);
});

describe("the apps' storage", () => {
  test("is erased with all apps, and no app runs over what couldn't be erased", async () => {
    const { apps, show, open, eraseMark } = startApps();
    const before = await show("diary");
    runtime.partition.failure = new Error("The disk is busy");
    await expect(apps.forget()).rejects.toThrow("The apps' storage was not cleared");
    expect(isClosed(before)).toBe(true);
    runtime.partition.failure = undefined;
    await apps.purgeCache();
    const refused = await open("diary");
    expect([refused.state(), refused.contents.url]).toEqual(["failed", "about:blank"]);

    // The next run begins with what this one left.
    const next = startApps(eraseMark);
    const after = await next.open("diary");
    expect([runtime.partition.cleared, after.contents.url]).toEqual([
      ["storage", "cache"],
      "https://apps.example/diary",
    ]);
    startApps(eraseMark);
    await settle();
    expect(runtime.partition.cleared).toEqual([]);
  });

  test("waits for a person whom the service has signed out, but none of their apps runs on", async () => {
    const { apps, show, open, eraseMark } = startApps();
    const { partition } = runtime;
    const before = await show("diary");
    await apps.forget({ mayReturn: true });
    expect(isClosed(before)).toBe(true);
    expect((await open("diary")).contents.url).toBe("https://apps.example/diary");
    startApps(eraseMark);
    await settle();
    expect([partition.cleared, runtime.partition.cleared]).toEqual([[], []]);
  });

  test("is erased only after the last page has ended, unless one never does", async () => {
    const { apps, show } = startApps();
    const { contents, close } = await show("diary");
    const end = contents.close.bind(contents);
    contents.close = () => {};
    close();
    const erased = apps.forget();
    await vi.advanceTimersByTimeAsync(1000);
    expect(runtime.partition.cleared).toEqual([]);
    end();
    await erased;
    expect(runtime.partition.cleared).toEqual(["storage", "cache"]);

    const hanging = await show("hanging");
    hanging.contents.close = () => {};
    void apps.forget();
    await vi.advanceTimersByTimeAsync(5000);
    expect(runtime.partition.cleared).toHaveLength(4);
  });

  test("isn't erased again because another program held the mark for a moment", async () => {
    const { platform } = process;
    Object.defineProperty(process, "platform", { value: "win32" });
    onTestFinished(() => void Object.defineProperty(process, "platform", { value: platform }));
    const { apps, eraseMark } = startApps();
    vi.mocked(rmSync).mockImplementationOnce(() => {
      throw Object.assign(new Error("held"), { code: "EBUSY" });
    });
    await apps.forget();
    startApps(eraseMark);
    await settle();
    expect(runtime.partition.cleared).toEqual([]);
  });

  test("stays marked while a later erasure has yet to succeed", async () => {
    const { apps, eraseMark } = startApps();
    const erased = apps.forget();
    const again = apps.forget();
    await erased;
    runtime.partition.failure = new Error("The disk is busy");
    await expect(again).rejects.toThrow("The apps' storage was not cleared");
    startApps(eraseMark);
    await settle();
    expect(runtime.partition.cleared).toEqual(["storage", "cache"]);
  });

  test("is no worse for a cache that couldn't be emptied", async () => {
    const { apps, open } = startApps();
    runtime.partition.failure = new Error("The disk is busy");
    await expect(apps.purgeCache()).rejects.toThrow("The disk is busy");
    expect((await open("diary")).contents.url).toBe("https://apps.example/diary");
  });
});

function slowFonts(): AppDocument {
  const document = new AppDocument();
  document.fontsLoad = new Promise(() => {});
  return document;
}
