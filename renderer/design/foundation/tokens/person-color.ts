const PERSON_COLORS = [
  { light: "#974145", dark: "#F5A5A4" },
  { light: "#914B0E", dark: "#EEAE82" },
  { light: "#7A5C00", dark: "#D5BB74" },
  { light: "#39702D", dark: "#9DCD93" },
  { light: "#007469", dark: "#6FD2C6" },
  { light: "#00679A", dark: "#83C6F5" },
  { light: "#5B559E", dark: "#B7B5F9" },
  { light: "#87447A", dark: "#E4A7D6" },
] as const;

/** The colour of a person's name, by user or participant id. It is the same on every device. */
export function personColorFor(id: string): string {
  const { light, dark } = pairFor(id);
  return `light-dark(${light}, ${dark})`;
}

/** The same colour as a ground for white text, in either scheme. */
export function personGroundFor(id: string): string {
  return pairFor(id).light;
}

function pairFor(id: string) {
  let hash = 0;
  for (let index = 0; index < id.length; index++) hash = (31 * hash + id.charCodeAt(index)) >>> 0;
  return PERSON_COLORS[hash % PERSON_COLORS.length] ?? PERSON_COLORS[0];
}
