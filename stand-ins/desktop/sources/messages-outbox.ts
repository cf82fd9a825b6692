/*
 * Sends the person's messages into the store, after checks of the content and of access. A message
 * then waits as long as keepMessagesBusy() holds up the line, and heldMessages() tells how many
 * do. Chats that have an answer get it as an incoming message a little later.
 */
import type { MessagesAttachment, MessagesResult } from "@/packages/desktop-contract/messages";
import { requestAccess } from "@/stand-ins/desktop/privacy";
import { addChat, addMessage, type Chat } from "./messages-store";

type Outgoing = Readonly<{
  /** A chat, or somebody who has none yet. */
  to: Chat | string | undefined;
  text: string;
  attachments?: readonly MessagesAttachment[];
}>;
type Status = Extract<MessagesResult, { status: string }>["status"];

const ANSWER_MS = 3000;

let free = Promise.resolve();
let release = () => {};
let held = 0;

/** While it is busy, that application takes no message, and whoever sends one waits. */
export function keepMessagesBusy(isBusy: boolean): void {
  // Letting go of the earlier promise first matters when this is called with true twice: "release"
  // is overwritten below, and whoever waits on the old promise could no longer be freed.
  release();
  if (!isBusy) return;
  free = new Promise((resolve) => {
    release = resolve;
  });
}

/** How many messages wait for it. */
export const heldMessages = () => held;

export async function sendMessage({ to, text, attachments = [] }: Outgoing): Promise<Status> {
  if (!to || (text.trim() === "" && attachments.length === 0)) return "not_sent";
  if ((await requestAccess("sending-messages")) !== "allowed") return "not_allowed";
  held++;
  await free;
  held--;
  const chat = typeof to === "string" ? addChat(strangersChat(to)) : to;
  const files = attachments.map(({ name, content }) => ({ name, content: Buffer.from(content, "base64") }));
  addMessage(chat, { from: null, text, files });
  const { answer, people } = chat;
  if (answer) {
    // It comes from the first of the chat's people, and unref() keeps the waiting timer from
    // holding the process open.
    setTimeout(() => addMessage(chat, { from: people[0] ?? null, text: answer }), ANSWER_MS).unref();
  }
  return "submitted";
}

const strangersChat = (person: string) =>
  ({
    people: [person],
    transport: person.includes("@") ? "iMessage" : "SMS",
    answer: "Who is this?",
  }) as const;
