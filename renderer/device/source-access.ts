import type { ConnectorAccess } from "@/packages/desktop-contract/shared-records";
import { createLogger } from "@/packages/log/logger";
import type { DesktopSources } from "@/renderer/platform/host/desktop-sources";
import type { SourceName } from "./device-sources";
import type { SourceSwitches } from "./source-switches";

type Needs = Readonly<{
  adapters: Pick<DesktopSources, SourceName>;
  switches: Pick<SourceSwitches, "isOn">;
  signal: AbortSignal;
}>;

export const SOURCES: readonly SourceName[] = [
  "screen",
  "files",
  "reminders",
  "notes",
  "messages",
  "contacts",
];

const log = createLogger("device");

/** What the system lets the client read, and where the person changes that. Nothing here rejects. */
export function createSourceAccess({ adapters, switches, signal }: Needs) {
  const known: Partial<Record<SourceName, ConnectorAccess>> = {};
  let wasSentToNotesSettings = false;

  return {
    /** What the system last said. */
    to: (source: SourceName) => known[source],

    /** A source that can't be read stays as it was, and holds up no other. */
    async read(): Promise<void> {
      const reads = SOURCES.map((source) =>
        noteFailure("Could not report this Mac's sources", source, async () => {
          known[source] = await accessTo(source);
        }),
      );
      await Promise.all(reads);
    },

    ask: (source: SourceName): Promise<void> =>
      noteFailure("Could not ask macOS for a source", source, async () => {
        if (source === "screen") await adapters.screen?.request();
        else if (source === "messages") {
          // The system never asks for Messages: the person allows it in the settings.
          if (adapters.messages && (await adapters.messages.access(true)) !== "allowed")
            void openSettings(source);
        } else if (source !== "files") await adapters[source]?.access(true);
      }),

    openSettings,
  };

  async function openSettings(source: SourceName): Promise<void> {
    if (source === "notes") wasSentToNotesSettings = true;
    await noteFailure("Could not open a source's settings", source, async () =>
      adapters[source]?.openSettings(),
    );
  }

  async function accessTo(source: SourceName): Promise<ConnectorAccess | undefined> {
    // Looking into the folders makes the system ask the person.
    if (source === "files" && !switches.isOn("files")) return undefined;
    // The host only knows what Notes last answered, and nothing asks Notes any more while it counts as refused.
    if (source === "notes" && wasSentToNotesSettings && known.notes === "denied" && switches.isOn("notes")) {
      const ask = async () => adapters.notes?.access(true);
      const answer = await noteFailure("Could not ask Notes again", source, ask);
      if (answer) return answer;
    }
    return adapters[source]?.access(false);
  }

  async function noteFailure<Result>(message: string, source: SourceName, work: () => Promise<Result>) {
    try {
      return await work();
    } catch (error) {
      if (!signal.aborted) log.error(message, { metadata: { source }, error });
      return undefined;
    }
  }
}
