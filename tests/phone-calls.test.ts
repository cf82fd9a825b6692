/*
 * Plays one long story in a single chat whose two messages each carry a phone call that waits for
 * an answer. The first call is answered after several failures; the second is neither answered nor
 * canceled, so that later questions can still lead to its card. The order of the steps matters,
 * since each builds on the text, the open sheet or the scroll position that the one before it
 * left.
 */
import type { Route } from "playwright-core";
import { expect, test } from "vitest";
import { composer, isInView, messageRow, openChat, transcript } from "./harness/conversation";
import { button, startSignedIn } from "./harness/signed-in";

test("only the answer to its own question is said on the phone, and only while that waits", async () => {
  const { page, service } = await startSignedIn();
  const { chat } = service;
  const thread = chat.createThread({ kind: "private", title: "Tables" });
  for (const text of Array(2).fill("card phone-call question")) chat.write({ thread, text });
  const told = () =>
    chat.messages({ thread }).flatMap(({ phone_call: call }) => (call ? [JSON.stringify(call.lines)] : []));
  // These are lengths of the lines as JSON, not numbers of lines, so even one added word would
  // show. Both cards come from the same text, which lets the first length stand for both.
  const [before = ""] = told().map((lines) => lines.length);
  await openChat(page, thread);

  await composer(page).fill("Remind me to buy milk");
  await composer(page).press("Enter");
  await messageRow(page, "Got it").waitFor();
  expect(told().map(({ length }) => length)).toEqual([before, before]);

  const call = page.getByRole("dialog", { name: "Casa Mira" });
  const answer = call.getByRole("textbox", { name: "Your answer" });
  await transcript(page).getByText("Casa Mira").first().click();
  // The typed answer has to stay in the box after a failure. The last step for the first call
  // relies on this: it presses Enter without typing again.
  const comesBack = async () => {
    await answer.fill("Nine is fine");
    await answer.press("Enter");
    await call.getByText("Your answer didn’t get through").waitFor();
    expect(await answer.inputValue()).toBe("Nine is fine");
  };
  const send = "POST api/v1/threads/:thread/messages";
  service.faults.next(send, { refuse: { status: 422 } });
  await comesBack();
  // Longer than the sheet waits before it takes the next answer.
  service.faults.next(send, { delayMs: 5500, refuse: { status: 422 } });
  await comesBack();
  // The event stream is cut before the request goes on, so the service takes the answer at a
  // moment when the page can't be listening.
  const cutStream = (request: Route) => {
    service.events.cut();
    return request.continue();
  };
  // While the answer is on its way.
  await page.route(/\/messages$/, cutStream, { times: 1 });
  await answer.press("Enter");
  // True for the first call and false for the second: the answer went to the call whose sheet was
  // open.
  await expect.poll(() => told().map((lines) => lines.includes("Nine is fine"))).toEqual([true, false]);
  await call.getByText("Very good").waitFor();
  await answer.waitFor({ state: "detached" });
  await page.keyboard.press("Escape");

  await transcript(page).getByText("Casa Mira").nth(1).click();
  await page.context().setOffline(true);
  await page.getByText("You’re offline").waitFor();
  await comesBack();
  await page.context().setOffline(false);
  await answer.fill("");
  await page.keyboard.press("Escape");

  service.faults.next("POST api/v1/phone-calls/:call/cancel", { refuse: { status: 422 } });
  // The service hears of the press only once the person has left.
  const leave = () => openChat(page, chat.world.threads.maya);
  // The request is held until the other chat is open, so the refusal can only arrive there, and
  // its notice has to appear away from the call's own chat.
  await page.route(/\/cancel$/, (request) => leave().then(() => request.continue()), { times: 1 });
  await button(page, "Cancel").last().click();
  await button(page, "End call").click();
  await page.getByText("The call couldn’t be canceled").waitFor();

  // What has been written since hides the call that is asked something.
  for (let number = 1; number <= 30; number++) chat.write({ thread, text: `Thought ${number}` });
  const isShown = () => isInView(transcript(page).getByText("Casa Mira").nth(1));
  const followQuestion = async (text: string) => {
    chat.askByPhone({ thread, text });
    await page.getByRole("dialog").getByText(text).click();
    await expect.poll(isShown).toBe(true);
    // The notice of one question has gone before the next is asked, as on a telephone.
    await expect.poll(() => page.getByRole("dialog").count()).toBe(0);
  };
  await followQuestion("Inside or outside?");
  // The first question was followed from another chat. Writing brings the view to the newest
  // message, so that the second has to find the card again from within the same chat.
  await composer(page).fill("Buy stamps");
  await composer(page).press("Enter");
  await expect.poll(() => isInView(messageRow(page, "Buy stamps"))).toBe(true);
  await followQuestion("With a dog?");
});
