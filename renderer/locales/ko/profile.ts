/*
 * Supplies the Korean text for editing a profile: photo, name, username and bio, with their
 * validation messages.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

/**
 * The 50-character name limit and the 4 to 30 characters for usernames are written out here, so
 * they must be kept in step with the checks. Usernames have separate messages for a bad format, a
 * reserved name and one already in use. With 12 characters left the bio shows "12자 남음"; its zero
 * form says instead that no more can be typed.
 */
export const profile: TranslationOf<typeof english, "ko"> = {
  "account_invites.title": "친구 초대",
  "onboarding.avatar.error.load": "이 사진은 열 수 없어요. 다른 사진으로 시도해 주세요.",
  "onboarding.name.error.too_long": "이름이 너무 길어요. 50자 이하로 입력해 주세요.",
  "profile_qr.title": "내 코드 보기",
  "settings.profile.bio": "소개",
  "settings.profile.bio_not_set": "자신을 소개해 보세요",
  "settings.profile.bio_placeholder": "다른 사람들에게 무엇을 알려 주고 싶나요?",
  "settings.profile.bio_remaining": { zero: "더 입력할 수 없음", other: "{count}자 남음" },
  "settings.profile.change_photo": "사진 변경",
  "settings.profile.edit_bio": "내 소개",
  "settings.profile.edit_handle": "내 사용자 이름",
  "settings.profile.edit_name": "내 이름",
  "settings.profile.handle": "사용자 이름",
  "settings.profile.handle_available": "사용 가능",
  "settings.profile.handle_invalid": "영문자, 숫자, 밑줄을 4~30자로 사용해 주세요.",
  "settings.profile.handle_placeholder": "사용자 이름",
  "settings.profile.handle_reserved":
    "사용할 수 없도록 지정된 사용자 이름이에요. 다른 이름으로 시도해 주세요.",
  "settings.profile.handle_taken": "이미 사용 중인 사용자 이름이에요. 다른 이름으로 시도해 주세요.",
  "settings.profile.name": "이름",
  "settings.profile.name_not_set": "이름 추가",
  "settings.profile.photo_save_failed_message": "사진이 저장되지 않았어요. 다시 시도해 주세요.",
  "settings.profile.photo_uploading": "사진 저장 중",
};
