/*
 * Supplies the Latin American Spanish texts for suggested ideas that help someone start a chat,
 * along with the messages for an idea link that cannot be opened.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

/**
 * Each default idea pairs a short label with a prompt, and the two must be edited together so that
 * the label still describes the request. Labels are infinitives, while prompts speak in the user's
 * voice to the assistant and end by asking it for the missing detail: "Planear un viaje" goes with
 * "Pregúntame a dónde y cuándo."
 */
export const ideas: TranslationOf<typeof english, "es-419"> = {
  "ideas.button": "Ideas",
  "ideas.default.answer.label": "Pensar algo con calma",
  "ideas.default.answer.prompt": "Ayúdame a pensar algo con calma. Pregúntame de qué se trata.",
  "ideas.default.gift.label": "Encontrar un regalo",
  "ideas.default.gift.prompt": "Ayúdame a encontrar un regalo. Pregúntame para quién es.",
  "ideas.default.learn.label": "Aprender algo nuevo",
  "ideas.default.learn.prompt": "Enséñame algo nuevo. Pregúntame qué me da curiosidad.",
  "ideas.default.meals.label": "Planear las cenas de la semana",
  "ideas.default.meals.prompt": "Planea las cenas de esta semana. Pregúntame qué nos gusta comer.",
  "ideas.default.trip.label": "Planear un viaje",
  "ideas.default.trip.prompt": "Ayúdame a planear un viaje. Pregúntame a dónde y cuándo.",
  "ideas.default.write.label": "Escribir algo juntos",
  "ideas.default.write.prompt": "Ayúdame a escribir algo. Pregúntame para qué es.",
  "ideas.dismiss": "Ocultar las ideas en este chat",
  "ideas.loading": "Buscando ideas…",
  "ideas.refresh": "Más ideas",
  "use_case.link.error_title": "No se pudo abrir esa idea.",
  "use_case.link.unavailable":
    "Es posible que ya no esté disponible. Vuelve a intentarlo o pídeselo a Vesk con tus propias palabras.",
};
