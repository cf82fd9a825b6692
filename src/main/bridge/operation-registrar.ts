import { ipcMain } from "electron";
import {
  type CredentialName,
  desktopContract,
  type InvokeName,
  type OperationAnswer,
  type OperationArguments,
  type RequestName,
} from "@/packages/desktop-contract/contract";
import type { RequestOperation } from "@/packages/desktop-contract/operation";
import { createLogger } from "@/packages/log/logger";
import type { CredentialResult } from "./credential-result";
import type { PageAccess, PageRequest } from "./page-access";

/** Answers an operation. `run` gets the page's arguments as the contract parsed them, then who asks. */
export type HandleOperation = <Name extends RequestName>(
  name: Name,
  run: (
    ...values: [...OperationArguments<Name>, request: PageRequest]
  ) => Answer<Name> | Promise<Answer<Name>>,
) => void;

type Answer<Name extends RequestName> = Name extends CredentialName
  ? CredentialResult<OperationAnswer<Name>>
  : Name extends InvokeName
    ? OperationAnswer<Name>
    : Nothing;

// biome-ignore lint/suspicious/noConfusingVoidType: a handler without an answer may end in a call without one.
type Nothing = void;

const log = createLogger("auth");

/**
 * Gives the host's one way to answer pages. Only a page with access reaches a handler, with arguments that fit;
 * an operation whose capability this run lacks stays unanswered, as no page is offered it.
 */
export function createOperationRegistrar(access: PageAccess): HandleOperation {
  return (name, run) => {
    const { channel, access: role, capability, input }: RequestOperation = desktopContract[name];
    if (capability && !access.hasCapability(capability)) return;
    const metadata = { channel };

    ipcMain.handle(channel, (request, ...values) => {
      // First, so that a page without access doesn't learn whether its arguments fit.
      if (!access.isAllowed(request, role)) {
        log.warning("Refused a desktop request from an unauthorized page", { metadata });
        throw new Error("Unauthorized desktop request");
      }
      const parsed = input.safeParse(values);
      if (!parsed.success) {
        log.warning("Refused an invalid desktop request", { metadata, error: parsed.error });
        throw new Error("Invalid desktop request");
      }
      return run(...(parsed.data as OperationArguments<typeof name>), request);
    });
  };
}
