import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { links as english } from "@/renderer/locales/en/links";

export const links: TranslationOf<typeof english, "ja"> = {
  "invitation.action.close": "閉じる",
  "invitation.member_count": { zero: "メンバー{count}人", other: "メンバー{count}人" },
  "invitation.title": "{title}に参加",
  "invitation.with_names": "メンバー: {names}",
  "invitation.with_names_more": { zero: "メンバー: {names}", other: "メンバー: {names}、ほか{count}人" },
  "links.app_unavailable": "このアプリは、どのチャットにもありません",
  "public_profile.unavailable_message": "リンクとネットワーク接続を確認して、もう一度お試しください。",
  "public_profile.unavailable_title": "このプロフィールを開けませんでした",
  "workspace.invitation.accept": "ワークスペースに参加",
  "workspace.invitation.ask_admin":
    "招待が無効になった可能性があります。もう一度試すか、ワークスペースの管理者に新しい招待を頼んでください。",
  "workspace.invitation.code": "コード",
  "workspace.invitation.failed": "コードを送信できませんでした。もう一度お試しください。",
  "workspace.invitation.join_channels": "チャットに参加",
  "workspace.invitation.unavailable": "この招待を開けませんでした",
  "workspace.join.close_failed": "このページを閉じられませんでした。もう一度お試しください。",
  "workspace.join.failed": "うまくいきませんでした。もう一度お試しください。",
  "workspace.join.request_sent": "リクエストを送信しました",
  "workspace.join.title": "{name}に参加",
  "workspace.link.ask_to_join": "参加をリクエスト",
  "workspace.link.open_failed": "このワークスペースを開けませんでした",
  "workspace.link.request_detail": "ワークスペースの管理者が承認すると、すぐに参加できます。",
  "workspace.onboarding.code.failed": "このコードは使えませんでした。確認して、もう一度お試しください。",
  "workspace.onboarding.code.hint": "{email}にコードをお送りします。",
  "workspace.onboarding.code.send": "コードを送信",
  "workspace.onboarding.code.send_failed": "コードを送信できませんでした。もう一度お試しください。",
  "workspace.onboarding.email.label": "仕事用のメールアドレス",
  "workspace.onboarding.email.other": "別のメールアドレス",
  "workspace.onboarding.email.title": "{name}で使うメールアドレス",
  "workspace.onboarding.email.verify_failed":
    "メールアドレスを確認できませんでした。もう一度お試しください。",
};
