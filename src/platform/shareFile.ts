import { File, Paths } from "expo-file-system";
import { shareAsync } from "expo-sharing";

/** Hands a text file to the system's share sheet; whether that worked. */
export async function shareFile(name: string, text: string): Promise<boolean> {
  try {
    const file = new File(Paths.cache, name);
    file.create({ overwrite: true });
    file.write(text);
    await shareAsync(file.uri);
    return true;
  } catch {
    return false;
  }
}
