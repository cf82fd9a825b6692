type Owned = Readonly<{ dispose(): void }>;

/** Keeps what a renderer has made, to release it together. */
export type Ownership = Readonly<{
  /** What comes after the release, such as a picture that was still loading, is released at once. */
  own<Thing extends Owned>(thing: Thing): Thing;
  release(): void;
}>;

export function createOwnership(): Ownership {
  const owned = new Set<Owned>();
  let isReleased = false;
  return {
    own(thing) {
      if (isReleased) thing.dispose();
      else owned.add(thing);
      return thing;
    },
    release() {
      isReleased = true;
      for (const thing of owned) thing.dispose();
      owned.clear();
    },
  };
}
