import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

export const security: TranslationOf<typeof english, "ja"> = {
  "account_security.confirm.message": "この変更は、サインインの方法に関わります。",
  "account_security.error.confirmation_unavailable":
    "ここではうまくいきませんでした。別の方法で本人確認をしてください。",
  "account_security.error.signed_out": "サインアウトされました。続けるには、もう一度サインインしてください。",
  "account_security.needs_passkey":
    "これには、このデバイスのパスキーが必要です。まだない場合は追加してください。",
  "settings.backup_email.confirm.email": "{email}にコードを送信",
  "settings.backup_email.confirm.title": "本人確認をしてください",
  "settings.backup_email.confirm.unavailable":
    "このデバイスでは本人確認ができません。サインインしている別のデバイスでお試しください。",
  "settings.backup_email.error.code_expired":
    "このコードは期限切れです。新しいコードをリクエストしてください。",
  "settings.backup_email.error.invalid_email":
    "メールアドレスではないようです。確認して、もう一度お試しください。",
  "settings.backup_email.error.not_sent": "コードを送信できませんでした。もう一度お試しください。",
  "settings.backup_email.error.too_many_attempts":
    "コードを間違えた回数が多すぎます。新しいコードをリクエストしてください。",
  "wallet.import.chrome_direct": "Chromeからパスワードをインポート",
  "wallet.import.chrome_permission":
    "ChromeがこのMacに保存しているパスワードを、Veskが読み取ります。Macが許可を求めます。",
  "wallet.lock.reason": "保管庫のロックを解除",
};
