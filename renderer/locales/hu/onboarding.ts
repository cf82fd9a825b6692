/*
 * Provides the Hungarian texts for first-run setup: importing what another assistant knows,
 * connecting mail and other sources, entering a name and photo, turning on notifications, adding a
 * passkey and importing passwords. Failures are worded by stage, because a connection that failed,
 * one still in progress and one that succeeded before the account was ready call for different
 * replies. The key prefix does not tell which catalogue a text lives in: the avatar save error is
 * here, while the avatar load error is in the profile catalogue.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { onboarding as english } from "@/renderer/locales/en/onboarding";

/**
 * Saving 0 passwords reads "Már a széfedben van", meaning they are already in the vault, so zero
 * is worded as a good result; 4 gives "4 belépési adat mentve a széfedbe". The partial result
 * keeps the number even at zero and asks for a retry of the rest. {sheet} is used without an
 * ending, and "A(z)" covers both forms of the Hungarian article, since the right one depends on
 * the first sound of the inserted name. The 10 MB limit for the CSV export is plain text.
 */
export const onboarding: TranslationOf<typeof english, "hu"> = {
  "assistant_import.action.continue": "Folytatás",
  "assistant_import.action.copy_again": "Másolás újra",
  "assistant_import.action.copy_prompt": "Kérés másolása",
  "assistant_import.confirmation.description":
    "Illeszd be a kérést az asszisztensednél. Amit rólad tud, magától átkerül a Veskhez.",
  "assistant_import.confirmation.title": "Másolva",
  "assistant_import.copied": "Másolva",
  "assistant_import.description":
    "Másolj ki egy kérést az eddigi asszisztensednek, és a Vesk azzal indul, amit ő már tud rólad.",
  "assistant_import.error.unavailable": "Nem sikerült másolni a kérést. Próbáld újra.",
  "assistant_import.status.expired": "Ez a kérés lejárt. Másolj ki egy újat.",
  "assistant_import.status.received": "A Vesk megismert téged",
  "assistant_import.title": "Hozd át, amit az asszisztensed tud",
  "connectors.status.connected": "Csatlakoztatva",
  "finance.accounts.error.pending": "A csatlakozás még tart. Hamarosan itt lesz.",
  "gmail.accounts.main_thread_unavailable": "A Vesk még nem áll készen. Próbáld újra egy pillanat múlva.",
  "gmail.connect.error":
    "Nem sikerült csatlakoztatni a Gmailt. Ellenőrizd az internetkapcsolatot, és próbáld újra.",
  "gmail.onboarding.action.connect_gmail": "Gmail csatlakoztatása",
  "gmail.onboarding.action.connect_icloud": "iCloud Mail csatlakoztatása",
  "gmail.onboarding.action.connect_outlook": "Outlook csatlakoztatása",
  "gmail.onboarding.assistant_description":
    "A Vesk megtalálja benne, amire szükséged van, követi a terveidet, és megfogalmazza a válaszaidat.",
  "gmail.onboarding.assistant_title": "Segítsen a Vesk az e-mailezésben",
  "gmail.onboarding.permissions":
    "A Vesk még nem kereshet az e-mailjeidben. Csatlakoztasd újra a Gmailt, és engedélyezd.",
  "gmail.onboarding.refresh_error": "A Gmail csatlakozott, de a fiókod még nem áll készen. Próbáld újra.",
  "mail.connect.error":
    "Nem sikerült csatlakoztatni a postafiókodat. Ellenőrizd az internetkapcsolatot, és próbáld újra.",
  "mail.onboarding.refresh_error":
    "A postafiókod csatlakozott, de a fiókod még nem áll készen. Próbáld újra.",
  "onboarding.avatar.description": "Hogy mások tudják, hogy te vagy az.",
  "onboarding.avatar.error.save":
    "Nem sikerült menteni a fotódat. Ellenőrizd az internetkapcsolatot, és próbáld újra.",
  "onboarding.avatar.title": "Tölts fel egy fotót",
  "onboarding.connections.calendar": "Látja, mikor érsz rá, és eseményeket vesz fel",
  "onboarding.connections.connect_failed": "Nem sikerült csatlakoztatni. Próbáld újra.",
  "onboarding.connections.contacts": "A Vesk másolatot kap a kontaktjaidról, és tudja, kire gondolsz",
  "onboarding.connections.description":
    "Minél többet lát a Vesk, annál többet tud segíteni. Ezt bármikor módosíthatod.",
  "onboarding.connections.files": "Megtalálja és elolvassa a dokumentumaidat",
  "onboarding.connections.messages":
    "Látja, kinek írsz, megtalálja, miről volt szó, és üzenetet ír helyetted",
  "onboarding.connections.more": { zero: "Továbbiak", one: "{count} további", other: "{count} további" },
  "onboarding.connections.notes": "Megtalálja a jegyzeteidet, és újakat ír",
  "onboarding.connections.reminders": "Elolvassa és naprakészen tartja a listáidat",
  "onboarding.connections.screen": "Látja, amit éppen nézel, és segít benne",
  "onboarding.connections.skip": "Kihagyás",
  "onboarding.connections.title": "Mit használhat a Vesk?",
  "onboarding.error.complete": "Ez nem sikerült. Próbáld újra.",
  "onboarding.error.load":
    "Nem sikerült megnyitni a fiókodat. Ellenőrizd az internetkapcsolatot, és próbáld újra.",
  "onboarding.name.error.save":
    "Nem sikerült menteni a nevedet. Ellenőrizd az internetkapcsolatot, és próbáld újra.",
  "onboarding.name.placeholder": "A neved",
  "onboarding.name.title": "Hogyan szólítsunk?",
  "onboarding.next": "Tovább",
  "onboarding.notifications.description":
    "A Vesk szól, ha valaki ír neked, és ha elkészült valamivel, amit kértél.",
  "onboarding.notifications.title": "Ne maradj le semmiről",
  "onboarding.notifications.turn_on": "Értesítések bekapcsolása",
  "onboarding.passkey.add_failed": "Nem sikerült beállítani: {sheet}. Próbáld újra.",
  "onboarding.passkey.added": "{sheet}: beállítva",
  "onboarding.passkey.enable": "{sheet} beállítása",
  "onboarding.passkey.title": "Bejelentkezés kód nélkül",
  "onboarding.passkey.use_sheet": "A(z) {sheet} segítségével csak te jutsz be a fiókodba.",
  "onboarding.passwords.failed": "Nem sikerült menteni a jelszavaidat. Próbáld újra.",
  "onboarding.passwords.from_chrome": "A széfedben őrzi a Chrome-ban mentett belépési adataidat",
  "onboarding.passwords.from_export": "A széfedben őrzi a böngészőből exportált belépési adatokat",
  "onboarding.passwords.imported": "Importálva",
  "onboarding.passwords.invalid": "Ez nem jelszófájl. Válassz egy legfeljebb 10 MB-os CSV-exportot.",
  "onboarding.passwords.partly_saved": {
    zero: "{count} belépési adat mentve. A többihez próbáld újra.",
    one: "{count} belépési adat mentve. A többihez próbáld újra.",
    other: "{count} belépési adat mentve. A többihez próbáld újra.",
  },
  "onboarding.passwords.saved": {
    zero: "Már a széfedben van",
    one: "{count} belépési adat mentve a széfedbe",
    other: "{count} belépési adat mentve a széfedbe",
  },
  "onboarding.progress": "Előrehaladás",
};
