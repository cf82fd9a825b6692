/*
 * Supplies the Korean wording for connecting coding agents to Vesk and managing them. The texts
 * follow an agent's path: adding it by preset or by a copied command, answering its consent
 * request, seeing it in the list, and revoking it. A failed preset points to adding Vesk by hand,
 * which is what the setup.* texts describe.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { agents as english } from "@/renderer/locales/en/agents";

/**
 * Claude Code and Codex have separate sentences because their sign-in steps differ: after the
 * command, Claude Code needs /mcp to be entered, while Codex opens the browser itself.
 * consent.write limits reading and writing to the agent's own chats, and consent.every_chat covers
 * all chats, so the two must stay clearly distinct. list.every_chat and list.read_only put their
 * label in front of whatever text fills {detail}.
 */
export const agents: TranslationOf<typeof english, "ko"> = {
  "settings.agents.connect.sign_in":
    "이 주소를 에이전트에 MCP 서버로 추가하세요. 그러면 에이전트가 로그인하라고 안내해요.",
  "settings.agents.connect.title": "에이전트 연결",
  "settings.agents.consent.answered": "이미 응답한 요청이에요",
  "settings.agents.consent.approve": "연결",
  "settings.agents.consent.approved": "{name} 연결됨",
  "settings.agents.consent.denied": "{name} 연결 안 됨",
  "settings.agents.consent.deny": "연결 안 함",
  "settings.agents.consent.every_chat": "모든 채팅에서 읽고 쓰기",
  "settings.agents.consent.expired.description": "에이전트에서 다시 시작해 주세요.",
  "settings.agents.consent.expired.title": "만료된 요청이에요",
  "settings.agents.consent.failed": "에이전트의 요청에 응답하지 못했어요. 다시 시도해 주세요.",
  "settings.agents.consent.returns": "그러면 브라우저가 {host} 페이지로 돌아가요.",
  "settings.agents.consent.title": "{name} 연결 요청",
  "settings.agents.consent.write": "에이전트 자신의 채팅에서만 읽고 쓰기",
  "settings.agents.intro":
    "코딩 에이전트를 연결하면 에이전트가 일하면서 Vesk에게 물어보고, 여기로 메시지를 보낼 수 있어요.",
  "settings.agents.list.client": "{client} · {dates}",
  "settings.agents.list.every_chat": "모든 채팅 · {detail}",
  "settings.agents.list.read_only": "읽기 전용 · {detail}",
  "settings.agents.list.unavailable": "에이전트를 불러오지 못했어요.",
  "settings.agents.list.unused": "{connected} 연결됨, 아직 사용 안 함",
  "settings.agents.list.used": "마지막 사용: {used}",
  "settings.agents.other": "다른 에이전트 연결",
  "settings.agents.preset.added.claude":
    "Claude Code에 Vesk를 추가했어요. 브라우저에서 계속 진행해 로그인해 주세요.",
  "settings.agents.preset.added.codex":
    "Codex에 Vesk를 추가했어요. 다음에 Codex를 쓸 때 로그인하라고 안내해요.",
  "settings.agents.preset.failed": "{name}에 Vesk를 추가하지 못했어요. 직접 추가할 수 있어요.",
  "settings.agents.preset.missing": "이 컴퓨터에서 {name} 프로그램을 찾지 못했어요.",
  "settings.agents.preset.tagline": "한 번에 연결돼요",
  "settings.agents.privacy":
    "에이전트는 여기서 허용한 채팅을 볼 수 있어요. 설정에서 이 권한을 취소할 수 있어요.",
  "settings.agents.read_only": "읽기 전용",
  "settings.agents.revoke.action": "권한 취소",
  "settings.agents.revoke.failed": "에이전트의 접근 권한을 취소하지 못했어요. 다시 시도해 주세요.",
  "settings.agents.revoke.message": "다시 연결할 때까지 에이전트가 내 채팅에 접근할 수 없어요.",
  "settings.agents.revoke.named": "{name} 권한 취소",
  "settings.agents.revoke.title": "{name} 권한을 취소할까요?",
  "settings.agents.setup.claude_code": "Claude Code용 명령",
  "settings.agents.setup.codex": "Codex용 명령",
  "settings.agents.setup.copy_claude_code": "Claude Code용 명령 복사",
  "settings.agents.setup.copy_codex": "Codex용 명령 복사",
  "settings.agents.setup.copy_url": "주소 복사",
  "settings.agents.setup.sign_in.claude":
    "터미널에서 이 명령을 실행하세요. 그런 다음 Claude Code에서 /mcp 명령을 입력하고 Vesk에 로그인하세요.",
  "settings.agents.setup.sign_in.codex":
    "터미널에서 이 명령을 실행하세요. 그러면 Codex가 로그인할 수 있게 브라우저를 열어요.",
  "settings.agents.setup.title": "{name} 설정하기",
  "settings.agents.setup.url": "주소",
  "settings.agents.title": "코딩 에이전트",
};
