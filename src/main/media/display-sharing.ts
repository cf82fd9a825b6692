import type { DesktopCapturerSource, SystemPreferences } from "electron";
import {
  type DisplayCaptureRequest,
  type DisplaySource,
  type DisplaySources,
  displaySourcesSchema,
} from "@/packages/desktop-contract/display-capture";
import { cutText } from "@/src/main/tool-servers/cut-text";

/**
 * Lets the main page record the one screen or window that the person has just chosen. The page names its choice
 * first; its next request to record then gets that source and nothing else, once and soon.
 */
export type DisplaySharing = Readonly<{
  sources(): Promise<DisplaySources>;
  prepare(sourceId: DisplayCaptureRequest["sourceId"], requestId: DisplayCaptureRequest["requestId"]): void;
  /** Drops the choice, unless another request has replaced it. */
  cancel(requestId: DisplayCaptureRequest["requestId"]): void;
  /** Uses the choice up. Nothing comes back unless `allowed` also holds once the source was found. */
  consume(allowed: () => boolean): Promise<DesktopCapturerSource | undefined>;
  isPrepared(): boolean;
  clear(): void;
}>;

type Host = Readonly<{
  /** The screens and windows of the moment, with their pictures. */
  sources(): Promise<DesktopCapturerSource[]>;
  access(): ReturnType<SystemPreferences["getMediaAccessStatus"]>;
  /** Tells one sign-in from the next. Nothing while nobody is signed in. */
  binding(): string | undefined;
  now?(): number;
}>;

type Selection = Readonly<{ sourceId: string; binding: string; generation: number; deadline: number }>;

const PATIENCE_MS = 15_000;
const MAX_SOURCES = 80;
const MAX_NAME = 300;
const ICON_SIDE = 32;

export function createDisplaySharing({ sources, access, binding, now = Date.now }: Host): DisplaySharing {
  /** Grows with every change, which a search for sources may have missed. */
  let generation = 0;
  let armedRequest: string | undefined;
  let pending: Selection | undefined;

  const isDenied = () => /^(?:denied|restricted)$/.test(access());
  const isValid = (selection: Selection) =>
    !isDenied() && binding() === selection.binding && now() < selection.deadline;

  function clear(): void {
    generation++;
    armedRequest = undefined;
    pending = undefined;
  }

  return {
    async sources() {
      const asked = binding();
      if (asked === undefined) return { access: "unavailable" };
      if (isDenied()) return { access: "denied" };
      try {
        const found = await sources();
        if (binding() !== asked) return { access: "unavailable" };
        if (isDenied()) return { access: "denied" };
        return displaySourcesSchema.parse({
          access: "allowed",
          sources: found.slice(0, MAX_SOURCES).map(describe),
        });
      } catch {
        // The system also fails to list them when the person has just switched the access off.
        return { access: isDenied() ? "denied" : "unavailable" };
      }
    },
    prepare(sourceId, requestId) {
      const current = binding();
      if (current === undefined || isDenied()) throw new Error("Screen capture is unavailable.");
      clear();
      armedRequest = requestId;
      pending = { sourceId, binding: current, generation, deadline: now() + PATIENCE_MS };
    },
    cancel(requestId) {
      if (requestId === armedRequest) clear();
    },
    async consume(allowed) {
      const selection = pending;
      pending = undefined;
      if (!selection || !allowed() || !isValid(selection)) return undefined;
      const found = await sources().catch(() => []);
      const isStillMeant = allowed() && generation === selection.generation && isValid(selection);
      return isStillMeant ? found.find(({ id }) => id === selection.sourceId) : undefined;
    },
    isPrepared: () => pending !== undefined && isValid(pending),
    clear,
  };
}

function describe({ id, name, thumbnail, appIcon }: DesktopCapturerSource): DisplaySource {
  return {
    id,
    kind: id.startsWith("screen:") ? "screen" : "window",
    name: cutText(name, MAX_NAME),
    ...(!thumbnail.isEmpty() && { thumbnail: thumbnail.toDataURL() }),
    // Screens have none, whatever the runtime's types say.
    ...(appIcon &&
      !appIcon.isEmpty() && { appIcon: appIcon.resize({ width: ICON_SIDE, height: ICON_SIDE }).toDataURL() }),
  };
}
