// The service speaks m/s and degrees Celsius; people choose what they read.

export type LengthUnit = 'mm' | 'inch';
export type TemperatureUnit = 'celsius' | 'fahrenheit';

export const TemperatureUnitSymbols: Record<TemperatureUnit, string> = {
  celsius: '°C',
  fahrenheit: '°F',
};

export const metersToMillimeters = (meters: number) => meters * 1000;
export const metersToInches = (meters: number) => meters / 0.0254;
export const celsiusToFahrenheit = (celsius: number) => (9 * celsius) / 5 + 32;
