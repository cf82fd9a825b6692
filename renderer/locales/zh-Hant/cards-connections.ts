/*
 * Gives the Traditional Chinese text for account connection cards: connecting, reconnecting, and
 * asking Vesk to create an account.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

/**
 * The continue request and the register message are written in the user's first person, as
 * messages to Vesk, so keep that voice when rewording them. The register accessibility text names
 * the `{provider}` because the short label leaves it out, and a listener couldn't tell which
 * account is meant.
 */
export const cardsConnections: TranslationOf<typeof english, "zh-Hant"> = {
  "chat.tool.connect": "連接",
  "chat.tool.connection.connected": "{provider} 已連接",
  "chat.tool.connection.continue": "繼續",
  "chat.tool.connection.continue_request": "我已經連接 {account}。請繼續。",
  "chat.tool.connection.disconnected": "{provider} 已中斷連接",
  "chat.tool.connection.reconnect_accessibility": "重新連接 {provider}",
  "chat.tool.connection.reconnect_required": "請重新連接 {account}",
  "chat.tool.connection.register_accessibility": "幫我建立一個：{provider} 帳號",
  "chat.tool.connection.register_message": "請幫我建立一個 {provider} 帳號。",
  "chat.tool.connection.register_short": "幫我建立一個",
  "chat.tool.connection.registration_connected": "你的帳號準備好了",
  "chat.tool.connection.registration_failed": "你的要求沒有送達。請再試一次。",
  "chat.tool.connection.registration_pending": "正在要求建立帳號…",
  "chat.tool.connection.registration_refused": "Vesk 無法建立帳號。你可以連接自己的帳號。",
  "chat.tool.connection.registration_requested": "Vesk 正在為你建立帳號",
  "chat.tool.connection.update_access": "更新權限",
};
