/*
 * Supplies a play with its cut motions and, for each motion, the members and characters to bind.
 * GetCutSceneInfo names the motions, from the highlight table or from the caller; GetBindData then
 * builds the data for one motion and its controller. Both sources share the binding code and
 * differ only in where the motions come from.
 */
namespace QV.CutScene;

public sealed partial class CutScenePlayer
{
    /// <summary>What one play shows.</summary>
    public interface ICutSceneDataSource
    {
        /// <summary>Null when there are no cut motions, for example for a highlight that the table lacks.</summary>
        CutSceneInfo? GetCutSceneInfo();
        CutSceneData GetCutSceneData();
        CutBindData GetBindData(CutMotionInfo motion, CutMotionController controller);

        /// <summary>The character whose sound the special-skill clips play.</summary>
        ICutSceneMember? GetMainChara();
    }

    /// <summary>Gets the cut motions from the data's highlight.</summary>
    public class CutSceneDataSource(CutSceneData cutSceneData, CutSceneGeneratorManager generatorManager) : ICutSceneDataSource
    {
        CutSceneInfo? cutSceneInfo;

        public void SetCutSceneInfo(CutSceneInfo? info) => cutSceneInfo = info;

        public virtual CutSceneInfo? GetCutSceneInfo()
        {
            // A found row is kept for later calls; a missing one is searched again. Without a
            // highlight the search uses id 0. Setting the info to null brings the highlight back.
            if (
                cutSceneInfo == null
                && DatabaseManager.Instance.CHighlightMasterTable.FindById(cutSceneData.HighlightMaster?.Id ?? 0) is { } row
            )
                cutSceneInfo = new(row);
            return cutSceneInfo;
        }

        public CutSceneData GetCutSceneData() => cutSceneData;

        /// <summary>
        /// The order of the action members matters: the first is the main character, and an empty
        /// list gives null.
        /// </summary>
        public ICutSceneMember? GetMainChara() => cutSceneData.ActionMembers.FirstOrDefault();

        /// <summary>The cuts in which members wear their school's variant of the body.</summary>
        public static int[] GetExtraCutIds() =>
            [.. DatabaseManager.Instance.TechniqueCutMasterTable.All.Where(static cut => cut.IsExtraCut > 0).Select(static cut => cut.Id)];

        public CutBindData GetBindData(CutMotionInfo motion, CutMotionController controller)
        {
            var data = new CutBindData
            {
                MotionInfo = motion,
                IsUserSideAction = cutSceneData.IsUserSide,
                IsMainOnPitch = cutSceneData.IsMainOnPitch,
            };
            bool isExtra = GetExtraCutIds().Contains(motion.TechniqueCutId);
            data.ActionTeam.Members.AddRange(cutSceneData.ActionMembers.Select(Entry));
            // Blockers without a character are dropped, so A, B, C becomes A, C when B has none.
            // Action members stay in the list with a null instance, which keeps their positions.
            data.BlockTeam.Members.AddRange(
                cutSceneData.BlockMembers.Select(Entry).Where(static entry => entry.MemberObjectInstance != null)
            );
            // Called last, so that the interruptor receives both teams already filled.
            controller.Object.Get<IDataBindInterruptor>()?.Interrupt(data, motion, cutSceneData, generatorManager);
            return data;

            CutBindCharaData Entry(ICutSceneMember member)
            {
                // In an extra cut, a member without an extra character appears with the normal
                // one.
                var character =
                    (isExtra ? generatorManager.GetExtraCharaInstance(member) : null) ?? generatorManager.GetCharaInstance(member);
                if (character == null)
                    App.Current.Log.WarnOnce($"Card {member.CardId} has no character in 3D; cuts play without it");
                return new(member, character);
            }
        }
    }

    /// <summary>Gets the cut motions from the caller.</summary>
    public sealed class DirectCutSceneDataSource(
        CutSceneInfo? cutSceneInfo,
        CutSceneData cutSceneData,
        CutSceneGeneratorManager generatorManager
    ) : CutSceneDataSource(cutSceneData, generatorManager)
    {
        /// <summary>
        /// The caller's info is final: null means no cut motions here, with no fallback to the
        /// highlight.
        /// </summary>
        public override CutSceneInfo? GetCutSceneInfo() => cutSceneInfo;
    }
}
