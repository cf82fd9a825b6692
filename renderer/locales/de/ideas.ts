/*
 * Lists German texts for suggested ideas, including a default set in which a short label is paired
 * with a longer prompt. Further texts cover loading, refreshing and hiding ideas, and a link to an
 * idea that can't be opened.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

/**
 * Default prompts speak in the user's voice and end by asking to be questioned back, so they work
 * without details filled in. Change a label and its prompt together. In the unavailable text,
 * "sie" refers to "Diese Idee" in the error title.
 */
export const ideas: TranslationOf<typeof english, "de"> = {
  "ideas.button": "Ideen",
  "ideas.default.answer.label": "Etwas durchdenken",
  "ideas.default.answer.prompt": "Hilf mir, etwas zu durchdenken. Frag mich, worum es geht.",
  "ideas.default.gift.label": "Ein Geschenk finden",
  "ideas.default.gift.prompt": "Hilf mir, ein Geschenk zu finden. Frag mich, für wen es ist.",
  "ideas.default.learn.label": "Etwas Neues lernen",
  "ideas.default.learn.prompt": "Bring mir etwas Neues bei. Frag mich, worauf ich neugierig bin.",
  "ideas.default.meals.label": "Abendessen der Woche planen",
  "ideas.default.meals.prompt": "Plane die Abendessen für diese Woche. Frag mich, was wir gern essen.",
  "ideas.default.trip.label": "Eine Reise planen",
  "ideas.default.trip.prompt": "Hilf mir, eine Reise zu planen. Frag mich, wohin und wann.",
  "ideas.default.write.label": "Zusammen etwas schreiben",
  "ideas.default.write.prompt": "Hilf mir, etwas zu schreiben. Frag mich, wofür es ist.",
  "ideas.dismiss": "Ideen in diesem Chat ausblenden",
  "ideas.loading": "Ideen werden gesucht …",
  "ideas.refresh": "Mehr Ideen",
  "use_case.link.error_title": "Diese Idee konnte nicht geöffnet werden.",
  "use_case.link.unavailable":
    "Vielleicht ist sie nicht mehr verfügbar. Versuch es noch einmal oder frag Vesk mit deinen eigenen Worten.",
};
