import { useRouteContext } from "@tanstack/react-router";
import { type ReactNode, useMemo } from "react";
import { readPastedLink } from "@/renderer/composer/paste/read-pasted-link";
import { onAbort } from "@/renderer/platform/async/abort";
import { oncePer } from "@/renderer/platform/state/once-per";
import { mapsOpener } from "@/renderer/transcript/detection/maps-opener";
import { HostCapabilitiesProvider } from "@/renderer/transcript/host-capabilities";
import {
  createTextParseCache,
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
      mapsApp={preferences.mapsApp}
      mapPictures={staysHere ? undefined : session.mapPictures}
      openPhoto={host.media.photoLibrary?.open}
      readPastedLink={staysHere ? undefined : readPastedLink}
    >
      <TextParseCacheContext value={textParseCacheOf(session.signal)}>{children}</TextParseCacheContext>
    </HostCapabilitiesProvider>
  );
}

/** One for a session: it lasts from chat to chat, and holds no text once the session has ended. */
const textParseCacheOf = /* @__PURE__ */ oncePer((sessionSignal: AbortSignal) => {
  const cache = createTextParseCache();
  onAbort(sessionSignal, cache.clear);
  return cache;
});
