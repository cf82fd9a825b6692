/*
 * Supplies the Japanese text for connecting coding agents to Vesk over MCP. One group walks
 * through the consent request, from the question to approval, refusal, expiry or failure. Another
 * covers setup, either by a one-step preset or by a command the user runs in a terminal. The rest
 * describes agents already connected and the withdrawal of their access.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { agents as english } from "@/renderer/locales/en/agents";

/**
 * `settings.agents.consent.write` is narrower than its name suggests: it grants reading and
 * writing only in dedicated chats, while `consent.every_chat` covers all of them. Mixing up the
 * two would misstate what the user is agreeing to. Claude Code and Codex have separate sentences
 * because their sign-in steps differ; the manual route for Claude Code includes typing `/mcp`,
 * which must stay untranslated. The list entries are templates with a slot for further text: a
 * detail of "X" in `list.read_only` gives "読み取りのみ · X".
 */
export const agents: TranslationOf<typeof english, "ja"> = {
  "settings.agents.connect.sign_in":
    "このアドレスを、MCPサーバーとしてエージェントに追加してください。エージェントがサインインを求めます。",
  "settings.agents.connect.title": "エージェントを接続",
  "settings.agents.consent.answered": "このリクエストにはすでに返事をしました",
  "settings.agents.consent.approve": "接続",
  "settings.agents.consent.approved": "{name}を接続しました",
  "settings.agents.consent.denied": "{name}は接続されませんでした",
  "settings.agents.consent.deny": "接続しない",
  "settings.agents.consent.every_chat": "すべてのチャットの読み書き",
  "settings.agents.consent.expired.description": "エージェントからやり直してください。",
  "settings.agents.consent.expired.title": "このリクエストは期限切れです",
  "settings.agents.consent.failed":
    "エージェントのリクエストに返事ができませんでした。もう一度お試しください。",
  "settings.agents.consent.returns": "このあと、ブラウザは{host}に戻ります。",
  "settings.agents.consent.title": "{name}が接続を求めています",
  "settings.agents.consent.write": "専用のチャットのみの読み書き",
  "settings.agents.intro":
    "コーディングエージェントを接続すると、エージェントが作業中にVeskに質問したり、ここにメッセージを書いたりできます。",
  "settings.agents.list.client": "{client} · {dates}",
  "settings.agents.list.every_chat": "すべてのチャット · {detail}",
  "settings.agents.list.read_only": "読み取りのみ · {detail}",
  "settings.agents.list.unavailable": "エージェントを読み込めませんでした。",
  "settings.agents.list.unused": "接続: {connected}、まだ使われていません",
  "settings.agents.list.used": "最後の使用: {used}",
  "settings.agents.other": "別のエージェントを接続",
  "settings.agents.preset.added.claude":
    "VeskをClaude Codeに追加しました。続けてブラウザでサインインしてください。",
  "settings.agents.preset.added.codex":
    "VeskをCodexに追加しました。次にCodexを使うときに、サインインを求められます。",
  "settings.agents.preset.failed": "Veskを{name}に追加できませんでした。自分で追加することもできます。",
  "settings.agents.preset.missing": "このパソコンに{name}が見つかりませんでした。",
  "settings.agents.preset.tagline": "1ステップで接続",
  "settings.agents.privacy":
    "エージェントに見えるのは、ここで許可したチャットです。許可は設定で取り消せます。",
  "settings.agents.read_only": "読み取りのみ",
  "settings.agents.revoke.action": "アクセスを取り消す",
  "settings.agents.revoke.failed": "エージェントのアクセスを取り消せませんでした。もう一度お試しください。",
  "settings.agents.revoke.message": "もう一度接続するまで、チャットにアクセスできなくなります。",
  "settings.agents.revoke.named": "{name}のアクセスを取り消す",
  "settings.agents.revoke.title": "{name}のアクセスを取り消しますか？",
  "settings.agents.setup.claude_code": "Claude Code用のコマンド",
  "settings.agents.setup.codex": "Codex用のコマンド",
  "settings.agents.setup.copy_claude_code": "Claude Code用のコマンドをコピー",
  "settings.agents.setup.copy_codex": "Codex用のコマンドをコピー",
  "settings.agents.setup.copy_url": "アドレスをコピー",
  "settings.agents.setup.sign_in.claude":
    "ターミナルでこのコマンドを実行してください。次に、Claude Codeで/mcpと入力し、Veskにサインインしてください。",
  "settings.agents.setup.sign_in.codex":
    "ターミナルでこのコマンドを実行してください。Codexがブラウザを開き、サインインできます。",
  "settings.agents.setup.title": "{name}を設定",
  "settings.agents.setup.url": "アドレス",
  "settings.agents.title": "コーディングエージェント",
};
