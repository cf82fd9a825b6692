import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { links as english } from "@/renderer/locales/en/links";

export const links: TranslationOf<typeof english, "sv"> = {
  "invitation.action.close": "Stäng",
  "invitation.member_count": {
    zero: "Med {count} medlemmar",
    one: "Med {count} medlem",
    other: "Med {count} medlemmar",
  },
  "invitation.title": "Gå med i {title}",
  "invitation.with_names": "Med {names}",
  "invitation.with_names_more": {
    zero: "Med {names}",
    one: "Med {names} och {count} till",
    other: "Med {names} och {count} till",
  },
  "links.app_unavailable": "Den här appen finns inte i någon av dina chattar",
  "public_profile.unavailable_message": "Kontrollera länken och internetanslutningen och försök igen.",
  "public_profile.unavailable_title": "Det gick inte att öppna profilen",
  "workspace.invitation.accept": "Gå med i arbetsytan",
  "workspace.invitation.ask_admin":
    "Den kan ha upphört att gälla. Försök igen, eller be en administratör för arbetsytan om en ny.",
  "workspace.invitation.code": "Kod",
  "workspace.invitation.failed": "Det gick inte att skicka koden. Försök igen.",
  "workspace.invitation.join_channels": "Gå med i chattar",
  "workspace.invitation.unavailable": "Det gick inte att öppna inbjudan",
  "workspace.join.close_failed": "Det gick inte att stänga sidan. Försök igen.",
  "workspace.join.failed": "Det fungerade inte. Försök igen.",
  "workspace.join.request_sent": "Förfrågan har skickats",
  "workspace.join.title": "Gå med i {name}",
  "workspace.link.ask_to_join": "Be om att få gå med",
  "workspace.link.open_failed": "Det gick inte att öppna arbetsytan",
  "workspace.link.request_detail": "Du är med så fort en administratör för arbetsytan säger ja.",
  "workspace.onboarding.code.failed": "Koden fungerade inte. Kontrollera den och försök igen.",
  "workspace.onboarding.code.hint": "Vi skickar en kod till {email}.",
  "workspace.onboarding.code.send": "Skicka kod",
  "workspace.onboarding.code.send_failed": "Det gick inte att skicka koden. Försök igen.",
  "workspace.onboarding.email.label": "Jobbmejl",
  "workspace.onboarding.email.other": "En annan mejladress",
  "workspace.onboarding.email.title": "Din mejladress för {name}",
  "workspace.onboarding.email.verify_failed": "Det gick inte att bekräfta din mejladress. Försök igen.",
};
