/*
 * Supplies the Japanese wording for adding, connecting and removing MCP tool servers. The add.*
 * entries cover the form and its errors, the others a server that is already listed. Slots differ
 * by stage: the sign-in error shown while adding names the {host}, while later messages mostly
 * name the {app}.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { toolServers as english } from "@/renderer/locales/en/tool-servers";

/**
 * Keep near-identical messages apart. needs_key says a key is required, key_refused that the given
 * key was not accepted, and add.sign_in that the host wants a sign-in instead. The two dialogs
 * also differ: after disconnecting, the app is unavailable until it is connected again; after
 * removal, until it is added again. add.action and add.title share the same text but remain
 * separate keys.
 */
export const toolServers: TranslationOf<typeof english, "ja"> = {
  "connectors.mcp.action.remove": "削除",
  "connectors.mcp.add.action": "ツールサーバーを追加",
  "connectors.mcp.add.failed": "サーバーを追加できませんでした。もう一度お試しください。",
  "connectors.mcp.add.hint": "サーバーに求められた場合だけ入力してください。",
  "connectors.mcp.add.invalid_url": "https://かhttp://で始まる、アドレス全体を入力してください。",
  "connectors.mcp.add.key": "アクセスキー",
  "connectors.mcp.add.key_refused": "サーバーがこのキーを受け付けません。",
  "connectors.mcp.add.limit":
    "追加できるツールサーバーは{count}件までです。別のものを追加するには、どれかを削除してください。",
  "connectors.mcp.add.needs_key": "このサーバーにはキーが必要です。",
  "connectors.mcp.add.not_configured": "現在、ツールサーバーを追加できません。",
  "connectors.mcp.add.on_this_mac":
    "このアドレスは自分のパソコンのものです。Veskはここからアクセスできません。",
  "connectors.mcp.add.sign_in": "{host}がサインインを求めています。",
  "connectors.mcp.add.submit": "追加",
  "connectors.mcp.add.title": "ツールサーバーを追加",
  "connectors.mcp.add.unreachable":
    "サーバーにアクセスできません。アドレスと、サーバーが動いていることを確認してください。",
  "connectors.mcp.add.url": "アドレス",
  "connectors.mcp.add.url_placeholder": "https://example.com/mcp",
  "connectors.mcp.add.use_connector": "このアドレスにはコネクタがあります。そちらを使ってください。",
  "connectors.mcp.added.description":
    "{app}はこのMacの{host}で動いています。役立つときに、Veskがそのツールを使います。",
  "connectors.mcp.added.unreachable": "{app}にアクセスできません。動いていることを確認してください。",
  "connectors.mcp.connection.ready": "使用できます",
  "connectors.mcp.description": "役立つときに、Veskがこのアプリのツールを使います。",
  "connectors.mcp.dialog.disconnect_message": "もう一度接続するまで、Veskは{app}を使えません。",
  "connectors.mcp.dialog.disconnect_title": "{app}との接続を解除しますか？",
  "connectors.mcp.dialog.remove_message": "もう一度追加するまで、Veskは{app}を使えません。",
  "connectors.mcp.dialog.remove_title": "{app}を削除しますか？",
  "connectors.mcp.error.sign_in_unsupported":
    "Veskは{app}にサインインできません。キーが使える場合は、キーを付けて追加し直してください。",
  "connectors.mcp.sign_in_code_hint": "ブラウザで{app}にこのコードを求められます。",
  "connectors.mcp.status.not_running": "{app}が動いていません。",
  "connectors.mcp.status.open_to_connect": "接続するには、{app}を開いてください。",
  "connectors.mcp.t3.access_hint": "VeskがT3 Codeのスレッドを読み、始め、返信できるようになります。",
  "connectors.mcp.t3.description": "T3 Codeのコーディングエージェントの進み具合を把握し、仕事を頼みます。",
  "connectors.mcp.t3.tagline": "自分のコーディングエージェント",
};
