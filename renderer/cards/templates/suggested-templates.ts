/*
 * Reads suggested templates out of a tool's result and gives the cards a typed list. Picture paths
 * are only checked here, against a placeholder base so that relative ones pass; the host makes
 * addresses of them when they are drawn.
 */
import * as z from "zod/mini";
import { optionalWords, readableOf } from "@/renderer/cards/kit/lenient-fields";
import { id } from "@/renderer/chat/wire/fields";
import { orAbsent, wireRecord } from "@/renderer/platform/api/wire-schemas";
import type { ToolInvocation } from "@/renderer/transcript/tools/tool-card";

/** A ready-made beginning of a new chat. */
export type SuggestedTopicTemplate = z.output<typeof templateSchema>;

export function readSuggestedTemplates({ result }: ToolInvocation): readonly SuggestedTopicTemplate[] {
  // An absent result, or one that doesn't fit the schema, gives an empty list and no error, which
  // the callers take as nothing to show.
  return z.safeParse(resultSchema, result?.content).data?.templates ?? [];
}

/** Relative to the service's address. */
const path = z.string().check(z.refine((text) => URL.canParse(text, "https://service.invalid")));

const templateSchema = wireRecord({
  id,
  version: z.union([z.number(), z.string()]),
  title: z.string(),
  description: optionalWords,
  apps: readableOf("topic_template.apps", wireRecord({ title: z.string(), previewPath: path })),
  /** "orb" for one that is offered as an answer. */
  presentation: optionalWords,
  coverUrl: orAbsent(path),
  mainColor: orAbsent(z.string().check(z.regex(/^#[\da-f]{6}$/i))),
  startMessage: optionalWords,
});

const resultSchema = wireRecord({ templates: readableOf("topic_templates", templateSchema) });
