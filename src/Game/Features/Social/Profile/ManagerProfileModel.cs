using QV.Home.LoginBonus;

namespace QV.Social;

/// <summary>What the profile screen derives from the player's data.</summary>
public sealed class ManagerProfileModel(IMasterTables tables, UserGetDO data, UUserDO user, DateTime now)
{
    public UUserDO User => user;

    public int GetCharacterId() => Math.Max(user.FavoriteCharacterId, 1);

    public int GetCostumeId(int characterId) => data.CharacterOf(characterId)?.HomeCostumeType ?? 1;

    /// <summary>Days to the next reward of the running total-login bonus; 0 when none is left.</summary>
    public int GetNextRewardDay(int day) =>
        QVConstants.LoginBonus.Running(tables, data, LoginBonusType.TotalDay, now) is { } running
        && tables.NextLoginBonusDay(running.Id, day) is { } next
            ? next.Day - day
            : 0;

    public static CharacterVoiceMaster? GetSelectedVoiceMaster(int charaId) => new FavoriteVoiceDataReader(charaId).GetValue(charaId, 0);

    public static CharacterVoiceMaster? GetTapedVoiceMaster(int charaId) => new FavoriteVoiceDataReader(charaId).GetValue(charaId, 1);

    /// <summary>Sends the whole profile, as the server last accepted it, with one change.</summary>
    public static Task<Answer<UserGetDO>> Edit(Action<ProfileEditRequestVO> change, CancellationToken token)
    {
        var profile = ProfileProxy.Current;
        change(profile);
        return ProfileProxy.Instance.ProfileEdit(profile, token, CallOptions.OwnErrors);
    }
}
