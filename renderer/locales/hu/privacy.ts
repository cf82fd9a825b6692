/*
 * Contains the Hungarian texts for account, privacy and sign-in settings: deleting the account,
 * backup e-mail, passkeys, online visibility, signing out everywhere and writing to the assistant
 * by SMS. Removals are split into a question as title, a message stating the consequence, a short
 * action label and a failure text, and these parts have to agree when one is reworded. Several
 * labels repeat under different keys, for instance "Eltávolítás", so a change to one does not
 * carry over to the others.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { privacy as english } from "@/renderer/locales/en/privacy";

/**
 * These texts make promises that must stay true to the behaviour behind them. Online visibility
 * works both ways: turning it off hides the user and also hides others from the user. Removing the
 * sign-in passkey announces an immediate sign-out, and its failure text says that nothing was
 * removed. Signing out everywhere includes the current device. The list in {workspaces} and the
 * address in {email} come last, after a colon, so they need no ending. Adding a passkey names its
 * requirements outright: a Mac with a password or Windows 11 with a PIN.
 */
export const privacy: TranslationOf<typeof english, "hu"> = {
  "app.account.delete.action": "Fiók törlése",
  "app.account.delete.confirm_action": "Fiók törlése",
  "app.account.delete.confirmation_message":
    "Ez törli a profilodat, a csevegéseidet és mindent, amit a Vesk megjegyzett rólad. Nem vonható vissza.",
  "app.account.delete.confirmation_title": "Törlöd a fiókodat?",
  "app.account.delete.failed": "Nem sikerült törölni a fiókodat. Próbáld újra.",
  "app.account.delete.irreversible": "Ez nem vonható vissza.",
  "app.account.delete.shared_workspaces":
    "Ha másoknak még szükségük van rá, előbb add át a tulajdonjogot: {workspaces}.",
  "email_suggestions.detail": "A Vesk az e-mailjeid alapján javasol teendőket.",
  "email_suggestions.error": "Az e-mailes javaslatok most nem érhetők el. Próbáld újra.",
  "email_suggestions.title": "E-mailes javaslatok",
  "extension.share.continue_in_vesk": "Folytatás a Veskben",
  "settings.backup_email.add.message":
    "Tartalék címmel akkor is igazolhatod, hogy te vagy az, ha nem férsz hozzá a megszokott e-mail-fiókodhoz.",
  "settings.backup_email.add.send_code": "Kód küldése",
  "settings.backup_email.add.title": "Tartalék e-mail-cím hozzáadása",
  "settings.backup_email.remove.action": "Eltávolítás",
  "settings.backup_email.remove.failed": "Nem sikerült eltávolítani a tartalék e-mail-címedet. Próbáld újra.",
  "settings.backup_email.remove.label": "Tartalék e-mail-cím eltávolítása",
  "settings.backup_email.remove.message":
    "Ezzel a címmel többé nem tudod igazolni, hogy te vagy az: {email}.",
  "settings.backup_email.remove.title": "Eltávolítod a tartalék e-mail-címedet?",
  "settings.copy_row.copy": "{title} másolása",
  "settings.last_seen_online.off":
    "Senki sem látja, mikor vagy online, és te sem látod, mások mikor vannak online.",
  "settings.last_seen_online.on":
    "Mások látják, mikor vagy online, és mikor jártál itt utoljára, te pedig ugyanezt látod róluk.",
  "settings.last_seen_online.title": "Utolsó látogatás és online állapot",
  "settings.last_seen_online.toggle": "Látsszon, amikor online vagyok",
  "settings.passkeys.add": "Hozzáadás",
  "settings.passkeys.added": "Hozzáadva: {date}",
  "settings.passkeys.checking": "A jelkulcsaid keresése…",
  "settings.passkeys.last_used": "Utoljára használva: {date}",
  "settings.passkeys.load_failed": "Nem sikerült betölteni a jelkulcsaidat.",
  "settings.passkeys.needs_pin":
    "Nem sikerült hozzáadni a jelkulcsot. Ehhez jelszóval védett Mac vagy PIN-kóddal védett Windows 11 kell.",
  "settings.passkeys.not_added":
    "Nem sikerült hozzáadni a jelkulcsot. Lehet, hogy ezen az eszközön már van egy.",
  "settings.passkeys.removal_needs_own":
    "Az eltávolításhoz jelkulcs kell ezen az eszközön. Ha még nincs, előbb adj hozzá egyet.",
  "settings.passkeys.remove": "Eltávolítás",
  "settings.passkeys.remove_all": "Összes jelkulcs eltávolítása",
  "settings.passkeys.remove_all_action": "Összes eltávolítása",
  "settings.passkeys.remove_all_title": "Eltávolítod az összes jelkulcsot?",
  "settings.passkeys.remove_named": "{name} eltávolítása",
  "settings.passkeys.remove_title": "Eltávolítod ezt a jelkulcsot?",
  "settings.passkeys.title": "Jelkulcsok",
  "settings.passkeys.touch_id": "Jelkulcs ezen az eszközön",
  "settings.passkeys.touch_id_detail": "Jelentkezz be úgy, ahogy ezt az eszközt feloldod.",
  "settings.privacy.connectors_detail": "A fiókok és források, amelyeket a Vesk használhat",
  "settings.privacy.phone_number": "Telefonszám",
  "settings.privacy.sign_in_email": "E-mail-cím",
  "settings.privacy.sign_in_group": "Bejelentkezés",
  "settings.privacy.your_data": "Az adataid",
  "settings.profile.backup_email": "Tartalék e-mail-cím",
  "settings.profile.backup_email_failed": "Nem sikerült betölteni",
  "settings.profile.email": "E-mail-cím",
  "settings.profile.email_not_set": "Nincs megadva",
  "settings.profile.passkey_remove.action": "Eltávolítás",
  "settings.profile.passkey_remove.failed": "Nem sikerült az eltávolítás, minden megmaradt. Próbáld újra.",
  "settings.profile.passkey_remove.message":
    "Most kijelentkezel a Veskből, és más módon kell majd újra bejelentkezned.",
  "settings.profile.passkey_setup.failed": "Nem sikerült hozzáadni a jelkulcsot. Próbáld újra.",
  "settings.profile.phone_not_set": "Nincs megadva",
  "settings.sign_out_everywhere.action": "Kijelentkezés mindenhol",
  "settings.sign_out_everywhere.detail": "Minden eszközödön, ezen is",
  "settings.sign_out_everywhere.failed": "Nem sikerült mindenhol kijelentkezni. Próbáld újra.",
  "text_vesk.finish_setup": "Előbb fejezd be a Vesk beállítását. Utána ide térsz vissza.",
  "text_vesk.open_chat": "Csevegés megnyitása",
  "text_vesk.ready": "Már írhatsz SMS-t a Vesknek",
  "text_vesk.ready_detail": "Amit a telefonodról SMS-ben írsz, megjelenik a csevegésedben.",
};
