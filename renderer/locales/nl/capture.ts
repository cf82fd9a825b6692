/*
 * Holds the Dutch text for picking a chat and writing a quick message to it, including the hint
 * shown before setup is finished.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

/**
 * The destination label has two forms, with and without {chat}, so the sentence still reads well
 * when no chat name is at hand. {keys} stays a placeholder, which keeps the shortcut out of the
 * translation.
 */
export const capture: TranslationOf<typeof english, "nl"> = {
  "capture.archived": "Deze chat is gearchiveerd",
  "capture.destination": "Versturen naar",
  "capture.destination_named": "Versturen naar {chat}",
  "capture.label": "Snel bericht",
  "capture.no_matches": "Geen chats gevonden",
  "capture.open_vesk": "Vesk openen",
  "capture.placeholder": "Schrijf iets of druk op {keys} om een chat te kiezen",
  "capture.search": "Chats zoeken",
  "capture.setup": "Stel Vesk verder in, dan kun je vanuit elke app naar Vesk schrijven.",
};
