/*
 * Supplies the Vietnamese text for linking coding agents to Vesk, from setup through consent to
 * listing and revoking them. The strings follow that path: a person adds the server address or
 * runs a command, signs in, answers the consent request, and later sees when the agent was last
 * used or withdraws its access. The object has no logic, and its type is derived from the English
 * agents catalogue.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { agents as english } from "@/renderer/locales/en/agents";

/**
 * Claude Code and Codex texts are not interchangeable. After the Claude Code command the user
 * types /mcp inside that program, while the Codex command opens the browser by itself; /mcp is
 * typed input and must stay untranslated. Two consent lines differ in scope: write covers the
 * agent's own chat, every_chat covers all chats. Dates follow a colon, as in "Lần dùng gần nhất:
 * {used}", so an inserted date reads as a value and needs no grammar around it. The list texts
 * join their slots with a middle dot, so client "A" and dates "B" give "A · B".
 */
export const agents: TranslationOf<typeof english, "vi"> = {
  "settings.agents.connect.sign_in":
    "Thêm địa chỉ này vào tác nhân của bạn làm máy chủ MCP. Sau đó tác nhân sẽ yêu cầu bạn đăng nhập.",
  "settings.agents.connect.title": "Kết nối tác nhân",
  "settings.agents.consent.answered": "Yêu cầu này đã được trả lời",
  "settings.agents.consent.approve": "Kết nối",
  "settings.agents.consent.approved": "Đã kết nối {name}",
  "settings.agents.consent.denied": "{name} chưa được kết nối",
  "settings.agents.consent.deny": "Không kết nối",
  "settings.agents.consent.every_chat": "Đọc và viết trong mọi cuộc trò chuyện",
  "settings.agents.consent.expired.description": "Hãy bắt đầu lại từ tác nhân.",
  "settings.agents.consent.expired.title": "Yêu cầu này đã hết hạn",
  "settings.agents.consent.failed": "Không thể trả lời yêu cầu của tác nhân. Hãy thử lại.",
  "settings.agents.consent.returns": "Sau đó trình duyệt của bạn sẽ quay lại {host}.",
  "settings.agents.consent.title": "{name} muốn kết nối",
  "settings.agents.consent.write": "Đọc và viết trong cuộc trò chuyện riêng của tác nhân",
  "settings.agents.intro":
    "Tác nhân lập trình mà bạn kết nối có thể hỏi Vesk trong lúc làm việc và viết cho bạn ở đây.",
  "settings.agents.list.client": "{client} · {dates}",
  "settings.agents.list.every_chat": "Mọi cuộc trò chuyện · {detail}",
  "settings.agents.list.read_only": "Chỉ đọc · {detail}",
  "settings.agents.list.unavailable": "Không thể tải các tác nhân của bạn.",
  "settings.agents.list.unused": "Ngày kết nối: {connected}, chưa dùng",
  "settings.agents.list.used": "Lần dùng gần nhất: {used}",
  "settings.agents.other": "Kết nối tác nhân khác",
  "settings.agents.preset.added.claude":
    "Vesk đã được thêm vào Claude Code. Hãy tiếp tục trong trình duyệt để đăng nhập.",
  "settings.agents.preset.added.codex":
    "Vesk đã được thêm vào Codex. Codex sẽ yêu cầu bạn đăng nhập trong lần dùng tới.",
  "settings.agents.preset.failed": "Không thể thêm Vesk vào {name}. Bạn có thể tự thêm.",
  "settings.agents.preset.missing": "Không tìm thấy {name} trên máy tính này.",
  "settings.agents.preset.tagline": "Kết nối chỉ trong một bước",
  "settings.agents.privacy":
    "Tác nhân thấy những cuộc trò chuyện mà bạn cho phép ở đây. Bạn có thể thu hồi quyền này trong cài đặt.",
  "settings.agents.read_only": "Chỉ đọc",
  "settings.agents.revoke.action": "Thu hồi",
  "settings.agents.revoke.failed": "Không thể thu hồi quyền truy cập của tác nhân. Hãy thử lại.",
  "settings.agents.revoke.message":
    "Tác nhân sẽ không vào được các cuộc trò chuyện của bạn cho đến khi bạn kết nối lại.",
  "settings.agents.revoke.named": "Thu hồi quyền của {name}",
  "settings.agents.revoke.title": "Thu hồi quyền của {name}?",
  "settings.agents.setup.claude_code": "Lệnh cho Claude Code",
  "settings.agents.setup.codex": "Lệnh cho Codex",
  "settings.agents.setup.copy_claude_code": "Sao chép lệnh cho Claude Code",
  "settings.agents.setup.copy_codex": "Sao chép lệnh cho Codex",
  "settings.agents.setup.copy_url": "Sao chép địa chỉ",
  "settings.agents.setup.sign_in.claude":
    "Chạy lệnh này trong cửa sổ dòng lệnh. Sau đó nhập /mcp trong Claude Code và đăng nhập vào Vesk.",
  "settings.agents.setup.sign_in.codex":
    "Chạy lệnh này trong cửa sổ dòng lệnh. Sau đó Codex sẽ mở trình duyệt để bạn đăng nhập.",
  "settings.agents.setup.title": "Thiết lập {name}",
  "settings.agents.setup.url": "Địa chỉ",
  "settings.agents.title": "Tác nhân lập trình",
};
