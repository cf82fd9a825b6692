import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { onboarding as english } from "@/renderer/locales/en/onboarding";

export const onboarding: TranslationOf<typeof english, "ja"> = {
  "assistant_import.action.continue": "続ける",
  "assistant_import.action.copy_again": "もう一度コピー",
  "assistant_import.action.copy_prompt": "プロンプトをコピー",
  "assistant_import.confirmation.description":
    "プロンプトをお使いのアシスタントにペーストしてください。アシスタントが知っていることが、自動でVeskに届きます。",
  "assistant_import.confirmation.title": "コピーしました",
  "assistant_import.copied": "コピーしました",
  "assistant_import.description":
    "これまで使ってきたアシスタント用のプロンプトをコピーしましょう。アシスタントが知っていることを、Veskが引き継いで始められます。",
  "assistant_import.error.unavailable": "プロンプトをコピーできませんでした。もう一度お試しください。",
  "assistant_import.status.expired": "このプロンプトは期限切れです。新しいものをコピーしてください。",
  "assistant_import.status.received": "Veskがあなたのことを覚えました",
  "assistant_import.title": "アシスタントの知識を引き継ぐ",
  "connectors.status.connected": "接続済み",
  "finance.accounts.error.pending": "まだ接続中です。まもなくここに表示されます。",
  "gmail.accounts.main_thread_unavailable":
    "Veskの準備がまだできていません。少し待ってから、もう一度お試しください。",
  "gmail.connect.error": "Gmailに接続できませんでした。ネットワーク接続を確認して、もう一度お試しください。",
  "gmail.onboarding.action.connect_gmail": "Gmailに接続",
  "gmail.onboarding.action.connect_icloud": "iCloudメールに接続",
  "gmail.onboarding.action.connect_outlook": "Outlookに接続",
  "gmail.onboarding.assistant_description": "必要なメールを見つけ、予定を把握し、返信の下書きを作ります。",
  "gmail.onboarding.assistant_title": "メールはVeskがお手伝いします",
  "gmail.onboarding.permissions":
    "Veskはまだメールの検索を許可されていません。もう一度Gmailに接続して、許可してください。",
  "gmail.onboarding.refresh_error":
    "Gmailに接続しましたが、アカウントの準備がまだできていません。もう一度お試しください。",
  "mail.connect.error":
    "メールボックスに接続できませんでした。ネットワーク接続を確認して、もう一度お試しください。",
  "mail.onboarding.refresh_error":
    "メールボックスに接続しましたが、アカウントの準備がまだできていません。もう一度お試しください。",
  "onboarding.avatar.description": "ほかの人が、あなただとわかるように。",
  "onboarding.avatar.error.save":
    "写真は保存されませんでした。ネットワーク接続を確認して、もう一度お試しください。",
  "onboarding.avatar.title": "写真を追加",
  "onboarding.connections.calendar": "空いている時間を確認し、予定を追加します",
  "onboarding.connections.connect_failed": "接続できませんでした。もう一度お試しください。",
  "onboarding.connections.contacts": "連絡先のコピーがVeskに送られ、誰のことか伝わります",
  "onboarding.connections.description":
    "見られるものが増えるほど、Veskにできることも増えます。いつでも変更できます。",
  "onboarding.connections.files": "書類を見つけて読みます",
  "onboarding.connections.messages":
    "メッセージの相手を把握し、やり取りの内容を見つけ、代わりにメッセージを送ります",
  "onboarding.connections.more": { zero: "もっと見る", other: "ほか{count}件" },
  "onboarding.connections.notes": "メモを見つけ、追加します",
  "onboarding.connections.reminders": "リストを読み、最新の状態に保ちます",
  "onboarding.connections.screen": "今見ている画面を見て、お手伝いします",
  "onboarding.connections.skip": "スキップ",
  "onboarding.connections.title": "Veskに何を使わせますか？",
  "onboarding.error.complete": "うまくいきませんでした。もう一度お試しください。",
  "onboarding.error.load":
    "アカウントを開けませんでした。ネットワーク接続を確認して、もう一度お試しください。",
  "onboarding.name.error.save":
    "名前は保存されませんでした。ネットワーク接続を確認して、もう一度お試しください。",
  "onboarding.name.placeholder": "名前",
  "onboarding.name.title": "何とお呼びしましょう？",
  "onboarding.next": "次へ",
  "onboarding.notifications.description":
    "メッセージが届いたときや、頼まれたことが終わったときに、Veskがお知らせします。",
  "onboarding.notifications.title": "大事なことを見逃さないように",
  "onboarding.notifications.turn_on": "通知をオンにする",
  "onboarding.passkey.add_failed": "{sheet}を設定できませんでした。もう一度お試しください。",
  "onboarding.passkey.added": "{sheet}を設定しました",
  "onboarding.passkey.enable": "{sheet}を設定",
  "onboarding.passkey.title": "コードなしでサインイン",
  "onboarding.passkey.use_sheet": "{sheet}なら、アカウントに入れるのは自分だけです。",
  "onboarding.passwords.failed": "パスワードは保存されませんでした。もう一度お試しください。",
  "onboarding.passwords.from_chrome": "Chromeのログイン情報を保管庫に保存します",
  "onboarding.passwords.from_export": "ブラウザからエクスポートしたログイン情報を保管庫に保存します",
  "onboarding.passwords.imported": "インポートしました",
  "onboarding.passwords.invalid":
    "パスワードのファイルではありません。エクスポートした10 MBまでのCSVファイルを選んでください。",
  "onboarding.passwords.partly_saved": {
    zero: "{count}件のログイン情報を保存しました。残りはもう一度お試しください。",
    other: "{count}件のログイン情報を保存しました。残りはもう一度お試しください。",
  },
  "onboarding.passwords.saved": {
    zero: "すでに保管庫にあります",
    other: "{count}件のログイン情報を保管庫に保存しました",
  },
  "onboarding.progress": "進行状況",
};
