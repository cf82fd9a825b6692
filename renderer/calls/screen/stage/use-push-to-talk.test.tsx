/*
 * Presses real keys on a small screen that uses the hook, with a fake call that notes each request
 * in `asked`. The tests play the call's part themselves: after a request they set `muted` to what
 * it would have led to. As `asked` only grows, each step looks at the slice behind what was
 * checked before. The number of Tabs in a test depends on the order of the controls in `Screen`.
 */
import { useRef } from "react";
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { callButton } from "@/renderer/calls/buttons-in-reach";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { connectedCall, createFakeGroupCall } from "@/renderer/calls/testing/fake-group-call";
import { useHotkey } from "@/renderer/design/foundation/shortcuts/use-hotkeys";
import { usePushToTalk } from "./use-push-to-talk";

test("a muted person is heard while they hold the space bar, and at most until they look elsewhere", async () => {
  const { call, rerender } = await show();
  // Shift leaves the space bar free, unlike Control, Alt and Command. The key repeats while it is
  // held, which must not ask again.
  await userEvent.keyboard("{Shift>}{ >5}");
  expect(call.asked).toEqual([["talkByKey", true]]);
  call.set({ muted: false });
  await userEvent.keyboard("{/ }{/Shift}");
  expect(call.asked.slice(1)).toEqual([["talkByKey", false]]);

  call.set({ muted: true });
  await userEvent.keyboard("{ >}");
  // The blur ends the talk, so the key's end after it asks for nothing more.
  window.dispatchEvent(new FocusEvent("blur"));
  await userEvent.keyboard("{/ }");
  expect(call.asked.slice(2)).toEqual([
    ["talkByKey", true],
    ["talkByKey", false],
  ]);

  await userEvent.keyboard("{ >}");
  // Turning the hook off while the key is down has to end the talk, because nobody listens for the
  // key's end afterwards.
  await rerender({ enabled: false });
  await userEvent.keyboard("{/ }");
  expect(call.asked.slice(4)).toEqual([
    ["talkByKey", true],
    ["talkByKey", false],
  ]);
});

test("after a click on the mute button the space bar talks, and never presses it", async () => {
  const { call } = await show({ muted: false });
  // The click leaves the focus on the button, where the browser would take a space bar for a
  // press. That would show up as another `setMuted`.
  await page.getByRole("button", { name: "Mute" }).click();
  expect(call.asked).toEqual([["setMuted", true]]);
  call.set({ muted: true });
  await userEvent.keyboard("{ >5}");
  expect(call.asked.slice(1)).toEqual([["talkByKey", true]]);
  await userEvent.keyboard("{/ }");
  expect(call.asked.slice(2)).toEqual([["talkByKey", false]]);

  // The focus comes back to the button, which has a focus ring by now.
  call.set({ muted: true });
  const mute = loseFocusAndReturn();
  // Makes sure that the case is the hard one: the focus ring shows, though the button was only
  // ever clicked.
  expect(mute.matches(":focus-visible")).toBe(true);
  await userEvent.keyboard("{ }");
  expect(call.asked.slice(3)).toEqual([
    ["talkByKey", true],
    ["talkByKey", false],
  ]);

  // Whoever is heard already stays so.
  call.set({ muted: false });
  await userEvent.keyboard("{ }");
  // Neither a talk nor a press of the focused button has been added to the five requests so far.
  expect(call.asked).toHaveLength(5);
});

test("whoever came to the mute button by keyboard presses it, also when the focus comes back to it", async () => {
  const { call } = await show();
  // Past the message field and “Send” to “Mute”.
  await userEvent.keyboard("{Tab}{Tab}{Tab}");
  loseFocusAndReturn();
  await userEvent.keyboard("{ }");
  expect(call.asked).toEqual([["setMuted", false]]);
});

// “People” and “Close” each hand the focus to the other when pressed. Four Tabs reach “People”, so
// Enter or Space there leads on to “Close”, which counts as reached by keyboard too. In the last
// case “Close” is reached by Tab, but its press leads back to “People”, which is still known as
// clicked.
test.for<[way: string, talks: boolean, click: string | undefined, keys: string]>([
  ["by Enter on what they reached", false, undefined, "{Tab}{Tab}{Tab}{Tab}{Enter}"],
  ["by Space on what they reached", false, undefined, "{Tab}{Tab}{Tab}{Tab}{ }"],
  ["by the key to a ringing call", false, "Mute", "{F6}"],
  ["by a click", true, "People", "{Shift}"],
  ["back to what they clicked", true, "People", "{Tab}{Shift>}{Tab}{/Shift}{Enter}"],
])("whoever was led to a control %s talks with the space bar: %s", async ([, talks, click, keys]) => {
  const { call } = await show({ muted: false });
  if (click) await page.getByRole("button", { name: click }).click();
  await userEvent.keyboard(keys);
  call.set({ muted: true });
  // The click on “Mute” in one of the cases has already asked for something.
  const before = call.asked.length;
  await userEvent.keyboard("{ }");
  const heard = [
    ["talkByKey", true],
    ["talkByKey", false],
  ];
  expect(call.asked.slice(before)).toEqual(talks ? heard : []);
});

test("whoever lets go and talks on at once is heard", async () => {
  // The microphone is still changing, so the person counts as muted although `muted` is false.
  const { call } = await show({ muted: false, changing: new Set(["microphone"]) });
  await userEvent.keyboard("{ >}");
  expect(call.asked).toEqual([["talkByKey", true]]);
  // Command keeps the end of every other key from the page.
  await userEvent.keyboard("{Meta>}");
  expect(call.asked.slice(1)).toEqual([["talkByKey", false]]);
  await userEvent.keyboard("{/ }{/Meta}");
});

// One Tab reaches the message field and two reach “Send”. The other cases leave the focus alone
// and fail on a held key, the call's state or the cover.
test.for<[what: string, keys: string, state?: Partial<GroupCallState>, isCovered?: boolean]>([
  ["writes", "{Tab}{ }"],
  ["presses a button by keyboard", "{Tab}{Tab}{ }"],
  ["has Control held", "{Control>}{ }{/Control}"],
  ["is heard already", "{ }", { muted: false }],
  ["isn’t in the call yet", "{ }", { phase: "connecting" }],
  ["has something else in front", "{ }", {}, true],
])("the space bar does nothing else for a person who %s", async ([, keys, state, isCovered]) => {
  const { call } = await show(state, isCovered);
  await userEvent.keyboard(keys);
  expect(call.asked).toEqual([]);
});

/** As through another window, or a dialog. */
function loseFocusAndReturn(): HTMLElement {
  const element = document.activeElement as HTMLElement;
  element.blur();
  element.focus();
  return element;
}

async function show(state: Partial<GroupCallState> = {}, isCovered = false) {
  const call = createFakeGroupCall(connectedCall({ muted: true, ...state }));
  const screen = await render(<Screen {...{ call, isCovered }} enabled />);
  return {
    call,
    // Leaves out `isCovered`, so a screen that was covered is uncovered by this.
    rerender: (props: Readonly<{ enabled: boolean }>) => screen.rerender(<Screen call={call} {...props} />),
  };
}

type Props = Readonly<{
  call: ReturnType<typeof createFakeGroupCall>;
  enabled: boolean;
  isCovered?: boolean;
}>;

/**
 * The order of the controls is part of the tests: “Message”, “Send”, “Mute”, “People”, “Close”.
 */
function Screen({ call, enabled, isCovered = false }: Props) {
  usePushToTalk(call, enabled);
  const people = useRef<HTMLButtonElement>(null);
  const close = useRef<HTMLButtonElement>(null);
  useHotkey("F6", () => close.current?.focus());
  return (
    <>
      <input aria-label="Message" />
      <button type="button">Send</button>
      <button type="button" {...callButton("mute")} onClick={() => call.setMuted(!call.getSnapshot().muted)}>
        Mute
      </button>
      <button type="button" ref={people} onClick={() => close.current?.focus()}>
        People
      </button>
      <button type="button" ref={close} onClick={() => people.current?.focus()}>
        Close
      </button>
      {isCovered && <div style={{ position: "fixed", inset: 0 }} />}
    </>
  );
}
