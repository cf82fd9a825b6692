/*
 * Carries the German texts for signing in and out: phone, email, Google, Apple and passkey routes,
 * the errors they can end in, and the warnings about data lost on sign-out. The phone and mailbox
 * routes share a pattern in which a code is sent, its destination is shown and the code is
 * entered; the phone texts add countdowns for asking again. Error texts name the next step where
 * there is one, such as waiting, requesting a new code or choosing another account. Sign-out texts
 * distinguish this device from all devices and say which local data is deleted.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { auth as english } from "@/renderer/locales/en/auth";

/**
 * The placeholder code in invalid_for_code means a country calling code, not the code sent by SMS:
 * with +49 it reads "einer Nummer mit +49". legal is built for dative slots, which legal_terms and
 * legal_privacy fit unchanged: "den Nutzungsbedingungen und der Datenschutzerklärung". countdown
 * adds its own unit, so 30 gives "in 30 s", while countdown_time expects a finished time such as
 * 0:30. The line break in welcome is intended layout. In the plural entries the verb changes as
 * well: 1 gives "1 Entwurf … wird gelöscht", 2 gives "2 Entwürfe … werden gelöscht".
 */
export const auth: TranslationOf<typeof english, "de"> = {
  "account_security.code.label": "Code",
  "account_security.code.resend": "Neuen Code senden",
  "auth.error.account_deleting":
    "Dieses Konto wird gerade gelöscht. Danach kannst du dich wieder registrieren.",
  "auth.error.attempts": "Zu viele Versuche. Warte einen Moment und versuch es dann noch einmal.",
  "auth.error.code.expired": "Dieser Code ist abgelaufen. Fordere einen neuen an.",
  "auth.error.code.incorrect": "Dieser Code stimmt nicht. Prüfe ihn und versuch es noch einmal.",
  "auth.error.google.cancelled": "Die Anmeldung mit Google wurde abgebrochen.",
  "auth.error.google.mismatch_retry":
    "Dieses Google-Konto gehört nicht zu dieser Nummer. Versuch es noch einmal mit dem, das du vorher verwendet hast.",
  "auth.error.google.not_linked":
    "Dieses Google-Konto ist nicht mit deinem Vesk-Konto verknüpft. Versuch es mit einem anderen.",
  "auth.error.google.rejected": "Google konnte dich nicht anmelden. Versuch es noch einmal.",
  "auth.error.network_unavailable":
    "Vesk kann keine Verbindung herstellen. Prüfe deine Verbindung und versuch es noch einmal.",
  "auth.error.phone.country_not_supported": "In dieses Land kann Vesk noch keine Codes senden.",
  "auth.error.phone.in_use": "Diese Nummer gehört zu einem anderen Konto.",
  "auth.error.phone.invalid":
    "Das sieht nicht nach einer Telefonnummer aus. Prüfe sie und versuch es noch einmal.",
  "auth.error.phone.invalid_for_code":
    "Das sieht nicht nach einer Nummer mit {code} aus. Prüfe die Landesvorwahl und die Nummer.",
  "auth.error.verification_unavailable": "An diese Nummer kann Vesk gerade keinen Code senden.",
  "auth.google.action.change_phone": "Andere Nummer verwenden",
  "auth.google.sign_in.description":
    "Bestätige mit dem Google-Konto, das du für Vesk verwendest, dass du es bist.",
  "auth.google.sign_in.title": "Willkommen zurück",
  "auth.mailbox.code.sent_to": "Wir haben einen sechsstelligen Code an {email} gesendet.",
  "auth.mailbox.code.title": "Schau in deine E-Mails",
  "auth.mailbox.sign_in.description":
    "Damit wir wissen, dass du es bist, senden wir einen Code an deine E-Mail-Adresse.",
  "auth.methods.conflict":
    "So kannst du dich bei deinem Konto nicht anmelden. Versuch es auf einem anderen Weg.",
  "auth.methods.continue_apple": "Weiter mit Apple",
  "auth.methods.continue_google": "Weiter mit Google",
  "auth.methods.continue_phone_number": "Weiter mit Telefonnummer",
  "auth.methods.legal": "Wenn du fortfährst, stimmst du den {terms} und der {privacy} zu.",
  "auth.methods.legal_privacy": "Datenschutzerklärung",
  "auth.methods.legal_terms": "Nutzungsbedingungen",
  "auth.passkey.action.use": "Passkey verwenden",
  "auth.passkey.sign_in.required": "Bei diesem Konto brauchst du zum Anmelden den zugehörigen Passkey.",
  "auth.passkey.sign_in.use_email": "Stattdessen E-Mail verwenden",
  "auth.passkey.sign_in.use_google": "Stattdessen Google verwenden",
  "auth.phone.code.change_number": "Nummer ändern",
  "auth.phone.code.continue": "Weiter",
  "auth.phone.code.resend.countdown": "Erneut versuchen in {seconds} s",
  "auth.phone.code.resend.countdown_time": "Erneut versuchen in {time}",
  "auth.phone.code.resend.prefix": "Nichts angekommen?",
  "auth.phone.code.resend.ready": "Neuen Code senden",
  "auth.phone.code.sent_to": "Wir haben einen sechsstelligen Code an {phone} gesendet.",
  "auth.phone.code.title": "Gib deinen Code ein",
  "auth.phone.fallback.or": "oder",
  "auth.phone.fallback.retry_countdown": "Erneut versuchen ({time})",
  "auth.phone.number.continue.phone": "Code senden",
  "auth.phone.number.description": "Wir schicken dir einen Code per SMS, damit wir wissen, dass du es bist.",
  "auth.phone.number.title": "Wie ist deine Nummer?",
  "auth.tester.sign_in": "Zum Testen anmelden",
  "gmail.onboarding.action.continue_with_google": "Weiter mit Google",
  "gmail.onboarding.description":
    "Verbinde dein Google-Konto, damit Vesk dir bei E-Mails und Plänen helfen kann.",
  "gmail.onboarding.title": "Bring dein Gmail mit",
  "onboarding.intro.reveal": "Los geht’s",
  "onboarding.intro.welcome": "Willkommen\nbei Vesk",
  "settings.platforms.vesk_text": "Vesk per SMS schreiben",
  "settings.sign_out.confirmation": "Möchtest du dich auf diesem Gerät von Vesk abmelden?",
  "settings.sign_out_everywhere.confirm": "Überall abmelden",
  "settings.sign_out_everywhere.message": "Du wirst auf all deinen Geräten abgemeldet, auch auf diesem.",
  "settings.sign_out_everywhere.title": "Überall abmelden?",
  "sign_out.deletes_app_data": "Was die Apps deiner Chats nur auf diesem Gerät speichern, wird gelöscht.",
  "sign_out.deletes_drafts": {
    zero: "{count} Entwürfe auf diesem Gerät werden gelöscht.",
    one: "{count} Entwurf auf diesem Gerät wird gelöscht.",
    other: "{count} Entwürfe auf diesem Gerät werden gelöscht.",
  },
  "sign_out.deletes_messages": {
    zero: "{count} nicht gesendete Nachrichten auf diesem Gerät werden gelöscht.",
    one: "{count} nicht gesendete Nachricht auf diesem Gerät wird gelöscht.",
    other: "{count} nicht gesendete Nachrichten auf diesem Gerät werden gelöscht.",
  },
  "sign_out.keeps_data": "Vesk hat noch Daten aus diesen Quellen: {sources}.",
  "sign_out.may_delete_unsent":
    "Vesk konnte nicht prüfen, ob es nicht gesendete Nachrichten oder Entwürfe gibt. Falls welche auf diesem Gerät sind, werden sie gelöscht.",
  "text_vesk.sign_in": "Melde dich mit der Nummer an, von der du SMS schreiben wirst.",
};
