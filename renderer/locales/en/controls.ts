import type { Catalogue } from "@/renderer/locales/catalogue";

/** What the controls of the design system say themselves. */
export const controls = {
  "controls.command_list.results": "Results",
  "controls.emoji.failed": "The emoji couldn’t be loaded.",
  "controls.emoji.grid": "Emoji",
  "controls.photo_editor.stage": "Photo position. Move it with the arrow keys.",
  "controls.photo_editor.zoom": "Zoom",
  "controls.toast.region": "Notifications",
  "panel.collapse": "Collapse panel",
  "panel.expand": "Expand panel",
  "panel.more_actions": "More actions",
  "settings.profile.edit_photo": "Edit photo",
  "thread_settings.discard": "Discard",
  "thread_settings.discard_message": "Your changes haven’t been saved.",
  "thread_settings.discard_title": "Discard changes?",
  "thread_settings.keep_editing": "Keep editing",
  "window.back_to_app": "Back to app",
} as const satisfies Catalogue;
