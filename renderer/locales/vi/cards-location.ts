/*
 * Vietnamese text for sharing contacts and location, and for the errors met on the way.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

/**
 * The blocked texts send the user to system settings, while the error texts suggest trying again;
 * a denied permission is not cured by a retry.
 */
export const cardsLocation: TranslationOf<typeof english, "vi"> = {
  "chat.tool.contacts.blocked": "Hãy cho phép Vesk dùng danh bạ của bạn trong Cài đặt hệ thống.",
  "chat.tool.contacts.shared": "Đã chia sẻ danh bạ",
  "chat.tool.location.blocked": "Hãy cho phép Vesk dùng vị trí của bạn trong Cài đặt hệ thống.",
  "chat.tool.location.shared": "Đã chia sẻ vị trí",
  "contacts.error.title": "Không thể chia sẻ danh bạ của bạn. Hãy thử lại.",
  "location.error.unavailable": "Máy Mac này hiện không biết mình đang ở đâu. Hãy thử lại.",
};
