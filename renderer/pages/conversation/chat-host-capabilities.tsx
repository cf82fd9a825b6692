import { useRouteContext } from "@tanstack/react-router";
import { type ReactNode, useMemo } from "react";
import { readPastedLink } from "@/renderer/composer/paste/read-pasted-link";
import { onAbort } from "@/renderer/platform/async/abort";
import { mapsOpener } from "@/renderer/transcript/detection/maps-opener";
import { HostCapabilitiesProvider } from "@/renderer/transcript/host-capabilities";
import {
  createTextParseCache,
  type TextParseCache,
  TextParseCacheContext,
} from "@/renderer/transcript/rich-text/text-parse-cache";

type Props = Readonly<{
  /** Nothing of the conversation may go to the service. */
  staysHere?: boolean;
  children: ReactNode;
}>;

/** Gives the transcript and the composer what only the host and the account can do. */
export function ChatHostCapabilities({ staysHere = false, children }: Props) {
  const { host, session, preferences, openOwnLink } = useRouteContext({ from: "/_account" });
  const openMaps = useMemo(
    () => mapsOpener(preferences.mapsApp, host.system.opensMapsApp),
    [preferences, host],
  );
  return (
    <HostCapabilitiesProvider
      textDetector={host.system.textDetection}
      openOwnLink={openOwnLink}
      openMaps={openMaps}
      mapPictures={staysHere ? undefined : session.mapPictures}
      openPhoto={host.media.photoLibrary?.open}
      readPastedLink={staysHere ? undefined : readPastedLink}
    >
      <TextParseCacheContext value={textParseCacheOf(session.signal)}>{children}</TextParseCacheContext>
    </HostCapabilitiesProvider>
  );
}

const textParseCaches = new WeakMap<AbortSignal, TextParseCache>();

/** One for a session: it lasts from chat to chat, and holds no text once the session has ended. */
function textParseCacheOf(sessionSignal: AbortSignal): TextParseCache {
  let cache = textParseCaches.get(sessionSignal);
  if (!cache) {
    cache = createTextParseCache();
    textParseCaches.set(sessionSignal, cache);
    onAbort(sessionSignal, cache.clear);
  }
  return cache;
}
