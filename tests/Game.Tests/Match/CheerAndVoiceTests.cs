/*
 * Checks the random draws of a cheer and the choice of speaker for a voice marker. The draw tests
 * replace chance with a fixed number, or run many seeds and compare all sheets played with those
 * prepared. The speaker test sets up a team, hands a cut scene player to the match data and then
 * asks its Voices for a line. Team builds fresh starters for each test, because the tests change
 * their cooperation levels.
 */
using QV.CustomMarker;
using QV.CutScene;
using QV.Match;
using QV.Match.Team;
using MatchType = QV.Api.MatchType;
using PlayType = QV.QVConstants.App.VoiceSerif.PlayType;

namespace Game.Tests.Match;

public sealed class CheerAndVoiceTests : MatchTest
{
    /// <summary>
    /// Returns the wished draw, cut to the highest value the caller allows, so 99 stands for the
    /// last possible draw.
    /// </summary>
    sealed class Loaded(int draw) : Random
    {
        public override int Next(int maxValue) => Math.Min(draw, maxValue - 1);
    }

    /// <summary>
    /// The steps are 0.33 wide, not exact thirds: 0.98 / 0.33 is 2.97 and stays at level 2, while
    /// 0.99 reaches 3. Higher rates stay at 3.
    /// </summary>
    [Theory]
    [InlineData(0.32f, 0), InlineData(0.33f, 1), InlineData(0.66f, 2), InlineData(0.98f, 2), InlineData(0.99f, 3), InlineData(1.7f, 3)]
    public void Each_third_of_the_gauge_is_a_level_of_the_buff(float rate, int level) => Assert.Equal(level, (int)CheerDraws.BuffOf(rate));

    /// <summary>
    /// The weights add up to 0, 10 and 15, and the first sum not below the draw wins. Draw 0
    /// therefore takes song 1 despite its weight of 0, 1 to 10 take song 2, and 11 takes song 3.
    /// </summary>
    [Theory]
    [InlineData(0, 1), InlineData(1, 2), InlineData(10, 2), InlineData(11, 3), InlineData(99, 3)]
    public void Songs_are_drawn_by_weight_and_a_first_one_without_can_come(int draw, int song)
    {
        var tables = WorldWith(("m_music", [new { id = 1, weight = 0 }, new { id = 2, weight = 10 }, new { id = 3, weight = 5 }]));
        Assert.Equal(song, CheerDraws.LotterySongMusic([.. tables.MusicMasterTable.Rows], new Loaded(draw))!.Id);
    }

    /// <summary>
    /// A low draw is the lucky one: as it rises past the chances that levels 2 and 5 give, the
    /// singers fall from three to one.
    /// </summary>
    [Theory]
    [InlineData(0, 3), InlineData(9, 3), InlineData(10, 2), InlineData(20, 1)]
    public void Closer_partners_sing_more_often(int draw, int singers)
    {
        var team = Team().StartingMembers;
        team[0].SetMemberCooperation(new Dictionary<int, int> { [team[1].CharacterId] = 2, [team[2].CharacterId] = 5 });
        Assert.Equal(singers, CheerDraws.LotterySongCharacters(team[0], team, new Loaded(draw)).Count);
    }

    /// <summary>If a song was not rendered in advance, the player would have to wait.</summary>
    [Fact]
    public void Whatever_a_cheer_draws_was_among_the_sheets_to_prepare()
    {
        var team = Team().StartingMembers;
        // The loop starts at 1, so the first starter keeps the levels he was built with.
        // ToDictionary throws on a repeated key, so the starters must be different characters.
        for (int i = 1; i < team.Count; i++)
            team[i].SetMemberCooperation(team.ToDictionary(static member => member.CharacterId, static _ => 3));
        var prepared = CheerDraws.SheetsFor([.. team.Select(static member => member.CharacterId)]).ToHashSet();
        var played = new HashSet<string>();
        for (int seed = 0; seed < 300; seed++)
        {
            var cheered = team[seed % team.Count];
            var dice = new Random(seed);
            var song = CheerDraws.LotterySongMusic(CheerDraws.SongsFor(cheered.CharacterId), dice)!;
            played.UnionWith(CheerDraws.SheetsOf(song, CheerDraws.LotterySongCharacters(cheered, team, dice)));
        }
        // Equality works both ways: a sheet played but not prepared fails, and so does one
        // prepared but not drawn within the 300 seeds. Rarer songs may need more seeds.
        Assert.Equal(prepared.Order(), played.Order());
    }

    /// <summary>The second starter is the main character, and the fourth is the captain's best partner.</summary>
    [Theory]
    [InlineData(PlayType.MatchIntro, MatchVoicePattern.Captain, 0), InlineData(PlayType.MatchIntro, MatchVoicePattern.OffsetChara01, 1)]
    [InlineData(PlayType.MatchIntroReply, MatchVoicePattern.Member, 3), InlineData(PlayType.MatchGoal, MatchVoicePattern.OffsetChara02, 1)]
    [
        InlineData(PlayType.MatchPassPasser, MatchVoicePattern.OffsetChara01, 1),
        InlineData(PlayType.MatchPassReceiver, MatchVoicePattern.OffsetChara02, 2)
    ]
    [
        InlineData(PlayType.MatchShoot, MatchVoicePattern.OffsetChara15, 1),
        InlineData(PlayType.MatchBeforeCheer, MatchVoicePattern.Captain, 1)
    ]
    [InlineData(PlayType.MatchResult, MatchVoicePattern.Member, 0), InlineData(PlayType.MatchResult, MatchVoicePattern.OffsetChara02, 2)]
    [
        InlineData(PlayType.MatchResult, MatchVoicePattern.OffsetChara03, -1),
        InlineData(PlayType.MatchBallReceiver, MatchVoicePattern.OffsetChara01, -1)
    ]
    public void A_voice_marker_finds_its_speaker_and_a_line_of_his(PlayType type, MatchVoicePattern pattern, int speaker)
    {
        var context = new MatchContext(World, MatchType.LEAGUE);
        var own = Team();
        var player = new CutScenePlayer();
        var team = own.StartingMembers;
        team[0].SetMemberCooperation(new Dictionary<int, int> { [team[1].CharacterId] = 2, [team[3].CharacterId] = 5 });
        MatchTeamManager.Instance.SetTeam(own, new MatchEnemyTeam());
        new MatchDataManager().Initialize(player, new MatchSimulation(context, own, new MatchEnemyTeam(), 0, 0).LotteryManager);

        // The scene casts two members, so OffsetChara03 has nobody to speak. MatchGoal with
        // OffsetChara02 still expects the second starter, not the cast team[2].
        var voice = player.Voices.Choose(
            new(pattern, type),
            new Dictionary<string, ICutSceneMember> { ["offset_chara01"] = team[1], ["offset_chara02"] = team[2] }
        );

        // A speaker of -1 is outside the list and gives null, which then has to match a missing
        // voice.
        var expected = team.ElementAtOrDefault(speaker);
        Assert.Equal((expected, expected?.CharacterId), (voice?.Speaker as BasePlayerData, voice?.Line.CharacterId));
    }

    static MatchUserTeam Team() => (MatchUserTeam)Own(new(World, MatchType.LEAGUE), Cards(1, 2, 3, 1, 4));
}
