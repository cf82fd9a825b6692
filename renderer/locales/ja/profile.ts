import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

export const profile: TranslationOf<typeof english, "ja"> = {
  "account_invites.title": "友だちを招待",
  "onboarding.avatar.error.load": "この写真は開けません。別の写真をお試しください。",
  "onboarding.name.error.too_long": "名前が長すぎます。50文字までで入力してください。",
  "profile_qr.title": "QRコードを表示",
  "settings.profile.bio": "自己紹介",
  "settings.profile.bio_not_set": "自己紹介を書きましょう",
  "settings.profile.bio_placeholder": "みんなに知ってほしいことは？",
  "settings.profile.bio_remaining": { zero: "これ以上入力できません", other: "あと{count}文字" },
  "settings.profile.change_photo": "写真を変更",
  "settings.profile.edit_bio": "自己紹介",
  "settings.profile.edit_handle": "ユーザー名",
  "settings.profile.edit_name": "名前",
  "settings.profile.handle": "ユーザー名",
  "settings.profile.handle_available": "使用できます",
  "settings.profile.handle_invalid": "英字、数字、アンダースコアを4〜30文字で使ってください。",
  "settings.profile.handle_placeholder": "ユーザー名",
  "settings.profile.handle_reserved": "このユーザー名は予約されています。別のものをお試しください。",
  "settings.profile.handle_taken": "このユーザー名はすでに使われています。別のものをお試しください。",
  "settings.profile.name": "名前",
  "settings.profile.name_not_set": "名前を追加",
  "settings.profile.photo_save_failed_message": "写真は保存されませんでした。もう一度お試しください。",
  "settings.profile.photo_uploading": "写真を保存中",
};
