/*
 * Provides the Korean text for adding, connecting and removing tool servers, including the reasons
 * an address or key is turned down.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { toolServers as english } from "@/renderer/locales/en/tool-servers";

/**
 * The noun 앱 after {app} often carries the particle, so "{app} 앱을" stays right for names ending in
 * a vowel or a consonant. Each add error points to its own remedy: needs_key asks for a missing
 * key, key_refused rejects the one given, and use_connector sends the user to the built-in list.
 * The server limit comes in as {count}, so it can change without touching the text. Disconnecting
 * lasts until the app is connected again, removal until it is added again; keep the two dialogs
 * distinct.
 */
export const toolServers: TranslationOf<typeof english, "ko"> = {
  "connectors.mcp.action.remove": "제거",
  "connectors.mcp.add.action": "도구 서버 추가",
  "connectors.mcp.add.failed": "서버를 추가하지 못했어요. 다시 시도해 주세요.",
  "connectors.mcp.add.hint": "서버에서 요구할 때만 입력하세요.",
  "connectors.mcp.add.invalid_url": "https:// 또는 http://로 시작하는 전체 주소를 입력해 주세요.",
  "connectors.mcp.add.key": "접근 키",
  "connectors.mcp.add.key_refused": "서버에서 이 키를 받지 않아요.",
  "connectors.mcp.add.limit":
    "도구 서버는 {count}개까지 추가할 수 있어요. 더 추가하려면 하나를 제거해 주세요.",
  "connectors.mcp.add.needs_key": "이 서버에는 키가 필요해요.",
  "connectors.mcp.add.not_configured": "지금은 도구 서버를 추가할 수 없어요.",
  "connectors.mcp.add.on_this_mac": "이 주소는 내 컴퓨터에 있어서 Vesk가 여기서 접근할 수 없어요.",
  "connectors.mcp.add.sign_in": "{host}에 로그인해야 해요.",
  "connectors.mcp.add.submit": "추가",
  "connectors.mcp.add.title": "도구 서버 추가",
  "connectors.mcp.add.unreachable":
    "서버에 연결할 수 없어요. 주소가 맞는지, 서버가 실행 중인지 확인해 주세요.",
  "connectors.mcp.add.url": "주소",
  "connectors.mcp.add.url_placeholder": "https://example.com/mcp",
  "connectors.mcp.add.use_connector": "이 주소는 ‘연결 서비스’에 있어요. 그쪽을 사용해 주세요.",
  "connectors.mcp.added.description":
    "{app} 앱은 이 Mac의 {host}에서 실행돼요. 도움이 될 때 Vesk가 이 앱의 도구를 사용해요.",
  "connectors.mcp.added.unreachable": "{app} 앱에 연결할 수 없어요. 실행 중인지 확인해 주세요.",
  "connectors.mcp.connection.ready": "사용 준비됨",
  "connectors.mcp.description": "도움이 될 때 Vesk가 이 앱의 도구를 사용해요.",
  "connectors.mcp.dialog.disconnect_message": "{app} 앱을 다시 연결할 때까지 Vesk가 사용할 수 없어요.",
  "connectors.mcp.dialog.disconnect_title": "{app} 연결을 해제할까요?",
  "connectors.mcp.dialog.remove_message": "{app} 앱을 다시 추가할 때까지 Vesk가 사용할 수 없어요.",
  "connectors.mcp.dialog.remove_title": "{app} 앱을 제거할까요?",
  "connectors.mcp.error.sign_in_unsupported":
    "Vesk가 {app}에 로그인할 수 없어요. 키로 연결하는 앱이라면 키와 함께 다시 추가해 주세요.",
  "connectors.mcp.sign_in_code_hint": "브라우저에서 {app} 앱이 이 코드를 물어봐요.",
  "connectors.mcp.status.not_running": "{app} 앱이 실행 중이 아니에요.",
  "connectors.mcp.status.open_to_connect": "연결하려면 {app} 앱을 여세요.",
  "connectors.mcp.t3.access_hint": "Vesk가 T3 Code에서 내 스레드를 읽고, 시작하고, 답할 수 있게 돼요.",
  "connectors.mcp.t3.description": "Vesk가 T3 Code의 코딩 에이전트를 살펴보고 일을 맡겨요.",
  "connectors.mcp.t3.tagline": "내 코딩 에이전트",
};
