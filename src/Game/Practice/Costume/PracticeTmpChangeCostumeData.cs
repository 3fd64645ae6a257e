using Performances;
using QV.Practice.UserData;

namespace QV.Practice;

/// <summary>The costumes that the player is trying on the characters of set 1. Nothing is saved before he applies them.</summary>
public sealed class PracticeTmpChangeCostumeData
{
    const float WAIT_SEND_API_TIME = 0.5f;

    public sealed class CostumeData(int charaId, int savedCostumeId)
    {
        public int CharaId => charaId;
        public int CostumeId { get; set; } = savedCostumeId;
        public int OriginCostumeId { get; set; } = savedCostumeId;
        public bool IsChangeCostume => CostumeId != OriginCostumeId;
    }

    /// <summary>In slot order.</summary>
    public IReadOnlyList<CostumeData> Entries { get; } =
    [
        .. from id in PracticeUserDataDeck.PractisingCharaIds
        let character = PracticeUserDataChara.GetCharaByCharaId(id)
        where character != null
        select new CostumeData(id, character.SdCostumeId),
    ];

    public int SelectCharaId { get; set; }

    /// <summary>Null while the selected id names nobody of the set.</summary>
    public CostumeData? Selected => Entries.FirstOrDefault(entry => entry.CharaId == SelectCharaId);

    public bool IsChangedCostume => Entries.Any(static entry => entry.IsChangeCostume);

    /// <summary>Builds the figure of every costume that the set can wear, one after the other, and tells how many there are.</summary>
    public async Task<int> LoadChara(CancellationToken token)
    {
        int count = 0;
        foreach (var entry in Entries)
        foreach (int costumeId in PracticeUserDataCostume.GetHaveCostumeSdIdByCharaId(entry.CharaId))
            if (await PracticeSkeletonDataManager.Instance.GetSkeletonData(entry.CharaId, costumeId).WaitAsync(token) != null)
                count++;
        return count;
    }

    /// <summary>Saves the changes one by one. It stops at the first failure, and what is not saved then stays a change.</summary>
    public async Task<bool> ApplyCostumeData(CancellationToken token)
    {
        foreach (var entry in Entries.Where(static entry => entry.IsChangeCostume))
        {
            if (!(await PracticeProxy.Instance.SaveCostumeSetting(entry.CharaId, entry.CostumeId, token)).IsOk)
                return false;
            entry.OriginCostumeId = entry.CostumeId;
            await Wait.Seconds(WAIT_SEND_API_TIME, token);
        }
        return true;
    }
}
