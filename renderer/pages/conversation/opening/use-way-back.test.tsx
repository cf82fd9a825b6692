import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import { createObservableValue } from "@/renderer/platform/state/observable";
import type { Sight } from "@/renderer/transcript/list/sight";
import { useWayBack } from "./use-way-back";

test("whoever has come back into a long message by themselves is led back no more", async () => {
  const inside = { above: "m1", to: "m1", begun: "m2" };
  const at = (inView: Sight["inView"], isAsLed: boolean) => ({ inView, passed: {}, isAtEnd: false, isAsLed });
  const sight = createObservableValue<Sight | undefined>(at(inside, false));
  const conversation = { ...sight, sideOfUnread: () => undefined } as unknown as Conversation;
  const { result, act } = await renderHook(() => useWayBack(conversation, sight));
  await act(() => {
    result.current.keep({ messageId: "m2", top: 0 });
    sight.set(at({ above: "m7", to: "m9", begun: "m9" }, true));
  });
  expect(result.current.toPlace).toBe("above");
  await act(() => sight.set(at(inside, false)));
  expect(result.current.toPlace).toBeUndefined();
});
