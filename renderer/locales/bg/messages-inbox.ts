/*
 * Holds the Bulgarian text for showing conversations from the macOS Messages app among the user's
 * chats, covering permission, setup, new messages and sending problems.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

/**
 * Quotation marks in „Съобщения“ mark the name of the Apple app and keep it apart from the
 * ordinary word for messages. The not_sent text invites another try, but unknown warns that the
 * message may already be out and asks the user to clear the field and retype it, which makes a
 * duplicate a deliberate act. The 4000 character limit is fixed in the sentence.
 */
export const messagesInbox: TranslationOf<typeof english, "bg"> = {
  "messages_inbox.automation":
    "Vesk няма разрешение да изпраща чрез „Съобщения“. Можете да промените това в „Системни настройки“.",
  "messages_inbox.connect": "Свържете „Съобщения“ в настройките, за да виждате тези чатове.",
  "messages_inbox.conversation": "Чат от „Съобщения“",
  "messages_inbox.draft_unavailable":
    "Написаното от вас тук не може да се отвори, затова писането в този чат е изключено.",
  "messages_inbox.enable": "Чатовете от „Съобщения“ са изключени. Можете да ги включите в настройките.",
  "messages_inbox.experiments": "Експерименти",
  "messages_inbox.flag.description":
    "Каквото пишете и получавате в „Съобщения“, се появява сред чатовете ви.",
  "messages_inbox.flag.title": "Чатове от „Съобщения“",
  "messages_inbox.more_chats": "Още от „Съобщения“",
  "messages_inbox.new_chat": "Ново текстово съобщение",
  "messages_inbox.not_sent": "Приложението „Съобщения“ не изпрати това. Опитайте отново.",
  "messages_inbox.recipient": "Телефонен номер или имейл",
  "messages_inbox.recipient_hint": "На един човек. За номер от чужбина е нужен кодът на държавата.",
  "messages_inbox.refresh_failed": "Най-новото от приложението „Съобщения“ не се зареди.",
  "messages_inbox.title": "Съобщения",
  "messages_inbox.too_long": "Твърде дълго е. Използвайте до 4000 знака.",
  "messages_inbox.unknown":
    "Това може вече да е изпратено. За да го изпратите отново, изчистете полето и го напишете наново.",
  "sharing.next": "Напред",
};
