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
  run(script: string, contextId: number): void;
}>;

/** Gives a page its bridge script and answers what the page asks over it. */
export function answerPageCalls({ session, file, pageArguments, answer, run }: Needs): void {
  session.on("Runtime.bindingCalled", async ({ name, payload, executionContextId }) => {
    if (name !== post) return;
    const [call, channel, values] = unpackValue(payload, fromBase64) as PageCall;
    const script = await answer(channel, values)
      .then((value) => deliveryScript(["answer", call, value]))
      .catch((error) => deliveryScript(["failure", call, String(error)]));
    run(script, executionContextId);
  });
  session.tell("Runtime.addBinding", { name: post });
  session.tell("Page.addScriptToEvaluateOnNewDocument", {
    source: bridgeSource({ source: readFileSync(file, "utf8"), file, pageArguments, post, receive }),
  });
}

/** Hands a message to the listeners in the document in which it runs. */
export function messageScript(channel: string, values: unknown[]): string {
  return deliveryScript(["message", channel, values]);
}

function deliveryScript(message: HostMessage): string {
  const text = packValue(message, (bytes) =>
    Buffer.from(bytes.buffer, bytes.byteOffset, bytes.byteLength).toString("base64"),
  );
  return `globalThis["${receive}"]?.(${JSON.stringify(text)})`;
}

function fromBase64(text: string): Uint8Array {
  return new Uint8Array(Buffer.from(text, "base64"));
}
