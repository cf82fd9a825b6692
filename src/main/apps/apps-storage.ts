import { existsSync, rmSync, writeFileSync } from "node:fs";
import { app, type Session, session } from "electron";
import { createLogger } from "@/packages/log/logger";
import { retryWhileHeld } from "@/src/main/files/retry-while-held";

/** Where everything lies that apps store on this computer. */
export const PARTITION = "persist:vesk-apps";

export type AppsStorage = Readonly<{
  /** The apps' web session, which refuses every permission and download. Made when it is first wanted. */
  partition(): Session;
  /** Settles when an app may load. Fails while another account's data may still be there. */
  whenClean(): Promise<void>;
  /** Begins once no page of an app can store anything more. */
  erase(pagesEnd: Promise<unknown>): Promise<void>;
  clearCache(): Promise<void>;
}>;

const log = createLogger("apps");

type Needs = Readonly<{
  /** A file that stands from the moment at which the data has to go until it is gone, for a run that ends in between. */
  eraseMark: string;
  /** A server has taken something that the page sent it. */
  onSaved(pageId: number): void;
}>;

/** Keeps the apps of one account from the data of another. */
export function createAppsStorage({ eraseMark, onSaved }: Needs): AppsStorage {
  let made: Session | undefined;
  let erasures = 0;
  let erasing: Promise<void> = Promise.resolve();

  function partition(): Session {
    made ??= secureSession(onSaved);
    return made;
  }

  function erase(pagesEnd?: Promise<unknown>): Promise<void> {
    const erasure = ++erasures;
    mark(eraseMark);
    const erased = settled(erasing).then(async () => {
      await Promise.all([app.whenReady(), pagesEnd]);
      await eraseAll(partition());
      // One that was asked for since then has yet to succeed.
      await unmark(eraseMark, () => erasure === erasures);
    });
    follow(erased);
    return erased;
  }

  function follow(work: Promise<void>): void {
    erasing = work;
    // Whoever loads an app asks for the outcome.
    work.catch(() => {});
  }

  if (existsSync(eraseMark)) {
    erase().catch((error: unknown) =>
      log.error("Could not erase what an earlier run left of apps", { error }),
    );
  }

  return {
    partition,
    whenClean: () => erasing,
    erase,
    clearCache() {
      const earlier = erasing;
      const cleared = settled(earlier).then(() => partition().clearCache());
      // An old file in the cache is no reason to keep an app from loading, but another account's data is.
      follow(settled(cleared).then(() => earlier));
      return cleared;
    },
  };
}

const CHANGING_METHODS = new Set(["POST", "PUT", "PATCH", "DELETE"]);

function secureSession(onSaved: Needs["onSaved"]): Session {
  const apps = session.fromPartition(PARTITION);
  apps.setPermissionRequestHandler((_page, _permission, answer) => answer(false));
  apps.setPermissionCheckHandler(() => false);
  apps.on("will-download", (event) => event.preventDefault());
  apps.webRequest.onCompleted(({ method, statusCode, webContentsId }) => {
    if (webContentsId !== undefined && CHANGING_METHODS.has(method) && statusCode < 400)
      onSaved(webContentsId);
  });
  return apps;
}

async function eraseAll(apps: Session): Promise<void> {
  const results = await Promise.allSettled([apps.clearStorageData(), apps.clearCache()]);
  const failure = results.find((result) => result.status === "rejected");
  if (failure) throw new Error("The apps' storage was not cleared", { cause: failure.reason });
}

const settled = (work: Promise<void>): Promise<void> => work.catch(() => {});

function mark(file: string): void {
  try {
    // At once, as the client may be on its way out.
    writeFileSync(file, "");
  } catch (error) {
    log.error("Could not mark the apps' storage for erasure", { error });
  }
}

async function unmark(file: string, isDone: () => boolean): Promise<void> {
  try {
    await retryWhileHeld(async () => {
      if (isDone()) rmSync(file, { force: true });
    });
  } catch (error) {
    log.error("Could not take back the mark on the apps' storage", { error });
  }
}
