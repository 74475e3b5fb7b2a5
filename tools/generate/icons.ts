// Renders the page's icon as PNGs, for platforms without SVG icon support.
import { readFileSync } from 'node:fs';
import { chromium } from 'playwright-core';
import { ensureBrowser } from '../setup.mjs';

const ICONS = { 'favicon-32.png': 32, 'icon-192.png': 192 };

const browser = await chromium.launch({ executablePath: ensureBrowser() });
const drawing = readFileSync('assets/page/icon.svg', 'utf8');
for (const [name, size] of Object.entries(ICONS)) {
  const page = await browser.newPage({ viewport: { width: size, height: size } });
  await page.setContent(`<style>body { margin: 0 } svg { display: block; width: 100vw }</style>${drawing}`);
  await page.screenshot({ path: `assets/page/${name}`, omitBackground: true });
}
await browser.close();
