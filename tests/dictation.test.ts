import type { Page, Route } from "playwright-core";
import { expect, test } from "vitest";
import { textOf } from "@/stand-ins/service/chat/records";
import { chatRow } from "./harness/chat-list";
import { attachPicture, composer, messageRow, openChat } from "./harness/conversation";
import { readStorage } from "./harness/read-storage";
import { button, startSignedIn } from "./harness/signed-in";

/** What the service stand-in understands of every clip. */
const SPOKEN = "Remind me to water the plants on Sunday.";

const TRANSCRIPTION = "POST api/v1/transcriptions";
/** How a recording's file is called. */
const RECORDING = ".webm";
/** It knows by now what it was sent with. */
const SENT_WITH = '"seen":{';

/** Whether each microphone that the page ever had is still open. */
async function watchMicrophones(page: Page): Promise<() => Promise<string[]>> {
  // Has to run before the first recording, since tracks opened earlier are not collected. The
  // original function is invoked with its own object as receiver, because a detached browser
  // method would throw.
  await page.evaluate(() => {
    const tracks: MediaStreamTrack[] = [];
    const { mediaDevices } = navigator;
    const open = mediaDevices.getUserMedia;
    mediaDevices.getUserMedia = async (constraints) => {
      const stream = await open.call(mediaDevices, constraints);
      tracks.push(...stream.getTracks());
      return stream;
    };
    Object.assign(window, { tracks });
  });
  return () => page.evaluate("tracks.map(({ readyState }) => readyState)");
}

/** Starts, and resolves when the level moves. */
async function speak(page: Page): Promise<void> {
  await button(page, "Dictate").click();
  await hear(page);
}

async function hear(page: Page): Promise<void> {
  await page.locator("[aria-label=Recording]").waitFor();
  // The level check and the half second run side by side, so the wait lasts as long as the slower
  // of the two.
  const isHeard = page.waitForFunction(() => {
    const bars = document.querySelectorAll("[aria-label=Recording] > *");
    return [...bars].some((bar) => bar.clientHeight > 10);
  });
  // What is over in half a second counts as a slip of the finger.
  await Promise.all([isHeard, page.waitForTimeout(500)]);
}

test("a person dictates, is no longer heard after that, and loses nothing that they said", async () => {
  const client = await startSignedIn();
  const { page, service, system } = client;
  const { theo, maya } = service.chat.world.threads;
  const microphones = await watchMicrophones(page);
  await openChat(page, theo);

  await system.setAccess("undetermined", "microphone");
  await button(page, "Dictate").click();
  // Typed while the permission sheet is still open; the transcription must later be added after
  // this draft, not replace it.
  await composer(page).fill("A note:");
  await system.answerSheet("confirm");
  await hear(page);
  await button(page, "Stop dictation").click();
  await expect.poll(() => composer(page).inputValue()).toBe(`A note: ${SPOKEN}`);
  expect(await microphones()).toEqual(["ended"]);

  // What is typed at once shows at once, and goes out after what was said.
  await composer(page).fill("");
  // Three seconds keep the transcription pending while the second message is typed; the newline at
  // its end sends it.
  service.faults.next(TRANSCRIPTION, { delayMs: 3_000 });
  await speak(page);
  await button(page, "Send").click();
  await page.keyboard.type("Every one.\n");
  await messageRow(page, "Every one.").waitFor();
  const inOrder = () => service.chat.messages({ thread: theo }).slice(-2).map(textOf);
  expect(inOrder()).not.toContain("Every one.");
  await expect.poll(inOrder).toEqual([SPOKEN, "Every one."]);

  await speak(page);
  await page.keyboard.press("Escape");
  await button(page, "Dictate").waitFor();
  await speak(page);
  await openChat(page, maya);
  // Four recordings so far: one stopped, one sent, one dropped with Escape and one ended by
  // changing chats. Each opened one track.
  await expect.poll(microphones).toEqual(["ended", "ended", "ended", "ended"]);
  await expect.poll(() => chatRow(page, theo).textContent()).toContain("Draft:Remind me to water");

  // Nobody is listened to behind a locked screen, or under the settings.
  await speak(page);
  await system.lockScreen();
  await expect.poll(() => composer(page).inputValue()).toBe(SPOKEN);
  await system.unlockScreen();
  await composer(page).fill("");
  await speak(page);
  // Unlike the earlier Escape, this one leaves the recording running, as the stop button still
  // shows.
  await page.keyboard.press("Meta+k");
  await page.keyboard.press("Escape");
  await button(page, "Stop dictation").waitFor();
  await page.keyboard.press("Meta+,");
  // A set ignores how many tracks there were; a single open one would still make it differ.
  await expect.poll(async () => new Set(await microphones())).toEqual(new Set(["ended"]));
  await button(page, "Back to app").click();
  await expect.poll(() => composer(page).inputValue()).toBe(SPOKEN);
  await composer(page).fill("");

  await system.setAccess("denied", "microphone");
  await button(page, "Dictate").click();
  await button(page, "Open settings").click();
  const settings = { kind: "open-address", address: expect.stringMatching(/^x-apple.*Privacy_Microphone$/) };
  await expect.poll(system.requests).toContainEqual(settings);
  await system.setAccess("allowed", "microphone");

  service.faults.next(TRANSCRIPTION, { refuse: { status: 500 } });
  // Holds the request until the window has lost focus, so the failure arrives while the person is
  // away and has to come as a notification. It applies once, so the retry is not held up.
  const leaveFirst = async (request: Route) => {
    await system.leaveApplication();
    await page.waitForFunction(() => !document.hasFocus());
    await request.continue();
  };
  await page.route(/\/transcriptions$/, leaveFirst, { times: 1 });
  await speak(page);
  await button(page, "Stop dictation").click();
  await expect
    .poll(system.notifications)
    .toMatchObject([{ body: "Your recording couldn’t be transcribed." }]);
  await system.focusWindow();
  await page.getByRole("alert").getByText("Your recording couldn’t be transcribed.").waitFor();
  await composer(page).fill("Meanwhile:");
  // Leaving the chat and returning must keep both the draft and the failed recording, or there
  // would be nothing to try again.
  await openChat(page, theo);
  await openChat(page, maya);
  await button(page, "Try again").click();
  await expect.poll(() => composer(page).inputValue()).toBe(`Meanwhile: ${SPOKEN}`);

  await composer(page).fill("");
  // A ten-minute delay keeps the transcription unanswered until the application is killed.
  service.faults.next(TRANSCRIPTION, { delayMs: 600_000 });
  await attachPicture(page, "plants.png");
  await speak(page);
  await button(page, "Send").click();
  // Killing before this state is stored would test a different moment.
  await expect.poll(() => readStorage(page)).toContain(SENT_WITH);
  await client.kill();
  const next = await client.restart();
  const sent = () => service.chat.messages({ thread: maya }).filter((message) => textOf(message) === SPOKEN);
  // One message with one picture gives [1]; a message sent twice would give [1, 1].
  await expect.poll(() => sent().map(({ attachments }) => attachments.length)).toEqual([1]);
  await expect.poll(() => readStorage(next.page)).not.toContain(RECORDING);
});
