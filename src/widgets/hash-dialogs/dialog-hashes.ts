// A dialog is open while the second hash of the address names it: "#addGateway" by its id,
// "#editGateway,G1,Hall,L1" with parameters, "#edit@YWJj" from the menu of a list row.

/** Parameters may hold any text, commas and percent signs too. */
export function buildDialogHash(id: string, ...parameters: string[]): string {
  return [`#${id}`, ...parameters.map(encodeURIComponent)].join(',');
}

/** Takes the parameters apart that a dialog finds behind its id. */
export function splitDialogParameters(params = ''): string[] {
  return params.split(',').map((parameter) => {
    try {
      return decodeURIComponent(parameter);
    } catch {
      // Typed by hand.
      return parameter;
    }
  });
}

/** Opens what one option of an actions menu stands for. The menu's id tells the rows of a list apart. */
export function buildActionHash(optionValue = '', actionsMenuId: string): string {
  const bytes = new TextEncoder().encode(actionsMenuId);
  return `#${optionValue}@${encodeURIComponent(btoa(String.fromCharCode(...bytes)))}`;
}
