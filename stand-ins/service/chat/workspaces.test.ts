/*
 * Checks the move of a chat into a workspace: three refused attempts, then one that succeeds. The
 * thread is read as Maya sees it, before and after, to show that the change reaches members other
 * than the owner.
 */
import { expect, test } from "vitest";
import { askService } from "@/stand-ins/service/testing/ask-service";

test("only its owner moves a chat into a workspace, where it is public for all", async () => {
  const { answerTo, chat, threads, people } = askService();
  const workspace_id = chat.createWorkspace().id;
  const move = (thread: string, by = people.robin, to = workspace_id) =>
    answerTo(`PUT threads/${thread}/workspace`, { workspace_id: to, visible: true }, by);

  expect((await move(threads.lisbon, people.maya)).status).toBe(403);
  expect((await move(threads.lisbon, people.robin, "another")).status).toBe(404);
  // This is the direct chat with Maya, and only groups and private threads can move.
  expect((await move(threads.maya)).status).toBe(422);
  const before = chat.thread({ thread: "lisbon", by: "maya" });
  expect(before).toMatchObject({ workspace_id: null, is_workspace_visible: null });

  expect(await move(threads.lisbon)).toEqual({ status: 204, body: undefined });
  expect(chat.thread({ thread: "lisbon", by: "maya" })).toMatchObject({
    workspace_id,
    is_workspace_visible: true,
  });
});
