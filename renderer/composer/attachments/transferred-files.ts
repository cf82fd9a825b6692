/** The media type of a folder that was dropped or pasted. */
export const FOLDER_TYPE = "inode/directory";

/** The files of a drop or a paste. The platform hands over a folder like a file that fails only once it is read. */
export function transferredFiles(data: DataTransfer): File[] {
  return [...data.items].flatMap((item) => {
    const file = item.getAsFile();
    if (!file) return [];
    return item.webkitGetAsEntry()?.isDirectory ? new File([], file.name, { type: FOLDER_TYPE }) : file;
  });
}
