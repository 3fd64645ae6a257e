/*
 * Plays cut-ins by lending characters from the stage to two panels, moving either the panel or the
 * character, and giving them back afterwards. A double cut-in fills both sides in CutInStart and
 * leaves through CutInEnd; a linked one fills one side per call of Link and leaves through
 * CutInLinkEnd. Seat records in Side.Guest where a character stood and how large he was, and Close
 * puts that back through Release, so any new way in or out has to use this pair.
 */
namespace QV.ADV;

/// <summary>Splits the stage into two panels with one enlarged character each, both at once or one after the other.</summary>
public sealed class CutInPresenter(Anim2dCharacterPresenter characters, AdvAnim2DFadeController layers) : SceneView
{
    const float HorizontalLength = 800;
    /// <summary>
    /// Replaces the character's own scale rather than multiplying it, so seating him twice does not
    /// enlarge him twice.
    /// </summary>
    const float Anim2DModelScaleValue = 1.45f;
    const float CrashFadeImageDuration = 0.2f;
    const float CooprationBackgroundDuration = 0.5f;

    /// <summary>One panel, the places outside its view where its character's slides begin and end, and who stands in it.</summary>
    sealed record Side(CutInArea Area, EAdvAnim2DLayer Layer, float Way)
    {
        public required Vector2 VerticalBegin { get; init; }
        public required Vector2 VerticalEnd { get; init; }
        public required Vector2 LinkBegin { get; init; }
        public required Vector2 LinkRest { get; init; }
        public required Vector2 LinkEnd { get; init; }
        /// <summary>
        /// The character with the position and scale he had on the stage before he was seated; null
        /// while the panel is empty.
        /// </summary>
        public (A2DModelCore Core, Vector2 Position, Vector3 Scale)? Guest { get; set; }
        /// <summary>
        /// Way is -1 on the left and 1 on the right, so the panels leave to x = -800 and x = 800.
        /// </summary>
        public Vector2 OffScreen => new(Way * HorizontalLength, 0);
    }

    readonly Side left = new(new(layers.LeftCutInRender, isLeft: true), EAdvAnim2DLayer.SpeakerAnim2D, -1)
    {
        VerticalBegin = new(-0.6f, -4),
        VerticalEnd = new(0.6f, -2),
        LinkBegin = new(-0.5f, 0),
        LinkRest = new(0, -2),
        LinkEnd = new(-0.5f, -4),
    };
    readonly Side right = new(new(layers.RightCutInRender, isLeft: false), EAdvAnim2DLayer.Anim2D, 1)
    {
        VerticalBegin = new(0.6f, -2),
        VerticalEnd = new(-0.6f, -4),
        LinkBegin = new(0.5f, -4),
        LinkRest = new(0.2f, -2),
        LinkEnd = new(0.5f, -1),
    };
    readonly Image background = Image("Background", color: Color.Black);
    readonly CanvasGroup canvasGroup = new() { Alpha = 0 };
    readonly CanvasGroup backgroundCanvasGroup = new() { Alpha = 0 };
    readonly CanvasGroup crashFadeImage = new() { Alpha = 0 };

    /// <summary>
    /// True from ShowPanels until Close, so also while the panels still slide in or out.
    /// </summary>
    public bool IsShown => canvasGroup.Alpha > 0;

    /// <summary>Where a panel's picture would begin a slide of its own.</summary>
    public static Vector2 GetTypeLeftBgPositon(CutInModel.EAnimationType type) =>
        type == CutInModel.EAnimationType.Vertical ? new(-6, 746) : new(-590, -210);

    public static Vector2 GetTypeRightBgPositon(CutInModel.EAnimationType type) =>
        type == CutInModel.EAnimationType.Vertical ? new(86, -711) : new(648, 221);

    /// <summary>
    /// Later children lie in front, so the flash covers both panels. The backdrop has a group of
    /// its own to fade apart from them, while the outer group shows or hides everything at once.
    /// </summary>
    protected override SceneObject Build() =>
        Group("CutIn", background.With(backgroundCanvasGroup).At(Fill), left.Area, right.Area, Image("Flash").With(crashFadeImage).At(Fill))
            .With(canvasGroup);

    public async Task CutInStart(CutInModel model)
    {
        if (characters.GetA2DModel(model.Left.CharaId) == null || characters.GetA2DModel(model.Right.CharaId) == null)
            return;
        await SetBackground(model);
        // Loading the pictures takes time, and a character may have left the stage by then.
        if (characters.GetA2DModel(model.Left.CharaId) is not { } first || characters.GetA2DModel(model.Right.CharaId) is not { } second)
            return;
        ShowPanels();
        Seat(left, first, model.Left.Animation);
        Seat(right, second, model.Right.Animation);
        await Timed.Run(
            model.Duration,
            t =>
            {
                backgroundCanvasGroup.Alpha = t;
                SlideIn(left, first, model.Left, t);
                SlideIn(right, second, model.Right, t);
            },
            Lifetime
        );
        await Flash();
        first.IsCutInAutoMouth = second.IsCutInAutoMouth = false;

        // Moves one thing and holds the other at its goal with a factor of 1. With Horizontal the
        // left panel starts at (-800, 0) and its character already stands at CharaPos; with
        // Vertical he starts at (-0.6, -4) and the panel is in place.
        void SlideIn(Side side, A2DModelCore core, CutInModel.Panel panel, float t)
        {
            bool movesPanel = model.AnimationType == CutInModel.EAnimationType.Horizontal;
            side.Area.Reveal(panel.BgColor, t);
            side.Area.Rect.AnchoredPosition = Vector2.Lerp(side.OffScreen, panel.CharaPos, movesPanel ? t : 1);
            core.Position = Vector2.Lerp(side.VerticalBegin, panel.CharaPos, movesPanel ? 1 : t);
        }
    }

    /// <summary>
    /// Flashes first, then slides both halves out while the backdrop fades, and closes only when
    /// all three are done, because Close puts the characters back at once. Does nothing when no
    /// cut-in is shown.
    /// </summary>
    public async Task CutInEnd(CutInModel model)
    {
        if (!IsShown)
            return;
        bool movesPanel = model.AnimationType == CutInModel.EAnimationType.Horizontal;
        await Flash();
        await Task.WhenAll(SlideOut(left), SlideOut(right), Timed.Fade(backgroundCanvasGroup, 1, 0, model.Duration, Lifetime));
        Close();

        Task SlideOut(Side side) =>
            Leave(side, from => movesPanel ? from : side.VerticalEnd, movesPanel ? side.OffScreen : Vector2.Zero, model.Duration);
    }

    public Task CutInLinkStart(CutInModel model) => Link(model, isFirst: true);

    public Task CutInLinkSecondStart(CutInModel model) => Link(model, isFirst: false);

    async Task Link(CutInModel model, bool isFirst)
    {
        // Both and unknown view types take the right side, like Right. The panel is picked before
        // the first await, so the next command cannot change it.
        var (side, panel) = model.ViewType == CutInModel.EViewType.Left ? (left, model.Left) : (right, model.Right);
        await SetBackground(model);
        if (characters.GetA2DModel(model.CharacterId) is not { } core)
            return;
        var type = model.AnimationType;
        // With Vertical, a left character who rests at (0, -2) starts at (0, 0); with Horizontal,
        // at (-0.5, -2). An unknown type slides from LinkBegin to LinkRest and ignores CharaPos.
        var from = Outside(type, panel.CharaPos, side.LinkBegin);
        var to = Enum.IsDefined(type) ? panel.CharaPos : side.LinkRest;
        // The second call leaves the canvas and the backdrop alone, so it needs a cut-in that is
        // already open.
        if (isFirst)
            ShowPanels();
        Seat(side, core, model.Animation);
        // Only after Seat, which has to record the place on the stage and not this one.
        core.Position = from;
        if (isFirst)
        {
            background.Color = model.BackgroundColor;
            await Timed.Fade(backgroundCanvasGroup, 0, 1, CooprationBackgroundDuration, Lifetime);
        }
        await Timed.Run(
            model.Duration,
            t =>
            {
                side.Area.Reveal(panel.BgColor, t);
                core.Position = Vector2.Lerp(from, to, t);
            },
            Lifetime
        );
        core.IsCutInAutoMouth = false;
    }

    /// <summary>
    /// Slides first and fades the backdrop after that, unlike CutInEnd. Close runs in either case,
    /// also when no panel is shown.
    /// </summary>
    public async Task CutInLinkEnd(CutInModel model)
    {
        if (IsShown)
        {
            await Task.WhenAll(SlideOut(left), SlideOut(right));
            await Timed.Fade(backgroundCanvasGroup, 1, 0, CooprationBackgroundDuration, Lifetime);
        }
        Close();

        Task SlideOut(Side side) => Leave(side, from => Outside(model.AnimationType, from, side.LinkEnd), Vector2.Zero, model.Duration);
    }

    /// <summary>A linked character slides along one axis only, unless the type is unknown.</summary>
    static Vector2 Outside(CutInModel.EAnimationType type, Vector2 rest, Vector2 outside) =>
        type switch
        {
            CutInModel.EAnimationType.Vertical => rest with { Y = outside.Y },
            CutInModel.EAnimationType.Horizontal => rest with { X = outside.X },
            _ => outside,
        };

    async Task SetBackground(CutInModel model)
    {
        left.Area.SetBackgroundSprite(await StageResources.Picture(model.Left.Path, Lifetime));
        right.Area.SetBackgroundSprite(await StageResources.Picture(model.Right.Path, Lifetime));
    }

    void ShowPanels()
    {
        characters.MaskAllFadeCharacter();
        layers.SetCutInSpeakerRender();
        canvasGroup.Alpha = 1;
    }

    void Seat(Side side, A2DModelCore core, string animation)
    {
        // Whoever stands in a panel already must keep the place that he had on the stage.
        foreach (var taken in (Side[])[left, right])
            if (taken.Guest is { Core.IsDestroyed: false } guest && (taken == side || guest.Core == core))
            {
                // Done before the new record is made: otherwise a character who moves from one
                // panel to the other would be recorded with his cut-in position and a scale of
                // 1.45.
                Release(taken);
                layers.SetLayer(guest.Core, EAdvAnim2DLayer.FadeAnim2D);
            }
        side.Guest = (core, core.Position, core.Transform.LocalScale);
        side.Area.SetAlpha(0);
        side.Area.Rect.AnchoredPosition = Vector2.Zero;
        layers.SetLayer(core, side.Layer);
        core.Transform.LocalScale = new(Anim2DModelScaleValue);
        core.IsCrowded = false;
        core.ShowHeight(false);
        if (animation != "")
            core.PlayMotion(animation);
    }

    /// <summary>
    /// Fades a panel out while it moves from zero to panelEnd and its character from where he is to
    /// characterEnd. At t = 0.5 on the way to (-800, 0) the panel is at (-400, 0) with alpha 0.5.
    /// An empty side finishes at once, as in a linked cut-in with just one character.
    /// </summary>
    Task Leave(Side side, Func<Vector2, Vector2> characterEnd, Vector2 panelEnd, float duration)
    {
        if (side.Guest is not { Core: var core })
            return Task.CompletedTask;
        var from = core.Position;
        var to = characterEnd(core.Position);
        return Timed.Run(
            duration,
            t =>
            {
                side.Area.SetAlpha(1 - t);
                side.Area.Rect.AnchoredPosition = panelEnd * t;
                core.Position = Vector2.Lerp(from, to, t);
            },
            Lifetime
        );
    }

    async Task Flash()
    {
        await Timed.Fade(crashFadeImage, 0, 1, CrashFadeImageDuration, Lifetime);
        await Timed.Fade(crashFadeImage, 1, 0, CrashFadeImageDuration, Lifetime);
    }

    /// <summary>The other characters stay hidden until the script brings them back.</summary>
    void Close()
    {
        Release(left);
        Release(right);
        canvasGroup.Alpha = backgroundCanvasGroup.Alpha = 0;
        layers.SetEndCutInRender();
    }

    static void Release(Side side)
    {
        if (side.Guest is var (core, position, scale))
        {
            core.Position = position;
            core.Transform.LocalScale = scale;
            core.ShowHeight(true);
        }
        side.Guest = null;
    }
}
