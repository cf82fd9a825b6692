import type { Locator } from "playwright-core";
import { vi } from "vitest";
import type { ClientOnService } from "./signed-in";
import { START_WAIT } from "./until";

/** Gives the quick capture's field, whose text is for the assistant. */
export async function openCapture({
  system,
  pages,
}: Pick<ClientOnService, "system" | "pages">): Promise<Locator> {
  await system.pressGlobalShortcut("Alt+W");
  const panel = await vi.waitUntil(() => pages().find((page) => page.url().endsWith("/capture")), START_WAIT);
  return panel.getByRole("textbox", { name: "Message" });
}
