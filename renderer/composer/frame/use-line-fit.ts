import { useLayoutEffect, useState } from "react";
import { useComposer } from "@/renderer/composer/composer-context";
import { watchSize } from "@/renderer/gpu/kit/watch-size";

type Line = Readonly<{ width: number; font: string }>;

/** No line holds this many, so a long text needs no measuring. */
const MAX_LINE_CHARACTERS = 400;
/** Room for the caret, and for a canvas that rounds otherwise than the field. */
const SLACK_PX = 3;

/**
 * Whether a text fits on the pill's one line, between its controls. The page is read only when the frame's size
 * changes, and the text is measured on a canvas, so a key press forces no layout.
 */
export function useLineFit(): (text: string) => boolean {
  const { meta } = useComposer();
  const [line, setLine] = useState<Line>();

  useLayoutEffect(() => {
    const form = meta.bar.current;
    if (!form) return;
    const measure = () => {
      const field = meta.field.current;
      if (!field || form.clientWidth === 0) return;
      const next = lineOf(form, field);
      setLine((last) => (last?.width === next.width && last.font === next.font ? last : next));
    };
    // A stored draft must open in its right shape, and the observer's first word comes a frame too late for that.
    if (meta.field.current?.value) measure();
    return watchSize(form, measure);
  }, [meta]);

  return (text) => {
    if (text.length > MAX_LINE_CHARACTERS || /[\n\t]/.test(text)) return false;
    return !line || text === "" || widthOf(text, line.font) <= line.width;
  };
}

function lineOf(form: HTMLFormElement, field: HTMLTextAreaElement): Line {
  const frame = getComputedStyle(form);
  const { fontWeight, fontSize, fontFamily } = getComputedStyle(field);
  const taken = ["padding-left", "padding-right", "--line-room-start", "--line-room-end"]
    .map((property) => Number.parseFloat(frame.getPropertyValue(property)))
    .reduce((sum, each) => sum + each);
  const scrollbar = field.offsetWidth - field.clientWidth;
  return {
    width: form.clientWidth - taken - scrollbar - SLACK_PX,
    font: `${fontWeight} ${fontSize} ${fontFamily}`,
  };
}

let ruler: OffscreenCanvasRenderingContext2D | null | undefined;

function widthOf(text: string, font: string): number {
  ruler ??= new OffscreenCanvas(1, 1).getContext("2d");
  if (!ruler) return Number.POSITIVE_INFINITY;
  ruler.font = font;
  return ruler.measureText(text).width;
}
