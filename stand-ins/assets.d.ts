/** A file's contents as a `data:` address. */
declare module "*?inline" {
  const address: string;
  export default address;
}
