const RANK = { ideal: 80, least: 30 };
const LEAD_GAP = { ideal: 56, least: 40 };
const [BACK_MARGIN, FRONT_MARGIN] = [17, 24];
const LEAD_STAGGER = 14;

export type HerdFormation = Readonly<{
  lanes: number;
  /** From rank to rank, and from lane to lane in a rank. */
  spacing: number;
  stagger: number;
  /** The columns of the herd's first horse, and of whoever holds the floor. */
  front: number;
  lead: number;
}>;

/** A place in the herd. Lane 0 is the nearest. */
export type HerdSlot = Readonly<{ x: number; lane: number }>;

/** In the middle of the view, and as close together as it takes. */
export function herdFormation(count: number, columns: number, mostLanes = 3): HerdFormation {
  const lanes = count <= 1 ? 1 : count <= 6 ? 2 : mostLanes;
  const ranks = Math.ceil(Math.max(1, count) / lanes);
  const lengths = ranks - 1 + (lanes - 1) / lanes;
  const room = columns - 16 - BACK_MARGIN - FRONT_MARGIN;
  let spacing = RANK.ideal;
  let gap = count <= 1 ? 0 : LEAD_GAP.ideal;
  const wanted = lengths * spacing + gap;
  if (wanted > room && wanted > 0) {
    spacing = Math.max(RANK.least, (spacing * room) / wanted);
    gap = count <= 1 ? 0 : Math.max(LEAD_GAP.least, (gap * room) / wanted);
  }
  const length = lengths * spacing;
  const total = length + gap + BACK_MARGIN + FRONT_MARGIN;
  const front = Math.round((columns - total) / 2 + BACK_MARGIN + length);
  // In a narrow window the tail of a large herd is out of view, but never whoever speaks.
  const lead = Math.min(Math.round(front + gap), columns - FRONT_MARGIN);
  return { lanes, spacing, stagger: spacing / lanes, front, lead };
}

/** By order of arrival. */
export function herdSlot({ lanes, spacing, stagger, front }: HerdFormation, index: number): HerdSlot {
  const lane = index % lanes;
  // A few pixels off, so that nobody rides in a row.
  const off = ((7919 * index) % 7) - 3;
  return { x: Math.round(front - Math.floor(index / lanes) * spacing - lane * stagger + off), lane };
}

/** By order on the floor. */
export function leadSlot({ lanes, spacing, lead }: HerdFormation, index: number): HerdSlot {
  const lane = index % lanes;
  return { x: lead - LEAD_STAGGER * lane - Math.floor(index / lanes) * spacing, lane };
}
