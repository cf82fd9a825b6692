/*
 * Tests the host's end of the channel with a made-up model and a window that only collects the
 * ports it is given. The tests play the frame: they send requests through the transferred port,
 * then look at the replies, the calls to apply and the shared state.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import type { BrowserFormModel, BrowserFormState } from "@/renderer/cards/browser-forms/browser-form-model";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { createFrameLink } from "./frame-link";

/**
 * Returns a link that is already connected, with port as the frame's end of its first channel.
 * Connecting again adds another port to transferred.
 */
function connect() {
  const state = createObservableValue<BrowserFormState>({
    ...{ needsHandback: false, isOpen: true, isWriting: false },
    ...{ isChecking: false, isSending: false, isFrameBusy: false },
  });
  const apply = vi.fn(async () => true);
  const setFrameBusy = (isFrameBusy: boolean) => state.set({ ...state.getSnapshot(), isFrameBusy });
  const unsaved = createObservableValue<unknown>(undefined);
  const model = { ...state, unsaved, apply, setFrameBusy } as unknown as BrowserFormModel;
  const link = createFrameLink({ model, onHeight: () => {} });
  const transferred: MessagePort[] = [];
  const postMessage = (_: unknown, __: string, ports: MessagePort[]) => transferred.push(...ports);
  const frame = { postMessage } as unknown as Window;
  link.connect(frame);
  const [port] = transferred;
  if (!port) throw new Error("The frame got no channel");
  onTestFinished(() => port.close());
  const replies: unknown[] = [];
  // Keeps the id and outcome of replies only; state and focus messages come through the same port.
  port.onmessage = ({ data }) => data.kind === "reply" && replies.push([data.id, data.state.ok]);
  return { link, state, apply, port, replies, unsaved, frame, transferred };
}

test("answers what it can read, and carries out only that", async () => {
  const { port, replies, apply } = connect();
  const action = { kind: "action", binding: "email", value: "a", code: false };
  // Only the last, at id 5, is to be carried out. The others, from a text of 16,001 characters to
  // a missing payload, are still answered, with ok as false.
  const payloads = [
    { ...action, value: "a".repeat(16_001) },
    { ...action, binding: "" },
    { ...action, value: 7 },
    { kind: "finish" },
    undefined,
    action,
  ];
  // Neither this nor the request without an id may get a reply, which would show up as an extra
  // entry ahead of the others.
  port.postMessage("hello");
  port.postMessage({ kind: "request", payload: action });
  for (const [id, payload] of payloads.entries()) port.postMessage({ kind: "request", id, payload });
  await expect.poll(() => replies).toHaveLength(payloads.length);
  expect(replies).toEqual(payloads.map((payload, id) => [id, payload === action]));
  expect(apply.mock.calls).toEqual([["email", "a"]]);
});

test("a frame that loses its channel in the middle of its work doesn’t stay busy", async () => {
  const { link, port, state } = connect();
  port.postMessage({ kind: "request", id: 1, payload: { kind: "busy", value: true } });
  await expect.poll(() => state.getSnapshot().isFrameBusy).toBe(true);
  link.close();
  // Checked without polling, so closing has to reset the flag at once.
  expect(state.getSnapshot().isFrameBusy).toBe(false);
});

test.each([
  ["takes the focus while nobody has typed", undefined, ["state", "focus", "state"]],
  ["leaves it with whoever types", { values: { email: "a" } }, ["state", "typed", "state"]],
])("a form that is drawn anew %s", async (_, typed, expected) => {
  const { link, state, unsaved, frame, transferred } = connect();
  // Set before connecting again, since this decides whether typed or focus follows the first
  // state.
  unsaved.set(typed);
  link.connect(frame);
  const told: string[] = [];
  // Messages wait in a port until its handler is set, so those sent while connecting aren't lost.
  const port = transferred[1];
  if (port) port.onmessage = ({ data }) => told.push(data.kind);
  state.set({ ...state.getSnapshot() });
  await expect.poll(() => told).toEqual(expected);
  // The helper closes only the first port.
  port?.close();
});
