import { own } from '../../own';
import type { ArcadeFile } from '../arcadeFile';
import { Boards } from './boards';
import { BAD_ANSWER, encode, failure } from './connection';
import type { CloudSaveEntry, NetFailure, NetResult, UploadOptions } from './responses';
import { BODIES } from './shapes';

type Meta = Partial<CloudSaveEntry>;

const SIGNED_IN = { token: 'required' } as const;
const CLOUD_SAVE = { ...SIGNED_IN, expects: BODIES.cloudSave };
/** Without its revision, a cloud copy could never be updated. */
const NO_REVISION = BAD_ANSWER;
const SLOT_CHANGED = failure(
  'SLOT_CHANGED',
  'The game in that slot has ended or changed. Nothing was downloaded.',
);
const SIGNED_OUT = failure('SIGNED_OUT', 'The sign-in has changed. Nothing was transferred.');
const pathOf = (slot: string) => `/v1/cloud-saves/${encode(slot)}`;

/**
 * The game server's client: accounts, boards and (in this file) cloud saves. Never rejects. An upload names
 * its base revision, so two devices never overwrite each other silently.
 */
export class NetClient extends Boards {
  /** Counts the runs that have ended or were replaced in each slot, in this launch. */
  readonly #runs = new Map<string, number>();
  /** The revision that a slot's copy will have, while it is being uploaded. */
  readonly #uploads = new Map<string, Promise<number | undefined>>();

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

  /**
   * `isOnDevice` tells whether the device could save what is uploaded. If not, it holds an older state after a restart,
   * which must not replace the copy without a question.
   */
  async uploadCloudSave(
    slot: string,
    save: object,
    options: UploadOptions = {},
    isOnDevice: Promise<boolean> = Promise.resolve(true),
  ): Promise<NetResult<{ readonly meta: Meta }>> {
    const note = this.#noterFor(slot);
    const { sessionNumber } = this;
    const before = this.#uploads.get(slot);
    const upload = this.#upload(slot, save, options, before);
    const after = upload.then((response) => {
      if (sessionNumber !== this.sessionNumber) return undefined;
      return response.ok ? response.meta.revision : before;
    });
    this.#uploads.set(slot, after);
    const response = await upload;
    if (response.ok) await note((await isOnDevice) ? (response.meta.revision ?? null) : null);
    if (this.#uploads.get(slot) === after) this.#uploads.delete(slot);
    return response;
  }

  async #upload(
    slot: string,
    save: object,
    { force = false, revision }: UploadOptions,
    before: Promise<number | undefined> | undefined,
  ): Promise<NetResult<{ readonly meta: Meta }>> {
    await this.load();
    const { sessionNumber } = this;
    let baseRevision = revision ?? (await before) ?? this.#knownRevision(slot) ?? 0;
    if (force && revision === undefined) {
      const list = await this.listCloudSaves();
      if (!list.ok) return list;
      baseRevision = copyIn(slot, list.saves)?.revision ?? 0;
    }
    const send = async (base: number) => {
      // Whoever has signed in meanwhile must not get this player's run.
      if (sessionNumber !== this.sessionNumber) return SIGNED_OUT;
      const body = { save, baseRevision: base, deviceLabel: this.opts.deviceLabel ?? null };
      return this.request('PUT', pathOf(slot), { body, ...CLOUD_SAVE });
    };
    let response = await send(baseRevision);
    if (!response.ok && response.code === 'CONFLICT') {
      const list = await this.listCloudSaves();
      const current = list.ok ? copyIn(slot, list.saves) : undefined;
      if (current) return { ...response, current };
      if (!list.ok || baseRevision === 0) return response;
      // Another device has deleted the copy, so there is nothing to replace.
      response = await send(0);
    }
    if (!response.ok) return response;
    const { meta } = response.data;
    return meta?.revision === undefined ? NO_REVISION : { ok: true, meta };
  }

  /**
   * `noteStored` must be called once the copy is on the device. A copy that was refused or could not be written
   * stays unknown, so that the next upload asks before it replaces it. The slot's run may end or be replaced until the
   * copy is in use: `slotChange` then returns the failure.
   */
  async downloadCloudSave(slot: string): Promise<
    NetResult<{
      readonly meta: Meta;
      readonly save: unknown;
      readonly noteStored: () => Promise<void>;
      readonly slotChange: () => NetFailure | null;
    }>
  > {
    const note = this.#noterFor(slot);
    const run = this.#runs.get(slot);
    const { sessionNumber } = this;
    const response = await this.request('GET', pathOf(slot), CLOUD_SAVE);
    if (!response.ok) return response;
    // Whoever plays on must not find the last account's run in the slot.
    if (sessionNumber !== this.sessionNumber) return SIGNED_OUT;
    const { meta, save } = response.data;
    const { revision } = meta ?? {};
    if (!meta || revision === undefined) return NO_REVISION;
    const slotChange = () => (run === this.#runs.get(slot) ? null : SLOT_CHANGED);
    return slotChange() ?? { ok: true, meta, save, noteStored: () => note(revision), slotChange };
  }

  async deleteCloudSave(slot: string): Promise<NetResult<{ readonly deleted?: unknown }>> {
    const note = this.#noterFor(slot);
    const response = await this.request('DELETE', pathOf(slot), {
      ...SIGNED_IN,
      expects: BODIES.cloudDelete,
    });
    if (!response.ok) return response;
    await note(null);
    return { ok: true, deleted: response.data.deleted };
  }

  /**
   * The server keeps the last copy of a fallen run as its memorial. Only the run's own copy may become one:
   * another device may have stored a different run in that slot.
   */
  async markSaveDead(slot: string, finalSave: object | null): Promise<NetResult> {
    // Or a download that is under way would bring the run back.
    this.#endRun(slot);
    const uploaded = this.#uploads.get(slot);
    const { sessionNumber } = this;
    await this.load();
    const known = this.#knownRevision(slot);
    const revision = (await uploaded) ?? known;
    if (revision === undefined) return { ok: true };
    const list = await this.listCloudSaves();
    if (!list.ok) return list;
    const isOwn = sessionNumber === this.sessionNumber && copyIn(slot, list.saves)?.revision === revision;
    if (!isOwn) return { ok: true };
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
    if (revision === null && this.#knownRevision(slot) === undefined) return;
    const { [slot]: _, ...others } = this.session?.cloudRevisions ?? {};
    const cloudRevisions = revision === null ? others : { ...others, [slot]: revision };
    await this.persist({ ...this.session, cloudRevisions });
  }

  /** Called when a slot is given another run: its next upload must ask before it replaces the old run's copy. */
  async forgetCloudCopy(slot: string): Promise<void> {
    this.#endRun(slot);
    this.#uploads.delete(slot);
    await this.setCloudRevision(slot, null);
  }

  /** Responses about the slot's last run no longer count. */
  #endRun(slot: string): void {
    this.#runs.set(slot, (this.#runs.get(slot) ?? 0) + 1);
  }

  #knownRevision(slot: string): number | undefined {
    return own(this.session?.cloudRevisions ?? {}, slot);
  }

  /** Notes a revision when the response arrives, unless the session or the slot's run has changed by then. */
  #noterFor(slot: string): (revision: number | null) => Promise<void> {
    const { sessionNumber } = this;
    const run = this.#runs.get(slot);
    return async (revision) => {
      const isCurrent = sessionNumber === this.sessionNumber && run === this.#runs.get(slot);
      if (isCurrent) await this.setCloudRevision(slot, revision);
    };
  }
}

const copyIn = (slot: string, saves: readonly CloudSaveEntry[]): CloudSaveEntry | undefined =>
  saves.find((copy) => copy.slot === slot);
