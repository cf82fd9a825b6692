import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import type { IncomingCallInvitation } from "@/renderer/calls/records/incoming-call";
import { sampleInvitation } from "@/renderer/calls/testing/sample-invitation";
import { createIncomingCallPoller } from "./incoming-call-poller";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

type Answer = IncomingCallInvitation | Error | undefined;

function poll(
  answer: () => Answer | Promise<Answer>,
  needs: Partial<Parameters<typeof createIncomingCallPoller>[0]> = {},
) {
  const incoming = vi.fn(async () => {
    const given = await answer();
    if (given instanceof Error) throw given;
    return given;
  });
  const poller = createIncomingCallPoller({ client: { incoming }, enabled: () => true, ...needs });
  const told: (string | undefined)[] = [];
  poller.subscribe((invitation) => told.push(invitation?.id));
  onTestFinished(poller.dispose);
  return { poller, incoming, told };
}

test("it reads every 2 s while somebody calls, and then rests until it is told to look", async () => {
  let call: IncomingCallInvitation | undefined = sampleInvitation();
  const { poller, incoming, told } = poll(() => call);
  poller.recheck();
  await vi.advanceTimersByTimeAsync(5000);
  expect(incoming).not.toHaveBeenCalled();

  poller.start();
  poller.start();
  await vi.advanceTimersByTimeAsync(4000);
  expect(told).toEqual(["invitation", "invitation", "invitation"]);
  call = undefined;
  await vi.advanceTimersByTimeAsync(600_000);
  expect(told.slice(3)).toEqual([undefined]);

  call = sampleInvitation({ id: "late", expiresAt: Date.now() });
  poller.recheck();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(told.slice(4)).toEqual(["late"]);
});

test("a call that the service tells of before it can name it rings all the same", async () => {
  let call: IncomingCallInvitation | undefined;
  const { poller, told } = poll(() => call);
  poller.start();
  poller.recheck();
  await vi.advanceTimersByTimeAsync(1000);
  call = sampleInvitation();
  await vi.advanceTimersByTimeAsync(1000);
  expect(told.at(-1)).toBe("invitation");
});

test("a look that is asked for during a read follows right after it", async () => {
  const answers: ((answer: Answer) => void)[] = [];
  const { poller, told } = poll(() => new Promise((resolve) => answers.push(resolve)));
  poller.start();
  poller.recheck();
  poller.recheck();
  expect(answers).toHaveLength(1);
  answers[0]?.(undefined);
  await vi.advanceTimersByTimeAsync(0);
  answers[1]?.(sampleInvitation());
  await vi.advanceTimersByTimeAsync(0);
  expect([answers.length, told]).toEqual([2, [undefined, "invitation"]]);
});

test("it tries again every 2 s after a failure, and complains once until it succeeds", async () => {
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  onTestFinished(() => warn.mockRestore());
  let answer: Answer = new Error("Offline");
  const { poller, incoming, told } = poll(() => answer);
  poller.start();
  await vi.advanceTimersByTimeAsync(6000);
  expect([incoming.mock.calls.length, warn.mock.calls.length, told]).toEqual([4, 1, []]);
  answer = undefined;
  await vi.advanceTimersByTimeAsync(2000);
  answer = new Error("Offline");
  poller.recheck();
  await vi.advanceTimersByTimeAsync(0);
  expect([warn.mock.calls.length, told]).toEqual([2, [undefined]]);
});

test("a person's call is told at once, and again when it can be answered", async () => {
  let finish = () => {};
  const prepare = () =>
    new Promise<void>((resolve) => {
      finish = resolve;
    });
  const { poller, told } = poll(() => sampleInvitation(), { prepare });
  poller.start();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(told).toEqual(["invitation"]);
  finish();
  await vi.advanceTimersByTimeAsync(0);
  expect(told).toEqual(["invitation", "invitation"]);
});

test("without calls nobody is asked, and after its end nobody hears of an answer", async () => {
  let isEnabled = false;
  let answer = (_call: Answer) => {};
  const asked = () =>
    new Promise<Answer>((resolve) => {
      answer = resolve;
    });
  const { poller, incoming, told } = poll(asked, { enabled: () => isEnabled });
  poller.start();
  await vi.advanceTimersByTimeAsync(60_000);
  expect([incoming.mock.calls.length, told]).toEqual([0, [undefined]]);

  isEnabled = true;
  poller.recheck();
  await vi.advanceTimersByTimeAsync(0);
  poller.dispose();
  answer(sampleInvitation());
  await vi.advanceTimersByTimeAsync(60_000);
  expect([incoming.mock.calls.length, told]).toEqual([1, [undefined]]);
});
