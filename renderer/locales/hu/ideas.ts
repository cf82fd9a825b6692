/*
 * Offers the Hungarian starter ideas, each default idea pairing a short label with a longer
 * prompt, along with the texts for loading, refreshing and hiding ideas and for idea links that
 * fail to open.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

/**
 * The prompts are phrased as the user talking to the assistant, in the informal imperative, and
 * each ends by telling it to ask for the missing detail. Keep that second sentence when rewording:
 * without it, "Segíts ajándékot találni." says nothing about who the gift is for.
 */
export const ideas: TranslationOf<typeof english, "hu"> = {
  "ideas.button": "Ötletek",
  "ideas.default.answer.label": "Gondoljunk végig valamit",
  "ideas.default.answer.prompt": "Segíts végiggondolni valamit. Kérdezd meg, miről van szó.",
  "ideas.default.gift.label": "Ajándék keresése",
  "ideas.default.gift.prompt": "Segíts ajándékot találni. Kérdezd meg, kinek lesz.",
  "ideas.default.learn.label": "Tanuljunk valami újat",
  "ideas.default.learn.prompt": "Taníts valami újat. Kérdezd meg, mire vagyok kíváncsi.",
  "ideas.default.meals.label": "E heti vacsorák megtervezése",
  "ideas.default.meals.prompt": "Tervezd meg az e heti vacsorákat. Kérdezd meg, mit szeretünk enni.",
  "ideas.default.trip.label": "Utazás tervezése",
  "ideas.default.trip.prompt": "Segíts megtervezni egy utazást. Kérdezd meg, hová és mikor.",
  "ideas.default.write.label": "Írjunk valamit együtt",
  "ideas.default.write.prompt": "Segíts írni valamit. Kérdezd meg, mihez kell.",
  "ideas.dismiss": "Ötletek elrejtése ebben a csevegésben",
  "ideas.loading": "Ötletek keresése…",
  "ideas.refresh": "További ötletek",
  "use_case.link.error_title": "Nem sikerült megnyitni ezt az ötletet.",
  "use_case.link.unavailable":
    "Lehet, hogy már nem érhető el. Próbáld újra, vagy kérd a Vesktől a saját szavaiddal.",
};
