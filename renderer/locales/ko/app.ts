/*
 * Supplies the Korean wording for connection and update banners, start-up and session failures,
 * the required-update screen and the developer server settings. Each failure text names its own
 * way forward, such as reconnecting, checking free storage or allowing access to secure storage.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

/**
 * app.banner.update merely announces a new version, while app.update_required.* says this one is
 * no longer supported. The noun 버전 after {version} carries the particle, so the sentence stays
 * correct for any number.
 */
export const app: TranslationOf<typeof english, "ko"> = {
  "app.banner.offline": "오프라인 상태예요.",
  "app.banner.reload": "새로고침",
  "app.banner.restart": "재시작",
  "app.banner.unreachable": "지금은 Vesk에 연결할 수 없어요. 다시 시도하는 중…",
  "app.banner.update": "Vesk의 새 버전이 준비됐어요.",
  "app.session.auth_failed":
    "로그인 상태를 확인하지 못했어요. 오프라인이라면 다시 연결되는 대로 이어서 진행돼요.",
  "app.session.loading": "Vesk 여는 중",
  "app.session.outdated": "더 새로운 버전의 Vesk가 이 기기의 데이터를 사용했어요.",
  "app.session.profile_failed":
    "계정을 불러오지 못했어요. 오프라인이라면 다시 연결되는 대로 이어서 진행돼요.",
  "app.session.reload": "새로고침",
  "app.session.restart": "Vesk 재시작",
  "app.session.secure_storage_failed":
    "로그인 상태를 보관하는 보안 저장소에 접근하지 못했어요. 컴퓨터에서 물어보면 접근을 허용해 주세요.",
  "app.session.services_failed": "Vesk를 끝까지 시작하지 못했어요.",
  "app.session.sign_out_failed": "로그아웃을 마치지 못했어요.",
  "app.session.storage_failed":
    "이 기기에 있는 Vesk 데이터를 열지 못했어요. 남은 저장 공간을 확인하고 다시 시도해 주세요.",
  "app.session.teardown_failed": "지난 세션을 닫지 못했어요.",
  "app.session.unavailable": "이 버전의 Vesk에서는 로그인할 수 없어요.",
  "app.update_required.action": "지금 업데이트",
  "app.update_required.desc":
    "이 버전의 Vesk는 더 이상 지원되지 않아요. 업데이트하면 하던 일을 이어서 할 수 있어요.",
  "app.update_required.title": "업데이트가 필요해요",
  "install.done": "Vesk가 설치됐어요",
  "install.updated": "Vesk가 {version} 버전으로 업데이트됐어요",
  "settings.developer.active": "사용 중: {url}",
  "settings.developer.reset": "재설정",
  "settings.developer.reset_failed": "서버를 재설정하지 못했어요. 다시 시도해 주세요.",
  "settings.developer.restart": "Vesk 재시작",
};
