/*
 * Supplies the Czech text for the suggested ideas in a chat, along with the controls and errors
 * around them.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

/**
 * Each default idea is a label and prompt pair that must stay matched. The label names the task in
 * the infinitive, while the prompt is what the user says to the assistant, in the informal
 * imperative. Every prompt ends by asking the assistant to enquire first, since the idea itself
 * leaves out details such as who a gift is for.
 */
export const ideas: TranslationOf<typeof english, "cs"> = {
  "ideas.button": "Nápady",
  "ideas.default.answer.label": "Něco promyslet",
  "ideas.default.answer.prompt": "Pomoz mi něco promyslet. Zeptej se mě, o co jde.",
  "ideas.default.gift.label": "Najít dárek",
  "ideas.default.gift.prompt": "Pomoz mi najít dárek. Zeptej se mě, pro koho je.",
  "ideas.default.learn.label": "Naučit se něco nového",
  "ideas.default.learn.prompt": "Nauč mě něco nového. Zeptej se mě, co mě zajímá.",
  "ideas.default.meals.label": "Naplánovat večeře na tento týden",
  "ideas.default.meals.prompt": "Naplánuj večeře na tento týden. Zeptej se mě, co nám chutná.",
  "ideas.default.trip.label": "Naplánovat cestu",
  "ideas.default.trip.prompt": "Pomoz mi naplánovat cestu. Zeptej se mě, kam a kdy.",
  "ideas.default.write.label": "Něco spolu napsat",
  "ideas.default.write.prompt": "Pomoz mi něco napsat. Zeptej se mě, k čemu to má být.",
  "ideas.dismiss": "Skrýt nápady v tomto chatu",
  "ideas.loading": "Hledání nápadů…",
  "ideas.refresh": "Další nápady",
  "use_case.link.error_title": "Tento nápad se nepodařilo otevřít.",
  "use_case.link.unavailable":
    "Možná už není k dispozici. Zkuste to znovu, nebo se Vesku zeptejte vlastními slovy.",
};
