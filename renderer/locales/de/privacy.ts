/*
 * Holds the German wording for account and privacy settings: deleting the account, the backup
 * email address, online status, passkeys, signing out everywhere, email suggestions and texting
 * the assistant. Destructive steps pair a question with a button label and spell out the
 * consequence, such as data that can't be restored or being signed out at once. Failure texts say
 * that nothing was deleted, removed or added where that is the outcome, so the user knows the
 * state before trying again.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { privacy as english } from "@/renderer/locales/en/privacy";

/**
 * Missing and unloaded values are worded apart: "Nicht angegeben" means no address is set, "Konnte
 * nicht geladen werden" means it isn't known. Dates follow a colon, so {date} needs no German case
 * ending. The online status texts describe a mutual rule: whoever hides their status can't see
 * that of others. Passkey failures differ by cause, from a missing password or PIN to a device
 * that may already hold one, and should stay distinct. The touch_id texts speak of this device in
 * general, so they also fit one unlocked by other means. The two account deletion buttons share a
 * wording but have separate keys.
 */
export const privacy: TranslationOf<typeof english, "de"> = {
  "app.account.delete.action": "Konto löschen",
  "app.account.delete.confirm_action": "Konto löschen",
  "app.account.delete.confirmation_message":
    "Das löscht dein Profil, deine Chats und alles, was Vesk sich über dich merkt. Es lässt sich nicht rückgängig machen.",
  "app.account.delete.confirmation_title": "Dein Konto löschen?",
  "app.account.delete.failed": "Dein Konto wurde nicht gelöscht. Versuch es noch einmal.",
  "app.account.delete.irreversible": "Das lässt sich nicht rückgängig machen.",
  "app.account.delete.shared_workspaces":
    "Wenn andere {workspaces} noch brauchen, übertrage vorher die Inhaberschaft.",
  "email_suggestions.detail": "Vesk schlägt dir anhand deiner E-Mails vor, was zu tun ist.",
  "email_suggestions.error": "E-Mail-Vorschläge sind gerade nicht erreichbar. Versuch es noch einmal.",
  "email_suggestions.title": "E-Mail-Vorschläge",
  "extension.share.continue_in_vesk": "In Vesk fortfahren",
  "settings.backup_email.add.message":
    "Mit einer Ersatzadresse kannst du bestätigen, dass du es bist, auch wenn du nicht an deine üblichen E-Mails kommst.",
  "settings.backup_email.add.send_code": "Code senden",
  "settings.backup_email.add.title": "Ersatzadresse hinzufügen",
  "settings.backup_email.remove.action": "Entfernen",
  "settings.backup_email.remove.failed": "Deine Ersatzadresse wurde nicht entfernt. Versuch es noch einmal.",
  "settings.backup_email.remove.label": "Ersatzadresse entfernen",
  "settings.backup_email.remove.message":
    "Du kannst dann nicht mehr mit {email} bestätigen, dass du es bist.",
  "settings.backup_email.remove.title": "Deine Ersatzadresse entfernen?",
  "settings.copy_row.copy": "{title} kopieren",
  "settings.last_seen_online.off":
    "Niemand sieht, wann du online bist, und du siehst es auch bei anderen nicht.",
  "settings.last_seen_online.on":
    "Andere sehen, wann du online bist oder zuletzt warst, und du siehst dasselbe bei ihnen.",
  "settings.last_seen_online.title": "Online-Status",
  "settings.last_seen_online.toggle": "Zeigen, wann ich online bin",
  "settings.passkeys.add": "Hinzufügen",
  "settings.passkeys.added": "Hinzugefügt: {date}",
  "settings.passkeys.checking": "Deine Passkeys werden gesucht …",
  "settings.passkeys.last_used": "Zuletzt verwendet: {date}",
  "settings.passkeys.load_failed": "Deine Passkeys konnten nicht geladen werden.",
  "settings.passkeys.needs_pin":
    "Der Passkey wurde nicht hinzugefügt. Dafür brauchst du einen Mac mit Passwort oder Windows 11 mit einer PIN.",
  "settings.passkeys.not_added":
    "Der Passkey wurde nicht hinzugefügt. Vielleicht hat dieses Gerät schon einen.",
  "settings.passkeys.removal_needs_own":
    "Zum Entfernen braucht es einen Passkey auf diesem Gerät. Wenn es noch keinen hat, füge erst einen hinzu.",
  "settings.passkeys.remove": "Entfernen",
  "settings.passkeys.remove_all": "Alle Passkeys entfernen",
  "settings.passkeys.remove_all_action": "Alle entfernen",
  "settings.passkeys.remove_all_title": "Alle Passkeys entfernen?",
  "settings.passkeys.remove_named": "{name} entfernen",
  "settings.passkeys.remove_title": "Diesen Passkey entfernen?",
  "settings.passkeys.title": "Passkeys",
  "settings.passkeys.touch_id": "Passkey auf diesem Gerät",
  "settings.passkeys.touch_id_detail": "Melde dich so an, wie du dieses Gerät entsperrst.",
  "settings.privacy.connectors_detail": "Die Konten und Quellen, die Vesk verwenden darf",
  "settings.privacy.phone_number": "Telefonnummer",
  "settings.privacy.sign_in_email": "E-Mail",
  "settings.privacy.sign_in_group": "Anmeldung",
  "settings.privacy.your_data": "Deine Daten",
  "settings.profile.backup_email": "Ersatzadresse",
  "settings.profile.backup_email_failed": "Konnte nicht geladen werden",
  "settings.profile.email": "E-Mail",
  "settings.profile.email_not_set": "Nicht angegeben",
  "settings.profile.passkey_remove.action": "Entfernen",
  "settings.profile.passkey_remove.failed": "Es wurde nichts entfernt. Versuch es noch einmal.",
  "settings.profile.passkey_remove.message":
    "Du wirst jetzt von Vesk abgemeldet und brauchst einen anderen Weg, um dich wieder anzumelden.",
  "settings.profile.passkey_setup.failed": "Der Passkey wurde nicht hinzugefügt. Versuch es noch einmal.",
  "settings.profile.phone_not_set": "Nicht angegeben",
  "settings.sign_out_everywhere.action": "Überall abmelden",
  "settings.sign_out_everywhere.detail": "Auf all deinen Geräten, auch auf diesem",
  "settings.sign_out_everywhere.failed": "Vesk konnte dich nicht überall abmelden. Versuch es noch einmal.",
  "text_vesk.finish_setup": "Richte zuerst Vesk fertig ein. Danach kommst du hierher zurück.",
  "text_vesk.open_chat": "Chat öffnen",
  "text_vesk.ready": "Du kannst Vesk jetzt SMS schreiben",
  "text_vesk.ready_detail": "Was du vom Telefon aus schreibst, erscheint in deinem Chat.",
};
