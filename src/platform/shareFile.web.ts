import type { FileOutcome } from "./shareFile";

/** A browser downloads the file, and the app keeps nothing of it. */
export async function shareFile(name: string, text: string): Promise<FileOutcome> {
  const url = URL.createObjectURL(new Blob([text], { type: "text/plain" }));
  const link = Object.assign(document.createElement("a"), { href: url, download: name });
  link.click();
  URL.revokeObjectURL(url);
  return "saved";
}

export const removeShared = () => {};
