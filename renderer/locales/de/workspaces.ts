/*
 * Holds the German texts for running a workspace once it exists: membership, roles, invitations,
 * shared accounts, default permissions, appearance, leaving and deleting. It also carries the
 * setup texts for abilities, categories and memory. The same rules recur in several entries and
 * must stay consistent: shared accounts are read in chats where everyone is a member, admins
 * choose the defaults while people can change their own sharing in each chat, and an owner hands
 * over ownership before leaving. Failure messages tend to state what still holds, such as an
 * account that remains shared.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaces as english } from "@/renderer/locales/en/workspaces";

/**
 * German has two plural forms and counts zero with the plural, so person_count gives "0 Personen",
 * "1 Person" and "2 Personen". In "{app}-Konto" the hyphen joins the inserted name to the noun, as
 * in "Slack-Konto". The phrase "die Rolle {role}" lets role labels such as "Mitglied" stand
 * uninflected. The quoted „Personen“ and „Mitgliedschaft“ repeat workspace.people.title and
 * workspace.membership.title, so rename them together. The link texts differ by role: admin_link
 * lets a person join after confirming an address, while member_link leads to a request that an
 * admin decides.
 */
export const workspaces: TranslationOf<typeof english, "de"> = {
  "user.name_list.person_count": {
    zero: "{count} Personen",
    one: "{count} Person",
    other: "{count} Personen",
  },
  "workspace.color.detail": "Neue Chats in {name} beginnen damit.",
  "workspace.color.save_failed": "Die Farbe wurde nicht gespeichert. Versuch es noch einmal.",
  "workspace.color.title": "Wähle eine Farbe",
  "workspace.connections.choose": "Wähle das Konto, das du teilen möchtest",
  "workspace.connections.load_failed":
    "Deine {app}-Konten konnten nicht geladen werden. Schalte die App ein, um es noch einmal zu versuchen.",
  "workspace.connections.own_account": "Dein {app}-Konto",
  "workspace.connections.share_failed": "{app} wurde nicht geteilt. Versuch es noch einmal.",
  "workspace.connections.shared_by_member": "Teilt das eigene {app}-Konto",
  "workspace.connections.shared_by_you": "Von dir geteilt",
  "workspace.connections.stop_all": "Nicht mehr teilen",
  "workspace.connections.stop_all_description":
    "In {name} liest Vesk dann von keinem Mitglied mehr das {app}-Konto. Die Konten bleiben verbunden.",
  "workspace.connections.stop_all_title": "Die {app}-Konten aller Mitglieder nicht mehr teilen?",
  "workspace.connections.stop_failed": "{app} wird weiterhin geteilt. Versuch es noch einmal.",
  "workspace.connections.stop_sharing": "Nicht mehr teilen",
  "workspace.defaults.calendar_detail": "Sieht, wann du Zeit hast",
  "workspace.defaults.email_detail": "Findet, was in deinen E-Mails steht",
  "workspace.defaults.location_detail": "Weiß, wo du bist, wenn das hilft",
  "workspace.delete.confirm_title": "{name} löschen?",
  "workspace.delete.description":
    "Alle verlieren diesen Arbeitsbereich und alle seine Chats. Das lässt sich nicht rückgängig machen.",
  "workspace.delete.detail": "Für alle, mit allen Chats",
  "workspace.delete.title": "Arbeitsbereich löschen",
  "workspace.event.approve": "Genehmigen",
  "workspace.former_member": "Ehemaliges Mitglied",
  "workspace.invite.title": "Personen zu {name} einladen",
  "workspace.leave.confirm_title": "{name} verlassen?",
  "workspace.leave.description":
    "Du verlierst diesen Arbeitsbereich und alle seine Chats, bis dich jemand wieder einlädt.",
  "workspace.leave.detail": "Du verlierst auch seine Chats",
  "workspace.leave.title": "Arbeitsbereich verlassen",
  "workspace.link.answer_failed": "Deine Antwort wurde nicht gesendet. Versuch es noch einmal.",
  "workspace.link.links_unavailable":
    "Links sind gerade nicht verfügbar. Lade Personen stattdessen über ihren Benutzernamen ein.",
  "workspace.link.make_failed": "Der Link konnte nicht erstellt werden. Versuch es noch einmal.",
  "workspace.link.requests_title": "Möchten beitreten",
  "workspace.link.title": "Einladungslink",
  "workspace.membership.failed":
    "Du bist noch im Arbeitsbereich. Prüfe deine Verbindung und versuch es noch einmal.",
  "workspace.membership.title": "Mitgliedschaft",
  "workspace.membership.unavailable": "Du bist nicht mehr in diesem Arbeitsbereich",
  "workspace.membership.unavailable_detail":
    "Jemand hat dich entfernt, oder der Arbeitsbereich wurde gelöscht. Deinen persönlichen Bereich gibt es weiterhin.",
  "workspace.new.title": "Neuer Arbeitsbereich",
  "workspace.people.admin_detail":
    "Admins laden Personen ein, entfernen sie und ändern die Einstellungen und Verbindungen des Arbeitsbereichs.",
  "workspace.people.admin_link":
    "Wer ihn hat, die eigene E-Mail-Adresse bestätigt und sich ansieht, was geteilt wird, kann beitreten.",
  "workspace.people.cancel_detail":
    "Die Person kann sie dann nicht mehr annehmen. Du kannst sie später wieder einladen.",
  "workspace.people.cancel_invitation": "Einladung zurückziehen",
  "workspace.people.cancel_title": "Einladung an {name} zurückziehen?",
  "workspace.people.change_failed": "Die Mitgliedschaft wurde nicht geändert. Versuch es noch einmal.",
  "workspace.people.confirm": "Bestätigen",
  "workspace.people.domain_join": "Beitritt mit Firmen-E-Mail",
  "workspace.people.domain_join_detail": "Wer eine E-Mail-Adresse deiner Firma hat, kann selbst beitreten",
  "workspace.people.email_invites": "Per E-Mail einladen",
  "workspace.people.email_invites_detail": "Sende Einladungen an Firmenadressen",
  "workspace.people.existing": "Die Person ist schon Mitglied oder hat eine Einladung.",
  "workspace.people.invited": "Eingeladen",
  "workspace.people.make_admin": "Zum Admin machen",
  "workspace.people.make_member": "Zum Mitglied machen",
  "workspace.people.manage": "{name} verwalten",
  "workspace.people.member_detail":
    "Die Person bleibt im Arbeitsbereich, kann aber Personen und Einstellungen nicht mehr verwalten.",
  "workspace.people.member_link": "Wer ihn hat, kann um Beitritt bitten. Ein Admin entscheidet dann.",
  "workspace.people.members": "Mitglieder",
  "workspace.people.more_ways": "Weitere Wege zum Einladen",
  "workspace.people.owner_help":
    "Um den Arbeitsbereich zu verlassen, übergib ihn zuerst einem anderen Mitglied, und zwar in dessen Menü. Wer die Einladung noch nicht angenommen hat, kann ihn nicht übernehmen.",
  "workspace.people.pending": "Eingeladen",
  "workspace.people.remove_detail":
    "Die Person verliert den Arbeitsbereich und alle seine Chats. Was sie geschrieben hat, bleibt, und du kannst sie später wieder einladen.",
  "workspace.people.remove_title": "{name} aus diesem Arbeitsbereich entfernen?",
  "workspace.people.role_title": "{name} die Rolle {role} zuweisen?",
  "workspace.people.shares_end": "Konten, die dann nicht mehr geteilt werden: {apps}.",
  "workspace.people.title": "Personen",
  "workspace.people.transfer": "Inhaberschaft übertragen",
  "workspace.people.transfer_detail":
    "Die Person übernimmt die Inhaberschaft und du bleibst Admin. Du kannst den Arbeitsbereich dann unter „Mitgliedschaft“ verlassen.",
  "workspace.people.transfer_leave": "Zum Verlassen die Inhaberschaft übertragen",
  "workspace.people.transfer_leave_detail":
    "Wähle unter „Personen“, wer die Inhaberschaft übernimmt. Danach kannst du den Arbeitsbereich verlassen. Oder lösche ihn weiter unten.",
  "workspace.people.transfer_title": "Inhaberschaft an {name} übertragen?",
  "workspace.people.username": "Über Benutzernamen einladen",
  "workspace.people.username_not_found": "Niemand auf Vesk hat diesen Benutzernamen.",
  "workspace.people.username_placeholder": "@username",
  "workspace.role.admin": "Admin",
  "workspace.role.member": "Mitglied",
  "workspace.role.owner": "Inhaber",
  "workspace.settings.capabilities": "Fähigkeiten",
  "workspace.settings.color": "Farbe neuer Chats",
  "workspace.settings.default_permissions": "Standardfreigaben",
  "workspace.settings.default_sender": "E-Mails senden von",
  "workspace.settings.default_sender_hint":
    "Vesk schreibt in den Chats des Arbeitsbereichs von dieser Adresse.",
  "workspace.settings.default_sender_save_failed":
    "Die Adresse wurde nicht geändert. Versuch es noch einmal.",
  "workspace.settings.defaults_admin":
    "Was Mitglieder mit Vesk teilen, solange sie nichts anderes wählen. Alle können das für sich selbst in jedem Chat ändern.",
  "workspace.settings.defaults_failed":
    "Die Standardfreigaben wurden nicht gespeichert. Versuch es noch einmal.",
  "workspace.settings.defaults_intro":
    "Sie gelten, wenn jemand einen Chat mit anderen Mitgliedern von {name} beginnt oder einem beitritt. Bestehende Freigaben bleiben, wie sie sind.",
  "workspace.settings.defaults_member":
    "Admins wählen diese aus. Was du teilst, kannst du in jedem Chat ändern.",
  "workspace.settings.name_save_failed": "Der Name wurde nicht gespeichert. Versuch es noch einmal.",
  "workspace.settings.personal_data": "Persönliche Daten",
  "workspace.settings.picture_change": "Bild ändern",
  "workspace.settings.picture_load_failed": "Dieses Bild lässt sich nicht öffnen",
  "workspace.settings.picture_save_failed": "Das Bild wurde nicht gespeichert. Versuch es noch einmal.",
  "workspace.settings.picture_upload": "Bild hinzufügen",
  "workspace.settings.share_admin":
    "Wähle, welche {app}-Konten du mit {name} teilen möchtest. Vesk liest sie dort in Chats, in denen alle Mitglied sind.",
  "workspace.settings.share_member":
    "Admins wählen, welche {app}-Konten geteilt werden. In {name} liest Vesk sie in Chats, in denen alle Mitglied sind.",
  "workspace.settings.shared_accounts_admin":
    "Vesk liest diese Konten in Chats von {name}, in denen alle Mitglied sind. Handeln kann es darüber noch nicht.",
  "workspace.settings.shared_accounts_failed": "Das Konto wird weiterhin geteilt. Versuch es noch einmal.",
  "workspace.settings.workspace_name": "Name des Arbeitsbereichs",
  "workspace.setup.abilities.decisions": "Entscheidungen festhalten",
  "workspace.setup.abilities.decisions_detail": "Sich merken, was entschieden wurde und warum",
  "workspace.setup.abilities.documents": "Aus deinen Dokumenten antworten",
  "workspace.setup.abilities.documents_detail":
    "Fragen anhand der geteilten Dateien beantworten, die du auswählst",
  "workspace.setup.abilities.follow_up": "Meetings nachbereiten",
  "workspace.setup.abilities.follow_up_detail":
    "Die Aufgaben im Blick behalten, die in jedem Meeting vereinbart werden",
  "workspace.setup.abilities.notion_save": "In Notion speichern",
  "workspace.setup.abilities.notion_save_detail":
    "Was das Team weiß, in die Seiten zurückschreiben, die du auswählst",
  "workspace.setup.abilities.prs": "Pull Requests erstellen",
  "workspace.setup.abilities.reviews": "Code prüfen",
  "workspace.setup.abilities.reviews_detail":
    "Die Repositorys lesen, die du auswählst, und ihre Pull Requests prüfen",
  "workspace.setup.abilities.spend": "Ausgaben verstehen",
  "workspace.setup.abilities.spend_detail":
    "Ausgaben und Transaktionen lesen, ohne etwas zu bezahlen oder zu genehmigen",
  "workspace.setup.abilities.tasks": "Issues betreuen",
  "workspace.setup.abilities.tasks_detail": "Issues erstellen und aktualisieren, sobald jemand zustimmt",
  "workspace.setup.abilities.transcripts": "Transkripte aufbewahren",
  "workspace.setup.abilities.transcripts_detail":
    "Die Meeting-Transkripte aufbewahren, die im Arbeitsbereich geteilt werden",
  "workspace.setup.category.coding": "Programmieren",
  "workspace.setup.category.coding_detail":
    "Die Tools und Modelle, die dein Arbeitsbereich für Code-Reviews, Pull Requests und Projektarbeit verwendet.",
  "workspace.setup.category.communication": "Kommunikation",
  "workspace.setup.category.communication_detail": "Tools für Unterhaltungen, Termine und Kontakte.",
  "workspace.setup.category.data": "Daten",
  "workspace.setup.category.data_detail": "Die Dateien, Dokumente und Datenquellen deines Arbeitsbereichs.",
  "workspace.setup.category.finance": "Finanzen",
  "workspace.setup.category.finance_detail": "Tools für das, was deine Firma ausgibt und einnimmt.",
  "workspace.setup.category.knowledge": "Wissen",
  "workspace.setup.code.pr_permissions": "Mitglieder können Vesk Pull Requests erstellen lassen",
  "workspace.setup.connector.coming_soon": "Demnächst",
  "workspace.setup.connector.detail":
    "Vesk verwendet es, wenn jemand in einem Chat des Arbeitsbereichs darum bittet",
  "workspace.setup.connector.use": "{name} in den Chats des Arbeitsbereichs verwenden",
  "workspace.setup.connector.via": "Über dein {name}-Konto",
  "workspace.setup.knowledge_detail":
    "Tools für das, was das Team weiß: Notizen, Meetings, Aufgaben und Entscheidungen.",
  "workspace.setup.memory.learn": "Lernen, wie das Team arbeitet",
  "workspace.setup.memory.learn_detail":
    "Projekte, Personen und Gewohnheiten aus Chats kennenlernen, in denen alle Mitglied sind",
  "workspace.setup.memory.retention": "Wählen, wie lange Vesk sich etwas merkt",
  "workspace.setup.memory.retention_detail":
    "Festlegen, wie lange Vesk behält, was es über den Arbeitsbereich lernt",
  "workspace.setup.memory.review": "Prüfen, was Vesk sich merkt",
  "workspace.setup.memory.review_detail": "Ansehen, korrigieren oder entfernen",
  "workspace.setup.models.automatic": "Vesk wählt",
  "workspace.setup.shareable.drive": "In den Chats des Arbeitsbereichs liest Vesk geteilte Dateien",
  "workspace.setup.shareable.granola": "In den Chats des Arbeitsbereichs liest Vesk Meeting-Notizen",
  "workspace.setup.shareable.notion": "In den Chats des Arbeitsbereichs liest Vesk Notion-Seiten",
  "workspace.setup.shareable.slack": "In den Chats des Arbeitsbereichs liest Vesk Slack-Unterhaltungen",
  "workspace.shared.title": "Mit dem Arbeitsbereich geteilt",
  "workspace.title": "Arbeitsbereich",
};
