/*
 * Covers signing in and out in French: phone and e-mail codes, Google, Apple and passkeys, the
 * errors each can raise, the welcome screens and the warnings about what signing out deletes. The
 * entries are independent strings, but several are meant to be read together, such as a sentence
 * and the link labels that fit into it, or a resend prompt and its countdown. The sign-out
 * warnings use plural forms where a number is known and a plain sentence where it isn't.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { auth as english } from "@/renderer/locales/en/auth";

/**
 * In the legal sentence, the articles are fixed outside the slots: "les" suits the plural
 * "Conditions d’utilisation" and "la" the feminine "Politique de confidentialité", giving "tu
 * acceptes les Conditions d’utilisation et la Politique de confidentialité." Changing either label
 * may require a new article. The resend countdowns expect different values: seconds takes a bare
 * number, since the unit is in the text, so 30 gives "Réessayer dans 30 s", while time must arrive
 * already formatted, as in "0:30". "Six chiffres" is written into the sent-code messages, so they
 * hold only while codes have six digits.
 */
export const auth: TranslationOf<typeof english, "fr"> = {
  "account_security.code.label": "Code",
  "account_security.code.resend": "Envoyer un nouveau code",
  "auth.error.account_deleting":
    "Ce compte est en cours de suppression. Tu pourras te réinscrire quand ce sera terminé.",
  "auth.error.attempts": "Trop de tentatives. Attends un peu, puis réessaie.",
  "auth.error.code.expired": "Ce code a expiré. Demandes-en un nouveau.",
  "auth.error.code.incorrect": "Ce code n’est pas le bon. Vérifie-le et réessaie.",
  "auth.error.google.cancelled": "La connexion avec Google a été annulée.",
  "auth.error.google.mismatch_retry":
    "Ce compte Google ne correspond pas à ce numéro. Réessaie avec celui que tu utilisais avant.",
  "auth.error.google.not_linked": "Ce compte Google n’est pas lié à ton compte Vesk. Essaies-en un autre.",
  "auth.error.google.rejected": "Google n’a pas pu te connecter. Réessaie.",
  "auth.error.network_unavailable": "Vesk n’arrive pas à se connecter. Vérifie ta connexion et réessaie.",
  "auth.error.phone.country_not_supported": "Vesk ne peut pas encore envoyer de codes dans ce pays.",
  "auth.error.phone.in_use": "Ce numéro appartient à un autre compte.",
  "auth.error.phone.invalid": "Cela ne ressemble pas à un numéro de téléphone. Vérifie-le et réessaie.",
  "auth.error.phone.invalid_for_code":
    "Cela ne ressemble pas à un numéro en {code}. Vérifie l’indicatif du pays et le numéro.",
  "auth.error.verification_unavailable": "Vesk ne peut pas envoyer de code à ce numéro pour le moment.",
  "auth.google.action.change_phone": "Utiliser un autre numéro",
  "auth.google.sign_in.description":
    "Confirme que c’est bien toi avec le compte Google que tu utilises pour Vesk.",
  "auth.google.sign_in.title": "Te revoilà",
  "auth.mailbox.code.sent_to": "Nous avons envoyé un code à six chiffres à {email}.",
  "auth.mailbox.code.title": "Consulte tes e-mails",
  "auth.mailbox.sign_in.description":
    "Pour confirmer que c’est bien toi, nous enverrons un code à ton adresse e-mail.",
  "auth.methods.conflict":
    "Cette façon de te connecter n’est pas disponible pour ton compte. Essaies-en une autre.",
  "auth.methods.continue_apple": "Continuer avec Apple",
  "auth.methods.continue_google": "Continuer avec Google",
  "auth.methods.continue_phone_number": "Continuer avec un numéro de téléphone",
  "auth.methods.legal": "En continuant, tu acceptes les {terms} et la {privacy}.",
  "auth.methods.legal_privacy": "Politique de confidentialité",
  "auth.methods.legal_terms": "Conditions d’utilisation",
  "auth.passkey.action.use": "Utiliser une clé d’accès",
  "auth.passkey.sign_in.required": "La clé d’accès de ce compte est nécessaire pour te connecter.",
  "auth.passkey.sign_in.use_email": "Utiliser plutôt l’e-mail",
  "auth.passkey.sign_in.use_google": "Utiliser plutôt Google",
  "auth.phone.code.change_number": "Changer de numéro",
  "auth.phone.code.continue": "Continuer",
  "auth.phone.code.resend.countdown": "Réessayer dans {seconds} s",
  "auth.phone.code.resend.countdown_time": "Réessayer dans {time}",
  "auth.phone.code.resend.prefix": "Tu n’as rien reçu ?",
  "auth.phone.code.resend.ready": "Envoyer un nouveau code",
  "auth.phone.code.sent_to": "Nous avons envoyé un code à six chiffres au {phone}.",
  "auth.phone.code.title": "Saisis ton code",
  "auth.phone.fallback.or": "ou",
  "auth.phone.fallback.retry_countdown": "Réessayer ({time})",
  "auth.phone.number.continue.phone": "Envoyer le code",
  "auth.phone.number.description": "Nous t’enverrons un code par SMS pour confirmer que c’est bien toi.",
  "auth.phone.number.title": "Quel est ton numéro ?",
  "auth.tester.sign_in": "Se connecter avec un compte de test",
  "gmail.onboarding.action.continue_with_google": "Continuer avec Google",
  "gmail.onboarding.description":
    "Connecte ton compte Google pour que Vesk puisse t’aider avec tes e-mails et tes projets.",
  "gmail.onboarding.title": "Viens avec ton Gmail",
  "onboarding.intro.reveal": "Commencer",
  "onboarding.intro.welcome": "Bienvenue\nsur Vesk",
  "settings.platforms.vesk_text": "Envoyer un SMS à Vesk",
  "settings.sign_out.confirmation": "Veux-tu te déconnecter de Vesk sur cet appareil ?",
  "settings.sign_out_everywhere.confirm": "Se déconnecter partout",
  "settings.sign_out_everywhere.message":
    "Ta session sera fermée sur tous tes appareils, y compris celui-ci.",
  "settings.sign_out_everywhere.title": "Se déconnecter partout ?",
  "sign_out.deletes_app_data":
    "Ce que les apps de tes discussions gardent uniquement sur cet appareil sera supprimé.",
  "sign_out.deletes_drafts": {
    zero: "{count} brouillons enregistrés sur cet appareil seront supprimés.",
    one: "{count} brouillon sur cet appareil sera supprimé.",
    many: "{count} brouillons sur cet appareil seront supprimés.",
    other: "{count} brouillons sur cet appareil seront supprimés.",
  },
  "sign_out.deletes_messages": {
    zero: "{count} messages non envoyés sur cet appareil seront supprimés.",
    one: "{count} message non envoyé sur cet appareil sera supprimé.",
    many: "{count} messages non envoyés sur cet appareil seront supprimés.",
    other: "{count} messages non envoyés sur cet appareil seront supprimés.",
  },
  "sign_out.keeps_data": "Vesk a encore des données provenant de : {sources}.",
  "sign_out.may_delete_unsent":
    "Vesk n’a pas pu vérifier s’il reste des messages non envoyés et des brouillons. Ceux qui se trouvent sur cet appareil seront supprimés.",
  "text_vesk.sign_in": "Connecte-toi avec le numéro depuis lequel tu enverras tes SMS.",
};
