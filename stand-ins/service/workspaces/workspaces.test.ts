/*
 * Checks through the service's routes when a chat belongs to a workspace. The first test moves an
 * existing chat, the second begins new ones with a workspace named.
 */
import { expect, test } from "vitest";
import { askService } from "@/stand-ins/service/testing/ask-service";

test("only its owner moves a chat into a workspace, where it is public for all", async () => {
  const { answerTo, chat, threads, people } = askService();
  const workspace_id = chat.createWorkspace().id;
  const move = (thread: string, by = people.robin, to = workspace_id) =>
    answerTo(`PUT threads/${thread}/workspace`, { workspace_id: to, visible: true }, by);

  // Each of these three breaks a different rule: the asker isn't the owner, the workspace is
  // unknown, the chat is of the wrong kind.
  expect((await move(threads.lisbon, people.maya)).status).toBe(403);
  expect((await move(threads.lisbon, people.robin, "another")).status).toBe(404);
  expect((await move(threads.maya)).status).toBe(422);
  // Read after the refusals, to show that none of them moved the chat.
  const before = chat.thread({ thread: "lisbon", by: "maya" });
  expect(before).toMatchObject({ workspace_id: null, is_workspace_visible: null });

  expect(await move(threads.lisbon)).toEqual({ status: 204, body: undefined });
  expect(chat.thread({ thread: "lisbon", by: "maya" })).toMatchObject({
    workspace_id,
    is_workspace_visible: true,
  });
});

test("a chat that is begun in a workspace stays there only among its members", async () => {
  const { answerTo, chat, people } = askService();
  const workspace_id = chat.createWorkspace().id;
  const placeOf = async (kind: "direct" | "group", person: string) => {
    // One body serves both kinds, and the request id differs for each combination of kind and
    // person.
    const request = {
      kind,
      peer_id: person,
      invitees: [{ user_id: person }],
      request_id: `${kind} ${person}`,
    };
    const { body } = await answerTo("POST threads", { ...request, workspace_id });
    return (body as { thread: { workspace_id: string | null } }).thread.workspace_id;
  };
  // Priya entered with createWorkspace, Maya didn't. Her chats are begun all the same, but without
  // the workspace.
  expect(await placeOf("direct", people.priya)).toBe(workspace_id);
  expect(await placeOf("direct", people.maya)).toBeNull();
  expect(await placeOf("group", people.priya)).toBe(workspace_id);
  expect(await placeOf("group", people.maya)).toBeNull();
});
