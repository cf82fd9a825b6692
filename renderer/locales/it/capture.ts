/*
 * Supplies the Italian wording for the quick message window, from picking a chat to writing.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

/**
 * Keep {keys} and {chat} unchanged; they mark where the shortcut and the chosen chat's name go.
 */
export const capture: TranslationOf<typeof english, "it"> = {
  "capture.archived": "Questa chat è archiviata",
  "capture.destination": "Invia a",
  "capture.destination_named": "Invia a {chat}",
  "capture.label": "Messaggio rapido",
  "capture.no_matches": "Nessuna chat trovata",
  "capture.open_vesk": "Apri Vesk",
  "capture.placeholder": "Scrivi qualcosa, o premi {keys} per scegliere una chat",
  "capture.search": "Cerca chat",
  "capture.setup": "Completa la configurazione di Vesk e potrai scrivergli da qualsiasi app.",
};
