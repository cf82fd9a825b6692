/*
 * Contains the Dutch text for suggested ideas to start a chat with, and for an idea link that
 * cannot be opened. Each default idea is a pair: a short label to choose from and the prompt that
 * goes with it.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

/**
 * Labels are infinitive phrases, while prompts are spoken by the user to Vesk. Every default
 * prompt ends with "Vraag me…", since the label alone leaves out the details, such as whom a gift
 * is for; without that request Vesk would have to guess them. Edit a label and its prompt together
 * so that they keep describing the same task.
 */
export const ideas: TranslationOf<typeof english, "nl"> = {
  "ideas.button": "Ideeën",
  "ideas.default.answer.label": "Iets goed doordenken",
  "ideas.default.answer.prompt": "Help me iets goed te doordenken. Vraag me waar het over gaat.",
  "ideas.default.gift.label": "Een cadeau vinden",
  "ideas.default.gift.prompt": "Help me een cadeau te vinden. Vraag me voor wie het is.",
  "ideas.default.learn.label": "Iets nieuws leren",
  "ideas.default.learn.prompt": "Leer me iets nieuws. Vraag me waar ik nieuwsgierig naar ben.",
  "ideas.default.meals.label": "Avondeten voor deze week plannen",
  "ideas.default.meals.prompt": "Plan het avondeten voor deze week. Vraag me wat we lekker vinden.",
  "ideas.default.trip.label": "Een reis plannen",
  "ideas.default.trip.prompt": "Help me een reis te plannen. Vraag me waarheen en wanneer.",
  "ideas.default.write.label": "Samen iets schrijven",
  "ideas.default.write.prompt": "Help me iets te schrijven. Vraag me waar het voor is.",
  "ideas.dismiss": "Ideeën in deze chat verbergen",
  "ideas.loading": "Ideeën worden gezocht…",
  "ideas.refresh": "Meer ideeën",
  "use_case.link.error_title": "Dat idee kon niet worden geopend.",
  "use_case.link.unavailable":
    "Misschien is het niet meer beschikbaar. Probeer het opnieuw of vraag het aan Vesk in je eigen woorden.",
};
