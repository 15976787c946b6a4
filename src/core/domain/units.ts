// The service speaks m/s and degrees Celsius; people choose what they read.

const LengthUnits = ['mm', 'inch'] as const;
export type LengthUnit = (typeof LengthUnits)[number];

const TemperatureUnits = ['celsius', 'fahrenheit'] as const;
export type TemperatureUnit = (typeof TemperatureUnits)[number];

export const TemperatureUnitSymbols: Record<TemperatureUnit, string> = {
  celsius: '°C',
  fahrenheit: '°F',
};

// For measured values; those of thresholds are in `thresholds.ts`.
export const metersToMillimeters = (meters: number) => meters * 1000;
export const metersToInches = (meters: number) => meters / 0.0254;
export const celsiusToFahrenheit = (celsius: number) => (9 * celsius) / 5 + 32;
