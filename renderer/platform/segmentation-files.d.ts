/** What finds the person in a camera's picture, shipped by the build. */
declare module "virtual:segmentation-files" {
  /** The folder of the runtime. */
  export const SEGMENTATION_RUNTIME: string;
  export const SEGMENTATION_MODEL: string;
}
