/*
 * Supplies the Japanese wording for creating a workspace and setting it up. The keys follow the
 * stages: workspace.new.* for name, picture and sender address, workspace.setup.* for defaults,
 * people, tools and the closing summary, and workspace.setup.stop.* for leaving early. Errors say
 * what was not saved or loaded, and most suggest trying again.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaceSetup as english } from "@/renderer/locales/en/workspace-setup";

/**
 * In the stop dialog, stop.cancel cancels the dialog and so reads "continue setup", while
 * stop.confirm repeats the wording of workspace.setup.cancel. Stopping does not undo the
 * workspace: the description says it already exists. For empty summary rows, review.nobody uses
 * いません for people and review.none uses ありません for things, so they can't be swapped. tools_chosen
 * has the same text for zero and other, giving "0件選択" for 0 and "3件選択" for 3.
 */
export const workspaceSetup: TranslationOf<typeof english, "ja"> = {
  "workspace.invitation.joined": "参加しました",
  "workspace.invitation.open_failed": "ワークスペースを開けませんでした。もう一度お試しください。",
  "workspace.new.create_failed":
    "ワークスペースは作成されませんでした。名前、メールアドレス、ネットワーク接続を確認して、もう一度お試しください。",
  "workspace.new.email_detail":
    "別のアドレスを選ばない限り、Veskはこのアドレスから送信します。接続済みのメールボックスも使えます。「コネクタ」でさらに追加できます。",
  "workspace.new.email_title": "仕事で使うメールアドレスはどれですか？",
  "workspace.new.name_placeholder": "会社名またはチーム名",
  "workspace.new.name_title": "ワークスペースに名前を付けましょう",
  "workspace.new.picture_save_failed": "画像は保存されませんでした。もう一度お試しください。",
  "workspace.new.picture_unusable": "この画像は使えません。別の画像を選んでください。",
  "workspace.new.sender_unavailable":
    "ワークスペースの準備はできましたが、デフォルトの送信元はまだ設定できません。",
  "workspace.onboarding.tools.done": "ワークスペースを開く",
  "workspace.onboarding.tools.stay": "ここで接続したものは、{name}の中だけで使われます。",
  "workspace.onboarding.tools.title": "仕事のツールに接続しましょう",
  "workspace.setup.cancel": "設定を中止",
  "workspace.setup.catalog.failed": "ほかのコネクタを読み込めませんでした。",
  "workspace.setup.code.title": "Vesk Code",
  "workspace.setup.connectors": "コネクタ",
  "workspace.setup.defaults_step.detail":
    "{name}の新しいチャットは、この設定で始まります。各チャットで、誰でも変更できます。",
  "workspace.setup.defaults_step.save_failed": "設定は保存されませんでした。もう一度お試しください。",
  "workspace.setup.defaults_step.title": "チャットでVeskに何を使わせますか？",
  "workspace.setup.memory": "Veskの記憶",
  "workspace.setup.memory.description":
    "ワークスペースについてVeskが覚えていることで、全メンバーに共通です。個人の記憶は自分だけのものです。",
  "workspace.setup.models.coding": "コーディング用モデル",
  "workspace.setup.models.coding_detail": "コードレビューとプルリクエスト用",
  "workspace.setup.people.detail": "ユーザー名で招待するか、リンクを共有してください。",
  "workspace.setup.resume.failed": "ワークスペースを読み込めませんでした。もう一度お試しください。",
  "workspace.setup.review.connect": "完了してアカウントに接続",
  "workspace.setup.review.minimal": "デフォルトでは何も共有されません",
  "workspace.setup.review.nobody": "まだいません",
  "workspace.setup.review.none": "まだありません",
  "workspace.setup.review.open": "ワークスペースを開く",
  "workspace.setup.review.people": "招待した人",
  "workspace.setup.review.personalized": "デフォルトで一部が共有されます",
  "workspace.setup.review.preview": "選んだツール",
  "workspace.setup.review.sharing": "個人データ",
  "workspace.setup.review.title": "{name}の確認",
  "workspace.setup.review.tools": "ツール",
  "workspace.setup.review.tools_chosen": { zero: "{count}件選択", other: "{count}件選択" },
  "workspace.setup.stop.cancel": "設定を続ける",
  "workspace.setup.stop.confirm": "設定を中止",
  "workspace.setup.stop.description":
    "{name}はすでに作成されています。残りは、ワークスペースの設定で済ませられます。",
  "workspace.setup.stop.title": "{name}の設定を中止しますか？",
  "workspace.setup.tools.enabled": "選択済み: {names}",
  "workspace.setup.vesk.title": "ここでVeskに何を任せますか？",
};
