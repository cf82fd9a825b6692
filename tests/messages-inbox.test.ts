/*
 * Works with the Mac's own Messages inside the client: reading, playing, sending, replying from a
 * notification and starting a chat with a new number. startWithMessages signs in and has the
 * conversations listed, which has to come before a row can be opened. Results are read on both
 * sides, in the page and in the system's own store, because a message that shows in the page
 * hasn't necessarily gone out just once. The service is looked at only to make sure that these
 * texts never reached it.
 */
import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { composer, messageRow, untilShown } from "./harness/conversation";
import { listMessages, messagesRows } from "./harness/messages";
import { addressOf, type ClientOnService, signOut, startSignedIn } from "./harness/signed-in";

/**
 * The message comes in under this number, and the notification has to carry the name that belongs
 * to it.
 */
const BEN = "+15550100201";

test("the Mac's own Messages are listed, read, played and answered, and the service hears none of it", async () => {
  const client = await startWithMessages();
  const { page, service, system } = client;
  await messagesRow(page, "Maya Okafor").click();
  await messageRow(page, "See for yourself").waitFor();
  await page.getByRole("button", { name: "IMG_2041.heif" }).click();
  const picture = page.getByRole("dialog").locator("img").first();
  // A width above 0 means that the browser could decode the picture.
  await expect
    .poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth))
    .toBeGreaterThan(0);
  await page.keyboard.press("Escape");
  const voice = page.locator("audio");
  const played = () => voice.evaluate((audio: HTMLAudioElement) => audio.currentTime);
  await page.getByRole("button", { name: "Play Audio Message.caf" }).click();
  await expect.poll(played).toBeGreaterThan(0);

  // A sender of null marks the person's own messages.
  const sent = () => system.messagesIn("Maya Okafor").then((all) => all.filter(({ from }) => from === null));
  const before = (await sent()).length;
  await composer(page).fill("Seeds are in the shed");
  await page.keyboard.press("Enter");
  await messageRow(page, "Seeds are in the shed").waitFor();
  await messageRow(page, "Perfect. I’ll bring the seeds").waitFor();
  // Exactly one more: the other side's answer isn't counted, and a second sending would show.
  expect(await sent()).toHaveLength(before + 1);

  // The person is elsewhere when the message comes, so it is met as a notification and answered
  // from there.
  await system.leaveApplication();
  await system.receiveMessage({ from: BEN, text: "Binoculars are ordered" });
  await expect
    .poll(async () => (await system.notifications()).map(({ title }) => title))
    .toEqual(["Ben Ellery"]);
  await system.replyToNotification("Binoculars are ordered", "Well done");
  const fromMe = () => system.messagesIn("Ben Ellery").then((all) => all.filter(({ from }) => from === null));
  await expect.poll(async () => (await fromMe()).at(-1)?.text).toBe("Well done");

  // Gathers the bodies of all requests the service has had so far, so texts sent, received and
  // written in a notification are searched for together.
  const heard = JSON.stringify(service.requests.map(({ body }) => body));
  for (const text of ["Seeds are in the shed", "I’ll bring the seeds", "Binoculars", "Well done"])
    expect(heard).not.toContain(text);

  const address = await voice.evaluate((audio: HTMLAudioElement) => audio.src);
  const status = () => page.evaluate(async (url) => (await fetch(url)).status, address);
  // Shows that the address works while signed in. Only then does the 403 for the same address say
  // something about signing out.
  expect(await status()).toBe(200);
  await signOut(page);
  await expect.poll(status).toBe(403);
});

test("a reload during a send keeps the draft, and never sends it twice", async () => {
  const { page, system } = await startWithMessages();
  await messagesRow(page, "Ben Ellery").click();
  await untilShown(page, /^\/messages\//);
  // Holds the sending open, so that the reload falls into the middle of it.
  await system.keepMessagesBusy(true);
  await composer(page).fill("Booked");
  await page.keyboard.press("Enter");
  await page.getByLabel("Sending").waitFor();
  // With a page that ends before Messages has been asked, nothing goes out.
  await expect.poll(() => system.heldMessages()).toBe(1);
  await page.reload();
  await expect.poll(() => composer(page).inputValue()).toBe("Booked");
  await page.getByText("This may have been sent already").waitFor();
  await messagesRow(page, "Ben Ellery").getByText("Draft:").waitFor();
  // Pressed while the first sending is still held back, and once more after the message has
  // appeared. Neither press may add a copy.
  await composer(page).press("Enter");
  await system.keepMessagesBusy(false);
  await messageRow(page, "Booked").waitFor();
  await composer(page).press("Enter");
  await messageRow(page, "Ha. Call you later").waitFor();
  const texts = (await system.messagesIn("Ben Ellery")).map(({ text }) => text);
  // Compares whole texts and expects one, whichever of the presses got it out.
  expect(texts.filter((text) => text === "Booked")).toHaveLength(1);
});

test("a chat with a new number moves to its own address with the first message", async () => {
  const { page } = await startWithMessages();
  await page.getByRole("button", { name: "New chat" }).click();
  await page.getByRole("menuitem", { name: "Message someone" }).click();
  await page.getByRole("button", { name: "New text message" }).click();
  await page.getByLabel("Phone number or email").fill("(555) 010-0999");
  await page.keyboard.press("Enter");
  // A chat that has no message yet lives at a draft address, which gives way to a numeric one
  // after the first sending.
  await untilShown(page, /^\/messages\/draft-/);
  // Until it has gone, it keeps the keys.
  await page.getByRole("dialog", { name: "New text message" }).waitFor({ state: "hidden" });
  await composer(page).pressSequentially("Is the room still free?");
  await page.keyboard.press("Enter");
  await expect.poll(() => addressOf(page)).toMatch(/^\/messages\/\d+$/);
  await messageRow(page, "Who is this?").waitFor();
});

/**
 * The name may be found anywhere in a row, so the first match is taken.
 */
const messagesRow = (page: Page, name: string) => messagesRows(page).filter({ hasText: name }).first();

async function startWithMessages(): Promise<ClientOnService> {
  const client = await startSignedIn();
  await listMessages(client.page, client.system);
  return client;
}
