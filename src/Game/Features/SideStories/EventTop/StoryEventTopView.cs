/*
 * Shows the top screen of a story event: the points held, the next reward and next story, the
 * event's period, and the buttons that lead on from there. Build lays out the parts once and keeps
 * the standing panel in a field. Show then fills the texts from a StoryEventTopModel, chooses
 * between next reward and all complete and between running and closed, and returns the loading of
 * the two pictures. Show and PlayEntrance both touch objects that Build puts in place, so Build
 * has to run first. The view handles no taps itself; the public buttons and dialog are there for
 * other code to use.
 */
using QV.Common.ResIcon;
using QV.Loading;

namespace QV.StoryEvent;

public sealed class StoryEventTopView : SceneView, IQVSceneShortLoading
{
    /// <summary>
    /// The beginning of this screen's text keys, as in EVENT_STORY_TOP_LEAGUE_BUTTON; only the help
    /// caption, SUPPORT_HELP, lies outside it.
    /// </summary>
    const string Key = "EVENT_STORY_TOP";

    public readonly QVButton Stories = Button("Stories", Text($"{Key}_STORY_BUTTON"), "story", Kind.Go, 54);
    public readonly QVButton Practice = Tile("Practice", "practice", Text($"{Key}_PRACTICE_BUTTON"));
    public readonly QVButton League = Tile("League", "match", Text($"{Key}_LEAGUE_BUTTON"));
    public readonly QVButton Exchange = Tile("Exchange", "swap", Text($"{Key}_EXCHANGE_BUTTON"));
    public readonly QVButton Rewards = Tile("Rewards", "present", Text($"{Key}_REWARD_BUTTON"));
    public readonly QVButton Help = Tile("HelpPage", "help", Text("SUPPORT_HELP"));
    public readonly RewardResIcon RewardItemIcon = new();
    public readonly PracticeItemDetailDialog ItemDialog = new();

    readonly ImageLoader logo = Picture("Logo");
    readonly ImageLoader background = Picture("Background");
    readonly Label points = Line("Points", "", Face.Count, Tone.Deep, TextAlign.Right);
    readonly Label rewardItemName = Line("RewardName", "", Face.Lead);
    readonly Label rewardComplete = Line("RewardComplete", Text($"{Key}_REWARD_COMPLETE"), Face.Number, Tone.Good);
    readonly TextPlate period = Tag("Period", "", Tone.Ink);
    /// <summary>
    /// This balloon and the league's are fields because their texts depend on whether the event
    /// still runs; the exchange balloon has a fixed text and is made in Build.
    /// </summary>
    readonly TextPlate practiceBalloon = Tag("Balloon", "", Tone.Coral);
    readonly TextPlate leagueBalloon = Tag("Balloon", "", Tone.Coral);
    readonly EventGoalView nextReward = new("NextReward", $"{Key}_NEXT_REWARD_TITLE");
    readonly EventGoalView nextStory = new("NextStory", $"{Key}_NEXT_POINT_TITLE");
    readonly MarkImage completeMark = Icon("Trophy", "trophy", Tone.Good, Tone.Lemon);
    readonly SceneObject caution = Ground(
        "Caution",
        Parts.Panel(24, 0),
        Tone.Ink.Fade(0.85f),
        Label("Text", Text($"{Key}_CLOSE_CAUTION_TEXT"), Face.Talk, Tone.Paper, TextAlign.Center, TextFit.Shrink).At(Fill, 24, 12)
    );
    SceneObject standing = null!;

    public ILoadingEventTarget? LoadingGauge { get; set; }

    protected override SceneObject Build()
    {
        // The panels keep to the sky and the foot of the background, clear of the faces.
        standing = Standing().At(TopRight, 0, 0, 1194, 246);
        // The place in this array decides the column of the last three tiles. Columns start 246
        // units apart and tiles are 264 wide, so neighbours overlap by 18.
        QVButton[] buttons = [Practice, League, Exchange, Rewards, Help];
        TextPlate[] balloons = [practiceBalloon, leagueBalloon, Tag("Balloon", Text($"{Key}_EXCHANGE_BUTTON_TEXT"), Tone.Coral)];
        // A balloon begins 36 units into the column of its tile and rises 27 above it: 36, 282 and
        // 528 for practice, league and exchange.
        foreach (var (i, balloon) in balloons.Index())
            balloon.At(TopLeft, 36 + i * 246, -27, h: 42);
        // Practice, League and their balloons share the group Earn because SetInvisibleClosedView
        // dims them through that parent; whatever must not be dimmed has to stay outside it. Index
        // comes before Skip, so the remaining tiles keep the numbers 2 to 4 and land at 492, 738
        // and 984, in line after the two of Earn.
        return Page(
                "StoryEventTop",
                new MenuHeader(),
                logo.At(TopLeft, 0, 0, 546, 195),
                period.At(TopLeft, 0, 201, h: 42),
                standing,
                caution.At(BottomLeft, 12, 45, 672, 120),
                Stories.At(BottomRight, 0, 18, 522, 132),
                Foot(
                    Group("Earn", Practice.At(Left, 0, 0, 264, 132), League.At(Left, 246, 0, 264, 132), practiceBalloon, leagueBalloon)
                        .At(Left, w: 510),
                    Group(
                        "Buttons",
                        [.. buttons.Index().Skip(2).Select(static button => button.Item.At(Left, button.Index * 246, 0, 264, 132))]
                    ),
                    balloons[^1]
                ),
                ItemDialog
            )
            .OnPicture(background.Image!);
    }

    /// <summary>
    /// The reward icon and the trophy take the same place, as do the item name and the completion
    /// text. SetRewardEventNext shows one of each pair and hides the other, so a part added here
    /// must join one of the two states.
    /// </summary>
    SceneObject Standing() =>
        Panel(
            "Standing",
            Line("Title", Text($"{Key}_POSSESS_EVENT_STORY_POINT_TITLE"), Face.Tag, Tone.Muted).At(TopLeft, 39, 24, 300, 36),
            points.At(Left, 39, -12, 408, 102),
            Well(
                    "Reward",
                    Group("Icon", RewardItemIcon.At(Fill)).At(Left, 27, 0, 90, 114),
                    completeMark.At(Left, 24, 0, 96, 96),
                    rewardItemName.At(TopLeft, 147, 12, 522, 48),
                    rewardComplete.At(TopLeft, 147, 12, 522, 48),
                    nextReward.At(BottomLeft, 147, 6, 522, 60)
                )
                .At(TopRight, 21, 15, 690, 129),
            Well("Story", Icon("Book", "story").At(Left, 45, 0, 54, 54), nextStory.At(Left, 147, 0, 522, 60))
                .At(BottomRight, 21, 21, 690, 72)
        );

    /// <summary>
    /// The texts are written before this returns, while the task ends only when logo and background
    /// have loaded. With no Master the texts are still written, but no picture is requested.
    /// </summary>
    public Task Show(StoryEventTopModel model)
    {
        points.Text = Text($"{Key}_POSSESS_EVENT_PT", model.GetCurrentPoint().ToStringThousandSeparator());
        period.Text = Text($"{Key}_PERIOD_DESCRIPTION", model.StartAt, model.EndAt);
        nextStory.Show(model.GetNextStoryPoint());
        SetRewardEventNext(model.GetNextReward());
        SetInvisibleClosedView(model.IsHold);
        return model.Master == null
            ? Task.CompletedTask
            : Task.WhenAll(
                logo.LoadImage(AssetDataLoad.GetEventLogoImagePath(model.EventId)),
                background.LoadImage(AssetDataLoad.GetEventBackgroundImagePath(model.EventId))
            );
    }

    public void PlayEntrance()
    {
        Enter.In(logo.Object, 0.2f).Start();
        Enter.In(standing, 0.3f).Start();
    }

    void SetRewardEventNext(EventRewardRow? next)
    {
        // The goal shows the points still missing: a target of 500 with 320 reached gives 180.
        // When no reward is left it gets 0.
        nextReward.Show(next == null ? 0 : next.TargetPoint - next.NowPoint);
        RewardItemIcon.Object.IsActive = rewardItemName.Object.IsActive = next != null;
        completeMark.Object.IsActive = rewardComplete.Object.IsActive = next == null;
        if (next == null)
            return;
        // Only reached with a reward at hand; a name that the database does not find becomes an
        // empty text.
        RewardItemIcon.SetData(next.IconWithAmount);
        rewardItemName.Text = DatabaseManager.Instance.RewardName(next.Type, next.Id) ?? "";
    }

    /// <summary>After the event, practice and league are dimmed: they still open, but bring no points.</summary>
    void SetInvisibleClosedView(bool isHold)
    {
        // The suffix selects the texts for a closed event, so the practice key then ends in
        // _BUTTON_TEXT_CLOSE.
        string closed = isHold ? "" : "_CLOSE";
        practiceBalloon.Text = Text($"{Key}_PRACTICE_SPECIAL_BUTTON_TEXT{closed}");
        leagueBalloon.Text = Text($"{Key}_LEAGUE_SPECIAL_BUTTON_TEXT{closed}");
        caution.IsActive = !isHold;
        // The parent is the group Earn, so one CanvasGroup fades both tiles together with their
        // balloons.
        if (!isHold)
            Practice.Object.Parent!.Add(new CanvasGroup { Alpha = 0.6f });
    }
}
