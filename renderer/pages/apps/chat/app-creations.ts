import type { AppCreation } from "@/renderer/apps/records/app-record";
import { isInProgress, type Message } from "@/renderer/chat/model/message";
import { isToolRunning, messageToolInvocations } from "@/renderer/transcript/tools/tool-invocations";

/** The apps that the assistant is making at this moment, until it names the app that came of it. */
export function appCreationsIn(messages: readonly Message[]): AppCreation[] {
  return messages
    .filter(isInProgress)
    .flatMap(messageToolInvocations)
    .filter((invocation) => invocation.use.name === "create_app" && isToolRunning(invocation))
    .map(({ use }) => ({
      callId: use.id,
      title: typeof use.input.title === "string" ? use.input.title : "",
    }));
}
