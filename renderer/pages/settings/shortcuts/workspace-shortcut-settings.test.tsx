/*
 * Drives the settings with real key presses in a browser, inside a small window whose commands are
 * live, so that a test sees both what is stored and what a key sets off. Each test starts from its
 * own in-memory setting made by `openSettings`. Quick capture is played by an observable chord and
 * a `set` that saves, refuses, fails or never answers, as the test needs. The later tests are
 * about order: a reset, its undo, a new choice and the host's answer may overlap.
 */
import { type ComponentProps, useMemo } from "react";
import { beforeAll, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { markPlatform } from "@/renderer/design/foundation/current-platform";
import { useCommandShortcuts } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import { effectiveCommandChords } from "@/renderer/pages/window-context/commands/command-chords";
import { commandEntry } from "@/renderer/pages/window-context/commands/keymap";
import { WORKSPACE_COMMANDS } from "@/renderer/pages/window-context/commands/workspace-commands";
import type { CaptureShortcut } from "@/renderer/platform/host/capture";
import {
  DEFAULT_SHORTCUT_SETTINGS,
  type ShortcutSettings,
} from "@/renderer/platform/settings/shortcut-settings";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import { WorkspaceShortcutSettings } from "./workspace-shortcut-settings";

// The names expected below rely on this: a stored "Mod+J" reads "Ctrl+J" here and is pressed with
// Control.
beforeAll(() => markPlatform("windows"));

type Props = Omit<ComponentProps<typeof WorkspaceShortcutSettings>, "keymap"> & Readonly<{ ran: string[] }>;

/**
 * Derives the keymap from the stored overrides and binds every workspace command to it, each one
 * merely noting its id in `ran`. The settings get the same keymap, so a saved chord changes the
 * shown name and the live binding together.
 */
function Window({ ran, ...props }: Props) {
  const { overrides } = useStore(props.shortcuts);
  const keymap = useMemo(() => effectiveCommandChords(WORKSPACE_COMMANDS, overrides), [overrides]);
  useCommandShortcuts(WORKSPACE_COMMANDS.map(({ id }) => commandEntry(keymap, id, () => ran.push(id))));
  return (
    <main style={{ background: "var(--color-canvas)" }}>
      <WorkspaceShortcutSettings {...props} keymap={keymap} />
    </main>
  );
}

/**
 * `stored` is laid over the defaults, so a test names only what differs. `overrides` is a function
 * because it has to read the setting at the moment of the check, not at the start.
 */
async function openSettings(stored: Partial<ShortcutSettings> = {}, capture?: CaptureShortcut) {
  const value = createObservableValue<ShortcutSettings>({ ...DEFAULT_SHORTCUT_SETTINGS, ...stored });
  const shortcuts = { ...value, publish: value.set };
  const ran: string[] = [];
  await renderScreen(<Window {...{ shortcuts, ran }} captureShortcut={capture} />);
  return { ran, shortcuts, overrides: () => shortcuts.getSnapshot().overrides };
}

/**
 * A chord button is named after its label and chord, as in "Find in chat: Ctrl+F". The pattern
 * leaves the chord open, and its anchor keeps out "Reset to default: Find in chat".
 */
const chordOf = (label: string) => page.getByRole("button", { name: new RegExp(`^${label}: `) });
const press = (...keys: string[]) => userEvent.keyboard(keys.join(""));
/**
 * For "j" this gives "{Control>}j{/Control}": Control goes down, the key is pressed, Control comes
 * up.
 */
const withControl = (key: string) => `{Control>}${key}{/Control}`;

test("while a chord is recorded no key runs a command, and the accepted one runs from then on", async () => {
  const { ran, overrides } = await openSettings();
  await chordOf("Pin or unpin chat").click();
  await expect.element(chordOf("Pin or unpin chat")).toHaveAccessibleName("Pin or unpin chat: Press keys…");
  // "Go to chat 1 to 9" is one row for nine digits, so Ctrl+4 has to clash with it just as Ctrl+1
  // would.
  for (const [keys, reason] of [
    [withControl("f"), "Ctrl+F is already used for “Find in chat”."],
    [withControl("4"), "Ctrl+4 is already used for “Go to chat 1 to 9”."],
    [withControl("c"), "Ctrl+C belongs to the system. Try other keys."],
    ["j", "Add Ctrl, so that the shortcut stays out of the way of typing."],
    ["{Shift>}{Tab}{/Shift}", "Add Ctrl, so that the shortcut stays out of the way of typing."],
  ] as const) {
    // A refusal leaves the row recording, so the next keys are pressed without another click.
    await press(keys);
    await expect.element(page.getByRole("alert")).toHaveTextContent(reason);
  }
  // Ctrl+F is bound to a command, yet nothing ran: the recorder kept the keys to itself, and the
  // refusals stored nothing.
  expect([ran, overrides()]).toEqual([[], {}]);

  // The first Ctrl+J is recorded and must not run the command it is being given to. The second,
  // after recording has ended, does.
  await press(withControl("j"));
  await expect.element(chordOf("Pin or unpin chat")).toHaveAccessibleName("Pin or unpin chat: Ctrl+J");
  await expect.element(chordOf("Pin or unpin chat")).toHaveAttribute("aria-pressed", "false");
  expect([ran, overrides()]).toEqual([[], { pin: "Mod+J" }]);
  await press(withControl("j"));
  expect(ran).toEqual(["pin"]);

  // A reset removes the entry instead of storing the default chord, hence the empty overrides.
  await page.getByRole("button", { name: "Reset to default: Pin or unpin chat" }).click();
  await expect.poll(overrides).toEqual({});
  await expect.element(chordOf("Pin or unpin chat")).toHaveFocus();
});

// Each case gives the keys, the overrides stored afterwards, the name of the row and the button
// with the focus. Escape and Tab both keep the old chord, but Tab also moves on to the next row.
// Backspace stores `null`, which reads "None". "{j>3/}" sends three keydowns before the release,
// as a held key does, and still gives one chord.
test.each([
  ["{Escape}", {}, "Find in chat: Ctrl+F", "Find in chat: Ctrl+F"],
  ["{Tab}", {}, "Find in chat: Ctrl+F", "Find next: Ctrl+G"],
  ["{Backspace}", { find: null }, "Find in chat: None", "Find in chat: None"],
  ["{Control>}{j>3/}{/Control}", { find: "Mod+J" }, "Find in chat: Ctrl+J", "Find in chat: Ctrl+J"],
])("recording by keyboard ends with %s", async (keys, stored, name, focused) => {
  const { overrides } = await openSettings();
  // Focus without a click, so that the whole recording is started and ended from the keyboard.
  (chordOf("Find in chat").element() as HTMLElement).focus();
  await press("{Enter}");
  await expect.element(chordOf("Find in chat")).toHaveTextContent("Press keys…");
  await press(keys);
  await expect.element(chordOf("Find in chat")).toHaveAttribute("aria-pressed", "false");
  expect(overrides()).toEqual(stored);
  await expect.element(chordOf("Find in chat")).toHaveAccessibleName(name);
  await expect.element(page.getByRole("button", { name: focused })).toHaveFocus();
});

test("one row records at a time, and a default that another command took is refused", async () => {
  // "Mod+I" is the default of "Show or hide details", so with this override Find holds a chord
  // that the details row will want back below.
  const { overrides } = await openSettings({ overrides: { find: "Mod+I" } });
  await chordOf("Go back").click();
  // Go back is still recording when this row is clicked, and has to give way.
  await chordOf("Go to chat 1 to 9").click();
  await expect.element(chordOf("Go back")).toHaveAttribute("aria-pressed", "false");
  // The row keeps one chord for all nine chats, written with the digit 1. Pressing 5 therefore
  // stores "Mod+Alt+1".
  await press("{Control>}{Alt>}5{/Alt}{/Control}");
  await expect.poll(overrides).toEqual({ find: "Mod+I", "go-to-chat": "Mod+Alt+1" });

  await page.getByRole("button", { name: "Reset to default: Show or hide details" }).click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("already used for “Find in chat”");
  expect(overrides()).not.toHaveProperty("details");
  expect(await accessibilityFaults()).toEqual([]);
});

test("the key that sends is no command’s, and a command’s key doesn’t send", async () => {
  // Find holds the chord first, so the matching way of sending is disabled and its description
  // names the holder. After Find's reset the roles turn round: sending takes Ctrl+Enter, and
  // recording it for Find is refused.
  const { shortcuts } = await openSettings({ overrides: { find: "Mod+Enter" } });
  const sendsWithControl = page.getByRole("radio", { name: "Ctrl+Enter sends" });
  await expect.element(sendsWithControl).toBeDisabled();
  await expect.element(sendsWithControl).toHaveAccessibleDescription(/already used for “Find in chat”/);

  await page.getByRole("button", { name: "Reset to default: Find in chat" }).click();
  await sendsWithControl.click();
  expect(shortcuts.getSnapshot()).toEqual({ sendKey: "Mod+Enter", overrides: {} });
  await chordOf("Find in chat").click();
  await press(withControl("{Enter}"));
  await expect.element(page.getByRole("alert")).toHaveTextContent("already used for “Send message”");
});

test("quick capture asks the host, and restoring the defaults reaches it too", async () => {
  // `undefined` is a chord the host hasn't told yet. The row stays disabled until one arrives.
  const chord = createObservableValue<string | null | undefined>(undefined);
  // Behaves like a host that accepts everything: the new chord shows up in the observable before
  // the answer "saved" does.
  const set = vi.fn<CaptureShortcut["set"]>(async (next) => {
    chord.set(next);
    return "saved";
  });
  const { overrides, shortcuts } = await openSettings(
    { sendKey: "Mod+Enter", overrides: { pin: "F6" } },
    { ...chord, defaultChord: "Alt+W", set },
  );
  await expect.element(chordOf("Quick capture")).toBeDisabled();
  chord.set("Alt+W");

  await chordOf("Quick capture").click();
  // These two answers are used up in order. The third attempt, Alt+K, falls through to the
  // implementation above and is saved.
  set.mockResolvedValueOnce("taken").mockRejectedValueOnce(new Error("Refused"));
  await press("{Alt>}j{/Alt}");
  await expect.element(page.getByRole("alert")).toHaveTextContent("Another app uses Alt+J.");
  await press("{Alt>}j{/Alt}");
  await expect.element(page.getByRole("alert")).toHaveTextContent("Something went wrong.");
  await press("{Alt>}k{/Alt}");
  await expect.element(chordOf("Quick capture")).toHaveAccessibleName("Quick capture: Alt+K");
  // Quick capture's new chord went to the host and left no trace among the overrides.
  expect(overrides()).toEqual({ pin: "F6" });

  await page.getByRole("button", { name: "Reset all shortcuts" }).click();
  expect(shortcuts.getSnapshot()).toEqual(DEFAULT_SHORTCUT_SETTINGS);
  // Polled because the host answers asynchronously, while the setting of the window was already
  // checked above without waiting.
  await expect.poll(chord.getSnapshot).toBe("Alt+W");
  await expect.element(page.getByRole("radio", { name: /^Enter sends/ })).toHaveFocus();
  await page.getByRole("button", { name: "Undo" }).click();
  expect(overrides()).toEqual({ pin: "F6" });
  // Undo brings back Alt+K, the chord at the time of the reset, and not the default Alt+W.
  await expect.poll(chord.getSnapshot).toBe("Alt+K");
});

test("a reset is taken back without what was chosen since", async () => {
  const chord = createObservableValue<string | null | undefined>("Alt+K");
  const set = vi.fn<CaptureShortcut["set"]>(async (next) => {
    chord.set(next);
    return "saved";
  });
  const before = { sendKey: "Mod+Enter", overrides: { pin: "F6", find: "F8" } } as const;
  const { shortcuts } = await openSettings(before, { ...chord, defaultChord: "Alt+W", set });
  // On a busy machine, the toast with “Undo” would be gone before all of this is done.
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval", "setTimeout", "clearTimeout"] });
  // Registered right away, so that the real timers return even if a later check fails.
  onTestFinished(() => void vi.useRealTimers());
  await page.getByRole("button", { name: "Reset all shortcuts" }).click();
  for (const [label, keys] of [
    ["Find in chat", "{F7}"],
    ["Quick capture", "{Alt>}j{/Alt}"],
  ] as const) {
    // Both new chords are chosen after the reset and before the undo.
    await chordOf(label).click();
    await press(keys);
    await expect.element(chordOf(label)).toHaveAttribute("aria-pressed", "false");
  }
  await page.getByRole("button", { name: "Undo" }).click();
  // The sending key and the pin chord weren't touched after the reset, so their earlier values
  // return. Find had F8 before and F7 since, and keeps F7. Alt+J is neither the earlier chord nor
  // the default, so quick capture keeps it.
  expect(shortcuts.getSnapshot()).toEqual({ ...before, overrides: { pin: "F6", find: "F7" } });
  expect(chord.getSnapshot()).toBe("Alt+J");
});

test("a reset taken back before the host has answered gives quick capture its keys back", async () => {
  const chord = createObservableValue<string | null | undefined>("Alt+K");
  // Never settles, so the observable goes on reading Alt+K while the request for Alt+W is under
  // way.
  const set = vi.fn<CaptureShortcut["set"]>(() => new Promise(() => {}));
  await openSettings({}, { ...chord, defaultChord: "Alt+W", set });
  await page.getByRole("button", { name: "Reset all shortcuts" }).click();
  await page.getByRole("button", { name: "Undo" }).click();
  // The chord looks unchanged at the time of the undo, but Alt+W has already been asked for. Alt+K
  // must be sent again, or a late answer could leave the default in place.
  await expect.poll(() => set.mock.calls).toEqual([["Alt+W"], ["Alt+K"]]);
});

test("a reset says so where another app has quick capture’s keys, and can still be taken back", async () => {
  const chord = createObservableValue<string | null | undefined>("Alt+W");
  const { overrides } = await openSettings(
    { overrides: { pin: "F6" } },
    { ...chord, defaultChord: "Alt+W", set: async () => "taken" },
  );
  // The commands are reset even though the host refuses quick capture's chord. The message of
  // success makes way for the refusal, which offers "Undo" as well.
  await page.getByRole("button", { name: "Reset all shortcuts" }).click();
  await expect.element(page.getByText("Another app uses Alt+W. Try other keys.")).toBeVisible();
  await expect.element(page.getByText("Shortcuts reset")).not.toBeInTheDocument();
  expect(overrides()).toEqual({});
  await page.getByRole("button", { name: "Undo" }).click();
  expect(overrides()).toEqual({ pin: "F6" });
});

test("keys go to whoever has the focus once a slow save is over", async () => {
  const chord = createObservableValue<string | null | undefined>("Alt+W");
  const answer = Promise.withResolvers<"taken">();
  // Holds the save open until the test answers, which leaves time to move the focus elsewhere.
  await openSettings({}, { ...chord, defaultChord: "Alt+W", set: () => answer.promise });
  await chordOf("Quick capture").click();
  await press("{Alt>}j{/Alt}");
  await page.getByRole("radio", { name: "Ctrl+Enter sends" }).click();
  answer.resolve("taken");
  await expect.element(page.getByRole("alert")).toHaveTextContent("Another app uses Alt+J.");
  // A refusal normally leaves the row recording. Here the focus has moved to the radio button, so
  // going on would catch keys meant for that.
  await expect.element(chordOf("Quick capture")).toHaveAttribute("aria-pressed", "false");
});
