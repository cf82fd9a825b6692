/*
 * Holds the Polish wording for screens reached through links: chat invitations, public profiles,
 * and joining a workspace by invitation, request or e-mail code. The workspace texts cover asking
 * for an address, sending a code, checking it and waiting for an administrator, with separate
 * failure messages along the way.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { links as english } from "@/renderer/locales/en/links";

/**
 * In member_count the noun follows "Z", so 1 gives "Z 1 członkiem" and both 3 and 5 give
 * "członkami"; other serves fractions. In with_names_more, {count} is the number of people beyond
 * those listed: names "Ola, Jan" and count 2 give "W czacie: Ola, Jan i jeszcze 2 osoby", while
 * zero leaves the count out. The ask_admin text has no subject of its own: "Mogło wygasnąć" agrees
 * with "zaproszenie" in the unavailable title, so the two have to change together.
 */
export const links: TranslationOf<typeof english, "pl"> = {
  "invitation.action.close": "Zamknij",
  "invitation.member_count": {
    zero: "Z udziałem członków: {count}",
    one: "Z {count} członkiem",
    few: "Z {count} członkami",
    many: "Z {count} członkami",
    other: "Z {count} członka",
  },
  "invitation.title": "Dołącz do czatu {title}",
  "invitation.with_names": "W czacie: {names}",
  "invitation.with_names_more": {
    zero: "W czacie: {names}",
    one: "W czacie: {names} i jeszcze {count} osoba",
    few: "W czacie: {names} i jeszcze {count} osoby",
    many: "W czacie: {names} i jeszcze {count} osób",
    other: "W czacie: {names} i jeszcze {count} osoby",
  },
  "links.app_unavailable": "Tej aplikacji nie ma w żadnym z Twoich czatów",
  "public_profile.unavailable_message": "Sprawdź link i połączenie, a potem spróbuj ponownie.",
  "public_profile.unavailable_title": "Nie udało się otworzyć tego profilu",
  "workspace.invitation.accept": "Dołącz do przestrzeni",
  "workspace.invitation.ask_admin":
    "Mogło wygasnąć. Spróbuj ponownie albo poproś administratora przestrzeni o nowe.",
  "workspace.invitation.code": "Kod",
  "workspace.invitation.failed": "Nie udało się wysłać kodu. Spróbuj ponownie.",
  "workspace.invitation.join_channels": "Dołącz do czatów",
  "workspace.invitation.unavailable": "Nie udało się otworzyć tego zaproszenia",
  "workspace.join.close_failed": "Nie udało się zamknąć tej strony. Spróbuj ponownie.",
  "workspace.join.failed": "To się nie udało. Spróbuj ponownie.",
  "workspace.join.request_sent": "Wysłano prośbę",
  "workspace.join.title": "Dołącz do przestrzeni {name}",
  "workspace.link.ask_to_join": "Poproś o dołączenie",
  "workspace.link.open_failed": "Nie udało się otworzyć tej przestrzeni roboczej",
  "workspace.link.request_detail": "Dołączysz, gdy tylko zgodzi się administrator przestrzeni.",
  "workspace.onboarding.code.failed": "Ten kod nie zadziałał. Sprawdź go i spróbuj ponownie.",
  "workspace.onboarding.code.hint": "Wyślemy kod na adres {email}.",
  "workspace.onboarding.code.send": "Wyślij kod",
  "workspace.onboarding.code.send_failed": "Nie udało się wysłać kodu. Spróbuj ponownie.",
  "workspace.onboarding.email.label": "Służbowy adres e-mail",
  "workspace.onboarding.email.other": "Inny adres e-mail",
  "workspace.onboarding.email.title": "Twój adres e-mail w przestrzeni {name}",
  "workspace.onboarding.email.verify_failed":
    "Nie udało się potwierdzić Twojego adresu e-mail. Spróbuj ponownie.",
};
