import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

export const cardsConnections: TranslationOf<typeof english, "ja"> = {
  "chat.tool.connect": "接続",
  "chat.tool.connection.connected": "{provider}に接続しました",
  "chat.tool.connection.continue": "続ける",
  "chat.tool.connection.continue_request": "{account}に接続済み。続きをお願い。",
  "chat.tool.connection.disconnected": "{provider}との接続を解除しました",
  "chat.tool.connection.reconnect_accessibility": "{provider}に再接続",
  "chat.tool.connection.reconnect_required": "{account}にもう一度接続してください",
  "chat.tool.connection.register_accessibility": "アカウントを作ってもらう: {provider}",
  "chat.tool.connection.register_message": "{provider}のアカウントを作って。",
  "chat.tool.connection.register_short": "アカウントを作ってもらう",
  "chat.tool.connection.registration_connected": "アカウントの準備ができました",
  "chat.tool.connection.registration_failed": "リクエストが届きませんでした。もう一度お試しください。",
  "chat.tool.connection.registration_pending": "アカウントの作成を依頼中…",
  "chat.tool.connection.registration_refused":
    "Veskはアカウントを作成できませんでした。自分のアカウントに接続することもできます。",
  "chat.tool.connection.registration_requested": "Veskがアカウントを作成しています",
  "chat.tool.connection.update_access": "アクセス権を更新",
};
