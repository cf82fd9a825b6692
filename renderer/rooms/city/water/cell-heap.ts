/** Hands out the cell of least priority first. */
export class CellHeap {
  /**
   * A binary heap in two arrays that must change together: the cell at a place has the priority at
   * the same place. The children of place n stand at 2n + 1 and 2n + 2, and neither has a lesser
   * priority than n.
   */
  readonly #cells: number[] = [];
  readonly #priorities: number[] = [];

  get size(): number {
    return this.#cells.length;
  }

  push(cell: number, priority: number): void {
    let place = this.#cells.length;
    while (place > 0) {
      const parent = (place - 1) >> 1;
      // An equal parent stays where it is, so a tie ends the climb.
      if (this.#priority(parent) <= priority) break;
      this.#move(parent, place);
      place = parent;
    }
    this.#put(place, cell, priority);
  }

  pop(): number | undefined {
    const first = this.#cells[0];
    const cell = this.#cells.pop();
    const priority = this.#priorities.pop();
    const { size } = this;
    // The last entry refills the top, unless it was the top itself. An empty heap gives undefined.
    if (cell === undefined || priority === undefined || size === 0) return first;
    let place = 0;
    for (;;) {
      const left = 2 * place + 1;
      if (left >= size) break;
      // The lesser child rises, or it would end up below a greater one.
      const child = left + 1 < size && this.#priority(left + 1) < this.#priority(left) ? left + 1 : left;
      if (this.#priority(child) >= priority) break;
      this.#move(child, place);
      place = child;
    }
    this.#put(place, cell, priority);
    return first;
  }

  #priority(place: number): number {
    return this.#priorities[place] ?? Number.POSITIVE_INFINITY;
  }

  #move(from: number, to: number): void {
    this.#put(to, this.#cells[from] ?? 0, this.#priority(from));
  }

  #put(place: number, cell: number, priority: number): void {
    this.#cells[place] = cell;
    this.#priorities[place] = priority;
  }
}
