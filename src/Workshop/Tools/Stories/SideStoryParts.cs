/*
 * Shows parts of event and chat stories on one page, with buttons to try those that react.
 * Initialize fills the condition rows and the logo column once and connects the buttons. The grid
 * of logos is different: Relabel refills it on each tap with cells from a pool. The reward model
 * lives as long as the scene and is released with it.
 */
using QV.Story;
using QV.StoryEvent;
using QV.StoryEventReward;

namespace QV.Tools;

public sealed class SideStoryPartsView : SceneView
{
    public readonly SceneObject Logos = Grid(4, new(420, 150), 18);
    public readonly SceneObject Column = EventLogoColumn.Create(new(420, 150), 54);
    public readonly QVButton Relabel = Button("Relabel", "ラベル切り替え");
    public readonly QVButton Countdown = Button("Countdown", "3秒カウント");
    public readonly QVButton Key = Button("Key", "キーの確認");
    public readonly QVButton Standing = Button("Standing", "チームの成績");
    public readonly ListView<StoryPassChatReleaseDialogCellData> Conditions = List(
        "Conditions",
        static () => new StoryPassChatReleaseDialogCell(),
        new(1260, 105)
    );

    protected override SceneObject Build() =>
        Page(
            "SideStoryParts",
            Logos.At(Top, 0, 54, h: 150),
            Conditions.At(TopLeft, 0, 222, 1314, 420),
            Column.At(TopRight, 0, 270, 420, 486),
            Foot(
                Relabel.At(Left, 0, 0, 420, 96),
                Countdown.At(Left, 438, 0, 420, 96),
                Key.At(Left, 876, 0, 420, 96),
                Standing.At(Left, 1314, 0, 420, 96)
            )
        );
}

/// <summary>
/// Shows the parts of event and chat stories that no screen uses: reused logos, a full column of logos, rows with conditions, the countdown
/// and state of the rewards, and the check for a release item.
/// </summary>
public sealed class SideStoryParts(SideStoryPartsView view) : MenuSceneBase
{
    readonly EventLogoPool pool = new(view.Logos);
    /// <summary>
    /// Sample values, apart from the name and league points of the user. Without a user these are
    /// an empty name and 0.
    /// </summary>
    readonly StoryEventRewardModel rewards = new(0)
    {
        TeamName = ProxyBase.User?.Name ?? "",
        OverallValue = 12_345,
        NowLeaguePoint = ProxyBase.User?.LeaguePoint ?? 0,
        NextLeaguePoint = 1_000,
    };
    List<EventLogoSlideCell> logos = [];
    bool isViewStatus;

    protected override Task Initialize()
    {
        string[] conditions = [Text("STORY_PASSCHAT_RELEASE_ALL_MENBER_AVERAGE", 3.5), Text("STORY_PASSCHAT_RELEASE_USERBIRTHDAY")];
        view.Conditions.Show(conditions.Select(static text => new StoryPassChatReleaseDialogCellData(text)));
        // One logo for each row of the event table, so the column's length follows the data.
        view.Column.ReplaceChildren(
            DatabaseManager.Instance.EventMasterTable.Rows.Select(static row => new EventLogoSlideCell(
                new(row.Id, AssetDataLoad.GetEventCloseImagePath(row.Id), null)
            ))
        );
        OnTap(view.Countdown, () => rewards.SetCountdownTimer(3));
        // The tap only starts the countdown. The message comes from this subscription when the
        // model reports the end.
        On(rewards.EndCountDownObservable, static () => Toasts.Show("カウントが終わりました"));
        Lifetime.Register(rewards.Release);
        OnTap(view.Key, static () => Toasts.Show(StoryEventEpisodeModel.IsHasReleaseItem ? "キーを持っています" : "キーがありません"));
        OnTap(
            view.Standing,
            () => Toasts.Show($"{rewards.TeamName} {rewards.OverallValue:N0} {rewards.NowLeaguePoint}/{rewards.NextLeaguePoint} Pt")
        );
        OnTap(view.Relabel, Relabel);
        // Fills the grid for the first time. The flag starts false and is flipped first, so the
        // page opens with the status shown and the first tap hides it.
        Relabel();
        return Task.CompletedTask;
    }

    void Relabel()
    {
        isViewStatus = !isViewStatus;
        // The old cells go back before new ones are rented, so that the pool can hand them out
        // again. On the first call the list is empty.
        logos.ForEach(pool.Return);
        logos = [.. EventLogoObjectPoolController.GetCellDataList(isViewStatus).Select(pool.Rent)];
    }
}
