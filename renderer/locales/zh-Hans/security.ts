/*
 * Simplified Chinese text for confirming identity, backup email codes, password import and
 * unlocking the vault.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

/**
 * The code errors lead to different next steps: code_expired and too_many_attempts tell the user
 * to get a new code, while not_sent asks for another try. confirm.unavailable points to another
 * signed-in device, because this one cannot do the confirmation.
 */
export const security: TranslationOf<typeof english, "zh-Hans"> = {
  "account_security.confirm.message": "这项更改会影响你的登录方式。",
  "account_security.error.confirmation_unavailable": "这种方式在这里行不通。请换一种方式确认是你本人。",
  "account_security.error.signed_out": "你已退出登录。请重新登录以继续。",
  "account_security.needs_passkey": "这需要这台设备上的通行密钥。如果还没有，请添加一个。",
  "settings.backup_email.confirm.email": "向 {email} 发送验证码",
  "settings.backup_email.confirm.title": "确认是你本人",
  "settings.backup_email.confirm.unavailable": "无法在这台设备上确认是你本人。请在另一台已登录的设备上重试。",
  "settings.backup_email.error.code_expired": "验证码已过期。请重新获取。",
  "settings.backup_email.error.invalid_email": "这好像不是邮箱地址。请核对后重试。",
  "settings.backup_email.error.not_sent": "无法发送验证码。请重试。",
  "settings.backup_email.error.too_many_attempts": "验证码错误次数过多。请重新获取。",
  "wallet.import.chrome_direct": "从 Chrome 导入密码",
  "wallet.import.chrome_permission": "Vesk 会读取 Chrome 保存在这台 Mac 上的密码。Mac 会征求你的许可。",
  "wallet.lock.reason": "解锁你的保险库",
};
