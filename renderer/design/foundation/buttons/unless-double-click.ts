/** For a button that has just changed what it does: the second click of a double one was meant for what it was. */
export function unlessDoubleClick(run: () => unknown) {
  return ({ detail }: Readonly<{ detail: number }>): void => {
    if (detail < 2) run();
  };
}
