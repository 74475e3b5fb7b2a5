/*
 * Lays the pieces and items of the five seas through calls on a `SeaBuilder`, whose lists hold the
 * result. The order of calls is the course itself: each item is measured from the end reached so
 * far. Difficulty widens gaps, lets in spikes with a minimum and adds a stretch with a big gem to
 * each sea.
 */
import type { SeaBuilder } from '../rules/seaBuilder';

/** The build scripts. Each line lays one piece, then places items back from that piece's end. */

const SAFE = false;
const LETHAL = true;

export function buildShallows(b: SeaBuilder): void {
  b.flat(1.4).gem(0.7, 0.1);
  // A positive `dy` goes downhill. The arc's gems sit 1.5, 0.9 and 0.3 back, with lifts of 0.0455,
  // 0.13 and 0.0455.
  b.ramp(1.7, 0.18).gemArc(3, 1.5, 1.2, 0.13);
  b.flat(1).gem(0.5, 0.2).spike(0.5, 0.45);
  // 0.31 world units wide at difficulty 0, and 0.403 at 1.
  b.gap(0.5);
  b.flat(1);
  b.ramp(1.3, -0.14).gem(0.6, 0.1);
  b.flat(0.8);
  b.ramp(1.9, 0.22).gemArc(3, 1.6, 1.3, 0.11);
  b.gap(0.62);
  b.flat(1.1).gem(0.5, 0.18).spike(0.5, 0.7);
  if (b.d > 0.3) {
    b.ramp(1.2, 0.2).vent(0.6, SAFE);
    b.gap(0.55);
    b.ramp(1.2, -0.16).bigGem(0.6, 0.26);
  }
  b.ramp(1.1, -0.1);
  b.flat(1.6);
}

export function buildFloes(b: SeaBuilder): void {
  b.flat(1);
  b.ramp(2.1, 0.16).gemArc(4, 1.9, 1.7, 0.12);
  b.gap(0.56);
  b.flat(0.7).gem(0.35, 0.14);
  b.ramp(1.6, 0.13).spike(0.4, 0.35);
  b.gap(0.64);
  b.flat(1.2).bar(0.6).gem(0.9, 0.05);
  b.ramp(1.2, -0.13);
  b.gap(0.5);
  b.frail(1.3).gem(0.65, 0.13);
  b.flat(0.9).gem(0.45, 0.16).spike(0.4, 0.6);
  if (b.d > 0.25) {
    b.gap(0.5);
    b.frail(1.1).bigGem(0.55, 0.14);
    b.flat(0.8).barRun(0.5, 2);
  }
  b.ramp(1.5, 0.1);
  b.flat(1.5);
}

export function buildDeeps(b: SeaBuilder): void {
  b.flat(1.3).spike(0.6).gem(0.2, 0.2);
  b.ramp(1.3, -0.14).gem(0.6, 0.08);
  b.flat(0.9).gem(0.4, 0.18);
  // Must directly follow its gap, as the position counts back from the far rim. The gem hangs 0.3
  // below the rim, in a sea where falls cost no life.
  b.gap(0.5).sunkGem(0.28, 0.3);
  // From difficulty 0.5 a third spike fills the middle between the other two.
  b.flat(1.5).spike(1.1).spike(0.4).spike(0.75, 0.5);
  b.ramp(1.4, 0.15);
  b.flat(1.1).bar(0.6).gem(0.8, 0.05);
  b.ramp(1, -0.08).gemArc(3, 0.9, 0.8, 0.14);
  b.flat(0.9).spike(0.5);
  if (b.d > 0.3) {
    b.gap(0.6).sunkGem(0.3, 0.3);
    b.flat(1.2).vent(0.6, SAFE).spike(0.2, 0.55);
    b.ramp(1.3, 0.14).bigGem(0.6, 0.3);
  }
  b.flat(1.5);
}

export function buildMoltensea(b: SeaBuilder): void {
  b.flat(0.9);
  b.ramp(2.2, 0.24).gemArc(4, 2, 1.8, 0.11);
  b.gap(0.5);
  b.ramp(1.7, 0.16).spike(0.5);
  b.flat(0.7).vent(0.35, LETHAL);
  b.gap(0.55);
  b.ramp(1.9, 0.18).gemArc(3, 1.7, 1.4, 0.1);
  b.flat(1).bar(0.6).spike(0.2, 0.3);
  b.ramp(1.6, 0.14).spike(0.5);
  if (b.d > 0.2) {
    b.flat(1).vent(0.7, LETHAL).vent(0.25, LETHAL);
    b.ramp(1.5, 0.2).bigGem(0.7, 0.24);
    b.gap(0.6);
  }
  b.flat(1.5);
}

export function buildSinks(b: SeaBuilder): void {
  b.flat(1.5).gem(0.7, 0.11);
  b.ramp(1.5, 0.3).gemArc(3, 1.3, 1.1, 0.12);
  b.flat(1.2).bar(0.65);
  b.gap(0.45);
  b.flat(1.3).spike(0.5).gem(1, 0.17);
  b.ramp(1.4, 0.26).gem(0.6, 0.1);
  b.flat(1.1).vent(0.55, SAFE);
  b.gap(0.5);
  b.ramp(1.2, -0.12).gem(0.6, 0.13);
  b.flat(1.4).bar(0.6).spike(0.15, 0.4);
  if (b.d > 0.3) {
    b.ramp(1.6, 0.28).bigGem(0.8, 0.22);
    b.gap(0.5);
    b.flat(1.2).spike(0.6).vent(0.2, SAFE);
  }
  b.ramp(1.3, 0.18);
  b.flat(1.6);
}
