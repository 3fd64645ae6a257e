/*
 * Holds one run's shared network state: the token, the addresses, two copies of the player's data,
 * and the subjects that announce changes. After an answer without an error code, ProxyBase calls
 * Merge and then RaiseBadges, so badge subscribers already see the new data. ForgetPlayer drops
 * the player's data but leaves the token and addresses in place.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using QV.Contracts;
using R3;

namespace QV.Proxy;

/// <summary>The state that all proxies of a run share.</summary>
sealed class ProxyState
{
    public const string TokenKey = "API_SIGNATURE";

    public readonly BodyCipher Cipher = new(GameFiles.Secrets.BodyKey);
    public VersionCheckDO? Entry;
    public string? Token;
    /// <summary>
    /// The login under way, or null. Requests that find one here await it instead of starting
    /// another.
    /// </summary>
    public Task<bool>? Relogin;
    public string? DummyResponse;
    public bool NoLoading;
    public bool RequireMasterReload;
    public bool IsLeaving;
    public string BanMessage = "";

    /// <summary>The player's current data.</summary>
    public UserGetDO? Data;

    /// <summary>The player's data before the last answer.</summary>
    public UserGetDO? PrevData;

    /// <summary>The content of the last answer. It is merged into <see cref="PrevData"/> at the next one.</summary>
    UserGetVO lastTables = new();

    public readonly Subject<UserGetDO> UserUpdate = new();
    public readonly Subject<int[]> PassChatIds = new();
    public readonly Subject<int[]> MissionIds = new();
    public readonly Subject<bool> FriendBadge = new();
    public readonly Subject<bool> StoryBadge = new();
    public readonly Subject<bool> MissionBadge = new();
    public readonly Subject<bool> PassChatBadge = new();
    public readonly Subject<bool> CharacterTopBadge = new();
    public readonly Subject<int> PresentCount = new();
    public readonly Subject<Unit> PlayerForgotten = new();

    /// <summary>A time that cannot be parsed does not change the clock.</summary>
    public static void SetClock(string? told)
    {
        var clock = ServerClock.Instance;
        // Null also fails to parse, so a missing time falls back to the clock's own estimate.
        clock.Set(DateTime.TryParse(told, CultureInfo.InvariantCulture, out var time) ? time : clock.Now);
    }

    public void SetToken(string token)
    {
        Token = token;
        LocalPrefs.Instance.Set(TokenKey, token, autoSave: false);
        LocalPrefs.Instance.Save();
    }

    public void Merge(UserGetVO tables)
    {
        // This must run before lastTables is replaced, as it keeps PrevData one answer behind.
        // After answers A and B, PrevData holds A, while Data holds A updated with B.
        Merge(ref PrevData, lastTables);
        Merge(ref Data, tables);
        lastTables = tables;
        if (tables.u_user is { Length: > 0 })
            UserUpdate.OnNext(Data);
    }

    static void Merge([NotNull] ref UserGetDO? store, UserGetVO tables)
    {
        if (store == null)
            store = new(tables);
        else
            store.UpdateGetData(tables);
    }

    public void ForgetPlayer()
    {
        Data = null;
        PrevData = null;
        // Without this, the next Merge would put the former player's last answer into the new
        // PrevData.
        lastTables = new();
        Temporary.TemporaryVariable.Clear();
        // Raised last, so subscribers that read Data find null.
        PlayerForgotten.OnNext(default);
    }

    public void RaiseBadges(ResponseCommonVO common)
    {
        if (common.passchat_character_ids is { Length: > 0 } characters)
            PassChatIds.OnNext(characters);
        if (common.mission_ids is { Length: > 0 } missions)
            MissionIds.OnNext(missions);
        // Sent even when false or zero, so that a badge can also disappear.
        FriendBadge.OnNext(common.is_friend_badge);
        PresentCount.OnNext(common.present_count);
        StoryBadge.OnNext(common.is_story_badge);
        MissionBadge.OnNext(true);
        PassChatBadge.OnNext(true);
        CharacterTopBadge.OnNext(true);
    }
}
