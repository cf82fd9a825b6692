import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import type { Thread } from "@/renderer/chat/model/thread";
import { useNavStackModel } from "@/renderer/design/composites/dialogs/use-nav-stack-model";
import { useSidePanel } from "./use-side-panel";

test("replies take the place of details that haven't loaded yet", async () => {
  const thread = { id: "t1" } as Thread;
  const { result, act } = await renderHook(() =>
    useSidePanel({ column: useNavStackModel(), thread, opensDetails: true, onOpenDetails() {} }),
  );
  await act(() => result.current.header?.open());
  expect(result.current.page?.kind).toBe("details");
  await act(() => result.current.openReplies("root"));
  expect(result.current.page?.kind).toBe("replies");
});
