/*
 * Holds the Hungarian text for the quick message window, including its chat search.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

/**
 * destination_named adds {chat} after the colon, and {keys} in the placeholder is the shortcut for
 * picking a chat, so it stays a parameter.
 */
export const capture: TranslationOf<typeof english, "hu"> = {
  "capture.archived": "Ez a csevegés archiválva van",
  "capture.destination": "Küldés ide",
  "capture.destination_named": "Küldés ide: {chat}",
  "capture.label": "Gyors üzenet",
  "capture.no_matches": "Nincs ilyen csevegés",
  "capture.open_vesk": "A Vesk megnyitása",
  "capture.placeholder": "Írj valamit, vagy válassz csevegést: {keys}",
  "capture.search": "Csevegések keresése",
  "capture.setup": "Fejezd be a Vesk beállítását, és bármelyik alkalmazásból írhatsz neki.",
};
