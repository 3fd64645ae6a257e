/*
 * Keeps a motivation value for each character of the deck found in the user data, and passes each
 * raise on to the drill and to the markers. OnInit reads the values; UpdateInfo then names the
 * drill and the joined characters, and must run before a raise. It leaves the values alone, so
 * raises carry over to a drill loaded later.
 */
using Performances.Drills;
using QV.Practice.UserData;
using ResultType = QV.QVConstants.Practice.ResultType;

namespace QV.Practice;

/// <summary>The set's motivations during one menu. Items and clean-up raise them at once; the server books them at the menu's end.</summary>
public sealed class PracticeMotivationUp(PracticeMotivationUpEffectManager upEffect)
{
    readonly Dictionary<int, int> motivationList = [];
    List<int> cacheJoinCharaIdList = [];
    PracticeBase practiceBase = null!;

    public void OnInit()
    {
        motivationList.Clear();
        foreach (int id in PracticeTmpIngameDeck.Instance.GetUseDeckCharaList())
            if (PracticeUserDataChara.GetCharaByCharaId(id) is { } character)
                motivationList[id] = character.PracticeMotivationNum;
    }

    public void UpdateInfo(PracticeBase drill, IEnumerable<int> joinIdList)
    {
        practiceBase = drill;
        // CreateJoinPlayerMotivationList looks these ids up without a check, so ids without a
        // value are dropped here.
        cacheJoinCharaIdList = [.. joinIdList.Where(motivationList.ContainsKey)];
        upEffect.Init(drill, cacheJoinCharaIdList);
    }

    public int GetMotivation(int charaId) => motivationList.GetValueOrDefault(charaId);

    public void AddMotivation(int charaId, int effectValue, bool bonusFlg)
    {
        if (!motivationList.TryGetValue(charaId, out int value))
            return;
        motivationList[charaId] = Math.Min(value + effectValue, QVConstants.Practice.MAX_MOTIVATION);
        // The drill gets the whole list again, in the order of the joined ids, so the new value
        // has to be stored first.
        practiceBase.ChangeMotivation(CreateJoinPlayerMotivationList());
        upEffect.StartEffect(charaId, bonusFlg);
    }

    /// <summary>Raises every joined character.</summary>
    public void AddMotivation(int effectValue) => cacheJoinCharaIdList.ForEach(id => AddMotivation(id, effectValue, bonusFlg: false));

    public List<ResultType> CreateJoinPlayerMotivationList() =>
        cacheJoinCharaIdList.ConvertAll(id => GetMotivationTypeByValue(motivationList[id]));

    /// <summary>
    /// A value for which no rank is found is looked up as id 0.
    /// </summary>
    static ResultType GetMotivationTypeByValue(int motivation) =>
        PracticeDefine.GetUseArtMotivationByMotivationId(DatabaseManager.Instance.MotivationRank(motivation)?.Id ?? 0);

    public void StartSuggestEffect(int charaId, bool bonusFlg) => upEffect.ShowEffectImg(charaId, bonusFlg);

    public void EndSuggestEffect() => upEffect.HideEffectImg();
}
