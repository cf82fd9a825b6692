import { useEffect, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { PICTURE_TRIES, readUntilAnswered } from "@/renderer/platform/api/retries";
import { useServiceReach } from "@/renderer/platform/api/service-reach";
import { isAbortError } from "@/renderer/platform/async/abort";
import { useMediaLoader } from "./media-contexts";

const log = createLogger("media");

export type MediaObjectUrl = Readonly<{
  /**
   * For an `img` only. It has the page's own origin and whatever type the server gave it, so as a frame or
   * a link it could run a stranger's script.
   */
  objectUrl: string | undefined;
  isFailed: boolean;
  retry(): void;
  /** For the element that couldn't draw `objectUrl`. */
  fail(): void;
}>;

/** Loads a picture of the service. `localUrl` is one that lives in the page already, and is used in its place. */
export function useMediaObjectUrl(url: string | undefined, localUrl?: string): MediaObjectUrl {
  const loader = useMediaLoader();
  const reach = useServiceReach();
  const address = localUrl ? undefined : url;
  const [attempt, setAttempt] = useState(0);
  const key = `${attempt} ${localUrl ?? url}`;
  const [latest, setLatest] = useState<Readonly<{ key: string; objectUrl?: string }>>();

  useEffect(() => {
    if (!address) return;
    const loading = new AbortController();
    const { signal } = loading;
    // Once it has failed it shows so, and is loaded behind that.
    const onFailure = (error: unknown, failures: number) => {
      if (failures > 1 || isAbortError(error)) return;
      log.warning("Could not load a picture", { error });
      setLatest({ key });
    };
    const load = () => loader.load(address, signal);
    readUntilAnswered(load, { reach, signal, timedTries: PICTURE_TRIES, onFailure }).then(
      ({ objectUrl }) => signal.aborted || setLatest({ key, objectUrl }),
      () => {},
    );
    return () => loading.abort();
  }, [loader, reach, address, key]);

  const outcome = latest?.key === key ? latest : undefined;
  const atHand = address ? loader.peek(address)?.objectUrl : localUrl;
  const objectUrl = outcome ? outcome.objectUrl : atHand;
  const retry = () => setAttempt(attempt + 1);
  return {
    objectUrl,
    isFailed: !objectUrl && (!address || outcome !== undefined),
    retry,
    fail() {
      // The cache may have revoked the address meanwhile, and then nothing is wrong with the picture.
      if (address && objectUrl && !loader.discard(address, objectUrl)) retry();
      else setLatest({ key });
    },
  };
}
