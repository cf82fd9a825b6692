/*
 * Turns the loose content of a tool result into steps and, where there is one, an article to read;
 * content that the schema refuses comes out as a record with no steps.
 */
import * as z from "zod/mini";
import { optionalWords, readableOf } from "@/renderer/cards/kit/lenient-fields";
import { orAbsent, wireRecord } from "@/renderer/platform/api/wire-schemas";
import type { ToolInvocation } from "@/renderer/transcript/tools/tool-card";

/** What the assistant says of its work on an app. */
export type AppBuildResult = z.output<typeof resultSchema>;

/** Something to read that the app shows. */
export type AppArticle = NonNullable<AppBuildResult["article"]>;

export function readAppBuild({ result }: ToolInvocation): AppBuildResult {
  return z.safeParse(resultSchema, result?.content).data ?? { steps: [] };
}

const article = wireRecord({
  title: z.string(),
  subtitle: optionalWords,
  tag: optionalWords,
  image: orAbsent(wireRecord({ src: z.string(), alt: optionalWords })),
});

/**
 * Reads `article` while the module loads, so it has to stay below it. `readAppBuild` can stand
 * above both because it reads this only when called.
 */
const resultSchema = wireRecord({
  appId: optionalWords,
  title: optionalWords,
  steps: readableOf("app_build.steps", wireRecord({ elapsedMs: orAbsent(z.int()) })),
  article: orAbsent(article),
});
