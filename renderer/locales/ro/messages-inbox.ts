/*
 * Gives the Romanian text for an inbox that shows the Messages app's conversations among the
 * others: turning it on, starting a conversation, and the reasons reading or sending is
 * unavailable. Two send outcomes are kept apart, a text that was not sent and one that may have
 * been.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

/**
 * The unknown outcome tells the user to clear the field and type again, because a plain retry
 * could deliver the text twice; the not-sent message can simply suggest retrying. The recipient
 * hint opens with a genitive that continues the recipient label, so the two should be reworded
 * together. In 4.000 the dot separates thousands.
 */
export const messagesInbox: TranslationOf<typeof english, "ro"> = {
  "messages_inbox.automation":
    "Vesk nu are voie să trimită cu aplicația Mesaje. Poți schimba asta în Configurări sistem.",
  "messages_inbox.connect": "Conectează aplicația Mesaje în setări ca să vezi aceste conversații.",
  "messages_inbox.conversation": "Conversație din Mesaje",
  "messages_inbox.draft_unavailable":
    "Ce ai scris aici nu se poate deschide, așa că scrierea este dezactivată în această conversație.",
  "messages_inbox.enable": "Căsuța Mesaje este dezactivată. O poți activa în setări.",
  "messages_inbox.experiments": "Experimente",
  "messages_inbox.flag.description": "SMS-urile tale apar printre conversații.",
  "messages_inbox.flag.title": "Căsuța Mesaje",
  "messages_inbox.more_chats": "Mai multe din Mesaje",
  "messages_inbox.new_chat": "SMS nou",
  "messages_inbox.not_sent": "Aplicația Mesaje nu a trimis textul. Încearcă din nou.",
  "messages_inbox.recipient": "Număr de telefon sau e-mail",
  "messages_inbox.recipient_hint":
    "Al unei singure persoane. Un număr din străinătate are nevoie de prefixul țării.",
  "messages_inbox.refresh_failed": "Nu s-au putut încărca noutățile din aplicația Mesaje.",
  "messages_inbox.title": "Mesaje",
  "messages_inbox.too_long": "Textul este prea lung. Folosește cel mult 4.000 de caractere.",
  "messages_inbox.unknown":
    "Este posibil ca mesajul să fi fost deja trimis. Ca să-l trimiți din nou, golește câmpul și scrie-l încă o dată.",
  "sharing.next": "Înainte",
};
