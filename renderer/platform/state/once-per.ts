/** Makes one value for each owner, when it is first wanted. It goes with its owner. */
export function oncePer<Owner extends WeakKey, Value>(
  make: (owner: Owner) => Value,
): (owner: Owner) => Value {
  const made = new WeakMap<Owner, Value>();
  return (owner) => {
    if (!made.has(owner)) made.set(owner, make(owner));
    return made.get(owner) as Value;
  };
}
