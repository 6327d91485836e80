/** Hands a file over to the browser's downloads. */
export async function download(url: string, name: string) {
  const response = await fetch(url);
  // The page of an error is not the file.
  if (!response.ok) throw new Error(`HTTP ${response.status}`);
  const link = document.createElement('a');
  link.href = URL.createObjectURL(await response.blob());
  link.download = name;
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), 1000);
}
