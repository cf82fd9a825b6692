import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

export const ideas: TranslationOf<typeof english, "sv"> = {
  "ideas.button": "Idéer",
  "ideas.default.answer.label": "Tänk igenom något",
  "ideas.default.answer.prompt": "Hjälp mig att tänka igenom något. Fråga mig vad det gäller.",
  "ideas.default.gift.label": "Hitta en present",
  "ideas.default.gift.prompt": "Hjälp mig att hitta en present. Fråga mig vem den är till.",
  "ideas.default.learn.label": "Lär dig något nytt",
  "ideas.default.learn.prompt": "Lär mig något nytt. Fråga mig vad jag är nyfiken på.",
  "ideas.default.meals.label": "Planera veckans middagar",
  "ideas.default.meals.prompt": "Planera middagar för den här veckan. Fråga mig vad vi gillar att äta.",
  "ideas.default.trip.label": "Planera en resa",
  "ideas.default.trip.prompt": "Hjälp mig att planera en resa. Fråga mig vart och när.",
  "ideas.default.write.label": "Skriv något tillsammans",
  "ideas.default.write.prompt": "Hjälp mig att skriva något. Fråga mig vad det ska användas till.",
  "ideas.dismiss": "Dölj idéer i den här chatten",
  "ideas.loading": "Letar efter idéer…",
  "ideas.refresh": "Fler idéer",
  "use_case.link.error_title": "Det gick inte att öppna idén.",
  "use_case.link.unavailable":
    "Den kanske inte längre är tillgänglig. Försök igen, eller fråga Vesk med egna ord.",
};
