/*
 * Gives the Romanian text for a quick message: picking a conversation, searching for one and
 * writing.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

/**
 * The {keys} placeholder stands mid-sentence, so its value must read as something to press.
 * destination_named repeats the opening of destination and adds {chat}; change both together.
 */
export const capture: TranslationOf<typeof english, "ro"> = {
  "capture.archived": "Această conversație este arhivată",
  "capture.destination": "Trimite către",
  "capture.destination_named": "Trimite către {chat}",
  "capture.label": "Mesaj rapid",
  "capture.no_matches": "Nicio conversație găsită",
  "capture.open_vesk": "Deschide Vesk",
  "capture.placeholder": "Scrie ceva sau apasă {keys} ca să alegi o conversație",
  "capture.search": "Caută conversații",
  "capture.setup": "Termină configurarea Vesk și îi vei putea scrie din orice aplicație.",
};
