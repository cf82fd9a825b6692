/*
 * Checks the rules by which commands get their chords, the settings rows built from them, and the
 * recording of a new chord. The real workspace commands are used throughout, so changing a default
 * chord can fail these tests. The Mac defaults computed once at the top serve as the baseline for
 * the overrides and as the source of the rows for recording.
 */
import { describe, expect, test } from "vitest";
import { checkRecordedChord } from "./check-recorded-chord";
import { effectiveCommandChords } from "./command-chords";
import { buildShortcutGroups } from "./shortcut-groups";
import { WORKSPACE_COMMANDS } from "./workspace-commands";

const defaults = effectiveCommandChords(WORKSPACE_COMMANDS, {}, "mac");

describe("the keymap", () => {
  test.each(["mac", "windows", "linux"] as const)("leaves every command its default on %s", (platform) => {
    const keymap = effectiveCommandChords(WORKSPACE_COMMANDS, {}, platform);
    // A null in the keymap counts as lost too: that is what a command gets when its default is
    // refused or already taken.
    const lost = WORKSPACE_COMMANDS.filter(({ id, defaultChord }) => defaultChord && !keymap.get(id));
    expect(lost).toEqual([]);
  });

  // Each case gives the overrides and only the entries that then differ from the defaults. Pinning
  // with Mod+7, for example, takes one of the nine chords of "go-to-chat", which then has null.
  test.each([
    ["a choice takes the keys of an earlier default", { find: "Mod+I" }, { find: "Mod+I", details: null }],
    ["of two choices the earlier command wins", { pin: "F6", back: "F6" }, { back: "F6", pin: null }],
    [
      "keys are the same however they are spelled",
      { pin: "Shift+Meta+M" },
      { pin: "Mod+Shift+M", mute: null },
    ],
    ["removed keys are free for others", { sidebar: null, pin: "Mod+B" }, { sidebar: null, pin: "Mod+B" }],
    ["one digit costs the chats all nine", { pin: "Mod+7" }, { pin: "Mod+7", "go-to-chat": null }],
    ["any digit stands for the nine", { "go-to-chat": "Control+5" }, { "go-to-chat": "Control+1" }],
    ["a key may be named by its place", { pin: "Mod+[IntlBackslash]" }, { pin: "Mod+[IntlBackslash]" }],
    ["refused choices leave the default", { pin: "Mod+C", mute: "K", back: "?", "go-to-chat": "Mod+J" }, {}],
    ["digits stay off the system's screenshots", { "go-to-chat": "Mod+Shift+1" }, {}],
    ["an unknown command claims nothing", { gone: "Mod+B" }, {}],
  ])("%s", (_rule, overrides, changes) => {
    const keymap = effectiveCommandChords(WORKSPACE_COMMANDS, overrides, "mac");
    // Laying the changes over all defaults makes the test fail also when an unrelated command
    // gains or loses its keys.
    expect(Object.fromEntries(keymap)).toEqual({ ...Object.fromEntries(defaults), ...changes });
  });
});

const groups = buildShortcutGroups(defaults, { chord: "Alt+W", defaultChord: "Alt+W" });
const rows = groups.flatMap((group) => group.rows);

test("every default chord has one row in which it can be changed, and quick capture closes the first group", () => {
  // Quick capture is left out as it is global and isn't among the workspace commands. The
  // comparison below also holds the rows to the order of the commands.
  const listed = rows.filter(({ defaultChord, global }) => defaultChord && !global).map(({ id }) => id);
  const withDefault = WORKSPACE_COMMANDS.filter(({ defaultChord }) => defaultChord).map(({ id }) => id);
  expect(listed).toEqual(withDefault);
  expect(groups[0]?.rows.at(-1)).toMatchObject({ id: "quick-capture", chord: "Alt+W", global: true });
  expect(buildShortcutGroups(defaults)[0]?.rows.at(-1)?.id).toBe("command-menu");
});

// "pin" can't have Mod+4 because the digits row occupies Mod+1 to Mod+9. Alt+J shows the
// difference that `global` makes: refused for "pin", accepted for "quick-capture".
test.each([
  ["go-to-chat", "Mod+5", { chord: "Mod+1" }],
  ["go-to-chat", "Mod+0", { message: "Hold ⌘ and press a number from 1 to 9." }],
  ["go-to-chat", "Mod+Shift+1", { message: "⇧⌘3 belongs to the system. Try other keys." }],
  ["pin", "Mod+Shift+P", { chord: "Mod+Shift+P" }],
  ["pin", "Mod+4", { message: "⌘4 is already used for “Go to chat 1 to 9”." }],
  ["pin", "Alt+J", { message: expect.stringContaining("Add ⌘") }],
  ["quick-capture", "Alt+J", { chord: "Alt+J" }],
])("recording for %s the keys %s gives %j", (id, pressed, outcome) => {
  const row = rows.find((each) => each.id === id);
  // An id without a row yields undefined here, which fails the match instead of passing unnoticed.
  expect(row && checkRecordedChord(row, rows, pressed, "mac")).toMatchObject(outcome);
});
