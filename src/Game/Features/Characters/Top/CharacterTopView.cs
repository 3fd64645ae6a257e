/*
 * Arranges the menu tiles on two shelves, with the character and his speech dialog beside them and
 * a club room behind. The tiles are made from CharacterTopModel.Entries when the view is
 * constructed, and CharacterTopPresenter gives them their actions, the character and the state of
 * the badge.
 */
using QV.Anim2D;

namespace QV.Chara;

public sealed class CharacterTopView : SceneView
{
    /// <summary>
    /// Entries 0 to 3 go to the Cards shelf and all later ones to the Team shelf, so inserting an
    /// entry among the first four pushes the fourth over to Team.
    /// </summary>
    const int InARow = 4;

    /// <summary>In the order of <see cref="CharacterTopModel.Entries"/>.</summary>
    public readonly IReadOnlyList<QVButton> NextSceneButtons =
    [
        .. CharacterTopModel.Entries.Select(static entry =>
            Tile($"{entry.Type}", entry.Icon, Text(entry.TextKey), entry.Type == CharacterTopSceneType.TeamFormation ? Kind.Go : Kind.Plain)
        ),
    ];
    public readonly Anim2DCharacterController Figure = new() { LooksAtPointer = true };
    public readonly CharaSpeechDialogView SerifView = new();
    readonly TextPlate newBadge = New();

    protected override SceneObject Build()
    {
        // The badge hangs on whichever tile comes first, so the card list has to remain entry 0.
        NextSceneButtons[0].Object.AddChild(newBadge.At(TopRight, 0, -15));
        var page = Page(
            "CharacterTop",
            Shelf("Cards", "PLAYER_TOP_CARDS", NextSceneButtons.Take(InARow)).At(Left, 0, 210, 1170, 270),
            Shelf("Team", "PLAYER_TOP_TEAM", NextSceneButtons.Skip(InARow)).At(Left, 0, -108, 1170, 270),
            Figure.StandAt(1200),
            SerifView.At(BottomLeft, 390, -144, 801, 192)
        );
        // One step above the figures, so that the dialog is drawn over the character where they
        // overlap.
        SerifView.Object.Add(new Canvas { Order = CanvasOrder.Figures + 1 });
        var room = Image("Room", AssetDataLoad.GetCardAnim2DBackgroundImagePath("clubroom")).At(Center, 0, 0, 1920, 1080);
        return page.AddChild(Group("Backdrop", room).With(new OutCanvasScaler()), 1);
    }

    static SceneObject Shelf(string name, string titleKey, IEnumerable<QVButton> buttons) =>
        Ground(
            name,
            Parts.Panel(32, 2),
            Tone.Mist.Fade(0.88f),
            Band("Title", Text(titleKey)).At(TopLeft, -18, -24, h: 60),
            Across(-18, [.. buttons.Select(static button => button.WithSize(294, 180))]).At(Fill).Below(30)
        );

    public void SetNewBadge(bool isShown) => newBadge.Object.IsActive = isShown;
}
