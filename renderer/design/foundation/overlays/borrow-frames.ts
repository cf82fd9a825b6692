/**
 * A hidden page gets no animation frames, and that is when its child window matters most. The popups' library
 * waits for the page's frames before it shows a popup or moves the focus, in whichever window. So while the page
 * is hidden, the child's frames stand in for its own. Returns the end of it.
 */
export function borrowFrames(child: Window): () => void {
  const { requestAnimationFrame: request, cancelAnimationFrame: cancel } = window;
  const waiting = new Set<number>();

  window.requestAnimationFrame = (callback) => {
    const id = request((time) => {
      waiting.delete(id);
      callback(time);
    });
    waiting.add(id);
    child.requestAnimationFrame(() => {
      if (!document.hidden || !waiting.delete(id)) return;
      cancel(id);
      // The child's clock started later than the page's.
      callback(performance.now());
    });
    return id;
  };
  window.cancelAnimationFrame = (id) => {
    waiting.delete(id);
    cancel(id);
  };

  return () => {
    waiting.clear();
    Object.assign(window, { requestAnimationFrame: request, cancelAnimationFrame: cancel });
  };
}
