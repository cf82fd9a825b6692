/*
 * Supplies the Korean wording for sharing contacts and location from a chat.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

/**
 * The blocked texts send the user to the macOS system settings, while the error texts suggest
 * trying again; a retry alone would not lift a missing permission.
 */
export const cardsLocation: TranslationOf<typeof english, "ko"> = {
  "chat.tool.contacts.blocked": "‘시스템 설정’에서 Vesk의 연락처 사용을 허용해 주세요.",
  "chat.tool.contacts.shared": "연락처 공유됨",
  "chat.tool.location.blocked": "‘시스템 설정’에서 Vesk의 위치 사용을 허용해 주세요.",
  "chat.tool.location.shared": "위치 공유됨",
  "contacts.error.title": "연락처를 공유하지 못했어요. 다시 시도해 주세요.",
  "location.error.unavailable": "지금은 이 Mac의 위치를 알 수 없어요. 다시 시도해 주세요.",
};
