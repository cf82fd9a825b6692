/** What the bench asks of the page of rooms, by their names. */
export type MeasuredRooms = Readonly<{
  names: readonly string[];
  /** An empty room has the film of the one that was open before, and nothing else. */
  open(name: string, options?: Readonly<{ people?: number; isEmpty?: boolean }>): Promise<void>;
  setPeople(count: number): void;
  jump(minutes: number): void;
  step(count: number): void;
  /** The fastest of several runs, in ms a step. */
  timeStep(): number;
  drawFrame(): Readonly<{ calls: number; triangles: number; programs: number }>;
  /** How many geometries and textures there are. */
  held(): number;
  /** Returns how many of them nobody has released. */
  close(): number;
}>;

declare global {
  var rooms: MeasuredRooms;
}
