/*
 * Switches chat permissions off at the service while the panel for them is open, and checks that
 * the next change is undone without a save and that the way to the panel disappears.
 */
import { expect, test } from "vitest";
import { openChat } from "./harness/conversation";
import { button, startSignedIn } from "./harness/signed-in";

test("a panel that is open while chat permissions are switched off saves nothing, says so, and was the last one", async () => {
  const { page, service } = await startSignedIn();
  const { lunch } = service.chat.world.threads;
  const location = page.getByRole("switch", { name: "Location" });
  const saves = () =>
    service.requests.filter(({ method, path }) => method === "PUT" && path.endsWith("/vesk-access")).length;
  await openChat(page, lunch);
  await button(page, "Choose what Vesk can use").click();
  await location.click();
  await expect.poll(saves).toBe(1);

  service.settings.config.chat_permissions_enabled = false;
  await location.click();
  await page.getByRole("alert").waitFor();
  // The first click was saved as on. The second would switch it off, so it has to fall back to on.
  await expect.poll(() => location.isChecked()).toBe(true);
  expect(saves()).toBe(1);

  await page.keyboard.press("Escape");
  await page.getByRole("dialog").waitFor({ state: "detached" });
  await button(page, "Choose what Vesk can use").waitFor({ state: "detached" });
});
