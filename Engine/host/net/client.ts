import { own } from '../../own';
import type { ArcadeFile } from '../arcadeFile';
import { Boards } from './boards';
import { BAD_ANSWER, encode } from './connection';
import type { CloudSaveEntry, NetResult } from './responses';
import { BODIES } from './shapes';

type Meta = Partial<CloudSaveEntry>;

const SIGNED_IN = { token: 'required' } as const;
const CLOUD_SAVE = { ...SIGNED_IN, expects: BODIES.cloudSave };
/** Without its revision, a cloud copy could never be updated. */
const NO_REVISION = BAD_ANSWER;
const pathOf = (slot: string) => `/v1/cloud-saves/${encode(slot)}`;

/**
 * The game server's client: accounts, boards and (in this file) cloud saves. Never rejects. An upload names
 * its base revision, so two devices never overwrite each other silently.
 */
export class NetClient extends Boards {
  async listCloudSaves(): Promise<
    NetResult<{ readonly saves: readonly CloudSaveEntry[]; readonly maxSlots: number }>
  > {
    const response = await this.request('GET', '/v1/cloud-saves', {
      ...SIGNED_IN,
      expects: BODIES.cloudSaves,
    });
    if (!response.ok) return response;
    const { saves = [], maxSlots = 0 } = response.data;
    return { ok: true, saves, maxSlots };
  }

  /** With `force`, the server's current revision is used as the base. */
  async uploadCloudSave(
    slot: string,
    save: object,
    { force = false }: { readonly force?: boolean } = {},
  ): Promise<NetResult<{ readonly meta: Meta }>> {
    await this.load();
    const { sessionNumber } = this;
    let baseRevision = own(this.session?.cloudRevisions ?? {}, slot) ?? 0;
    if (force) {
      const list = await this.listCloudSaves();
      if (!list.ok) return list;
      baseRevision = list.saves.find((entry) => entry.slot === slot)?.revision ?? 0;
    }
    const body = { save, baseRevision, deviceLabel: this.opts.deviceLabel ?? null };
    const response = await this.request('PUT', pathOf(slot), { body, ...CLOUD_SAVE });
    if (response.ok) {
      const { meta } = response.data;
      if (meta?.revision === undefined) return NO_REVISION;
      if (sessionNumber === this.sessionNumber) await this.setCloudRevision(slot, meta.revision);
      return { ok: true, meta };
    }
    if (response.code !== 'CONFLICT') return response;
    const list = await this.listCloudSaves();
    const current = list.ok ? list.saves.find((entry) => entry.slot === slot) : undefined;
    return current ? { ...response, current } : response;
  }

  async downloadCloudSave(slot: string): Promise<NetResult<{ readonly meta: Meta; readonly save: unknown }>> {
    await this.load();
    const { sessionNumber } = this;
    const response = await this.request('GET', pathOf(slot), CLOUD_SAVE);
    if (!response.ok) return response;
    const { meta, save } = response.data;
    if (meta?.revision === undefined) return NO_REVISION;
    if (sessionNumber === this.sessionNumber) await this.setCloudRevision(slot, meta.revision);
    return { ok: true, meta, save };
  }

  async deleteCloudSave(slot: string): Promise<NetResult<{ readonly deleted?: unknown }>> {
    await this.load();
    const { sessionNumber } = this;
    const response = await this.request('DELETE', pathOf(slot), {
      ...SIGNED_IN,
      expects: BODIES.cloudDelete,
    });
    if (!response.ok) return response;
    if (sessionNumber === this.sessionNumber) await this.setCloudRevision(slot, null);
    return { ok: true, deleted: response.data.deleted };
  }

  /** The server keeps the last copy of a fallen run as its memorial. */
  async markSaveDead(slot: string, finalSave: object | null): Promise<NetResult> {
    const body = { finalSave, deviceLabel: this.opts.deviceLabel ?? null };
    const response = await this.request('POST', `${pathOf(slot)}/death`, { body, ...SIGNED_IN });
    return response.ok ? { ok: true } : response;
  }

  /** Returns the server's merge of this record with the account's. */
  async syncArcade(arcade: ArcadeFile): Promise<NetResult<{ readonly arcade: unknown }>> {
    const options = { body: { arcade }, ...SIGNED_IN, expects: BODIES.arcadeMerge };
    const response = await this.request('PUT', '/v1/cloud-arcade', options);
    return response.ok ? { ok: true, arcade: response.data.arcade } : response;
  }

  /** Null forgets the slot. */
  async setCloudRevision(slot: string, revision: number | null): Promise<void> {
    await this.load();
    const { [slot]: _, ...others } = this.session?.cloudRevisions ?? {};
    const cloudRevisions = revision === null ? others : { ...others, [slot]: revision };
    await this.persist({ ...this.session, cloudRevisions });
  }
}
