/** A file's contents as a `data:` address. */
declare module "*?inline" {
  const address: string;
  export default address;
}

/** Where a page finds the file. */
declare module "*?url" {
  const address: string;
  export default address;
}

/** A file's text. */
declare module "*?raw" {
  const text: string;
  export default text;
}
