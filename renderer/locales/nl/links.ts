/*
 * Covers the Dutch text for what a link can open: a chat invitation, a public profile, an app or a
 * workspace. For a workspace, the user may join directly or ask an administrator, and may first
 * have to confirm a work email address with a code. Failures are worded per step, so the user can
 * tell which one to repeat.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { links as english } from "@/renderer/locales/en/links";

/**
 * with_names_more counts the people beyond those in {names}: 0 leaves the tail off and gives just
 * "Met {names}", while 2 adds "en nog 2". member_count has no such special case and prints "Met 0
 * leden". code.failed means the entered code was not accepted, and code.send_failed that no code
 * could be sent, so the two are not interchangeable.
 */
export const links: TranslationOf<typeof english, "nl"> = {
  "invitation.action.close": "Sluiten",
  "invitation.member_count": {
    zero: "Met {count} leden",
    one: "Met {count} lid",
    other: "Met {count} leden",
  },
  "invitation.title": "Deelnemen aan {title}",
  "invitation.with_names": "Met {names}",
  "invitation.with_names_more": {
    zero: "Met {names}",
    one: "Met {names} en nog {count}",
    other: "Met {names} en nog {count}",
  },
  "links.app_unavailable": "Deze app staat in geen van je chats",
  "public_profile.unavailable_message": "Controleer de link en je verbinding en probeer het opnieuw.",
  "public_profile.unavailable_title": "Dit profiel kon niet worden geopend",
  "workspace.invitation.accept": "Lid worden van werkruimte",
  "workspace.invitation.ask_admin":
    "De uitnodiging is misschien verlopen. Probeer het opnieuw of vraag een beheerder van de werkruimte om een nieuwe.",
  "workspace.invitation.code": "Code",
  "workspace.invitation.failed": "De code kon niet worden verstuurd. Probeer het opnieuw.",
  "workspace.invitation.join_channels": "Deelnemen aan chats",
  "workspace.invitation.unavailable": "Deze uitnodiging kon niet worden geopend",
  "workspace.join.close_failed": "Deze pagina kon niet worden gesloten. Probeer het opnieuw.",
  "workspace.join.failed": "Dat is niet gelukt. Probeer het opnieuw.",
  "workspace.join.request_sent": "Verzoek verstuurd",
  "workspace.join.title": "Lid worden van {name}",
  "workspace.link.ask_to_join": "Vragen om lid te worden",
  "workspace.link.open_failed": "Deze werkruimte kon niet worden geopend",
  "workspace.link.request_detail": "Je bent lid zodra een beheerder van de werkruimte ja zegt.",
  "workspace.onboarding.code.failed": "Die code werkte niet. Controleer de code en probeer het opnieuw.",
  "workspace.onboarding.code.hint": "We sturen een code naar {email}.",
  "workspace.onboarding.code.send": "Code versturen",
  "workspace.onboarding.code.send_failed": "De code kon niet worden verstuurd. Probeer het opnieuw.",
  "workspace.onboarding.email.label": "E-mailadres van je werk",
  "workspace.onboarding.email.other": "Ander e-mailadres",
  "workspace.onboarding.email.title": "Je e-mailadres voor {name}",
  "workspace.onboarding.email.verify_failed":
    "Je e-mailadres kon niet worden bevestigd. Probeer het opnieuw.",
};
