using R3;

namespace QV.MatchBattleSelect;

/// <summary>An opponent selection: at the left a heading and the decks as pages, at the right the opponents.</summary>
public abstract class MatchBattleSelectViewBase : SceneView
{
    /// <summary>The size of an opponent's cell.</summary>
    protected static readonly Vector2 CellSize = new(852, 216);

    readonly ArrowSway sway = new();

    protected MatchBattleSelectViewBase(IReadOnlyList<TeamInfo> pages, Func<Cell<OpponentRow>> cell)
    {
        TeamInfoList = pages;
        SwipeController = new() { Content = Group("Pages").Rect, Setting = new(pages.Count, TeamInfo.Width) };
        DeckNumberToggles = [.. pages.Select(static (_, i) => Choice($"{i + 1}", $"{i + 1}"))];
        Opponents = List("Opponents", cell, CellSize, whenEmpty: Text("BATTLE_SELECT_EMPTY"));
    }

    public SwipeController SwipeController { get; }
    public IReadOnlyList<Toggle> DeckNumberToggles { get; }
    public ListView<OpponentRow> Opponents { get; }
    public QVButton LeftButton { get; } = Stepper("LeftArrow", "left");
    public QVButton RightButton { get; } = Stepper("RightArrow", "right");
    public QVButton FormationButton { get; } = Button("Formation", Text("TEAM_ORGANIZATION_BUTTON"), "deck");
    public PlayerWarningDialog WarningDialog { get; } = new();

    public Observable<Unit> AssistTaps => TeamInfoList.Select(static page => page.AssistIcon.OnClickAsObservable()).Merge();

    protected IReadOnlyList<TeamInfo> TeamInfoList { get; }

    /// <summary>The list of opponents with its caption.</summary>
    protected SceneObject NormalObject { get; } = Group("Normal");

    /// <summary>Fills the deck pages.</summary>
    public abstract void SetTeamInfo(AssistResponseVO? assist);

    /// <param name="heading">Stands above the decks, 852 x 174.</param>
    /// <param name="more">Further parts of the page. The foot is free from 426 on.</param>
    protected SceneObject SelectPage(string name, INode heading, params INode[] more)
    {
        NormalObject.AddChild(Band("Description", Text("BATTLE_SELECT_DESCRIPTION")).At(TopLeft, 6, 0, h: 54));
        NormalObject.AddChild(Opponents.At(Fill).Below(60));
        var pager = Group(
            "Pager",
            Across(0, [.. DeckNumberToggles.Select(static toggle => toggle.WithSize(114, 72))]).At(Center, 0, 0, 600, 72),
            sway.Around(LeftButton.At(Left, 42, 0, 78, 78), RightButton.At(Right, 42, 0, 78, 78))
        );
        // In a high window the board keeps its height, in the middle.
        var board = Group(
            "Board",
            heading.At(TopLeft, 9, 6, 852, 174),
            SwipeController.Around("Decks", TeamInfoList, TeamInfo.Height).At(TopLeft, 0, 189, TeamInfo.Width, TeamInfo.Height),
            pager.At(TopLeft, 0, 678, TeamInfo.Width, 78),
            NormalObject.At(Right, w: 906)
        );
        return Page(
            name,
            [new MenuHeader(), board.At(Center, h: 756), Foot(FormationButton.At(Left, 0, 0, 420, 105)), WarningDialog, .. more]
        );
    }

    /// <summary>Brings toggles and arrows in line with the page that shows.</summary>
    public void ShowPage(int page)
    {
        foreach (var (i, toggle) in DeckNumberToggles.Index())
            toggle.SetSilently(i + 1 == page);
        LeftButton.IsInteractable = page > 1;
        RightButton.IsInteractable = page < TeamInfoList.Count;
    }
}
