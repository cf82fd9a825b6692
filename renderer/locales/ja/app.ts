/*
 * Gives the Japanese text for the app's own condition: connection and update banners, problems
 * while starting or ending a session, required updates, installation notices and the developer
 * server setting.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

/**
 * `app.session.auth_failed` and `app.session.profile_failed` promise to carry on once the
 * connection returns, so they suit only situations where the app resumes by itself. The storage
 * error instead asks the user to check free space and try again. `app.banner.update` announces a
 * version that is ready, whereas the `app.update_required` texts say the current one is no longer
 * supported.
 */
export const app: TranslationOf<typeof english, "ja"> = {
  "app.banner.offline": "オフラインです。",
  "app.banner.reload": "再読み込み",
  "app.banner.restart": "再起動",
  "app.banner.unreachable": "今はVeskにつながりません。再試行しています…",
  "app.banner.update": "Veskの新しいバージョンの準備ができました。",
  "app.session.auth_failed":
    "サインインの状態を確認できませんでした。オフラインの場合は、接続が戻りしだい続けます。",
  "app.session.loading": "Veskを開いています",
  "app.session.outdated": "このデバイスのデータは、Veskの新しいバージョンで使われました。",
  "app.session.profile_failed":
    "アカウントを読み込めませんでした。オフラインの場合は、接続が戻りしだい続けます。",
  "app.session.reload": "再読み込み",
  "app.session.restart": "Veskを再起動",
  "app.session.secure_storage_failed":
    "サインイン情報を安全に保存している場所にアクセスできませんでした。パソコンに確認されたら、アクセスを許可してください。",
  "app.session.services_failed": "Veskの起動を完了できませんでした。",
  "app.session.sign_out_failed": "サインアウトを完了できませんでした。",
  "app.session.storage_failed":
    "このデバイスにあるデータを開けませんでした。空き容量があることを確認して、もう一度お試しください。",
  "app.session.teardown_failed": "前回のセッションを終了できませんでした。",
  "app.session.unavailable": "このバージョンのVeskではサインインできません。",
  "app.update_required.action": "今すぐアップデート",
  "app.update_required.desc":
    "このバージョンのVeskはサポートが終了しました。アップデートすると、続きから使えます。",
  "app.update_required.title": "アップデートが必要です",
  "install.done": "Veskをインストールしました",
  "install.updated": "Veskをバージョン{version}にアップデートしました",
  "settings.developer.active": "{url}を使用中",
  "settings.developer.reset": "リセット",
  "settings.developer.reset_failed": "サーバーをリセットできませんでした。もう一度お試しください。",
  "settings.developer.restart": "Veskを再起動",
};
