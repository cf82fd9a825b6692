const children = new Set<Window>();
let stopLending = () => {};

/**
 * A hidden page gets no animation frames, and that is when its child windows matter most. The popups' library
 * waits for the page's frames before it shows a popup or moves the focus, in whichever window. So while the page
 * is hidden, the children's frames stand in for its own. Returns the end of it.
 */
export function borrowFrames(child: Window): () => void {
  if (children.size === 0) stopLending = lendFrames();
  children.add(child);
  return () => {
    if (children.delete(child) && children.size === 0) stopLending();
  };
}

function lendFrames(): () => void {
  const { requestAnimationFrame: request, cancelAnimationFrame: cancel } = window;
  const waiting = new Set<number>();

  window.requestAnimationFrame = (callback) => {
    const id = request((time) => {
      waiting.delete(id);
      callback(time);
    });
    waiting.add(id);
    const answer = () => {
      if (!document.hidden || !waiting.delete(id)) return;
      cancel(id);
      // The children's clocks started later than the page's.
      callback(performance.now());
    };
    // All are asked, since any of them may close before its next frame.
    for (const child of children) child.requestAnimationFrame(answer);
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
