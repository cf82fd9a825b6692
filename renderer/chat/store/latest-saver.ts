/** One save at a time for each key, and only the latest of those that wait. */
export type LatestSaver<Item> = Readonly<{
  /** Rejects when its own save fails. False when a later item takes its place. */
  offer(key: string, item: Item): Promise<boolean>;
  /** Waits until the key has nothing left to save. Never rejects. */
  idle(key: string): Promise<void>;
}>;

type Offer<Item> = Readonly<{ item: Item; resolve(isSaved: boolean): void; reject(error: unknown): void }>;

export function createLatestSaver<Item>(save: (key: string, item: Item) => Promise<void>): LatestSaver<Item> {
  const waiting = new Map<string, Offer<Item>>();
  const running = new Map<string, Promise<void>>();

  return {
    offer: (key, item) =>
      new Promise((resolve, reject) => {
        waiting.get(key)?.resolve(false);
        waiting.set(key, { item, resolve, reject });
        if (!running.has(key)) running.set(key, drain(key));
      }),
    idle: async (key) => running.get(key),
  };

  async function drain(key: string): Promise<void> {
    for (let offer = waiting.get(key); offer; offer = waiting.get(key)) {
      waiting.delete(key);
      const { item, resolve, reject } = offer;
      await save(key, item).then(() => resolve(true), reject);
    }
    running.delete(key);
  }
}
