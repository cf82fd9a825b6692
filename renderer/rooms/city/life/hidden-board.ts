import type { PixelSprite } from "@/renderer/rooms/city/sprites/sprite-atlas";

/** How much of a strip the board on the roof shows, in half art pixels. */
export const BOARD_WINDOW = { width: 21, height: 5 } as const;

const NEWS = "TONIGHT FOG   TOMORROW MORE FOG   ";
/** Three columns each, and one between them. */
const LETTERS: Readonly<Record<string, readonly string[]>> = {
  F: ["###", "#..", "##.", "#..", "#.."],
  G: [".##", "#..", "#.#", "#.#", ".##"],
  H: ["#.#", "#.#", "###", "#.#", "#.#"],
  I: ["###", ".#.", ".#.", ".#.", "###"],
  M: ["#.#", "###", "###", "#.#", "#.#"],
  N: ["##.", "#.#", "#.#", "#.#", "#.#"],
  O: [".#.", "#.#", "#.#", "#.#", ".#."],
  R: ["##.", "#.#", "##.", "#.#", "#.#"],
  E: ["###", "#..", "##.", "#..", "###"],
  T: ["###", ".#.", ".#.", ".#.", ".#."],
  W: ["#.#", "#.#", "###", "###", "#.#"],
  " ": ["...", "...", "...", "...", "..."],
};

/** Half art pixels after which the words are back where they began. */
export const WORDS_LOOP = NEWS.length * 4;

/** It begins anew at its end, so that the window never runs off it. */
export const WORDS: PixelSprite = {
  rows: Array.from({ length: BOARD_WINDOW.height }, (_, row) => {
    const line = [...NEWS].map((letter) => `${LETTERS[letter]?.[row] ?? "..."}.`).join("");
    return line + line.slice(0, BOARD_WINDOW.width);
  }),
  legend: { "#": { lamp: 0xffb030 } },
};

/** What the needle draws in each column, as heights over the strip's foot. It ends as calmly as it begins. */
const TREMBLE = [
  "222222222222222222222222222222222222222222",
  "232212321230413240314203140421304041320413",
  "04132041304213041231230321232123212232122222222222222222222222222222",
].join("");

/** What a needle writes while the ground shakes. */
export const TRACE: PixelSprite = {
  rows: Array.from({ length: BOARD_WINDOW.height }, (_, row) => {
    const height = BOARD_WINDOW.height - 1 - row;
    return [...TREMBLE]
      .map((at, column) => {
        const before = Number(TREMBLE[column - 1] ?? at);
        const isCrossed = (height - before) * (height - Number(at)) <= 0;
        return isCrossed && (height !== before || before === Number(at)) ? "#" : ".";
      })
      .join("");
  }),
  legend: { "#": { lamp: 0x58f07a } },
};
