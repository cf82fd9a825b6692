/*
 * Supplies German wording for what the assistant has done or asked of people in a chat. Requests
 * are whole sentences with slots, sending has its own set of states, and step counts come in
 * plural forms.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

/**
 * "jemanden" is in the accusative because "gebeten" needs it, so it fits where {name} stands.
 * Plural forms store the whole phrase, as the adjective changes too: 1 gives "1 vorheriger
 * Schritt", 4 gives "4 vorherige Schritte". "Vielleicht gesendet" is kept apart from "Nicht
 * gesendet" so that an unclear outcome isn't reported as a failure.
 */
export const cards: TranslationOf<typeof english, "de"> = {
  "chat.tool.apple_pass.count": { zero: "{count} Pässe", one: "{count} Karte", other: "{count} Karten" },
  "chat.tool.asked.connect": "Vesk hat {name} gebeten, {title} zu verbinden",
  "chat.tool.asked.fill": "Vesk hat {name} gebeten, {title} auszufüllen",
  "chat.tool.asked.others": "einige Personen",
  "chat.tool.asked.share": "Vesk hat {name} gebeten, {source} zu teilen",
  "chat.tool.asked.share_contacts": "Vesk hat {name} gebeten, die eigenen Kontakte zu teilen",
  "chat.tool.asked.share_location": "Vesk hat {name} gebeten, den eigenen Standort zu teilen",
  "chat.tool.asked.share_memory": "Vesk hat {name} gebeten, das eigene Vesk-Gedächtnis zu teilen",
  "chat.tool.asked.share_wallet": "Vesk hat {name} gebeten, etwas aus dem eigenen Tresor zu teilen",
  "chat.tool.asked.someone": "jemanden",
  "chat.tool.browser.earlier_steps": {
    zero: "{count} vorherige Schritte",
    one: "{count} vorheriger Schritt",
    other: "{count} vorherige Schritte",
  },
  "chat.tool.awaited": "{name} entscheidet",
  "chat.tool.changed": "Das hat sich geändert, seit du es gelesen hast. Prüfe es noch einmal.",
  "chat.tool.chosen": "Deine Wahl",
  "chat.tool.send.failed": "Nicht gesendet",
  "chat.tool.send.sending": "Wird gesendet …",
  "chat.tool.send.sent": "Gesendet",
  "chat.tool.send.unknown": "Vielleicht gesendet",
  "chat.tool.steps_done": {
    zero: "{count} Schritte erledigt",
    one: "{count} Schritt erledigt",
    other: "{count} Schritte erledigt",
  },
};
