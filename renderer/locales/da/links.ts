/*
 * Covers in Danish what a person meets after opening a link: group invitations, public profiles,
 * and joining a workspace by invitation, request or work email code. Failure texts say what could
 * not be done and usually suggest trying again.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { links as english } from "@/renderer/locales/en/links";

/**
 * In with_names_more, {count} is the number of people beyond those in {names}. With names "A, B"
 * it gives "Med A, B og 1 anden" for 1 and "Med A, B og 3 andre" for 3, while the zero form drops
 * the tail and matches with_names. The member_count zero form does print its number, as "Med 0
 * medlemmer". Sending a code and checking a code fail with different texts, since only the second
 * asks the user to check what was typed.
 */
export const links: TranslationOf<typeof english, "da"> = {
  "invitation.action.close": "Luk",
  "invitation.member_count": {
    zero: "Med {count} medlemmer",
    one: "Med {count} medlem",
    other: "Med {count} medlemmer",
  },
  "invitation.title": "Deltag i {title}",
  "invitation.with_names": "Med {names}",
  "invitation.with_names_more": {
    zero: "Med {names}",
    one: "Med {names} og {count} anden",
    other: "Med {names} og {count} andre",
  },
  "links.app_unavailable": "Denne app er ikke i nogen af dine chats",
  "public_profile.unavailable_message": "Tjek linket og din forbindelse, og prøv igen.",
  "public_profile.unavailable_title": "Denne profil kunne ikke åbnes",
  "workspace.invitation.accept": "Bliv medlem af arbejdsområdet",
  "workspace.invitation.ask_admin":
    "Den er måske udløbet. Prøv igen, eller bed en administrator af arbejdsområdet om en ny.",
  "workspace.invitation.code": "Kode",
  "workspace.invitation.failed": "Koden kunne ikke sendes. Prøv igen.",
  "workspace.invitation.join_channels": "Deltag i chats",
  "workspace.invitation.unavailable": "Denne invitation kunne ikke åbnes",
  "workspace.join.close_failed": "Denne side kunne ikke lukkes. Prøv igen.",
  "workspace.join.failed": "Det virkede ikke. Prøv igen.",
  "workspace.join.request_sent": "Anmodningen er sendt",
  "workspace.join.title": "Bliv medlem af {name}",
  "workspace.link.ask_to_join": "Bed om at blive medlem",
  "workspace.link.open_failed": "Dette arbejdsområde kunne ikke åbnes",
  "workspace.link.request_detail": "Du er med, så snart en administrator af arbejdsområdet siger ja.",
  "workspace.onboarding.code.failed": "Koden virkede ikke. Tjek den, og prøv igen.",
  "workspace.onboarding.code.hint": "Vi sender en kode til {email}.",
  "workspace.onboarding.code.send": "Send kode",
  "workspace.onboarding.code.send_failed": "Koden kunne ikke sendes. Prøv igen.",
  "workspace.onboarding.email.label": "Arbejdsmail",
  "workspace.onboarding.email.other": "En anden mail",
  "workspace.onboarding.email.title": "Din mailadresse i {name}",
  "workspace.onboarding.email.verify_failed": "Din mail kunne ikke bekræftes. Prøv igen.",
};
