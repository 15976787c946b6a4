// A name inside a rich text must never be read as a tag, nor as a placeholder when the library
// fills the parsed text once more. Its telling characters travel as numbers and come back at the end.

export const escapeMarkup = (value: string): string =>
  value.replace(/[&<>{}]/g, (character) => `&#${character.charCodeAt(0)};`);

export const unescapeMarkup = (text: string): string =>
  text.replace(/&#(\d+);/g, (_, code) => String.fromCharCode(Number(code)));
