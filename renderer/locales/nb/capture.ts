/*
 * Holds the Bokmål text for a quick-message window that sends to a chosen chat, including what it
 * says before setup is finished.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

/**
 * {keys} is filled in from outside, so the shortcut is not fixed in the sentence.
 */
export const capture: TranslationOf<typeof english, "nb"> = {
  "capture.archived": "Denne chatten er arkivert",
  "capture.destination": "Send til",
  "capture.destination_named": "Send til {chat}",
  "capture.label": "Hurtigmelding",
  "capture.no_matches": "Fant ingen chatter",
  "capture.open_vesk": "Åpne Vesk",
  "capture.placeholder": "Skriv noe, eller trykk på {keys} for å velge chat",
  "capture.search": "Søk i chatter",
  "capture.setup": "Gjør ferdig oppsettet av Vesk, så kan du skrive hit fra hvilken som helst app.",
};
