/*
 * Provides the Romanian text for what opens from a link: group invitations, public profiles,
 * workspace invitations and requests to join. The workspace entries cover a path in which a work
 * e-mail is given, a code is sent to it and the code is checked, with separate messages for a
 * failure at each of those points. Joining by request ends instead with a wait for an
 * administrator.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { links as english } from "@/renderer/locales/en/links";

/**
 * In the entry with names, {count} is the number of people beyond those listed: two names and a
 * count of 3 read "Cu Ana, Ion și încă 3". At zero the tail is dropped, leaving the same text as
 * the plain names entry. No noun follows that number, so few and other match, unlike the member
 * count, where 12 gives "Cu 12 membri" and 25 gives "Cu 25 de membri".
 */
export const links: TranslationOf<typeof english, "ro"> = {
  "invitation.action.close": "Închide",
  "invitation.member_count": {
    zero: "Cu {count} membri",
    one: "Cu {count} membru",
    few: "Cu {count} membri",
    other: "Cu {count} de membri",
  },
  "invitation.title": "Alătură-te grupului {title}",
  "invitation.with_names": "Cu {names}",
  "invitation.with_names_more": {
    zero: "Cu {names}",
    one: "Cu {names} și încă {count}",
    few: "Cu {names} și încă {count}",
    other: "Cu {names} și încă {count}",
  },
  "links.app_unavailable": "Această aplicație nu este în niciuna dintre conversațiile tale",
  "public_profile.unavailable_message": "Verifică linkul și conexiunea și încearcă din nou.",
  "public_profile.unavailable_title": "Nu s-a putut deschide acest profil",
  "workspace.invitation.accept": "Alătură-te spațiului de lucru",
  "workspace.invitation.ask_admin":
    "Poate că nu mai este valabilă. Încearcă din nou sau cere-i una nouă unui administrator al spațiului de lucru.",
  "workspace.invitation.code": "Cod",
  "workspace.invitation.failed": "Nu s-a putut trimite codul. Încearcă din nou.",
  "workspace.invitation.join_channels": "Alătură-te conversațiilor",
  "workspace.invitation.unavailable": "Nu s-a putut deschide această invitație",
  "workspace.join.close_failed": "Nu s-a putut închide această pagină. Încearcă din nou.",
  "workspace.join.failed": "Nu a funcționat. Încearcă din nou.",
  "workspace.join.request_sent": "Cerere trimisă",
  "workspace.join.title": "Alătură-te spațiului de lucru {name}",
  "workspace.link.ask_to_join": "Cere să te alături",
  "workspace.link.open_failed": "Nu s-a putut deschide acest spațiu de lucru",
  "workspace.link.request_detail": "Intri imediat ce un administrator al spațiului de lucru acceptă.",
  "workspace.onboarding.code.failed": "Codul nu a funcționat. Verifică-l și încearcă din nou.",
  "workspace.onboarding.code.hint": "Vom trimite un cod la {email}.",
  "workspace.onboarding.code.send_failed": "Nu s-a putut trimite codul. Încearcă din nou.",
  "workspace.onboarding.email.label": "E-mail de serviciu",
  "workspace.onboarding.email.other": "Alt e-mail",
  "workspace.onboarding.email.title": "Adresa ta de e-mail în {name}",
  "workspace.onboarding.email.verify_failed": "Nu s-a putut confirma e-mailul tău. Încearcă din nou.",
};
