/*
 * Provides the Bokmål text for the frame around the chats: banners, notifications, the sidebar and
 * the workspace switcher. A key's prefix does not tell which module holds it, since
 * workspace.invitation keys also occur in the workspace setup section, so search by the full key
 * before adding one.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

/**
 * The notification banners cover separate states: not yet turned on, waiting for the computer's
 * answer, turned off in its settings, and unable to check. reply_failed states a failure, while
 * may_not_be_sent leaves the outcome open; merging them would claim more than is known. The
 * invitation notification texts carry no name and ask the reader to open the app, whereas
 * workspace.invitation.title does take {name}.
 */
export const shell: TranslationOf<typeof english, "nb"> = {
  "app.banner.lost_work": "Vesk ble lukket før alt var lagret. Sjekk det du gjorde sist.",
  "app.banner.notifications": "Slå på varsler for å få vite om nye meldinger.",
  "app.banner.notifications_denied": "Varsler for Vesk er slått av i innstillingene på datamaskinen.",
  "app.banner.notifications_enable": "Slå på",
  "app.banner.notifications_error": "Kunne ikke sjekke om Vesk har lov til å varsle deg.",
  "app.banner.notifications_missed": "Du gikk glipp av en melding fordi varsler er slått av.",
  "app.banner.notifications_pending": "Venter på svar fra datamaskinen …",
  "app.banner.outdated": "En nyere versjon av Vesk bruker dataene på denne enheten.",
  "notifications.reply_failed": "Kunne ikke sende svaret ditt",
  "public_profile.more": "Mer",
  "push.reply.action": "Svar",
  "push.reply.may_not_be_sent": "Det er ikke sikkert at dette svaret ble sendt",
  "push.summary.line": "{title}: {message}",
  "sidebar.action.collapse": "Skjul sidepanelet",
  "sidebar.action.expand": "Vis sidepanelet",
  "workspace.invitation.notification": "Svar på invitasjonen i Vesk.",
  "workspace.invitation.notification_body": "Åpne Vesk for å se hvem som inviterer deg.",
  "workspace.invitation.notification_title": "Du er invitert til et arbeidsområde",
  "workspace.invitation.title": "Du er invitert til {name}",
  "workspace.personal": "Personlig",
  "workspace.switcher.current": "Arbeidsområder: {name}",
  "workspace.switcher.title": "Arbeidsområder",
  "workspace.switcher.waiting": "Uleste oppdateringer fra arbeidsområder",
};
