import { existsSync } from "node:fs";
import { join } from "node:path";
import { expect } from "vitest";
import { chatOf } from "./session";
import type { ClientOnService } from "./signed-in";

/**
 * Has the person delete a message in a thread. Resolves once the host knows that this takes a while, and answers how to ask
 * the service whether it has happened.
 */
export async function deleteSlowly(
  { page, service, userData }: Pick<ClientOnService, "page" | "service" | "userData">,
  thread: string,
  delayMs = 2000,
): Promise<() => boolean> {
  const { id } = service.chat.write({ thread, text: "Never mind" });
  service.faults.next("DELETE api/v1/threads/:thread/messages/:message", { delayMs });
  const chat = await chatOf(page);
  await chat.evaluate((engine, { thread, id }) => void engine.conversation(thread).deleteMessage(id), {
    thread,
    id,
  });
  await expect.poll(() => existsSync(join(userData, "unsaved-work"))).toBe(true);
  return () =>
    service.chat
      .messages({ thread })
      .some((message) => message.id === id && message.deleted_at !== undefined);
}
