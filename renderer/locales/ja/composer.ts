import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

export const composer: TranslationOf<typeof english, "ja"> = {
  "chat.attach.file_failed.title": "「{filename}」を添付できませんでした。",
  "chat.attach.limit.message": "1件のメッセージに添付できるのは4件までです。",
  "chat.attach.limit.title": "添付ファイルが多すぎます。",
  "chat.attach.photo_failed.title": "写真を添付できませんでした。",
  "chat.attach.too_large": "ファイルは20 MBまでです。",
  "chat.attach.unsupported_image": "この種類の画像は添付できません。JPEGかPNGをお試しください。",
  "chat.attach.waits": "ファイルは次のメッセージに添付されます。",
  "chat.composer.editing.caption": "メッセージを編集中",
  "chat.composer.emoji_shortcuts": "絵文字のショートカット",
  "chat.composer.field": "メッセージ",
  "chat.composer.mentions": "メンバー",
  "chat.composer.pasted_text.too_long": "ペーストしたテキストが長すぎます。2,000,000文字までです。",
  "chat.composer.placeholder": "メッセージを入力…",
  "chat.composer.recording": "録音中",
  "chat.composer.reply_placeholder": "返信を入力…",
  "chat.composer.send_blocked.failed":
    "アップロードできなかった添付ファイルがあります。送信するには、もう一度試すか削除してください。",
  "chat.composer.send_blocked.uploading": "添付ファイルのアップロードが終わると送信できます。",
  "chat.composer.suggestion_count": {
    zero: "候補はありません",
    other: "候補{count}件。矢印キーで選んで、Enterキーを押してください。",
  },
  "chat.composer.transcribing": "文字起こし中",
  "chat.composer.voice.cancel": "音声入力をキャンセル",
  "chat.composer.voice.microphone_off.message":
    "システムのプライバシー設定で、Veskにマイクの使用を許可してください。",
  "chat.composer.voice.microphone_off.title": "マイクへのアクセスがオフです",
  "chat.composer.voice.start": "音声入力",
  "chat.composer.voice.stop": "音声入力を停止",
  "chat.composer.voice.transcribing": "文字起こし中…",
};
