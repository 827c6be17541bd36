import { Directory, File, Paths } from "expo-file-system";
import { shareAsync } from "expo-sharing";

/** How long the app that a file went to may take to read it. */
const READ_MS = 60_000;

let removal: ReturnType<typeof setTimeout> | undefined;
let mayBeRead = false;

/** Null: nobody knows what became of the file. */
export type FileOutcome = "saved" | "failed" | null;

/** Hands a text file to the system's share sheet. Android doesn't tell whether anything was chosen there. */
export async function shareFile(name: string, text: string): Promise<FileOutcome> {
  clearTimeout(removal);
  mayBeRead = true;
  try {
    const folder = sharedFiles();
    folder.create({ idempotent: true });
    const file = new File(folder, name);
    file.create({ overwrite: true });
    file.write(text);
    await shareAsync(file.uri);
    return null;
  } catch {
    return "failed";
  } finally {
    removal = setTimeout(() => {
      mayBeRead = false;
      removeShared();
    }, READ_MS);
  }
}

const sharedFiles = () => new Directory(Paths.cache, "shared");

/**
 * What was shared may be backup codes, or all that the user deletes here next: it goes unless another
 * app may still be reading it. If this one ends before that, its next start removes it.
 */
export function removeShared(): void {
  if (mayBeRead) return;
  try {
    sharedFiles().delete();
  } catch {
    // There is nothing to remove, or it goes with the next file.
  }
}
