/*
 * Keeps one plugin per id and passes calls on to them: switching all on or off, or giving a single
 * one new settings or data to record. `addPlugin` comes first, as it hands the plugin its context
 * through `load`.
 */
import { type PluginContext, TelemetryPlugin } from './plugin.ts';

export class PluginManager {
  private readonly plugins = new Map<string, TelemetryPlugin>();

  constructor(private readonly context: PluginContext) {}

  addPlugin(plugin: TelemetryPlugin): void {
    const id = plugin.getPluginId();
    if (this.hasPlugin(id)) {
      throw new Error(`Plugin "${id}" already defined in the PluginManager`);
    }
    // Stored before `load`, so the plugin can already be found while it loads.
    this.plugins.set(id, plugin);
    plugin.load(this.context);
  }

  updatePlugin(nameOrId: string, settings: unknown): void {
    // An unknown plugin, or one without `update`, is passed over silently, whereas `record`
    // throws.
    this.getPlugin(nameOrId)?.update?.(settings);
  }

  enable(): void {
    for (const plugin of this.plugins.values()) plugin.enable();
  }

  disable(): void {
    for (const plugin of this.plugins.values()) plugin.disable();
  }

  record(nameOrId: string, data: unknown): void {
    const plugin = this.getPlugin(nameOrId);
    if (!plugin?.record) throw new Error('QOR RUM Client record: Invalid plugin ID');
    plugin.record(data);
  }

  hasPlugin(nameOrId: string): boolean {
    return this.getPlugin(nameOrId) !== undefined;
  }

  getPlugin(nameOrId: string): TelemetryPlugin | undefined {
    // The text is tried as a full id first, then as a name from which the id is made.
    return (
      this.plugins.get(nameOrId) ?? this.plugins.get(TelemetryPlugin.generatePluginId(nameOrId))
    );
  }
}
