/*
 * Holds the Spanish wording for suggested chat ideas and for the messages shown when an idea link
 * cannot be opened. The default ideas come in pairs that share the middle part of their key, such
 * as gift: the label is a short heading and the prompt is the full request behind it.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

/**
 * Prompts speak in the user's voice and end by asking the assistant to ask back, as in "Pregúntame
 * para quién es.", so an idea works before any details are given. Keep that last sentence when
 * rewording. Labels use the infinitive and prompts the imperative, so the two are not
 * interchangeable.
 */
export const ideas: TranslationOf<typeof english, "es"> = {
  "ideas.button": "Ideas",
  "ideas.default.answer.label": "Darle vueltas a algo",
  "ideas.default.answer.prompt": "Ayúdame a darle vueltas a algo. Pregúntame de qué se trata.",
  "ideas.default.gift.label": "Encontrar un regalo",
  "ideas.default.gift.prompt": "Ayúdame a encontrar un regalo. Pregúntame para quién es.",
  "ideas.default.learn.label": "Aprender algo nuevo",
  "ideas.default.learn.prompt": "Enséñame algo nuevo. Pregúntame qué me da curiosidad.",
  "ideas.default.meals.label": "Planear las cenas de la semana",
  "ideas.default.meals.prompt": "Planea las cenas de esta semana. Pregúntame qué nos gusta comer.",
  "ideas.default.trip.label": "Planear un viaje",
  "ideas.default.trip.prompt": "Ayúdame a planear un viaje. Pregúntame adónde y cuándo.",
  "ideas.default.write.label": "Escribir algo a cuatro manos",
  "ideas.default.write.prompt": "Ayúdame a escribir algo. Pregúntame para qué es.",
  "ideas.dismiss": "Ocultar las ideas en este chat",
  "ideas.loading": "Buscando ideas…",
  "ideas.refresh": "Más ideas",
  "use_case.link.error_title": "No se ha podido abrir esa idea.",
  "use_case.link.unavailable":
    "Puede que ya no esté disponible. Inténtalo de nuevo o pídeselo a Vesk con tus palabras.",
};
