/** Whether a place in the page belongs to the areas by which one moves the window. */
export type MovingAreas = (x: number, y: number) => boolean;

/**
 * Finds these areas as they are at the moment. Each box of the document with an `app-region` adds to them or takes away,
 * one after the other, whatever lies on top. Runs in the page, so it uses nothing of this module.
 */
export function findMovingAreas(): MovingAreas {
  type Box = Readonly<{ left: number; top: number; width: number; height: number }>;
  const boxes: (Box & Readonly<{ moves: boolean }>)[] = [];

  const add = (style: CSSStyleDeclaration, box: () => Box) => {
    const region = style.getPropertyValue("app-region");
    if (!/^(?:no-)?drag$/.test(region) || style.visibility !== "visible") return;
    const { left, top, width, height } = box();
    boxes.push({ left, top, width, height, moves: region === "drag" });
  };
  const addDrawn = (element: Element, name: "::before" | "::after") => {
    const style = getComputedStyle(element, name);
    // One in the flow of its element doesn't reach beyond it.
    if (style.content === "none" || !/absolute|fixed/.test(style.position)) return;
    add(style, () => {
      const { left, top } = originOf(element, style.position);
      const [x, y, width, height] = [style.left, style.top, style.width, style.height].map(Number.parseFloat);
      return { left: left + (x ?? 0), top: top + (y ?? 0), width: width ?? 0, height: height ?? 0 };
    });
  };
  const originOf = (element: Element, position: string) => {
    if (position === "fixed") return { left: 0, top: 0 };
    const isPlaced = getComputedStyle(element).position !== "static";
    const holder = isPlaced ? element : ((element as HTMLElement).offsetParent ?? document.documentElement);
    const { left, top } = holder.getBoundingClientRect();
    return { left: left + holder.clientLeft, top: top + holder.clientTop };
  };
  const visit = (element: Element) => {
    // Icons are most of a page's elements, and lie within their controls.
    if (element instanceof SVGElement) return;
    const style = getComputedStyle(element);
    if (style.display === "none") return;
    add(style, () => element.getBoundingClientRect());
    addDrawn(element, "::before");
    for (const child of element.children) visit(child);
    addDrawn(element, "::after");
  };
  visit(document.documentElement);

  return (x, y) =>
    boxes.findLast(
      ({ left, top, width, height }) => x >= left && x < left + width && y >= top && y < top + height,
    )?.moves === true;
}
