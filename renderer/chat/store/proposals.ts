export type Edit<Value> = (value: Value) => Value;

/**
 * Changes that show before the service has agreed to them. They lie over what the service said instead of replacing it,
 * so withdrawing one undoes nothing else that happened meanwhile.
 */
export type Proposals<Value> = Readonly<{
  /** Returns its withdrawal. */
  add(id: string, edit: Edit<Value>): () => void;
  over(id: string, value: Value): Value;
}>;

export function createProposals<Value>(onChange: (id: string) => void): Proposals<Value> {
  const editsById = new Map<string, readonly Edit<Value>[]>();
  return {
    add(id, edit) {
      replace(id, (edits) => [...edits, edit]);
      return () => replace(id, (edits) => edits.filter((each) => each !== edit));
    },
    over: (id, value) => editsById.get(id)?.reduce((edited, edit) => edit(edited), value) ?? value,
  };

  function replace(id: string, change: Edit<readonly Edit<Value>[]>): void {
    const edits = change(editsById.get(id) ?? []);
    if (edits.length > 0) editsById.set(id, edits);
    else editsById.delete(id);
    onChange(id);
  }
}
