import { useEffect, useRef, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { CodeToken } from "./highlight-code";

const log = createLogger("transcript");

type Coloured = Readonly<{ code: string; language: string; tokens: readonly CodeToken[] }>;

/** Between two colourings of code that is still growing. One that takes long has the next wait so many times as long. */
const RECOLOUR_MS = 150;
const RESTS_PER_WORK = 10;

// Some grammars take quadratic time, on long lines above all.
const MAX_CODE_LENGTH = 8000;
const LONG_LINE = /^.{500}/m;

/**
 * The code in pieces, coloured as far as the highlighter has come: it loads when first needed and works between
 * frames. Without a language there are no colours.
 */
export function useCodeColours(code: string, language: string | undefined): readonly CodeToken[] {
  const [coloured, setColoured] = useState<Coloured>();
  const restsUntil = useRef(Number.NEGATIVE_INFINITY);

  useEffect(() => {
    if (!language || code.length > MAX_CODE_LENGTH || LONG_LINE.test(code)) return;
    // Once it has its turn it goes ahead: the colours still hold for the start of code that has grown since.
    const colour = () => {
      restsUntil.current = performance.now() + RECOLOUR_MS;
      inTurn(({ highlightCode }) => {
        const startedAt = performance.now();
        const tokens = highlightCode(code, language);
        const endedAt = performance.now();
        restsUntil.current = Math.max(restsUntil.current, endedAt + RESTS_PER_WORK * (endedAt - startedAt));
        if (tokens) setColoured({ code, language, tokens });
      });
    };
    const timer = setTimeout(colour, Math.max(0, restsUntil.current - performance.now()));
    return () => clearTimeout(timer);
  }, [code, language]);

  const known = coloured && coloured.language === language && code.startsWith(coloured.code);
  if (!known) return [{ text: code, kind: undefined }];
  return [...coloured.tokens, { text: code.slice(coloured.code.length), kind: undefined }];
}

type Highlighter = typeof import("./highlight-code");

let turns: Promise<unknown> | undefined;

/** Each piece of work gets a task of its own, so that many blocks at once never hold up a frame. */
function inTurn(work: (highlighter: Highlighter) => void): void {
  turns = Promise.resolve(turns)
    .then(() => import("./highlight-code"))
    .then(async (highlighter) => {
      await new Promise((resolve) => setTimeout(resolve));
      work(highlighter);
    })
    .catch((error) => log.warning("Code could not be coloured", { error }));
}
