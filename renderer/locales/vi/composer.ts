/*
 * Vietnamese text for the message field and what surrounds it: attachments, suggestions, editing
 * and dictation, with the reasons why sending is blocked.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

/**
 * The limits are written into the sentences, four attachments, 20 MB and 2.000.000 characters,
 * with no slot to fill, so a changed limit needs a changed text here. Vietnamese groups thousands
 * with dots, so 2.000.000 means two million. suggestion_count gives key instructions in the other
 * form alone, because with zero suggestions there is nothing to pick. Sending is blocked for two
 * reasons with different advice: wait while files upload, or retry or remove one that failed.
 */
export const composer: TranslationOf<typeof english, "vi"> = {
  "chat.attach.file_failed.title": "Không thể đính kèm “{filename}”.",
  "chat.attach.limit.message": "Mỗi tin nhắn chứa tối đa bốn tệp đính kèm.",
  "chat.attach.limit.title": "Quá nhiều tệp đính kèm.",
  "chat.attach.photo_failed.title": "Không thể đính kèm ảnh.",
  "chat.attach.too_large": "Mỗi tệp có dung lượng tối đa 20 MB.",
  "chat.attach.unsupported_image": "Không thể đính kèm loại hình ảnh này. Hãy thử JPEG hoặc PNG.",
  "chat.attach.waits": "Tệp sẽ được gửi cùng tin nhắn tiếp theo của bạn.",
  "chat.composer.editing.caption": "Đang sửa tin nhắn",
  "chat.composer.emoji_shortcuts": "Mã biểu tượng cảm xúc",
  "chat.composer.field": "Tin nhắn",
  "chat.composer.mentions": "Thành viên",
  "chat.composer.pasted_text.too_long": "Văn bản đã dán quá dài. Giới hạn là 2.000.000 ký tự.",
  "chat.composer.placeholder": "Nói gì đó…",
  "chat.composer.recording": "Đang ghi âm",
  "chat.composer.reply_placeholder": "Viết câu trả lời…",
  "chat.composer.send_blocked.failed":
    "Một tệp đính kèm chưa tải lên được. Hãy thử lại hoặc gỡ tệp đó để gửi.",
  "chat.composer.send_blocked.uploading": "Bạn có thể gửi khi các tệp đính kèm đã tải lên xong.",
  "chat.composer.suggestion_count": {
    zero: "Không có gợi ý",
    other: "{count} gợi ý. Chọn bằng các phím mũi tên rồi nhấn Enter.",
  },
  "chat.composer.transcribing": "Đang chép lời",
  "chat.composer.voice.cancel": "Hủy đọc chính tả",
  "chat.composer.voice.failed": "Không thể chép lời bản ghi âm của bạn.",
  "chat.composer.voice.microphone_off.message":
    "Hãy cho phép Vesk dùng micrô trong cài đặt quyền riêng tư của hệ thống.",
  "chat.composer.voice.microphone_off.title": "Quyền truy cập micrô đang tắt",
  "chat.composer.voice.start": "Đọc chính tả",
  "chat.composer.voice.stop": "Dừng đọc chính tả",
  "chat.composer.voice.transcribing": "Đang chép lời…",
};
