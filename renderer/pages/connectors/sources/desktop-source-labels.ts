import type { SourceName } from "@/renderer/device/device-sources";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Labels = Readonly<{
  name: string;
  /** The person has turned it on, and the system refuses it. */
  blocked: string;
}>;

export const DESKTOP_SOURCE_LABELS: Readonly<Record<SourceName, Labels>> = {
  screen: {
    name: rendererCopy["desktop_sources.screen.name"],
    blocked: rendererCopy["desktop_sources.screen.blocked"],
  },
  files: {
    name: rendererCopy["desktop_sources.files.name"],
    blocked: rendererCopy["desktop_sources.files.blocked"],
  },
  reminders: {
    name: rendererCopy["reminders.title"],
    blocked: rendererCopy["desktop_sources.reminders.blocked"],
  },
  notes: {
    name: rendererCopy["notes.title"],
    blocked: rendererCopy["desktop_sources.notes.blocked"],
  },
  messages: {
    name: rendererCopy["messages_inbox.title"],
    blocked: rendererCopy["desktop_sources.messages.blocked"],
  },
  contacts: {
    name: rendererCopy["contacts.title"],
    blocked: rendererCopy["desktop_sources.contacts.blocked"],
  },
};
