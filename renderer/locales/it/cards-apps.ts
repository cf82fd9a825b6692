/*
 * Holds the Italian text for app-building cards and for starting a chat from a suggested idea,
 * typed against the English entries.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

/**
 * Keep {duration} and {title} verbatim, since they are filled by name; a title of Orto reads
 * «Iniziamo con «Orto».»
 */
export const cardsApps: TranslationOf<typeof english, "it"> = {
  "chat.tool.activity.preparing_app": "Preparazione dell’app",
  "chat.tool.app.build": "Creata da Vesk",
  "chat.tool.app.edited": "Modificata",
  "chat.tool.app.edited_in": "Modificata in {duration}",
  "create.template.explanation": "Vesk apre una nuova chat per questa idea e prepara tutto.",
  "create.template.preparing": "Preparazione",
  "create.template.start": "Inizia",
  "create.template.start_request": "Iniziamo con «{title}».",
};
