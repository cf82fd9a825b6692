/*
 * Translates profile editing into Hindi: photo, name, username and bio, plus inviting friends and
 * showing one's code. A rejected username is explained separately as invalid, reserved or taken.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

/**
 * Limits are fixed text here: 50 characters for a name, and 4 to 30 English letters, digits or
 * underscores for a username. They have to agree with the checks behind these errors.
 * bio_remaining counts down, so 12 reads "12 अक्षर बाकी", and zero says that none are left.
 */
export const profile: TranslationOf<typeof english, "hi"> = {
  "account_invites.title": "दोस्तों को बुलाएँ",
  "onboarding.avatar.error.load": "यह फ़ोटो नहीं खुल रही। कोई दूसरी आज़माएँ।",
  "onboarding.name.error.too_long": "यह नाम बहुत लंबा है। 50 अक्षरों तक का नाम रखें।",
  "profile_qr.title": "अपना कोड दिखाएँ",
  "settings.profile.bio": "परिचय",
  "settings.profile.bio_not_set": "अपने बारे में कुछ कहें",
  "settings.profile.bio_placeholder": "दूसरों को आपके बारे में क्या पता होना चाहिए?",
  "settings.profile.bio_remaining": {
    zero: "कोई अक्षर बाकी नहीं",
    one: "{count} अक्षर बाकी",
    other: "{count} अक्षर बाकी",
  },
  "settings.profile.change_photo": "फ़ोटो बदलें",
  "settings.profile.edit_bio": "आपका परिचय",
  "settings.profile.edit_handle": "आपका यूज़रनेम",
  "settings.profile.edit_name": "आपका नाम",
  "settings.profile.handle": "यूज़रनेम",
  "settings.profile.handle_available": "उपलब्ध है",
  "settings.profile.handle_invalid": "4 से 30 अंग्रेज़ी अक्षर, अंक या अंडरस्कोर इस्तेमाल करें।",
  "settings.profile.handle_placeholder": "यूज़रनेम",
  "settings.profile.handle_reserved": "यह यूज़रनेम आरक्षित है। कोई दूसरा आज़माएँ।",
  "settings.profile.handle_taken": "यह यूज़रनेम किसी और का है। कोई दूसरा आज़माएँ।",
  "settings.profile.name": "नाम",
  "settings.profile.name_not_set": "अपना नाम जोड़ें",
  "settings.profile.photo_save_failed_message": "आपकी फ़ोटो सहेजी नहीं गई। फिर से कोशिश करें।",
  "settings.profile.photo_uploading": "आपकी फ़ोटो सहेजी जा रही है",
};
