/*
 * Builds the picture tile of one vote target and later plays its completion stamp. Build picks the
 * lower part from the rounded progress: a gauge below 100, or the goal text with a stamp at 100.
 * The stamp stays hidden while its animation is still owed; PlayAnimation, which needs a built
 * tile, then shows it and notes that in the player prefs.
 */
using System.Globalization;

namespace QV.EventVote;

/// <summary>The tile of one target: its picture, its progress or completion stamp, and a trophy for the leaders.</summary>
public sealed class EventVoteTarget(EventVoteModel model, EventPhase status, EventVoteTopDataVO.VoteTarget data) : SceneView
{
    /// <summary>
    /// Being an int, it makes ProgressOf divide in whole numbers: 99.9 is cast to 99, gives 3 and
    /// is shown as 75, while 130 is first cut to 100. So 100 appears only when the goal is really
    /// reached.
    /// </summary>
    const int PROGRESS_UNIT_RATE = 25;
    const float BarWidth = 264;
    /// <summary>
    /// Null until AchivedContainer has run, which happens only at 100. PlayAnimation reaches it
    /// only behind IsPlayStampAnimation, which asks for 100 too.
    /// </summary>
    SceneObject stamp = null!;

    public QVButton SelectButton { get; } = new();
    public int TargetId => data.target_id;

    int ProgressRate => ProgressOf(data.achievement_rate);
    /// <summary>
    /// A missing entry counts as 0, so the stamp is still owed. The key holds event and target, so
    /// each target is remembered separately.
    /// </summary>
    bool IsPlayStampAnimation => ProgressRate == 100 && PlayerPrefsUtility.Instance.GetInt(PrefsKeyStampAnimation, 0) <= 0;

    string PrefsKeyStampAnimation =>
        string.Format(
            CultureInfo.InvariantCulture,
            QVConstants.EventVote.PLAYER_PREFS_KEY_VOTE_COMPLETE_STAMP_FORMAT,
            model.EventId,
            TargetId
        );

    /// <summary>The rate as it is shown: in whole quarters, up to 100.</summary>
    public static int ProgressOf(float achievementRate) => (int)Math.Min(achievementRate, 100) / PROGRESS_UNIT_RATE * PROGRESS_UNIT_RATE;

    protected override SceneObject Build()
    {
        bool isFinish = status == EventPhase.Results;
        var tile = Panel(
            $"Target{TargetId}",
            Image("Picture", AssetDataLoad.GetEventButtonImagePath(model.EventId, TargetId, sns: isFinish)).At(Top, 0, 9, 324, 402),
            Band("Name", model.GetTargetCaption(TargetId)).At(Top, -15, 366, 276, 57),
            (ProgressRate == 100 ? AchivedContainer() : ProgressContainer()).At(Bottom, 0, 9, 324, 114)
        );
        if (model.GetTargetLogoImage(TargetId) is { Length: > 0 } logo)
            tile.AddChild(Image("Logo", logo).At(TopLeft, 15, 15, 84, 84));
        if (isFinish)
            tile.AddChild(Letter().At(Top, 0, 306, 252, 51));
        if (isFinish && model.IsLeader(TargetId))
            tile.AddChild(Ground("Trophy", Parts.Dot, Tone.Lemon, Icon("Cup", "trophy").At(Fill, 21, 21)).At(TopRight, -6, -15, 114, 114));
        return tile.With(SelectButton);
    }

    static SceneObject Letter() =>
        Ground(
            "Letter",
            Parts.Glass,
            Color.White,
            Icon("Icon", "chat", Tone.Paper, Tone.Lemon).At(Left, 30, 0, 36, 36),
            Line("Text", Text("EVENT_VOTE_LETTER"), Face.Body, Tone.Paper).At(Left, 78, 0, 150, 45)
        );

    SceneObject ProgressContainer()
    {
        var bar = Gauge("Bar", hasBall: false);
        bar.Value = ProgressRate / 100f;
        var reward = DatabaseManager.Instance.ItemMasterTable.FindById(QVConstants.EventVote.TOTAL_VOTE_REWARD_ITEM_ID);
        // The balloon follows the end of the bar but never sits further left than 40: at 25% it is
        // 264 * 0.25 + 10 = 76, at 0% it is 30 + 10.
        return Group(
            "Progress",
            Line("Rate", $"{ProgressRate}%", Face.Title, Tone.Deep, TextAlign.Center).At(Top, 0, 0, 200, 54),
            bar.At(Bottom, 0, 21, BarWidth, 24),
            Ground("Balloon", Parts.Dot, Tone.Lemon, Image("Reward", QVConstants.App.Item.GetItemIconPath(reward, true)).At(Fill, 6, 6))
                .At(BottomLeft, Math.Max(BarWidth * bar.Value, 30) + 10, 6, 54, 54)
        );
    }

    SceneObject AchivedContainer()
    {
        stamp = Group(
                "Stamp",
                Image("Disc", Parts.Dot).At(Fill),
                Image("Ring", Parts.Ring, Tone.Coral).At(Fill),
                Line("Word", Text("EVENT_VOTE_ACHIEVED"), new(36, FontWeight.Black, Leans: true), Tone.Coral, TextAlign.Center).At(Fill, 9)
            )
            .At(Center, 102, 0, 108, 108);
        // Hidden only if PlayAnimation is still to bring it in; a stamp that was played before is
        // there at once.
        stamp.IsActive = !IsPlayStampAnimation;
        return Group("Achieved", Line("Text", Text("EVENT_VOTE_GOAL_REACHED"), Face.Number, Tone.Coral).At(Left, 21, 0, 186, 54), stamp);
    }

    /// <summary>Stamps a target that has reached its goal, once on this device.</summary>
    public void PlayAnimation()
    {
        if (!IsPlayStampAnimation)
            return;
        stamp.IsActive = true;
        Enter.Stamp(stamp, QVConstants.EventVote.DURATION_STAMP_ANIMATION).Play(Lifetime).Forget();
        // From here on IsPlayStampAnimation is false, so a second call does nothing and a tile
        // built anew shows its stamp without the animation.
        PlayerPrefsUtility.Instance.SetInt(PrefsKeyStampAnimation, 1);
    }
}
