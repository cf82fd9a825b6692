/** Whether a key belongs to the input method, and must do nothing else. The one that begins a composition has only the code. */
export function isComposing(press: Readonly<{ isComposing: boolean; keyCode?: number }>): boolean {
  return press.isComposing || press.keyCode === 229;
}
