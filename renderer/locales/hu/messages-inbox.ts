/*
 * Holds the Hungarian texts for showing and sending conversations of the Messages app inside this
 * one: connecting, starting a chat, choosing a recipient, and the ways a send or refresh can fail.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

/**
 * "not_sent" invites another try, but "unknown" says the message may already have gone and asks
 * the user to clear the field and type it again, which guards against an accidental duplicate. Do
 * not merge the two. The limit of 4000 characters is fixed text and has to match the limit applied
 * to sending.
 */
export const messagesInbox: TranslationOf<typeof english, "hu"> = {
  "messages_inbox.automation":
    "A Vesk nem küldhet az Üzenetek alkalmazással. Ezt a Rendszerbeállításokban módosíthatod.",
  "messages_inbox.connect": "Ezekhez a csevegésekhez csatlakoztasd az Üzenetek alkalmazást a beállításokban.",
  "messages_inbox.conversation": "Beszélgetés az Üzenetekben",
  "messages_inbox.draft_unavailable":
    "Amit itt írtál, azt nem lehet megnyitni, ezért ebben a csevegésben most nem írhatsz.",
  "messages_inbox.enable": "Az Üzenetek postaládája ki van kapcsolva. A beállításokban bekapcsolhatod.",
  "messages_inbox.experiments": "Kísérletek",
  "messages_inbox.flag.description": "Az üzeneteid megjelennek a csevegéseid között.",
  "messages_inbox.flag.title": "Az Üzenetek postaládája",
  "messages_inbox.more_chats": "Továbbiak az Üzenetekből",
  "messages_inbox.new_chat": "Új SMS",
  "messages_inbox.not_sent": "Nem sikerült elküldeni az Üzenetek alkalmazással. Próbáld újra.",
  "messages_inbox.recipient": "Telefonszám vagy e-mail-cím",
  "messages_inbox.recipient_hint": "Egyetlen emberé. Külföldi számhoz országhívó is kell.",
  "messages_inbox.refresh_failed": "Nem sikerült betölteni a legújabbakat az Üzenetek alkalmazásból.",
  "messages_inbox.title": "Üzenetek",
  "messages_inbox.too_long": "Ez túl hosszú. Legfeljebb 4000 karakter lehet.",
  "messages_inbox.unknown":
    "Lehet, hogy ez már elment. Ha újra elküldenéd, ürítsd ki a mezőt, és írd be újból.",
  "sharing.next": "Tovább",
};
