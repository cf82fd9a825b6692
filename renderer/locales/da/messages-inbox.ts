/*
 * Danish text for reading and writing conversations from the Mac's Messages app, called Beskeder
 * here, among the user's other chats. It covers connecting, permissions, addressing a new message
 * and the outcomes of sending.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

/**
 * The entries not_sent and unknown must stay distinct. The first says nothing was sent and invites
 * another try; the second says the message may already be out, and asks the user to clear the
 * field and type it afresh, because a plain retry could deliver it twice. The limit of 4.000
 * characters is fixed text.
 */
export const messagesInbox: TranslationOf<typeof english, "da"> = {
  "messages_inbox.automation": "Vesk må ikke sende med Beskeder. Du kan ændre det i Systemindstillinger.",
  "messages_inbox.connect": "Forbind Beskeder i indstillingerne for at se disse chats.",
  "messages_inbox.conversation": "Samtale i Beskeder",
  "messages_inbox.draft_unavailable":
    "Det, du havde skrevet her, kan ikke åbnes, så du kan ikke skrive i denne chat.",
  "messages_inbox.enable": "Indbakken til Beskeder er slået fra. Du kan slå den til i indstillingerne.",
  "messages_inbox.experiments": "Eksperimenter",
  "messages_inbox.flag.description": "Dine sms’er vises blandt dine chats.",
  "messages_inbox.flag.title": "Indbakke til Beskeder",
  "messages_inbox.more_chats": "Mere fra Beskeder",
  "messages_inbox.new_chat": "Ny sms",
  "messages_inbox.not_sent": "Appen Beskeder sendte ikke dette. Prøv igen.",
  "messages_inbox.recipient": "Telefonnummer eller mail",
  "messages_inbox.recipient_hint": "Til én person. Et udenlandsk nummer skal have sin landekode med.",
  "messages_inbox.refresh_failed": "Det nyeste fra appen Beskeder kunne ikke indlæses.",
  "messages_inbox.title": "Beskeder",
  "messages_inbox.too_long": "Det er for langt. Brug højst 4.000 tegn.",
  "messages_inbox.unknown":
    "Dette er måske allerede sendt. Ryd feltet, og skriv det på ny, hvis du vil sende det igen.",
  "sharing.next": "Næste",
};
