/*
 * Supplies the Greek wording for suggested ideas in a chat, each default idea pairing a short
 * label with a longer prompt, plus the texts for a shared idea that cannot be opened.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

/**
 * A label names the topic for the user, while its prompt is the user speaking to the assistant.
 * The default prompts end by telling the assistant to ask a question, "Ρώτα με…", because they
 * give no details themselves; without that part the assistant would have little to work with.
 * link.unavailable uses the feminine "διαθέσιμη" for the idea named in error_title.
 */
export const ideas: TranslationOf<typeof english, "el"> = {
  "ideas.button": "Ιδέες",
  "ideas.default.answer.label": "Να σκεφτούμε κάτι μαζί",
  "ideas.default.answer.prompt": "Βοήθησέ με να σκεφτώ κάτι καλύτερα. Ρώτα με περί τίνος πρόκειται.",
  "ideas.default.gift.label": "Να βρούμε ένα δώρο",
  "ideas.default.gift.prompt": "Βοήθησέ με να βρω ένα δώρο. Ρώτα με για ποιον είναι.",
  "ideas.default.learn.label": "Να μάθω κάτι καινούργιο",
  "ideas.default.learn.prompt": "Μάθε μου κάτι καινούργιο. Ρώτα με τι μου κινεί την περιέργεια.",
  "ideas.default.meals.label": "Τα βραδινά της εβδομάδας",
  "ideas.default.meals.prompt": "Σχεδίασε τα βραδινά αυτής της εβδομάδας. Ρώτα με τι μας αρέσει να τρώμε.",
  "ideas.default.trip.label": "Να σχεδιάσουμε ένα ταξίδι",
  "ideas.default.trip.prompt": "Βοήθησέ με να σχεδιάσω ένα ταξίδι. Ρώτα με πού και πότε.",
  "ideas.default.write.label": "Να γράψουμε κάτι μαζί",
  "ideas.default.write.prompt": "Βοήθησέ με να γράψω κάτι. Ρώτα με για τι το χρειάζομαι.",
  "ideas.dismiss": "Απόκρυψη ιδεών σε αυτή τη συνομιλία",
  "ideas.loading": "Αναζήτηση ιδεών…",
  "ideas.refresh": "Περισσότερες ιδέες",
  "use_case.link.error_title": "Δεν ήταν δυνατό το άνοιγμα αυτής της ιδέας.",
  "use_case.link.unavailable":
    "Ίσως δεν είναι πια διαθέσιμη. Δοκίμασε ξανά ή ρώτα το Vesk με δικά σου λόγια.",
};
