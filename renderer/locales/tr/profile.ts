/*
 * Supplies the Turkish wording for editing one's own profile: photo, name, username and bio, with
 * the validation messages for each limit and the state of a username.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

/**
 * The limits, 50 characters for a name and 4 to 30 for a username, are fixed words in the texts,
 * so they have to be edited together with the limits they describe. The sample "kullaniciadi" is
 * spelled without the dotless ı on purpose to obey handle_invalid, which admits English letters,
 * digits and underscores; it has 12 characters. The zero form of bio_remaining says that none are
 * left and needs no number.
 */
export const profile: TranslationOf<typeof english, "tr"> = {
  "account_invites.title": "Arkadaşlarını davet et",
  "onboarding.avatar.error.load": "Bu fotoğraf açılamıyor. Başka birini dene.",
  "onboarding.name.error.too_long": "Bu ad çok uzun. En fazla 50 karakter kullan.",
  "profile_qr.title": "Kodunu göster",
  "settings.profile.bio": "Hakkında",
  "settings.profile.bio_not_set": "Kendinden biraz söz et",
  "settings.profile.bio_placeholder": "Başkaları senin hakkında ne bilsin?",
  "settings.profile.bio_remaining": {
    zero: "Karakter kalmadı",
    one: "{count} karakter kaldı",
    other: "{count} karakter kaldı",
  },
  "settings.profile.change_photo": "Fotoğrafı değiştir",
  "settings.profile.edit_bio": "Kendin hakkında",
  "settings.profile.edit_handle": "Kullanıcı adın",
  "settings.profile.edit_name": "Adın",
  "settings.profile.handle": "Kullanıcı adı",
  "settings.profile.handle_available": "Kullanılabilir",
  "settings.profile.handle_invalid":
    "4 ile 30 arası karakter kullan: İngilizce harfler, rakamlar ve alt çizgi.",
  "settings.profile.handle_placeholder": "kullaniciadi",
  "settings.profile.handle_reserved": "Bu kullanıcı adı ayrılmış. Başka bir tane dene.",
  "settings.profile.handle_taken": "Bu kullanıcı adı alınmış. Başka bir tane dene.",
  "settings.profile.name": "Ad",
  "settings.profile.name_not_set": "Adını ekle",
  "settings.profile.photo_save_failed_message": "Fotoğrafın kaydedilmedi. Tekrar dene.",
  "settings.profile.photo_uploading": "Fotoğrafın kaydediliyor",
};
