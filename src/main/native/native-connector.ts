/*
 * Turns a pair of native functions that exchange JSON texts into typed calls. Either call rejects
 * when the module reports a failure or when its answer doesn't match the schema.
 */
import * as z from "zod/mini";
import { type ConnectorAccess, connectorAccessSchema } from "@/packages/desktop-contract/shared-records";
import { readAnswer } from "./read-answer";

type Module = Readonly<{
  access(ask: boolean): string | Promise<string>;
  call(request: string): string | Promise<string>;
}>;

export type NativeConnector<Request, Result> = Readonly<{
  /** The system asks the person only when told to. */
  access(ask: boolean): Promise<ConnectorAccess>;
  call(request: Request): Promise<Result>;
}>;

/** Speaks with one of the computer's applications through the native module. */
export function createNativeConnector<Request, Schema extends z.ZodMiniType>(
  name: string,
  module: Module,
  resultSchema: Schema,
): NativeConnector<Request, z.output<Schema>> {
  const refusal = `${name} did not answer`;
  return {
    // `await` takes a plain text as well as a promise, and inside an async function even a direct
    // throw of the module becomes a rejection.
    access: async (ask) => readAnswer(refusal, accessSchema, await module.access(ask)).access,
    call: async (request) => readAnswer(refusal, resultSchema, await module.call(JSON.stringify(request))),
  };
}

const accessSchema = z.object({ access: connectorAccessSchema });
