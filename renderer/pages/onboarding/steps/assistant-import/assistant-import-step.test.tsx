/*
 * Runs the assistant import step in a browser against a played API and a replaced clipboard. The
 * API counts the imports it opens, so each prompt's number tells which import a copy came from.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { playApi } from "@/renderer/platform/api/testing/play-api";
import { AssistantImportStep } from "./assistant-import-step";

const button = (name: string) => page.getByRole("button", { name, exact: true });

test("a press copies the prompt that is still loading, and a new one once that has expired", async () => {
  const copied: string[] = [];
  // Waits for the item's text, which may still be on its way when write is called, so a prompt is
  // listed only once it has arrived.
  const write = vi.spyOn(navigator.clipboard, "write").mockImplementation(async ([item]) => {
    const text = await item?.getType("text/plain");
    copied.push((await text?.text()) ?? "");
  });
  onTestFinished(() => write.mockRestore());

  // Holds back the first import until after the click, so the press really meets a prompt that is
  // loading. Once resolved, it no longer delays the second import.
  const firstOpened = Promise.withResolvers<void>();
  let opened = 0;
  let status = "open";
  const { api, asked } = playApi(async ({ path }) => {
    if (path === "api/v1/assistant-imports") {
      opened += 1;
      status = "open";
      await firstOpened.promise;
    }
    // Built after the wait, from the current count and status. It also answers the "copied" calls,
    // whose paths are then checked through asked.
    return { id: `import-${opened}`, prompt: `Prompt ${opened}`, status };
  });
  await renderScreen(<AssistantImportStep api={api} allowsSkip complete={vi.fn()} />);

  await button("Copy prompt").click();
  firstOpened.resolve();
  await expect.element(page.getByRole("heading", { name: "Copied" })).toBeVisible();
  await expect.element(button("Skip")).not.toBeInTheDocument();
  expect(await accessibilityFaults()).toEqual([]);
  await expect.poll(asked).toContain("POST api/v1/assistant-imports/import-1/copied");

  // A word of the service's that this client doesn't know.
  status = "withdrawn";
  window.dispatchEvent(new Event("visibilitychange"));
  await expect.element(page.getByRole("status")).toHaveTextContent("This prompt has expired");
  await button("Copy again").click();
  await expect.element(page.getByRole("status")).not.toBeInTheDocument();
  await expect.poll(asked).toContain("POST api/v1/assistant-imports/import-2/copied");
  // The exact list proves that each press copied once and that the expired prompt wasn't used
  // again.
  expect(copied).toEqual(["Prompt 1", "Prompt 2"]);
});
