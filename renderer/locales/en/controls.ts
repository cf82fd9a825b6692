import type { Catalogue } from "@/renderer/locales/catalogue";

/** What the controls of the design system say themselves. */
export const controls = {
  "controls.command_list.results": "Results",
  "controls.emoji.failed": "The emoji couldn’t be loaded.",
  "controls.emoji.grid": "Emoji",
  "controls.emoji.search": "Search emoji",
  "controls.photo_editor.stage": "Photo position. Move it with the arrow keys.",
  "controls.photo_editor.zoom": "Zoom",
  "controls.ready_to_open": "It’s ready now. Click to open it.",
  "controls.sidebar.resize": "Resize sidebar",
  "controls.sortable.dropped": "{title} dropped at place {index} of {total}.",
  "controls.sortable.instructions":
    "Press Space to move it. Use the arrow keys to choose its place, then press Space to drop it, or Escape to put it back.",
  "controls.sortable.moved": "{title} is at place {index} of {total}.",
  "controls.sortable.picked_up": "Picked up {title}.",
  "controls.sortable.put_back": "{title} is back in its place.",
  "controls.toast.region": "Notifications",
  "panel.collapse": "Collapse panel",
  "panel.expand": "Expand panel",
  "panel.more_actions": "More actions",
  "panel.resize": "Resize panel",
  "settings.profile.edit_photo": "Edit photo",
  "thread_settings.discard": "Discard",
  "thread_settings.discard_message": "Your changes haven’t been saved.",
  "thread_settings.discard_title": "Discard changes?",
  "thread_settings.keep_editing": "Keep editing",
  "window.back_to_app": "Back to app",
} as const satisfies Catalogue;
