/*
 * Simplified Chinese text for a browser form's life: opening, refreshing, expiring, closing and
 * ending unconfirmed.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

/**
 * outcome_unknown and uncertain both report an unconfirmed last step, but uncertain also tells the
 * user to close the form first.
 */
export const cardsBrowserForms: TranslationOf<typeof english, "zh-Hans"> = {
  "browser.form.check_failed": "无法载入表单。请重试。",
  "browser.form.close": "关闭表单",
  "browser.form.ended": "表单已关闭",
  "browser.form.expired": "表单已过期",
  "browser.form.failed": "表单未能载入。请尝试刷新。",
  "browser.form.invalid_code": "请核对验证码",
  "browser.form.open": "打开表单",
  "browser.form.outcome_unknown": "最后一步未得到确认。需要 Vesk 检查页面。",
  "browser.form.refresh": "刷新表单",
  "browser.form.unavailable": "表单已不可用",
  "browser.form.uncertain": "最后一步未得到确认。请关闭表单，让 Vesk 检查页面。",
  "browser.form.view_status": "查看状态",
};
