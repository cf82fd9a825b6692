/*
 * Holds German wording for pages reached through a link: invitations, public profiles and joining
 * a workspace. For a workspace the texts cover accepting an invitation, asking to join and waiting
 * for an admin, and confirming a work email address with a code. Sending the code, checking it and
 * verifying the address have failure texts of their own.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { links as english } from "@/renderer/locales/en/links";

/**
 * Counts follow "Mit" and therefore stand in the dative: 1 gives "Mit 1 Mitglied", 5 gives "Mit 5
 * Mitgliedern". The text with names drops its second half at zero, so nobody reads about 0 further
 * people; with 2 it ends in "und 2 weiteren Personen". Titles put {title} or {name} before
 * "beitreten", as German word order asks. In the text about asking an admin, "sie" points back to
 * "Diese Einladung" in the unavailable title.
 */
export const links: TranslationOf<typeof english, "de"> = {
  "invitation.action.close": "Schließen",
  "invitation.member_count": {
    zero: "Mit {count} Mitgliedern",
    one: "Mit {count} Mitglied",
    other: "Mit {count} Mitgliedern",
  },
  "invitation.title": "{title} beitreten",
  "invitation.with_names": "Mit {names}",
  "invitation.with_names_more": {
    zero: "Mit {names}",
    one: "Mit {names} und {count} weiteren Person",
    other: "Mit {names} und {count} weiteren Personen",
  },
  "links.app_unavailable": "Diese App ist in keinem deiner Chats",
  "public_profile.unavailable_message": "Prüfe den Link und deine Verbindung und versuch es noch einmal.",
  "public_profile.unavailable_title": "Dieses Profil konnte nicht geöffnet werden",
  "workspace.invitation.accept": "Arbeitsbereich beitreten",
  "workspace.invitation.ask_admin":
    "Vielleicht ist sie abgelaufen. Versuch es noch einmal oder bitte einen Admin des Arbeitsbereichs um eine neue.",
  "workspace.invitation.code": "Code",
  "workspace.invitation.failed": "Der Code konnte nicht gesendet werden. Versuch es noch einmal.",
  "workspace.invitation.join_channels": "Chats beitreten",
  "workspace.invitation.unavailable": "Diese Einladung konnte nicht geöffnet werden",
  "workspace.join.close_failed": "Diese Seite konnte nicht geschlossen werden. Versuch es noch einmal.",
  "workspace.join.failed": "Das hat nicht geklappt. Versuch es noch einmal.",
  "workspace.join.request_sent": "Anfrage gesendet",
  "workspace.join.title": "{name} beitreten",
  "workspace.link.ask_to_join": "Beitritt anfragen",
  "workspace.link.open_failed": "Dieser Arbeitsbereich konnte nicht geöffnet werden",
  "workspace.link.request_detail": "Du bist dabei, sobald ein Admin des Arbeitsbereichs zustimmt.",
  "workspace.onboarding.code.failed":
    "Dieser Code hat nicht funktioniert. Prüfe ihn und versuch es noch einmal.",
  "workspace.onboarding.code.hint": "Wir senden einen Code an {email}.",
  "workspace.onboarding.code.send": "Code senden",
  "workspace.onboarding.code.send_failed": "Der Code konnte nicht gesendet werden. Versuch es noch einmal.",
  "workspace.onboarding.email.label": "E-Mail für die Arbeit",
  "workspace.onboarding.email.other": "Andere E-Mail",
  "workspace.onboarding.email.title": "Deine E-Mail-Adresse für {name}",
  "workspace.onboarding.email.verify_failed":
    "Deine E-Mail-Adresse konnte nicht bestätigt werden. Versuch es noch einmal.",
};
