/*
 * Holds the Polish wording for showing and sending text messages from the Mac's Messages app
 * beside the other chats: setup, permission, a new message and its failures.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

/**
 * Two send failures are kept apart. With not_sent the message did not go out, so the text invites
 * a retry; with unknown it may have gone, so the user is told to clear the field and type again,
 * which makes a double send a deliberate act. The limit of 4000 characters is part of the too_long
 * sentence.
 */
export const messagesInbox: TranslationOf<typeof english, "pl"> = {
  "messages_inbox.automation":
    "Vesk nie ma zgody na wysyłanie przez Wiadomości. Możesz to zmienić w Ustawieniach systemowych.",
  "messages_inbox.connect": "Aby zobaczyć te czaty, połącz Wiadomości w ustawieniach.",
  "messages_inbox.conversation": "Rozmowa w Wiadomościach",
  "messages_inbox.draft_unavailable":
    "Nie można otworzyć tego, co było tu napisane, więc pisanie w tym czacie jest wyłączone.",
  "messages_inbox.enable": "Skrzynka Wiadomości jest wyłączona. Możesz ją włączyć w ustawieniach.",
  "messages_inbox.experiments": "Eksperymenty",
  "messages_inbox.flag.description": "Twoje SMS-y pojawiają się wśród czatów.",
  "messages_inbox.flag.title": "Skrzynka Wiadomości",
  "messages_inbox.more_chats": "Więcej z Wiadomości",
  "messages_inbox.new_chat": "Nowy SMS",
  "messages_inbox.not_sent": "Aplikacja Wiadomości tego nie wysłała. Spróbuj ponownie.",
  "messages_inbox.recipient": "Numer telefonu lub e-mail",
  "messages_inbox.recipient_hint": "Jednej osoby. Numer z zagranicy wymaga kierunkowego kraju.",
  "messages_inbox.refresh_failed": "Nie udało się wczytać najnowszych SMS-ów z aplikacji Wiadomości.",
  "messages_inbox.title": "Wiadomości",
  "messages_inbox.too_long": "To za długi tekst. Może mieć do 4000 znaków.",
  "messages_inbox.unknown":
    "To mogło już zostać wysłane. Aby wysłać ponownie, wyczyść pole i napisz od nowa.",
  "sharing.next": "Dalej",
};
