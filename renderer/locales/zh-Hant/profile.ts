/*
 * Holds the Traditional Chinese text for editing one's profile: photo, name, username and bio.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

/**
 * The remaining bio count has a zero text of its own: 0 says the limit is reached, while 12 reads
 * 還可輸入 12 個字元. The 50-character name limit and the range of 4 to 30 for usernames are written into
 * the text, so they must follow the validation rules.
 */
export const profile: TranslationOf<typeof english, "zh-Hant"> = {
  "account_invites.title": "邀請朋友",
  "onboarding.avatar.error.load": "無法打開這張照片。請試試其他照片。",
  "onboarding.name.error.too_long": "名字太長了。最多 50 個字元。",
  "profile_qr.title": "顯示你的行動條碼",
  "settings.profile.bio": "自我介紹",
  "settings.profile.bio_not_set": "介紹一下自己",
  "settings.profile.bio_placeholder": "你想讓別人知道什麼？",
  "settings.profile.bio_remaining": { zero: "已達字數上限", other: "還可輸入 {count} 個字元" },
  "settings.profile.change_photo": "更換照片",
  "settings.profile.edit_bio": "你的自我介紹",
  "settings.profile.edit_handle": "你的使用者名稱",
  "settings.profile.edit_name": "你的名字",
  "settings.profile.handle": "使用者名稱",
  "settings.profile.handle_available": "可以使用",
  "settings.profile.handle_invalid": "請使用 4 到 30 個英文字母、數字和底線。",
  "settings.profile.handle_placeholder": "使用者名稱",
  "settings.profile.handle_reserved": "這個使用者名稱已保留。請試試其他的。",
  "settings.profile.handle_taken": "這個使用者名稱已有人使用。請試試其他的。",
  "settings.profile.name": "名字",
  "settings.profile.name_not_set": "加入你的名字",
  "settings.profile.photo_save_failed_message": "你的照片沒有儲存。請再試一次。",
  "settings.profile.photo_uploading": "正在儲存你的照片",
};
