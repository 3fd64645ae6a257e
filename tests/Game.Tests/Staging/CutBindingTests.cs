/*
 * Covers how a cut scene gets its cast and how it runs. CutSceneData orders the members of a side,
 * and CutCasting spreads both sides over named slots. The later tests release cached cuts, drive a
 * Director through chosen times with Show, and listen to a transition. Members are single letters
 * throughout, so a whole cast can be compared as one string.
 */
using QV.CutScene;
using QV.Timeline;
using R3;
using TransitionType = QV.Timeline.CutSceneTransitionController.TransitionType;

namespace Game.Tests.Staging;

public sealed class CutBindingTests : AppTest
{
    /// <summary>Named by a letter; K and k keep goal.</summary>
    sealed record Member(char Letter) : ICutSceneMember
    {
        public int CardId => Letter;
        public int CharacterId => Letter;
        public bool IsGoleiro => Letter is 'K' or 'k';
        public bool IsCaptain => false;
        public int IsAwake => 0;
        public int UniformId => 0;
        public int TeamId => 0;
    }

    static string Letters(IEnumerable<ICutSceneMember> members) => string.Concat(members.Select(static member => ((Member)member).Letter));

    /// <summary>
    /// From ABKCD with B as main come B, then A, C and D in their order, and K last. If the keeper
    /// is the main, he leads both lists, and the block list names him at the end once more.
    /// </summary>
    [Theory]
    [InlineData("ABKCD", 'B', "BACDK", "BACDK"), InlineData("ABKCD", 'K', "KABCD", "KABCDK"), InlineData("ABC", 'C', "CAB", "CAB")]
    public void A_side_lists_its_main_first_and_its_keeper_last(string team, char main, string action, string block)
    {
        Member[] members = [.. team.Select(static letter => new Member(letter))];
        var data = new CutSceneData();
        data.FillActionMember(members, members[team.IndexOf(main)]);
        data.FillBlockMember(members, members[team.IndexOf(main)]);
        Assert.Equal((action, block), (Letters(data.ActionMembers), Letters(data.BlockMembers)));
    }

    /// <summary>
    /// Each letter of the cast belongs to the slot at the same place in the list. MAB against mab
    /// on 01 02 03 04 11 12 gives MAB-ma: 04 finds nobody, and b finds no slot. With Sub the first
    /// two of the action team change places, so AMB. For an opponent the sides are exchanged: the
    /// small letters take 01 and 02.
    /// </summary>
    [Theory]
    [InlineData("MAB", "mab", false, false, AssistType.None, "01 02 03 04 11 12", "MAB-ma")]
    [InlineData("MAB", "mab", false, false, AssistType.Sub, "01 02 03 11 12", "AMBma")]
    [InlineData("MAB", "mab", false, true, AssistType.Sub, "01 02 03 11", "AB-m")]
    [InlineData("M", "mab", false, false, AssistType.Sub, "01 02", "M-")]
    [InlineData("MAB", "mab", true, false, AssistType.Rival, "01 02 11 12", "maAM")]
    [InlineData("MAB", "mab", true, true, AssistType.RivalSub, "01 02 11 12", "amAB")]
    [InlineData("KMA", "kma", false, false, AssistType.None, "01 02 04 11 12 21 31", "MA-maKk")]
    [InlineData("MAB", "", false, false, AssistType.None, "01 11 02", "M--")]
    [InlineData("MA", "ma", false, false, AssistType.None, "01 02 11 21 31", "MAm-a")]
    [InlineData("MA", "ma", false, false, AssistType.None, "01 02 11 12 31", "MAma-")]
    [InlineData("M", "m", false, false, AssistType.None, "01 11 31", "Mm-")]
    [InlineData("MA", "ma", false, false, AssistType.None, "01 02 11 12 21 31", "MAm--a", "01 02 11")]
    [InlineData("MA", "ma", false, false, AssistType.None, "01 02 11 12 21 31", "MAm--a", "01 11")]
    [InlineData("MA", "ma", false, false, AssistType.None, "01 02 11 12 21 31", "M-m-Aa", "01 11 21")]
    [InlineData("MK", "mk", false, false, AssistType.None, "01 02 11 12 21 31", "M-m-Kk", "01 11")]
    [InlineData("KMA", "mak", false, false, AssistType.None, "01 02 11 12 21 31", "KMmaAk", null, true)]
    public void Members_take_their_slots(
        string action,
        string block,
        bool isOpponent,
        bool ignoresMain,
        AssistType assist,
        string slots,
        string cast,
        string? inPlay = null,
        bool isMainOnPitch = false
    )
    {
        // Slots outside SlotsInPlay stay empty, except that 21 and 31 can still be filled: MA
        // against ma with 01 02 11 in play leaves 12 and 21 empty but puts a on 31. Without a list
        // no slot is held back in this way.
        var data = new CutBindData
        {
            MotionInfo = new()
            {
                IsOpponent = isOpponent,
                IsIgnoreMain = ignoresMain,
                AssistType = assist,
            },
            SlotsInPlay = inPlay?.Split(' ').Select(static slot => "offset_chara" + slot).ToHashSet(),
            IsMainOnPitch = isMainOnPitch,
        };
        // The order counts, as the first entry is the main. With IsIgnoreMain he is left out: MAB
        // gives AB on 01 and 02.
        data.ActionTeam.Members.AddRange(action.Select(Entry));
        data.BlockTeam.Members.AddRange(block.Select(Entry));
        string[] names = [.. slots.Split(' ').Select(static slot => "offset_chara" + slot)];
        // Keepers go to 21 and 31, so KMA starts with M on 01. If IsMainOnPitch is set, K takes 01
        // as the main and A moves to 21.
        CutCasting.Assign(data, names);
        Assert.Equal(cast, Letters(names.Select(name => data.Cast.GetValueOrDefault(name)?.Member ?? new Member('-'))));

        static CutBindCharaData Entry(char letter) => new(new Member(letter), new($"{letter}"));
    }

    [Fact]
    public void A_reference_given_back_twice_does_not_cost_the_next_load_its_cut_motion()
    {
        var cache = new CutMotionCache();
        var cut = new SceneObject("Cut").Add(new CutMotionController());
        cache.AddCutMotionController("cut", cut);
        cache.DecCacheCutMotionTemplateRefCount("cut");
        // The count must stop at zero. If it fell to -1, the next add would only bring it back to
        // 0, and DeleteCacheData would destroy a cut that is in use.
        cache.DecCacheCutMotionTemplateRefCount("cut");
        cache.AddCutMotionController("cut", cut);
        cache.DeleteCacheData();
        Assert.False(cut.IsDestroyed);
        cache.DecCacheCutMotionTemplateRefCount("cut");
        cache.DeleteCacheData();
        Assert.True(cut.IsDestroyed);
    }

    /// <summary>
    /// Evaluates the times in the given order, which may also run backwards.
    /// </summary>
    static void Show(Director director, params double[] times)
    {
        foreach (double time in times)
        {
            director.Time = time;
            director.Evaluate();
        }
    }

    [Fact]
    public void Overlapping_time_scales_leave_the_game_at_its_own_speed()
    {
        var director = new SceneObject("Cut").Show().Add(new Director { Timeline = new() { FixedLength = 9 } });
        var track = director.Timeline.Add(new("time"));
        // The clips cover 0 to 2 and 1 to 3. At 2.5 only the second is left, and at 9 none. If the
        // second kept the 0.5 it met at its start as the game's own speed, the game would end at
        // 0.5 and not at 1.5.
        track.Add(new TimeScaleClip(0.5f), 0, 2);
        track.Add(new TimeScaleClip(0.2f), 1, 2);
        Time.Scale = 1.5f;
        Show(director, 0.5, 1.5, 2.5);
        Assert.Equal(0.2f, Time.Scale);
        Show(director, 9);
        Assert.Equal(1.5f, Time.Scale);
    }

    [Fact]
    public void A_floor_effect_stays_below_its_bone_and_follows_the_time_both_ways()
    {
        SceneObject bone = new("Hand");
        SceneObject root = new SceneObject("Cut").AddChild(bone).Show();
        bone.Transform.LocalPosition = new(1, 2, 3);
        var director = root.Add(new Director { Timeline = new() { FixedLength = 9 } });
        var dust = new Template("Dust", static () => new("Dust", new Particles(new(SparkShape.Puff, 5, 1, Color.White))));
        var clip = new EffectClip(dust, "Hand") { Position = new(0.5f, 0, 0), EffectGeneratePoint = EffectGeneratePoint.Floor };
        director.Timeline.Add(new EffectTrack("dust")).Add(clip, 1, 1);
        // The instances have to exist before the director is evaluated.
        TimelineHelper.CreateAllEffectInstance(director);
        Show(director, 1.2, 1.8, 1.5);
        // The bone is at (1, 2, 3): the clip adds 0.5 to x, and Floor sets the height to 0. The
        // clip starts at 1, so at 1.5 the age is 0.5, even after a visit to 1.8.
        Assert.Equal((new Vector3(1.5f, 0, 3), 0.5f), (bone.Children[0].Transform.Position, root.GetBelow<Particles>()!.Age));
        Show(director, 3);
        // Past its end the effect shows no particles; the bone is checked for leftovers only after
        // the instances are deleted.
        Assert.Null(root.GetBelow<Particles>());
        TimelineHelper.DeleteAllEffectInstance(director);
        Assert.Empty(bone.Children);
    }

    /// <summary>
    /// A value that the enumeration does not name is reported as WhiteOut.
    /// </summary>
    [Theory]
    [InlineData(TransitionType.Advantageous, TransitionType.Advantageous), InlineData((TransitionType)9, TransitionType.WhiteOut)]
    public void A_transition_reports_the_covered_screen_once(TransitionType shown, TransitionType reported)
    {
        var transition = new CutSceneTransitionController();
        transition.Open().Show();
        // Listens before the transition is shown, so that no report is missed. The 12 frames cover
        // 2.4 seconds, enough to notice a second one.
        using var heard = transition.OnSwitchingScreenAsObservable().ToLiveList();
        transition.Show(shown);
        Frames(12, 0.2);
        Assert.Equal([reported], heard);
    }
}
