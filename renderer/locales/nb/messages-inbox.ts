/*
 * Words in Bokmål an inbox that shows conversations from the Messages app beside the user's own
 * chats, covering setup, permission, new conversations and sending problems.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

/**
 * Capitalised "Meldinger" is the app's name, and "appen" is added where it could be read as the
 * ordinary word. not_sent states that nothing went out and invites a retry, while unknown warns
 * that the message may already be sent and makes the user type it again. The limit of 4000
 * characters is fixed in the text.
 */
export const messagesInbox: TranslationOf<typeof english, "nb"> = {
  "messages_inbox.automation":
    "Vesk har ikke lov til å sende med Meldinger. Du kan endre det i Systeminnstillinger.",
  "messages_inbox.connect": "Koble til Meldinger i innstillingene for å se disse chattene.",
  "messages_inbox.conversation": "Samtale i Meldinger",
  "messages_inbox.draft_unavailable":
    "Kunne ikke åpne det du hadde skrevet her, så det går ikke an å skrive i denne chatten.",
  "messages_inbox.enable": "Innboksen for Meldinger er av. Du kan slå den på i innstillingene.",
  "messages_inbox.experiments": "Eksperimenter",
  "messages_inbox.flag.description": "SMS-ene dine vises blant chattene dine.",
  "messages_inbox.flag.title": "Innboks for Meldinger",
  "messages_inbox.more_chats": "Mer fra Meldinger",
  "messages_inbox.new_chat": "Ny SMS",
  "messages_inbox.not_sent": "Appen Meldinger sendte ikke dette. Prøv igjen.",
  "messages_inbox.recipient": "Telefonnummer eller e-post",
  "messages_inbox.recipient_hint": "Til én person. Et nummer fra utlandet trenger landskode.",
  "messages_inbox.refresh_failed": "Kunne ikke laste inn det siste fra appen Meldinger.",
  "messages_inbox.title": "Meldinger",
  "messages_inbox.too_long": "Det er for langt. Bruk opptil 4000 tegn.",
  "messages_inbox.unknown":
    "Dette kan allerede være sendt. Vil du sende det igjen, tømmer du feltet og skriver det på nytt.",
  "sharing.next": "Neste",
};
