import * as z from "zod/mini";
import type { DocumentContent, DocumentEdit } from "@/renderer/chat/model/attachment";

type Needs = Readonly<{
  /** The frame's window, which changes when the frame moves in the document. */
  reader(): Window | null | undefined;
  /** Absent where nobody can answer: the reader then gets no channel. */
  request(): ((edit?: DocumentEdit) => Promise<DocumentContent>) | undefined;
}>;

export type ReaderLink = Readonly<{
  /** Asks the reader whether it is ready, in case it said so before anybody listened. */
  probe(): void;
  /** Hears of every message to the page's window. */
  onWindowMessage(event: MessageEvent<unknown>): void;
  /** The newest revision, or nothing while the reader is out of sight. */
  announce(revision: number | undefined): void;
  close(): void;
}>;

const requestSchema = z.discriminatedUnion("type", [
  z.object({ type: z.literal("read") }),
  z.object({
    type: z.literal("toggle"),
    edit: z.object({
      line: z.number(),
      checked: z.boolean(),
      revision: z.number(),
      request_id: z.string(),
    }),
  }),
]);

/**
 * The page's side of the talk with a document's reader. The reader's frame has an opaque origin, so it is told apart by
 * its window alone, and whatever it needs goes through a channel that only it holds.
 */
export function createReaderLink({ reader, request }: Needs): ReaderLink {
  let port: MessagePort | undefined;
  let announced: number | undefined;

  function connect(target: Window): void {
    port?.close();
    port = undefined;
    const ask = request();
    if (!ask) return;
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = ({ data }) => void answer(port1, ask, data);
    port = port1;
    target.postMessage({ type: "vesk-document-connect" }, "*", [port2]);
    tellRevision();
  }

  function tellRevision(): void {
    if (announced !== undefined) port?.postMessage({ type: "updated", revision: announced });
  }

  return {
    probe: () => reader()?.postMessage({ type: "vesk-document-probe" }, "*"),
    onWindowMessage({ source, data }) {
      const target = reader();
      if (target && source === target && fieldOf(data, "type") === "vesk-document-ready") connect(target);
    },
    announce(revision) {
      announced = revision;
      tellRevision();
    },
    close() {
      port?.close();
      port = undefined;
    },
  };
}

async function answer(
  port: MessagePort,
  ask: (edit?: DocumentEdit) => Promise<DocumentContent>,
  data: unknown,
): Promise<void> {
  const id = fieldOf(data, "id");
  if (typeof id !== "string") return;
  const { data: request } = requestSchema.safeParse(data);
  try {
    if (!request) throw new TypeError("Not a request that a reader can make");
    const state = await ask(request.type === "toggle" ? request.edit : undefined);
    port.postMessage({ id, state });
  } catch {
    // The reader says so in its own words.
    port.postMessage({ id, error: true });
  }
}

function fieldOf(data: unknown, name: string): unknown {
  return typeof data === "object" && data !== null ? (data as Record<string, unknown>)[name] : undefined;
}
