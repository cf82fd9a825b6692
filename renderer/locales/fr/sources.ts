import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

export const sources: TranslationOf<typeof english, "fr"> = {
  "desktop_sources.contacts.blocked": "A besoin d’accéder à tes contacts",
  "desktop_sources.files.blocked": "A besoin d’accéder à tes fichiers",
  "desktop_sources.files.name": "Fichiers",
  "desktop_sources.messages.blocked": "A besoin de l’autorisation Accès complet au disque",
  "desktop_sources.notes.blocked": "A besoin de l’autorisation Automatisation pour Notes",
  "desktop_sources.reminders.blocked": "A besoin d’accéder à tes rappels",
  "desktop_sources.screen.blocked":
    "A besoin de l’autorisation Enregistrement de l’écran. Redémarre ensuite Vesk.",
  "desktop_sources.screen.name": "Écran",
  "location.action.connect": "Partager ta position",
  "location.action.disconnect": "Ne plus partager ta position",
  "location.status.blocked": "A besoin du Service de localisation",
  "location.status.failed": "Impossible de partager ta position",
  "location.status.off": "Dit à Vesk où tu es",
  "location.status.sharing": "Partagée depuis ce Mac",
  "notes.title": "Notes",
  "settings.sources.disconnect": "Déconnecter {name}",
  "settings.sources.more": "Plus d’options pour {name}",
};
