/*
 * Supplies the French text for living with a workspace after it exists: members and roles,
 * invitations and links, shared accounts, default permissions, leaving and deleting, plus the
 * abilities and categories offered during setup. Entries work in groups, where a title asks the
 * question, a detail spells out the consequence and a failure line reports that the change did not
 * happen. Keys starting with workspace.setup and workspace.new are split between this table and
 * workspaceSetup, so look in both before adding one. The English table serves only as the type to
 * match.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaces as english } from "@/renderer/locales/en/workspaces";

export const workspaces: TranslationOf<typeof english, "fr"> = {
  "user.name_list.person_count": {
    zero: "{count} personnes",
    one: "{count} personne",
    many: "{count} personnes",
    other: "{count} personnes",
  },
  "workspace.color.detail": "Les nouvelles discussions dans {name} commencent avec cette couleur.",
  "workspace.color.save_failed": "La couleur n’a pas été enregistrée. Réessaie.",
  "workspace.color.title": "Choisis une couleur",
  "workspace.connections.choose": "Choisis le compte à partager",
  "workspace.connections.load_failed":
    "Impossible de charger tes comptes {app}. Active cette option pour réessayer.",
  "workspace.connections.own_account": "Ton compte {app}",
  "workspace.connections.share_failed": "{app} n’a pas été partagé. Réessaie.",
  "workspace.connections.shared_by_member": "Partage son compte {app}",
  "workspace.connections.shared_by_you": "Partagé par toi",
  "workspace.connections.stop_all": "Arrêter le partage",
  "workspace.connections.stop_all_description":
    "Dans {name}, Vesk ne lira plus le compte {app} d’aucun membre. Les comptes restent connectés.",
  "workspace.connections.stop_all_title": "Arrêter le partage des comptes {app} de tout le monde ?",
  "workspace.connections.stop_failed": "{app} est toujours partagé. Réessaie.",
  "workspace.connections.stop_sharing": "Arrêter le partage",
  "workspace.defaults.calendar_detail": "Voit quand tu es libre",
  "workspace.defaults.email_detail": "Trouve ce qu’il y a dans tes e-mails",
  "workspace.defaults.location_detail": "Sait où tu te trouves quand c’est utile",
  "workspace.delete.confirm_title": "Supprimer {name} ?",
  "workspace.delete.description":
    "Tout le monde perd cet espace de travail et toutes ses discussions. C’est irréversible.",
  "workspace.delete.detail": "Pour tout le monde, avec toutes ses discussions",
  "workspace.delete.title": "Supprimer l’espace de travail",
  "workspace.event.approve": "Approuver",
  "workspace.former_member": "Ancien membre",
  "workspace.invite.title": "Inviter des personnes dans {name}",
  "workspace.leave.confirm_title": "Quitter {name} ?",
  "workspace.leave.description":
    "Tu perds cet espace de travail et toutes ses discussions, jusqu’à ce que quelqu’un t’invite à nouveau.",
  "workspace.leave.detail": "Tu perds aussi ses discussions",
  "workspace.leave.title": "Quitter l’espace de travail",
  "workspace.link.answer_failed": "Ta réponse n’a pas été envoyée. Réessaie.",
  "workspace.link.links_unavailable":
    "Les liens ne sont pas disponibles pour le moment. Invite plutôt des personnes par leur nom d’utilisateur.",
  "workspace.link.make_failed": "Impossible de créer le lien. Réessaie.",
  "workspace.link.requests_title": "Demandes d’adhésion",
  "workspace.link.title": "Lien d’invitation",
  "workspace.membership.failed": "Tu es toujours dans l’espace de travail. Vérifie ta connexion et réessaie.",
  "workspace.membership.title": "Adhésion",
  "workspace.membership.unavailable": "Tu ne fais plus partie de cet espace de travail",
  "workspace.membership.unavailable_detail":
    "Quelqu’un t’a retiré l’accès, ou l’espace de travail a été supprimé. Ton espace personnel est toujours là.",
  "workspace.new.title": "Nouvel espace de travail",
  "workspace.people.admin_detail":
    "Les admins invitent et retirent des personnes, et modifient les réglages et les connexions de l’espace de travail.",
  "workspace.people.admin_link":
    "Quiconque a ce lien peut rejoindre l’espace, après avoir confirmé son e-mail et vu ce qui est partagé.",
  "workspace.people.cancel_detail":
    "Cette personne ne pourra plus l’accepter. Tu pourras l’inviter à nouveau plus tard.",
  "workspace.people.cancel_invitation": "Retirer l’invitation",
  "workspace.people.cancel_title": "Retirer l’invitation envoyée à {name} ?",
  "workspace.people.change_failed": "L’adhésion n’a pas été modifiée. Réessaie.",
  "workspace.people.confirm": "Confirmer",
  "workspace.people.domain_join": "Rejoindre avec un e-mail de l’entreprise",
  "workspace.people.domain_join_detail":
    "Les personnes qui ont un e-mail de l’entreprise peuvent rejoindre l’espace d’elles-mêmes",
  "workspace.people.email_invites": "Inviter par e-mail",
  "workspace.people.email_invites_detail": "Envoyer des invitations aux adresses de l’entreprise",
  "workspace.people.existing": "Cette personne est déjà membre, ou a une invitation.",
  "workspace.people.invited": "Invitation envoyée",
  "workspace.people.make_admin": "Nommer admin",
  "workspace.people.make_member": "Définir comme membre",
  "workspace.people.manage": "Gérer {name}",
  "workspace.people.member_detail":
    "Cette personne reste dans l’espace de travail, mais ne peut plus en gérer les membres ni les réglages.",
  "workspace.people.member_link":
    "Quiconque a ce lien peut demander à rejoindre l’espace. Un admin décide ensuite.",
  "workspace.people.members": "Membres",
  "workspace.people.more_ways": "Autres façons d’inviter",
  "workspace.people.owner_help":
    "Pour partir, confie d’abord l’espace de travail à un autre membre, depuis son menu. Les personnes qui n’ont pas accepté leur invitation ne peuvent pas le reprendre.",
  "workspace.people.pending": "Invitations envoyées",
  "workspace.people.remove_detail":
    "Cette personne perd l’espace de travail et toutes ses discussions. Ce qu’elle a écrit reste, et tu pourras l’inviter à nouveau plus tard.",
  "workspace.people.remove_title": "Retirer {name} de cet espace de travail ?",
  "workspace.people.role_title": "Donner à {name} le rôle « {role} » ?",
  "workspace.people.shares_end": "Comptes qui ne seront plus partagés\u00a0: {apps}.",
  "workspace.people.title": "Personnes",
  "workspace.people.transfer": "Transférer la propriété",
  "workspace.people.transfer_detail":
    "Cette personne devient propriétaire, et tu restes admin. Tu pourras ensuite partir depuis Adhésion.",
  "workspace.people.transfer_leave": "Transférer la propriété pour partir",
  "workspace.people.transfer_leave_detail":
    "Dans Personnes, choisis qui sera propriétaire. Tu pourras ensuite partir. Ou supprime l’espace de travail ci-dessous.",
  "workspace.people.transfer_title": "Transférer la propriété à {name} ?",
  "workspace.people.username": "Inviter par nom d’utilisateur",
  "workspace.people.username_not_found": "Personne sur Vesk n’a ce nom d’utilisateur.",
  "workspace.people.username_placeholder": "@username",
  "workspace.role.admin": "Admin",
  "workspace.role.member": "Membre",
  "workspace.role.owner": "Propriétaire",
  "workspace.settings.capabilities": "Capacités",
  "workspace.settings.color": "Couleur des nouvelles discussions",
  "workspace.settings.default_permissions": "Autorisations par défaut",
  "workspace.settings.default_sender": "Envoyer les e-mails depuis",
  "workspace.settings.default_sender_hint":
    "Vesk écrit depuis cette adresse dans les discussions de l’espace de travail.",
  "workspace.settings.default_sender_save_failed": "L’adresse n’a pas été changée. Réessaie.",
  "workspace.settings.defaults_admin":
    "Ce que les membres partagent avec Vesk, sauf s’ils en décident autrement. Chaque personne peut le changer pour elle-même dans toute discussion.",
  "workspace.settings.defaults_failed": "Les autorisations par défaut n’ont pas été enregistrées. Réessaie.",
  "workspace.settings.defaults_intro":
    "Elles s’appliquent quand quelqu’un démarre ou rejoint une discussion avec d’autres membres de l’espace {name}. Ce qui est déjà partagé reste inchangé.",
  "workspace.settings.defaults_member":
    "Les admins les choisissent. Tu peux changer ce que tu partages dans toute discussion.",
  "workspace.settings.name_save_failed": "Le nom n’a pas été enregistré. Réessaie.",
  "workspace.settings.personal_data": "Données personnelles",
  "workspace.settings.picture_change": "Changer d’image",
  "workspace.settings.picture_load_failed": "Impossible d’ouvrir cette image",
  "workspace.settings.picture_save_failed": "L’image n’a pas été enregistrée. Réessaie.",
  "workspace.settings.picture_upload": "Ajouter une image",
  "workspace.settings.share_admin":
    "Choisis quels comptes {app} partager. Dans {name}, Vesk les lit dans les discussions où tout le monde est membre.",
  "workspace.settings.share_member":
    "Les admins choisissent quels comptes {app} sont partagés. Dans {name}, Vesk les lit dans les discussions où tout le monde est membre.",
  "workspace.settings.shared_accounts_admin":
    "Dans {name}, Vesk lit ces comptes dans les discussions où tout le monde est membre. Il ne peut pas encore agir par leur intermédiaire.",
  "workspace.settings.shared_accounts_failed": "Le compte est toujours partagé. Réessaie.",
  "workspace.settings.workspace_name": "Nom de l’espace de travail",
  "workspace.setup.abilities.decisions": "Garder les décisions",
  "workspace.setup.abilities.decisions_detail": "Retenir ce qui est décidé, et pourquoi",
  "workspace.setup.abilities.documents": "Répondre à partir de tes documents",
  "workspace.setup.abilities.documents_detail":
    "Répondre aux questions à partir des fichiers partagés que tu choisis",
  "workspace.setup.abilities.follow_up": "Faire le suivi des réunions",
  "workspace.setup.abilities.follow_up_detail": "Suivre les tâches convenues à chaque réunion",
  "workspace.setup.abilities.notion_save": "Enregistrer dans Notion",
  "workspace.setup.abilities.notion_save_detail": "Noter ce que sait l’équipe dans les pages que tu choisis",
  "workspace.setup.abilities.prs": "Ouvrir des pull requests",
  "workspace.setup.abilities.reviews": "Relire le code",
  "workspace.setup.abilities.reviews_detail": "Lire les dépôts que tu choisis, et relire leurs pull requests",
  "workspace.setup.abilities.spend": "Comprendre les dépenses",
  "workspace.setup.abilities.spend_detail":
    "Lire les dépenses et les transactions, sans rien payer ni approuver",
  "workspace.setup.abilities.tasks": "S’occuper des tickets",
  "workspace.setup.abilities.tasks_detail":
    "Créer et mettre à jour des tickets une fois que quelqu’un a confirmé",
  "workspace.setup.abilities.transcripts": "Garder les transcriptions",
  "workspace.setup.abilities.transcripts_detail":
    "Garder les transcriptions de réunion partagées dans l’espace de travail",
  "workspace.setup.category.coding": "Code",
  "workspace.setup.category.coding_detail":
    "Les outils et les modèles que ton espace de travail utilise pour les revues de code, les pull requests et le travail de projet.",
  "workspace.setup.category.communication": "Communication",
  "workspace.setup.category.communication_detail":
    "Des outils pour les conversations, les rendez-vous et les contacts.",
  "workspace.setup.category.data": "Données",
  "workspace.setup.category.data_detail":
    "Les fichiers, documents et sources de données de ton espace de travail.",
  "workspace.setup.category.finance": "Finance",
  "workspace.setup.category.finance_detail": "Des outils pour ce que ton entreprise dépense et gagne.",
  "workspace.setup.category.knowledge": "Connaissances",
  "workspace.setup.code.pr_permissions": "Les membres peuvent demander à Vesk d’ouvrir des pull requests",
  "workspace.setup.connector.coming_soon": "Bientôt disponible",
  "workspace.setup.connector.detail":
    "Vesk l’utilise quand quelqu’un le demande dans une discussion de l’espace de travail",
  "workspace.setup.connector.use": "Utiliser {name} dans les discussions de l’espace de travail",
  "workspace.setup.connector.via": "Avec ton compte {name}",
  "workspace.setup.knowledge_detail":
    "Des outils pour ce que sait l’équipe : notes, réunions, tâches et décisions.",
  "workspace.setup.memory.learn": "Apprendre comment tu travailles",
  "workspace.setup.memory.learn_detail":
    "Découvrir les projets, les personnes et les habitudes dans les discussions où tout le monde est membre",
  "workspace.setup.memory.retention": "Choisir la durée de conservation",
  "workspace.setup.memory.retention_detail": "Décider combien de temps Vesk garde ce qu’il apprend",
  "workspace.setup.memory.review": "Vérifier ce que Vesk retient",
  "workspace.setup.memory.review_detail": "Le voir, le corriger ou le supprimer",
  "workspace.setup.models.automatic": "Vesk choisit",
  "workspace.setup.shareable.drive":
    "Dans les discussions de l’espace de travail, Vesk lit les fichiers partagés",
  "workspace.setup.shareable.granola":
    "Dans les discussions de l’espace de travail, Vesk lit les notes de réunion",
  "workspace.setup.shareable.notion":
    "Dans les discussions de l’espace de travail, Vesk lit les pages Notion",
  "workspace.setup.shareable.slack":
    "Dans les discussions de l’espace de travail, Vesk lit les conversations Slack",
  "workspace.shared.title": "Partagé avec l’espace de travail",
  "workspace.title": "Espace de travail",
};
