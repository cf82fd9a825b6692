/** What the bench asks of the page of rooms, by their names. */
type MeasuredRooms = Readonly<{
  names: readonly string[];
  /** An empty room has the film of the one that was open before, and nothing else. */
  open(name: string, options?: Readonly<{ people?: number; isEmpty?: boolean }>): Promise<void>;
  /** So many people, once all have come or gone. */
  become(people: number): DrawnFrame;
  jump(minutes: number): void;
  step(count: number): void;
  /** The fastest of several runs, in ms a step. */
  timeStep(): number;
  drawFrame(): DrawnFrame;
  /** Returns how many geometries and textures nobody has released. */
  close(): number;
}>;

type DrawnFrame = Readonly<{
  calls: number;
  triangles: number;
  programs: number;
  /** Geometries and textures. */
  held: number;
}>;

declare global {
  var rooms: MeasuredRooms;
}

// An import brings the global with it.
export {};
