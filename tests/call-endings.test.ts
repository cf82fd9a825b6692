/*
 * Follows calls between two signed-in clients on one service through events that come from outside
 * the call. The first, in a group, outlasts the archiving and ends for the one who leaves the
 * group; the second, between the two, ends for both at a block. Each time the caller's open media
 * must fall to none.
 */
import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { watchMedia } from "./harness/call-media";
import { startClient } from "./harness/client";
import { openChat } from "./harness/conversation";
import { button, signedInWindow, signInByPhone, startSignedIn } from "./harness/signed-in";

const MAYAS_NUMBER = "5550100101";

/** Half a minute of silence. */
const SOUND = `RIFF\x24\0\x04\0WAVEfmt \x10\0\0\0\x01\0\x01\0\x40\x1f\0\0\x40\x1f\0\0\x01\0\x08\0data\0\0\x04\0${" ".repeat(0x40000)}`;

const inCall = (page: Page, name: string) =>
  page.getByRole("region", { name: /^Call: / }).getByRole("button", { name, exact: true });

test("a call goes on when its chat is archived, and ends when that is gone or one of two blocks the other", async () => {
  const robin = await startSignedIn();
  const { chat, address } = robin.service;
  const { threads, people } = chat.world;
  const maya = await startClient({ service: address });
  await signInByPhone(maya.page, MAYAS_NUMBER);
  await signedInWindow(maya.page).waitFor();
  const media = await watchMedia(robin.page);
  // Both have the chat open before the call starts, and Mute on both sides shows that both are in
  // it.
  const talkIn = async (thread: string, caller: string) => {
    for (const { page } of [robin, maya]) await openChat(page, thread);
    await button(robin.page, caller).click();
    await maya.page.getByRole("button", { name: /^Join/ }).first().click();
    for (const { page } of [robin, maya]) await inCall(page, "Mute").waitFor();
  };

  const group = chat.createThread({ kind: "group", title: "Rowing", people: [people.maya] });
  await talkIn(group, "Call group");
  chat.setPreferences({ thread: group, is_archived: true });
  // Going to another chat moves the call into a window of its own, where it must still be running.
  await openChat(robin.page, threads.theo);
  await button(await robin.floatingCall(), "Leave call").waitFor();
  // From another of their computers, as when somebody else removes them.
  chat.leave({ thread: group });
  await robin.page.getByText("Call ended").first().waitFor();
  await expect.poll(media.open).toBe(0);
  // The call's own window has to go as well, which leaves the main one.
  await expect.poll(robin.system.windows).toHaveLength(1);
  // Maya's side went on without Robin. She leaves so that the next call finds her free.
  await inCall(maya.page, "Leave call").click();

  const note = { filename: "note.wav", mimeType: "audio/wav", content: SOUND };
  chat.sendFile({ thread: threads.maya, by: people.maya, ...note });
  await openChat(robin.page, threads.maya);
  await button(robin.page, "Play note.wav").click();
  const isSilent = () => robin.page.locator("audio").evaluate((audio: HTMLAudioElement) => audio.paused);
  // The note must really be playing first, or the silence after the call's start would prove
  // nothing.
  await expect.poll(isSilent).toBe(false);
  await talkIn(threads.maya, "Call Maya");
  expect(await isSilent()).toBe(true);
  chat.block({ by: people.maya, person: people.robin });
  for (const { page } of [robin, maya]) await inCall(page, "Mute").waitFor({ state: "detached" });
  await expect.poll(media.open).toBe(0);
  await robin.page.getByText("You can’t write in this chat.").waitFor();
  // The end by a block isn't shown as a failure that could be tried again.
  expect(await button(robin.page, "Try again").count()).toBe(0);
});
