/*
 * Supplies the European Portuguese labels for the appearance settings: app icon, theme, chat list
 * and message layout, hidden replies and time format. A bare entry names a setting or a choice,
 * and the entries ending in _detail describe what a choice looks like in its own section.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { appearance as english } from "@/renderer/locales/en/appearance";

/**
 * Some keys are both an entry and a prefix of others: settings.appearance.messages has its own
 * text, and settings.appearance.messages.compact_detail extends it. The keys therefore have to
 * stay flat strings, since in a nested object "messages" could not be a string and a parent at
 * once. "Compacto" and "Normal" are defined once, while chat_list and messages each have their own
 * detail lines. The hide_replies choices answer a question about hiding, so "Nunca" means replies
 * stay in the conversation and "Em todas as conversas" means they are left out everywhere.
 */
export const appearance: TranslationOf<typeof english, "pt-PT"> = {
  "settings.app_icon.dark": "Escuro",
  "settings.app_icon.default": "Predefinido",
  "settings.app_icon.footbridge": "Ponte pedonal",
  "settings.app_icon.haystacks": "Montes de feno",
  "settings.app_icon.inverted": "Invertido",
  "settings.app_icon.parliament": "Parlamento",
  "settings.app_icon.title": "Ícone da aplicação",
  "settings.app_icon.water_lilies": "Nenúfares",
  "settings.appearance.chat_list": "Lista de conversas",
  "settings.appearance.chat_list.compact_detail": "Mais conversas num relance",
  "settings.appearance.chat_list.regular_detail": "Com a última mensagem",
  "settings.appearance.compact": "Compacto",
  "settings.appearance.hide_replies": "Deixar as respostas fora da conversa",
  "settings.appearance.hide_replies.always": "Em todas as conversas",
  "settings.appearance.hide_replies.groups": "Nos grupos",
  "settings.appearance.hide_replies.never": "Nunca",
  "settings.appearance.messages": "Mensagens",
  "settings.appearance.messages.compact_detail": "Linhas simples, de um só lado",
  "settings.appearance.messages.regular_detail": "Balões dos dois lados",
  "settings.appearance.regular": "Normal",
  "settings.appearance.theme": "Tema",
  "settings.appearance.time_format": "Formato da hora",
  "settings.appearance.time_format.12_hour": "12 horas",
  "settings.appearance.time_format.24_hour": "24 horas",
};
