import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

export const shortcuts: TranslationOf<typeof english, "fr"> = {
  "settings.shortcuts.error.taken": "Une autre app utilise {keys}. Essaie d’autres touches.",
  "settings.shortcuts.error.unsupported":
    "{keys} ne peut pas servir dans toutes les apps. Essaie d’autres touches.",
  "settings.shortcuts.group.sending": "Envoi",
  "settings.shortcuts.hint":
    "Choisis un raccourci et appuie sur de nouvelles touches, ou sur la touche Retour arrière pour le supprimer.",
  "settings.shortcuts.recording": "Appuie sur des touches…",
  "settings.shortcuts.reset": "Rétablir le raccourci par défaut",
  "settings.shortcuts.reset_all": "Réinitialiser tous les raccourcis",
  "settings.shortcuts.reset_done": "Raccourcis réinitialisés",
  "settings.shortcuts.send": "Envoyer le message",
  "settings.shortcuts.send_option": "{send} envoie, {line} passe à la ligne",
  "settings.shortcuts.unassigned": "Aucun",
};
