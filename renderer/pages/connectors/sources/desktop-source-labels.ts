/*
 * Holds the texts that a row for one of this computer's sources shows, keyed by source. The texts
 * are read from the shared copy once, when the module loads, and the row then picks one by the
 * source's state.
 */
import type { SourceName } from "@/renderer/device/device-sources";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Labels = Readonly<{
  /**
   * Also put into the row's connect and disconnect labels, so it has to read well inside a
   * sentence.
   */
  name: string;
  /** What the assistant gets of it, to be read before it is connected. */
  use: string;
  /** The person has turned it on, and the system refuses it. */
  blocked: string;
}>;

/**
 * The `Record` type demands an entry for every `SourceName`, so a new source doesn't compile until
 * all three of its texts are here.
 */
export const DESKTOP_SOURCE_LABELS: Readonly<Record<SourceName, Labels>> = {
  screen: {
    name: rendererCopy["desktop_sources.screen.name"],
    use: rendererCopy["onboarding.connections.screen"],
    blocked: rendererCopy["desktop_sources.screen.blocked"],
  },
  files: {
    name: rendererCopy["desktop_sources.files.name"],
    use: rendererCopy["onboarding.connections.files"],
    blocked: rendererCopy["desktop_sources.files.blocked"],
  },
  reminders: {
    name: rendererCopy["reminders.title"],
    use: rendererCopy["onboarding.connections.reminders"],
    blocked: rendererCopy["desktop_sources.reminders.blocked"],
  },
  notes: {
    name: rendererCopy["notes.title"],
    use: rendererCopy["onboarding.connections.notes"],
    blocked: rendererCopy["desktop_sources.notes.blocked"],
  },
  messages: {
    name: rendererCopy["messages_inbox.title"],
    use: rendererCopy["onboarding.connections.messages"],
    blocked: rendererCopy["desktop_sources.messages.blocked"],
  },
  contacts: {
    name: rendererCopy["contacts.title"],
    use: rendererCopy["onboarding.connections.contacts"],
    blocked: rendererCopy["desktop_sources.contacts.blocked"],
  },
};
