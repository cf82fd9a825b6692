import * as z from "zod/mini";
import { type ApiClient, apiPath } from "@/renderer/platform/api/api-client";

/** What another assistant knows about a person, on its way to the service. */
export type AssistantImport = z.output<typeof assistantImportSchema>;

export type AssistantImportsApi = Readonly<{
  open(signal: AbortSignal): Promise<AssistantImport>;
  get(id: string, signal: AbortSignal): Promise<AssistantImport>;
  /** Tells the service that the person has the prompt. */
  markCopied(id: string, signal: AbortSignal): Promise<void>;
}>;

const PATH = "api/v1/assistant-imports";
/** The assistant that the prompt is written for. The others understand it as well. */
const SOURCE = "chatgpt";

const assistantImportSchema = z.object({
  id: z.string().check(z.minLength(1)),
  prompt: z.string(),
  // With a status that this version doesn't know, the person gets a new import.
  status: z.catch(z.enum(["open", "submitted", "expired", "revoked"]), "expired"),
});

export function createAssistantImportsApi(api: ApiClient): AssistantImportsApi {
  const response = assistantImportSchema;
  return {
    open: (signal) => api.send({ method: "POST", path: PATH, body: { source: SOURCE }, response, signal }),
    get: (id, signal) =>
      api.send({ method: "GET", path: apiPath`api/v1/assistant-imports/${id}`, response, signal }),
    async markCopied(id, signal) {
      const path = apiPath`api/v1/assistant-imports/${id}/copied`;
      await api.send({ method: "POST", path, response, signal });
    },
  };
}

export function isImportPending({ status }: AssistantImport): boolean {
  return status === "open" || status === "submitted";
}
