using QV.CutScene;
using QV.Match;
using QV.Match.Lottery;
using QV.Match.Skill;
using QV.Match.Team;
using QV.Temporary;
using static QV.Match.MatchConst;
using MatchType = QV.Api.MatchType;

namespace QV.Viewer.CutScene;

/// <summary>The members of the viewer's cuts, who have cards like players in a match, and the match data for the cuts' voices.</summary>
public sealed class ViewerCast(CutSceneViewerView view, CutScenePlayer cutScenePlayer) : Component
{
    const int MostCharacters = 29;

    /// <summary>The id of a character's simplest card is this plus the character's id. Characters without that card cannot be chosen.</summary>
    const int FirstCard = 20001000;
    static readonly MatchContext Context = new(DatabaseManager.Instance, MatchType.LEAGUE);

    /// <summary>The score for each choice of result and situation; the first one for no choice.</summary>
    static readonly (int User, int Rival)[] Scores = [(1, 1), (2, 1), (1, 2), (1, 1)];

    readonly LotteryResultData lastPlay = new();
    MarkerVoiceData markerVoiceData = null!;

    static DatabaseManager Tables => DatabaseManager.Instance;

    /// <summary>The characters who can be chosen.</summary>
    public IReadOnlyList<CharacterMaster> Characters { get; } =
    [
        .. Tables
            .CharacterMasterTable.All.Where(static row => Tables.CardMasterTable.FindById(FirstCard + row.Id) != null)
            .Take(MostCharacters),
    ];

    // ---- players

    public List<ICutSceneMember> CreateCutSceneMember()
    {
        var user = CreateUserTeam();
        var rival = CreateRivalTeam();
        SetTeamToMatchDataManager(user, rival);
        cutScenePlayer.CheerMember =
            user.FirstOrDefault(player => player.CharacterId == ChosenCharacter(view.MainTeam.Rows[0].Character))
            ?? cutScenePlayer.CheerMember;
        return [.. user, .. rival];
    }

    /// <summary>0 for the first entry.</summary>
    int ChosenCharacter(DropDown choice) => choice.Chosen == 0 ? 0 : Characters[choice.Chosen - 1].Id;

    List<MatchPlayerData> CreateUserTeam() =>
        CreateTeam(
            view.MainTeam,
            (card, row) =>
                new MatchPlayerData(Context, new(new()), CreateDummyDO(card.Id), row.Captain.IsOn, FormationOf(row))
                {
                    UniformId = UniformOf(card.CharacterId),
                }
        );

    List<MatchEnemyData> CreateRivalTeam() =>
        CreateTeam(
            view.OpponentTeam,
            (card, row) =>
                new MatchEnemyData(
                    Context,
                    CreateLeagueCardInfoDO(card.Id),
                    UniformOf(card.CharacterId),
                    row.Captain.IsOn,
                    FormationOf(row)
                )
        );

    static MatchFormation FormationOf(CastRow row) => row.Goleiro.IsOn ? MatchFormation.Goleiro : MatchFormation.Field;

    List<T> CreateTeam<T>(CastPanel panel, Func<CardMaster, CastRow, T> make)
    {
        if (!panel.Rows.Any(static row => row.Captain.IsOn))
            panel.Rows[0].Captain.IsOn = true;
        List<T> team = [];
        List<int> used = [];
        foreach (var row in panel.Rows.Take(panel.MemberCount))
        {
            int character = ChosenCharacter(row.Character);
            if (character == 0)
                character = Characters.Select(static one => one.Id).Except(used).ToArray().RandomElementAt(App.Current.Random);
            team.Add(make(Tables.CardMasterTable.FindById(FirstCard + character)!, row));
            used.Add(character);
        }
        return team;
    }

    /// <summary>A new card. Its unset columns would otherwise be -1.</summary>
    static UCardDO CreateDummyDO(int cardId) =>
        new(
            new()
            {
                user_id = 0,
                card_id = cardId,
                card_level = 1,
                card_exp = 0,
                card_reliability = 0,
                card_grow_rate = 0,
                limit_break_count = 0,
                is_awake = 0,
                status_physical = 0,
                status_mental = 0,
                status_offense = 0,
                status_defense = 0,
                status_physical_up = 0,
                status_mental_up = 0,
                status_offense_up = 0,
                status_defense_up = 0,
                captain_skill_id = 0,
                captain_skill_level = 0,
                normal_skill_id = 0,
                normal_skill_level = 0,
                is_storage = 0,
                image_type = 0,
            }
        );

    static LeagueCardInfoVO CreateLeagueCardInfoDO(int cardId) => new() { card_id = cardId };

    /// <summary>The id of a costume: the school, the character's number in it, and the variant.</summary>
    /// <param name="uniform">The variant, from 0.</param>
    public static int GetCostumeId(int schoolId, int characterId, int uniform)
    {
        int slot = characterId switch
        {
            2 or 8 or 14 or 19 or 25 => 200,
            3 or 9 or 15 or 20 or 26 => 300,
            4 or 10 or 16 or 21 or 27 => 400,
            5 or 11 or 17 or 22 or 28 => 500,
            6 or 12 or 23 or 29 => 600,
            _ => 100,
        };
        return schoolId * 10000 + slot + uniform + 1;
    }

    /// <summary>The costume of a character. If its id does not follow the usual rule, it is searched in the table by its variant.</summary>
    int UniformOf(int characterId)
    {
        int variant = view.Uniform.Chosen;
        int id = GetCostumeId(Tables.CharacterMasterTable.FindById(characterId)!.SchoolId, characterId, variant);
        var own = Tables.Costume_3dMasterTable.FindByCharacterId(characterId);
        return own.FirstOrDefault(costume => costume.Id == id)?.Id
            ?? own.FirstOrDefault(costume => costume.UniformType == variant)?.Id
            ?? 0;
    }

    static void SetTeamToMatchDataManager(IReadOnlyList<MatchPlayerData> users, IReadOnlyList<MatchEnemyData> rivals)
    {
        var user = new MatchUserTeam();
        var rival = new MatchEnemyTeam();
        var pair = new EventDoublesMatchUserTeam();
        var rivalPair = new EventDoublesMatchEnemyTeam();
        foreach (var team in new MatchTeam[] { user, pair })
            team.SetStartingMembers(users);
        foreach (var team in new MatchTeam[] { rival, rivalPair })
            team.SetStartingMembers(rivals);
        MatchTeamManager.Instance.SetTeam(user, rival);
        MatchTeamManager.Instance.SetTeam(pair, rivalPair);
    }

    // ---- the cut's members

    public CutSceneData CreateCutSceneData(bool isUserSide, IReadOnlyList<ICutSceneMember> members)
    {
        var data = new CutSceneData
        {
            IsUserSide = isUserSide,
            ActionMembers = [.. Leading(members.Take(view.MainTeam.MemberCount))],
            BlockMembers = [.. members.Skip(view.MainTeam.MemberCount)],
            ResultData = lastPlay,
        };
        if (data.ActionMembers.Count == 0)
            data.ActionMembers.Add(DummyCutSceneMember());
        return data;
    }

    /// <summary>Moves the chosen passer to the first place and the receiver to the second. Members who do not play are ignored.</summary>
    IEnumerable<ICutSceneMember> Leading(IEnumerable<ICutSceneMember> members)
    {
        int passer = ChosenCharacter(view.Passer);
        int receiver = ChosenCharacter(view.Receiver);
        return members.OrderBy(member =>
            member.CharacterId == passer ? 0
            : member.CharacterId == receiver ? 1
            : 2
        );
    }

    static SimpleCutSceneMember DummyCutSceneMember() => new(Tables.CardMasterTable.Rows[0], isGoleiro: false, isCaptain: true);

    /// <summary>Members without a role of their own assist the main character.</summary>
    public static RoleType GetRoleType(CutSceneData data, ICutSceneMember member) =>
        member == data.ActionMainChara ? RoleType.Main
        : member == data.BlockMembers.FirstOrDefault() ? RoleType.Block
        : member == data.BlockAssistList.FirstOrDefault() ? RoleType.BlockAssist
        : RoleType.MainAssist;

    /// <summary>The roles as text: a line for each side, and one for the cut motions of a highlight.</summary>
    public static string Roles(CutSceneData data) =>
        string.Join(
            '\n',
            new[] { data.ActionMembers, data.BlockMembers }
                .Select(side => side.Select(member => Role(data, member)))
                .Append(data.GetCutMotionAssetName().Select(static name => Path.GetFileName(name)))
                .Select(static line => string.Join("　", line))
                .Where(static line => line != "")
        );

    static string Role(CutSceneData data, ICutSceneMember member)
    {
        bool isKeeper = member == data.ActionGoleiroChara || member == data.BlockGoleiroChara;
        return $"{Tables.CharacterMasterTable.FindById(member.CharacterId)?.FullName} {GetRoleType(data, member)}{(isKeeper ? " GK" : "")}";
    }

    // ---- the match

    public void SetupMatchDataManger()
    {
        TemporaryVariable.Match.MatchType = MatchType.LEAGUE;
        var user = new MatchUserTeam();
        var rival = new MatchEnemyTeam();
        var lottery = new MatchLotteryManager(Context, user, rival, new(1), new CardSkillManager(Context, user, rival));
        var half = new HalfLotteryResultData();
        half.AddLotteryData(lastPlay);
        lottery.AddHalfLotteryResultData(half);
        MatchDataManager.CreateInstance().Initialize(cutScenePlayer, lottery);
        markerVoiceData = new(static (_, _) => { }) { IsShowWords = false };
        On(cutScenePlayer.OnMatchVoiceMarker, markerVoiceData.OnMatchVoiceMarker);
        SetScore();
    }

    /// <summary>Sets the score, which decides the players' lines. A chosen situation has priority over a chosen result.</summary>
    public void SetScore() =>
        (lastPlay.UserGoalCount, lastPlay.RivalGoalCount) =
            view.Situation.Chosen > 0
                ? Scores[view.Situation.Chosen]
                : view.Result.Chosen switch
                {
                    0 => (1, 2),
                    2 => (2, 1),
                    _ => (1, 1),
                };

    /// <summary>Sets the pair levels of the user's players. The one who is to answer the captain gets the highest.</summary>
    public void SetCooperation()
    {
        int level = view.CooperationLevel.Chosen;
        int reply = ChosenCharacter(view.IntroReply);
        var team = MatchTeamManager.Instance.GetUserMemberList();
        foreach (var member in team)
            member.SetMemberCooperation(
                team.Where(other => other != member)
                    .ToDictionary(static other => other.CharacterId, other => other.CharacterId == reply ? level + 1 : level)
            );
    }
}
