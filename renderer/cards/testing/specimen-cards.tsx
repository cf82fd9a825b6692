/*
 * Turns named specimens into cards that can be drawn without the app around them. A specimen's
 * fields pass through the real message schema and become tool invocations, each with a state, and
 * the entry that names the first state's tool draws the card. Around it is a small chat in memory:
 * what the card sends is added there once `send` resolves to true, and reaches the card again
 * through `AnswersContext`.
 */
import { type ReactNode, useState } from "react";
import * as z from "zod/mini";
import type { Message } from "@/renderer/chat/model/message";
import { messageSchema } from "@/renderer/chat/wire/message-schemas";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { sampleMessage } from "@/renderer/transcript/rows/testing/sample-messages";
import type {
  ToolCardContext,
  ToolCardEntry,
  ToolCardProps,
  ToolCardState,
} from "@/renderer/transcript/tools/tool-card";
import { messageToolInvocations } from "@/renderer/transcript/tools/tool-invocations";
import { AnswersContext } from "@/renderer/transcript/tools/use-answer";
import { SPECIMENS } from "@/stand-ins/service/cards/specimens";
import type { CardScene, CardSpecimen } from "@/stand-ins/service/cards/specimens/specimen";
import { specimenFields } from "@/stand-ins/service/cards/specimens/specimen-fields";

/** Where tests and the gallery look at specimens. */
export const SAMPLE_SCENE: CardScene = {
  viewer: { id: "viewer", name: "Robin" },
  other: { id: "other", name: "Maya Lindqvist" },
  threadId: "thread",
  now: Date.now(),
  newId: () => crypto.randomUUID(),
  picture: drawPicture,
};

/** The specimen's card, as the chat would draw it in its latest message. */
export function specimenCard(
  entries: readonly ToolCardEntry[],
  family: string,
  name: string,
  context?: Partial<ToolCardContext>,
  chat?: SampleChat,
): ReactNode {
  // An unknown family ends the whole chain at `?.`, and an unknown name gives undefined, so both
  // lead to the error below.
  const specimen = SPECIMENS[family]?.(SAMPLE_SCENE)[name];
  if (!specimen) throw new Error(`There is no specimen “${family} ${name}”`);
  return cardOf(entries, specimenStates(specimen), context, chat);
}

/** A card's state for each tool of the specimen. */
export function specimenStates(specimen: CardSpecimen, isInLatestMessage = true): readonly ToolCardState[] {
  // Parsed and not cast, so a specimen that the schema refuses fails here and not while drawing.
  // The specimen's fields are spread last and can replace the defaults above them.
  const message = z.parse(messageSchema("https://service.example/"), {
    id: "message",
    thread_id: SAMPLE_SCENE.threadId,
    role: "assistant",
    created_at: new Date(SAMPLE_SCENE.now).toISOString(),
    ...specimenFields(specimen, SAMPLE_SCENE.newId),
  });
  return messageToolInvocations(message).map((invocation) => ({ invocation, isInLatestMessage }));
}

/** Draws the first state, and gives the card all of them where it stands for a group. */
export function cardOf(
  entries: readonly ToolCardEntry[],
  states: readonly ToolCardState[],
  context: Partial<ToolCardContext> = {},
  chat?: SampleChat,
): ReactNode {
  const [state] = states;
  const entry = entries.find(({ toolNames }) => state && toolNames.includes(state.invocation.use.name));
  // An empty list of states has no first tool to look up, and ends in the same error as a tool
  // that no entry names.
  if (!state || !entry) throw new Error("No family draws this tool");
  return (
    <CardInChat
      Card={entry.Card}
      chat={chat}
      state={state}
      states={entry.horizontalGroup?.(state.invocation) ? states : undefined}
      context={{
        viewerId: SAMPLE_SCENE.viewer.id,
        threadId: SAMPLE_SCENE.threadId,
        canSend: true,
        // Counts as sent, unless the `context` spread below brings its own `send`.
        send: async () => true,
        ...context,
      }}
    />
  );
}

type SampleChat = ReturnType<typeof createSampleChat>;

/** A chat to which come the card's messages, and whatever a test adds: the assistant's, unless there is a `userId`. */
export function createSampleChat() {
  const chat = createObservableValue({ sends: [], messages: [] as Message[] });
  return {
    ...chat,
    add(fields: Parameters<typeof sampleMessage>[1]) {
      // The number of messages so far makes the id: `message 0`, then `message 1`. Nothing is ever
      // removed, so these don't repeat, though `fields` is spread later and may set another id.
      const { messages } = chat.getSnapshot();
      // After the card's own.
      const id = `message ${messages.length}`;
      // A new array each time, so a snapshot that was taken earlier keeps its contents.
      chat.set({ sends: [], messages: [...messages, sampleMessage(0, { id, ...fields })] });
    },
  };
}

type InChatProps = ToolCardProps & Pick<ToolCardEntry, "Card"> & Readonly<{ chat: SampleChat | undefined }>;

function CardInChat({ Card, context, chat: given, ...card }: InChatProps) {
  // Made even where a chat is given, since a hook can't be called conditionally. State keeps it
  // the same across renders, so earlier answers aren't lost.
  const [own] = useState(createSampleChat);
  const chat = given ?? own;
  // The context's `send` gets every argument first and decides: on false nothing is added to the
  // chat, and a rejection goes on to the card.
  const send: ToolCardContext["send"] = async (...sent) => {
    const isSent = await context.send(...sent);
    const [text, quote] = sent;
    // Without a quote this stays undefined, and the message replies to nothing.
    const replyTo = quote && ({ ...quote, kind: "card" } as const);
    if (isSent) chat.add({ userId: context.viewerId, text, replyTo });
    return isSent;
  };
  return (
    <AnswersContext value={chat}>
      <Card {...card} context={{ ...context, send }} />
    </AnswersContext>
  );
}

function drawPicture(subject: string): string {
  const canvas = document.createElement("canvas");
  const pen = canvas.getContext("2d");
  // Setting a canvas's size clears it, so this has to come before the drawing.
  [canvas.width, canvas.height] = [480, 320];
  if (pen) {
    // The hue follows from the subject's length: 10 characters give 470 % 360 = 110. The same
    // subject keeps its colour, and subjects of equal length share one.
    pen.fillStyle = `hsl(${(subject.length * 47) % 360} 45% 60%)`;
    pen.fillRect(0, 0, canvas.width, canvas.height);
  }
  return canvas.toDataURL("image/png");
}
