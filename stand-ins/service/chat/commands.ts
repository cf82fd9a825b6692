import type { Account } from "@/stand-ins/service/accounts";
import type { AppCommands } from "@/stand-ins/service/apps/app-commands";
import { refuse } from "@/stand-ins/service/routes";
import type { SlackCommands } from "@/stand-ins/service/workspaces/slack-routes";
import type { WorkspaceCommands } from "@/stand-ins/service/workspaces/workspace-commands";
import { saveAccess } from "./access-routes";
import type { Assistant, AssistantManner } from "./assistant";
import { answerOfDeltas, type ReplyPart, replyFor } from "./assistant-replies";
import type { ChatState } from "./chat-state";
import type { Documents } from "./documents";
import { sendInvitation } from "./invitation-actions";
import type { Media } from "./media";
import {
  appendMessage,
  deleteMessage,
  editMessage,
  messageOf,
  type NewMessage,
  postMessage,
  replyTo,
  reviseMessage,
  rewriteHistory,
  sentBefore,
  setReaction,
  textBlocks,
  writeMessage,
} from "./message-actions";
import { setBlocked } from "./moderation";
import { namedPerson } from "./named-person";
import { namedThread } from "./named-thread";
import { landscape } from "./pictures";
import {
  type AccessRecord,
  type Block,
  iso,
  type Membership,
  type MessageRecord,
  type Preferences,
  type ThreadRecord,
} from "./records";
import {
  addThread,
  deleteThread,
  join,
  leave,
  markRead,
  markUnread,
  type NewThread,
  pinCard,
  saveSettings,
  setPreferences,
  setStatus,
  setTyping,
} from "./thread-actions";
import type { UseCases } from "./use-cases";
import type { World } from "./world";

/**
 * What a test, or a person by hand, can make happen in the chats. Each command takes one record, which by hand is the
 * JSON body of `POST stand-in/chat/<command>`. What they return is the service's live record: copy it to keep it.
 */
export type ChatCommands = ReturnType<typeof createChatCommands> &
  WorkspaceCommands &
  SlackCommands &
  AppCommands &
  Readonly<{ world: World }>;

/** Who acts, by id or username. Without it the ready account does, as from another of its devices. */
type By = Readonly<{ by?: string }>;
/** A thread's id, or its name in `world.threads`. */
type In = By & Readonly<{ thread: string }>;
type On = In & Readonly<{ message: string }>;

type Status = NonNullable<Membership["status"]>;

type Needs = Readonly<{
  state: ChatState;
  media: Media;
  documents: Documents;
  assistant: Assistant;
  useCases: UseCases;
  world: World;
}>;

const MINUTE_MS = 60_000;

export function createChatCommands({ state, media, documents, assistant, useCases, world }: Needs) {
  const threadOf = namedThread.bind(undefined, state, world);

  return {
    /** The assistant answers it as it would one from a client. */
    write(command: In & Readonly<{ text: string; replyTo?: string; clientId?: string }>): MessageRecord {
      const [thread, author] = actorIn(command);
      const repeated = sentBefore(thread, author, command.clientId);
      if (repeated) return repeated;
      const reply = command.replyTo ? replyTo(messageOf(thread, command.replyTo)) : {};
      const message = writeMessage(state, thread, author, {
        blocks: textBlocks(command.text),
        client_id: command.clientId,
        ...reply,
      });
      assistant.hear(thread, message);
      return message;
    },
    /** A message with one file, whose bytes are `content` as it stands. */
    sendFile: (command: In & Readonly<{ filename: string; mimeType: string; content: string }>) =>
      writeMessage(state, ...actorIn(command), {
        blocks: [],
        attachments: [media.keep(command.filename, command.mimeType, Buffer.from(command.content))],
      }),
    edit: (command: On & Readonly<{ text: string }>) =>
      editMessage(state, ...actorIn(command), command.message, command.text),
    deleteMessage: (command: On) => deleteMessage(state, ...actorIn(command), command.message),
    react: (command: On & Readonly<{ reaction?: string }>) =>
      setReaction(state, ...actorIn(command), command.message, command.reaction),
    /** A card of a message: its text unless one is named, as in `attachment:65c…`. */
    pin({ message, card = "text:0", ...command }: On & Readonly<{ card?: string }>) {
      pinCard(state, actorIn(command)[0], message, card);
    },
    /** The assistant writes what its latest card says anew. Members that aren't named stay. */
    rewriteCard({ thread, content }: In & Readonly<{ content: object }>) {
      const record = threadOf(thread);
      const isResult = ({ type }: Block) => type === "tool_result";
      const message = record.messages.findLast(({ blocks }) => blocks.some(isResult));
      const result = message?.blocks.findLast(isResult);
      if (!message || !result) return refuse(404, "card_not_found");
      result.content = { ...(result.content as object), ...content };
      return reviseMessage(state, record, message);
    },
    /** The other side of the assistant's latest phone call wants to know something, and waits for the answer. */
    askByPhone({ thread, text }: In & Readonly<{ text: string }>) {
      const record = threadOf(thread);
      const message = record.messages.findLast(({ phone_call }) => phone_call);
      const call = message?.phone_call ?? refuse(404, "call_not_found");
      const line = { id: state.newId(), attempt: 1, speaker: "business", text };
      call.lines = [...(call.lines as object[]), line];
      call.question = { id: state.newId(), deadline: iso(state.clock.now() + 2 * MINUTE_MS) };
      return message && reviseMessage(state, record, message);
    },
    /** As the assistant changes it: the thread's newest document unless one is named. */
    reviseDocument: ({ thread, document, text }: In & Readonly<{ document?: string; text: string }>) =>
      documents.revise(threadOf(thread), text, document),
    /** Up to the newest message unless one is named. */
    read: (command: In & Partial<On>) => markRead(state, ...actorIn(command), command.message),
    markUnread: (command: In) => markUnread(state, ...actorIn(command)),
    type: (command: In & Readonly<{ isTyping?: boolean }>) =>
      setTyping(state, ...actorIn(command), command.isTyping ?? true),
    setPreferences: ({ thread, by, ...change }: In & Partial<Preferences>) =>
      setPreferences(state, ...actorIn({ thread, by }), change),
    /** Without an emoji and a text it goes. */
    setStatus: ({ thread, by, emoji = null, text = null, expires_at = null }: In & Partial<Status>) =>
      setStatus(state, ...actorIn({ thread, by }), emoji || text ? { emoji, text, expires_at } : null),
    /** Whoever saves settings that they read before this meets a conflict. */
    changeSettings: ({ thread, by, ...change }: In & Parameters<typeof saveSettings>[3]) =>
      saveSettings(state, ...actorIn({ thread, by }), change),

    /** Returns its id. The people are in it at once. */
    createThread({
      by,
      people = [],
      ...fields
    }: By & NewThread & Readonly<{ people?: readonly string[] }>): string {
      const thread = addThread(state, [by, ...people].map(personOf), fields);
      state.announce(thread);
      return thread.id;
    },
    deleteThread: ({ thread }: In) => deleteThread(state, threadOf(thread)),
    join: ({ thread, by }: In) => join(state, threadOf(thread), personOf(by)),
    leave: (command: In) => leave(state, ...actorIn(command)),
    /** Returns the invitation's token. */
    invite: (command: In & Readonly<{ person?: string }>) =>
      sendInvitation(state, ...actorIn(command), personOf(command.person)).token,

    /** Other use cases from now on, or with `enabled` false none. Whoever still sees the old ones can't start them. */
    recommend: useCases.recommend,

    /** From another of the person's devices. Permissions that aren't named stay as they are. */
    saveAccess({ thread, by, ...change }: In & Partial<Pick<AccessRecord, "mode" | "permissions">>) {
      return saveAccess(state.memberOf(...actorIn({ thread, by })).access, change);
    },
    /** Changes somebody's profile, or with `is_admin` what they may do. Whoever shares a chat with them hears of it. */
    changePerson: ({ by, ...change }: By & Partial<Omit<Account, "id" | "uid">>) =>
      state.accounts.update(personOf(by), change),
    block: ({ by, person, isBlocked = true }: By & Readonly<{ person: string; isBlocked?: boolean }>) =>
      setBlocked(state, personOf(by), personOf(person), isBlocked),

    /** A finished message with any fields of the wire, such as a card or a call. The assistant's unless it has a `user_id`. */
    post: ({ thread, ...fields }: Readonly<{ thread: string }> & NewMessage) =>
      postMessage(state, threadOf(thread), fields),
    /** The assistant takes a turn and streams this reply, or else its longest. */
    streamReply: ({
      thread,
      reply = replyFor("explain"),
    }: Readonly<{ thread: string; reply?: readonly ReplyPart[] }>) => assistant.say(threadOf(thread), reply),
    /** An answer with headings, lists, tables and code that streams for at least that long. */
    streamLongAnswer: ({
      thread,
      seconds = 10,
      deltasPerSecond = 200,
    }: Readonly<{ thread: string; seconds?: number; deltasPerSecond?: number }>) =>
      assistant.say(threadOf(thread), [answerOfDeltas(seconds * deltasPerSecond)], {
        stepMs: 1000 / deltasPerSecond,
      }),
    setAssistant: (manner: Partial<AssistantManner>) => assistant.configure(manner),
    /** Takes messages out without a trace, and raises the history's revision. */
    rewriteHistory: ({ thread, remove = [] }: Readonly<{ thread: string; remove?: readonly string[] }>) =>
      rewriteHistory(state, threadOf(thread), remove),

    /**
     * Private chats with one message each, read, without events. Returns their ids, the most recent first. The first
     * `archived` of them are archived. `workspace` is the id of the one they belong to.
     */
    seedThreads({
      by,
      count,
      archived = 0,
      workspace,
    }: By & Readonly<{ count: number; archived?: number; workspace?: string }>): string[] {
      const owner = personOf(by);
      return Array.from({ length: count }, (_, index) => {
        const time = state.clock.now() - (index + 1) * MINUTE_MS;
        const thread = addThread(state, [owner], {
          kind: "private",
          title: `Topic ${index + 1}`,
          workspace_id: workspace,
          created_at: time,
        });
        const { id } = appendMessage(state, thread, {
          blocks: textBlocks(`Notes on topic ${index + 1}`),
          created_at: iso(time),
        });
        const member = state.memberOf(thread, owner);
        member.last_read_message_id = id;
        member.is_archived = index < archived;
        return thread.id;
      });
    },

    /** "Message 1" and so on, by the members and the assistant in turn, read by all, without events. */
    seedMessages: ({ thread, count }: Readonly<{ thread: string; count: number }>) =>
      seed(threadOf(thread), count, (number) => ({ blocks: textBlocks(`Message ${number}`) })),
    /** The same with a picture in each message and no text. */
    seedPictures: ({ thread, count }: Readonly<{ thread: string; count: number }>) =>
      seed(threadOf(thread), count, (number) => ({
        attachments: [media.keepDrawing(`picture-${number}.svg`, landscape(number * 7))],
      })),

    /** The rows that a person's list would get. */
    threads: ({ by }: By = {}) =>
      state.threadsOf(personOf(by)).map((thread) => state.view(thread, personOf(by))),
    thread: (command: In) => state.view(...actorIn(command)),
    messages: ({ thread }: In): readonly MessageRecord[] => threadOf(thread).messages,
    looseUploads: media.looseUploads,
  };

  function seed(thread: ThreadRecord, count: number, contentOf: (number: number) => NewMessage): void {
    const authors = [...thread.members.keys(), null];
    const now = state.clock.now();
    // Spread over the time since the thread's last message, or a minute apart in an empty one.
    const last = thread.messages.at(-1);
    const gapMs = last ? (now - Date.parse(last.created_at)) / count : MINUTE_MS;
    for (let number = 1; number <= count; number++) {
      appendMessage(state, thread, {
        user_id: authors[(number - 1) % authors.length] ?? null,
        created_at: iso(now - (count - number) * gapMs),
        ...contentOf(number),
      });
    }
    for (const member of thread.members.values())
      member.last_read_message_id = thread.messages.at(-1)?.id ?? null;
    state.quietly(() => state.announce(thread));
  }

  function actorIn({ thread, by }: In): [ThreadRecord, Account] {
    const actor = personOf(by);
    return [state.threadOf(actor, threadOf(thread).id), actor];
  }

  function personOf(name: string | undefined): Account {
    return namedPerson(state.accounts, name);
  }
}
