// Leaving the page: apart from everything else, so that tests can stay.

export function openPage(address: string): void {
  location.assign(address);
}

export function reloadPage(): void {
  location.reload();
}
