import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { toolServers as english } from "@/renderer/locales/en/tool-servers";

export const toolServers: TranslationOf<typeof english, "vi"> = {
  "connectors.mcp.action.remove": "Gỡ",
  "connectors.mcp.add.action": "Thêm máy chủ công cụ",
  "connectors.mcp.add.failed": "Không thể thêm máy chủ. Hãy thử lại.",
  "connectors.mcp.add.hint": "Chỉ khi máy chủ yêu cầu.",
  "connectors.mcp.add.invalid_url": "Hãy nhập toàn bộ địa chỉ, bắt đầu bằng https:// hoặc http://.",
  "connectors.mcp.add.key": "Mã truy cập",
  "connectors.mcp.add.key_refused": "Máy chủ không chấp nhận mã truy cập này.",
  "connectors.mcp.add.limit": "Có chỗ cho {count} máy chủ công cụ. Hãy gỡ một máy chủ để thêm máy chủ khác.",
  "connectors.mcp.add.needs_key": "Máy chủ này cần mã truy cập.",
  "connectors.mcp.add.not_configured": "Hiện không thể thêm máy chủ công cụ.",
  "connectors.mcp.add.on_this_mac":
    "Địa chỉ này nằm trên máy tính của chính bạn, Vesk không thể kết nối đến đó từ đây.",
  "connectors.mcp.add.sign_in": "{host} muốn bạn đăng nhập.",
  "connectors.mcp.add.submit": "Thêm",
  "connectors.mcp.add.title": "Thêm máy chủ công cụ",
  "connectors.mcp.add.unreachable":
    "Không thể kết nối đến máy chủ. Hãy kiểm tra địa chỉ và xem máy chủ có đang chạy không.",
  "connectors.mcp.add.url": "Địa chỉ",
  "connectors.mcp.add.url_placeholder": "https://example.com/mcp",
  "connectors.mcp.add.use_connector": "Đã có kết nối sẵn cho địa chỉ này. Hãy dùng kết nối đó.",
  "connectors.mcp.added.description":
    "{app} chạy trên máy Mac này, tại {host}. Vesk dùng các công cụ của ứng dụng này khi cần.",
  "connectors.mcp.added.unreachable":
    "Không thể kết nối đến {app}. Hãy kiểm tra xem ứng dụng có đang chạy không.",
  "connectors.mcp.connection.ready": "Sẵn sàng sử dụng",
  "connectors.mcp.description": "Vesk dùng các công cụ của ứng dụng này khi cần.",
  "connectors.mcp.dialog.disconnect_message": "Vesk không thể dùng {app} cho đến khi bạn kết nối lại.",
  "connectors.mcp.dialog.disconnect_title": "Ngắt kết nối {app}?",
  "connectors.mcp.dialog.remove_message": "Vesk không thể dùng {app} cho đến khi bạn thêm lại.",
  "connectors.mcp.dialog.remove_title": "Gỡ {app}?",
  "connectors.mcp.error.sign_in_unsupported":
    "Vesk không thể đăng nhập vào {app}. Nếu ứng dụng này nhận mã truy cập, hãy thêm lại kèm theo mã.",
  "connectors.mcp.sign_in_code_hint": "{app} sẽ yêu cầu mã này trong trình duyệt của bạn.",
  "connectors.mcp.status.not_running": "{app} hiện không chạy.",
  "connectors.mcp.status.open_to_connect": "Mở {app} để kết nối.",
  "connectors.mcp.t3.access_hint":
    "Quyền này cho phép Vesk đọc, bắt đầu và trả lời các chủ đề của bạn trong T3 Code.",
  "connectors.mcp.t3.description":
    "Vesk theo dõi các tác nhân lập trình của bạn trong T3 Code và giao việc cho chúng.",
  "connectors.mcp.t3.tagline": "Các tác nhân lập trình của bạn",
};
