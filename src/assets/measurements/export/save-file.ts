/** Hands a text to the browser as a file that it saves where the user wants it. */
export function saveFile(name: string, type: string, text: string): void {
  const address = URL.createObjectURL(new Blob([text], { type }));
  const link = document.createElement('a');
  link.href = address;
  link.download = name;
  link.click();
  // Some browsers only begin to read it once the click has been dealt with.
  setTimeout(() => URL.revokeObjectURL(address), 60_000);
}
