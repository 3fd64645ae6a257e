/*
 * Lays out the event vote page and reports which target was tapped. Build sets up the fixed parts
 * and the dialogs, Initialize fills in the texts and loads the two pictures, and UpdateStatus
 * makes the tiles for the current phase. PlayEnterAnimation works on the tiles of the latest
 * UpdateStatus, so it has to come after it. Taps on the tiles run through one subject that
 * outlives them.
 */
using QV.Loading;
using QV.Story;
using R3;

namespace QV.EventVote;

public sealed class EventVoteView : SceneView, IQVSceneShortLoading
{
    public readonly QVButton PersonalAchivementButton = Button(
        "PersonalRewards",
        Text("EVENT_VOTE_PERSONAL_ACHIVEMENT_DIALOG_TITLE"),
        "present"
    );
    public readonly QVButton AchivementButton = Button("Missions", Text("EVENT_VOTE_MISSION_BUTTON"), "mission");
    public readonly QVButton OfficialButton = Button("Official", Text("EVENT_VOTE_OFFICIAL_BUTTON"), "share");

    /// <summary>Hidden: the vote has neither a bonus nor a shop of its own.</summary>
    public readonly QVButton BonusButton = Round("Bonus", "star");
    public readonly QVButton ShopButton = Round("Shop", "shop");
    public readonly EventVoteSelectDialog SelectDialog = new();
    public readonly EventVoteConfirmDialog ConfirmDialog = new();
    public readonly EventVotePersonalAchivementListDialog RewardListDialog = new();
    public readonly GetPresentListDialog PresentDialog = new();

    readonly ImageLoader background = Picture("Background");
    readonly ImageLoader logo = Picture("Logo");
    readonly Label period = Line("Period", "", Face.Small, Tone.Coral, TextAlign.Right);
    readonly Label personalPoint = Line("PersonalPoint", "", Face.Hero, Tone.Lemon, TextAlign.Center);
    readonly Label description = Label(
        "Description",
        Text("EVENT_VOTE_DESCRIPTION"),
        Face.Body,
        align: TextAlign.Left,
        fit: TextFit.Shrink
    );
    /// <summary>
    /// Kept as a field because UpdateStatus swaps the tiles inside it while the rest of the page
    /// stays.
    /// </summary>
    readonly SceneObject layout = Across(21);
    readonly SceneObject aggregatedMask = Ground(
        "AggregatedMask",
        Parts.Panel(32, 0),
        Tone.Ink.Fade(0.78f),
        Label("Text", Text("EVENT_VOTE_AGGREGATED_TEXT"), Face.Hero, Tone.Paper, TextAlign.Center).At(Fill)
    );
    /// <summary>
    /// Passes on taps only to those who have already subscribed; nothing is kept for later. Since
    /// it belongs to the view and not to a tile, subscribers need not bind again when the tiles are
    /// replaced.
    /// </summary>
    readonly Subject<int> selections = new();
    /// <summary>
    /// Empty until the first UpdateStatus, so PlayEnterAnimation before that does nothing.
    /// </summary>
    EventVoteTarget[] tiles = [];

    public ILoadingEventTarget? LoadingGauge { get; set; }

    /// <summary>The ids of the targets that are tapped.</summary>
    public Observable<int> VoteOnClickAsObservable => selections;

    protected override SceneObject Build()
    {
        // The mask starts hidden and is switched by UpdateStatus alone; the bonus and shop buttons
        // are switched off here.
        aggregatedMask.IsActive = BonusButton.Object.IsActive = ShopButton.Object.IsActive = false;
        return Page(
                "EventVote",
                StoryFrames.Framed("Banner", logo).At(TopLeft, 0, 0, 455, 174),
                Panel(
                        "About",
                        Line("Title", Text("EVENT_VOTE_TITLE"), Face.Title, Tone.Deep).At(TopLeft, 33, 12, 360, 60),
                        period.At(TopRight, 33, 21, 450, 42),
                        description.At(BottomLeft, 33, 15, 840, 84)
                    )
                    .At(TopLeft, 476, 0, 943, 174),
                Ground(
                        "Total",
                        Parts.Panel(),
                        Tone.Ink,
                        Line("Title", Text("EVENT_VOTE_PERSONAL_POINT"), Face.Body, Tone.Paper, TextAlign.Center).At(Top, 0, 21, 300, 42),
                        personalPoint.At(Bottom, 0, 21, 300, 84)
                    )
                    .At(TopRight, 0, 0, 360, 174),
                Group("Targets", Group("VoteTargets", layout, aggregatedMask.At(Fill, -9, -9)).At(Center, 0, 0, PageWidth, 552)).Below(198),
                Foot(
                    Across(
                            12,
                            PersonalAchivementButton.WithSize(360, 102),
                            AchivementButton.WithSize(498, 102),
                            OfficialButton.WithSize(360, 102),
                            BonusButton.WithSize(102, 102),
                            ShopButton.WithSize(102, 102)
                        )
                        .Aligned(0)
                ),
                SelectDialog,
                ConfirmDialog,
                RewardListDialog,
                PresentDialog
            )
            .OnPicture(background.Image!);
    }

    /// <summary>
    /// Texts and points are set at once, and the returned task ends when both the background and
    /// the logo have finished loading. It makes no tiles; those need UpdateStatus. A date that
    /// cannot be formatted, giving null, leaves an empty term in the period text.
    /// </summary>
    public Task Initialize(EventVoteModel model)
    {
        period.Text = Text("EVENT_VOTE_TERM", DateTimeUtility.TimeStringParseToFormatJapanese(model.EventData.AggregatedAt) ?? "");
        OfficialButton.Object.IsActive = EventVoteModel.OfficialURL != "";
        SetPersonalPoint(model.TotalVotePoint);
        return Task.WhenAll(
            background.LoadImage(AssetDataLoad.GetEventBackgroundImagePath(model.EventId)),
            logo.LoadImage(AssetDataLoad.GetEventLogoImagePath(model.EventId))
        );
    }

    public void UpdateStatus(EventVoteModel model, EventPhase status)
    {
        // The mask lies over the tiles only in the Counting phase, and goes again with the next
        // call for another phase.
        aggregatedMask.IsActive = status == EventPhase.Counting;
        // A tile takes its phase and data when it is constructed, so a change of either needs new
        // tiles rather than an update of the old ones.
        tiles = [.. model.TargetList.Select(target => new EventVoteTarget(model, status, target).WithSize(342, 552))];
        layout.ReplaceChildren(tiles);
        // The loop variable is a new one in each round, so every handler keeps its own tile and
        // sends that tile's id.
        foreach (var tile in tiles)
            OnTap(tile.SelectButton, () => selections.OnNext(tile.TargetId));
    }

    public void SetPersonalPoint(int point) => personalPoint.Text = point.ToStringThousandSeparator();

    /// <summary>
    /// Each tile decides for itself whether its stamp is owed. Until this is called, such a tile
    /// shows the goal text without its stamp.
    /// </summary>
    public void PlayEnterAnimation()
    {
        foreach (var tile in tiles)
            tile.PlayAnimation();
    }
}
