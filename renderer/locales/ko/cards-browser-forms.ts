/*
 * Supplies the Korean wording for browser forms, from opening one to its expiry or an unconfirmed
 * last step.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

/**
 * outcome_unknown and uncertain both report an unconfirmed last step, but only uncertain tells the
 * user to close the form and ask Vesk to check. Neither may suggest success or failure.
 */
export const cardsBrowserForms: TranslationOf<typeof english, "ko"> = {
  "browser.form.check_failed": "양식을 불러오지 못했어요. 다시 시도해 주세요.",
  "browser.form.close": "양식 닫기",
  "browser.form.ended": "양식이 닫혔어요",
  "browser.form.expired": "양식이 만료됐어요",
  "browser.form.failed": "양식이 열리지 않았어요. 새로고침해 보세요.",
  "browser.form.invalid_code": "인증 코드를 확인해 주세요",
  "browser.form.open": "양식 열기",
  "browser.form.outcome_unknown": "마지막 단계가 확인되지 않았어요. Vesk가 페이지를 확인해야 해요.",
  "browser.form.refresh": "양식 새로고침",
  "browser.form.unavailable": "더 이상 사용할 수 없는 양식이에요",
  "browser.form.uncertain":
    "마지막 단계가 확인되지 않았어요. 양식을 닫고 Vesk에게 페이지를 확인해 달라고 해 주세요.",
  "browser.form.view_status": "상태 보기",
};
