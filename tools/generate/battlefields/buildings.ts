import type { BuildingDef } from '../../../Engine/types';
import { commandPost, fortifications } from './fortifications';
import { recruitingHalls } from './halls';
import { spaceStations } from './stations';
import { producingWorks } from './works';

const section = (title: string, records: readonly BuildingDef[]): [string, BuildingDef | string][] => [
  [`------${title}------`, ''],
  ...records.map((record): [string, BuildingDef] => [record.id, record]),
];

/** The whole buildings table, with a heading before each family. */
export const buildings: Readonly<Record<string, BuildingDef | string>> = Object.fromEntries([
  ...section('Headquarters', [commandPost]),
  ...section('Fortification_Ladder', fortifications),
  ...section('Recruiting_Halls', recruitingHalls),
  ...section('Works', producingWorks),
  ...section('Space_Stations', spaceStations),
]);
