import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import { sampleScope, sampleWorkspace } from "@/renderer/pages/window-context/scope/testing/sample-scope";
import { useWorkspacePublicChats } from "./use-workspace-public-chats";

test("public chats are those of the selected workspace, and the personal scope has none", async () => {
  const { wrapper, session, view } = sampleScope({ workspaces: [sampleWorkspace("fern")], stored: "fern" });
  session.workspaces.chats.mockResolvedValue([
    { id: "kitchen", title: "Kitchen", participantIds: ["a", "b"] },
  ]);
  const { result, act } = await renderHook(() => useWorkspacePublicChats(session), { wrapper });
  await expect.poll(() => result.current).toEqual([{ id: "kitchen", title: "Kitchen", memberCount: 2 }]);
  await act(() => view.set("all"));
  expect(result.current).toBeUndefined();
  expect(session.workspaces.chats.mock.calls.map(([id]) => id)).toEqual(["fern"]);
});
