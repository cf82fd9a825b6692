/*
 * Simplified Chinese text for sharing contacts and location.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

/**
 * The blocked entries send the user to System Settings, whereas the error entries ask for a retry.
 */
export const cardsLocation: TranslationOf<typeof english, "zh-Hans"> = {
  "chat.tool.contacts.blocked": "请在“系统设置”中允许 Vesk 使用通讯录。",
  "chat.tool.contacts.shared": "通讯录已共享",
  "chat.tool.location.blocked": "请在“系统设置”中允许 Vesk 使用你的位置。",
  "chat.tool.location.shared": "位置已共享",
  "contacts.error.title": "无法共享你的通讯录。请重试。",
  "location.error.unavailable": "这台 Mac 暂时无法确定自己的位置。请重试。",
};
