import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

export const security: TranslationOf<typeof english, "fr"> = {
  "account_security.confirm.message": "Cette modification touche à ta façon de te connecter.",
  "account_security.error.confirmation_unavailable":
    "Cela n’a pas fonctionné ici. Confirme autrement que c’est bien toi.",
  "account_security.error.signed_out": "Ta session a été fermée. Reconnecte-toi pour continuer.",
  "account_security.needs_passkey":
    "Pour cela, il faut une clé d’accès sur cet appareil. S’il n’en a pas encore, ajoutes-en une.",
  "settings.backup_email.confirm.email": "Envoyer un code à {email}",
  "settings.backup_email.confirm.title": "Confirme que c’est bien toi",
  "settings.backup_email.confirm.unavailable":
    "Cet appareil ne permet pas de confirmer que c’est bien toi. Réessaie sur un autre appareil où ton compte est ouvert.",
  "settings.backup_email.error.code_expired": "Ce code a expiré. Demandes-en un nouveau.",
  "settings.backup_email.error.invalid_email":
    "Cela ne ressemble pas à une adresse e-mail. Vérifie-la et réessaie.",
  "settings.backup_email.error.not_sent": "Impossible d’envoyer le code. Réessaie.",
  "settings.backup_email.error.too_many_attempts": "Trop de codes erronés. Demandes-en un nouveau.",
  "wallet.import.chrome_direct": "Importer les mots de passe de Chrome",
  "wallet.import.chrome_permission":
    "Vesk lit les mots de passe que Chrome garde sur ce Mac. Ton Mac te demandera ton autorisation.",
  "wallet.lock.reason": "déverrouiller ton Coffre-fort",
};
