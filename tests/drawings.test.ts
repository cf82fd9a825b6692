import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { composer, messageRow, openChat } from "./harness/conversation";
import { button, drawLittle, startSignedIn } from "./harness/signed-in";

test("the assistant's orb flows while it thinks, glows while it speaks, and rests", async () => {
  const { service, page, log } = await startSignedIn({ environment: { VESK_SOFTWARE_GPU: "1" } });
  await drawLittle(page);
  await openChat(page, service.chat.world.threads.main);
  const orb = page.locator("main header canvas").first();
  expect(await orb.isVisible()).toBe(false);
  // The first answer loads the drawing, which a busy machine may end after it.
  await composer(page).fill("later");
  await page.keyboard.press("Enter");
  await messageRow(page, "keep that in mind").waitFor();
  await composer(page).fill("draw");
  await page.keyboard.press("Enter");
  await orb.waitFor({ state: "visible" });
  await orb.waitFor({ state: "hidden" });

  await button(page, "Call Vesk").click();
  service.calls.leadAssistant({ activity: "speaks" });
  await expect.poll(() => showsOrange(page)).toBe(true);
  service.calls.leadAssistant({ activity: "listens" });
  await expect.poll(() => showsOrange(page)).toBe(false);
  expect(await log()).not.toContain("orbs stay still");
});

const showsOrange = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll("canvas")].some((canvas) => {
      const middle = canvas.getContext("2d")?.getImageData(canvas.width / 2, canvas.height / 2, 1, 1);
      const [red = 0, , blue = 0] = middle?.data ?? [];
      return red > blue;
    }),
  );
