/** Leaving the page. Tests stay by putting spies here: a browser's own `location` takes none. */
export const browserPage = {
  open(address: string): void {
    location.assign(address);
  },
  reload(): void {
    location.reload();
  },
};
