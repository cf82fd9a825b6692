/*
 * Drives the share button in a browser through three presses, with a fake `create` and a spied
 * clipboard, to show when a made link is kept and when it is given up.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { ContentShareSlot } from "./content-share-button";
import { ContentSharingContext } from "./content-sharing";

const SOURCE = { kind: "poll", id: "poll" } as const;
const LINK = "https://vesk.example/shared/1";

test("a link that couldn't be copied is copied by the next press, and a copied one is made anew", async () => {
  const create = vi.fn(async () => LINK);
  const write = vi.spyOn(navigator.clipboard, "write");
  onTestFinished(() => void vi.restoreAllMocks());
  // The first write is refused and later ones succeed, so the second press finds a link that is
  // already made.
  write.mockRejectedValueOnce(new DOMException("No", "NotAllowedError")).mockResolvedValue();
  await renderScreen(
    <ContentSharingContext value={{ create }}>
      <ContentShareSlot source={SOURCE} />
    </ContentSharingContext>,
  );

  await page.getByRole("button", { name: "Copy public link" }).click();
  await expect.element(page.getByText("Something went wrong")).toBeVisible();
  await page.getByRole("button", { name: "Copy public link" }).click();
  await expect.element(page.getByRole("button", { name: "Copied" })).toBeVisible();
  expect(create).toHaveBeenCalledExactlyOnceWith(SOURCE);
  // The clipboard is given a list of items; the plain text of the first is read back.
  const [[copied] = []] = write.mock.lastCall ?? [];
  expect(await (await copied?.getType("text/plain"))?.text()).toBe(LINK);

  await page.getByRole("button", { name: "Copied" }).click();
  // The click can return before the link is asked for again, hence the polling.
  await expect.poll(() => create).toHaveBeenCalledTimes(2);
});
