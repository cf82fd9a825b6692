import { createLogger } from "@/packages/log/logger";
import type { UploadNotice } from "@/renderer/composer/upload-item";
import { isAbortError, untilAborted } from "@/renderer/platform/async/abort";
import type { ConvertHeif, PhotoLibrary } from "@/renderer/platform/host/photo-library";
import { safeFilename } from "@/renderer/transcript/media/safe-filename";
import { fileKindOf, MAX_UPLOAD_BYTES } from "./file-kind";
import { holdFile, type PreparedUpload, prepareUpload } from "./prepare-upload";

type Means = Readonly<{
  convertHeif?: ConvertHeif;
  openPhoto?: PhotoLibrary["open"];
  /** Has the file as it was when it was attached, before the work on it begins. */
  onHeld?(file: File): void;
}>;

/** Nothing can be sent of this file. */
export class UnsendableFile extends Error {
  override readonly name = "UnsendableFile";
  constructor(
    readonly notice: UploadNotice,
    cause?: unknown,
  ) {
    super("The file can't be sent", { cause });
  }
}

const log = createLogger("composer");
const preparations = new WeakMap<File, Promise<PreparedUpload>>();

/**
 * A chosen file as it leaves. It is prepared once, whoever asks: the composer that shows it, and the send that carries it
 * when that composer has gone.
 */
export async function prepareFile(file: File, means: Means, signal: AbortSignal): Promise<PreparedUpload> {
  const running = preparations.get(file);
  if (running) {
    try {
      return await untilAborted(running, signal);
    } catch (error) {
      signal.throwIfAborted();
      // Whoever began it has given it up.
      if (!isAbortError(error)) throw error;
    }
  }
  const share = (shared: File) => {
    preparations.set(shared, preparation);
    preparation.catch(() => preparations.delete(shared));
  };
  const onHeld = (held: File) => {
    share(held);
    means.onHeld?.(held);
  };
  const preparation = prepare(file, { ...means, onHeld }, signal);
  share(file);
  return preparation;
}

async function prepare(file: File, means: Means, signal: AbortSignal): Promise<PreparedUpload> {
  const chosen =
    fileKindOf(file) === "photo"
      ? await means.openPhoto?.(file.name, signal).catch((error: unknown) => {
          if (!signal.aborted) log.warning("Could not open a library photo", { error });
        })
      : file;
  signal.throwIfAborted();
  if (!chosen) throw new UnsendableFile({ reason: "photoFailed" });
  const filename = safeFilename(chosen.name);
  let prepared: PreparedUpload;
  try {
    const held = await holdFile(chosen);
    means.onHeld?.(held);
    prepared = await prepareUpload(held, means.convertHeif, signal);
  } catch (error) {
    signal.throwIfAborted();
    log.warning("Could not prepare an attachment", { error });
    throw new UnsendableFile({ reason: "fileFailed", filename }, error);
  }
  signal.throwIfAborted();
  if (prepared.content.size > MAX_UPLOAD_BYTES) throw new UnsendableFile({ reason: "tooLarge", filename });
  return prepared;
}
