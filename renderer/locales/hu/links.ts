/*
 * Covers the Hungarian texts for opening invitations, public profiles and workspace links, and for
 * joining a workspace by confirming an e-mail address with a code. Titles, hints and failures have
 * separate keys, so a similar sentence can appear under two of them; rewording one leaves the
 * other as it was.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { links as english } from "@/renderer/locales/en/links";

/**
 * With more people than names, a count of 2 and names "Anna, Béla" give "Anna, Béla és még 2 ember
 * társaságában", while 0 drops the extra part and matches "invitation.with_names". The member
 * count ends in "taggal" (with members), so it reads as part of a longer phrase and not as a
 * standalone total. Destinations come after "ide:" or "itt:", which spares {title}, {name} and
 * {email} a case ending.
 */
export const links: TranslationOf<typeof english, "hu"> = {
  "invitation.action.close": "Bezárás",
  "invitation.member_count": { zero: "{count} taggal", one: "{count} taggal", other: "{count} taggal" },
  "invitation.title": "Csatlakozás ide: {title}",
  "invitation.with_names": "{names} társaságában",
  "invitation.with_names_more": {
    zero: "{names} társaságában",
    one: "{names} és még {count} ember társaságában",
    other: "{names} és még {count} ember társaságában",
  },
  "links.app_unavailable": "Ez az alkalmazás egyik csevegésedben sincs",
  "public_profile.unavailable_message": "Ellenőrizd a linket és az internetkapcsolatot, és próbáld újra.",
  "public_profile.unavailable_title": "Nem sikerült megnyitni ezt a profilt",
  "workspace.invitation.accept": "Csatlakozás a munkaterülethez",
  "workspace.invitation.ask_admin":
    "Lehet, hogy lejárt. Próbáld újra, vagy kérj újat a munkaterület egyik adminjától.",
  "workspace.invitation.code": "Kód",
  "workspace.invitation.failed": "Nem sikerült elküldeni a kódot. Próbáld újra.",
  "workspace.invitation.join_channels": "Csatlakozás a csevegésekhez",
  "workspace.invitation.unavailable": "Nem sikerült megnyitni ezt a meghívót",
  "workspace.join.close_failed": "Nem sikerült bezárni ezt az oldalt. Próbáld újra.",
  "workspace.join.failed": "Ez nem sikerült. Próbáld újra.",
  "workspace.join.request_sent": "Kérés elküldve",
  "workspace.join.title": "Csatlakozás ide: {name}",
  "workspace.link.ask_to_join": "Csatlakozás kérése",
  "workspace.link.open_failed": "Nem sikerült megnyitni ezt a munkaterületet",
  "workspace.link.request_detail": "Amint a munkaterület egyik adminja igent mond, bent vagy.",
  "workspace.onboarding.code.failed": "Ez a kód nem működött. Ellenőrizd, és próbáld újra.",
  "workspace.onboarding.code.hint": "Kódot küldünk ide: {email}.",
  "workspace.onboarding.code.send": "Kód küldése",
  "workspace.onboarding.code.send_failed": "Nem sikerült elküldeni a kódot. Próbáld újra.",
  "workspace.onboarding.email.label": "Munkahelyi e-mail-cím",
  "workspace.onboarding.email.other": "Másik e-mail-cím",
  "workspace.onboarding.email.title": "Az e-mail-címed itt: {name}",
  "workspace.onboarding.email.verify_failed": "Nem sikerült igazolni az e-mail-címedet. Próbáld újra.",
};
