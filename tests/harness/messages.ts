/*
 * Connects Messages through the client's settings, and finds its chats in the navigation by the
 * prefix of their thread ids.
 */
import type { Page } from "playwright-core";
import { chooseInSettings } from "./signed-in";
import type { System } from "./system";

export const messagesRows = (page: Page) => page.locator('nav [data-thread-id^="messages-"]');

/** The person lets the client read the Mac's own Messages, and wants them among the chats. */
export async function listMessages(page: Page, system: System): Promise<void> {
  await system.setAccess("allowed", "messages", "sending-messages");
  await chooseInSettings(page, "Developer");
  await page.getByRole("switch", { name: "Messages inbox" }).click();
  const sections = page.getByRole("navigation", { name: "Settings sections" });
  await sections.getByRole("button", { name: "Connectors" }).click();
  await page.getByRole("button", { name: "Connect Messages" }).click();
  await sections.getByRole("button", { name: "Back to app" }).click();
  // Returns only once a chat is listed, so the system must have at least one, or this wait times
  // out.
  await messagesRows(page).first().waitFor();
}
