/*
 * Words identity checks, backup email codes and password import from Chrome in Traditional
 * Chinese.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

/**
 * An expired code and too many wrong attempts both ask for a new code, while a failed send asks
 * for another try. The Chrome text announces that the Mac will ask for permission, so the user
 * expects the system's own prompt.
 */
export const security: TranslationOf<typeof english, "zh-Hant"> = {
  "account_security.confirm.message": "這項更改會影響你的登入方式。",
  "account_security.error.confirmation_unavailable": "這種方式在這裡行不通。請用其他方式確認身分。",
  "account_security.error.signed_out": "你已被登出。請重新登入以繼續。",
  "account_security.needs_passkey": "這需要這部裝置上的密碼金鑰。如果還沒有，請新增一個。",
  "settings.backup_email.confirm.email": "傳送驗證碼到 {email}",
  "settings.backup_email.confirm.title": "確認是你本人",
  "settings.backup_email.confirm.unavailable":
    "這部裝置上沒有可以確認身分的方式。請到另一部已登入的裝置再試一次。",
  "settings.backup_email.error.code_expired": "驗證碼已過期。請取得新的驗證碼。",
  "settings.backup_email.error.invalid_email": "這看起來不像電子郵件地址。請檢查後再試一次。",
  "settings.backup_email.error.not_sent": "無法傳送驗證碼。請再試一次。",
  "settings.backup_email.error.too_many_attempts": "驗證碼錯誤次數過多。請取得新的驗證碼。",
  "wallet.import.chrome_direct": "從 Chrome 匯入密碼",
  "wallet.import.chrome_permission": "Vesk 會讀取 Chrome 存放在這部 Mac 上的密碼。你的 Mac 會請你允許。",
  "wallet.lock.reason": "解鎖你的保險庫",
};
