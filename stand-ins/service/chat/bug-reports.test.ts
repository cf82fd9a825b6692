/*
 * Sends one report in several variations through the service's routes, and expects three refusals
 * before the one that is filed. All share a report_id, so the later checks also cover what a
 * refusal leaves behind and what a repeat gets.
 */
import { randomUUID } from "node:crypto";
import { expect, test } from "vitest";
import { ADMINISTRATOR_PHONE_NUMBER } from "@/stand-ins/service/accounts";
import { askService } from "@/stand-ins/service/testing/ask-service";

test("an administrator's report is filed once, with its screenshots", async () => {
  const { service, chat, ask, threads } = askService();
  const administrator = service.accounts.byPhone(ADMINISTRATOR_PHONE_NUMBER)?.id;
  const form = new FormData();
  form.set("file", new Blob(["a picture"], { type: "image/png" }), "screen.png");
  const { data } = await ask("POST media/upload", form, administrator);
  const report = { report_id: randomUUID(), message: "The list jumps", attachment_ids: [data.id] };
  const send = (more: object = {}, by = administrator) =>
    ask("POST dev/bug-reports", { ...report, ...more }, by);

  expect(await send({}, service.accounts.ready.id)).toEqual({ error_code: "admin_required" });
  expect(await send({ thread_id: threads.lisbon })).toEqual({ error_code: "thread_not_found" });
  // One character above the limit of 3000.
  expect(await send({ message: "a".repeat(3001) })).toMatchObject({ fields: ["message"] });
  const filed = await send();
  // Still number 1, so the refused attempts used up no ticket.
  expect(filed).toMatchObject({ sent: true, issue_identifier: "VESK-1" });
  expect(await send()).toEqual(filed);
  // Filing attached the picture, which until then was a loose upload.
  expect(chat.looseUploads()).toEqual([]);
});
