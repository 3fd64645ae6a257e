/*
 * Shows the panel in which the player picks a costume for a character. The presenter fills the
 * list, listens to the buttons, and calls PlayShowAnimation before and PlayHideAnimation after the
 * choice. Both move the same CanvasGroup between alpha 0 and 1, while the object's active flag
 * serves as IsShown.
 */
namespace QV.Home;

/// <summary>
/// IsWear follows the current selection, so a costume that is only being tried on carries the mark
/// before it is saved.
/// </summary>
public sealed record HomeCostumeRow(CostumeAnim2dMaster Costume, bool IsWear);

/// <summary>The costumes of the character in focus, beside him.</summary>
public sealed class HomeAnim2dCostumeChangeView : SceneView
{
    const float ShowAndHideAnimationDuration = 0.7f;
    readonly CanvasGroup group = new() { Alpha = 0 };

    public readonly ListView<HomeCostumeRow> Costumes = List(
        "Costumes",
        static () => new CostumeCell(),
        new(468, 150),
        whenEmpty: Text("HOME_COSTUME_EMPTY")
    );
    public readonly QVButton Done = Button("Done", Text("DIALOG_SETTING"), kind: Kind.Go);
    public readonly QVButton Back = Button("CostumeBack", Text("DIALOG_CANCEL"));

    public bool IsShown => Object.IsActive;

    protected override SceneObject Build()
    {
        var panel = Panel(
            "CostumePanel",
            Band("Title", Text("HOME_COSTUME")).At(TopLeft, -18, -30, h: 60),
            Costumes.At(Fill, 24, 0),
            Back.At(BottomLeft, 30, 30, 240, 90),
            Done.At(BottomRight, 30, 30, 240, 90)
        );
        Costumes.Rect.Insets = (30, 138, 18, 54);
        panel.IsActive = false;
        return panel.At(Right, 48, 0, 564, 720).With(group);
    }

    public void PlayShowAnimation()
    {
        // Active and tappable at once; the fade is not awaited, so the buttons work while it still
        // runs.
        Object.IsActive = group.TakesHits = true;
        group.FadeTo(1, ShowAndHideAnimationDuration).Start();
    }

    public async Task PlayHideAnimation()
    {
        // Taps are refused first, so none lands during the 0.7 seconds of fading. The panel is
        // switched off only afterwards, and IsShown stays true until then.
        group.TakesHits = false;
        await group.FadeTo(0, ShowAndHideAnimationDuration).Play(Lifetime);
        Object.IsActive = false;
    }

    sealed class CostumeCell : Cell<HomeCostumeRow>
    {
        readonly CostumeIconView icon = new();
        readonly Label title = Label("Name", "", Face.Lead, fit: TextFit.Shrink);
        readonly QVButton pick = Area("Pick");

        public override QVButton MainButton => pick;

        protected override SceneObject Build() =>
            Well("Costume", icon.At(Left, 15, 0, 126, 126), title.At(Right, 15, 0, 294, 126), pick.At(Fill));

        protected override void Show(HomeCostumeRow row)
        {
            icon.InitializeView(row.Costume.Id, CostumeIconType.CostumeAnim2D).Forget();
            icon.SetWareIconActive(row.IsWear);
            // The icon's own button is off, as pick covers the whole cell and takes the tap.
            icon.SetButtonActive(false);
            title.Text = row.Costume.Name;
        }
    }
}
