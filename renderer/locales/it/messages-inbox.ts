/*
 * Italian text for showing and sending the Mac's Messages conversations alongside the app's own
 * chats.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

/**
 * not_sent and unknown must stay distinct. The first is a definite failure and invites a retry;
 * the second says the text may already have gone, so it asks the user to clear the field and
 * retype it, which guards against sending it twice by accident. The 4000 character limit is part
 * of the sentence and has to follow any change to the real limit. recipient_hint restricts the
 * field to one person.
 */
export const messagesInbox: TranslationOf<typeof english, "it"> = {
  "messages_inbox.automation":
    "Vesk non ha il permesso di inviare con Messaggi. Puoi cambiarlo in Impostazioni di Sistema.",
  "messages_inbox.connect": "Collega Messaggi nelle impostazioni per vedere queste chat.",
  "messages_inbox.conversation": "Conversazione di Messaggi",
  "messages_inbox.draft_unavailable":
    "Impossibile aprire quello che avevi scritto qui, quindi in questa chat non si può scrivere.",
  "messages_inbox.enable": "I messaggi del Mac sono disattivati. Puoi attivarli nelle impostazioni.",
  "messages_inbox.experiments": "Esperimenti",
  "messages_inbox.flag.description": "I tuoi messaggi di testo compaiono tra le chat.",
  "messages_inbox.flag.title": "Messaggi del Mac",
  "messages_inbox.more_chats": "Altre chat di Messaggi",
  "messages_inbox.new_chat": "Nuovo messaggio di testo",
  "messages_inbox.not_sent": "L’app Messaggi non lo ha inviato. Riprova.",
  "messages_inbox.recipient": "Numero di telefono o email",
  "messages_inbox.recipient_hint":
    "Di una sola persona. Un numero estero richiede il prefisso internazionale.",
  "messages_inbox.refresh_failed": "Impossibile caricare gli ultimi messaggi dall’app Messaggi.",
  "messages_inbox.title": "Messaggi",
  "messages_inbox.too_long": "Il testo è troppo lungo. Usa al massimo 4000 caratteri.",
  "messages_inbox.unknown":
    "Potrebbe essere già stato inviato. Per inviarlo di nuovo, svuota il campo e riscrivilo.",
  "sharing.next": "Avanti",
};
