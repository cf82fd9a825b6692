import { type AppFrame, type AppFrameNeeds, createAppFrame } from "./app-frame";

const PREPARED_KEEP_MS = 30_000;

/** Keeps one app loaded that the person is about to open. */
export type PreparedAppFrame = Readonly<{
  preconnect(frameUrl: string): void;
  prepare(appId: string, frameUrl: string): void;
  /** Hands over the frame of that app, led to that address, if it is the prepared one and hasn't failed. */
  take(appId: string, frameUrl: string): TakenAppFrame | undefined;
  start(): void;
  /** Nothing is prepared until the next start. */
  stop(): void;
}>;

export type TakenAppFrame = Readonly<{ frame: AppFrame; giveBack(): void }>;

type Prepared = Readonly<{ appId: string; frame: AppFrame; life: AbortController }>;

export function createPreparedAppFrame(
  needs: Readonly<Pick<AppFrameNeeds, "host" | "principal">>,
): PreparedAppFrame {
  let prepared: Prepared | undefined;
  let expiry: ReturnType<typeof setTimeout> | undefined;
  let isStopped = false;

  return {
    preconnect: needs.host.preconnect,
    prepare(appId, frameUrl) {
      if (isStopped) return;
      if (prepared?.appId === appId) {
        prepared.frame.update(frameUrl);
        keep(prepared);
        return;
      }
      discard();
      const life = new AbortController();
      keep({
        appId,
        life,
        frame: createAppFrame({ ...needs, appId, frameUrl, signal: life.signal }),
      });
    },
    take(appId, frameUrl) {
      if (prepared?.appId !== appId) return undefined;
      const taken = prepared;
      if (taken.frame.getState() === "failed") {
        discard();
        return undefined;
      }
      release();
      taken.frame.update(frameUrl);
      let isGivenBack = false;
      return {
        frame: taken.frame,
        giveBack() {
          if (isGivenBack) return;
          isGivenBack = true;
          taken.frame.place(undefined, false);
          // One that has shown stays with the host, as the person left it, for whichever window opens it next.
          if (prepared || isStopped || taken.frame.getState() === "ready") taken.life.abort();
          else keep(taken);
        },
      };
    },
    start() {
      isStopped = false;
    },
    stop() {
      isStopped = true;
      discard();
    },
  };

  function keep(frame: Prepared): void {
    release();
    prepared = frame;
    expiry = setTimeout(discard, PREPARED_KEEP_MS);
  }

  function release(): void {
    clearTimeout(expiry);
    prepared = undefined;
  }

  function discard(): void {
    prepared?.life.abort();
    release();
  }
}
