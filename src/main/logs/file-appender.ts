import { appendFile, appendFileSync, close, fstatSync, openSync } from "node:fs";

export type FileAppender = Readonly<{
  /** Queues a text for the end of the file and returns at once. */
  append(text: string): void;
  /** The file's bytes, those of the queue included. */
  size(): number;
  /** Closes the file once everything queued is in it. */
  close(): void;
}>;

/** The part of `process` that tells of its end. */
export type ExitSource = Readonly<{
  on(event: "exit", listener: () => void): unknown;
  off(event: "exit", listener: () => void): unknown;
}>;

type Needs = Readonly<{
  file: string;
  process: ExitSource;
  /** The disk refused a write. Nothing that is appended afterwards is sure to arrive. */
  onFailure(error: unknown): void;
}>;

/**
 * Opens a file for appending without waiting for the disk. Only when the process exits does it wait: what is
 * still queued then is written before it is too late. The open file may be renamed at any time.
 */
export function openFileAppender({ file, process, onFailure }: Needs): FileAppender {
  const descriptor = openSync(file, "a");
  let size = fstatSync(descriptor).size;
  let queued = "";
  let underWay = "";
  let state: "idle" | "writing" | "exiting" = "idle";
  let isClosing = false;

  const writeQueued = () => {
    if (queued === "") {
      state = "idle";
      if (isClosing) release();
      return;
    }
    underWay = queued;
    queued = "";
    appendFile(descriptor, underWay, (error) => {
      underWay = "";
      if (!error) return writeQueued();
      release();
      onFailure(error);
    });
  };

  const writeRest = () => {
    state = "exiting";
    try {
      // The write under way may have arrived without word of it. When in doubt, a line twice is better than none.
      const hasArrived = fstatSync(descriptor).size >= size - Buffer.byteLength(queued);
      appendFileSync(descriptor, hasArrived ? queued : underWay + queued);
    } catch (error) {
      onFailure(error);
    }
    underWay = "";
    queued = "";
  };
  process.on("exit", writeRest);

  const release = () => {
    process.off("exit", writeRest);
    close(descriptor, (error) => {
      if (error) onFailure(error);
    });
  };

  return {
    append(text) {
      queued += text;
      size += Buffer.byteLength(text);
      if (state === "exiting") writeRest();
      if (state !== "idle") return;
      state = "writing";
      // Later, so that all lines of this turn go in one write, and none is under way if the turn ends the process.
      setImmediate(writeQueued);
    },
    size: () => size,
    close() {
      isClosing = true;
      if (state === "idle") release();
    },
  };
}
