/*
 * Begins every kind of chat without the mouse, and checks that no key is lost or lands in the
 * wrong place while scripts, requests or answers are late. The helpers wait for the focus before
 * they type, as a key goes to whatever holds it at that moment. holdBack and the service's faults
 * create the gaps in which keys are typed ahead. It is one long test, whose later parts rely on
 * the threads and focus left by the earlier ones.
 */
import type { Locator, Page } from "playwright-core";
import { expect, test } from "vitest";
import { textOf } from "@/stand-ins/service/chat/records";
import { composer, messageRow, openChat, untilShown } from "./harness/conversation";
import { addressOf, button, startSignedIn } from "./harness/signed-in";

const CREATION = "POST api/v1/threads";

/**
 * Matches the control only while it has the focus, so waiting for it is also the check that the
 * focus arrived.
 */
const focused = (locator: Locator) => locator.and(locator.page().locator(":focus"));

/** Goes on with Tab until the control has the focus. */
async function tabTo(control: Locator): Promise<void> {
  // Each try presses Tab before it looks. A control that already has the focus is therefore left
  // first and must be reached again on the way round.
  await expect
    .poll(async () => {
      await control.page().keyboard.press("Tab");
      return focused(control).count();
    })
    .toBe(1);
}

/** Holds back what the page asks for there. Answers what lets it through. */
async function holdBack(page: Page, address: RegExp): Promise<() => void> {
  // A promise runs its executor at once, so the real function is in place before it is returned.
  // The route stays, but after the release requests pass without delay.
  let letThrough = () => {};
  const mayPass = new Promise<void>((resolve) => {
    letThrough = resolve;
  });
  await page.route(address, (request) => mayPass.then(() => request.continue()));
  return letThrough;
}

async function openPeoplePage(page: Page): Promise<void> {
  await button(page, "New chat").press("Enter");
  await focused(page.getByRole("menuitem", { name: "Message someone" })).waitFor();
  await page.keyboard.press("Enter");
  await focused(page.getByRole("searchbox", { name: /phone number/ })).waitFor();
}

async function choose(page: Page, typed: string, name: RegExp): Promise<void> {
  await page.keyboard.type(typed);
  // Enter picks from what the search has found, so it must wait for the result. The person then
  // shows as a button, which confirms the choice.
  await page.getByRole("checkbox", { name }).waitFor();
  await page.keyboard.press("Enter");
  await page.getByRole("button", { name }).waitFor();
  // Without another key before it, the next Enter would be the second press of a double one.
  await page.keyboard.press("Shift");
}

test("a thread, a chat with a stranger and a group begin by the keyboard alone", async () => {
  const { page, service } = await startSignedIn();
  const { chat, faults } = service;
  const say = async (text: string) => {
    await focused(composer(page)).waitFor();
    await page.keyboard.type(text);
    await page.keyboard.press("Enter");
    await messageRow(page, text).waitFor();
    // Returns the service's record of the thread in the address, so callers can check its kind and
    // title.
    return chat.thread({ thread: addressOf(page).replace("/threads/", "") });
  };

  // The first key after a start comes before its dialog's script, and the second opens at a button.
  const { maya } = chat.world.threads;
  await openChat(page, maya);
  // Kept to show at the end that none of the keys became a message in this chat.
  const known = chat.messages({ thread: maya }).length;
  // Set before the reload, which makes the page fetch the script again.
  const letIn = await holdBack(page, /\/new-chat-dialogs-/);
  await page.reload();
  await focused(composer(page)).waitFor();
  const untilIn = async (note: string) => {
    // Accepts any thread but the one the keys were pressed in.
    await untilShown(page, new RegExp(`^/threads/(?!${maya}$)`));
    await expect.poll(() => composer(page).inputValue()).toBe(note);
    await expect.poll(() => page.getByRole("dialog").count()).toBe(0);
    await composer(page).fill("");
    await openChat(page, maya);
  };
  // All these keys are pressed while the script is held back, so they must be kept and handed on.
  // The text has to end up as a draft in the new thread, without its line break and unsent.
  await page.keyboard.press("Meta+,");
  await page.keyboard.press("Meta+n");
  await page.keyboard.type("Private note\n");
  letIn();
  await untilIn("Private note");
  await page.keyboard.down("Meta");
  await page.keyboard.down("n");
  await focused(button(page, "Start a thread")).waitFor();
  // Only Meta is released. To Playwright another down of a key that isn't up yet is a repeat, and
  // it now comes as a plain "n", which mustn't get in front of "Another one".
  await page.keyboard.up("Meta");
  // Held for longer than the other, the key repeats as a letter.
  await page.keyboard.down("n");
  await page.keyboard.up("n");
  await page.keyboard.type("Another one");
  await untilIn("Another one");
  expect([chat.messages({ thread: maya }).length, await composer(page).inputValue()]).toEqual([known, ""]);

  await button(page, "New chat").waitFor();
  const startBlank = async () => {
    await page.keyboard.press("Meta+n");
    await focused(button(page, "Start a thread")).waitFor();
    await page.keyboard.press("Enter");
    await focused(composer(page)).waitFor();
    return addressOf(page);
  };
  // Asked for twice, a blank thread is the same one, so empty threads don't pile up.
  expect(await startBlank()).toBe(await startBlank());
  // With a message in it the thread is no longer blank, and the next startBlank has to give
  // another.
  await say("Eggs, too");

  // What is sent before the service has the chat is in it at once, and follows in its order.
  const letCreate = await holdBack(page, /\/v1\/threads$/);
  const shopping = (await startBlank()).replace("/threads/", "");
  // Each line break is typed as Enter, so these are two messages.
  await page.keyboard.type("Buy milk\nand bread\n");
  await messageRow(page, "and bread").waitFor();
  const isCreated = () => chat.threads().some(({ id }) => id === shopping);
  // The page already shows both messages here, though the service doesn't know the thread.
  expect(isCreated()).toBe(false);
  letCreate();
  await expect.poll(isCreated).toBe(true);
  // Messages without a user are left out, so that only the person's own are compared, in their
  // order.
  const own = () => chat.messages({ thread: shopping }).flatMap((each) => (each.user_id ? textOf(each) : []));
  await expect.poll(own).toEqual(["Buy milk", "and bread"]);

  await page.keyboard.press("Meta+n");
  await focused(button(page, "Start a thread")).waitFor();
  const idea = page.getByRole("dialog", { name: "New thread" }).getByRole("listitem").first();
  const [label = ""] = (await idea.innerText()).split("\n");
  await tabTo(idea.getByRole("button"));
  // Types while the answer is still 500 ms away. The caller goes on with say, and the two parts
  // must join into one message: "One more " and "thing".
  const typeAhead = async (route: string, text: string) => {
    faults.next(route, { answerDelayMs: 500 });
    await page.keyboard.press("Enter");
    await page.keyboard.type(text);
  };
  await typeAhead("POST api/v1/threads/from-prompt", "One more ");
  await page.getByRole("main").getByRole("heading", { name: label }).waitFor();
  expect(await say("thing")).toMatchObject({ kind: "private", title: label });
  await messageRow(page, "One more thing").waitFor();

  await openPeoplePage(page);
  await choose(page, "@elif_demir", /Elif Demir/);
  await typeAhead(CREATION, "Hello ");
  expect(await say("Elif")).toMatchObject({ kind: "direct" });
  await messageRow(page, "Hello Elif").waitFor();

  await openPeoplePage(page);
  await choose(page, "maya", /Maya Okafor/);
  await choose(page, "theo", /Theo Lindqvist/);
  await choose(page, "555 010 0777", /0777$/);
  await tabTo(page.getByRole("textbox", { name: "Group name" }));
  await page.keyboard.type("Garden party");
  // The answers to the next three creations are lost, so the client has to ask again. The single
  // "Garden party" counted below shows that repeating doesn't make a second group.
  faults.next(CREATION, { lose: "answer", times: 3 });
  await page.keyboard.press("Enter");

  await page.getByText(/^Join me on Vesk/).waitFor();
  await tabTo(button(page, "Copy"));
  await page.keyboard.press("Enter");
  await button(page, "Copied").waitFor();
  await page.keyboard.press("Escape");
  const group = await say("Who brings the cake?");
  expect(group).toMatchObject({ kind: "group", title: "Garden party" });
  expect(chat.threads().filter(({ title }) => title === "Garden party")).toHaveLength(1);

  // What somebody writes on isn't for the chat that comes up in place of an archived one.
  const letArchive = await holdBack(page, /\/preferences$/);
  await page.keyboard.press("Meta+Shift+e");
  await page.keyboard.type("And ");
  letArchive();
  await untilShown(page, new RegExp(`^/threads/(?!${group.id}$)`));
  await composer(page).waitFor();
  await page.keyboard.type("the plates?");
  // Neither half of the sentence may turn up in the chat that took the other's place.
  expect(await composer(page).inputValue()).toBe("");
});
