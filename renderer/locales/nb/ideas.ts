/*
 * Offers Bokmål conversation starters and the text around them. A default idea pairs a short label
 * with a longer prompt in the user's own voice.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

/**
 * The default prompts end by telling Vesk what to ask, because the labels carry no details: the
 * trip prompt asks for where and when. Keep that closing request when rewording, and change label
 * and prompt together so that the choice matches what is said.
 */
export const ideas: TranslationOf<typeof english, "nb"> = {
  "ideas.button": "Ideer",
  "ideas.default.answer.label": "Tenk gjennom noe",
  "ideas.default.answer.prompt": "Hjelp meg å tenke gjennom noe. Spør meg hva det gjelder.",
  "ideas.default.gift.label": "Finn en gave",
  "ideas.default.gift.prompt": "Hjelp meg å finne en gave. Spør meg hvem den er til.",
  "ideas.default.learn.label": "Lær noe nytt",
  "ideas.default.learn.prompt": "Lær meg noe nytt. Spør meg hva jeg er nysgjerrig på.",
  "ideas.default.meals.label": "Planlegg ukens middager",
  "ideas.default.meals.prompt": "Planlegg middager for denne uken. Spør meg hva vi liker å spise.",
  "ideas.default.trip.label": "Planlegg en reise",
  "ideas.default.trip.prompt": "Hjelp meg å planlegge en reise. Spør meg hvor og når.",
  "ideas.default.write.label": "Skriv noe sammen",
  "ideas.default.write.prompt": "Hjelp meg å skrive noe. Spør meg hva det skal brukes til.",
  "ideas.dismiss": "Skjul ideer i denne chatten",
  "ideas.loading": "Ser etter ideer …",
  "ideas.refresh": "Flere ideer",
  "use_case.link.error_title": "Kunne ikke åpne ideen.",
  "use_case.link.unavailable":
    "Den er kanskje ikke tilgjengelig lenger. Prøv igjen, eller spør Vesk med egne ord.",
};
