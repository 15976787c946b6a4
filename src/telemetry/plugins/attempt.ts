/** Whatever goes wrong with a record stays here: the page's own call goes on. */
export function attempt<Result>(record: () => Result): Result | undefined {
  try {
    return record();
  } catch (error) {
    console.error('A request could not be recorded', error);
    return undefined;
  }
}
