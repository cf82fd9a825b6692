/*
 * Types into the command menu as a hurried person would, and checks where the keys end up: in the
 * menu's query, in the composer of the chat that opens, or nowhere. Results are judged by the
 * address, the composer's draft and the state of the service. Keys are often sent without waiting
 * for the window, as the handover is what is being tested; where a wait does come first, the next
 * key depends on what is highlighted. reloadWithoutMenu holds back the menu's script, so that
 * tests can type before it is there.
 */
import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { chatRow, scrollToChat, untilMeant } from "./harness/chat-list";
import { chooseInMessageMenu, composer, messageRow, openChat } from "./harness/conversation";
import { addressOf, signedInWindow, startSignedIn } from "./harness/signed-in";
import { until, untilFocused } from "./harness/until";

const menu = (page: Page) => page.getByRole("dialog", { name: "Command menu" });
const field = (page: Page) => menu(page).getByRole("combobox");
/**
 * The option that Enter would pick. Waiting for it, and not just for a row with the text, makes
 * sure that the next key does what the test means.
 */
const highlighted = (page: Page) => menu(page).locator("[role=option][data-highlighted]");

test("the menu finds a chat, a message and a command, does each, and loses no key to a slow start", async () => {
  const { page, service } = await startSignedIn();
  const { main, theo, lunch } = service.chat.world.threads;
  const expectOpen = (threadId: string) =>
    expect.poll(() => addressOf(page)).toContain(`/threads/${threadId}`);
  // The menu is to find this chat by its name, so the name must have been loaded first.
  await chatRow(page, theo).getByText("Theo").first().waitFor();
  await openChat(page, lunch);

  // In one go, as somebody types who knows what comes.
  await page.keyboard.press("Meta+k");
  await page.keyboard.type("theo");
  await page.keyboard.press("Enter");
  // Sent straight after Enter, with no wait for the chat to open. These keys must land in Theo's
  // composer.
  await page.keyboard.type("Half a ");
  await expectOpen(theo);
  await untilFocused(composer(page));

  await page.keyboard.press("Meta+k");
  await page.keyboard.type("mute");
  await page.keyboard.press("Enter");
  await expect.poll(() => service.chat.thread({ thread: theo }).is_muted).toBe(true);
  await untilFocused(composer(page));
  await page.keyboard.type("thought");
  // "Half a " was typed before the command and "thought" after it. Together they show that the
  // draft outlived the menu and that focus came back to its end.
  expect(await composer(page).inputValue()).toBe("Half a thought");

  await page.keyboard.press("Meta+k");
  await page.keyboard.type("noodle place");
  await menu(page).getByText("Jonas Weber: The noodle place has reopened").waitFor();
  await highlighted(page).getByText("Ask Vesk “noodle place”").waitFor();
  // Asking the assistant is highlighted first and the message comes next, so one step down reaches
  // it. Both were waited for, as a result arriving late could change what the arrow lands on.
  await page.keyboard.press("ArrowDown");
  await page.keyboard.press("Enter");
  await messageRow(page, "The noodle place has reopened").waitFor();

  await page.keyboard.press("Meta+k");
  await page.keyboard.type("Noodles or soup?");
  await highlighted(page).getByText("Ask Vesk “Noodles or soup?”").waitFor();
  await page.keyboard.press("Enter");
  await expectOpen(main);
  await expect.poll(() => composer(page).inputValue()).toBe("Noodles or soup?");
  // The question is placed in the composer but not sent, so no request may have it in its body. A
  // request without a body stringifies to undefined, hence the optional call.
  expect(service.requests.filter(({ body }) => JSON.stringify(body)?.includes("Noodles or soup"))).toEqual(
    [],
  );

  // What is typed before the menu has loaded is its query.
  const letMenuLoad = await reloadWithoutMenu(page);
  await openChat(page, theo);
  await composer(page).fill("Half a thought");

  await page.keyboard.press("Meta+k");
  await page.keyboard.type("never mind");
  // Closes the menu before it has ever been drawn. What was typed for it must be dropped, and
  // neither reach the composer nor return with the next opening.
  await page.keyboard.press("Meta+k");
  await untilFocused(composer(page));
  await page.keyboard.press("Meta+k");
  await page.keyboard.type("lis");
  letMenuLoad();
  await menu(page).waitFor();
  // The first half was typed before the script arrived and the second after it, and the field must
  // hold both, in order.
  await page.keyboard.type("bon");
  await highlighted(page).getByText("Lisbon weekend").waitFor();
  expect(await field(page).inputValue()).toBe("lisbon");

  await page.keyboard.press("Meta+k");
  await menu(page).waitFor({ state: "detached" });
  await untilFocused(composer(page));
  expect(await composer(page).inputValue()).toBe("Half a thought");
});

test("Enter before the menu has loaded picks the first result once it is there, unless more is typed", async () => {
  const { page, service } = await startSignedIn();
  const { theo } = service.chat.world.threads;
  // Hands back the release without calling it, so that a test can type more while the Enter is
  // still waiting.
  const hurry = async (query: string) => {
    const letMenuLoad = await reloadWithoutMenu(page);
    await openChat(page, theo);
    await page.keyboard.press("Meta+k");
    await page.keyboard.type(query);
    await page.keyboard.press("Enter");
    return letMenuLoad;
  };

  // Released at once: the Enter pressed earlier is now carried out on the first result.
  (await hurry("lisbon"))();
  await page.getByRole("heading", { name: "Lisbon weekend" }).waitFor();
  await menu(page).waitFor({ state: "detached" });

  const letMenuLoad = await hurry("lis");
  // Typing on takes back the waiting Enter, as it was meant for a shorter query.
  await page.keyboard.type("bon");
  letMenuLoad();
  await highlighted(page).getByText("Lisbon weekend").waitFor();
  // Only when the search is over is it certain that no late result was picked; then the address is
  // looked at.
  await menu(page).getByText("Searching messages").waitFor({ state: "detached" });
  expect(await field(page).inputValue()).toBe("lisbon");
  expect(addressOf(page)).toContain(`/threads/${theo}`);
});

test("Enter asks the assistant at once, however long messages are searched for", async () => {
  const { page, service } = await startSignedIn();
  const { main, theo } = service.chat.world.threads;
  await openChat(page, theo);
  // Whoever pauses in typing has searched more than once.
  service.faults.next("GET api/v1/messages/search", { answerDelayMs: 60_000, times: 100 });
  await page.keyboard.press("Meta+k");
  await page.keyboard.type("noodle place");
  // Makes sure that Enter falls in the middle of the search, whose answers are held back for a
  // minute.
  await menu(page).getByText("Searching messages").waitFor();
  await page.keyboard.press("Enter");
  await expect.poll(() => composer(page).inputValue()).toBe("noodle place");
  expect(addressOf(page)).toContain(`/threads/${main}`);
});

test("a full name leads to its person, also for a message that is forwarded, and to none of their groups, which say who is in them where they share a name", async () => {
  const groups: string[] = [];
  const { page, service } = await startSignedIn({}, ({ chat }) => {
    // Two groups with the same title, each with Maya, so that Theo and Jonas are all that tells
    // them apart.
    for (const person of ["theo", "jonas"])
      chat.createThread({ people: [person, "maya"], kind: "group", title: "Dinner" });
    for (const person of ["theo", "jonas", "ines"]) {
      // These have no title, so the names of their people are what they can be known by. They
      // compete with the direct chats for those names.
      const thread = chat.createThread({ people: [person, "priya"], kind: "group" });
      chat.write({ thread, by: person, text: "Hello" });
      groups.push(thread);
    }
  });
  const { chat } = service;
  const { lisbon } = chat.world.threads;
  // An address like /threads/abc?x=1 splits into "", "threads", "abc" and "x=1", so index 2 is the
  // id.
  const openThread = () => addressOf(page).split(/[/?]/)[2] ?? "";
  for (const group of groups) {
    // The list asks only for the people of the chats in view.
    await until(async () => {
      await scrollToChat(page, group);
      // The list may draw it no more by now.
      await chatRow(page, group).evaluateAll(([row]) => row?.scrollIntoView({ block: "nearest" }));
      // Once Priya's name shows, the group's people are loaded and the group can take part in the
      // searches below.
      return chatRow(page, group).getByText("Priya").first().isVisible();
    });
  }

  await page.keyboard.press("Meta+k");
  await page.keyboard.type("dinner");
  for (const name of ["Theo", "Jonas"])
    await menu(page)
      .getByRole("option")
      .filter({ hasText: new RegExp(`^Dinner.*${name}`) })
      .waitFor();
  await page.keyboard.press("Meta+k");

  // With Jonas and Inês there is no chat yet.
  for (const [name, person] of Object.entries({ "Theo Lindqvist": "theo", "Jonas Weber": "jonas" })) {
    await openChat(page, lisbon);
    await page.keyboard.press("Meta+k");
    await page.keyboard.type(name);
    await page.keyboard.press("Enter");
    // Again typed without waiting, so these keys must follow the person into whichever chat opens.
    await page.keyboard.type("Just for you");
    await expect.poll(() => composer(page).inputValue()).toBe("Just for you");
    // Asked for as the other person, which shows that they are in the thread as well as that it is
    // no group.
    expect(chat.thread({ thread: openThread(), by: person }).kind).toBe("direct");
  }

  await openChat(page, lisbon);
  await chooseInMessageMenu(messageRow(page, "That’s the whole day sorted"), "Forward");
  await untilFocused(page.getByRole("dialog").getByRole("combobox"));
  await page.keyboard.type("Inês Carvalho");
  await untilMeant(page, "Inês Carvalho");
  await page.keyboard.press("Enter");
  await expect.poll(openThread).not.toBe(lisbon);
  expect(chat.thread({ thread: openThread(), by: "ines" }).kind).toBe("direct");
  await expect.poll(() => chat.messages({ thread: openThread() }).length).toBe(1);

  // Whoever goes on while nobody knows whether the chat was made stays there, and what they have picked still goes.
  await openChat(page, lisbon);
  await chooseInMessageMenu(messageRow(page, "That’s the whole day sorted"), "Forward");
  await untilFocused(page.getByRole("dialog").getByRole("combobox"));
  // The requests never reach the service, and repeats are lost too, until the faults are cleared.
  // So the app can't tell whether the chat was made.
  service.faults.next("POST api/v1/threads", { lose: "request", times: 100 });
  await page.keyboard.type("Priya Raman");
  await untilMeant(page, "Priya Raman");
  await page.keyboard.press("Enter");
  await page.getByText("It isn’t clear yet whether that worked").waitFor();
  await page.keyboard.press("Escape");
  await page.getByRole("dialog", { name: "Forward to" }).waitFor({ state: "detached" });
  await composer(page).fill("Half a sentence");
  service.faults.clear();
  const offer = page.getByText("It’s ready now. Click to open it.");
  await offer.waitFor();
  // The chat is ready, but the person has moved on: the app offers to open it and leaves both the
  // place and the draft alone.
  expect([openThread(), await composer(page).inputValue()]).toEqual([lisbon, "Half a sentence"]);
  await offer.click();
  await expect.poll(openThread).not.toBe(lisbon);
  await messageRow(page, "That’s the whole day sorted").getByText("Sent").waitFor({ state: "attached" });

  // From a workspace, a friend's name leads to nobody there.
  chat.letIntoWorkspace();
  // The title has Theo's name in it, so this group is a result within the workspace, and must
  // still not be opened as though it were the person.
  const bookFair = { kind: "group", title: "Theo’s book fair", workspace_id: chat.world.workspaces.press };
  // The kind is written out again because in the object above its type has widened to string.
  chat.createThread({ ...bookFair, kind: "group", people: ["priya"] });
  await signedInWindow(page).click();
  await page.getByRole("menuitemradio", { name: "Harbour Press" }).click();
  await chatRow(page, chat.world.threads.theo).waitFor({ state: "detached" });
  const before = addressOf(page);
  await page.keyboard.press("Meta+k");
  await page.keyboard.type("theo");
  await page.keyboard.press("Enter");
  await highlighted(page).getByText("Some results are in chats that aren’t listed here").waitFor();
  await menu(page).getByText("Theo’s book fair").waitFor();
  // Enter did nothing: what it was on is a note and not a chat, so the address is as before.
  expect(addressOf(page)).toBe(before);
  await page.keyboard.press("Meta+k");

  // A group that one could join here is meant before one's own of that name elsewhere.
  const studio = chat.createWorkspace();
  // A group of one's own outside the workspace, with the very name that is about to be searched
  // for.
  chat.createThread({ kind: "group", title: "Studio kitchen", people: ["priya"] });
  await signedInWindow(page).click();
  await page.getByRole("menuitemradio", { name: "Fern Studio" }).click();
  await chatRow(page, studio.threads.public).waitFor();
  await page.keyboard.press("Meta+k");
  await page.keyboard.type("studio kitchen");
  await page.keyboard.press("Enter");
  await expect.poll(openThread).toBe(studio.threads.public);
});

/** Returns what lets the menu's script through. */
async function reloadWithoutMenu(page: Page): Promise<() => void> {
  // Does nothing until the promise below is built. Its callback runs at once, so by the time this
  // function returns the variable holds the real release.
  let letMenuLoad = () => {};
  const mayLoad = new Promise<void>((resolve) => {
    letMenuLoad = resolve;
  });
  // Earlier calls left a route of their own, tied to a promise already settled or not; it is
  // removed so that only the new one decides.
  await page.unrouteAll();
  // Set before the reload, so that the script can't slip through. The pattern follows the name of
  // the script's file: if that changes, nothing is held back any more.
  await page.route(/\/command-menu-dialog-/, (route) => mayLoad.then(() => route.continue()));
  await page.reload();
  return letMenuLoad;
}
