import { useEffect, useState } from "react";
import type { GlassAppearance } from "@/renderer/glass/glass-tile";
import { openCanvas } from "@/renderer/glass/open-canvas";

/** What the element stands on, once that has mounted, and again when the theme changes. */
export function useBackdropAppearance(element: Element | null): GlassAppearance | undefined {
  const [appearance, setAppearance] = useState<GlassAppearance>();
  useEffect(() => {
    if (!element) return;
    const read = () =>
      setAppearance((known) => {
        const found = appearanceBehind(element);
        return known?.background === found.background ? known : found;
      });
    read();
    const scheme = matchMedia("(prefers-color-scheme: dark)");
    scheme.addEventListener("change", read);
    const root = new MutationObserver(read);
    root.observe(document.documentElement, { attributes: true });
    return () => {
      scheme.removeEventListener("change", read);
      root.disconnect();
    };
  }, [element]);
  return appearance;
}

/** A colour can have any notation and let those behind it through, so a pixel tells what comes of them all. */
function appearanceBehind(element: Element): GlassAppearance {
  const grounds: string[] = ["#ffffff"];
  for (let ground = element.parentElement; ground; ground = ground.parentElement) {
    grounds.splice(1, 0, getComputedStyle(ground).backgroundColor);
  }
  const context = openCanvas(1, "The page's ground needs a 2D canvas.");
  for (const color of grounds) {
    context.fillStyle = color;
    context.fillRect(0, 0, 1, 1);
  }
  const [red = 0, green = 0, blue = 0] = context.getImageData(0, 0, 1, 1).data;
  return {
    background: `rgb(${red}, ${green}, ${blue})`,
    dark: 0.2126 * red + 0.7152 * green + 0.0722 * blue < 128,
  };
}
