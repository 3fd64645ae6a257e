/*
 * Draws one BoardPanel and takes its taps through Choose. Build lays the parts out once; Refresh
 * then reads the panel's type, lock and cost and sets colours, lock and rim from them. The view
 * does not watch the panel, so Refresh has to be called after a change to it. PlayRelease
 * refreshes by itself before it runs the effect.
 */
using Performances;

namespace QV.Chara.Board;

/// <summary>One hexagon: in its colour when it is released, with a rim when it can be, and dark otherwise.</summary>
public sealed class BoardPanelView(BoardPanel panel, int characterId) : SceneView, IHexagon, IFirstChoice, IChosen
{
    const string ANIM_LOOP = "CharacterBoardPanelAnimation";
    const string ANIM_STAY = "CharacterBoardPanelSTAYAnimation";
    /// <summary>
    /// The keys are a time and a value: the rim fades to 0.3 at 0.6 seconds and is back at 1 after
    /// 1.2, so the loop joins without a jump.
    /// </summary>
    static readonly KeyClip Pulse = new("Overlay alpha 0 1 | .6 .3 InOutSine | 1.2 1 InOutSine");
    /// <summary>
    /// Brings the rim back to full strength when a pulse is broken off halfway.
    /// </summary>
    static readonly KeyClip Stay = new("Overlay alpha 0 1 | .1 1");
    static readonly Color Closed = Color.Parse("#41557A");
    static readonly Color Dimmed = Color.Parse("#77849E");

    public readonly QVButton Choose = Area($"Panel{panel.PanelMaster.PanelX}_{panel.PanelMaster.PanelY}");
    readonly Image ground = Image("Ground", BoardLook.Hexagon);
    readonly Image overlay = Image("Overlay", BoardLook.HexagonRim);
    readonly Image choice = Image("Choice", BoardLook.HexagonRim, Tone.Lemon);
    readonly Image picture = Image("Picture", PicturePath(panel));
    readonly Label text = Shout("Text", panel.PanelEffectMaster?.PanelText ?? "START", Face.Number);
    readonly Label lockText = Line("Condition", "", new Face(30, FontWeight.Black, Leans: true), Tone.Lemon, TextAlign.Center);
    readonly Animator animator = new();
    BoardPanelReleaseEffectPerformer releaseEffect = null!;
    SceneObject locked = null!;

    public BoardPanel Panel => panel;
    public bool IsFirstChoice => panel.IsReleasablePanel;

    public bool IsChosen
    {
        get => choice.Object.IsActive;
        set => choice.Object.IsActive = value;
    }

    /// <summary>
    /// A colour text that does not parse gives Clear, which then tints both the rim and a released
    /// panel's ground.
    /// </summary>
    Color FrameColor =>
        panel.IsStartPanel ? Tone.Lemon
        : Color.TryParse(panel.PanelEffectMaster?.FrameColor, out var color) ? color
        : Color.Clear;

    public static string PicturePath(BoardPanel panel) =>
        panel.PanelEffectMaster is { } effect
            ? AssetDataLoad.GetCharacterBoardImagePath(effect.EffectType)
            : AssetDataLoad.GetCharacterBoardStartImagePath();

    protected override SceneObject Build()
    {
        text.Align = TextAlign.Center;
        text.Wraps = false;
        text.Fit = TextFit.Shrink;
        overlay.Color = FrameColor;
        IsChosen = false;
        // The start panel has no effect and so cannot be tapped.
        Choose.IsInteractable = panel.PanelEffectMaster != null;
        Choose.ButtonSeType = QVConstants.App.Se.SystemSeType.ButtonDecision;
        Choose.CountsEveryClick = false;
        locked = Group("Locked", Icon("Lock", "lock", Tone.Paper, Tone.Lemon).At(Top, 0, 15, 54, 54), lockText.At(Top, 0, 66, 156, 42));
        var face = Group("Face", ground.At(Fill), overlay.At(Fill).With(new CanvasGroup()), picture.At(Top, 0, 15, 102, 102), locked);
        // Later children are drawn above earlier ones: the head covers the picture, and the text,
        // added after it, stays readable.
        if (panel.IsStartPanel)
            face.AddChild(Image("Head", AssetDataLoad.GetCommoncharacterSdHeadIconPath(characterId)).At(Top, 0, 6, 120, 120));
        face.AddChild(text.At(Bottom, 0, 12, 132, 48));
        // Only the face pulses; the choice rim and the tap area keep their size.
        releaseEffect = new(face);
        // Choose comes last to lie over the other parts. Its 156 by 168 stays below the board's
        // steps of 160 and 180, so neighbouring tap areas do not overlap.
        var root = Group("Panel", face, choice.At(Fill, -12, -11), releaseEffect, Choose.At(Center, 0, 0, 156, 168));
        return root.With(animator.Add(ANIM_STAY, Stay, root).Add(ANIM_LOOP, Pulse, root, loops: true));
    }

    /// <param name="practicePoint">The rim of a panel that these points pay for pulses.</param>
    public void Refresh(int practicePoint)
    {
        bool isOpen = panel.IsReleasePanel;
        locked.IsActive = !isOpen && panel.LockType != LockConditionType.None;
        // The last case also serves panels without a lock, whose label is hidden.
        lockText.Text = panel.LockType switch
        {
            LockConditionType.Rank => $"RANK{panel.LockValue}",
            LockConditionType.ReleaseRate => $"{panel.LockValue}%",
            _ => Text("CHARACTER_BOARD_LOCK_AROUND"),
        };
        ground.Color =
            isOpen ? FrameColor
            : panel.IsReleasablePanel ? Color.White
            : Closed;
        picture.Color = isOpen || panel.IsReleasablePanel ? Color.White : Dimmed;
        picture.Object.IsActive = !locked.IsActive;
        overlay.Object.IsActive = panel.IsReleasablePanel;
        // Points equal to the cost suffice: at a cost of 30, 30 points start the pulse and 29 do
        // not.
        animator.Play(panel.IsReleasablePanel && practicePoint >= panel.Cost ? ANIM_LOOP : ANIM_STAY);
    }

    /// <summary>Shows the panel released, above its neighbours, and ends with the burst.</summary>
    public Task PlayRelease()
    {
        // The panel must already count as released. Its look then no longer depends on the points,
        // so zero will do.
        Refresh(0);
        // Adding it again to its own parent makes it the last child, which is drawn on top.
        Object.Parent!.AddChild(Object);
        return releaseEffect.Run();
    }
}
