import type { ContentBlock } from "@/renderer/chat/model/content-block";
import { isInProgress, type Message } from "@/renderer/chat/model/message";
import type { Changes } from "@/renderer/chat/store/changes";
import { logSetback } from "@/renderer/chat/store/log";
import type { ContentEvent } from "@/renderer/chat/wire/stream-events";
import { readUntilAnswered, type ServiceReach } from "@/renderer/platform/api/retries";

type Needs = Readonly<{
  find(messageId: string): Message | undefined;
  /** Whether the message, if it exists, belongs among the loaded ones. */
  covers(messageId: string): boolean;
  /** Takes a message that is one step further than the held one. */
  advance(message: Message): void;
  readMessage(messageId: string): Promise<Message | undefined>;
  receive(message: Message): void;
  changes: Changes;
  reach: ServiceReach;
  signal: AbortSignal;
}>;

/** Writes a thread's messages step by step as the assistant does, and reads a message anew when a step is missing. */
export function createReplyStreams(needs: Needs): (event: ContentEvent) => void {
  const { find, covers, advance, readMessage, receive, changes, reach, signal } = needs;
  const waitingForRepair = new Map<string, ContentEvent[]>();

  return (event) => {
    const waiting = waitingForRepair.get(event.messageId);
    if (waiting) waiting.push(event);
    else if (covers(event.messageId) && !apply(event)) repair(event.messageId, [event]);
  };

  /** False when the event can't follow what is held. */
  function apply(event: ContentEvent): boolean {
    const held = find(event.messageId);
    if (!held || event.streamGeneration > held.streamGeneration) return false;
    if (event.streamGeneration < held.streamGeneration || event.contentSequence <= held.contentSequence)
      return true;
    // A finished message may not tell how many steps it took, and is only read anew.
    const isNext = isInProgress(held) && event.contentSequence === held.contentSequence + 1;
    const blocks = isNext && blocksAfter(held.blocks, event);
    if (blocks) advance({ ...held, blocks, contentSequence: event.contentSequence });
    return Boolean(blocks);
  }

  async function repair(messageId: string, waiting: ContentEvent[]): Promise<void> {
    waitingForRepair.set(messageId, waiting);
    let early = new Set<ContentEvent>();
    const read = () => {
      early = new Set(waiting);
      return readMessage(messageId);
    };
    const onFailure = (error: unknown, failures: number) =>
      failures === 1 && logSetback("Could not repair a message", error);
    const message = await readUntilAnswered(read, { reach, signal, onFailure }).catch(() => undefined);
    changes.batch(() => {
      waitingForRepair.delete(messageId);
      if (!message) return;
      receive(message);
      waiting.sort(
        (a, b) => a.streamGeneration - b.streamGeneration || a.contentSequence - b.contentSequence,
      );
      const stuck = waiting.filter((event) => !apply(event));
      // Reading again helps only with an event that came after this read had set out.
      if (stuck.some((event) => !early.has(event))) repair(messageId, stuck);
    });
  }
}

function blocksAfter(blocks: readonly ContentBlock[], event: ContentEvent): ContentBlock[] | undefined {
  if (event.index > blocks.length) return undefined;
  if (event.kind === "messageBlock") return blocks.toSpliced(event.index, 1, event.block);
  const block = blocks[event.index];
  // Joining two texts copies neither, as long as nothing here looks into the result.
  return block?.type === "text"
    ? blocks.with(event.index, { ...block, text: block.text + event.text })
    : undefined;
}
