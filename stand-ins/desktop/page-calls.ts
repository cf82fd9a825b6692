import { randomUUID } from "node:crypto";
import { readFileSync } from "node:fs";
import type { DevtoolsSession } from "./devtools-connection";
import { bridgeSource, type HostMessage, type PageCall } from "./page-bridge";
import { packValue, unpackValue } from "./transfer";

// A page can guess neither, so none of its scripts can speak in the other side's name.
const post = `vesk${randomUUID()}`;
const receive = `vesk${randomUUID()}`;

type Needs = Readonly<{
  session: DevtoolsSession;
  file: string;
  pageArguments: readonly string[];
  answer(channel: string, values: unknown[]): Promise<unknown>;
}>;

/** Gives a page its bridge script and answers what the page asks over it. */
export function answerPageCalls({ session, file, pageArguments, answer }: Needs): void {
  session.on("Runtime.bindingCalled", async ({ name, payload, executionContextId }) => {
    if (name !== post) return;
    const [call, channel, values] = unpackValue(payload, fromBase64) as PageCall;
    const text = await answer(channel, values)
      .then((value) => packMessage(["answer", call, value]))
      .catch((error) => packMessage(["failure", call, String(error)]));
    deliver(session, text, executionContextId);
  });
  session.tell("Runtime.addBinding", { name: post });
  session.tell("Page.addScriptToEvaluateOnNewDocument", {
    source: bridgeSource({ source: readFileSync(file, "utf8"), file, pageArguments, post, receive }),
  });
}

/** The message goes to the document that the page shows when it arrives. */
export function sendToPage(session: DevtoolsSession, channel: string, values: unknown[]): void {
  deliver(session, packMessage(["message", channel, values]));
}

function deliver(session: DevtoolsSession, message: string, contextId?: number): void {
  session.tell("Runtime.evaluate", {
    expression: `globalThis["${receive}"]?.(${JSON.stringify(message)})`,
    ...(contextId !== undefined && { contextId }),
  });
}

function packMessage(message: HostMessage): string {
  return packValue(message, (bytes) =>
    Buffer.from(bytes.buffer, bytes.byteOffset, bytes.byteLength).toString("base64"),
  );
}

function fromBase64(text: string): Uint8Array {
  return new Uint8Array(Buffer.from(text, "base64"));
}
