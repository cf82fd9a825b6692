/*
 * Simplified Chinese text for the message composer: attachments, pasted text, suggestions,
 * dictation and the reasons sending is blocked.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

/**
 * Limits are written into the sentences as four attachments, 20 MB and 2,000,000 characters, not
 * passed as placeholders, so a changed limit needs a changed string. suggestion_count gives key
 * instructions only when there is something to pick: 3 yields 3 条建议 plus the arrow and Enter hint,
 * zero just 没有建议.
 */
export const composer: TranslationOf<typeof english, "zh-Hans"> = {
  "chat.attach.file_failed.title": "无法添加“{filename}”。",
  "chat.attach.limit.message": "一条消息最多可添加四个附件。",
  "chat.attach.limit.title": "附件过多。",
  "chat.attach.photo_failed.title": "无法添加照片。",
  "chat.attach.too_large": "每个文件最大 20 MB。",
  "chat.attach.unsupported_image": "无法添加这种图片。请换用 JPEG 或 PNG。",
  "chat.attach.waits": "文件会随你的下一条消息发送。",
  "chat.composer.editing.caption": "正在编辑消息",
  "chat.composer.emoji_shortcuts": "表情符号快捷输入",
  "chat.composer.field": "消息",
  "chat.composer.mentions": "成员",
  "chat.composer.pasted_text.too_long": "粘贴的文本太长了。最多 2,000,000 个字符。",
  "chat.composer.placeholder": "说点什么…",
  "chat.composer.recording": "正在录音",
  "chat.composer.reply_placeholder": "写回复…",
  "chat.composer.send_blocked.failed": "有一个附件未上传。请重新上传或将其移除，然后再发送。",
  "chat.composer.send_blocked.uploading": "附件上传完后即可发送。",
  "chat.composer.suggestion_count": {
    zero: "没有建议",
    other: "{count} 条建议。用方向键选择，然后按回车键。",
  },
  "chat.composer.transcribing": "正在转写",
  "chat.composer.voice.cancel": "取消听写",
  "chat.composer.voice.microphone_off.message": "请在系统的隐私设置中允许 Vesk 使用麦克风。",
  "chat.composer.voice.microphone_off.title": "麦克风权限已关闭",
  "chat.composer.voice.start": "听写",
  "chat.composer.voice.stop": "停止听写",
  "chat.composer.voice.transcribing": "正在转写…",
};
