/*
 * European Portuguese text for suggested conversation starters and for links that open an idea.
 * Default ideas come in pairs, a short label to show and a fuller prompt to send.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

/**
 * Labels use the infinitive, as in "Planear uma viagem", while prompts speak as the user and
 * address the assistant informally. The prompts end by asking the assistant to ask for the missing
 * detail, so they work with no placeholder to fill: the gift prompt leads to a question about who
 * it is for. Edit a label and its prompt together.
 */
export const ideas: TranslationOf<typeof english, "pt-PT"> = {
  "ideas.button": "Ideias",
  "ideas.default.answer.label": "Pensar bem em algo",
  "ideas.default.answer.prompt": "Ajuda-me a pensar bem em algo. Pergunta-me do que se trata.",
  "ideas.default.gift.label": "Encontrar um presente",
  "ideas.default.gift.prompt": "Ajuda-me a encontrar um presente. Pergunta-me para quem é.",
  "ideas.default.learn.label": "Aprender algo novo",
  "ideas.default.learn.prompt": "Ensina-me algo novo. Pergunta-me o que me desperta a curiosidade.",
  "ideas.default.meals.label": "Planear os jantares da semana",
  "ideas.default.meals.prompt": "Planeia os jantares para esta semana. Pergunta-me o que gostamos de comer.",
  "ideas.default.trip.label": "Planear uma viagem",
  "ideas.default.trip.prompt": "Ajuda-me a planear uma viagem. Pergunta-me para onde e quando.",
  "ideas.default.write.label": "Escrever algo em conjunto",
  "ideas.default.write.prompt": "Ajuda-me a escrever algo. Pergunta-me para que é.",
  "ideas.dismiss": "Ocultar ideias nesta conversa",
  "ideas.loading": "À procura de ideias…",
  "ideas.refresh": "Mais ideias",
  "use_case.link.error_title": "Não foi possível abrir essa ideia.",
  "use_case.link.unavailable":
    "Pode já não estar disponível. Tenta novamente ou pergunta ao Vesk por palavras tuas.",
};
