/*
 * Times how an unlocked vault reads a chosen password file. The set-up walks to the file chooser
 * once; each run then hands it a file, waits for the import button and goes back, so that the next
 * run can choose again. That button is awaited but never clicked.
 */
import type { JSHandle, Page } from "playwright-core";
import { button } from "@/tests/harness/signed-in";
import { compareInTurns } from "./compare-in-turns";
import type { Figure } from "./figure";
import { longestTaskDuring } from "./longest-task";
import { withLockedVault } from "./with-locked-vault";

/** The longest task from choosing a file of 10,000 logins until they are offered, beside a file of 100. */
export function measure(folder: string): Promise<Figure[]> {
  return withLockedVault(folder, 0, async ({ page, system }) => {
    await button(page, "Unlock").click();
    await system.answerSheet("confirm");
    await button(page, "Import").click();
    // Chrome comes first.
    await system.answerSheet("cancel");
    // A trial click only waits until the button could be clicked, so no file dialog opens.
    await button(page, "Choose a password file").click({ trial: true });
    return compareInTurns({
      large: await page.evaluateHandle(exportOf, 10_000),
      small: await page.evaluateHandle(exportOf, 100),
      ...{ unit: "ms", warmUps: 2, runs: 9 },
      run: (file) => read(page, file),
    });
  });
}

async function read(page: Page, file: JSHandle<File>) {
  const chooser = page.getByLabel("Choose a password file").last();
  const save = page.getByRole("button", { name: /^Import [\d,]+ logins$/ });
  const longest = await longestTaskDuring(page, async () => {
    // Script can fill a file input only with a `FileList`, which `DataTransfer` supplies, and
    // doing so fires no event by itself.
    await chooser.evaluate((input: HTMLInputElement, chosen) => {
      const transfer = new DataTransfer();
      transfer.items.add(chosen);
      input.files = transfer.files;
      input.dispatchEvent(new Event("change", { bubbles: true }));
    }, file);
    await save.waitFor();
  });
  await button(page, "Back").last().click();
  // Were the old button still there, the next run's wait would end at once.
  await save.waitFor({ state: "detached" });
  return { "password-read": longest };
}

/** Runs in the page. */
function exportOf(count: number): File {
  // In row 7 the password is quoted and reads as a, "b" 7, with a comma and quotes inside; the
  // note is empty.
  const rows = Array.from(
    { length: count },
    (_, index) =>
      `Site ${index},https://www.site-${index}.example/sign-in,robin@example.com,"a, ""b"" ${index}",\n`,
  );
  return new File(["name,url,username,password,note\n", ...rows], "export.csv");
}
