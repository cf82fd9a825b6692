/*
 * Supplies the Dutch wording for the app's frame: banners, notifications, the sidebar and the
 * workspace switcher. The notification banners cover separate situations, including permission not
 * yet given, waiting for the computer's answer, refused in the system settings, and a check that
 * failed. Like its sibling catalogues it holds data alone and is typed against the English `shell`
 * keys.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

/**
 * Two reply texts differ in certainty: `notifications.reply_failed` states that the reply was not
 * sent, while `push.reply.may_not_be_sent` says it may not have been. Merging them would claim
 * more than is known in the second case. `push.summary.line` joins two slots, so a title "Team"
 * and a message "Hallo" give "Team: Hallo"; keep both slots and their order.
 */
export const shell: TranslationOf<typeof english, "nl"> = {
  "app.banner.lost_work":
    "Vesk is gesloten voordat alles was opgeslagen. Kijk na wat je het laatst hebt gedaan.",
  "app.banner.notifications": "Schakel meldingen in, dan hoor je het als er nieuwe berichten zijn.",
  "app.banner.notifications_denied": "Meldingen van Vesk staan uit in de instellingen van je computer.",
  "app.banner.notifications_enable": "Inschakelen",
  "app.banner.notifications_error": "Er kon niet worden gecontroleerd of Vesk je meldingen mag sturen.",
  "app.banner.notifications_missed": "Je hebt een bericht gemist omdat meldingen uitstaan.",
  "app.banner.notifications_pending": "Wachten op antwoord van je computer…",
  "app.banner.outdated": "Een nieuwere versie van Vesk gebruikt de gegevens op dit apparaat.",
  "notifications.reply_failed": "Je antwoord is niet verstuurd",
  "public_profile.more": "Meer",
  "push.reply.action": "Antwoorden",
  "push.reply.may_not_be_sent": "Dit antwoord is misschien niet verstuurd",
  "push.summary.line": "{title}: {message}",
  "sidebar.action.collapse": "Navigatiekolom inklappen",
  "sidebar.action.expand": "Navigatiekolom uitklappen",
  "workspace.invitation.notification": "Beantwoord de uitnodiging in Vesk.",
  "workspace.invitation.notification_body": "Open Vesk om te zien wie je uitnodigt.",
  "workspace.invitation.notification_title": "Je bent uitgenodigd voor een werkruimte",
  "workspace.invitation.title": "Je bent uitgenodigd voor {name}",
  "workspace.personal": "Persoonlijk",
  "workspace.switcher.current": "Werkruimtes: {name}",
  "workspace.switcher.title": "Werkruimtes",
  "workspace.switcher.waiting": "Ongelezen updates van werkruimtes",
};
