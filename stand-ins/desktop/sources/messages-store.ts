/*
 * Keeps the chats, their messages and the files attached to them. The state starts from the
 * stories in CHATS, which tell() writes through the same openChat() and write() that addChat() and
 * addMessage() use later. Those two change the state in place and then save it. Files lie on disk
 * in folders named after their rows, and pathOf() makes the ones of the stories when they are
 * first asked for.
 */
import { randomUUID } from "node:crypto";
import { existsSync, mkdirSync, statSync, writeFileSync } from "node:fs";
import { dirname, extname, join } from "node:path";
import { folderOf } from "@/stand-ins/desktop/app-folders";
import { keptState } from "@/stand-ins/desktop/kept-record";
import { CHATS, type ChatStory, type Transport } from "@/stand-ins/desktop/world/chats";
import { MESSAGE_FILES } from "@/stand-ins/desktop/world/message-files";

/** Rows are the store's own numbers. */
export type Chat = {
  readonly row: number;
  readonly id: string;
  readonly name: string | null;
  readonly isGroup: boolean;
  readonly people: readonly string[];
  readonly transport: Transport;
  readonly answer?: string | undefined;
  unread: number;
  /** Oldest first. */
  readonly messages: Message[];
};
export type Message = Readonly<{
  row: number;
  id: string;
  at: number;
  /** Nobody for the person's own. */
  from: string | null;
  text: string;
  files: readonly MessageFile[];
}>;
export type MessageFile = Readonly<{ row: number; name: string }>;

type Written = Readonly<{
  from: string | null;
  text: string;
  at?: number;
  /** Those of the made-up world have no content until somebody looks. */
  files?: readonly Readonly<{ name: string; content?: Buffer }>[];
}>;

const MINUTE_MS = 60_000;
const TYPES: Readonly<Record<string, string>> = {
  ".caf": "audio/x-caf",
  ".gif": "image/gif",
  ".heic": "image/heic",
  ".heif": "image/heif",
  ".html": "text/html",
  ".jpeg": "image/jpeg",
  ".jpg": "image/jpeg",
  ".m4a": "audio/mp4",
  ".mp4": "video/mp4",
  ".pdf": "application/pdf",
  ".png": "image/png",
  ".txt": "text/plain",
};

/**
 * Chats, messages and files draw on the one lastRow, so no two of them share a number. From 0, the
 * first chat gets row 1, a file in its first message 2, and that message 3.
 */
const store = keptState("messages", () => {
  const state = { lastRow: 0, chats: [] as Chat[] };
  for (const story of CHATS) tell(state, story);
  return state;
});
type State = ReturnType<typeof store.read>;

export const allChats = (): readonly Chat[] => store.read().chats;

/** By its name for others, or by its row. */
export const findChat = (id: string) => allChats().find((chat) => chat.id === id || String(chat.row) === id);

export const findDirectChat = (person: string) =>
  allChats().find(({ isGroup, people }) => !isGroup && people[0] === person);

/**
 * A chat without messages counts as 0, which sorts it behind those that have some.
 */
export const newestOf = ({ messages }: Chat) => messages.at(-1)?.at ?? 0;

export function addChat(story: Omit<ChatStory, "lines">): Chat {
  const chat = openChat(store.read(), story);
  store.save();
  return chat;
}

/**
 * The chat must be one that this store gave out, because the message is pushed onto that very
 * object before the state is saved.
 */
export function addMessage(chat: Chat, message: Written): void {
  write(store.read(), chat, message);
  // Writing oneself counts as having read the chat: 2 unread become 3 with an incoming message,
  // and 0 with an own one.
  chat.unread = message.from === null ? 0 : chat.unread + 1;
  store.save();
}

export const typeOf = ({ name }: MessageFile) =>
  TYPES[extname(name).toLowerCase()] ?? "application/octet-stream";

export async function pathOf({ row, name }: MessageFile): Promise<string> {
  const path = placeOf(row, name);
  const make = MESSAGE_FILES[name];
  // Content that came with a message is on disk already, so only files without it are made here,
  // once, by the maker listed under their name.
  if (make && !existsSync(path)) keepFile(path, await make());
  return path;
}

/**
 * Going through pathOf() has a file of the stories made before its size is read.
 */
export const sizeOf = async (file: MessageFile) => statSync(await pathOf(file)).size;

function tell(state: State, { lines, ...story }: ChatStory): void {
  const now = Date.now();
  const chat = openChat(state, story);
  for (const [minutes, from, text, ...names] of lines) {
    // A line says how many minutes ago it was written, so 90 lies an hour and a half back. Lines
    // have to come oldest first, because write() appends without sorting.
    write(state, chat, { from, text, files: names.map((name) => ({ name })), at: now - minutes * MINUTE_MS });
  }
}

function openChat(state: State, { name, people, transport, answer, unread = 0 }: Omit<ChatStory, "lines">) {
  const row = ++state.lastRow;
  // A name alone makes a group, even with a single person in it, and findDirectChat() then passes
  // it over.
  const isGroup = name !== undefined || people.length > 1;
  // Row 12 gives a group the number 640012, whereas a direct chat is named after its one person.
  const id = isGroup ? `${transport};+;chat${640_000 + row}` : `${transport};-;${people[0]}`;
  const chat: Chat = {
    ...{ row, id, name: name ?? null, isGroup, people },
    ...{ transport, answer, unread, messages: [] },
  };
  state.chats.push(chat);
  return chat;
}

function write(state: State, chat: Chat, { from, text, at = Date.now(), files = [] }: Written): void {
  const kept = files.map(({ name, content }) => {
    const row = ++state.lastRow;
    if (content) keepFile(placeOf(row, name), content);
    return { row, name };
  });
  chat.messages.push({ row: ++state.lastRow, id: randomUUID().toUpperCase(), at, from, text, files: kept });
}

function keepFile(path: string, content: Buffer): void {
  mkdirSync(dirname(path), { recursive: true });
  writeFileSync(path, content);
}

const placeOf = (row: number, name: string) =>
  join(folderOf("home"), "Library/Messages/Attachments", String(row), name);
