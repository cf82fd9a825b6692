/*
 * Supplies the Turkish wording for opening links: group invitations, public profiles, and joining
 * a workspace by invitation, request or emailed code. Plain entries are single texts, while
 * entries that depend on a number are objects with one text for each plural form. The placeholders
 * in braces are part of the contract with the English table and keep their names.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { links as english } from "@/renderer/locales/en/links";

/**
 * Turkish keeps a noun singular after a number, so "üye" is the same for 1 and 5 and the forms of
 * the member count match. In invitation.with_names_more the zero form leaves out {count}, because
 * with nobody left over the names are the whole list. Case endings sit on a noun after the
 * placeholder, as in "{email} adresine", since the right ending would depend on the inserted
 * value.
 */
export const links: TranslationOf<typeof english, "tr"> = {
  "invitation.action.close": "Kapat",
  "invitation.member_count": { zero: "{count} üye", one: "{count} üye", other: "{count} üye" },
  "invitation.title": "{title} grubuna katıl",
  "invitation.with_names": "Üyeler: {names}",
  "invitation.with_names_more": {
    zero: "Üyeler: {names}",
    one: "Üyeler: {names} ve {count} kişi daha",
    other: "Üyeler: {names} ve {count} kişi daha",
  },
  "links.app_unavailable": "Bu uygulama sohbetlerinin hiçbirinde yok",
  "public_profile.unavailable_message": "Bağlantı adresini ve internet bağlantını kontrol edip tekrar dene.",
  "public_profile.unavailable_title": "Bu profil açılamadı",
  "workspace.invitation.accept": "Çalışma alanına katıl",
  "workspace.invitation.ask_admin":
    "Davetin süresi dolmuş olabilir. Tekrar dene veya çalışma alanının bir yöneticisinden yeni davet iste.",
  "workspace.invitation.code": "Kod",
  "workspace.invitation.failed": "Kod gönderilemedi. Tekrar dene.",
  "workspace.invitation.join_channels": "Sohbetlere katıl",
  "workspace.invitation.unavailable": "Bu davet açılamadı",
  "workspace.join.close_failed": "Bu sayfa kapatılamadı. Tekrar dene.",
  "workspace.join.failed": "Olmadı. Tekrar dene.",
  "workspace.join.request_sent": "İstek gönderildi",
  "workspace.join.title": "{name} çalışma alanına katıl",
  "workspace.link.ask_to_join": "Katılmak için istek gönder",
  "workspace.link.open_failed": "Bu çalışma alanı açılamadı",
  "workspace.link.request_detail": "Çalışma alanının bir yöneticisi onay verir vermez katılmış olursun.",
  "workspace.onboarding.code.failed": "Bu kod işe yaramadı. Kontrol edip tekrar dene.",
  "workspace.onboarding.code.hint": "{email} adresine bir kod göndereceğiz.",
  "workspace.onboarding.code.send": "Kod gönder",
  "workspace.onboarding.code.send_failed": "Kod gönderilemedi. Tekrar dene.",
  "workspace.onboarding.email.label": "İş e-postası",
  "workspace.onboarding.email.other": "Başka bir e-posta",
  "workspace.onboarding.email.title": "{name} için e-postan",
  "workspace.onboarding.email.verify_failed": "E-postan doğrulanamadı. Tekrar dene.",
};
