/*
 * Runs the settings against the page's localStorage and checks what survives a new page, another
 * window, an account switch, unreadable text and a failed write. Settings read storage when they
 * are created, so a test stores its text first and then opens them; creating them a second time
 * stands for a new page. A hidden frame plays the other window. Storage and spies are shared by
 * the whole file, so both are reset after each test.
 */
import { afterEach, describe, expect, onTestFinished, test, vi } from "vitest";
import type { AppearanceMode } from "@/packages/desktop-contract/window";
import { consoleSink } from "@/packages/log/logger";
import { createAppearanceSetting } from "./appearance-setting";
import { createDesktopSettings, DEFAULT_NOTIFICATION_SETTINGS } from "./desktop-settings";
import { desktopMcpSetting, desktopSourcesSetting, pendingWorkspaceToolsSetting } from "./device-records";
import { createEmojiUsage } from "./emoji-usage";
import { bringOutPersonalSettings } from "./personal-settings";
import { createPreferences } from "./preferences";

/**
 * The members stand in another order than in the stored keys, so the keys spelled out below also
 * show that the order of the object passed in doesn't matter.
 */
const ACCOUNT = { profileId: "p1", authUid: "u1", environment: "https://api/ project" };

const openPreferences = async () => createPreferences(await createAppearanceSetting());

/** What it writes reaches this page as another window's change. */
function otherWindowStorage(): Storage {
  // A storage event goes to the other documents of the same origin, never to the one that wrote. A
  // write through the frame's own storage therefore fires the event on this page.
  const frame = document.body.appendChild(document.createElement("iframe"));
  onTestFinished(() => frame.remove());
  if (!frame.contentWindow) throw new Error("The frame has no window");
  return frame.contentWindow.localStorage;
}

const fillStorage = () =>
  vi.spyOn(Storage.prototype, "setItem").mockImplementation(() => {
    // Only writing fails. Reading goes on, so what was stored earlier can still be compared.
    throw new DOMException("Full", "QuotaExceededError");
  });

afterEach(() => {
  vi.restoreAllMocks();
  // `Object.keys` lists the keys before the first removal, so none is skipped as the storage
  // shrinks.
  for (const key of Object.keys(localStorage)) if (key.startsWith("duvo")) localStorage.removeItem(key);
});

test("the next account starts with settings of its own, and the last one finds its again", async () => {
  const { chatListLayout, openWidgets, callSounds } = await openPreferences();
  const { notificationSettings } = createDesktopSettings();
  const emoji = createEmojiUsage();
  const chosen = () => [
    notificationSettings.getSnapshot().preview,
    chatListLayout.getSnapshot().show,
    openWidgets.getSnapshot(),
    callSounds.getSnapshot(),
    emoji.getSnapshot(),
  ];
  notificationSettings.set({ ...DEFAULT_NOTIFICATION_SETTINGS, preview: false });
  chatListLayout.set({ show: "unread", collapsed: [] });
  openWidgets.set({ family: "packing" });
  callSounds.set(false);
  await emoji.record("🎧");
  const first = [false, "unread", { family: "packing" }, false, { "🎧": 1 }];

  // Chosen before settings had owners.
  bringOutPersonalSettings("robin");
  // No owner is stored yet, so nothing moves: "robin" is only recorded as the owner of what is
  // there.
  expect(chosen()).toEqual(first);
  bringOutPersonalSettings("maya");
  // The switch moves `duvo.chat-list-layout` to `duvo.chat-list-layout:robin`, and likewise each
  // registered key. Nothing is laid aside for "maya", so the reread gives the fallbacks. The call
  // sounds aren't registered and stay off.
  expect(chosen()).toEqual([true, "all", {}, false, {}]);
  chatListLayout.set({ show: "direct", collapsed: [] });
  bringOutPersonalSettings("robin");
  expect(chosen()).toEqual(first);
  bringOutPersonalSettings("maya");
  expect(chosen()).toEqual([true, "direct", {}, false, {}]);
});

describe("a stored preference", () => {
  test.each([
    ["hideReplies", "duvo.hide-replies", "true", "always"],
    ["hideReplies", "duvo.hide-replies", "false", "never"],
    ["hideReplies", "duvo.hide-replies", '"sometimes"', "groups"],
    ["callSounds", "duvo.sounds", "{not JSON", true],
    ["callSounds", "duvo.sounds", "null", true],
    ["callSounds", "duvo.sounds", "false", false],
    ["sidebar", "duvo.sidebar", '{"width":900,"collapsed":true}', { width: 480, collapsed: true }],
    ["sidebar", "duvo.sidebar", '{"width":10,"collapsed":false}', { width: 300, collapsed: false }],
    ["chatListLayout", "duvo.chat-list-layout", '{"show":"unread"}', { show: "unread", collapsed: [] }],
    [
      "chatListLayout",
      "duvo.chat-list-layout",
      '{"show":"all","collapsed":["pinned","folder:abc","recent","otherwise"]}',
      { show: "all", collapsed: ["pinned", "folder:abc"] },
    ],
    [
      "shortcuts",
      "duvo.shortcuts",
      '{"overrides":{"find":null},"sendKey":"Tab"}',
      { overrides: { find: null }, sendKey: "Enter" },
    ],
    [
      "shortcuts",
      "duvo.shortcuts",
      '{"overrides":7,"sendKey":"Mod+Enter"}',
      { overrides: {}, sendKey: "Mod+Enter" },
    ],
    ["newWorkspaceProgress", "duvo.new-workspace-progress", '{"accountId":"a"}', null],
  ] as const)("%s under %s reads %s", async (name, key, stored, expected) => {
    localStorage.setItem(key, stored);
    expect((await openPreferences())[name].getSnapshot()).toEqual(expected);
    // Reading converts or clamps only the value in memory. The stored text keeps its old form
    // until something is set.
    expect(localStorage.getItem(key)).toBe(stored);
  });

  test("outlasts the page, and holds for this one even when it can't be stored", async () => {
    const { mapsApp, compactMessages } = await openPreferences();
    mapsApp.set("apple");
    fillStorage();
    compactMessages.set(true);
    expect(compactMessages.getSnapshot()).toBe(true);

    // Stands for a reload: "apple" was stored before writing began to fail, while the compact
    // messages lived only in the first page's memory.
    const next = await openPreferences();
    expect([next.mapsApp.getSnapshot(), next.compactMessages.getSnapshot()]).toEqual(["apple", false]);
  });

  test("that can't be stored is logged, without its account", () => {
    const write = vi.spyOn(consoleSink, "write").mockImplementation(() => {});
    const sources = desktopSourcesSetting(ACCOUNT);
    fillStorage();
    // `set` writes even an unchanged value, so this is enough to make storing fail. The key is cut
    // at its first colon before it is logged, which leaves out the environment and both ids.
    sources.set(sources.getSnapshot());
    expect(write.mock.calls).toMatchObject([
      [{ level: "warning", metadata: { setting: "duvo-desktop-sources" } }],
    ]);
  });

  test("follows another window, unless it belongs to its own", async () => {
    const { timeFormat, expressionTab } = await openPreferences();
    const other = otherWindowStorage();
    // Written before the time format, so once that one has arrived, this change has had its chance
    // to arrive too.
    other.setItem("duvo.expression-tab", '"gifs"');
    other.setItem("duvo.time-format", '"24-hour"');
    await expect.poll(timeFormat.getSnapshot).toBe("24-hour");
    expect(expressionTab.getSnapshot()).toBe("emoji");

    // As after a clearing, which would take other tests' values too.
    localStorage.removeItem("duvo.time-format");
    // The page gets no event for its own removal, so one is dispatched by hand. Its listeners run
    // before `dispatchEvent` returns, and no polling is needed.
    window.dispatchEvent(new StorageEvent("storage", { key: null }));
    expect(timeFormat.getSnapshot()).toBe("system");
  });
});

describe("an account's record", () => {
  test("is that account's alone, and reads what an earlier version wrote", () => {
    // This record lacks the four later sources, which the schema fills in with false instead of
    // rejecting the whole.
    localStorage.setItem("duvo-desktop-sources:https://api/ project:u1:p1", '{"screen":true,"files":false}');
    expect(desktopSourcesSetting(ACCOUNT).getSnapshot()).toMatchObject({ screen: true, notes: false });
    expect(desktopSourcesSetting({ ...ACCOUNT, profileId: "p2" }).getSnapshot().screen).toBe(false);
  });

  test("keeps the tool calls that read", () => {
    const call = { callId: "c", threadId: "t", expiresAt: "2030-01-01T00:00:00Z", readOnly: true };
    // The first call fails its schema because its id is a number. It is dropped alone, and the
    // rest of the record stands.
    const stored = { reported: true, calls: [{ callId: 1 }, call] };
    localStorage.setItem("duvo-desktop-mcp:https://api/ project:u1:p1", JSON.stringify(stored));
    expect(desktopMcpSetting(ACCOUNT).getSnapshot()).toEqual({ reported: true, calls: [call] });
  });

  test("stops following when its session ends", async () => {
    const ended = new AbortController();
    const before = pendingWorkspaceToolsSetting(ACCOUNT, ended.signal);
    const current = pendingWorkspaceToolsSetting(ACCOUNT, new AbortController().signal);
    ended.abort();
    otherWindowStorage().setItem(
      'duvo.pending-workspace-tools:{"environment":"https://api/ project","authUid":"u1","profileId":"p1"}',
      '["w"]',
    );
    // Waiting for the setting that still follows proves that the event was delivered. Only then
    // does the empty list of the other one show that aborting removed its listener.
    await expect.poll(current.getSnapshot).toEqual(["w"]);
    expect(before.getSnapshot()).toEqual([]);
  });
});

describe("the appearance", () => {
  test("is applied by a browser's page itself", async () => {
    localStorage.setItem("duvo.appearance", "dark");
    const appearance = await createAppearanceSetting();
    expect(document.documentElement.style.colorScheme).toBe("dark");

    appearance.set("system");
    await expect.poll(appearance.getSnapshot).toBe("system");
    expect(document.documentElement.style.colorScheme).toBe("");
    expect(localStorage.getItem("duvo.appearance")).toBe("system");
  });

  test("stays as it was when the host refuses, and can be chosen again", async () => {
    const setAppearance = vi.fn(async (_mode: AppearanceMode) => {}).mockRejectedValueOnce(new Error("No"));
    const appearance = await createAppearanceSetting({ getAppearance: async () => "light", setAppearance });
    const tellFailure = vi.fn();
    appearance.failures.subscribe(tellFailure);
    appearance.set("dark");
    // Choosing the same mode while the first request is still pending must not ask the host again.
    appearance.set("dark");
    expect(setAppearance).toHaveBeenCalledOnce();
    // Waits for the refused request to settle, since "light" would also be read before the refusal
    // came.
    await Promise.allSettled([setAppearance.mock.results[0]?.value]);
    expect(appearance.getSnapshot()).toBe("light");

    appearance.set("dark");
    await expect.poll(appearance.getSnapshot).toBe("dark");
    // One refusal and one success leave a single failure told.
    expect(tellFailure).toHaveBeenCalledOnce();
  });
});

test("emoji counts of two windows add up, and one that couldn't be saved goes with the next", async () => {
  localStorage.setItem("duvo.emoji-usage", "[broken");
  const [one, other] = [createEmojiUsage(), createEmojiUsage()];
  // Each save reads the storage again while it holds the lock, so the second adds its 1 to the
  // first one's 1. The broken text counts as empty.
  await Promise.all([one.record("🎉"), other.record("🎉")]);

  const full = fillStorage();
  await one.record("👍");
  // The failed save left the new count in this instance's memory, on top of the stored 2. The
  // other instance sees only what was stored.
  expect(one.getSnapshot()).toEqual({ "🎉": 2, "👍": 1 });
  expect(other.getSnapshot()).toEqual({ "🎉": 2 });

  full.mockRestore();
  await one.record("👍");
  // The unsaved 1 and the new 1 were written together as 2.
  expect(other.getSnapshot()).toEqual({ "🎉": 2, "👍": 2 });
  // Had the save not emptied the unsaved counts, the first instance would add them again and show
  // 4.
  expect(one.getSnapshot()).toEqual(other.getSnapshot());
});
