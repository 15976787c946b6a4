/** Follows the name or number of a step that need not be filled in. */
export function OptionalMark({ text }: { text: string | undefined }) {
  return <i>{` - ${text ?? ''}`}</i>;
}
