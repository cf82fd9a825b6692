import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { moderation as english } from "@/renderer/locales/en/moderation";

export const moderation: TranslationOf<typeof english, "ja"> = {
  "moderation.action.report": "通報する",
  "moderation.block.confirmation": "{name}さんをブロックしますか？",
  "moderation.block.failure": "ブロックできませんでした。もう一度お試しください。",
  "moderation.block.message":
    "{name}さんと互いにメッセージを送れなくなります。ブロックはいつでも解除できます。",
  "moderation.composer.blocked": "{name}さんをブロックしています。",
  "moderation.composer.unavailable": "このチャットには書き込めません。",
  "moderation.details.title": "何がありましたか？",
  "moderation.leave_suggestion.message": "このグループのメッセージは見られなくなります。",
  "moderation.leave_suggestion.title": "このグループからも退出しますか？",
  "moderation.report.confirmation": "「{reason}」を選びました。",
  "moderation.report.group_unavailable": "このグループはもうありません。",
  "moderation.report.loading": "理由を読み込み中",
  "moderation.report.message_note": "通報を確認する担当者が、このメッセージを見ます。",
  "moderation.report.subject.group_chat": "このグループを通報",
  "moderation.report.subject.image": "この画像を通報",
  "moderation.report.subject.message": "このメッセージを通報",
  "moderation.report.subject.user": "この人を通報",
  "moderation.report.subject.video": "この動画を通報",
  "moderation.report.submit": "この通報を送信しますか？",
  "moderation.report_suggestion.message": "{name}さんに問題のある行為があった場合は、お知らせください。",
  "moderation.report_suggestion.title": "{name}さんの通報もしますか？",
  "moderation.success.desc": "ありがとうございます。内容を確認します。",
  "moderation.success.title": "通報を送信しました",
  "moderation.unblock.failure": "ブロックを解除できませんでした。もう一度お試しください。",
  "moderation.unblock.success": "ブロックを解除しました",
  "public_profile.block": "ブロック",
  "public_profile.report": "通報",
  "public_profile.unblock": "ブロックを解除",
};
