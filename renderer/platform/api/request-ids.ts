/** By what a request is for. One that is tried again keeps its id, by which the service knows that it has done it already. */
export type RequestIds = Readonly<{
  get(key: string): string;
  /** The next request for the same is a new one. */
  forget(key: string): void;
}>;

export function createRequestIds(): RequestIds {
  const ids = new Map<string, string>();
  return {
    get(key) {
      const id = ids.get(key) ?? crypto.randomUUID();
      ids.set(key, id);
      return id;
    },
    forget: (key) => void ids.delete(key),
  };
}
