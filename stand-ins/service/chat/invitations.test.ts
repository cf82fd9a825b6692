/*
 * Checks that an invitation sent to a phone number lets the account that later holds this number
 * read the group, and that joining by the group link uses the invitation up.
 */
import { expect, test } from "vitest";
import { askService } from "@/stand-ins/service/testing/ask-service";

test("who was invited by number looks into the group, and is no invitee any more once they are in", async () => {
  const { ask, answerTo, service, threads } = askService();
  const phone_number = "+15550100777";
  const group = `threads/${threads.lisbon}`;
  await ask(`POST ${group}/invitations`, { request_id: "r", invitees: [{ phone_number }] });
  const { id } = service.accounts.add({ phone_number });
  expect((await answerTo(`GET ${group}/messages`, undefined, id)).status).toBe(200);

  const invitees = async () => (await ask(`GET ${group}/members`)).pending_invitations.length;
  // Others may be invited to this group too, so the count is compared with its own earlier value
  // and not with zero.
  const before = await invitees();
  const token = (await ask(`POST ${group}/group-link`, {})).url.split("/").at(-1);
  await ask("POST group-links/join", { token }, id);
  expect(await invitees()).toBe(before - 1);
  expect((await ask("GET thread-invitations", undefined, id)).items).toEqual([]);
});
