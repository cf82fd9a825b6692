/*
 * Supplies the Danish texts for the quick message window, where a message is written and a chat
 * chosen to receive it.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

/**
 * The destination has a plain and a named form, so the label still reads well without a {chat}.
 * {keys} stands for the shortcut that opens the choice.
 */
export const capture: TranslationOf<typeof english, "da"> = {
  "capture.archived": "Denne chat er arkiveret",
  "capture.destination": "Send til",
  "capture.destination_named": "Send til {chat}",
  "capture.label": "Hurtig besked",
  "capture.no_matches": "Ingen chats fundet",
  "capture.open_vesk": "Åbn Vesk",
  "capture.placeholder": "Skriv noget, eller tryk på {keys} for at vælge en chat",
  "capture.search": "Søg i chats",
  "capture.setup": "Gør opsætningen af Vesk færdig, så kan du skrive til Vesk fra en hvilken som helst app.",
};
