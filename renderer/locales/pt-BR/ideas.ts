/*
 * Holds the Portuguese wording for idea suggestions: the starter ideas, the controls around them
 * and the message for an idea link that can't be opened. Each starter idea is a pair of keys, a
 * short label and a longer prompt, tied together by the shared middle part of the key.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

/**
 * Labels are infinitives naming an activity, while prompts are requests in the user's voice that
 * end by telling the assistant what to ask back. Edit a pair together, or the label will promise
 * something the prompt doesn't start. In the link error, "ela" in the body refers to "ideia" in
 * the title, so rewording the title's noun can break the agreement.
 */
export const ideas: TranslationOf<typeof english, "pt-BR"> = {
  "ideas.button": "Ideias",
  "ideas.default.answer.label": "Pensar bem em algo",
  "ideas.default.answer.prompt": "Me ajude a pensar bem em algo. Pergunte do que se trata.",
  "ideas.default.gift.label": "Achar um presente",
  "ideas.default.gift.prompt": "Me ajude a achar um presente. Pergunte para quem é.",
  "ideas.default.learn.label": "Aprender algo novo",
  "ideas.default.learn.prompt": "Me ensine algo novo. Pergunte o que desperta minha curiosidade.",
  "ideas.default.meals.label": "Planejar os jantares da semana",
  "ideas.default.meals.prompt": "Planeje os jantares desta semana. Pergunte o que gostamos de comer.",
  "ideas.default.trip.label": "Planejar uma viagem",
  "ideas.default.trip.prompt": "Me ajude a planejar uma viagem. Pergunte para onde e quando.",
  "ideas.default.write.label": "Escrever algo em conjunto",
  "ideas.default.write.prompt": "Me ajude a escrever algo. Pergunte para que é.",
  "ideas.dismiss": "Ocultar ideias nesta conversa",
  "ideas.loading": "Procurando ideias…",
  "ideas.refresh": "Mais ideias",
  "use_case.link.error_title": "Não foi possível abrir essa ideia.",
  "use_case.link.unavailable":
    "Talvez ela não esteja mais disponível. Tente novamente ou pergunte ao Vesk com suas próprias palavras.",
};
