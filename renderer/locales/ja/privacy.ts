import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { privacy as english } from "@/renderer/locales/en/privacy";

export const privacy: TranslationOf<typeof english, "ja"> = {
  "app.account.delete.action": "アカウントを削除",
  "app.account.delete.confirm_action": "アカウントを削除",
  "app.account.delete.confirmation_message":
    "プロフィール、チャット、そしてVeskが覚えていることがすべて削除されます。この操作は取り消せません。",
  "app.account.delete.confirmation_title": "アカウントを削除しますか？",
  "app.account.delete.failed": "アカウントは削除されませんでした。もう一度お試しください。",
  "app.account.delete.irreversible": "この操作は取り消せません。",
  "app.account.delete.shared_workspaces":
    "ほかの人が{workspaces}をまだ使う場合は、先にオーナー権限を譲ってください。",
  "email_suggestions.detail": "メールをもとに、Veskができることを提案します。",
  "email_suggestions.error": "今はメールからの提案を利用できません。もう一度お試しください。",
  "email_suggestions.title": "メールからの提案",
  "extension.share.continue_in_vesk": "Veskで続ける",
  "settings.backup_email.add.message":
    "予備のメールアドレスがあれば、いつものメールを開けないときも本人確認ができます。",
  "settings.backup_email.add.send_code": "コードを送信",
  "settings.backup_email.add.title": "予備のメールアドレスを追加",
  "settings.backup_email.remove.action": "削除",
  "settings.backup_email.remove.failed":
    "予備のメールアドレスは削除されませんでした。もう一度お試しください。",
  "settings.backup_email.remove.label": "予備のメールアドレスを削除",
  "settings.backup_email.remove.message": "{email}では本人確認ができなくなります。",
  "settings.backup_email.remove.title": "予備のメールアドレスを削除しますか？",
  "settings.copy_row.copy": "{title}をコピー",
  "settings.last_seen_online.off":
    "オンライン状態は誰にも表示されず、ほかの人のオンライン状態も見られません。",
  "settings.last_seen_online.on":
    "オンライン状態や最後にオンラインだった時刻がほかの人に表示され、ほかの人のものも見られます。",
  "settings.last_seen_online.title": "最終オンラインとオンライン状態",
  "settings.last_seen_online.toggle": "自分のオンライン状態を表示",
  "settings.passkeys.add": "追加",
  "settings.passkeys.added": "追加: {date}",
  "settings.passkeys.checking": "パスキーを探しています…",
  "settings.passkeys.last_used": "最後の使用: {date}",
  "settings.passkeys.load_failed": "パスキーを読み込めませんでした。",
  "settings.passkeys.needs_pin":
    "パスキーは追加されませんでした。パスワードを設定したMacか、PINを設定したWindows 11が必要です。",
  "settings.passkeys.not_added":
    "パスキーは追加されませんでした。このデバイスにはすでにあるのかもしれません。",
  "settings.passkeys.removal_needs_own":
    "削除するには、このデバイスのパスキーが必要です。まだない場合は、先に追加してください。",
  "settings.passkeys.remove": "削除",
  "settings.passkeys.remove_all": "すべてのパスキーを削除",
  "settings.passkeys.remove_all_action": "すべて削除",
  "settings.passkeys.remove_all_title": "すべてのパスキーを削除しますか？",
  "settings.passkeys.remove_named": "{name}を削除",
  "settings.passkeys.remove_title": "このパスキーを削除しますか？",
  "settings.passkeys.title": "パスキー",
  "settings.passkeys.touch_id": "このデバイスのパスキー",
  "settings.passkeys.touch_id_detail": "このデバイスのロックを解除するのと同じ方法でサインインします。",
  "settings.privacy.connectors_detail": "Veskが使えるアカウントと情報源",
  "settings.privacy.phone_number": "電話番号",
  "settings.privacy.sign_in_email": "メールアドレス",
  "settings.privacy.sign_in_group": "サインイン",
  "settings.privacy.your_data": "自分のデータ",
  "settings.profile.backup_email": "予備のメールアドレス",
  "settings.profile.backup_email_failed": "読み込めませんでした",
  "settings.profile.email": "メールアドレス",
  "settings.profile.email_not_set": "未設定",
  "settings.profile.passkey_remove.action": "削除",
  "settings.profile.passkey_remove.failed": "何も削除されませんでした。もう一度お試しください。",
  "settings.profile.passkey_remove.message":
    "今すぐVeskからサインアウトします。次にサインインするには、別の方法が必要です。",
  "settings.profile.passkey_setup.failed": "パスキーは追加されませんでした。もう一度お試しください。",
  "settings.profile.phone_not_set": "未設定",
  "settings.sign_out_everywhere.action": "すべてのデバイスでサインアウト",
  "settings.sign_out_everywhere.detail": "このデバイスを含む、すべてのデバイスが対象です",
  "settings.sign_out_everywhere.failed":
    "すべてのデバイスからはサインアウトできませんでした。もう一度お試しください。",
  "text_vesk.finish_setup": "まずVeskの設定を済ませてください。終わると、ここに戻ります。",
  "text_vesk.open_chat": "チャットを開く",
  "text_vesk.ready": "VeskにSMSを送れるようになりました",
  "text_vesk.ready_detail": "スマートフォンから送ったSMSは、チャットに表示されます。",
};
