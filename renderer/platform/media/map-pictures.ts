/** The addresses of a street address's map in both colour schemes, for the media loader. */
export type MapPictures = (address: string) => Readonly<{ light: string; dark: string }>;

export function createMapPictures(baseUrl: string): MapPictures {
  const pictureOf = (address: string, scheme: string) =>
    new URL(`api/v1/maps/snapshot?${new URLSearchParams({ address, scheme })}`, baseUrl).href;
  return (address) => ({ light: pictureOf(address, "light"), dark: pictureOf(address, "dark") });
}
