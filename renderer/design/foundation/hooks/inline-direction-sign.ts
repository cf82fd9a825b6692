/** 1 where the element reads left to right, -1 where it reads right to left. */
export function inlineDirectionSign(element: Element): 1 | -1 {
  return Number(getComputedStyle(element).getPropertyValue("--inline-sign")) < 0 ? -1 : 1;
}
