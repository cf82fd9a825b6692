import { EventEmitter } from "node:events";
import { beforeEach, expect, test, vi } from "vitest";
import type { AuthSnapshot } from "@/packages/desktop-contract/shared-records";
import { configureLogging, consoleSink } from "@/packages/log/logger";
import { createMoment } from "@/src/main/lifecycle/moment";
import { routeLinks } from "./route-links";

const SCHEME = "example.vesk.phone://";
const objectId = "0123456789abcdef01234567";

let logged: { level: string; message: string }[];
beforeEach(() => {
  logged = [];
  configureLogging({ sinks: [{ write: (entry) => logged.push(entry) }], minimumLevel: "debug" });
  return () => configureLogging({ sinks: [consoleSink], minimumLevel: "debug" });
});

/** A run whose steps are noted in their order. */
function start({
  commandLine = [] as string[],
  isReady = true,
  isRelease = false,
  account = "signed-out",
  isQuitting = false,
} = {}) {
  const done: unknown[][] = [];
  const note =
    (...step: unknown[]) =>
    (...values: unknown[]) =>
      void done.push([...step, ...values.filter((value) => value !== undefined)]);
  const app = Object.assign(new EventEmitter(), {
    isReady: () => isReady,
    setAsDefaultProtocolClient: note("register"),
  });
  const page = { isDestroyed: () => false, send: note("page") };
  const changed = createMoment<[AuthSnapshot]>();
  const routed = routeLinks({
    app: app as never,
    isRelease,
    commandLine: ["/Vesk", "--flag", ...commandLine],
    account: { snapshot: () => ({ kind: account }) as AuthSnapshot, onChanged: changed.listen },
    mainWindow: { window: () => ({ webContents: page }) as never, showWindow: note("show") },
    intents: { openThread: note("thread"), openGroupLink: note("group"), openLink: note("link") },
    menuCommands: { pick: note("pick") },
    capture: { toggle: note("capture") },
    requests: { take: note("requests") },
    quit: {
      leavesToNextRun(link) {
        if (isQuitting) note("next run")(link);
        return isQuitting;
      },
    },
    openExternal: async (url) => {
      note("browser")(url);
      throw new Error(`Nothing opens ${url}`);
    },
  });
  const links = { ...routed, followAuth: changed.tell };
  const preventDefault = vi.fn();
  const hear = (name: string, ...values: unknown[]) => app.emit(name, { preventDefault }, ...values);
  return { done, links, hear, preventDefault };
}

const toMessage = ["thread", "lisbon", { messageId: "m1" }];

test("a thread link arrives from each of the system's ways", () => {
  const link = `${SCHEME}thread/lisbon?message=m1`;
  const { done, hear, preventDefault } = start({ commandLine: [link, `${SCHEME}home`] });
  hear("open-url", link);
  hear("second-instance", ["/Vesk", "--flag", link]);
  expect(done).toEqual(
    Array(3)
      .fill([toMessage, ["show", true]])
      .flat(),
  );
  expect(preventDefault).toHaveBeenCalledOnce();
});

test.each<[link: string, account: string, steps: unknown[][]]>([
  [
    "new-chat",
    "restoring",
    [
      ["show", true],
      ["pick", "new-chat"],
    ],
  ],
  ["new-chat", "signed-out", [["show", true]]],
  [
    "app/a1",
    "signed-out",
    [
      ["link", { kind: "app", appId: "a1" }],
      ["show", true],
    ],
  ],
  ["quick-capture", "signed-out", [["capture"]]],
  ["requests", "signed-out", [["requests"]]],
  [
    "google-connected/?code=1",
    "signed-out",
    [
      ["page", "duvo:oauth-callback", `${SCHEME}google-connected/?code=1`],
      ["show", true],
    ],
  ],
])("%s while %s", (link, account, steps) => {
  const { done, hear } = start({ account });
  hear("open-url", SCHEME + link);
  expect(done).toEqual(steps);
});

test("a second start without a link shows the window, and one with a link that is dropped doesn't", () => {
  const { done, hear } = start();
  hear("second-instance", ["/Vesk", `${SCHEME}thread/secret/secret?secret=1`]);
  expect(done).toEqual([]);
  expect(logged).toMatchObject([
    { level: "warning", message: "Dropped a link Vesk does not open", metadata: { host: "thread" } },
  ]);
  expect(JSON.stringify(logged)).not.toContain("secret");
  hear("second-instance", ["/Vesk", "vesk://home"]);
  expect(done).toEqual([["show", true]]);
});

test("a start at login is nobody's wish to see the running client", () => {
  const { done, hear } = start();
  hear("second-instance", ["/Vesk", "--opened-at-login"]);
  expect(done).toEqual([]);
});

test("a client that quits leaves links to the next run, but for those that no run opens", () => {
  const { done, hear } = start({ isQuitting: true });
  const links = ["new-chat", "quick-capture", "thread/lisbon", "thread/secret/secret"].map(
    (link) => SCHEME + link,
  );
  for (const link of links) hear("second-instance", ["/Vesk", link]);
  hear(
    "continue-activity",
    "com.apple.corespotlightitem",
    { kCSSearchableItemActivityIdentifier: "maya" },
    {},
  );
  const left = [...links.slice(0, 3), `${SCHEME}thread/maya`];
  expect(done).toEqual(left.map((link) => ["next run", link]));
});

test("a web link opens here or in the browser, and the log has no more than its host", async () => {
  const { done, links } = start();
  links.openWebLink(`https://vesk.example/thread/${objectId}`);
  expect(done.splice(0)).toEqual([
    ["thread", objectId, {}],
    ["show", true],
  ]);
  links.openWebLink("https://vesk.example/secret?secret");
  links.openWebLink("file://computer/secret");
  await expect.poll(() => logged).toHaveLength(3);
  expect(done).toEqual([["browser", "https://vesk.example/secret?secret"]]);
  expect(logged.map(({ message }) => message)).toEqual([
    "Passed a web link Vesk does not open to the browser",
    "Passed a web link Vesk does not open to the browser",
    "The browser did not open a web link",
  ]);
  expect(JSON.stringify(logged)).not.toContain("secret");
});

test("a chat that was found in the system's search opens, and other activities are left to the system", () => {
  const { done, hear, preventDefault } = start();
  hear(
    "continue-activity",
    "com.apple.corespotlightitem",
    { kCSSearchableItemActivityIdentifier: "lisbon" },
    {},
  );
  hear("continue-activity", "com.apple.corespotlightitem", {}, {});
  const webpageURL = `https://vesk.example/thread/${objectId}`;
  hear("continue-activity", "NSUserActivityTypeBrowsingWeb", {}, { webpageURL });
  expect(done.map(([step, id]) => [step, id])).toEqual([
    ...[
      ["thread", "lisbon"],
      ["show", true],
    ],
    ...[
      ["thread", objectId],
      ["show", true],
    ],
  ]);
  expect(preventDefault).toHaveBeenCalledTimes(3);
  hear("continue-activity", "example.other", {}, {});
  expect(preventDefault).toHaveBeenCalledTimes(3);
});

test.each([
  ["lisbon", ["thread", "lisbon", { notification: { messageId: "m1" } }]],
  ["workspace-studio", ["link", { kind: "workspace", workspaceId: "studio" }]],
])("a start from a push about %s opens it", (threadID, step) => {
  const { done, hear } = start({ isReady: false });
  hear("ready", { userInfo: { vesk: { threadID, messageID: "m1" } } });
  hear("ready", { userInfo: { vesk: { threadID, messageID: "m1" } } });
  expect(done).toEqual([step]);
});

test("a start for quick capture waits for the account, and leaves the focus where it is", () => {
  const { done, links } = start({ commandLine: [`${SCHEME}quick-capture`], isReady: false });
  expect(links.focusesAtLaunch()).toBe(false);
  for (const kind of ["restoring", "signed-out", "signed-out"] as const) links.followAuth({ kind });
  expect(done).toEqual([["capture"]]);
  expect(start({ commandLine: [`${SCHEME}requests`], isReady: false }).links.focusesAtLaunch()).toBe(false);
  expect(start({ commandLine: [`${SCHEME}home`], isReady: false }).links.focusesAtLaunch()).toBe(true);
});

test("only an installed client takes the system's links", () => {
  expect(start({ isRelease: true }).done).toEqual([["register", "example.vesk.phone"]]);
});
