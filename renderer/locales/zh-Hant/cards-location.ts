/*
 * Words the sharing of contacts and location in Traditional Chinese, with the errors.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

/**
 * Blocked entries send the user to System Settings, while the error entries suggest another try.
 */
export const cardsLocation: TranslationOf<typeof english, "zh-Hant"> = {
  "chat.tool.contacts.blocked": "請在「系統設定」中允許 Vesk 使用你的聯絡人。",
  "chat.tool.contacts.shared": "已分享聯絡人",
  "chat.tool.location.blocked": "請在「系統設定」中允許 Vesk 使用你的位置。",
  "chat.tool.location.shared": "已分享位置",
  "contacts.error.title": "無法分享你的聯絡人。請再試一次。",
  "location.error.unavailable": "這部 Mac 目前不知道自己的位置。請再試一次。",
};
