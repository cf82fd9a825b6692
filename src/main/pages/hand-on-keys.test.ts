/*
 * Plays key presses in an app that sits beside the workspace's page, and checks who gets each one.
 * A press returns whether the app keeps the key, followed by what the page heard, in order.
 */
import { EventEmitter } from "node:events";
import type { WebContents } from "electron";
import { expect, test, vi } from "vitest";
import { handOnKeys } from "./hand-on-keys";

/**
 * leadsOut decides whether the page takes the focus before it hears the key.
 */
const CLAIMED = [
  { chord: "Control+1", leadsOut: true },
  { chord: "Control+D", leadsOut: false },
  { chord: "Control+Alt+M", leadsOut: false },
  { chord: "Alt+Shift+ArrowDown", leadsOut: true },
];
const KEYS = {
  control: false,
  alt: false,
  shift: false,
  meta: false,
  isAutoRepeat: false,
  isComposing: false,
};
const MUTE = { ...KEYS, key: "d", code: "KeyD", control: true };

function openApp(claimed = CLAIMED, isBeside = true) {
  const heard: string[] = [];
  const app = new EventEmitter();
  const page = {
    focus: () => heard.push("focus"),
    mainFrame: { executeJavaScript: async () => heard.push("key") },
  };
  // No page for a claim means that the key stays with the app, even though it is claimed.
  const pageFor = () => (isBeside ? (page as unknown as WebContents) : undefined);
  handOnKeys(app as WebContents, { claimed: () => claimed }, pageFor);
  /** Whether the app gets it, and what the page hears. */
  return function press(input: object, type = "keyDown") {
    const preventDefault = vi.fn();
    app.emit("before-input-event", { preventDefault }, { type, ...input });
    // Read as soon as emit returns, so focus and script must both start within the event. Emptying
    // the list lets the next press start afresh.
    return [preventDefault.mock.calls.length === 0, ...heard.splice(0)];
  };
}

// A held key is withheld from the app yet not told to the page again, hence the lone false. The
// French row has "&" as its key, so only the code Digit1 can match Control+1.
test.each([
  ["mutes, and leaves the keys there", MUTE, [false, "key"]],
  ["leads to a chat", { ...KEYS, key: "1", code: "Digit1", control: true }, [false, "focus", "key"]],
  [
    "leads there on French keys",
    { ...KEYS, key: "&", code: "Digit1", control: true },
    [false, "focus", "key"],
  ],
  [
    "has no letter",
    { ...KEYS, key: "ArrowDown", code: "ArrowDown", alt: true, shift: true },
    [false, "focus", "key"],
  ],
  ["is held down", { ...MUTE, isAutoRepeat: true }, [false]],
  ["is the app's", { ...KEYS, key: "f", code: "KeyF", control: true }, [true]],
  ["is a letter", { ...KEYS, key: "d", code: "KeyD" }, [true]],
  [
    "has keys of the person's own",
    { ...KEYS, key: "m", code: "KeyM", control: true, alt: true },
    [false, "key"],
  ],
  ["types a sign with AltGr", { ...MUTE, key: "đ", alt: true }, [true]],
  ["composes text", { ...MUTE, isComposing: true }, [true]],
])("a press in an app that %s", (_, input, outcome) => {
  const press = openApp();
  expect(press(input)).toEqual(outcome);
  // Only keyDown is taken over. The app still gets the release of a key whose press it never saw.
  expect(press(input, "keyUp")).toEqual([true]);
});

test("an app keeps its keys without a workspace that claims them, and beside another page", () => {
  expect(openApp([])(MUTE)).toEqual([true]);
  expect(openApp(CLAIMED, false)(MUTE)).toEqual([true]);
});
