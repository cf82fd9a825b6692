/**
 * Each room's set pieces at their moment, as the address of /dev/rooms has them: `{ garden: { frog: "at=42" } }`.
 *
 * @type {Record<string, Record<string, string>>}
 */
export const ROOM_MOMENTS = {};
