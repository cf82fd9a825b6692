/*
 * Supplies the French text for creating a workspace and walking through its setup: name, email and
 * picture, then tools, default settings, people and a closing summary. The table is plain data
 * that is looked up by key, and its type is computed from the English table through a type-only
 * import, so no English text is loaded from here. Words in braces are slots filled at run time and
 * must keep their exact names, while the French around them can be reordered freely.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaceSetup as english } from "@/renderer/locales/en/workspace-setup";

/**
 * The plural entry picks a form by count: 1 gives "1 choisi", 3 gives "3 choisis", and 1000000
 * falls under many in French rules. Those rules also put 0 under one, so "0 choisis" comes from
 * the zero form only when a lookup tests for 0 first. In the stop dialog, confirm abandons the
 * setup and cancel carries on with it, so swapping the two labels would reverse the choice. The
 * email hint names the "Connecteurs" label, so both must be renamed together.
 */
export const workspaceSetup: TranslationOf<typeof english, "fr"> = {
  "workspace.invitation.joined": "Te voilà dans l’espace de travail",
  "workspace.invitation.open_failed": "Impossible d’ouvrir l’espace de travail. Réessaie.",
  "workspace.new.create_failed":
    "Ton espace de travail n’a pas été créé. Vérifie son nom, ton e-mail et ta connexion, puis réessaie.",
  "workspace.new.email_detail":
    "Vesk envoie depuis cette adresse, sauf si tu en choisis une autre. Ce peut être une messagerie que tu as connectée, et tu peux en ajouter d’autres dans Connecteurs.",
  "workspace.new.email_title": "Quel e-mail utilises-tu pour le travail ?",
  "workspace.new.name_placeholder": "Ton entreprise ou ton équipe",
  "workspace.new.name_title": "Nomme ton espace de travail",
  "workspace.new.picture_save_failed": "L’image n’a pas été enregistrée. Réessaie.",
  "workspace.new.picture_unusable": "Impossible d’utiliser cette image. Choisis-en une autre.",
  "workspace.new.sender_unavailable":
    "Ton espace de travail est prêt, mais il ne peut pas encore avoir d’adresse d’envoi par défaut.",
  "workspace.onboarding.tools.done": "Ouvrir l’espace de travail",
  "workspace.onboarding.tools.stay": "Ce que tu connectes ici reste dans {name}.",
  "workspace.onboarding.tools.title": "Connecte tes outils de travail",
  "workspace.setup.cancel": "Annuler la configuration",
  "workspace.setup.catalog.failed": "Impossible de charger d’autres connecteurs.",
  "workspace.setup.code.title": "Vesk Code",
  "workspace.setup.connectors": "Connecteurs",
  "workspace.setup.defaults_step.detail":
    "Les nouvelles discussions dans {name} commencent avec ces réglages. Tout le monde peut les changer dans chaque discussion.",
  "workspace.setup.defaults_step.save_failed": "Les réglages n’ont pas été enregistrés. Réessaie.",
  "workspace.setup.defaults_step.title": "Que peut utiliser Vesk dans les discussions ?",
  "workspace.setup.memory": "Mémoire de Vesk",
  "workspace.setup.memory.description":
    "Ce que Vesk retient sur l’espace de travail, pour tous ses membres. Ta mémoire personnelle reste à toi.",
  "workspace.setup.models.coding": "Modèle de code",
  "workspace.setup.models.coding_detail": "Pour les revues de code et les pull requests",
  "workspace.setup.people.detail": "Invite des personnes par leur nom d’utilisateur, ou partage ton lien.",
  "workspace.setup.resume.failed": "Impossible de charger ton espace de travail. Réessaie.",
  "workspace.setup.review.connect": "Terminer et connecter des comptes",
  "workspace.setup.review.minimal": "Rien n’est partagé par défaut",
  "workspace.setup.review.nobody": "Personne pour l’instant",
  "workspace.setup.review.none": "Aucun pour l’instant",
  "workspace.setup.review.open": "Ouvrir l’espace de travail",
  "workspace.setup.review.people": "Personnes invitées",
  "workspace.setup.review.personalized": "Une partie est partagée par défaut",
  "workspace.setup.review.preview": "Outils choisis",
  "workspace.setup.review.sharing": "Données personnelles",
  "workspace.setup.review.title": "Vérifier {name}",
  "workspace.setup.review.tools": "Outils",
  "workspace.setup.review.tools_chosen": {
    zero: "{count} choisis",
    one: "{count} choisi",
    many: "{count} choisis",
    other: "{count} choisis",
  },
  "workspace.setup.stop.cancel": "Continuer la configuration",
  "workspace.setup.stop.confirm": "Annuler la configuration",
  "workspace.setup.stop.description":
    "{name} existe déjà. Tu peux terminer la configuration dans les réglages de l’espace de travail.",
  "workspace.setup.stop.title": "{name} : annuler la configuration ?",
  "workspace.setup.tools.enabled": "Choix : {names}",
  "workspace.setup.vesk.title": "Que peut faire Vesk ici ?",
};
