/** The attributes of a button that answers the thread's call, by which `canAnswerInPage` finds it. */
export function answersCallOf(threadId: string | undefined) {
  return { "data-answers-call": threadId };
}

/** Whether the person has such a button before them, with nothing over it. */
export function canAnswerInPage(threadId: string): boolean {
  const buttons = document.querySelectorAll(`[data-answers-call="${CSS.escape(threadId)}"]`);
  return [...buttons].some((button) => {
    const { left, top, width, height } = button.getBoundingClientRect();
    return button.contains(document.elementFromPoint(left + width / 2, top + height / 2));
  });
}
