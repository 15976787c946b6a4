/** Hands a text to the browser as a file that it saves where the user wants it. */
export function saveFile(name: string, type: string, text: string): void {
  // Without a byte order mark, spreadsheets garble what is not ASCII. Other programs do better without.
  const mark = /[^\t-~]/.test(text) ? '\ufeff' : '';
  const address = URL.createObjectURL(new Blob([mark, text], { type }));
  const link = document.createElement('a');
  link.href = address;
  link.download = name;
  link.click();
  // Some browsers only begin to read it once the click has been dealt with.
  setTimeout(() => URL.revokeObjectURL(address), 60_000);
}
