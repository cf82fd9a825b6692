/*
 * Plays the host's side of Messages for tests of the inbox, with storage and startup to match. The
 * builders make messages and chats from a number, the sample host answers requests from those
 * chats, and the sample disk keeps what was written. Starting an inbox joins the two: requests go
 * to the sample host, drafts go to the disk. The host keeps a log of each request, so a test can
 * check what was asked as well as what came of it.
 */
import type { MessagesMessage, MessagesRequest, MessagesResult } from "@/packages/desktop-contract/messages";
import type { DeviceSourceState } from "@/renderer/device/device-sources";
import { createMessagesInbox } from "@/renderer/messages-inbox/messages-inbox";
import {
  archivedMessagesSetting,
  messagesInboxSetting,
  messagesPreferencesSetting,
} from "@/renderer/platform/settings/device-records";
import { createObservableValue } from "@/renderer/platform/state/observable";
import type { MessagesDraftRecord, MessagesWork } from "@/renderer/platform/storage/messages-work";

type Inbox = Extract<MessagesResult, { inbox: unknown }>["inbox"];
export type SampleChat = Inbox[number] & { messages: MessagesMessage[] };

const PAGE = 50;
const account = { environment: "test", authUid: "uid", profileId: "me" };

export function sampleMessage(localId: number, members: Partial<MessagesMessage> = {}): MessagesMessage {
  // The number is also the minute of the day, so higher numbers are later messages: 75 gives 01:15
  // UTC. Members are spread last and win over these defaults.
  return {
    id: `guid-${localId}`,
    local_id: String(localId),
    at: new Date(Date.UTC(2026, 0, 1, 0, localId)).toISOString(),
    from_me: false,
    sender: null,
    text: `Message ${localId}`,
    truncated: false,
    attachments: [],
    ...members,
  };
}

/** A direct chat with the person of that number, whose last message has the same number. */
export function sampleChat(localId: number, members: Partial<SampleChat> = {}): SampleChat {
  // Overriding only the messages leaves the latest message and its time as the number made them,
  // so a chat with a longer history has to pass those too when they matter.
  const latest = sampleMessage(localId);
  return {
    id: `iMessage;-;+1415555${1000 + localId}`,
    local_id: String(localId),
    name: `Person ${localId}`,
    participants: [{ handle: `+1415555${1000 + localId}`, name: `Person ${localId}` }],
    group: false,
    service: "iMessage",
    last_at: latest.at,
    unread: 0,
    latest,
    messages: [latest],
    ...members,
  };
}

/** Stands where the host would: Messages with these chats. `answer` can take a request over. */
export function createSampleMessages(chats: SampleChat[] = []) {
  const requests: MessagesRequest[] = [];
  const messages = {
    chats,
    requests,
    // Looked up again at each call, so a test can replace it midway. Returning undefined lets the
    // usual reply through.
    answer: (_: MessagesRequest): MessagesResult | Promise<MessagesResult> | undefined => undefined,
    async call(request: unknown): Promise<MessagesResult> {
      requests.push(request as MessagesRequest);
      // The clone keeps the inbox from holding the very objects in the chats, so a change on one
      // side doesn't show up on the other.
      return structuredClone(
        await (messages.answer(request as MessagesRequest) ?? reply(request as MessagesRequest)),
      );
    },
    asked: (op: MessagesRequest["op"]) => requests.filter((request) => request.op === op),
  };
  return messages;

  function reply(request: MessagesRequest): MessagesResult {
    // Replies say this whatever access the sources publish. A test that needs a refusal has to
    // give it through the answer hook.
    const access = "allowed";
    switch (request.op) {
      case "inbox": {
        // With 120 chats, offset 50 ends at 100 and reports more, while offset 100 ends at 150 and
        // reports none.
        const end = request.offset + PAGE;
        const inbox = messages.chats.slice(request.offset, end).map(({ messages, ...chat }) => chat);
        return { access, inbox, more: end < messages.chats.length };
      }
      case "inbox_find": {
        // A chat id ends in its handle, so the bare handle is enough to find it. The first match
        // wins.
        const chat = messages.chats.find(({ id }) => id.endsWith(request.recipient));
        if (!chat) return { access, found: null };
        const { messages: _, latest: __, ...found } = chat;
        return { access, found };
      }
      case "inbox_read": {
        const chat = messages.chats.find(({ local_id }) => local_id === request.chat_id);
        const { messages: all = [], latest: _, local_id: __, ...fields } = chat ?? {};
        const newest = all.toReversed();
        // Messages are held oldest first and paged newest first. With messages 1 to 120, reading
        // before 71 finds index 49, so the page starts at index 50 and holds 70 down to 21.
        // Without a match the index is -1, which makes the start 0, the newest message.
        const start = newest.findIndex(({ id }) => id === request.before_id) + 1;
        const page = newest.slice(start, start + PAGE);
        return {
          access,
          local: true,
          chat: chat ? (fields as Omit<SampleChat, "messages" | "latest" | "local_id">) : null,
          messages: page,
          more: start + PAGE < newest.length,
        };
      }
      case "inbox_search":
        return {
          access,
          matches: messages.chats.flatMap((chat) =>
            chat.messages
              .filter(({ text }) => text.includes(request.query))
              .map((message) => ({
                chat_id: chat.id,
                chat_name:
                  chat.name ?? chat.participants.map(({ handle, name }) => name ?? handle).join(", "),
                local_chat_id: chat.local_id,
                message,
                before: null,
                after: null,
              })),
          ),
        };
      // Any other request counts as sent, but the chats stay as they were.
      default:
        return { access, status: "sent" };
    }
  }
}

/** What outlives a reload of the page: drafts, pins, read marks and the archive. */
export function createSampleDisk() {
  const records = new Map<string, MessagesDraftRecord>();
  const disk = {
    records,
    archives: archivedMessagesSetting(account),
    preferences: messagesPreferencesSetting(account),
    unavailable: new Set<string>(),
    isFull: false,
    async openWork(): Promise<MessagesWork> {
      // The list is taken afresh at each opening, so a draft saved by one inbox is there for the
      // next one on the same disk.
      return {
        records: [...records.values()],
        unavailable: disk.unavailable,
        async put(record) {
          // Read at each save, so a test can fill the disk while the inbox runs. The throw comes
          // before the write and leaves the former record in place.
          if (disk.isFull) throw new Error("The disk is full");
          records.set(record.id, structuredClone(record));
        },
        close() {},
      };
    },
  };
  return disk;
}

/** An inbox that is switched on. Another one on the same disk is the page after a reload. */
export function startInbox(messages: ReturnType<typeof createSampleMessages>, disk = createSampleDisk()) {
  const page = new AbortController();
  const flag = messagesInboxSetting(account);
  flag.publish(true);
  // Only "allowed" switches the source on and only "denied" blocks it; any other access leaves
  // both false.
  const state = (access: DeviceSourceState["access"]): DeviceSourceState => ({
    connected: true,
    access,
    on: access === "allowed",
    blocked: access === "denied",
    connecting: false,
    answered: new Set(),
    codeReview: null,
  });
  const sources = createObservableValue({ messages: state("allowed") });
  const inbox = createMessagesInbox({
    source: messages,
    flag,
    sources,
    signal: page.signal,
    ...{ archives: disk.archives, preferences: disk.preferences, openWork: disk.openWork },
  });
  inbox.start();
  return {
    inbox,
    disk,
    end: () => page.abort(),
    setAccess: (access: DeviceSourceState["access"]) => sources.set({ messages: state(access) }),
  };
}
