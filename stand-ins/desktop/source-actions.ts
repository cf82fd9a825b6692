import { addCard } from "./sources/contacts";
import { titleOf } from "./sources/message-records";
import { heldMessages, keepMessagesBusy } from "./sources/messages-outbox";
import { addChat, addMessage, allChats, findDirectChat } from "./sources/messages-store";

type Written = Readonly<{
  /** A phone number or an address. */
  from: string;
  text: string;
  /** A group's title, or nothing for the chat with that person alone. */
  group?: string;
}>;

/** What happens in the Mac's own applications, from which the client reads. */
export const sourceActions = {
  messagesChats: () => allChats().map((chat) => ({ title: titleOf(chat), people: chat.people })),
  messagesIn: (title: string) =>
    findTitled(title)?.messages.map(({ from, text, files }) => ({ from, text, files: files.length })) ?? [],
  receiveMessage({ from, text, group }: Written): void {
    const chat =
      (group ? findTitled(group) : findDirectChat(from)) ?? addChat({ people: [from], transport: "SMS" });
    addMessage(chat, { from, text });
  },
  /** Many more chats, for measurements. */
  addMessagesChats(count: number): void {
    for (let number = 0; number < count; number++) {
      const person = `+1555020${String(number).padStart(4, "0")}`;
      addMessage(addChat({ people: [person], transport: "SMS" }), {
        from: person,
        text: `Message ${number}`,
      });
    }
  },
  keepMessagesBusy,
  heldMessages,
  addCard,
};

const findTitled = (title: string) => allChats().find((chat) => titleOf(chat) === title);
