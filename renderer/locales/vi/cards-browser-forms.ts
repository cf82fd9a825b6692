/*
 * Vietnamese text for opening, refreshing and closing a browser form, and for its failures.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

/**
 * outcome_unknown and uncertain both say the last step is unconfirmed, but uncertain also tells
 * the user to close the form and ask Vesk to check the page. Neither may claim success or failure.
 */
export const cardsBrowserForms: TranslationOf<typeof english, "vi"> = {
  "browser.form.check_failed": "Không thể tải biểu mẫu. Hãy thử lại.",
  "browser.form.close": "Đóng biểu mẫu",
  "browser.form.ended": "Biểu mẫu đã được đóng",
  "browser.form.expired": "Biểu mẫu đã hết hạn",
  "browser.form.failed": "Biểu mẫu chưa tải được. Hãy thử làm mới.",
  "browser.form.invalid_code": "Hãy kiểm tra mã xác minh",
  "browser.form.open": "Mở biểu mẫu",
  "browser.form.outcome_unknown": "Bước cuối chưa được xác nhận. Vesk nên kiểm tra trang.",
  "browser.form.refresh": "Làm mới biểu mẫu",
  "browser.form.unavailable": "Biểu mẫu không còn nữa",
  "browser.form.uncertain": "Bước cuối chưa được xác nhận. Hãy đóng biểu mẫu và nhờ Vesk kiểm tra trang.",
  "browser.form.view_status": "Xem trạng thái",
};
