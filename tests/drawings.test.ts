import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { composer, openChat } from "./harness/conversation";
import { button, drawLittle, startSignedIn } from "./harness/signed-in";

test("the assistant's orb flows while it thinks, glows while it speaks, and rests", async () => {
  const { service, page, log } = await startSignedIn({ environment: { VESK_SOFTWARE_GPU: "1" } });
  await drawLittle(page);
  await openChat(page, service.chat.world.threads.main);
  const orb = page.locator("main header canvas").first();
  expect(await orb.isVisible()).toBe(false);
  // The drawing loads with the first answer, which a busy machine could end sooner.
  service.chat.setAssistant({ holdsAt: "thinking" });
  await composer(page).fill("Good morning");
  await page.keyboard.press("Enter");
  await orb.waitFor({ state: "visible" });
  service.chat.setAssistant({ holdsAt: null });
  await orb.waitFor({ state: "hidden" });

  await button(page, "Call Vesk").click();
  service.calls.leadAssistant({ activity: "speaks" });
  await expect.poll(() => showsOrange(page)).toBe(true);
  service.calls.leadAssistant({ activity: "listens" });
  await expect.poll(() => showsOrange(page)).toBe(false);
  expect(await log()).not.toContain("orbs stay still");
});

/**
 * True once the middle pixel of some canvas has more red than blue: 255, 140, 0 passes, while a
 * blank pixel doesn't, as 0 > 0 is false. A canvas without a 2D context counts as blank too.
 */
const showsOrange = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll("canvas")].some((canvas) => {
      const middle = canvas.getContext("2d")?.getImageData(canvas.width / 2, canvas.height / 2, 1, 1);
      const [red = 0, , blue = 0] = middle?.data ?? [];
      return red > blue;
    }),
  );
