/*
 * Covers Korean text for confirming identity, backup email codes, importing passwords from Chrome
 * and unlocking the vault.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

/**
 * The two "unavailable" messages send people different ways: confirmation_unavailable suggests
 * another method, while confirm.unavailable says this device has none and points to another
 * signed-in device. An expired code and too many wrong attempts both lead to requesting a new
 * code.
 */
export const security: TranslationOf<typeof english, "ko"> = {
  "account_security.confirm.message": "이 변경은 로그인 방법에 영향을 줘요.",
  "account_security.error.confirmation_unavailable":
    "여기서는 확인하지 못했어요. 다른 방법으로 본인임을 확인해 주세요.",
  "account_security.error.signed_out": "로그아웃됐어요. 계속하려면 다시 로그인해 주세요.",
  "account_security.needs_passkey":
    "이 작업을 하려면 이 기기에 패스키가 있어야 해요. 아직 없다면 추가하세요.",
  "settings.backup_email.confirm.email": "{email} 주소로 코드 받기",
  "settings.backup_email.confirm.title": "본인 확인",
  "settings.backup_email.confirm.unavailable":
    "이 기기에서는 본인임을 확인할 방법이 없어요. 로그인되어 있는 다른 기기에서 다시 시도해 주세요.",
  "settings.backup_email.error.code_expired": "만료된 코드예요. 새 코드를 요청해 주세요.",
  "settings.backup_email.error.invalid_email": "이메일 주소가 아닌 것 같아요. 확인하고 다시 시도해 주세요.",
  "settings.backup_email.error.not_sent": "코드를 보내지 못했어요. 다시 시도해 주세요.",
  "settings.backup_email.error.too_many_attempts":
    "잘못된 코드를 너무 많이 입력했어요. 새 코드를 요청해 주세요.",
  "wallet.import.chrome_direct": "Chrome에서 암호 가져오기",
  "wallet.import.chrome_permission":
    "Chrome이 이 Mac에 보관한 암호를 Vesk가 읽어요. Mac에서 허용할지 물어볼 거예요.",
  "wallet.lock.reason": "금고 잠금 해제",
};
