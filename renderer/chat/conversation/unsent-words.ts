import type { ChatState } from "@/renderer/chat/chat-state";
import { type Message, writtenTextOf } from "@/renderer/chat/model/message";
import { waitForSnapshot } from "@/renderer/platform/async/wait-for-snapshot";

/**
 * The message of which the words are to be changed. While it is on its way it goes by its client id, and its send takes the
 * new words, with which it leaves if it still can. Answers with the service's id: at once, or when there is one and it has
 * left with others. Nothing is to be changed any more if it hasn't, if the person has changed it again since, or if they have
 * taken it back, with the new words.
 */
export function idToReword(
  threadId: string,
  id: string,
  text: string,
  { sends, pool, changes, viewerId, signal }: ChatState,
): string | Promise<string | undefined> {
  const findSend = () => sends.of(threadId).find(({ clientId }) => clientId === id);
  const findMessage = () => pool.get(threadId).latest.confirmed().findLast(isMeant);
  const isMeant = ({ clientId, userId = viewerId }: Message) => clientId === id && userId === viewerId;
  const arrived = findMessage();
  if (arrived || !findSend()) return arrived?.id ?? id;

  return pool.use(threadId, async ({ catchUp }) => {
    await sends.reword(threadId, id, text);
    let latestText = text;
    const hasEnded = () => {
      latestText = findSend()?.text ?? latestText;
      return findMessage() || !findSend() ? true : undefined;
    };
    const view = changes.threadView(threadId, () => ({ message: findMessage(), send: findSend() }));
    await waitForSnapshot(view, hasEnded, signal);
    // Another window may have delivered it, and be the first to know.
    if (!findMessage()) await catchUp();
    const message = findMessage();
    return message && latestText === text && writtenTextOf(message) !== text ? message.id : undefined;
  });
}
