/*
 * Contains the German wording for setting up a new account: name, photo, notifications, passkey,
 * connected sources, saved passwords and a prompt that brings over what another assistant knows.
 * Mail connection has its own texts. They keep a failed connection apart from a mailbox that is
 * connected while the account isn't ready yet, because the user has different things to check. A
 * further text covers a connection that lacks permission to search mail and asks the user to
 * connect again and allow it.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { onboarding as english } from "@/renderer/locales/en/onboarding";

/**
 * Some zero forms change the meaning and not just the number. Zero saved logins reads "Schon in
 * deinem Tresor", so nothing new is presented as already stored, while 1 gives "1 Zugang in deinem
 * Tresor gespeichert". Zero further connections reads "Mehr", while 3 gives "3 weitere". {sheet}
 * opens several sentences, so its value must be able to start one. Many connection descriptions
 * begin with a verb such as "Findet" or "Liest" and leave the subject out, so they need a heading
 * or context beside them. The CSV limit of 10 MB is fixed text.
 */
export const onboarding: TranslationOf<typeof english, "de"> = {
  "assistant_import.action.continue": "Weiter",
  "assistant_import.action.copy_again": "Noch einmal kopieren",
  "assistant_import.action.copy_prompt": "Prompt kopieren",
  "assistant_import.confirmation.description":
    "Füge den Prompt bei deinem Assistenten ein. Was er über dich weiß, kommt dann von selbst zu Vesk.",
  "assistant_import.confirmation.title": "Kopiert",
  "assistant_import.copied": "Kopiert",
  "assistant_import.description":
    "Kopiere einen Prompt für den Assistenten, den du bisher verwendet hast, und Vesk startet mit dem, was er über dich weiß.",
  "assistant_import.error.unavailable": "Der Prompt konnte nicht kopiert werden. Versuch es noch einmal.",
  "assistant_import.status.expired": "Dieser Prompt ist abgelaufen. Kopiere einen neuen.",
  "assistant_import.status.received": "Vesk hat dich kennengelernt",
  "assistant_import.title": "Bring mit, was dein Assistent weiß",
  "connectors.status.connected": "Verbunden",
  "finance.accounts.error.pending": "Wird noch verbunden. Es erscheint bald hier.",
  "gmail.accounts.main_thread_unavailable": "Vesk ist noch nicht bereit. Versuch es gleich noch einmal.",
  "gmail.connect.error":
    "Gmail konnte nicht verbunden werden. Prüfe deine Verbindung und versuch es noch einmal.",
  "gmail.onboarding.action.connect_gmail": "Gmail verbinden",
  "gmail.onboarding.action.connect_icloud": "iCloud Mail verbinden",
  "gmail.onboarding.action.connect_outlook": "Outlook verbinden",
  "gmail.onboarding.assistant_description":
    "Vesk findet darin, was du brauchst, behält deine Pläne im Blick und entwirft deine Antworten.",
  "gmail.onboarding.assistant_title": "Lass dir von Vesk bei deinen E-Mails helfen",
  "gmail.onboarding.permissions":
    "Vesk darf deine E-Mails noch nicht durchsuchen. Verbinde Gmail noch einmal und erlaube es.",
  "gmail.onboarding.refresh_error":
    "Gmail ist verbunden, aber dein Konto ist noch nicht bereit. Versuch es noch einmal.",
  "mail.connect.error":
    "Dein Postfach konnte nicht verbunden werden. Prüfe deine Verbindung und versuch es noch einmal.",
  "mail.onboarding.refresh_error":
    "Dein Postfach ist verbunden, aber dein Konto ist noch nicht bereit. Versuch es noch einmal.",
  "onboarding.avatar.description": "Damit andere wissen, dass du es bist.",
  "onboarding.avatar.error.save":
    "Dein Foto wurde nicht gespeichert. Prüfe deine Verbindung und versuch es noch einmal.",
  "onboarding.avatar.title": "Füge ein Foto hinzu",
  "onboarding.connections.calendar": "Sieht, wann du Zeit hast, und trägt Termine ein",
  "onboarding.connections.connect_failed": "Konnte nicht verbunden werden. Versuch es noch einmal.",
  "onboarding.connections.contacts": "Vesk bekommt eine Kopie deiner Kontakte und weiß, wen du meinst",
  "onboarding.connections.description":
    "Je mehr Vesk sehen kann, desto mehr kann es tun. Du kannst das jederzeit ändern.",
  "onboarding.connections.files": "Findet und liest deine Dokumente",
  "onboarding.connections.messages":
    "Sieht, wem du schreibst, findet, was geschrieben wurde, und schreibt Nachrichten für dich",
  "onboarding.connections.more": { zero: "Mehr", one: "{count} weitere", other: "{count} weitere" },
  "onboarding.connections.notes": "Findet Notizen und legt neue an",
  "onboarding.connections.reminders": "Liest deine Listen und hält sie aktuell",
  "onboarding.connections.screen": "Sieht, was du gerade siehst, und hilft dir dabei",
  "onboarding.connections.skip": "Überspringen",
  "onboarding.connections.title": "Was darf Vesk verwenden?",
  "onboarding.error.complete": "Das hat nicht geklappt. Versuch es noch einmal.",
  "onboarding.error.load":
    "Vesk konnte dein Konto nicht öffnen. Prüfe deine Verbindung und versuch es noch einmal.",
  "onboarding.name.error.save":
    "Dein Name wurde nicht gespeichert. Prüfe deine Verbindung und versuch es noch einmal.",
  "onboarding.name.placeholder": "Dein Name",
  "onboarding.name.title": "Wie sollen wir dich nennen?",
  "onboarding.next": "Weiter",
  "onboarding.notifications.description":
    "Vesk sagt dir, wenn jemand schreibt und wenn es etwas für dich erledigt hat.",
  "onboarding.notifications.title": "Verpass nichts",
  "onboarding.notifications.turn_on": "Benachrichtigungen einschalten",
  "onboarding.passkey.add_failed": "{sheet} konnte nicht eingerichtet werden. Versuch es noch einmal.",
  "onboarding.passkey.added": "{sheet} ist eingerichtet",
  "onboarding.passkey.enable": "{sheet} einrichten",
  "onboarding.passkey.title": "Ohne Code anmelden",
  "onboarding.passkey.use_sheet": "Mit {sheet} kommst nur du in dein Konto.",
  "onboarding.passwords.failed": "Deine Passwörter wurden nicht gespeichert. Versuch es noch einmal.",
  "onboarding.passwords.from_chrome": "Bewahrt deine Zugänge aus Chrome in deinem Tresor auf",
  "onboarding.passwords.from_export": "Bewahrt die exportierten Zugänge eines Browsers in deinem Tresor auf",
  "onboarding.passwords.imported": "Importiert",
  "onboarding.passwords.invalid": "Das ist keine Passwortdatei. Wähle einen CSV-Export mit bis zu 10 MB.",
  "onboarding.passwords.partly_saved": {
    zero: "{count} Anmeldedaten gespeichert. Versuch es mit den restlichen noch einmal.",
    one: "{count} Zugang gespeichert. Versuch es für die übrigen noch einmal.",
    other: "{count} Zugänge gespeichert. Versuch es für die übrigen noch einmal.",
  },
  "onboarding.passwords.saved": {
    zero: "Schon in deinem Tresor",
    one: "{count} Zugang in deinem Tresor gespeichert",
    other: "{count} Zugänge in deinem Tresor gespeichert",
  },
  "onboarding.progress": "Fortschritt",
};
