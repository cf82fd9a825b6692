/*
 * Hides one suggested person and writes to two others, after which the suggestions have to
 * disappear.
 */
import { expect, test } from "vitest";
import { composer, messageRow } from "./harness/conversation";
import { button, startSignedIn } from "./harness/signed-in";

test("suggestions lead to chats, and rest once the person has written in two of them", async () => {
  const { page, service } = await startSignedIn();
  const suggestions = page.getByRole("region", { name: "People you may know" });
  await button(page, "Hide Inês Carvalho").click();
  for (const name of ["Jonas", "Priya"]) {
    await suggestions.getByRole("button", { name: `Message ${name}` }).click();
    // The chat has to be the current one first, or the text could go into another chat's composer.
    await page.locator("nav [aria-current=page]").filter({ hasText: name }).waitFor();
    await composer(page).fill(`Hello ${name}`);
    await composer(page).press("Enter");
    await messageRow(page, `Hello ${name}`).waitFor();
  }
  await suggestions.waitFor({ state: "detached" });
  const dismissals = service.requests.filter(({ path }) => path.endsWith("suggestions/dismissals"));
  // Only hiding sends a dismissal; the two who were written to cause none.
  expect(dismissals.map(({ body }) => body)).toEqual([{ user_id: service.chat.world.people.ines }]);
});
