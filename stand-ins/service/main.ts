// The stand-in as scripts load it, bundled.
export { startService } from "./service";
