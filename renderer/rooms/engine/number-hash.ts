/** Scatters numbers from 0 up to 1, the same at every opening. Another factor or offset scatters them otherwise. */
export function numberHash(factor: number, offset: number, spread = 43_758.5453): (number: number) => number {
  return (number) => {
    const scattered = Math.sin(factor * number + offset) * spread;
    return scattered - Math.floor(scattered);
  };
}
