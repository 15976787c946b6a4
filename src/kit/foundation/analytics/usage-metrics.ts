/*
 * Sends figures about the page and its components to the log of the hosting page. A component's
 * effect sets the theme first and then sends through `once`, which drops keys already in the
 * shared set; what remains goes through sendMetric to the host log. Theme and set belong to the
 * module, so all instances share them. Records for the analytics hook take a path of their own,
 * with neither the theme check nor the set.
 */
import { useEffect } from 'react';
import { KitPackageSource, KitThemeName, KitVersion } from '../base/version.ts';
import { isVisualRefreshTheme } from '../base/visual-mode.ts';
import { AnalyticsHookClient, type UsageRecord } from './analytics-hook-client.ts';
import { HostLogClient } from './host-log-client.ts';

interface UsageMetric {
  source: string;
  action: 'loaded' | 'used';
  version: string;
}

/** A page may say by this where its metrics come from. */
declare const QORUI_METRIC_ORIGIN: string | undefined;

// For the whole page: what has been told once is never told again.
let theme = '';
/**
 * Holds plain metric names and the keys of sendMetricObjectOnce. Version and theme are not part of
 * a key, so a later change of theme does not send a metric again.
 */
const sentOnce = new Set<string>();

/** Tells the page that hosts the kit how it is used. */
export class UsageMetrics {
  #hostLog = new HostLogClient();
  #analyticsHook = new AnalyticsHookClient();
  #source: string;
  #version: string;

  constructor(source: string, version: string) {
    this.#source = source;
    this.#version = version;
  }

  initMetrics(themeName: string) {
    theme = themeName;
  }

  sendMetric(name: string, value: number, detail?: string) {
    if (theme) this.#hostLog.sendMetric(name, value, detail);
    else console.error('Metrics need to be initialized first.');
  }

  sendVistrelMetric(record: UsageRecord) {
    this.#analyticsHook.sendMetric(record);
  }

  sendMetricObject(metric: UsageMetric, value: number) {
    // A version that doesn't begin with two dotted numbers leaves both parts empty instead of
    // failing.
    const [, major = '', minor = ''] = /^(\d+)\.(\d+)/.exec(metric.version) ?? [];
    // The `typeof` test matters: reading a global that the page never defined would throw.
    const detail = {
      o: typeof QORUI_METRIC_ORIGIN === 'undefined' ? 'main' : QORUI_METRIC_ORIGIN,
      s: metric.source,
      t: theme,
      a: metric.action,
      f: 'react',
      v: metric.version.replace(/\s/g, ''),
    };
    // "button", theme "tundrel" and version "3.0.0" give "qorui_button_t30". The host log refuses
    // names above 32 characters, which leaves 22 for the source while major and minor have one
    // digit each.
    const name = `qorui_${metric.source}_${theme.charAt(0)}${major}${minor}`;
    this.sendMetric(name, value, JSON.stringify(detail));
  }

  sendMetricObjectOnce(metric: UsageMetric, value: number) {
    once(`src${metric.source}_action${metric.action}`, () => this.sendMetricObject(metric, value));
  }

  sendMetricOnce(name: string, value: number, detail?: string) {
    once(name, () => this.sendMetric(name, value, detail));
  }

  logComponentLoaded() {
    const metric = { source: this.#source, action: 'loaded', version: this.#version } as const;
    this.sendMetricObjectOnce(metric, 1);
  }

  logComponentUsed(componentName: string) {
    const metric = { source: componentName, action: 'used', version: this.#version } as const;
    this.sendMetricObjectOnce(metric, 1);
  }
}

/**
 * The key is marked after `send` returns, even when sendMetric has just complained about a missing
 * theme. That is why initMetrics must come before the first call; an error thrown by `send` leaves
 * the key open.
 */
function once(key: string, send: () => void) {
  if (sentOnce.has(key)) return;
  send();
  sentOnce.add(key);
}

const metrics = new UsageMetrics(KitPackageSource, KitVersion);

/** Reports that a component of this name is in use. */
export function useUsageMetrics(componentName: string) {
  useEffect(() => {
    metrics.initMetrics(isVisualRefreshTheme() ? 'vr' : KitThemeName);
    metrics.sendMetricOnce('qorui-viewport-width', window.innerWidth || 0);
    metrics.sendMetricOnce('qorui-viewport-height', window.innerHeight || 0);
    metrics.logComponentLoaded();
    metrics.logComponentUsed(componentName.toLowerCase());
  }, [componentName]);
}
