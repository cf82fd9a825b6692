import { repairTail } from "./repair-tail";
import { type SourceBlock, splitBlocks } from "./split-blocks";

/**
 * Cuts versions of a growing text. What it gains belongs to its last two blocks: a line that is still being written can
 * turn out to go on with the block before. All before them is settled, and read only once.
 */
export function createGrowingBlocks(): (text: string) => readonly SourceBlock[] {
  let settledText = "";
  let settled: readonly SourceBlock[] = [];

  return (text) => {
    // `startsWith` would take thirty times as long, with every piece of a long answer.
    if (text.slice(0, settledText.length) !== settledText) [settledText, settled] = ["", []];
    const tail = text.slice(settledText.length);
    const last = splitBlocks(repairTail(tail), { isWrapped: true });
    const blocks = [...settled, ...last];
    const firstOpen = last.at(-2);
    if (firstOpen && firstOpen.line > 0) {
      settledText = text.slice(0, settledText.length + offsetOfLine(tail, firstOpen.line));
      settled = blocks.slice(0, -2);
    }
    return blocks;
  };
}

function offsetOfLine(text: string, line: number): number {
  let offset = 0;
  for (let passed = 0; passed < line; passed++) offset = text.indexOf("\n", offset) + 1;
  return offset;
}
