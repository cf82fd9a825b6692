/*
 * Provides Danish suggestions for starting a conversation, along with the text for loading,
 * refreshing and hiding them and for an idea link that fails to open.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

/**
 * Each default idea is a pair under one key stem: a short label and a longer prompt. The prompts
 * are phrased as the user speaking to the assistant ("Hjælp mig", "Spørg mig") and ask it to find
 * out the details first. Keep that voice, and change both halves together so the label still
 * describes the request.
 */
export const ideas: TranslationOf<typeof english, "da"> = {
  "ideas.button": "Idéer",
  "ideas.default.answer.label": "Tænk noget igennem",
  "ideas.default.answer.prompt": "Hjælp mig med at tænke noget igennem. Spørg mig, hvad det handler om.",
  "ideas.default.gift.label": "Find en gave",
  "ideas.default.gift.prompt": "Hjælp mig med at finde en gave. Spørg mig, hvem den er til.",
  "ideas.default.learn.label": "Lær noget nyt",
  "ideas.default.learn.prompt": "Lær mig noget nyt. Spørg mig, hvad jeg er nysgerrig på.",
  "ideas.default.meals.label": "Planlæg ugens aftensmad",
  "ideas.default.meals.prompt": "Planlæg aftensmaden for denne uge. Spørg mig, hvad vi godt kan lide.",
  "ideas.default.trip.label": "Planlæg en rejse",
  "ideas.default.trip.prompt": "Hjælp mig med at planlægge en rejse. Spørg mig, hvorhen og hvornår.",
  "ideas.default.write.label": "Skriv noget sammen",
  "ideas.default.write.prompt": "Hjælp mig med at skrive noget. Spørg mig, hvad det skal bruges til.",
  "ideas.dismiss": "Skjul idéer i denne chat",
  "ideas.loading": "Leder efter idéer…",
  "ideas.refresh": "Flere idéer",
  "use_case.link.error_title": "Den idé kunne ikke åbnes.",
  "use_case.link.unavailable":
    "Den er måske ikke længere tilgængelig. Prøv igen, eller spørg Vesk med dine egne ord.",
};
