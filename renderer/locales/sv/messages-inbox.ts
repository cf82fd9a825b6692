import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

export const messagesInbox: TranslationOf<typeof english, "sv"> = {
  "messages_inbox.automation":
    "Vesk får inte skicka med Meddelanden. Du kan ändra det i Systeminställningar.",
  "messages_inbox.connect": "Anslut Meddelanden i inställningarna för att se de här chattarna.",
  "messages_inbox.conversation": "Konversation i Meddelanden",
  "messages_inbox.draft_unavailable":
    "Det går inte att öppna det du hade skrivit här, så du kan inte skriva i den här chatten.",
  "messages_inbox.enable": "Inkorgen från Meddelanden är avstängd. Du kan slå på den i inställningarna.",
  "messages_inbox.experiments": "Experiment",
  "messages_inbox.flag.description": "Dina sms syns bland dina chattar.",
  "messages_inbox.flag.title": "Inkorg från Meddelanden",
  "messages_inbox.more_chats": "Fler från Meddelanden",
  "messages_inbox.new_chat": "Nytt sms",
  "messages_inbox.not_sent": "Appen Meddelanden skickade inte det här. Försök igen.",
  "messages_inbox.recipient": "Telefonnummer eller mejladress",
  "messages_inbox.recipient_hint": "Till en person. Skriv utländska nummer med landskod.",
  "messages_inbox.refresh_failed": "Det gick inte att hämta det senaste från appen Meddelanden.",
  "messages_inbox.title": "Meddelanden",
  "messages_inbox.too_long": "Det är för långt. Använd högst 4 000 tecken.",
  "messages_inbox.unknown":
    "Det här kan redan ha skickats. Töm fältet och skriv det på nytt om du vill skicka det igen.",
  "sharing.next": "Nästa",
};
