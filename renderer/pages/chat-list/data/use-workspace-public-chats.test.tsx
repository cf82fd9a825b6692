import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import { sampleScope, sampleWorkspace } from "@/renderer/pages/window-context/scope/testing/sample-scope";
import { useWorkspacePublicChats } from "./use-workspace-public-chats";

test("public chats are those of the selected workspace, with the names that they have inside", async () => {
  const member = (id: string, displayName: string) =>
    ({ id, username: id, displayName, role: "member", status: "active" }) as const;
  const fern = sampleWorkspace("fern", { members: [member("a", "Ann Berg"), member("b", "Bo Lind")] });
  const { wrapper, session, view } = sampleScope({ workspaces: [fern], stored: "fern" });
  session.workspaces.chats.mockResolvedValue([
    { id: "kitchen", title: "Kitchen", participantIds: ["a", "b"] },
    { id: "untitled", title: "", participantIds: ["b", "a"] },
  ]);
  const { result, act } = await renderHook(() => useWorkspacePublicChats(session), { wrapper });
  await expect
    .poll(() => result.current)
    .toEqual([
      { id: "kitchen", title: "Kitchen", memberCount: 2 },
      { id: "untitled", title: "Bo, Ann", memberCount: 2 },
    ]);
  await act(() => view.set("all"));
  expect(result.current).toBeUndefined();
  expect(session.workspaces.chats.mock.calls.map(([id]) => id)).toEqual(["fern"]);
});
