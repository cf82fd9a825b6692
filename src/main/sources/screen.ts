/*
 * Asks the native part for screen access and for a picture of one window, and brings its answers
 * into the contract's form. Both access methods share one reader, while a capture is read with a
 * looser schema, because its picture may be absent, and is then checked against the contract.
 */
import * as z from "zod/mini";
import {
  type ScreenAccess,
  type ScreenCapture,
  screenAccessSchema,
  screenCaptureSchema,
  screenPictureSide,
} from "@/packages/desktop-contract/screen";
import { cutTextSchema } from "@/packages/desktop-contract/value-schemas";
import type { NativePart } from "@/src/main/native/native-module";
import { readAnswer } from "@/src/main/native/read-answer";
import { decodeBase64 } from "./decode-base64";

export type Screen = Readonly<{
  access(): Promise<ScreenAccess>;
  /** Has the system ask the person. */
  request(): Promise<ScreenAccess>;
  /** Lists the open windows and takes a picture of one: the named application's, or the one in front. */
  capture(app: string | null): Promise<ScreenCapture>;
}>;

const MAXIMUM_WINDOWS = 30;

export function createScreen(native: NativePart<"screen">): Screen {
  const readAccess = (answer: string) => readAnswer("The screen did not answer", accessSchema, answer).access;
  return {
    access: async () => readAccess(await native.screenAccess()),
    request: async () => readAccess(await native.requestScreenAccess()),
    async capture(app) {
      // The native call takes no null, so an empty name stands for the window in front.
      const answer = await native.captureScreen(app ?? "", screenPictureSide);
      const captured = readAnswer("The window was not captured", capturedSchema, answer);
      const { access, windows, filename, data } = captured;
      // A picture needs both its name and its data. With either one absent it is null, and the
      // access and the window list still reach the caller.
      const picture =
        filename === undefined || data === undefined
          ? null
          : { filename, bytes: decodeBase64(data), app: captured.app, title: captured.title };
      // The list is cut before the check: of 42 windows the first 30 go on.
      return screenCaptureSchema.parse({ access, windows: windows.slice(0, MAXIMUM_WINDOWS), picture });
    },
  };
}

const accessSchema = z.object({ access: screenAccessSchema });

const nameSchema = cutTextSchema(300);
const capturedSchema = z.object({
  access: screenAccessSchema,
  windows: z.array(z.object({ app: nameSchema, title: nameSchema })),
  app: z._default(nameSchema, ""),
  title: z._default(nameSchema, ""),
  filename: z.optional(z.string()),
  data: z.optional(z.string()),
});
