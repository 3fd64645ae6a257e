/*
 * Lays out the hub screen and turns the model into texts and visibility. Build runs first and
 * keeps the objects that later calls switch on and off. Show then fills the whole screen from the
 * model and ends in ShowMatchPanel, which the presenter also calls alone on each frame while a
 * star player stays. The public buttons, loaders and dialogs are wired and driven by the
 * presenter. SetTutorialEndActive opens and closes the panel that points at the help button.
 */
using QV.Common.ResIcon;

namespace QV.EventDoublesTop;

public sealed class EventDoublesTopView : SceneView
{
    /// <summary>
    /// The common start of the text keys: Caption("RANK") reads EVENT_DOUBLES_TOP_INFO_RANK_TITLE.
    /// </summary>
    const string Info = "EVENT_DOUBLES_TOP_INFO";

    public readonly QVButton MatchNormalButton = Button("MatchNormal", Text("EVENT_DOUBLES_TOP_MATCH"), "ball", Kind.Go, 60);
    public readonly QVButton MatchStarButton = Button("MatchStar", Text("EVENT_DOUBLES_TOP_MATCH_STAR"), "star", Kind.Go, 51);
    public readonly QVButton RankingButton = Tile("Ranking", "trophy", Text("EVENT_DOUBLES_TOP_RANKING"));
    public readonly QVButton RewardButton = Tile("Reward", "present", Text("EVENT_DOUBLES_TOP_REWARD"));
    public readonly QVButton ExchangeButton = Tile("Exchange", "swap", Text("EVENT_DOUBLES_TOP_EXCHANGE"));
    public readonly QVButton AchievementButton = Tile("Achievement", "mission", Text("MATCH_TOP_MISSION"));
    public readonly QVButton PasschatButton = Tile("Stories", "story", Text("EVENT_DOUBLES_TOP_STORY"));
    public readonly QVButton TutorialEndButton = Area("TutorialEnd");
    public readonly QVButton TutorialEndClose = Round("TutorialEndClose", "close");
    public readonly BadgeView MissionBadge = Badge("MissionBadge");
    public readonly RewardResIcon RewardIcon = new();
    public readonly ImageLoader BgLoader = Picture("Background");
    public readonly ImageLoader LogoLoader = Picture("Logo");
    public readonly EventDoublesStart2On2Performer Opening = new();
    public readonly PracticeItemDetailDialog ItemDialog = new();

    readonly Label eventScoreText = Line("Score", "", Face.Count, Tone.Deep, TextAlign.Right);
    readonly Label scoreRateText = Line("Rate", "", Face.Title, align: TextAlign.Right);
    readonly Label rankingText = Line("Place", "", Face.Title, align: TextAlign.Right);
    readonly Label nextRewardPointText = Line("NextPoint", "", Face.Title, Tone.Coral, TextAlign.Right);
    readonly TextPlate eventTermText = Tag("Term", "", Tone.Ink);
    readonly TextPlate starplayerTimeText = Tag("StarTime", "", Tone.Coral);
    readonly TextPlate nextRewardFinishText = Tag(
        "AllReached",
        Text(QVConstants.EventDoubles.Top.TEXT_KEY_VOTE_DIALOG_REWARD_COMPLETE),
        Tone.Good
    );
    readonly Replica litHelp = Make("LitHelp", new Replica());
    readonly TutorialMessage tutorialEndMessage = new();
    /// <summary>
    /// These objects are null until Build has run, so Show, PlayEntrance and SetTutorialEndActive
    /// may only be called after it.
    /// </summary>
    SceneObject rankingObject = null!;
    SceneObject matchStarObject = null!;
    SceneObject matchFinishedObject = null!;
    SceneObject tutorialEndObject = null!;
    SceneObject tutorialHelp = null!;
    SceneObject column = null!;
    /// <summary>
    /// Minutes run from 0 to 59 here, so -1 matches none of them and the first ShowMatchPanel
    /// always writes the text.
    /// </summary>
    int shownMinutes = -1;

    static string Invalid => Text($"{Info}_INVALID_VALUE");

    static Label Caption(string name) => Line("Title", Text($"{Info}_{name}_TITLE"), Face.Tag, Tone.Muted);

    protected override SceneObject Build()
    {
        // Negative offsets let the balloon and the time plate stand out over the button's upper
        // edge. As they share its group, they vanish together with it.
        matchStarObject = Group(
            "Star",
            MatchStarButton.At(Fill),
            Image("Balloon", AssetDataLoad.GetEventDoublesBalloonStarplayerImagePath()).At(TopLeft, 24, -54, 300, 96),
            starplayerTimeText.At(TopRight, 12, -24, h: 51)
        );
        matchFinishedObject = Ground(
            "Finished",
            Parts.Glass,
            Color.White,
            Line("Text", Text("EVENT_DOUBLES_TOP_FINISHED"), Face.Title, Tone.Paper, TextAlign.Center).At(Fill, 48)
        );
        // The normal button, the star group and the finished plate fill the same place;
        // ShowMatchPanel keeps exactly one of them active.
        column = Group(
            "Column",
            Standing().At(Top, 0, 51, h: 456),
            eventTermText.At(TopRight, 18, -6, h: 48),
            Group("Match", MatchNormalButton.At(Fill), matchStarObject, matchFinishedObject).At(Bottom, 0, 6, h: 174)
        );
        QVButton[] buttons = [RankingButton, RewardButton, ExchangeButton, AchievementButton, PasschatButton];
        // Tiles are 264 wide but set 246 apart, so neighbours overlap by 18. The badge belongs to
        // the mission tile, the fourth: it spans 738 to 1002, and 954 lies near its right end.
        // Moving that tile in the array means moving the badge too.
        var foot = Foot([
            .. buttons.Select(static (button, i) => button.At(Left, i * 246, 0, 264, 132)),
            MissionBadge.At(TopLeft, 954, -3),
        ]);
        var page = Page(
                "EventDoublesTop",
                new MenuHeader(),
                LogoLoader.At(BottomLeft, 60, -6, 840, 300),
                column.At(Right, 0, 0, 750, 756),
                foot,
                ItemDialog
            )
            .OnPicture(BgLoader.Image!);
        page.AddChild(TutorialEnd());
        page.AddChild(Opening.At(Fill));
        return page;
    }

    SceneObject Standing()
    {
        // Kept in a field because Show hides it, along with the ranking button, for events without
        // a ranking.
        rankingObject = Well("Rank", Caption("RANK").At(TopLeft, 21, 9, 180, 36), rankingText.At(BottomRight, 21, 6, 294, 60));
        return Panel(
            "Standing",
            Caption("SCORE").At(TopLeft, 39, 24, 240, 36),
            eventScoreText.At(TopRight, 39, 33, 600, 102),
            Well("Rating", Caption("RATE").At(TopLeft, 21, 9, 180, 36), scoreRateText.At(BottomRight, 21, 6, 294, 60))
                .At(TopLeft, 30, 150, 339, 108),
            rankingObject.At(TopRight, 30, 150, 339, 108),
            Well(
                    "Next",
                    Group("Icon", RewardIcon.At(Fill)).At(Left, 24, 0, 108, 135),
                    Caption("NEXT").At(TopLeft, 159, 21, 240, 36),
                    nextRewardPointText.At(BottomRight, 21, 18, 450, 60),
                    nextRewardFinishText.At(BottomLeft, 156, 24, h: 48)
                )
                .At(Bottom, 0, 27, 690, 156)
        );
    }

    SceneObject TutorialEnd()
    {
        // Ring, arrow, message and close button are placed around the centre of this one small
        // group, so moving the group to the help button's position moves them all.
        tutorialHelp = Group(
            "HelpPointer",
            Image("Ring", Parts.Ring, Tone.Lemon).At(Center, -30, 0, 93, 93),
            Icon("Arrow", "up", Tone.Lemon, Tone.Lemon).At(Center, -30, -102, 78, 78),
            tutorialEndMessage.At(Center),
            TutorialEndClose.At(Center, 747, -189, 60, 60)
        );
        // The order matters: the veil lies lowest, the lit help button above it, then the area
        // that takes a tap anywhere, and last the pointer group, so its close button is not
        // covered by that area.
        tutorialEndObject = Group(
                "TutorialEndPanel",
                Image("Veil", Parts.Bar, Tone.Veil).At(Fill, -12, -12),
                litHelp.At(Fill),
                TutorialEndButton.At(Fill),
                tutorialHelp.At(Center, 0, 0, 1, 1)
            )
            .With(new Canvas { Order = CanvasOrder.Panels });
        tutorialEndObject.IsActive = false;
        return tutorialEndObject;
    }

    public void Show(EventDoublesTopModel model)
    {
        rankingObject.IsActive = RankingButton.Object.IsActive = model.IsShowRanking;
        eventTermText.Text = model.EventEndPeriod is { } end ? Text("EVENT_DOUBLES_TOP_TERM", end) : Invalid;
        eventScoreText.Text = Text($"{Info}_SCORE_VALUE", model.EventScore);
        // The rate is stored in hundredths, so 1234 is shown as 12.34. While results are being
        // counted, or for a negative rate, the placeholder stands instead.
        scoreRateText.Text = model.IsAggregating || model.EventRate < 0 ? Invalid : Text($"{Info}_RATE_VALUE", model.EventRate / 100.0);
        // Aggregating is tested first, so a rank that is already known stays hidden until the
        // counting is over.
        rankingText.Text =
            model.IsAggregating ? Text("EVENT_DOUBLES_TOP_AGGREGATING")
            : model.EventRanking < 1 ? Invalid
            : Text($"{Info}_RANK_VALUE", model.EventRanking);
        // With 700 points and the next reward at 1000 this shows 300. The model's -1 gives the
        // placeholder and turns on the plate for all rewards reached. An event that ended with
        // rewards still open shows the placeholder without the plate.
        nextRewardPointText.Text =
            model.IsFinished || model.NextRewardPoint < 0 ? Invalid : Text($"{Info}_NEXT_VALUE", model.NextRewardPoint);
        nextRewardFinishText.Object.IsActive = model.NextRewardPoint < 0;
        RewardIcon.Object.IsActive = model.RewardData != null;
        RewardIcon.SetData(model.RewardData);
        ShowMatchPanel(model);
    }

    public void ShowMatchPanel(EventDoublesTopModel model)
    {
        // The three conditions exclude each other: finished wins, then the star player, then the
        // normal button.
        matchFinishedObject.IsActive = model.IsFinished;
        matchStarObject.IsActive = !model.IsFinished && model.IsStarPlayer;
        MatchNormalButton.Object.IsActive = !model.IsFinished && !model.IsStarPlayer;
        // Whole minutes, rounded down: 330 seconds show 5, and 59 seconds show 0 although the star
        // is still there.
        int minutes = TimeSpan.FromSeconds(model.StarPlayerRemainTime).Minutes;
        // This runs on every frame while the star stays, so the text is built again only when the
        // minute changes.
        if (minutes != shownMinutes)
            starplayerTimeText.Text = Text($"{Info}_STAR_REMAIN", shownMinutes = minutes);
    }

    public Task PlayEntrance() => Enter.Rows([LogoLoader.Object, column], Lifetime, gap: 0.12f);

    /// <summary>The last words of the first help, which point at the help button.</summary>
    public void SetTutorialEndActive(bool isActive, Vector3 helpPosition, SceneObject helpButton)
    {
        tutorialEndObject.IsActive = isActive;
        tutorialHelp.Transform.Position = helpPosition;
        litHelp.Show([new(helpButton)]);
        // Closing ends here; the message is started only when the panel opens.
        if (!isActive)
            return;
        tutorialEndMessage.Show(Text(QVConstants.EventDoubles.Top.EVENT_DOUBLES_TOP_TUTORIAL_END), new(270, -246), Vector2.Zero, 0.3f);
        tutorialEndMessage.ShowsMore = true;
    }
}
