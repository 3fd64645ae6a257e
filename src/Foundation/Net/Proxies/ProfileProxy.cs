/*
 * Edits the player's profile and the profile card shown to others. A screen typically takes
 * ProfileProxy.Current, changes some fields and passes the object to ProfileEdit, which trims the
 * texts, mirrors the favourite character into the local preferences and posts it. The card's
 * requests are independent of this and return only the envelope.
 */
namespace QV.Proxy;

public sealed class ProfileProxy : ProxyBase<ProfileProxy>
{
    /// <summary>The preference key for the favourite character, which some screens need before the login.</summary>
    public const string FavoriteKey = "FAVORITE_CHARACTER_ID";
    /// <summary>
    /// Written together with FavoriteKey, but only if the character is found and has a home
    /// costume; otherwise the older value remains.
    /// </summary>
    public const string CostumeKey = "COSTUME_ID";

    /// <summary>The current profile, because a change has to send all of it.</summary>
    public static ProfileEditRequestVO Current
    {
        // Builds a new object at each read, so changing it affects neither the player's data nor a
        // later read.
        get
        {
            var user = User;
            var shows = Data?.ProfileSetting.Values.FirstOrDefault();
            // Splitting an empty text still yields one part, so the array is never empty and both
            // indexes below are valid. "4/17" gives month 4 and day 17; a missing birthday gives 0
            // for both, as does a part that is no number.
            int[] birthday =
            [
                .. (user?.ProfBirthday ?? "").Split('/').Select(static part => int.TryParse(part, out int number) ? number : 0),
            ];
            return new()
            {
                name = user?.Name ?? "",
                message = user?.Message ?? "",
                month = birthday[0],
                day = birthday[^1],
                favorite_character_id = Math.Max(user?.FavoriteCharacterId ?? 0, 0),
                is_show_rank = shows?.IsShowRank ?? 0,
                is_show_manager_id = shows?.IsShowManagerId ?? 0,
                is_show_birthday = shows?.IsShowBirthday ?? 0,
                is_show_last_login_at = shows?.IsShowLastLoginAt ?? 0,
                is_show_friend_request = shows?.IsShowFriendRequest ?? 0,
                is_show_profile_card = shows?.IsShowProfileCard ?? 0,
            };
        }
    }

    /// <summary>Sends the whole profile, without spaces at the beginning and end of texts.</summary>
    public Task<Answer<UserGetDO>> ProfileEdit(ProfileEditRequestVO profile, CancellationToken token, CallOptions options = 0)
    {
        // Changes the caller's object in place. The name must not be null, whereas the message may
        // be.
        profile.name = profile.name.Trim();
        profile.message = profile.message?.Trim();
        if (profile.favorite_character_id is { } favorite)
        {
            // Stored before the request is sent, so the preferences don't wait for the server's
            // answer.
            LocalPrefs.Instance.Set(FavoriteKey, favorite);
            if (CharacterBoardProxy.CharacterFindById(favorite)?.HomeCostumeType is { } costume)
                LocalPrefs.Instance.Set(CostumeKey, costume);
        }
        return PostForData("profile/edit", profile, token, options);
    }

    /// <summary>Sends the name alone, as it is.</summary>
    public Task<Answer<UserGetDO>> ProfileEditUserName(string name, CancellationToken token, CallOptions options = 0) =>
        PostForData("profile/edit", new ProfileEditRequestVO { name = name }, token, options);
}

/// <summary>The profile card that the player designs for others.</summary>
public sealed class ManagerBusinessCardProxy : ProxyBase<ManagerBusinessCardProxy>
{
    public Task<Answer<ResponseBaseVO>> AccessProfileCardProfileEdit(
        ProfileCardProfileEditRequestVO request,
        CancellationToken token,
        CallOptions options = 0
    ) => Post("profilecard/profile/edit", request, token, options);

    public Task<Answer<ResponseBaseVO>> AccessProfileCardDesignEdit(
        ProfileCardDesignEditRequestVO request,
        CancellationToken token,
        CallOptions options = 0
    ) => Post("profilecard/design/edit", request, token, options);

    /// <summary>
    /// The comment is sent as typed, without the trimming that ProfileEdit does.
    /// </summary>
    public Task<Answer<ResponseBaseVO>> AccessProfileCardCommentEdit(string comment, CancellationToken token, CallOptions options = 0) =>
        Post("profilecard/comment/edit", new ProfileCardCommentEditRequestVO { comment = comment }, token, options);
}
