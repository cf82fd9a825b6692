/*
 * Mounts small components in a real browser page and checks which callbacks a key press or a
 * menu's `run` reaches. Presses are either dispatched as made-up events or typed through the
 * browser, and a mock or a `heard` array records the outcome. Hotkeys and open scopes live in
 * module-level state, so components mounted together compete for the same press, which is what
 * many of these tests rely on. Command registries are created per test and handed down by context.
 */
import { useRef } from "react";
import { beforeAll, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { markPlatform } from "@/renderer/design/foundation/current-platform";
import { type CommandShortcut, createCommandRegistry } from "./command-registry";
import { shortcutFromEvent } from "./shortcut-from-event";
import { ShortcutScope, ShortcutsEnabledContext } from "./shortcut-scope";
import { CommandAreaContext, CommandRegistryContext, useCommandShortcuts } from "./use-command-shortcuts";
import { useHotkey } from "./use-hotkeys";
import { useShortcutHeld } from "./use-shortcut-held";

// On Windows `Mod` is Control, which is the modifier that `keyDown` holds by default. On a Mac the
// same events wouldn't match "Mod+K".
beforeAll(() => markPlatform("windows"));

/**
 * A press dispatched on the body reaches a listener on the document only if it bubbles, and
 * `defaultPrevented` can only turn true on a cancelable event. `more` comes last so that a test
 * can replace any of the defaults.
 */
const keyDown = (key: string, code: string, more?: KeyboardEventInit) =>
  new KeyboardEvent("keydown", { key, code, ctrlKey: true, bubbles: true, cancelable: true, ...more });
const pressModK = (more?: KeyboardEventInit) => document.body.dispatchEvent(keyDown("k", "KeyK", more));

function Key({ chord = "Mod+K", run }: Readonly<{ chord?: string; run(): void }>) {
  useHotkey(chord, run);
  return null;
}

/**
 * The spread comes last, so a test can replace the id and the chord. Without a chord the command
 * answers only `registry.run`.
 */
function Command(entry: Partial<CommandShortcut> & Pick<CommandShortcut, "run">) {
  useCommandShortcuts([{ command: "pin", chord: null, ...entry }]);
  return null;
}

// Each row has the press that records the chord and the one that should run it. `key` is what the
// layout types and `code` is the place on the keyboard: on the Russian layout "л" sits at KeyK, so
// the recording becomes "Mod+K" and the US press "k" runs it.
test.each([
  ["Russian", "US", keyDown("л", "KeyK"), keyDown("k", "KeyK")],
  ["US", "French", keyDown("1", "Digit1"), keyDown("&", "Digit1")],
  ["US", "German", keyDown("z", "KeyZ"), keyDown("z", "KeyY")],
  ["US", "Russian", keyDown(",", "Comma"), keyDown("б", "Comma")],
  ["US", "French", keyDown(",", "Comma"), keyDown(",", "KeyM")],
  ["French", "French", keyDown(",", "KeyM"), keyDown(",", "KeyM")],
  ["German", "US", keyDown("ö", "Semicolon"), keyDown(";", "Semicolon")],
])("a chord recorded on a %s keyboard runs on a %s one", async (_from, _to, recorded, pressed) => {
  const run = vi.fn();
  await render(<Key chord={shortcutFromEvent(recorded) ?? ""} run={run} />);
  // The same key with Shift added is another chord, and during a composition it belongs to the
  // input method. Neither may run the callback.
  document.body.dispatchEvent(keyDown(pressed.key, pressed.code, { shiftKey: true }));
  document.body.dispatchEvent(keyDown(pressed.key, pressed.code, { isComposing: true }));
  expect(run).not.toHaveBeenCalled();
  document.body.dispatchEvent(pressed);
  expect(run).toHaveBeenCalledOnce();
  expect(pressed.defaultPrevented).toBe(true);
});

// Shift is held in the first two rows only because the layout needs it to type the slash, so it
// mustn't count against "Mod+/". The other rows match by the key's place, since their layouts type
// something else there.
test.each([
  ["a German slash", "Mod+/", keyDown("/", "Digit7", { shiftKey: true })],
  ["a French slash", "Mod+/", keyDown("/", "Period", { shiftKey: true })],
  ["a German bracket’s place", "Mod+[", keyDown("ü", "BracketLeft")],
  ["a French accent in the bracket’s place", "Mod+[", keyDown("Dead", "BracketLeft")],
  ["a French dollar in the bracket’s place", "Mod+]", keyDown("$", "BracketRight")],
  ["a German accent before the digits", "Mod+`", keyDown("Dead", "Backquote")],
])("%s runs %s", async (_, chord, pressed) => {
  const run = vi.fn();
  await render(<Key chord={chord} run={run} />);
  document.body.dispatchEvent(pressed);
  expect(run).toHaveBeenCalledOnce();
});

// These are the limits of that leniency. In the German row Control and Alt are down because AltGr
// is, so the press types a bracket instead of being a chord.
test.each([
  ["enlarges the page on a Spanish keyboard", "Mod+]", keyDown("+", "BracketRight")],
  ["types a German bracket", "Mod+[", keyDown("[", "Digit8", { altKey: true, modifierAltGraph: true })],
  ["is another chord", "Mod+/", keyDown("?", "Slash", { shiftKey: true })],
])("what %s isn’t %s", async (_, chord, pressed) => {
  const run = vi.fn();
  await render(<Key chord={chord} run={run} />);
  document.body.dispatchEvent(pressed);
  expect(run).not.toHaveBeenCalled();
});

// The press fits "Mod+," by its character and "Mod+M" by its place. Only one may run, and the
// place wins here.
test("a French comma runs the chord that was recorded with its key, and no other beside it", async () => {
  const heard: string[] = [];
  await render(
    ["Mod+,", "Mod+M"].map((chord) => <Key key={chord} chord={chord} run={() => heard.push(chord)} />),
  );
  document.body.dispatchEvent(keyDown(",", "KeyM"));
  expect(heard).toEqual(["Mod+M"]);
});

function Composer({ heard }: Readonly<{ heard: string[] }>) {
  const field = useRef<HTMLTextAreaElement>(null);
  useHotkey("J", () => heard.push("plain"));
  useHotkey("Mod+J", () => heard.push("modified"));
  useHotkey("Enter", () => heard.push("aimed"), { target: field });
  return <textarea ref={field} />;
}

// The first "j" is typed, because a field keeps keys without Control or Meta. Enter gets through
// since its hotkey has the field itself as target, and the value stays "j" without a line break.
test("a field keeps its plain keys, except those aimed at it", async () => {
  const heard: string[] = [];
  await render(<Composer heard={heard} />);
  await page.getByRole("textbox").click();
  await userEvent.keyboard("j{Control>}j{/Control}{Enter}");
  await expect.element(page.getByRole("textbox")).toHaveValue("j");
  expect(heard).toEqual(["modified", "aimed"]);
});

// The open scope covers the window, so "Mod+J" stays silent although it has a modifier. Enter
// still fires because the event's target is the hotkey's own target, which is checked before the
// scopes.
test("a field that already has the focus hears its keys while the dialog that led there still closes", async () => {
  const heard: string[] = [];
  await render(
    <>
      <Composer heard={heard} />
      <ShortcutScope open />
    </>,
  );
  await page.getByRole("textbox").click();
  await userEvent.keyboard("{Control>}j{/Control}{Enter}");
  expect(heard).toEqual(["aimed"]);
});

test("only the scope that has the keyboard fires, and a closed one counts as the one around it", async () => {
  let heard: string[] = [];
  const scopes = (outer: boolean, inner: boolean, enabled = true) => (
    <ShortcutsEnabledContext value={enabled}>
      <Key run={() => heard.push("window")} />
      <ShortcutScope open={outer}>
        <Key run={() => heard.push("outer")} />
        <ShortcutScope open={inner}>
          <Key run={() => heard.push("inner")} />
        </ShortcutScope>
      </ShortcutScope>
    </ShortcutsEnabledContext>
  );
  // Nothing is mounted at first, so the first tree opens both scopes at once. Effects run from the
  // inside out, so the inner scope reports first and must still end up as the last of the open
  // ones.
  const { rerender } = await render(null);
  for (const [tree, expected] of [
    [scopes(true, true), ["inner"]],
    [scopes(true, false), ["inner", "outer"]],
    [scopes(false, false), ["inner", "outer", "window"]],
    [scopes(false, false, false), []],
  ] as const) {
    await rerender(tree);
    // The callbacks read the variable and not one fixed array, so they push into the new one.
    heard = [];
    pressModK();
    expect(heard.sort()).toEqual(expected);
  }
});

function Hint({ chord }: Readonly<{ chord: string }>) {
  return useShortcutHeld(chord) && <kbd>{chord} </kbd>;
}

// "Mod+2" has no hotkey, so its hint stays hidden throughout. Opening the scope hides the other
// hint and closing it brings the hint back, both without another press.
test("the modifier alone reveals a chord that would fire, until the window loses the focus", async () => {
  const tree = (isDialogOpen: boolean) => (
    <>
      <Key chord="Mod+1" run={() => {}} />
      <Hint chord="Mod+1" />
      <Hint chord="Mod+2" />
      <ShortcutScope open={isDialogOpen} />
    </>
  );
  const { container, rerender } = await render(tree(false));
  const hints = expect.poll(() => container.textContent.trim());
  document.body.dispatchEvent(keyDown("Control", "ControlLeft"));
  await hints.toBe("Mod+1");
  await rerender(tree(true));
  await hints.toBe("");
  await rerender(tree(false));
  await hints.toBe("Mod+1");
  // A window without the focus doesn't hear the key being released, so the blur has to end the
  // hint.
  window.dispatchEvent(new Event("blur"));
  await hints.toBe("");
});

test("the screen that offered a command last runs it, unless a dialog is open", async () => {
  const registry = createCommandRegistry();
  const heard: string[] = [];
  const changed = vi.fn();
  // The later command stands first in the tree but mounts last, so it is the time of the offer
  // that counts, not the position. The disabled one isn't offered at all.
  const tree = (hasLater: boolean, isDialogOpen = false) => (
    <CommandRegistryContext value={registry}>
      {hasLater && <Command on run={() => heard.push("later")} />}
      <Command run={() => heard.push("earlier")} />
      <Command enabled={false} run={() => heard.push("disabled")} />
      <ShortcutScope open={isDialogOpen} />
    </CommandRegistryContext>
  );
  const { rerender, unmount } = await render(tree(false));
  // Subscribing after the first render leaves the first offer out of the count.
  registry.subscribe(changed);
  for (const next of [tree(true), tree(true), tree(true, true), tree(false)]) {
    await rerender(next);
    registry.run("pin");
  }
  expect(heard).toEqual(["later", "later", "earlier"]);
  // The snapshot changes when "pin" turns on with the later command and when it turns off without
  // it. The repeated tree and the dialog leave it as it was.
  expect(changed).toHaveBeenCalledTimes(2);
  expect([...registry.getSnapshot()]).toEqual([["pin", false]]);
  await unmount();
  expect(registry.getSnapshot().size).toBe(0);
});

test("what is covered answers no command, by key or from a menu", async () => {
  const registry = createCommandRegistry();
  const run = vi.fn();
  const tree = (isCovered: boolean) => (
    <CommandRegistryContext value={registry}>
      <ShortcutsEnabledContext value={!isCovered}>
        <Command chord="Mod+K" run={run} />
      </ShortcutsEnabledContext>
    </CommandRegistryContext>
  );
  const { rerender } = await render(tree(true));
  pressModK();
  registry.run("pin");
  expect(run).not.toHaveBeenCalled();
  await rerender(tree(false));
  pressModK();
  registry.run("pin");
  expect(run).toHaveBeenCalledTimes(2);
});

// Both commands share the chord. Under the open scope the press reaches only "mute", `run("pin")`
// does nothing, and `run("call-mute")` adds the second "mute".
test("a command that nothing covers also runs under a dialog, by key and from a menu", async () => {
  const registry = createCommandRegistry();
  const heard: string[] = [];
  await render(
    <CommandRegistryContext value={registry}>
      <Command chord="Mod+K" run={() => heard.push("pin")} />
      <Command command="call-mute" chord="Mod+K" nothingCovers run={() => heard.push("mute")} />
      <ShortcutScope open />
    </CommandRegistryContext>,
  );
  pressModK();
  registry.run("pin");
  registry.run("call-mute");
  expect(heard).toEqual(["mute", "mute"]);
});

test("of two composers, the one with the focus takes a command, else the chat's unless it is covered", async () => {
  const registry = createCommandRegistry();
  const heard: string[] = [];
  const tree = (isCovered: boolean) => (
    <CommandRegistryContext value={registry}>
      <ShortcutsEnabledContext value={!isCovered}>
        <input aria-label="Message" />
        <Command chord="Mod+K" run={() => heard.push("chat")} />
      </ShortcutsEnabledContext>
      <Beside run={() => heard.push("reply")} />
    </CommandRegistryContext>
  );
  const { rerender } = await render(tree(false));
  const runBoth = () => {
    // The press is dispatched on the body even while an input has the focus, so the choice between
    // the composers must come from the focused element, not from the event's target.
    pressModK();
    registry.run("pin");
  };
  runBoth();
  await page.getByLabelText("Reply").click();
  runBoth();
  await page.getByLabelText("Message").click();
  runBoth();
  await rerender(tree(true));
  runBoth();
  // Each pair is one press and one menu run. With no focus the chat wins, as its command has no
  // area; then the focused area wins, then the chat again. Once the chat is covered, the reply is
  // the only one left, although its area doesn't have the focus.
  expect(heard).toEqual(["chat", "chat", "reply", "reply", "chat", "chat", "reply", "reply"]);
});

/**
 * The command is rendered outside the `div`, so it belongs to the area through the context, not
 * through its place in the page.
 */
function Beside({ run }: Readonly<{ run(): void }>) {
  const area = useRef<HTMLDivElement>(null);
  return (
    <CommandAreaContext value={area}>
      <div ref={area}>
        <input aria-label="Reply" />
      </div>
      <Command chord="Mod+K" run={run} />
    </CommandAreaContext>
  );
}

// Both hear the first press; the repeated one reaches only the command that repeats, hence 1 and
// 2.
test("a held key runs a command once, unless it repeats", async () => {
  const [once, again] = [vi.fn(), vi.fn()];
  await render(
    <>
      <Command chord="Mod+K" run={once} />
      <Command chord="Mod+K" repeats run={again} />
    </>,
  );
  pressModK();
  pressModK({ repeat: true });
  expect([once.mock.calls.length, again.mock.calls.length]).toEqual([1, 2]);
});

// The render itself rejects, so a wrong text shows up when the component mounts and not as a
// hotkey that silently does nothing.
test("a text that is no chord fails at once, and doesn't pass for a key", async () => {
  await expect(render(<Key chord="Escape" run={() => {}} />)).rejects.toThrow("“Escape” is no chord");
});
