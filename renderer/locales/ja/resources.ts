import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

export const resources: TranslationOf<typeof english, "ja"> = {
  "connectors.picker.account": "アカウント",
  "drive.files.connect_first": "ファイルを選ぶには、設定でGoogle Driveに接続してください。",
  "drive.files.empty": "ファイルが見つかりません。",
  "drive.files.error": "ファイルを読み込めませんでした。",
  "drive.files.find": "検索",
  "drive.files.incomplete":
    "Googleがすべての場所を検索できなかったため、表示されていないファイルがあるかもしれません。",
  "drive.files.limited": "このアカウントがVeskと共有しているファイルだけを表示しています。",
  "drive.files.more": "もっと見る",
  "drive.files.search": "ファイルを検索",
  "drive.files.type": "種類",
  "notion.pages.connect_first": "ページを探すには、設定でNotionに接続してください。",
  "notion.pages.empty": "ページが見つかりません。",
  "notion.pages.error": "ページを読み込めませんでした。",
  "notion.pages.find": "検索",
  "notion.pages.search": "検索、またはリンクをペースト",
  "resources.viewer.connect_first": "ここで読むには、設定で、この書類があるアカウントに接続してください。",
  "resources.viewer.error": "この書類を開けませんでした。",
  "resources.viewer.no_text": "この書類にはテキストがありません。",
  "resources.viewer.open": "{provider}で開く",
  "resources.viewer.partial": "これは書類の最初の部分だけです。",
};
