import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

export const shell: TranslationOf<typeof english, "sv"> = {
  "app.banner.lost_work": "Vesk stängdes innan allt var sparat. Kontrollera det du gjorde sist.",
  "app.banner.notifications": "Slå på notiser så får du veta när det kommer nya meddelanden.",
  "app.banner.notifications_denied": "Notiser för Vesk är avstängda i datorns inställningar.",
  "app.banner.notifications_enable": "Slå på",
  "app.banner.notifications_error": "Det gick inte att kontrollera om Vesk får skicka notiser.",
  "app.banner.notifications_missed": "Du missade ett meddelande eftersom notiser är avstängda.",
  "app.banner.notifications_pending": "Väntar på svar från datorn…",
  "app.banner.outdated": "En nyare version av Vesk använder dina data på den här enheten.",
  "notifications.reply_failed": "Ditt svar skickades inte",
  "public_profile.more": "Mer",
  "push.reply.action": "Svara",
  "push.reply.may_not_be_sent": "Det är inte säkert att svaret skickades",
  "push.summary.line": "{title}: {message}",
  "sidebar.action.collapse": "Fäll ihop sidofältet",
  "sidebar.action.expand": "Fäll ut sidofältet",
  "workspace.invitation.notification": "Svara på inbjudan i Vesk.",
  "workspace.invitation.notification_body": "Öppna Vesk och se vem som bjuder in dig.",
  "workspace.invitation.notification_title": "Du är inbjuden till en arbetsyta",
  "workspace.invitation.title": "Du är inbjuden till {name}",
  "workspace.personal": "Personligt",
  "workspace.switcher.current": "Arbetsytor: {name}",
  "workspace.switcher.title": "Arbetsytor",
  "workspace.switcher.waiting": "Olästa nyheter i arbetsytor",
};
