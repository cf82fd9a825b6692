/*
 * Carries the Bokmål text for opening links: invitations to chats and workspaces, public profiles,
 * and the e-mail code used on the way into a workspace. Someone without an invitation can ask to
 * join and is told to wait for an administrator.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { links as english } from "@/renderer/locales/en/links";

/**
 * In with_names_more the count is the people left unnamed: 2 gives "Med {names} og 2 til", while
 * zero falls back to the with_names wording. In ask_admin, "Den" refers to the invitation, so the
 * sentence depends on the heading about it coming first. The failure texts separate a code that
 * could not be sent from one that was entered and did not work.
 */
export const links: TranslationOf<typeof english, "nb"> = {
  "invitation.action.close": "Lukk",
  "invitation.member_count": {
    zero: "Med {count} medlemmer",
    one: "Med {count} medlem",
    other: "Med {count} medlemmer",
  },
  "invitation.title": "Bli med i {title}",
  "invitation.with_names": "Med {names}",
  "invitation.with_names_more": {
    zero: "Med {names}",
    one: "Med {names} og {count} til",
    other: "Med {names} og {count} til",
  },
  "links.app_unavailable": "Denne appen er ikke i noen av chattene dine",
  "public_profile.unavailable_message": "Sjekk lenken og nettforbindelsen, og prøv igjen.",
  "public_profile.unavailable_title": "Kunne ikke åpne denne profilen",
  "workspace.invitation.accept": "Bli med i arbeidsområdet",
  "workspace.invitation.ask_admin":
    "Den kan ha utløpt. Prøv igjen, eller be en administrator i arbeidsområdet om en ny.",
  "workspace.invitation.code": "Kode",
  "workspace.invitation.failed": "Kunne ikke sende koden. Prøv igjen.",
  "workspace.invitation.join_channels": "Bli med i chatter",
  "workspace.invitation.unavailable": "Kunne ikke åpne denne invitasjonen",
  "workspace.join.close_failed": "Kunne ikke lukke denne siden. Prøv igjen.",
  "workspace.join.failed": "Det gikk ikke. Prøv igjen.",
  "workspace.join.request_sent": "Forespørselen er sendt",
  "workspace.join.title": "Bli med i {name}",
  "workspace.link.ask_to_join": "Be om å få bli med",
  "workspace.link.open_failed": "Kunne ikke åpne dette arbeidsområdet",
  "workspace.link.request_detail": "Du er inne så snart en administrator i arbeidsområdet sier ja.",
  "workspace.onboarding.code.failed": "Koden virket ikke. Sjekk den, og prøv igjen.",
  "workspace.onboarding.code.hint": "Vi sender en kode til {email}.",
  "workspace.onboarding.code.send": "Send kode",
  "workspace.onboarding.code.send_failed": "Kunne ikke sende koden. Prøv igjen.",
  "workspace.onboarding.email.label": "Jobb-e-post",
  "workspace.onboarding.email.other": "En annen e-post",
  "workspace.onboarding.email.title": "E-posten din for {name}",
  "workspace.onboarding.email.verify_failed": "Kunne ikke bekrefte e-posten din. Prøv igjen.",
};
