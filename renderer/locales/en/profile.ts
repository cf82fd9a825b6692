import type { Catalogue } from "@/renderer/locales/catalogue";

/** A person's own profile. */
export const profile = {
  "account_invites.title": "Invite friends",
  "onboarding.avatar.error.load": "That photo can’t be opened. Try another one.",
  "onboarding.name.error.too_long": "That name is too long. Use up to 50 characters.",
  "profile_qr.title": "Show your code",
  "settings.profile.bio": "Bio",
  "settings.profile.bio_not_set": "Say something about yourself",
  "settings.profile.bio_placeholder": "What should others know about you?",
  "settings.profile.bio_remaining": {
    zero: "No characters left",
    one: "{count} character left",
    other: "{count} characters left",
  },
  "settings.profile.change_photo": "Change photo",
  "settings.profile.edit_bio": "Your bio",
  "settings.profile.edit_handle": "Your username",
  "settings.profile.edit_name": "Your name",
  "settings.profile.handle": "Username",
  "settings.profile.handle_available": "Available",
  "settings.profile.handle_invalid": "Use 4 to 30 letters from a to z, numbers and underscores.",
  "settings.profile.handle_placeholder": "username",
  "settings.profile.handle_reserved": "This username is reserved. Try another one.",
  "settings.profile.handle_taken": "This username is taken. Try another one.",
  "settings.profile.name": "Name",
  "settings.profile.name_not_set": "Add your name",
  "settings.profile.photo_save_failed_message": "Your photo wasn’t saved. Try again.",
  "settings.profile.photo_uploading": "Saving your photo",
} as const satisfies Catalogue;
