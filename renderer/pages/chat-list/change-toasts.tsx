/*
 * Pairs the message and icon for the changes a command can make to a chat, as toast requests that
 * are built once when the module loads and then reused.
 */
import type { IconComponent } from "@/renderer/design/foundation/icons/icon";
import {
  MarkUnreadIcon,
  MuteIcon,
  PinIcon,
  UnmuteIcon,
  UnpinIcon,
} from "@/renderer/design/foundation/icons/icons";
import type { ToastRequest } from "@/renderer/design/foundation/notices/toast-request";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** What a command says once it has changed a chat. */
export const CHANGE_TOASTS = {
  mark_unread: doneToast(rendererCopy["chat.marked_unread"], MarkUnreadIcon),
  pin: doneToast(rendererCopy["chat.pinned"], PinIcon),
  unpin: doneToast(rendererCopy["chat.unpinned"], UnpinIcon),
  mute: doneToast(rendererCopy["chat.muted"], MuteIcon),
  unmute: doneToast(rendererCopy["chat.unmuted"], UnmuteIcon),
};

/**
 * Has to stay a function declaration: the table above calls it while the module is loading, which
 * works only because declarations are hoisted.
 */
export function doneToast(message: string, Icon: IconComponent): ToastRequest {
  return { message, icon: <Icon size={16} /> };
}
