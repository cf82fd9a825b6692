import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

export const capture: TranslationOf<typeof english, "sv"> = {
  "capture.archived": "Den här chatten är arkiverad",
  "capture.destination": "Skicka till",
  "capture.destination_named": "Skicka till {chat}",
  "capture.label": "Snabbmeddelande",
  "capture.no_matches": "Inga chattar hittades",
  "capture.open_vesk": "Öppna Vesk",
  "capture.placeholder": "Skriv något, eller tryck på {keys} för att välja en chatt",
  "capture.search": "Sök chattar",
  "capture.setup": "Gör klart inställningarna i Vesk, så kan du skriva hit från vilken app som helst.",
};
