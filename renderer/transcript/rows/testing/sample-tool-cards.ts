import { createToolCardRegistry } from "@/renderer/transcript/tools/tool-card-registry";

/** `booking` has snapshots, by `input.of` and terminal with `input.done`; `hotel` cards stand side by side. */
export const SAMPLE_TOOL_CARDS = createToolCardRegistry([
  {
    toolNames: ["booking"],
    Card: () => null,
    showsContent: () => true,
    snapshot: ({ use: { input } }) => ({ key: String(input.of), terminal: input.done === true }),
  },
  { toolNames: ["hotel"], Card: () => null, horizontalGroup: () => "hotels" },
]);
