import type { AccessChoice, AccessRequest } from "@/renderer/access/access-requests";
import type { AccessResponse } from "@/renderer/access/chat-access-api";

/** The person's answers to what the assistant asks to use of them. */
export type SourceAccess = Readonly<{
  /** The service lets people decide that, chat by chat. */
  useEnabled(): boolean;
  /** How a request stands. While it isn't `enabled`, nobody asks. */
  useResponse(request: AccessRequest, enabled: boolean): SourceResponse;
  /** Lets the assistant use what was chosen, in the request's chat. */
  approve(request: AccessRequest, choice: AccessChoice): Promise<void>;
  /** Tells the service again of an answer that it has, but hasn't acted on. */
  retry(request: AccessRequest): Promise<void>;
}>;

export type SourceResponse = Readonly<{
  response: AccessResponse | undefined;
  /** The last read failed. */
  failed: boolean;
  reload(): void;
}>;
