/*
 * Reads one content block of a message by looking up a schema under the block's wire `type`. The
 * schema found also swaps the wire's word for the model's, so "pasted_text" comes out as
 * "pastedText". A value that is no object, has an unlisted type or fails its schema ends up as the
 * same unknown block.
 */
import * as z from "zod/mini";
import {
  type ContentBlock,
  GIF_PROVIDERS,
  type Gif,
  TOOL_DISPLAYS,
  TOOL_KINDS,
  TOOL_PHASES,
  type UnknownBlock,
} from "@/renderer/chat/model/content-block";
import { isJsonObject, lenientRecord } from "@/renderer/platform/api/wire-schemas";
import { readableName } from "@/renderer/platform/people/person";
import {
  countOrZero,
  id,
  mapped,
  optionalAddress,
  optionalId,
  optionalPart,
  perBaseUrl,
  pixels,
  type Schema,
  textOrEmpty,
  time,
  wordOr,
} from "./fields";

/**
 * One object stands for every unknown block, so it must not be changed in place.
 */
const UNKNOWN_BLOCK: UnknownBlock = { type: "unknown" };

/**
 * Kept apart from `gifSchema` so that the gif block can spread the same fields beside its `type`.
 */
const gifShape = {
  provider: z.enum(GIF_PROVIDERS),
  id,
  width: pixels,
  height: pixels,
  title: z.optional(z.string()),
};
export const gifSchema: Schema<Gif> = lenientRecord(gifShape);

/** Never fails: what doesn't read becomes an unknown block, so that the blocks after it keep their index. */
export const blockSchema = perBaseUrl((baseUrl): Schema<ContentBlock> => {
  // The keys are the wire's words and the arguments of `named` are the model's. A referral that
  // says "created" without a `threadId` fails its check and becomes an unknown block.
  const known: Record<string, Schema<ContentBlock>> = {
    text: lenientRecord({ type: named("text"), text: textOrEmpty }),
    pasted_text: lenientRecord({
      type: named("pastedText"),
      text: z.string(),
      preview: textOrEmpty,
      wordCount: countOrZero,
    }),
    attachment: lenientRecord({ type: named("attachment"), attachmentId: id }),
    gif: lenientRecord({ type: named("gif"), ...gifShape }),
    tool_use: lenientRecord({
      type: named("toolUse"),
      id,
      name: z.string(),
      kind: wordOr("tool_use.kind", TOOL_KINDS, "generic"),
      label: textOrEmpty,
      loadingLabel: textOrEmpty,
      display: wordOr("tool_use.display", TOOL_DISPLAYS, "hidden"),
      input: z._default(z.custom<Record<string, unknown>>(isJsonObject), {}),
    }),
    tool_result: lenientRecord({
      type: named("toolResult"),
      toolUseId: id,
      phase: wordOr("tool_result.phase", TOOL_PHASES, "unavailable"),
      summary: z.optional(z.string()),
      content: z.optional(z.unknown()),
      decision: z.optional(
        lenientRecord({ outcome: z.string(), userId: id, at: time, purchaseState: z.optional(z.unknown()) }),
      ),
    }),
    referral_chat_action: lenientRecord({
      type: named("referralChatAction"),
      referralId: id,
      displayName: mapped(z.string(), readableName),
      avatarUrl: optionalAddress(baseUrl),
      state: z.enum(["available", "created", "unavailable"]),
      threadId: optionalId,
    }).check(z.refine(({ state, threadId }) => state !== "created" || threadId !== undefined)),
  };
  // `optionalPart` turns a failed read into undefined, which the fallback below relies on. A `Map`
  // also finds nothing for a word like "constructor", which a plain object would inherit.
  const byType = new Map<unknown, Schema<ContentBlock | undefined>>(
    Object.entries(known).map(([type, schema]) => [type, optionalPart(`block.${type}`, schema)]),
  );
  return mapped(z.unknown(), (wire) => {
    const schema = isJsonObject(wire) && byType.get(wire.type);
    return (schema && z.parse(schema, wire)) || UNKNOWN_BLOCK;
  });
});

/** The record's word for a type that was already told by its wire word. */
function named<const Type extends string>(type: Type) {
  return mapped(z.string(), (): Type => type);
}
