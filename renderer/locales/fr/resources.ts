import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

export const resources: TranslationOf<typeof english, "fr"> = {
  "connectors.picker.account": "Compte",
  "drive.files.connect_first": "Pour choisir un fichier, connecte Google Drive dans les réglages.",
  "drive.files.empty": "Aucun fichier trouvé.",
  "drive.files.error": "Impossible de charger tes fichiers.",
  "drive.files.find": "Rechercher",
  "drive.files.incomplete": "Google n’a pas pu chercher partout, il manque donc peut-être des fichiers.",
  "drive.files.limited": "Seuls les fichiers que ce compte partage avec Vesk figurent dans la liste.",
  "drive.files.more": "Afficher plus",
  "drive.files.search": "Rechercher dans tes fichiers",
  "drive.files.type": "Type",
  "notion.pages.connect_first": "Pour trouver une page, connecte Notion dans les réglages.",
  "notion.pages.empty": "Aucune page trouvée.",
  "notion.pages.error": "Impossible de charger tes pages.",
  "notion.pages.find": "Rechercher",
  "notion.pages.search": "Recherche, ou colle un lien",
  "resources.viewer.connect_first":
    "Pour lire ceci ici, connecte dans les réglages le compte qui le contient.",
  "resources.viewer.error": "Impossible d’ouvrir ce document.",
  "resources.viewer.no_text": "Ce document ne contient pas de texte.",
  "resources.viewer.open": "Ouvrir dans {provider}",
  "resources.viewer.partial": "Ce n’est que le début du document.",
};
