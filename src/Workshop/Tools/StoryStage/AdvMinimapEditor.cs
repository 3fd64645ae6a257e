/*
 * Moves a minimap layout from the writers' table to the screen and back. Initialize gives each
 * player and the ball a Hand for dragging, Load lays the table's values over the loaded asset, and
 * Save writes the map's state to the table. The field chosen links pointer and panel: Choose sets
 * it, Change edits its data and Frame shows its position. Edits live in the map's actors until
 * Save, and a completed Load replaces them with the table's values.
 */
using QV.ADV;
using QV.Contracts;

namespace QV.Tools;

/// <summary>The minimap of the stories, and the settings of the player who was touched last.</summary>
public sealed class AdvMinimapEditorView : SceneView
{
    public readonly AdvMinimap Map = new();
    public readonly DropDown Sets = DropDown("Sets");
    public readonly DropDown Arrow = DropDown("Arrow", MinimapRows.Arrows);
    public readonly Toggle Shown = Switch("Shown");
    public readonly Label Chosen = Line("Chosen", "", Face.Title);
    public readonly Label Place = Line("Place", "", Face.Lead);
    public readonly QVButton Save = Button("Save", "保存", "check", Kind.Go);
    public readonly QVButton Reset = Button("Reset", "もどす", "refresh");

    protected override SceneObject Build() =>
        Page(
            "AdvMinimapEditor",
            Group("Room", Map).At(Left, 0, 0, 1200, 680),
            Panel(
                    "Panel",
                    Sets.At(Top, 0, 36, 480, 72),
                    Chosen.At(Top, 0, 144, 480, 60),
                    Place.At(Top, 0, 204, 480, 48),
                    Label("ArrowName", "矢印", Face.Lead).At(TopLeft, 36, 282, 120, 66),
                    Arrow.At(TopRight, 36, 282, 330, 66),
                    Label("ShownName", "はじめから出す", Face.Lead).At(TopLeft, 36, 366, 300, 66),
                    Shown.At(TopRight, 36, 369),
                    Across(18, Save.WithSize(231, 84), Reset.WithSize(231, 84)).At(Bottom, 0, 30, 480, 84)
                )
                .At(Right, 0, 0, 552, 680)
        );
}

/// <summary>For writers: moves the players and the ball on the minimap, and saves the positions in the writers' table.</summary>
public sealed class AdvMinimapEditor(AdvMinimapEditorView view) : ToolScene("ミニマップ")
{
    MinimapRows rows = new();
    AdvMinimapActorBase? chosen;

    /// <summary>
    /// The drop-down holds an index, so the name is looked up in its choices. Initialize must fill
    /// them before Load or Save reads this.
    /// </summary>
    string Set => view.Sets.Choices[view.Sets.Chosen];

    protected override async Task Initialize()
    {
        await base.Initialize();
        Object.Add(new AdvSceneController()).OnInit(SceneAssetManager!);
        // The ball is appended under the common base type, so that it gets the same dragging and
        // choosing as the players.
        foreach (var actor in view.Map.MinimapCharaActors.Append<AdvMinimapActorBase>(view.Map.Ball))
        {
            actor.Object.Add(new HitArea());
            actor.Object.Add(new Hand(actor, () => Choose(actor)));
        }
        view.Map.SetAlpha(1);
        view.Sets.Choices = [.. rows.Sets];
        // The first set is chosen before the handler below is attached, so this does not start a
        // second load beside the awaited one at the end.
        view.Sets.Chosen = 0;
        On(view.Sets.Changes, _ => Load().Forget());
        OnTap(view.Reset, Load);
        OnTap(view.Save, Save);
        // The drop-down has "none" at index 0, while the enum starts one lower: index 0 becomes -1
        // and index 1, "up", becomes 0.
        On(view.Arrow.Changes, arrow => Change(data => data with { ArrowType = (AdvMinimapArrow.EArrowType)(arrow - 1) }));
        On(view.Shown.Changes, isShown => Change(data => data with { DefaultArrowAlpha = isShown ? 1 : 0 }));
        await Load();
    }

    async Task Load()
    {
        string path = AssetDataLoad.GetAdvMinimapDataNameAssetPath(Set);
        // A path that the catalog lacks and a load that gives null both end here, before the rows
        // or the map are touched.
        if (!SceneAssetManager!.ExistsInCatalog(path) || await AdvMinimapDataAsset.Load(path, Lifetime) is not { } data)
        {
            Toasts.Show("この配置は、次に始めたときから使えます", "info");
            return;
        }
        // New rows read the table from disk again. This is what lets the Reset button undo unsaved
        // changes by simply calling Load.
        rows = new();
        view.Map.SetMinimapData(rows.Place(data));
        Choose(view.Map.MinimapCharaActors[0]);
    }

    void Save()
    {
        // Without a development folder MinimapRows falls back to the program's own folder for
        // reading, so saving is refused here before anything is written.
        if (DataFolder.Checkout() == null)
        {
            Toasts.Show("保存できるのは、開発用のフォルダーから始めたときだけです", "info");
            return;
        }
        rows.Save(Set, view.Map);
        Toasts.Show("保存しました。ストーリーには次に始めたときから出ます", "check");
    }

    void Choose(AdvMinimapActorBase actor)
    {
        chosen = actor;
        // This call on the whole map comes before the new player's animation starts, so it cannot
        // end that one.
        view.Map.OnKillSafeCharaAnimation();
        // For the ball the cast gives null. The title then falls back to the word for ball, and
        // the two player settings are locked.
        var person = actor as AdvMinimapCharaActor;
        person?.OnSelectAnimation();
        view.Chosen.Text = person?.ActorData?.NameText ?? "ボール";
        view.Arrow.Opener.IsInteractable = person != null;
        view.Shown.IsInteractable = person != null;
        if (person?.ActorData is not { } data)
            return;
        view.Arrow.Chosen = (int)data.ArrowType + 1;
        // Set silently, so that showing a player's stored value does not come back through Changes
        // as an edit. An alpha above 0 counts as on.
        view.Shown.SetSilently(data.DefaultArrowAlpha > 0);
    }

    void Change(Func<AdvMinimapCharaActorData, AdvMinimapCharaActorData> change)
    {
        // The position is taken from the actor, because Hand moves the actor. Without this, a new
        // arrow could put a dragged player back at the position held in its data. When the ball or
        // nothing is chosen, the change is dropped.
        if (chosen is AdvMinimapCharaActor { ActorData: { } data } person)
            person.SetData(change(data with { Position = person.Position }));
    }

    public override void Frame()
    {
        base.Frame();
        // Read in each frame, so the text follows a drag without an event. The numbers are rounded
        // to whole ones, as they are in the table.
        if (chosen != null)
            view.Place.Text = $"{chosen.Position.X:0}, {chosen.Position.Y:0}";
    }

    /// <summary>Drags one of them within the court.</summary>
    sealed class Hand(AdvMinimapActorBase actor, Action choose) : Component, IPointerDown, IDrag
    {
        /// <summary>
        /// Half of the 1200 by 680 room is 600 by 340, so 20 units stay free at each edge. A player
        /// at x 570 who is dragged by 30 stops at 580.
        /// </summary>
        static readonly Vector2 Reach = new(580, 320);

        /// <summary>
        /// Choosing on the press, not on release, puts the player in the panel before a drag
        /// begins.
        /// </summary>
        public void PointerDown(PointerEvent e) => choose();

        /// <summary>
        /// The first event already carries a movement, which would be lost if this did nothing.
        /// </summary>
        public void DragStart(PointerEvent e) => Drag(e);

        public void Drag(PointerEvent e) => actor.Position = Vector2.Clamp(actor.Position + e.DeltaIn(actor), -Reach, Reach);

        public void DragEnd(PointerEvent e) { }
    }
}
