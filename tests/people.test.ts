/*
 * Goes through one signed-in session from start to end: suggestions, then reports of a person, a
 * message, a picture and a chat, and last a pending request from someone blocked. The steps build
 * on each other, as they share one service and its list of requests. The reports are compared only
 * once all four are made, so their order here is the order expected there.
 */
import { expect, test } from "vitest";
import { chatRow, chooseInMenu, chooseInRowMenu } from "./harness/chat-list";
import {
  chooseInMessageMenu,
  composer,
  messageRow,
  openChat,
  transcript,
  untilOpen,
} from "./harness/conversation";
import { button, startSignedIn } from "./harness/signed-in";

test("suggested people are written to until two know the person; others are reported, and who is blocked can't be written to", async () => {
  const { page, service } = await startSignedIn();
  const { threads, people } = service.chat.world;
  const suggestions = page.getByRole("region", { name: "People you may know" });
  const jonas = suggestions.getByText("Jonas Weber");
  await jonas.waitFor();
  // Blocking has to take him off the open page at once. He is unblocked again because the loop
  // below writes to him.
  service.chat.block({ person: people.jonas });
  await jonas.waitFor({ state: "detached" });
  service.chat.block({ person: people.jonas, isBlocked: false });
  await button(page, "Hide Inês Carvalho").click();
  for (const name of ["Jonas", "Priya"]) {
    await suggestions.getByRole("button", { name: `Message ${name}` }).click();
    const row = page.locator("nav [aria-current=page]").filter({ hasText: name });
    // The row of the current chat tells which thread has to be open before anything is typed.
    await untilOpen(page, (await row.getAttribute("data-thread-id")) ?? "");
    await composer(page).fill(`Hello ${name}`);
    await composer(page).press("Enter");
    await messageRow(page, `Hello ${name}`).waitFor();
  }
  await suggestions.waitFor({ state: "detached" });
  const dismissals = service.requests.filter(({ path }) => path.endsWith("suggestions/dismissals"));
  expect(dismissals.map(({ body }) => body)).toEqual([{ user_id: people.ines }]);

  // Exact, because a name otherwise also matches buttons that merely contain it.
  const answer = (name: string) =>
    page.getByRole("alertdialog").getByRole("button", { name, exact: true }).click();
  // Bodies of the requests whose path ends in "reports", in the order they were sent.
  const reports = () => service.requests.flatMap(({ path, body }) => (/reports$/.test(path) ? [body] : []));
  // Expects the list of reasons to be opening already, and picks the same reason each time.
  const report = async () => {
    // Not by its text: the report before may still be fading.
    await button(page, "Spam or a scam").click();
    await answer("Submit");
  };

  await openChat(page, threads.maya);
  await button(page, "Maya").last().click();
  const profile = page.getByRole("heading", { name: "Maya Lin" });
  // Her name changes while her profile is being opened, and its heading has to show the new one.
  service.chat.changePerson({ by: people.maya, display_name: "Maya Lin" });
  await profile.waitFor();
  await button(page, "Block").click();
  await answer("Block");
  await page.getByText("You blocked Maya.").waitFor();
  // Blocking takes the composer away, and unblocking below has to bring it back.
  await composer(page).waitFor({ state: "detached" });
  await answer("Report");
  await report();
  await profile.waitFor();
  await button(page, "Unblock").first().click();
  await composer(page).waitFor();

  await openChat(page, threads.lisbon);
  await chooseInMessageMenu(messageRow(page, "That’s the whole day sorted"), "Report");
  await report();
  // The notices unfold under a pointer that comes near them, and hide the picture's middle.
  await transcript(page)
    .locator("[data-media-id]")
    .last()
    .click({ button: "right", position: { x: 20, y: 150 } });
  await chooseInMenu(page, "Report");
  await report();
  await chooseInRowMenu(page, threads.bookClub, "Report");
  await report();
  // Once the chat is reported, leaving it is offered, and its row has to go.
  await answer("Leave");
  await chatRow(page, threads.bookClub).waitFor({ state: "detached" });
  // Reports of a person or a chat name their type and subject. Those of a message have neither,
  // and only the picture's has an attachment.
  expect(reports()).toEqual([
    { type: "user", subject_id: people.maya, reason_id: "spam" },
    { reason_id: "spam", reason_comment: null, attachment_id: null, media_url: null },
    { reason_id: "spam", reason_comment: null, attachment_id: expect.any(String), media_url: null },
    { type: "chat", subject_id: threads.bookClub, reason_id: "spam" },
  ]);

  const request = page.getByRole("region", { name: "Pending" }).getByText("Samir", { exact: true });
  // Blocked before the request is opened: it stays in the list and opens with the notice, until
  // archiving removes it.
  service.chat.block({ person: people.samir });
  await request.click();
  await page.getByText("You blocked Samir.").waitFor();
  await button(page, "Archive").click();
  await request.waitFor({ state: "detached" });
});
