/*
 * Supplies the German texts for creating a workspace and walking through its setup: name, email
 * address, connectors, default settings, people, a closing summary and the way out. Other
 * workspace.setup entries, including the abilities and categories, live in the workspaces
 * catalogue, so look in both before adding or renaming one. Several messages tell the person that
 * the workspace already exists even though a later step did not finish.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaceSetup as english } from "@/renderer/locales/en/workspace-setup";

/**
 * In the stop dialog the keys run against the German words: the question is whether to abort, so
 * stop.cancel means "Weiter einrichten" and stop.confirm means "Einrichtung abbrechen".
 * Translating cancel as "Abbrechen" would give both buttons the same apparent meaning. The
 * email_detail text quotes „Konnektoren“, the wording of workspace.setup.connectors, so change
 * both together. "Noch niemand" refers to people and "Noch keine" to things. All forms of
 * tools_chosen match because "ausgewählt" does not inflect: 0, 1 and 3 give "0 ausgewählt", "1
 * ausgewählt" and "3 ausgewählt".
 */
export const workspaceSetup: TranslationOf<typeof english, "de"> = {
  "workspace.invitation.joined": "Du bist beigetreten",
  "workspace.invitation.open_failed":
    "Der Arbeitsbereich konnte nicht geöffnet werden. Versuch es noch einmal.",
  "workspace.new.create_failed":
    "Dein Arbeitsbereich wurde nicht erstellt. Prüfe seinen Namen, deine E-Mail-Adresse und deine Verbindung und versuch es noch einmal.",
  "workspace.new.email_detail":
    "Vesk sendet von dieser Adresse, solange du keine andere wählst. Es kann ein Postfach sein, das du verbunden hast, und unter „Konnektoren“ kannst du weitere hinzufügen.",
  "workspace.new.email_title": "Welche E-Mail-Adresse verwendest du für die Arbeit?",
  "workspace.new.name_placeholder": "Deine Firma oder dein Team",
  "workspace.new.name_title": "Gib deinem Arbeitsbereich einen Namen",
  "workspace.new.picture_save_failed": "Das Bild wurde nicht gespeichert. Versuch es noch einmal.",
  "workspace.new.picture_unusable": "Dieses Bild lässt sich nicht verwenden. Wähle ein anderes.",
  "workspace.new.sender_unavailable":
    "Dein Arbeitsbereich ist bereit, aber eine Standardadresse zum Senden ist noch nicht möglich.",
  "workspace.onboarding.tools.done": "Arbeitsbereich öffnen",
  "workspace.onboarding.tools.stay": "Was du hier verbindest, bleibt in {name}.",
  "workspace.onboarding.tools.title": "Deine Arbeitstools verbinden",
  "workspace.setup.cancel": "Einrichtung abbrechen",
  "workspace.setup.catalog.failed": "Weitere Konnektoren konnten nicht geladen werden.",
  "workspace.setup.code.title": "Vesk Code",
  "workspace.setup.connectors": "Konnektoren",
  "workspace.setup.defaults_step.detail":
    "Neue Chats in {name} beginnen mit diesen Einstellungen. Alle können sie in jedem Chat ändern.",
  "workspace.setup.defaults_step.save_failed":
    "Die Standardeinstellungen wurden nicht gespeichert. Versuch es noch einmal.",
  "workspace.setup.defaults_step.title": "Was darf Vesk in Chats verwenden?",
  "workspace.setup.memory": "Vesk-Gedächtnis",
  "workspace.setup.memory.description":
    "Was Vesk sich über den Arbeitsbereich merkt – für alle Mitglieder. Das persönliche Gedächtnis bleibt jeder Person selbst vorbehalten.",
  "workspace.setup.models.coding": "Modell zum Programmieren",
  "workspace.setup.models.coding_detail": "Für Code-Reviews und Pull Requests",
  "workspace.setup.people.detail": "Lade Personen über ihren Benutzernamen ein oder teile deinen Link.",
  "workspace.setup.resume.failed": "Dein Arbeitsbereich konnte nicht geladen werden. Versuch es noch einmal.",
  "workspace.setup.review.connect": "Abschließen und Konten verbinden",
  "workspace.setup.review.minimal": "Standardmäßig wird nichts geteilt",
  "workspace.setup.review.nobody": "Noch niemand",
  "workspace.setup.review.none": "Noch keine",
  "workspace.setup.review.open": "Arbeitsbereich öffnen",
  "workspace.setup.review.people": "Eingeladene Personen",
  "workspace.setup.review.personalized": "Standardmäßig wird einiges geteilt",
  "workspace.setup.review.preview": "Ausgewählte Tools",
  "workspace.setup.review.sharing": "Persönliche Daten",
  "workspace.setup.review.title": "{name} überprüfen",
  "workspace.setup.review.tools": "Werkzeuge",
  "workspace.setup.review.tools_chosen": {
    zero: "{count} ausgewählt",
    one: "{count} ausgewählt",
    other: "{count} ausgewählt",
  },
  "workspace.setup.stop.cancel": "Weiter einrichten",
  "workspace.setup.stop.confirm": "Einrichtung abbrechen",
  "workspace.setup.stop.description":
    "{name} wurde schon erstellt. Du kannst die Einrichtung in den Einstellungen des Arbeitsbereichs abschließen.",
  "workspace.setup.stop.title": "Einrichtung von {name} abbrechen?",
  "workspace.setup.tools.enabled": "Ausgewählt: {names}",
  "workspace.setup.vesk.title": "Was kann Vesk hier tun?",
};
