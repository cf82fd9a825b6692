export type Size = Readonly<{ width: number; height: number }>;

/** The border box right now, whatever transforms it. Forces a layout, unless there was one just before. */
export function measureSize(element: Element): Size {
  const { width, height } = getComputedStyle(element);
  return { width: Number.parseFloat(width) || 0, height: Number.parseFloat(height) || 0 };
}

/** The border box of an element without borders, from the size that its content has or had. */
export function addPadding(element: Element, { width, height }: Size): Size {
  const { paddingLeft, paddingRight, paddingTop, paddingBottom } = getComputedStyle(element);
  return {
    width: width + Number.parseFloat(paddingLeft) + Number.parseFloat(paddingRight),
    height: height + Number.parseFloat(paddingTop) + Number.parseFloat(paddingBottom),
  };
}
