import { existsSync } from "node:fs";
import { join } from "node:path";
import { expect } from "vitest";
import { chatOf } from "./session";
import type { ClientOnService } from "./signed-in";

/**
 * Has the person delete a message in a thread, which takes the service two seconds. Resolves once the host knows of it, and
 * answers how to ask the service whether it has happened.
 */
export async function deleteSlowly(
  { page, service, userData }: Pick<ClientOnService, "page" | "service" | "userData">,
  thread: string,
): Promise<() => boolean> {
  const { id } = service.chat.write({ thread, text: "Never mind" });
  service.faults.next("DELETE api/v1/threads/:thread/messages/:message", { delayMs: 2000 });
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
