/*
 * Holds the Romanian text for conversation starters, the controls that refresh or hide them, and
 * the errors shown when a linked idea cannot be opened. The default ideas come in pairs: a short
 * label and the longer prompt that goes with it.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

/**
 * The two halves of a pair speak in different voices. A label addresses the reader ("Găsește un
 * cadou"), while its prompt is the user talking to the assistant ("Ajută-mă să găsesc un cadou").
 * The default prompts also ask the assistant to put a question first, since they carry no details
 * of their own; dropping that sentence would leave it without a recipient, place or topic to work
 * from.
 */
export const ideas: TranslationOf<typeof english, "ro"> = {
  "ideas.button": "Idei",
  "ideas.default.answer.label": "Limpezește-ți gândurile",
  "ideas.default.answer.prompt": "Ajută-mă să-mi limpezesc gândurile. Întreabă-mă despre ce este vorba.",
  "ideas.default.gift.label": "Găsește un cadou",
  "ideas.default.gift.prompt": "Ajută-mă să găsesc un cadou. Întreabă-mă pentru cine este.",
  "ideas.default.learn.label": "Învață ceva nou",
  "ideas.default.learn.prompt": "Învață-mă ceva nou. Întreabă-mă ce mă interesează.",
  "ideas.default.meals.label": "Planifică cinele săptămânii",
  "ideas.default.meals.prompt":
    "Planifică cinele pentru săptămâna aceasta. Întreabă-mă ce ne place să mâncăm.",
  "ideas.default.trip.label": "Planifică o călătorie",
  "ideas.default.trip.prompt": "Ajută-mă să planific o călătorie. Întreabă-mă unde și când.",
  "ideas.default.write.label": "Scrie ceva împreună cu Vesk",
  "ideas.default.write.prompt": "Ajută-mă să scriu ceva. Întreabă-mă pentru ce este.",
  "ideas.dismiss": "Ascunde ideile în această conversație",
  "ideas.loading": "Se caută idei…",
  "ideas.refresh": "Mai multe idei",
  "use_case.link.error_title": "Nu s-a putut deschide ideea.",
  "use_case.link.unavailable":
    "Este posibil să nu mai fie disponibilă. Încearcă din nou sau întreabă Vesk cu cuvintele tale.",
};
