import { assistantAnswersEveryMessage, type Thread } from "@/renderer/chat/model/thread";
import { mentionsIn } from "@/renderer/transcript/mentions/mention-grammar";
import { mentionablePeople } from "@/renderer/transcript/mentions/mention-targets";

const ASSISTANT = mentionablePeople([], "");
const MENTION = ASSISTANT.map(({ username }) => `@${username} `).join("");

/**
 * What the client writes for the assistant, as it stands in this chat. Among people the assistant hears only what names it,
 * and they have to see that it isn't meant for them.
 */
export function forAssistant(
  text: string,
  thread: Pick<Thread, "kind" | "participantIds"> | undefined,
): string {
  return thread && assistantAnswersEveryMessage(thread) ? text : nameAssistant(text);
}

/** Begins with the mention as a person would type it, unless there is one already. */
export function nameAssistant(text: string): string {
  return mentionsIn(text, ASSISTANT).length > 0 ? text : MENTION + text;
}

/** As the text was before it was sent among people. */
export function withoutAssistantName(text: string): string {
  return text.startsWith(MENTION) ? text.slice(MENTION.length) : text;
}
