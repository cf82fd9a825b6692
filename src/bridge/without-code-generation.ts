import * as z from "zod/mini";

// The pages' content-security policy refuses generated code, and schemas try it as soon as they are made.
// So this comes before every module that makes one.
z.config({ jitless: true });
