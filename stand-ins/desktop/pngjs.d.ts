/**
 * Types pngjs's synchronous calls, which turn PNG bytes into pixels and back.
 */
declare module "pngjs" {
  type Pixels = { width: number; height: number; data: Buffer };

  export const PNG: {
    sync: {
      read(file: Buffer): Pixels;
      write(pixels: Pixels): Buffer;
    };
  };
}
