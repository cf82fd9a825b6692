import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

export const cardsLocation: TranslationOf<typeof english, "ja"> = {
  "chat.tool.contacts.blocked": "「システム設定」で、Veskに連絡先の使用を許可してください。",
  "chat.tool.contacts.shared": "連絡先を共有しました",
  "chat.tool.location.blocked": "「システム設定」で、Veskに位置情報の使用を許可してください。",
  "chat.tool.location.shared": "位置情報を共有しました",
  "contacts.error.title": "連絡先を共有できませんでした。もう一度お試しください。",
  "location.error.unavailable": "このMacの現在地がわかりません。もう一度お試しください。",
};
