import type { Schema } from '../schema';
import { combatSchemas } from './combat';
import { itemSchemas } from './items';
import { peopleSchemas } from './people';
import { worldSchemas } from './world';

/** Every kind of record that the store holds, by name. */
export const SCHEMAS: Readonly<Record<string, Schema>> = Object.fromEntries(
  Object.entries({ ...combatSchemas, ...peopleSchemas, ...itemSchemas, ...worldSchemas }).map(
    ([name, schema]) => [name, { $id: name, ...schema }],
  ),
);
