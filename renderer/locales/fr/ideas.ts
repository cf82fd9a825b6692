import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

export const ideas: TranslationOf<typeof english, "fr"> = {
  "ideas.button": "Idées",
  "ideas.default.answer.label": "Réfléchir à quelque chose",
  "ideas.default.answer.prompt": "Aide-moi à réfléchir à quelque chose. Demande-moi de quoi il s’agit.",
  "ideas.default.gift.label": "Trouver un cadeau",
  "ideas.default.gift.prompt": "Aide-moi à trouver un cadeau. Demande-moi pour qui.",
  "ideas.default.learn.label": "Apprendre quelque chose de nouveau",
  "ideas.default.learn.prompt": "Apprends-moi quelque chose de nouveau. Demande-moi ce qui m’intrigue.",
  "ideas.default.meals.label": "Prévoir les dîners de la semaine",
  "ideas.default.meals.prompt": "Prévois les dîners de cette semaine. Demande-moi ce que nous aimons manger.",
  "ideas.default.trip.label": "Organiser un voyage",
  "ideas.default.trip.prompt": "Aide-moi à organiser un voyage. Demande-moi où et quand.",
  "ideas.default.write.label": "Écrire quelque chose ensemble",
  "ideas.default.write.prompt": "Aide-moi à écrire quelque chose. Demande-moi à quoi ça servira.",
  "ideas.dismiss": "Masquer les idées dans cette discussion",
  "ideas.loading": "Recherche d’idées…",
  "ideas.refresh": "Plus d’idées",
  "use_case.link.error_title": "Impossible d’ouvrir cette idée.",
  "use_case.link.unavailable":
    "Elle n’est peut-être plus disponible. Réessaie, ou demande à Vesk avec tes propres mots.",
};
