import * as z from "zod/mini";
import type { DocumentEdit, MessageAttachment } from "@/renderer/chat/model/attachment";
import { attachmentSchema, documentContentSchema } from "@/renderer/chat/wire/attachment-schemas";
import { type ApiClient, apiPath, NO_ANSWER } from "@/renderer/platform/api/api-client";
import type { ServiceReach } from "@/renderer/platform/api/retries";
import { whenRefused } from "./refusals";

/** On a poor line, an upload takes as long as it takes. The system may hold some of it back for a while. */
const SILENCE_MS = 180_000;

export function createChatMediaApi(api: ApiClient) {
  const receipt = z.object({ data: attachmentSchema(api.baseUrl) });
  const transcript = z.object({ text: z.string() });

  return {
    /** `reach` is for those who repeat it. */
    async upload(
      content: Blob,
      filename: string,
      signal?: AbortSignal,
      reach?: ServiceReach,
    ): Promise<MessageAttachment> {
      const body = formWithFile(content, filename);
      body.set("filename", filename);
      const path = "api/v1/media/upload";
      return (
        await api.send({
          method: "POST",
          path,
          body,
          silenceMs: SILENCE_MS,
          reach,
          signal,
          response: receipt,
        })
      ).data;
    },

    /** Gives up an upload that no message will use. One that is gone already, or in use after all, needs nothing more. */
    release: (attachmentId: string): Promise<void> =>
      api
        .send({
          method: "DELETE",
          path: "api/v1/media",
          query: { media_id: attachmentId },
          ...NO_ANSWER,
        })
        .catch(whenRefused([404, "attachment_in_use"], undefined)),

    /** The empty text when nobody spoke. */
    transcribe: (clip: Blob, filename: string, signal?: AbortSignal, reach?: ServiceReach): Promise<string> =>
      api
        .send({
          method: "POST",
          path: "api/v1/transcriptions",
          body: formWithFile(clip, filename),
          silenceMs: SILENCE_MS,
          reach,
          signal,
          response: transcript,
        })
        .then(({ text }) => text.trim(), whenRefused(["no_speech_detected"], "")),

    document: (threadId: string, attachmentId: string, edit?: DocumentEdit, signal?: AbortSignal) =>
      api.send({
        method: edit ? "PATCH" : "GET",
        path: apiPath`api/v1/threads/${threadId}/documents/${attachmentId}`,
        body: edit,
        signal,
        response: documentContentSchema,
      }),
  };
}

function formWithFile(content: Blob, filename: string): FormData {
  const form = new FormData();
  form.set("file", content, filename);
  return form;
}
