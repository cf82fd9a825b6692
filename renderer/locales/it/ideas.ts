/*
 * Italian text for suggested conversation starters, along with the controls to refresh or hide
 * them and the errors for an idea that will not open.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

/**
 * Each default idea is a pair. The label invites the user, while the prompt is the user speaking
 * to the assistant, so the two need different grammar. Prompts end by asking the assistant to ask
 * back, as in «Chiedimi per chi è» for a gift, because the idea itself carries no details; without
 * that sentence the assistant would have to guess.
 */
export const ideas: TranslationOf<typeof english, "it"> = {
  "ideas.button": "Idee",
  "ideas.default.answer.label": "Rifletti su qualcosa",
  "ideas.default.answer.prompt": "Aiutami a riflettere su una cosa. Chiedimi di che si tratta.",
  "ideas.default.gift.label": "Trova un regalo",
  "ideas.default.gift.prompt": "Aiutami a trovare un regalo. Chiedimi per chi è.",
  "ideas.default.learn.label": "Impara qualcosa di nuovo",
  "ideas.default.learn.prompt": "Insegnami qualcosa di nuovo. Chiedimi che cosa mi incuriosisce.",
  "ideas.default.meals.label": "Pianifica le cene della settimana",
  "ideas.default.meals.prompt": "Pianifica le cene di questa settimana. Chiedimi che cosa ci piace mangiare.",
  "ideas.default.trip.label": "Organizza un viaggio",
  "ideas.default.trip.prompt": "Aiutami a organizzare un viaggio. Chiedimi dove e quando.",
  "ideas.default.write.label": "Scrivi qualcosa insieme a Vesk",
  "ideas.default.write.prompt": "Aiutami a scrivere qualcosa. Chiedimi a che cosa serve.",
  "ideas.dismiss": "Nascondi le idee in questa chat",
  "ideas.loading": "In cerca di idee…",
  "ideas.refresh": "Altre idee",
  "use_case.link.error_title": "Impossibile aprire questa idea.",
  "use_case.link.unavailable": "Forse non è più disponibile. Riprova, o chiedi a Vesk con parole tue.",
};
