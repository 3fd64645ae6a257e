/*
 * Sets up a small 3D scene in which tweens from TweenParts swing between two values. Arrange
 * places the people, ball, light and label and starts a tween for each through Play, while Swing
 * gives them all the same easing and looping. The material tween writes only to a private
 * material, and Move carries that colour over to the tinted person. AddFigure comes last, because
 * it waits for skeleton data and may end without adding anything.
 */
using Performances;
using QV.Chara;

namespace QV.Tools;

/// <summary>The tween parts that no screen uses, each moving back and forth.</summary>
sealed class TweensExhibit : Exhibit
{
    const string TintProperty = "_Color";

    /// <summary>
    /// Carries the colour from the tween that writes it to Move that reads it; no body is given
    /// this material here.
    /// </summary>
    readonly Material material = new();
    CharaBody tinted = null!;

    protected override async Task Arrange()
    {
        Watch(new(0, 1, 0), 7, new(0, 6), 28);
        var turning = await Person(3, new(-1.4f, 0, 0));
        tinted = await Person(12, default);
        var ball = await Ball();
        var light = new StageLight(Camera);
        Play(TweenParts.LightColor(light, Swing(Color.White, new(1, 0.6f, 0.3f), 5)));
        Play(TweenParts.LightIntensity(light, Swing(1, 0.6f, 3)));
        Play(TweenParts.WorldAngles(turning, Swing<Vector3>(new(0, -70, 0), new(0, 70, 0), 2)));
        Play(TweenParts.WorldPosition(ball, Swing<Vector3>(new(1.4f, 0.1f, 0), new(1.4f, 1.6f, 0), 1)));
        // Only RGB is tweened, which fits Move, where the fourth component is not read.
        Play(TweenParts.MaterialColor(material, TintProperty, Swing(Color.White, new(0.6f, 1, 1), 2) with { Channels = Channels.RGB }));
        Tag(nameof(TweenParts.WorldAngles), new(-1.4f, -0.1f, 0));
        Tag(nameof(TweenParts.MaterialColor), new(0, -0.1f, 0));
        Tag(nameof(TweenParts.WorldPosition), new(1.4f, -0.1f, 0));

        var words = Label("Words", nameof(TweenParts.ShadowDistance), Face.Title);
        words.Shadow = Tone.Lemon;
        View.Stage.AddChild(words.At(Edge.TopLeft, 60, 150, 480, 72));
        Play(TweenParts.ShadowDistance(words, Swing<Vector2>(default, new(15, -15), 1)));
        await AddFigure();
    }

    async Task AddFigure()
    {
        // The wait ends with the page's Lifetime, and without data the exhibit simply lacks this
        // figure.
        if (await PracticeSkeletonDataManager.Instance.GetSkeletonDataByCahaId(1).WaitAsync(Lifetime) is not { } data)
            return;
        var place = Placement.Group("Place").At(Edge.BottomLeft, 90, 240, 300, 60);
        View.Stage.AddChild(place);
        var person = new UiCharacterPresenter.CharacterSettings("Figure", default, 1, SkinDirection.LL);
        var figure = person.InstantiateCharacter(static () => new(), place, data).Object.GetAllBelow<SkeletonFigure>().First();
        Play(TweenParts.SkeletonColor(figure, Swing(Color.White, Tone.Coral, 1)));
    }

    static TweenAsset<T> Swing<T>(T start, T end, float seconds) =>
        new(start, end, seconds)
        {
            Ease = Ease.InOutSine,
            LoopType = Repeat.BackAndForth,
            LoopCount = -1,
        };

    /// <summary>
    /// The flag is set before the part is added, so that it already holds when the component is
    /// enabled.
    /// </summary>
    void Play(TweenComponentBase part)
    {
        part.PlayOnEnable = true;
        Object.Add(part);
    }

    // No shader of the engine reads a colour from a material, so the exhibit passes it on.
    protected override void Move()
    {
        var tint = material[Material.IdOf(TintProperty)];
        tinted.Tint = new(tint.X, tint.Y, tint.Z);
    }
}
