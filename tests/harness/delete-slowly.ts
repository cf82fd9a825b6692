import { expect } from "vitest";
import { chatOf } from "./session";
import type { ClientOnService } from "./signed-in";

/**
 * Has the person delete a message in a thread, which takes a while. Resolves once the service is asked to, and answers how to
 * ask it whether that has happened.
 */
export async function deleteSlowly(
  { page, service }: Pick<ClientOnService, "page" | "service">,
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
  const isAsked = () => service.requests.some(({ method, path }) => method === "DELETE" && path.endsWith(id));
  await expect.poll(isAsked).toBe(true);
  return () =>
    service.chat
      .messages({ thread })
      .some((message) => message.id === id && message.deleted_at !== undefined);
}
