/*
 * Changes threads at the service while the person's page runs, as a participant would, or as a
 * rewrite of the history does. Each entry goes through `elsewhere`, which looks the thread up,
 * picks an actor and a message, and only then runs the entry. Fresh texts come from the ledger,
 * which is also told of erased messages and deleted threads. An entry without a fitting target
 * returns early and leaves the service as it was.
 */
import { type MessageRecord, textOf } from "@/stand-ins/service/chat/records";
import { messagesInView } from "./page";
import { pickRecent, type Scene, type Step, step } from "./step";

type Elsewhere = Scene &
  Readonly<{
    /** Any member. The person themselves acts from their second device. */
    actor: Readonly<{ thread: string; by?: string }>;
    /**
     * Undefined when there was none to pick, so entries that need a message check for it first.
     */
    message: MessageRecord | undefined;
  }>;

/** What other people, the assistant and the person's second device do. */
export const ELSEWHERE_STEPS = [
  elsewhere(
    "write",
    10,
    ({ device, actor, ledger }) => device.chat.write({ ...actor, text: ledger.newText() }).id,
  ),
  elsewhere("type", 1, ({ device, actor }) => device.chat.type(actor)),
  elsewhere("stream a reply", 0.5, ({ device, actor }) =>
    device.chat.streamReply({
      ...actor,
      reply: ["One moment.", "Here it is, word for word and in its order."],
    }),
  ),

  elsewhere("write a lot", 0.1, ({ device, actor, ledger }) => {
    for (let count = 0; count < 60; count++) device.chat.write({ ...actor, text: ledger.newText() });
  }),

  elsewhere("read", 3, ({ device, actor, message }) => {
    device.chat.read({ ...actor, message: message?.id });
    return message?.id;
  }),

  elsewhere("react", 4, ({ device, actor, message, dice }) => {
    if (!message || message.deleted_at) return;
    return device.chat.react({ ...actor, message: message.id, reaction: dice.pick(["❤️", "😮", undefined]) })
      .id;
  }),

  elsewhere("edit or delete", 2, ({ device, threadId, message, dice }) => {
    // The change is made in the name of the message's author, not of the picked actor, so a
    // message without an author is passed over.
    if (message?.role !== "user" || !message.user_id || message.deleted_at) return;
    const on = { thread: threadId, by: message.user_id, message: message.id };
    // A missing `editable_until` parses to NaN, for which the comparison is false, so such a
    // message can only be deleted.
    const isEditable = Date.parse(message.editable_until ?? "") > Date.now();
    // An edit appends: `#7.` becomes `#7. Changed.`, in which `letterName` still finds `#7.`.
    if (isEditable && dice.chance(0.6))
      return device.chat.edit({ ...on, text: `${textOf(message)} Changed.` }).id;
    return device.chat.deleteMessage(on).id;
  }),

  elsewhere("mark unread", 0.5, ({ device, actor }) => device.chat.markUnread(actor)),
  elsewhere("change preferences", 0.5, ({ device, actor, dice }) =>
    device.chat.setPreferences({ ...actor, is_muted: dice.chance(0.3), is_archived: dice.chance(0.2) }),
  ),

  elsewhere("change the history", 0.7, ({ device, threadId, message, ledger }) => {
    if (!message) return;
    // Noted before the removal, so that whatever the call sets off at once already finds the id
    // here.
    ledger.erasedIds.add(message.id);
    device.chat.rewriteHistory({ thread: threadId, remove: [message.id] });
    return message.id;
  }),

  elsewhere("delete the chat", 2, ({ device, threadId, ledger }) => {
    // The threads named in `device.threads` stay for the whole run. Only others can be deleted.
    if (Object.values(device.threads).includes(threadId)) return;
    ledger.threadIds.delete(threadId);
    device.chat.deleteThread({ thread: threadId });
    return "deleted";
  }),
];

function elsewhere(name: string, weight: number, take: (scene: Elsewhere) => unknown): Step {
  return step(`elsewhere: ${name}`, weight, (scene) => {
    const { device, threadId, dice } = scene;
    const row = device.chat.threads().find(({ id }) => id === threadId);
    if (!row) return;
    const by = dice.pickIfAny(row.participant_ids);
    const messages = device.chat.messages({ thread: threadId });
    const inView = pickRecent(dice, messagesInView(scene.page.screens.get(threadId)));
    // Prefers what is on screen, where a change can collide with the person's own. The service's
    // record is looked up by id, since the page may still draw a message that the service no
    // longer has.
    const message = messages.find(({ id }) => id === inView?.id) ?? pickRecent(dice, messages);
    return take({ ...scene, actor: { thread: threadId, by }, message });
  });
}
