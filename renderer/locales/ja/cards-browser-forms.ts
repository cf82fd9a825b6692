import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

export const cardsBrowserForms: TranslationOf<typeof english, "ja"> = {
  "browser.form.check_failed": "フォームを読み込めませんでした。もう一度お試しください。",
  "browser.form.close": "フォームを閉じる",
  "browser.form.ended": "フォームは閉じられました",
  "browser.form.expired": "フォームの期限が切れました",
  "browser.form.failed": "フォームが読み込まれませんでした。更新してみてください。",
  "browser.form.invalid_code": "確認コードを確かめてください",
  "browser.form.open": "フォームを開く",
  "browser.form.outcome_unknown":
    "最後の操作が完了したか確認できていません。Veskにページを確認させてください。",
  "browser.form.refresh": "フォームを更新",
  "browser.form.unavailable": "このフォームはもう利用できません",
  "browser.form.uncertain":
    "最後の操作が完了したか確認できていません。フォームを閉じて、Veskにページの確認を頼んでください。",
  "browser.form.view_status": "状況を見る",
};
