/*
 * Assembles the scout screen from its parts and offers the presenter a few operations on them.
 * CreateScoutList replaces the banners and resets the scroll position; MoveListBanner then moves
 * the list and updates the stepper buttons. SetupScoutDetail fills the detail panel and the
 * balances together, so that both match the selected scout. The banners list is shared by these
 * operations and is indexed by a banner's place in the scroll list.
 */
using Performances;
using R3;
using static QV.QVConstants.App.Scout;

namespace QV.Scout;

public sealed class ScoutTopView : SceneView
{
    const float BannerGap = 18;
    const float ListHeight = 640;

    public readonly ScoutTabView Tabs = new();
    public readonly ScoutCustomList Banners = Scroll(
        "Banners",
        new ScoutCustomList
        {
            Content = Group("Content").Rect,
            ElementSize = ScoutBanner.Natural.Y,
            Spacing = BannerGap,
        },
        hasBar: false
    );
    public readonly QVButton Up = Stepper("Up", "up");
    public readonly QVButton Down = Stepper("Down", "down");
    public readonly ScoutDetailPanel Detail = new();
    public readonly ScoutBalanceView Balances = new();
    public readonly ScoutDraw Draw = new();
    public readonly ScoutDetailDialog DetailDialog = new();
    public readonly ScoutHistoryDialog HistoryDialog = new();
    public readonly ScoutTopUIPerformer Performer = new();
    readonly NormalProvisionRateDialog normalRates = new();
    readonly StepUpProvisionRateDialog stepUpRates = new();
    /// <summary>
    /// Banners are replaced with each tab, but this subject stays. The presenter can subscribe once
    /// and still hear the banners made later.
    /// </summary>
    readonly Subject<ScoutBanner> bannerTaps = new();
    List<ScoutBanner> banners = [];

    public Observable<ScoutBanner> BannerTaps => bannerTaps;

    public bool Interactable
    {
        set => Tabs.Interactable = value;
    }

    protected override SceneObject Build()
    {
        // Hidden until MoveListBanner knows how many banners there are.
        Up.Object.IsActive = Down.Object.IsActive = false;
        var side = Group(
            "Side",
            Image("Shade", null, Tone.Ink.Fade(0.55f)).At(Fill),
            Image("Edge", null, Tone.Lemon).At(Right, w: 6),
            Tabs.At(Top, 0, 138, 534, 63),
            Group("List", Banners.At(Center, 0, -96, 558, ListHeight), Up.At(Center, 0, 272, 72, 72), Down.At(Center, 0, -464, 72, 72))
        );
        return Group(
                "ScoutTop",
                Detail,
                side.At(Left, w: 570),
                Balances.At(TopRight, 30, 24, 1100, 66),
                DialogLayer([DetailDialog, HistoryDialog, normalRates, stepUpRates, .. Draw.Dialogs])
            )
            .With(Performer);
    }

    public void ShowBalances() => Balances.Show(hasFriendPoints: false, hasMedals: true);

    /// <summary>
    /// A scout without steps has a MaxStepNum below 1 and gets the ordinary rate dialog.
    /// </summary>
    public ProvisionRateDialogBase RateDialogFor(ScoutObject scout) => scout.MasterInfo.MaxStepNum < 1 ? normalRates : stepUpRates;

    /// <summary>
    /// Gives null for an index outside the list, as with an empty tab; SelectBanner ignores null.
    /// </summary>
    public ScoutBanner? BannerAt(int index) => banners.ElementAtOrDefault(index);

    /// <summary>The list has room above and below its banners, so that each of them can rest in the middle.</summary>
    public void CreateScoutList(IReadOnlyList<ScoutObject> scouts)
    {
        // The pitch is 189 + 18 = 207 and the room above is (640 - 189) / 2 = 225.5, so banner 0
        // starts out centred. The pitch must equal the list's ElementSize + Spacing, or the
        // banners would come to rest off centre.
        float pitch = ScoutBanner.Natural.Y + BannerGap;
        float above = (ListHeight - ScoutBanner.Natural.Y) / 2;
        banners = [.. scouts.Select((scout, i) => new ScoutBanner(i, scout))];
        Banners.Content.Object.ReplaceChildren(
            banners.Select(banner => banner.At(Top, 0, above + banner.ListIndex * pitch, ScoutBanner.Natural.X, ScoutBanner.Natural.Y))
        );
        // Each subscription ends with its banner, so replaced banners leave none behind on the
        // lasting subject.
        foreach (var banner in banners)
            banner.OnClickBanner.Subscribe(bannerTaps.OnNext).RegisterTo(banner.Lifetime);
        // Three banners give 640 + 2 * 207 = 1054. That leaves 414 to scroll, exactly the offset
        // at which the last banner is centred.
        Banners.Content.Size = new(Banners.Rect.Width, ListHeight + (scouts.Count - 1) * pitch);
        Banners.InitializeScrollList(scouts.Count);
    }

    public void Mark(ScoutBanner selected) => banners.ForEach(banner => banner.SetSelected(banner == selected));

    public void MoveListBanner(int index)
    {
        // MoveTargetIndex sets NowIndex as the move starts, so the lines below already see the
        // target. An index outside the list moves nothing, which lets MoveList pass NowIndex - 1
        // or + 1 unchecked.
        Banners.MoveTargetIndex(index, ScoutCustomList.SnapSeconds);
        // With a single banner the list is at its top and bottom at once, and both steppers are
        // hidden.
        Up.Object.IsActive = Down.Object.IsActive = !(Banners.IsListTop && Banners.IsListBottom);
        Up.IsInteractable = !Banners.IsListTop;
        Down.IsInteractable = !Banners.IsListBottom;
    }

    public void SetupScoutDetail(ScoutObject scout, TabType tab)
    {
        Detail.InitializeScoutDetail(scout, ScoutTopModel.IsNeedRatioList(scout.MasterInfo));
        // The friend point tab shows friend points, the others medals and the shop button. No
        // ticket is passed, so its plate stays hidden.
        Balances.Show(hasFriendPoints: tab == TabType.Fp, hasMedals: tab != TabType.Fp);
    }
}
