import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

export const cards: TranslationOf<typeof english, "fr"> = {
  "chat.tool.apple_pass.count": {
    zero: "{count} passes",
    one: "{count} carte",
    many: "{count} cartes",
    other: "{count} cartes",
  },
  "chat.tool.asked.connect": "Vesk a demandé à {name} de connecter {title}",
  "chat.tool.asked.fill": "Vesk a demandé à {name} de remplir {title}",
  "chat.tool.asked.others": "plusieurs personnes",
  "chat.tool.asked.share": "Vesk a demandé à {name} de partager {source}",
  "chat.tool.asked.share_contacts": "Vesk a demandé à {name} d’activer le partage des contacts",
  "chat.tool.asked.share_location": "Vesk a demandé à {name} d’activer le partage de position",
  "chat.tool.asked.share_memory":
    "Vesk a demandé à {name} de partager des informations personnelles retenues par Vesk",
  "chat.tool.asked.share_wallet": "Vesk a demandé à {name} de partager un élément du Coffre-fort",
  "chat.tool.asked.someone": "quelqu’un",
  "chat.tool.browser.earlier_steps": {
    zero: "{count} étapes précédentes",
    one: "{count} étape précédente",
    many: "{count} étapes précédentes",
    other: "{count} étapes précédentes",
  },
  "chat.tool.awaited": "{name} décide",
  "chat.tool.changed": "Le contenu a changé depuis que tu l’as lu. Vérifie-le à nouveau.",
  "chat.tool.chosen": "Ton choix",
  "chat.tool.send.failed": "Non envoyé",
  "chat.tool.send.sending": "Envoi…",
  "chat.tool.send.sent": "Envoyé",
  "chat.tool.send.unknown": "Peut-être envoyé",
  "chat.tool.steps_done": {
    zero: "{count} étapes terminées",
    one: "{count} étape terminée",
    many: "{count} étapes terminées",
    other: "{count} étapes terminées",
  },
};
