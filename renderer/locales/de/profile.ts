/*
 * Supplies the German texts for a person's own profile: photo, name, username, bio, the profile
 * code and the invite title. The values are static data looked up by key, and because both imports
 * are type-only, loading this module does not load the English catalogue.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

/**
 * The annotation checks this object at compile time against the type derived from the English
 * entries, so a key is added or renamed there first. The limits in the messages are plain text: 50
 * characters for a name, 4 to 30 for a username, so they must change together with the checks they
 * describe. The placeholder "benutzername" itself obeys the username rule, with 12 lower-case
 * letters. In bio_remaining, one and other match because "Zeichen" has the same singular and
 * plural: 1 gives "Noch 1 Zeichen", 5 gives "Noch 5 Zeichen".
 */
export const profile: TranslationOf<typeof english, "de"> = {
  "account_invites.title": "Freunde einladen",
  "onboarding.avatar.error.load": "Dieses Foto lässt sich nicht öffnen. Versuch es mit einem anderen.",
  "onboarding.name.error.too_long": "Dieser Name ist zu lang. Verwende höchstens 50 Zeichen.",
  "profile_qr.title": "Deinen Code zeigen",
  "settings.profile.bio": "Über dich",
  "settings.profile.bio_not_set": "Erzähl etwas über dich",
  "settings.profile.bio_placeholder": "Was sollten andere über dich wissen?",
  "settings.profile.bio_remaining": {
    zero: "Keine Zeichen mehr übrig",
    one: "Noch {count} Zeichen",
    other: "Noch {count} Zeichen",
  },
  "settings.profile.change_photo": "Foto ändern",
  "settings.profile.edit_bio": "Über dich",
  "settings.profile.edit_handle": "Dein Benutzername",
  "settings.profile.edit_name": "Dein Name",
  "settings.profile.handle": "Benutzername",
  "settings.profile.handle_available": "Verfügbar",
  "settings.profile.handle_invalid": "Verwende 4 bis 30 Zeichen: a bis z, Ziffern und Unterstriche.",
  "settings.profile.handle_placeholder": "benutzername",
  "settings.profile.handle_reserved": "Dieser Benutzername ist reserviert. Versuch es mit einem anderen.",
  "settings.profile.handle_taken": "Dieser Benutzername ist vergeben. Versuch es mit einem anderen.",
  "settings.profile.name": "Name",
  "settings.profile.name_not_set": "Füge deinen Namen hinzu",
  "settings.profile.photo_save_failed_message": "Dein Foto wurde nicht gespeichert. Versuch es noch einmal.",
  "settings.profile.photo_uploading": "Dein Foto wird gespeichert",
};
