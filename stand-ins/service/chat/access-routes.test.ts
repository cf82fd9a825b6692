/*
 * Tests a member's access to their own data in a thread through the service's routes: saving it by
 * revision, and answering requests for more. Both tests also change things from the service's
 * side, to see that routes and direct calls work on the same record.
 */
import { expect, test } from "vitest";
import { askService } from "@/stand-ins/service/testing/ask-service";

test("access is saved over its newest revision only, with permissions that nobody here knows", async () => {
  const { ask, answerTo, chat, threads, people } = askService();
  const path = `threads/${threads.lisbon}/members/me/vesk-access`;
  const first = await ask(`GET ${path}`);
  // The journal is not among the fields that permissionsField names, so it stands for a permission
  // that the service passes on unread.
  expect(first.permissions.journal).toEqual({ entries: "titles" });

  const { mode, permissions, revision } = first;
  const change = { mode, permissions: { ...permissions, location: false }, revision };
  const saved = await ask(`PUT ${path}`, change);
  expect(saved).toEqual({ ...first, permissions: change.permissions, revision: expect.any(String) });
  expect(saved.revision).not.toBe(revision);
  // The change still carries the first revision, which the save above has used up, so it is
  // refused. The read after it shows that mode "full" was not written.
  expect(await answerTo(`PUT ${path}`, { ...change, mode: "full" })).toEqual({
    status: 409,
    body: { error_code: "access_changed" },
  });
  expect(await ask(`GET ${path}`)).toEqual(saved);

  // Names only gmail, so the location that was switched off before has to survive the merge.
  chat.saveAccess({ thread: "lisbon", mode: "full", permissions: { gmail: true } });
  expect(await ask(`GET ${path}`)).toMatchObject({
    mode: "full",
    permissions: { ...change.permissions, gmail: true },
  });
  // Access belongs to a member, not to the thread: the other member's mode has not moved.
  expect((await ask(`GET ${path}`, undefined, people.maya)).mode).toBe("minimal");
});

test("a request for more access is answered once, by whom it asks, with the access that they saved", async () => {
  const { ask, answerTo, chat, threads, people, service } = askService();
  // Posts a tool's result that asks one member. A negative duration makes a request that has run
  // out already.
  const requestAccess = (id: string, lastsMs: number) =>
    chat.post({
      thread: "lisbon",
      blocks: [
        {
          type: "tool_result",
          tool_use_id: id,
          phase: "succeeded",
          content: {
            access_request: {
              id,
              source: "location",
              recipient_ids: [people.robin],
              expires_at: new Date(Date.now() + lastsMs).toISOString(),
            },
          },
        },
      ],
    });
  requestAccess("t1", 60_000);
  requestAccess("t2", -1);
  const path = `threads/${threads.lisbon}/source-access-requests`;
  const pending = { id: "t1", source: "location", status: "pending", continuation_pending: false };

  expect(await ask(`GET ${path}/t1`)).toEqual(pending);
  // Whoever isn't asked gets the same answer as for a request that doesn't exist.
  expect((await answerTo(`GET ${path}/t1`, undefined, people.maya)).status).toBe(404);
  // A refused approval leaves the request pending, or the approval with the right revision below
  // could not succeed.
  expect((await answerTo(`POST ${path}/t1`, { outcome: "approved", revision: "0" })).status).toBe(409);
  const { revision } = service.chat.saveAccess({ thread: "lisbon", permissions: { location: true } });
  const approved = { ...pending, status: "approved" };
  expect(await ask(`POST ${path}/t1`, { outcome: "approved", revision })).toEqual(approved);
  // A second, different answer is no error; it returns the first.
  expect(await ask(`POST ${path}/t1`, { outcome: "declined" })).toEqual(approved);
  // Answering too late is no error either: the reply says that the request has expired.
  expect(await ask(`POST ${path}/t2`, { outcome: "declined" })).toMatchObject({ status: "expired" });
});
