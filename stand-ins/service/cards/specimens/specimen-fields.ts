/*
 * Turns a specimen into the fields of a message: a phone call is passed on with no blocks, and
 * tools become pairs of a use and its result, in the order given.
 */
import type { CardSpecimen, ToolSpecimen } from "./specimen";

/** A block as it travels. */
type Block = { type: string; [field: string]: unknown };

/** What a message has that shows the specimen. */
export function specimenFields(specimen: CardSpecimen, newId: () => string) {
  if ("phone_call" in specimen) return { blocks: [], phone_call: specimen.phone_call };
  // Flattening lets one tool and a list of tools take the same path. A specimen's own id wins over
  // a new one.
  return { blocks: [specimen].flat().flatMap((tool: ToolSpecimen) => toolBlocks(tool, tool.id ?? newId())) };
}

function toolBlocks(
  {
    tool,
    input = {},
    phase = "succeeded",
    summary,
    content,
    decision,
    label = "Used a tool",
    loading_label = "Using a tool",
  }: ToolSpecimen,
  id: string,
): Block[] {
  const use = {
    type: "tool_use",
    id,
    name: tool,
    kind: "generic",
    label,
    loading_label,
    display: "card",
    input,
  };
  // The result repeats the use's id, which is what joins the two.
  return [use, { type: "tool_result", tool_use_id: id, phase, summary, content, decision }];
}
