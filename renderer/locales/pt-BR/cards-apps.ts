/*
 * Labels app-building progress and the start of a conversation from a template.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

/**
 * The quotation marks around `{title}` belong to the string, so callers pass the bare title:
 * Viagem gives "Vamos começar com “Viagem”."
 */
export const cardsApps: TranslationOf<typeof english, "pt-BR"> = {
  "chat.tool.activity.preparing_app": "Preparando o app",
  "chat.tool.app.build": "Criado pelo Vesk",
  "chat.tool.app.edited": "Editado",
  "chat.tool.app.edited_in": "Editado em {duration}",
  "create.template.explanation": "O Vesk começa uma nova conversa para isso e prepara tudo.",
  "create.template.preparing": "Preparando",
  "create.template.start": "Começar",
  "create.template.start_request": "Vamos começar com “{title}”.",
};
