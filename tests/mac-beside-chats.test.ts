/*
 * Sends photos, a HEIF picture and an address from a chat and invites a contact, once on a Mac and
 * once with the platform set to Windows. The two tests take nearly the same path through
 * attachHeif and chooseSomeone, so that what the first one finds can be shown to be absent in the
 * second. Absence is counted only after something else on the same screen has appeared.
 */
import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { toHeif } from "@/stand-ins/desktop/formats/heif";
import { chooseInMenu } from "./harness/chat-list";
import { composer, messageRow, openChat } from "./harness/conversation";
import { button, startSignedIn } from "./harness/signed-in";

const ADDRESS = "12 Main Street, Springfield";

test("a Mac lends a chat its photos, HEIF pictures and places, and its contacts are found and texted", async () => {
  const { page, service, system } = await startSignedIn();
  const { theo } = service.chat.world.threads;
  await openChat(page, theo);
  await button(page, "Attach").click();
  await system.answerSheet("confirm");
  const photo = page.getByRole("menuitemcheckbox").first();
  await photo.click();
  // The same checkbox must also be ticked before the menu closes, or the photo might not be part
  // of the message yet.
  await photo.and(page.locator("[aria-checked=true]")).waitFor();
  await page.keyboard.press("Escape");
  await attachHeif(page);
  await composer(page).fill(`Meet me at ${ADDRESS}`);
  // Rules out both ways of being disabled, the property and the ARIA attribute.
  await button(page, "Send").and(page.locator(":enabled:not([aria-disabled=true])")).click();
  await page.locator("main a", { hasText: ADDRESS }).waitFor();
  await messageRow(page, ADDRESS).getByRole("button", { name: "Directions" }).click();
  await expect
    .poll(system.requests)
    .toContainEqual({ kind: "open-address", address: expect.stringContaining("/maps/dir/") });
  // Matching an array also fixes its length and order: the photo from the library first, then the
  // HEIF file, which has become a JPEG and changed its name from IMG_1.heic to IMG_1.jpg.
  await expect
    .poll(() => service.chat.messages({ thread: theo }).at(-1)?.attachments)
    .toMatchObject([{ mime_type: "image/jpeg" }, { filename: "IMG_1.jpg", mime_type: "image/jpeg" }]);

  await chooseSomeone(page);
  await button(page, "Add contacts").click();
  await system.answerSheet("confirm");
  // The service knows Ben's other number from the Mac alone.
  await page.getByRole("checkbox", { name: "Ben Ellery" }).nth(1).click();
  await page.locator("[data-dialog-actions]").getByRole("button", { name: "Invite" }).click();
  await button(page, "Send").click();
  await expect
    .poll(system.requests)
    .toContainEqual({ kind: "compose-message", phone: "+15550100211", text: expect.any(String) });
});

test("on Windows nothing of that shows", async () => {
  const { page, service } = await startSignedIn({ environment: { VESK_PLATFORM: "win32" } });
  const { theo } = service.chat.world.threads;
  await openChat(page, theo);
  await attachHeif(page);
  await page.getByText("can’t be").first().waitFor();
  await composer(page).fill(`Meet me at ${ADDRESS}`);
  await page.keyboard.press("Enter");
  await messageRow(page, ADDRESS).waitFor();
  await button(page, "Attach").click();
  // Proves that the menu is open; otherwise the zero below could come from a menu that hasn't been
  // drawn.
  await page.getByRole("menuitem", { name: "All photos" }).waitFor();
  expect(await page.getByRole("menuitemcheckbox").count()).toBe(0);
  await page.keyboard.press("Escape");
  await chooseSomeone(page);
  await page.getByRole("checkbox", { name: /^Ben Ellery/ }).click();
  expect(await button(page, "Add contacts").count()).toBe(0);
  await page.locator("[data-dialog-actions]").getByRole("button", { name: "Invite" }).click();
  await button(page, "Done").waitFor();
  // The same address became a link in the test above. Its message has long been shown here, so the
  // count isn't taken too early.
  expect(await page.locator("main a", { hasText: ADDRESS }).count()).toBe(0);
});

async function attachHeif(page: Page): Promise<void> {
  const size = { width: 320, height: 200 };
  // The picture is cut from the page itself, and toHeif is told the same size as the clip, so both
  // take it from one constant.
  const jpeg = await page.screenshot({ type: "jpeg", clip: { x: 0, y: 0, ...size } });
  const file = { name: "IMG_1.heic", mimeType: "image/heic", buffer: toHeif(jpeg, size) };
  await page.locator("main input[type=file]").first().setInputFiles(file);
}

async function chooseSomeone(page: Page): Promise<void> {
  await button(page, "New chat").click();
  await chooseInMenu(page, "Message someone");
  // Waits for the people to be listed, as the callers go on to pick or count what is on that page.
  await page.getByRole("checkbox").first().waitFor();
}
