/*
 * Simplified Chinese text for editing a profile's name, username, bio and photo.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

/**
 * The rules shown to users are literal text: names up to 50 characters, usernames of 4 to 30
 * letters, digits and underscores. They need updating along with the checks they describe.
 * bio_remaining with 12 left reads 还可输入 12 个字符, while zero switches to saying the limit is
 * reached.
 */
export const profile: TranslationOf<typeof english, "zh-Hans"> = {
  "account_invites.title": "邀请朋友",
  "onboarding.avatar.error.load": "无法打开这张照片。请换一张试试。",
  "onboarding.name.error.too_long": "名字太长了。最多 50 个字符。",
  "profile_qr.title": "出示你的二维码",
  "settings.profile.bio": "个人简介",
  "settings.profile.bio_not_set": "介绍一下自己",
  "settings.profile.bio_placeholder": "你想让别人了解你什么？",
  "settings.profile.bio_remaining": { zero: "已达字数上限", other: "还可输入 {count} 个字符" },
  "settings.profile.change_photo": "更换照片",
  "settings.profile.edit_bio": "你的个人简介",
  "settings.profile.edit_handle": "你的用户名",
  "settings.profile.edit_name": "你的名字",
  "settings.profile.handle": "用户名",
  "settings.profile.handle_available": "可以使用",
  "settings.profile.handle_invalid": "请使用 4 到 30 个英文字母、数字和下划线。",
  "settings.profile.handle_placeholder": "用户名",
  "settings.profile.handle_reserved": "这个用户名已保留。请换一个试试。",
  "settings.profile.handle_taken": "这个用户名已被使用。请换一个试试。",
  "settings.profile.name": "名字",
  "settings.profile.name_not_set": "添加你的名字",
  "settings.profile.photo_save_failed_message": "照片未保存。请重试。",
  "settings.profile.photo_uploading": "正在保存你的照片",
};
