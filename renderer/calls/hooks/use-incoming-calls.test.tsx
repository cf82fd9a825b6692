import { expect, onTestFinished, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import { createFakeSessionCalls } from "@/renderer/calls/testing/fake-session-calls";
import { sampleInvitation } from "@/renderer/calls/testing/sample-invitation";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { screenIsWatched } from "@/renderer/platform/watched-screen";
import { useIncomingCalls } from "./use-incoming-calls";

test("why the assistant calls is for nobody else who sees the screen", async () => {
  onTestFinished(() => screenIsWatched.set(false));
  const { calls, groupCalls } = createFakeSessionCalls();
  const reason = "Your results are in";
  const ringing = createObservableValue(sampleInvitation({ threadId: "main", callerId: undefined, reason }));
  const chat = { threads: createObservableValue({ threads: [] }) } as unknown as Pick<ChatEngine, "threads">;
  const session = { calls: { ...calls, incoming: { ...calls.incoming, ...ringing } }, groupCalls };
  const { result } = await renderHook(() => useIncomingCalls({ chat }, session));
  for (const isWatched of [false, true, false]) {
    screenIsWatched.set(isWatched);
    const line = isWatched ? "Incoming call" : reason;
    await expect.poll(() => result.current.get("main")?.line).toBe(line);
  }
});
