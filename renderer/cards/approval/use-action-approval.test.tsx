import { act } from "react";
import { expect, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import type { ToolDecision } from "@/renderer/chat/model/content-block";
import { sampleToolResult, sampleToolUse } from "@/renderer/transcript/rows/testing/sample-messages";
import { useActionApproval } from "./use-action-approval";

const decide = (outcome: string, at = 0): ToolDecision => ({ outcome, userId: "me", at: new Date(at) });

async function showApproval({ owner = "me", decision }: { owner?: string; decision?: ToolDecision } = {}) {
  const approve = vi.fn(async (..._: unknown[]) => "sending");
  const { result, rerender } = await renderHook(
    (latest?: ToolDecision) =>
      useActionApproval(
        {
          host: { approve },
          context: { viewerId: "me", threadId: "t", canSend: true, send: async () => true },
          state: {
            isInLatestMessage: true,
            invocation: {
              messageId: "m",
              use: sampleToolUse("u"),
              result: sampleToolResult("u", { decision: latest }),
              phase: "succeeded",
            },
          },
        },
        { owner_id: owner },
      ),
    { initialProps: decision },
  );
  const look = () => {
    const { status, canEdit, canApprove, error, busy } = result.current;
    return { status, canEdit, canApprove, error, busy };
  };
  return { result, rerender, approve, look };
}

const OPEN = { status: undefined, canEdit: true, canApprove: true, error: false, busy: false };
const CLOSED = { ...OPEN, canEdit: false, canApprove: false };

test("only the owner approves, once, and the service's word replaces the answer", async () => {
  const other = await showApproval({ owner: "maya" });
  expect(other.look()).toEqual(CLOSED);
  expect(await other.result.current.approve()).toBe(false);
  expect(other.approve).not.toHaveBeenCalled();

  const { result, rerender, approve, look } = await showApproval();
  const answers = await act(() => Promise.all([result.current.approve(), result.current.approve()]));
  expect(answers).toEqual([true, false]);
  expect(approve).toHaveBeenCalledExactlyOnceWith("t", "u", {});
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
  expect(look()).toEqual({ ...OPEN, error: true });

  await rerender(decide("approved"));
  expect(look()).toEqual({ ...OPEN, status: "approved", canApprove: false });
  const save = vi.fn(async () => {});
  approve.mockRejectedValueOnce(new Error("Offline"));
  await act(() => result.current.approve({}, save));
  expect(save).toHaveBeenCalledOnce();
  expect(look().error).toBe(true);
  await rerender(decide("approved", 1));
  expect(look().error).toBe(false);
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
