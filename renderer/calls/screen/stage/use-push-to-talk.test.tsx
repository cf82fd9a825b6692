import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { connectedCall, createFakeGroupCall } from "@/renderer/calls/testing/fake-group-call";
import { usePushToTalk } from "./use-push-to-talk";

test("a muted person is heard while they hold the space bar, and at most until they look elsewhere", async () => {
  const { call, rerender } = await show();
  await userEvent.keyboard("{Shift>}{ >5}");
  expect(call.asked).toEqual([["setMuted", false]]);
  call.set({ muted: false });
  await userEvent.keyboard("{/ }{/Shift}");
  expect(call.asked.slice(1)).toEqual([["setMuted", true]]);

  call.set({ muted: true });
  await userEvent.keyboard("{ >}");
  window.dispatchEvent(new FocusEvent("blur"));
  await userEvent.keyboard("{/ }");
  expect(call.asked.slice(2)).toEqual([
    ["setMuted", false],
    ["setMuted", true],
  ]);

  await userEvent.keyboard("{ >}");
  await rerender(false);
  await userEvent.keyboard("{/ }");
  expect(call.asked.slice(4)).toEqual([
    ["setMuted", false],
    ["setMuted", true],
  ]);
});

test.for<[what: string, keys: string, state?: Partial<GroupCallState>, focused?: "textbox" | "button"]>([
  ["writes", "{ }", {}, "textbox"],
  ["presses a button", "{ }", {}, "button"],
  ["has Control held", "{Control>}{ }{/Control}"],
  ["is heard already", "{ }", { muted: false }],
  ["isn’t in the call yet", "{ }", { phase: "connecting" }],
])("the space bar does nothing else for a person who %s", async ([, keys, state, focused]) => {
  const { call } = await show(state);
  if (focused) (page.getByRole(focused).element() as HTMLElement).focus();
  await userEvent.keyboard(keys);
  expect(call.asked).toEqual([]);
});

async function show(state: Partial<GroupCallState> = {}) {
  const call = createFakeGroupCall(connectedCall({ muted: true, ...state }));
  const screen = await render(<Screen call={call} enabled />);
  return { call, rerender: (enabled: boolean) => screen.rerender(<Screen call={call} enabled={enabled} />) };
}

function Screen({
  call,
  enabled,
}: Readonly<{ call: ReturnType<typeof createFakeGroupCall>; enabled: boolean }>) {
  usePushToTalk(call, enabled);
  return (
    <>
      <input aria-label="Message" />
      <button type="button">Send</button>
    </>
  );
}
