/*
 * Collects widgets of story menus on one page, where each can be tried with sample data. The view
 * builds them, including a pair of panels that switch between menus and episodes by themselves.
 * StoryMenuParts then supplies the data and connects the buttons. Both list buttons use the same
 * Conditions dialog, with a different title and lines.
 */
using Performances;
using QV.Story;

namespace QV.Tools;

public sealed class StoryMenuPartsView : SceneView
{
    public readonly StoryPointPerformer Points = new();
    public readonly CharaStoryReleaseDialog Conditions = new();
    public readonly QVButton Collect = Button("Collect", "ポイントを受け取る");
    public readonly QVButton ShowConditions = Button("Conditions", "解放条件の一覧");
    public readonly QVButton ShowPairs = Button("Pairs", "クロスの一覧");
    public readonly ListView<StorySectionCellBaseData> Locked = List<StorySectionCellBaseData>(
        "Locked",
        static () => new StorySectionCellBase(),
        StorySectionCellBase.Size
    );
    public readonly ListView<StoryMenuSelectBtnData> Menu = List("Menu", static () => new StoryMenuSelectBtn(), new(300, 198), columns: 2);

    protected override SceneObject Build()
    {
        // Both choices carry the text "Episodes", which is also the name of the panel below.
        // Change the three together.
        var menus = Panel(
            "Menus",
            Down(
                    18,
                    Button("Chapter", "章").With(new ChapterChoice("Episodes")).WithSize(360, 84),
                    Button("Event", "イベント").With(new EventChoice("Episodes")).WithSize(360, 84)
                )
                .Aligned(0.5f)
        );
        // The two episodes differ in isView, so that the readable and the locked look can be
        // compared side by side.
        var episodes = Panel(
            "Episodes",
            Down(
                    18,
                    new EpisodeChoice("読める話", 0, isView: true, static () => Toasts.Show("読みます")).WithSize(720, 108),
                    new EpisodeChoice("まだ読めない話", 300, isView: false, static () => Toasts.Show("読みます")).WithSize(720, 108),
                    Button("BackView", "もどる").With(new StoryBackButton()).WithSize(360, 84)
                )
                .Aligned(0.5f)
        );
        // Placed here because the scale is set on its Rect, so the page below takes the list as it
        // is. The area of 1224 by 168 appears as about 881 by 121.
        Locked.At(TopRight, 0, 270, 1224, 168).Rect.LocalScale = new(0.72f, 0.72f, 1);
        return Page(
            "StoryMenuParts",
            Group("Stack", menus, episodes).With(new StoryTransition(menus, episodes)).At(TopLeft, 0, 0, 840, 450),
            Menu.At(TopRight, 0, 0, 690, 240),
            Locked,
            Well("Fitted", Image("Mascot", Parts.Mascot()).At(Center, 0, 0, 90, 120).With(new ContentItemFitter()))
                .At(BottomLeft, 0, 0, 840, 270),
            Points.At(BottomRight, 60, 60, 600, 240),
            Foot(ShowConditions.At(Left, 0, 0, 390, 90), ShowPairs.At(Left, 396, 0, 366, 90), Collect.At(Right, 0, 0, 480, 90)),
            Conditions
        );
    }
}

/// <summary>Shows the widgets of story menus that no screen of the game uses, and the collection of story points.</summary>
public sealed class StoryMenuParts(StoryMenuPartsView view) : ToolScene("ストーリーメニューの部品")
{
    protected override Task Initialize()
    {
        int[] schools = [1, 2, 3];
        // Each school gets its logo and five points times its id: +5, +10 and +15 Pt.
        view.Points.Initilaize([.. schools.Select(static id => (AssetDataLoad.GetCommonTeamlogoMediumImagePath(id), $"+{id * 5} Pt"))]);
        view.Menu.Show(
            schools[..2]
                .Select(static id => new StoryMenuSelectBtnData(AssetDataLoad.GetAdvStoryTopImagePath(id), () => Toasts.Show($"{id}")))
        );
        OnTap(view.Collect, Collect);
        On(view.Points.OnComplete, static () => Toasts.Show("すべて受け取りました"));
        OnTap(view.ShowConditions, () => view.Conditions.Tell("解放条件", ["信頼度を上げる", "前の話を読む"], Lifetime));
        // Takes the first episode row, if there is one, and turns it into a locked row. Without
        // episodes the list stays empty.
        view.Locked.Show(
            StoryOtherEpisodeModel
                .CreateSelectViewCellDataList(new(1, 1, 1))
                .Take(1)
                .Select(static row => StoryOtherEpisodeModel.Locked(row, 300))
        );
        OnTap(view.ShowPairs, ShowPairs);
        return base.Initialize();
    }

    /// <summary>
    /// The lines are built at each tap from the character combinations, and the button's own text
    /// serves as the title.
    /// </summary>
    Task ShowPairs() =>
        view.Conditions.Tell(
            view.ShowPairs.Text,
            [
                .. StoryCrossEpisodeModel
                    .CreateSelectCharaCombinationMasters(1)
                    .Select(static entry => $"選手 {entry.CharacterId}：ストーリー {entry.Episode.Id}"),
            ],
            Lifetime
        );

    void Collect()
    {
        // Disabled until the run calls back, so a second tap can't start another collection over
        // the first. The message about the end comes separately, from OnComplete.
        view.Collect.IsInteractable = false;
        view.Points.Run(() => view.Collect.IsInteractable = true);
    }
}
