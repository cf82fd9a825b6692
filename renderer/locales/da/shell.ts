/*
 * Danish text for the frame around the app's content: banners at the top level, system
 * notifications with inline replies, the sidebar and the workspace switcher.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

/**
 * The notification banners separate states that need different action: not yet enabled, denied in
 * the computer's settings, waiting for an answer, and unable to check. For replies, reply_failed
 * states that nothing was sent, while may_not_be_sent leaves the outcome open, so the two are not
 * interchangeable. The summary line joins its slots with a colon, as in "Gruppe: Hej".
 */
export const shell: TranslationOf<typeof english, "da"> = {
  "app.banner.lost_work": "Vesk lukkede, før alt var gemt. Tjek det, du lavede sidst.",
  "app.banner.notifications": "Slå notifikationer til, så du hører om nye beskeder.",
  "app.banner.notifications_denied": "Notifikationer for Vesk er slået fra i computerens indstillinger.",
  "app.banner.notifications_enable": "Slå til",
  "app.banner.notifications_error": "Vesk kunne ikke tjekke, om notifikationer er tilladt.",
  "app.banner.notifications_missed": "Du gik glip af en besked, fordi notifikationer er slået fra.",
  "app.banner.notifications_pending": "Venter på svar fra din computer…",
  "app.banner.outdated": "En nyere version af Vesk bruger dataene på denne enhed.",
  "notifications.reply_failed": "Dit svar blev ikke sendt",
  "public_profile.more": "Mere",
  "push.reply.action": "Svar",
  "push.reply.may_not_be_sent": "Dette svar er måske ikke blevet sendt",
  "push.summary.line": "{title}: {message}",
  "sidebar.action.collapse": "Fold sidepanelet sammen",
  "sidebar.action.expand": "Fold sidepanelet ud",
  "workspace.invitation.notification": "Svar på invitationen i Vesk.",
  "workspace.invitation.notification_body": "Åbn Vesk for at se, hvem der inviterer dig.",
  "workspace.invitation.notification_title": "Du er inviteret til et arbejdsområde",
  "workspace.invitation.title": "Du er inviteret til {name}",
  "workspace.personal": "Personligt",
  "workspace.switcher.current": "Arbejdsområder: {name}",
  "workspace.switcher.title": "Arbejdsområder",
  "workspace.switcher.waiting": "Ulæste opdateringer om arbejdsområder",
};
