/*
 * Latin American Spanish wording for cards about apps that Vesk builds and for starting from a
 * template.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

/**
 * "Creada" and "Editada" agree with "app". "start_request" speaks for the user: a title of "Viaje"
 * gives "Empecemos con “Viaje”."
 */
export const cardsApps: TranslationOf<typeof english, "es-419"> = {
  "chat.tool.activity.preparing_app": "Preparando la app",
  "chat.tool.app.build": "Creada por Vesk",
  "chat.tool.app.edited": "Editada",
  "chat.tool.app.edited_in": "Editada en {duration}",
  "create.template.explanation": "Vesk inicia un chat nuevo para esto y prepara todo.",
  "create.template.preparing": "Preparando",
  "create.template.start": "Empezar",
  "create.template.start_request": "Empecemos con “{title}”.",
};
