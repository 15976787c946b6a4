/** Development builds tell mistakes in the use of a component; shipped ones say nothing. */
export const isDevelopmentBuild = import.meta.env.DEV;

const told = new Set<string>();

export function warnOnce(componentName: string, message: string) {
  const warning = `[QorUi] [${componentName}] ${message}`;
  if (!isDevelopmentBuild || told.has(warning)) return;
  told.add(warning);
  console.warn(warning);
}

/** A value that nobody changes makes a component that nobody can use. */
export function warnControlledWithoutHandler(
  componentName: string,
  valueName: string,
  value: unknown,
  handlerName: string,
  handler: unknown,
) {
  if (!isDevelopmentBuild || value === undefined || handler) return;
  warnOnce(
    componentName,
    `You provided \`${valueName}\` prop without an \`${handlerName}\` handler. This will render a read-only component. If the component should be mutable, set an \`${handlerName}\` handler.`,
  );
}
