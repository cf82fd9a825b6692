import { type ReactNode, useState } from "react";
import * as z from "zod/mini";
import type { OutgoingSend } from "@/renderer/chat/model/draft";
import { messageSchema } from "@/renderer/chat/wire/message-schemas";
import { createObservableValue } from "@/renderer/platform/state/observable";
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
  context: Partial<ToolCardContext> = {},
): ReactNode {
  const specimen = SPECIMENS[family]?.(SAMPLE_SCENE)[name];
  if (!specimen) throw new Error(`There is no specimen “${family} ${name}”`);
  return cardOf(entries, specimenStates(specimen), context);
}

/** A card's state for each tool of the specimen. */
export function specimenStates(specimen: CardSpecimen, isInLatestMessage = true): readonly ToolCardState[] {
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
): ReactNode {
  const [state] = states;
  const entry = entries.find(({ toolNames }) => state && toolNames.includes(state.invocation.use.name));
  if (!state || !entry) throw new Error("No family draws this tool");
  return (
    <SampleChat
      Card={entry.Card}
      state={state}
      states={entry.horizontalGroup?.(state.invocation) ? states : undefined}
      context={{
        viewerId: SAMPLE_SCENE.viewer.id,
        threadId: SAMPLE_SCENE.threadId,
        canSend: true,
        send: async () => true,
        ...context,
      }}
    />
  );
}

/** A chat in which what the card sends is on its way for ever. */
function SampleChat({ Card, context, ...card }: ToolCardProps & Pick<ToolCardEntry, "Card">) {
  const [chat] = useState(() => createObservableValue({ sends: [] as OutgoingSend[], messages: [] }));
  const send: ToolCardContext["send"] = async (...sent) => {
    const isSent = await context.send(...sent);
    const [text, replyTo] = sent;
    const message = { text, replyTo, deliveryState: "sending" } as OutgoingSend;
    if (isSent) chat.set({ sends: [...chat.getSnapshot().sends, message], messages: [] });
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
  [canvas.width, canvas.height] = [480, 320];
  if (pen) {
    pen.fillStyle = `hsl(${(subject.length * 47) % 360} 45% 60%)`;
    pen.fillRect(0, 0, canvas.width, canvas.height);
  }
  return canvas.toDataURL("image/png");
}
