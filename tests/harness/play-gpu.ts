/*
 * Importing this module is enough: the call runs on load.
 */
import { presentAsHardware } from "@/stand-ins/desktop/software-gpu";

presentAsHardware();
