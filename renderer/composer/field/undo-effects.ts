/** What Undo and Redo do besides the text, which is all that the browser's history knows. */
export type UndoEffect = Readonly<{ undo(): void; redo?(): void }>;

type Step = UndoEffect & Readonly<{ before: string; after: string }>;

type Steps = { text: string; done: Step[]; undone: Step[] };

const stepsOf = new WeakMap<HTMLTextAreaElement, Steps>();

/** For the step that the field has just taken, from the text that it had before. */
export function addUndoEffect(field: HTMLTextAreaElement, before: string, effect: UndoEffect): void {
  const steps = stepsOf.get(field) ?? follow(field);
  steps.text = field.value;
  steps.done.push({ ...effect, before, after: field.value });
  steps.undone = [];
}

/** For a field whose history is forgotten. */
export function forgetUndoEffects(field: HTMLTextAreaElement): void {
  const steps = stepsOf.get(field);
  if (steps) Object.assign(steps, { text: field.value, done: [], undone: [] });
}

/** Only the texts before and after a step tell which one the browser has taken. */
function follow(field: HTMLTextAreaElement): Steps {
  const steps: Steps = { text: "", done: [], undone: [] };
  stepsOf.set(field, steps);
  field.addEventListener("input", (event) => {
    const { inputType } = event as InputEvent;
    const before = steps.text;
    const after = field.value;
    steps.text = after;
    if (inputType === "historyUndo") {
      const step = steps.done.at(-1);
      if (step?.after !== before || step.before !== after) return;
      steps.done.pop();
      steps.undone.push(step);
      step.undo();
    } else if (inputType === "historyRedo") {
      const step = steps.undone.at(-1);
      if (step?.before !== before || step.after !== after) return;
      steps.undone.pop();
      steps.done.push(step);
      step.redo?.();
    } else {
      steps.undone = [];
    }
  });
  return steps;
}
