import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { links as english } from "@/renderer/locales/en/links";

export const links: TranslationOf<typeof english, "fr"> = {
  "invitation.action.close": "Fermer",
  "invitation.member_count": {
    zero: "Avec {count} membres",
    one: "Avec {count} membre",
    many: "Avec {count} membres",
    other: "Avec {count} membres",
  },
  "invitation.title": "Rejoindre {title}",
  "invitation.with_names": "Avec {names}",
  "invitation.with_names_more": {
    zero: "Avec {names}",
    one: "Avec {names} et {count} autre personne",
    many: "Avec {names} et {count} autres personnes",
    other: "Avec {names} et {count} autres personnes",
  },
  "links.app_unavailable": "Cette app n’est dans aucune de tes discussions",
  "public_profile.unavailable_message": "Vérifie le lien et ta connexion, puis réessaie.",
  "public_profile.unavailable_title": "Impossible d’ouvrir ce profil",
  "workspace.invitation.accept": "Rejoindre l’espace de travail",
  "workspace.invitation.ask_admin":
    "Elle a peut-être pris fin. Réessaie, ou demandes-en une nouvelle à un admin de l’espace de travail.",
  "workspace.invitation.code": "Code",
  "workspace.invitation.failed": "Impossible d’envoyer le code. Réessaie.",
  "workspace.invitation.join_channels": "Rejoindre les discussions",
  "workspace.invitation.unavailable": "Impossible d’ouvrir cette invitation",
  "workspace.join.close_failed": "Impossible de fermer cette page. Réessaie.",
  "workspace.join.failed": "Cela n’a pas fonctionné. Réessaie.",
  "workspace.join.request_sent": "Demande envoyée",
  "workspace.join.title": "Rejoindre {name}",
  "workspace.link.ask_to_join": "Demander à rejoindre",
  "workspace.link.open_failed": "Impossible d’ouvrir cet espace de travail",
  "workspace.link.request_detail": "Tu y seras dès qu’un admin de l’espace de travail aura dit oui.",
  "workspace.onboarding.code.failed": "Ce code n’a pas fonctionné. Vérifie-le et réessaie.",
  "workspace.onboarding.code.hint": "Nous enverrons un code à {email}.",
  "workspace.onboarding.code.send_failed": "Impossible d’envoyer le code. Réessaie.",
  "workspace.onboarding.email.label": "E-mail professionnel",
  "workspace.onboarding.email.other": "Un autre e-mail",
  "workspace.onboarding.email.title": "Ton e-mail pour {name}",
  "workspace.onboarding.email.verify_failed": "Impossible de confirmer ton e-mail. Réessaie.",
};
