/** Leaves out the second click of a double one: it would do the same again, or what the button has just changed to. */
export function unlessDoubleClick(run: () => unknown) {
  return ({ detail }: Readonly<{ detail: number }>): void => {
    if (detail < 2) run();
  };
}
