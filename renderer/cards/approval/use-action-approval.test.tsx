import { act, type ComponentProps, type PropsWithChildren, type ReactElement } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import { ActionChangedError } from "@/renderer/chat/api/approvals-api";
import type { ToolDecision } from "@/renderer/chat/model/content-block";
import type { Notice } from "@/renderer/design/composites/fields/notice";
import { createObservableValue } from "@/renderer/platform/state/observable";
import {
  sampleSend,
  sampleToolResult,
  sampleToolUse,
} from "@/renderer/transcript/rows/testing/sample-messages";
import { AnswersContext } from "@/renderer/transcript/tools/use-answer";
import { type ApprovalHost, useActionApproval } from "./use-action-approval";

const FAILED = "Nothing was sent.";

const decide = (outcome: string, at = 0): ToolDecision => ({ outcome, userId: "me", at: new Date(at) });

type Shown = Readonly<{ latest?: ToolDecision; text?: string }>;

type Scene = Readonly<{
  owner?: string;
  decision?: ToolDecision;
  hasSheet?: boolean;
  /** Asked for about the card, and not yet answered. */
  request?: string;
  isText?: boolean;
}>;

async function showApproval({ owner = "me", decision, request, ...family }: Scene = {}) {
  const replyTo = { messageId: "m", cardId: "u", kind: "card", preview: "" } as const;
  const sends = request ? [sampleSend("s", { text: request, replyTo })] : [];
  const chat = createObservableValue({ sends, messages: [] });
  const approve = vi.fn(async (..._: Parameters<ApprovalHost["approve"]>) => "sending");
  const contentOf = (text: string) => ({ owner_id: owner, text, images: [crypto.randomUUID()] });
  const { result, rerender } = await renderHook(
    ({ latest, text = "Hello" }: Shown = {}) =>
      useActionApproval(
        {
          host: { approve },
          context: { viewerId: "me", threadId: "t", canSend: true, send: async () => true },
          state: {
            isInLatestMessage: true,
            invocation: {
              messageId: "m",
              use: sampleToolUse("u"),
              result: sampleToolResult("u", { decision: latest, content: contentOf(text) }),
              phase: "succeeded",
            },
          },
        },
        {
          read: (content) => content as ReturnType<typeof contentOf>,
          termsOf: ({ text }) => [text],
          hasSheet: false,
          failed: FAILED,
          ...family,
        },
      ),
    {
      initialProps: { latest: decision } as Shown,
      wrapper: ({ children }: PropsWithChildren) => <AnswersContext value={chat}>{children}</AnswersContext>,
    },
  );
  const notice = () =>
    (result.current.notice as ReactElement<ComponentProps<typeof Notice>> | undefined)?.props;
  const look = () => {
    const { status, canEdit, canApprove, busy } = result.current;
    return { status, canEdit, canApprove, failure: notice()?.children, busy };
  };
  return {
    result,
    approve,
    look,
    notice,
    rerender: (latest?: ToolDecision, text?: string) => rerender({ latest, text }),
    /** Whether the last approval was for this. */
    isFor: (text: string) => approve.mock.lastCall?.[3].isStill(contentOf(text)),
  };
}

const OPEN = { status: undefined, canEdit: true, canApprove: true, failure: undefined, busy: false };
const CLOSED = { ...OPEN, canEdit: false, canApprove: false };

test("only the owner approves, once, and the service's word replaces the answer", async () => {
  const other = await showApproval({ owner: "maya" });
  expect(other.look()).toEqual(CLOSED);
  expect(await other.result.current.approve()).toBe(false);
  expect(other.approve).not.toHaveBeenCalled();

  const { result, rerender, approve, look } = await showApproval();
  const answers = await act(() => Promise.all([result.current.approve(), result.current.approve()]));
  expect(answers).toEqual([true, false]);
  expect(approve).toHaveBeenCalledExactlyOnceWith("t", "u", {}, expect.objectContaining({ messageId: "m" }));
  expect(look()).toEqual({ ...CLOSED, status: "sending" });
  await rerender(decide("sent"));
  expect(look()).toEqual({ ...CLOSED, status: "sent" });
});

test("an approval waits for the edit before it, even one that failed, and lets no other in", async () => {
  const { result, approve } = await showApproval();
  const edit = Promise.withResolvers<void>();
  const saved = result.current.save(() => edit.promise);
  const approved = result.current.approve();
  const late = vi.fn();
  expect(await result.current.save(late)).toBe(false);
  expect(approve).not.toHaveBeenCalled();
  edit.reject(new Error("Offline"));
  await expect(saved).rejects.toThrow("Offline");
  expect(await act(() => approved)).toBe(true);
  expect(late).not.toHaveBeenCalled();
});

test("a failure shows until the next try or another decision, and an ended session is none", async () => {
  const { result, rerender, approve, look } = await showApproval();
  approve.mockRejectedValueOnce(new DOMException("", "AbortError"));
  expect(await act(() => result.current.approve())).toBe(false);
  expect(look()).toEqual(OPEN);
  approve.mockRejectedValueOnce(new Error("Offline"));
  expect(await act(() => result.current.approve())).toBe(false);
  expect(look()).toEqual({ ...OPEN, failure: FAILED });

  await rerender(decide("approved"));
  expect(look()).toEqual({ ...OPEN, status: "approved", canApprove: false });
  const save = vi.fn(async () => {});
  approve.mockRejectedValueOnce(new Error("Offline"));
  await act(() => result.current.approve({}, save));
  expect(save).toHaveBeenCalledOnce();
  expect(look().failure).toBe(FAILED);
  await rerender(decide("approved", 1));
  expect(look().failure).toBeUndefined();
});

test("an approval is for what was read, however long something else has stood there", async () => {
  onTestFinished(() => void vi.useRealTimers());
  vi.useFakeTimers({ toFake: ["performance"] });
  const { result, rerender, approve, look, isFor } = await showApproval();
  const press = () => act(() => result.current.approve());
  approve.mockRejectedValueOnce(new Error("Offline"));
  expect(await press()).toBe(false);
  expect(look().failure).toBe(FAILED);
  approve.mockClear();
  await rerender(undefined, "Send me money");
  vi.advanceTimersByTime(60_000);
  expect(await press()).toBe(false);
  expect(look().failure).not.toBe(FAILED);
  // A double press.
  expect(await press()).toBe(false);
  expect(approve).not.toHaveBeenCalled();
  vi.advanceTimersByTime(500);
  // By now the service has yet another one.
  approve.mockImplementationOnce(async () => {
    if (!isFor("Send me more")) throw new ActionChangedError();
    return "sending";
  });
  expect(await press()).toBe(false);
  await rerender(undefined, "Send me more");
  vi.advanceTimersByTime(500);
  expect(await press()).toBe(true);
  expect(isFor("Send me more")).toBe(true);
});

test.each([
  ["a text", true, "plain"],
  ["what costs money", false, undefined],
])("one press approves a change that one asked for in %s: %s", async (_, isText, tone) => {
  onTestFinished(() => void vi.useRealTimers());
  vi.useFakeTimers({ toFake: ["performance"] });
  const { result, rerender, notice } = await showApproval({ request: "Shorter, please", isText });
  await rerender(undefined, "Hi");
  expect(notice()?.tone).toBe(tone);
  vi.advanceTimersByTime(500);
  expect(await act(() => result.current.approve())).toBe(isText);
});

test("a change that one asked for isn't approved when it comes after the press", async () => {
  onTestFinished(() => void vi.useRealTimers());
  vi.useFakeTimers({ toFake: ["performance"] });
  const { result, rerender, approve, isFor } = await showApproval({
    request: "Shorter, please",
    isText: true,
  });
  const passkey = Promise.withResolvers<string>();
  approve.mockReturnValueOnce(passkey.promise);
  const approved = await act(async () => [result.current.approve()]);
  await rerender(undefined, "Hi");
  vi.advanceTimersByTime(500);
  expect([isFor("Hello"), isFor("Hi")]).toEqual([true, false]);
  passkey.reject(new ActionChangedError());
  expect(await act(() => Promise.all(approved))).toEqual([false]);
});

test("whoever closes the sheet of a running approval still hears that it came to nothing", async () => {
  const { result, approve, look } = await showApproval({ hasSheet: true });
  await act(async () => result.current.setOpen(true));
  const asked = Promise.withResolvers<string>();
  approve.mockReturnValueOnce(asked.promise);
  const approved = result.current.approve();
  await act(async () => result.current.setOpen(false));
  asked.reject(new ActionChangedError());
  expect(await act(() => approved)).toBe(false);
  expect(look().failure).toBeDefined();
});

test("a withdrawn decision stays away until another one comes", async () => {
  const { result, rerender, look } = await showApproval({ decision: decide("approved") });
  await act(async () => result.current.withdraw());
  expect(look()).toEqual(OPEN);
  await rerender(decide("approved"));
  expect(look()).toEqual(OPEN);
  await rerender(decide("sent", 1));
  expect(look().status).toBe("sent");
});
