import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

export const controls: TranslationOf<typeof english, "fr"> = {
  "controls.command_list.results": "Résultats",
  "controls.emoji.failed": "Impossible de charger les emojis.",
  "controls.emoji.grid": "Emojis",
  "controls.emoji.search": "Rechercher un emoji",
  "controls.photo_editor.stage": "Position de la photo. Déplace-la avec les touches fléchées.",
  "controls.photo_editor.zoom": "Zoom",
  "controls.ready_to_open": "C’est prêt. Clique pour l’ouvrir.",
  "controls.sidebar.resize": "Redimensionner la barre latérale",
  "controls.sortable.dropped": "{title} : dépôt en position {index} sur {total}.",
  "controls.sortable.instructions":
    "Appuie sur Espace pour déplacer l’élément. Choisis sa place avec les touches fléchées, puis appuie sur Espace pour le déposer, ou sur Échap pour le remettre où il était.",
  "controls.sortable.moved": "{title} : position {index} sur {total}.",
  "controls.sortable.picked_up": "{title} : déplacement en cours.",
  "controls.sortable.put_back": "{title} : de retour à sa place.",
  "controls.toast.region": "Notifications",
  "panel.collapse": "Réduire le panneau",
  "panel.expand": "Développer le panneau",
  "panel.more_actions": "Plus d’actions",
  "panel.resize": "Redimensionner le panneau",
  "settings.profile.edit_photo": "Modifier la photo",
  "thread_settings.discard": "Abandonner",
  "thread_settings.discard_message": "Tes modifications n’ont pas été enregistrées.",
  "thread_settings.discard_title": "Abandonner les modifications ?",
  "thread_settings.keep_editing": "Continuer à modifier",
  "window.back_to_app": "Retour à l’app",
};
