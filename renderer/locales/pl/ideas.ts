/*
 * Holds the Polish wording for suggested ideas in a chat, along with the messages for an idea link
 * that can't be opened. Each default idea is a pair of texts, a short label and a longer prompt,
 * joined by the middle part of their keys.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

/**
 * Edit a label and its prompt together, or the suggestion will promise something other than what
 * it asks. The prompts are phrased as the user speaking ("Pomóż mi…") and end by telling the
 * assistant what to ask.
 */
export const ideas: TranslationOf<typeof english, "pl"> = {
  "ideas.button": "Pomysły",
  "ideas.default.answer.label": "Przemyśl coś",
  "ideas.default.answer.prompt": "Pomóż mi coś przemyśleć. Zapytaj, o co chodzi.",
  "ideas.default.gift.label": "Znajdź prezent",
  "ideas.default.gift.prompt": "Pomóż mi znaleźć prezent. Zapytaj, dla kogo.",
  "ideas.default.learn.label": "Naucz się czegoś nowego",
  "ideas.default.learn.prompt": "Naucz mnie czegoś nowego. Zapytaj, co mnie ciekawi.",
  "ideas.default.meals.label": "Zaplanuj kolacje na ten tydzień",
  "ideas.default.meals.prompt": "Zaplanuj kolacje na ten tydzień. Zapytaj, co lubimy jeść.",
  "ideas.default.trip.label": "Zaplanuj podróż",
  "ideas.default.trip.prompt": "Pomóż mi zaplanować podróż. Zapytaj, dokąd i kiedy.",
  "ideas.default.write.label": "Napisz coś razem z Vesk",
  "ideas.default.write.prompt": "Pomóż mi coś napisać. Zapytaj, do czego to potrzebne.",
  "ideas.dismiss": "Ukryj pomysły w tym czacie",
  "ideas.loading": "Szukanie pomysłów…",
  "ideas.refresh": "Więcej pomysłów",
  "use_case.link.error_title": "Nie udało się otworzyć tego pomysłu.",
  "use_case.link.unavailable":
    "Może już nie być dostępny. Spróbuj ponownie albo zapytaj Vesk własnymi słowami.",
};
