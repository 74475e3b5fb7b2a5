import type { CloudSaveEntry, NetResult, ProgressReceipt, SaveSlotInfo, UploadOptions } from './api';
import { mergedArcade } from './arcadeMerge';
import type { GameHost } from './gameHost';
import { failure } from './net/connection';
import { parseSaveFile } from './parseSaveFile';
import { listSaveSlots } from './slotCalls';

const ARCADE_UNREAD = 'Your arcade record could not be read from the device. Restart the game to try again.';

/** Online calls: most forward to the client, the rest also involve saves or the arcade record. */
export function onlineCalls(host: GameHost) {
  const { net, arcade, saves } = host;
  return {
    netStatus: net.status.bind(net),
    netRefresh: net.refresh.bind(net),
    netPing: net.ping.bind(net),
    netRegister: net.register.bind(net),
    netLogin: net.login.bind(net),
    netLogout: net.logout.bind(net),
    netChangePassword: net.changePassword.bind(net),
    netRecover: net.recover.bind(net),
    netSetServer: net.setBaseUrl.bind(net),
    netBoards: net.boards.bind(net),
    netStartPlay: net.startPlay.bind(net),
    netSubmitScore: net.submitScore.bind(net),
    netBoard: net.board.bind(net),
    async netSubmitSkills(slotId?: string | null): Promise<NetResult<{ readonly receipt: ProgressReceipt }>> {
      const { document } = host.saveForUpload(slotId || host.activeSlotId);
      if (!document) return failure('NO_SAVE', 'There is no save to submit yet — save your game first.');
      return net.submitSkills(document.doc, document.doc.saveName);
    },
    netSkillIndex: net.skillIndex.bind(net),
    netSkillBoard: net.skillBoard.bind(net),
    netCountBoard: net.countBoard.bind(net),
    netSearchCountBoards: net.searchCountBoards.bind(net),
    netMyRanks: net.myRanks.bind(net),
    netAchBoards: net.achBoards.bind(net),
    netAchBoard: net.achBoard.bind(net),
    netAchRarity: net.achRarity.bind(net),
    netTitles: net.titles.bind(net),
    netSetTitle: net.setTitle.bind(net),
    netReport: net.report.bind(net),

    cloudList: net.listCloudSaves.bind(net),

    async cloudUpload(
      slotId?: string | null,
      options?: UploadOptions,
    ): Promise<NetResult<{ readonly meta: Partial<CloudSaveEntry> }>> {
      const slot = slotId || host.activeSlotId;
      const problem = saves.problemWith(slot);
      if (problem) return failure('NO_SAVE', problem);
      await host.deliverCards();
      const { document, isSaved } = host.saveForUpload(slot);
      if (!document) return failure('NO_SAVE', 'There is no save in that slot to upload.');
      return net.uploadCloudSave(slot, document.doc, options, isSaved);
    },

    /** The downloaded members go into the slot; the running game's are untouched. */
    async cloudDownload(
      slotId: string,
    ): Promise<
      NetResult<{ readonly meta: Partial<CloudSaveEntry>; readonly slots: readonly SaveSlotInfo[] }>
    > {
      const answer = await net.downloadCloudSave(slotId);
      if (!answer.ok) return answer;
      const { meta, save, noteStored, slotChange } = answer;
      const parsed = parseSaveFile(save);
      if (meta.dead || parsed?.save.gameOver)
        return failure('FALLEN', 'That run has fallen. Its cloud copy is a memorial.');
      // A copy of another slot would replace the game there.
      if (parsed?.save.saveId !== slotId) return failure('CORRUPT', 'That cloud save could not be read.');
      // Delivered later, the cards of the replaced game would save it over the copy.
      if (host.isPlaying(slotId) && !(await host.deliverCards()))
        throw new Error('Cards that were bought could not be saved.');
      await host.storage.write(slotId, save);
      await noteStored();
      // Those that were bought meanwhile, too.
      if (host.isPlaying(slotId)) await host.deliverCards();
      const change = slotChange();
      if (change) return change;
      // Last, so that the slot can be loaded before a running game stores itself there again.
      saves.replaceSlot(parsed);
      return { ok: true, meta, slots: listSaveSlots(host) };
    },

    cloudDelete: net.deleteCloudSave.bind(net),

    cloudSyncArcade: (): Promise<NetResult<{ readonly arcade: unknown }>> =>
      arcade.mergeWith(async (sent) => {
        // It counts as empty then, and the merge would replace it.
        if (host.storage.isUnread('arcade')) return failure('UNREAD', ARCADE_UNREAD);
        const response = await net.syncArcade(sent);
        if (!response.ok) return response;
        const merged = mergedArcade(sent, response.arcade);
        if (!merged) return failure('BAD_MERGE', 'The server returned an unusable merge.');
        return { ok: true, arcade: merged };
      }),
  };
}
