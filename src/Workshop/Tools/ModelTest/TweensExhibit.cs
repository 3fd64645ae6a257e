/*
 * Runs tween components on lights, a material, two people, a ball, a label and a flat figure, so
 * that each can be judged by eye. Most are made endless by Swinging and started by Play as soon as
 * they are attached. The star made by AddGroup is different: its parts share a name and run once
 * per tap through a TweenRoot. The material is a go-between, since one tween writes its colour and
 * Move copies that to a person.
 */
using Performances;
using Performances.DataAssets;
using Performances.TweenComponent;
using QV.Chara;

namespace QV.Tools;

/// <summary>The tween components that no screen uses, each moving back and forth, and a group that is played by its name.</summary>
sealed class TweensExhibit : Exhibit
{
    const string TintProperty = "_Color";
    const string Entrance = "enter";

    /// <summary>
    /// Nothing is drawn with this material here. It only carries the colour from the tween to Move.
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
        Play(Object, new TweenLightColor(light) { TweenAsset = Swinging(new TweenColorAsset(Color.White, new(1, 0.6f, 0.3f), 5)) });
        Play(Object, new TweenLightIntensity(light) { TweenAsset = Swinging(new TweenFloatAsset(1, 0.6f, 3)) });
        Play(
            Object,
            new TweenMaterialColor(material, TintProperty)
            {
                TweenAsset = Swinging(new TweenColorAsset(Color.White, new(0.6f, 1, 1), 2) { Mode = Channels.RGB }),
            }
        );
        Play(
            turning.Object,
            new TweenTransformEulerAngles
            {
                TransformMode = TransfromMode.World,
                TweenAsset = Swinging(new TweenVector3Asset(new(0, -70, 0), new(0, 70, 0), 2)),
            }
        );
        // Both ends have the same x and z, so the ball only rises and falls, between 0.1 and 1.6.
        Play(
            ball,
            new TweenTransformPosition
            {
                TransformMode = TransfromMode.World,
                TweenAsset = Swinging(new TweenVector3Asset(new(1.4f, 0.1f, 0), new(1.4f, 1.6f, 0), 1)),
            }
        );
        Tag(nameof(TweenTransformEulerAngles), new(-1.4f, -0.1f, 0));
        Tag(nameof(TweenMaterialColor), new(0, -0.1f, 0));
        Tag(nameof(TweenTransformPosition), new(1.4f, -0.1f, 0));

        var words = Label("Words", nameof(TweenShadowEffectDistance), Face.Title);
        // The label is given its shadow before the tween is attached that moves the shadow's
        // offset.
        words.Shadow = Tone.Lemon;
        View.Stage.AddChild(words.At(Edge.TopLeft, 60, 150, 640, 72));
        Play(words.Object, new TweenShadowEffectDistance { TweenAsset = Swinging(new TweenVector2Asset(default, new(15, -15), 1)) });
        AddGroup();
        await AddFigure();
    }

    /// <summary>Shows a star with a motion of several parts, which reports its end.</summary>
    void AddGroup()
    {
        var star = Icon("Star", "star", Tone.Main).At(Edge.TopRight, 150, 180, 210, 210).Object;
        var said = Label("Said", "", Face.Lead, align: TextAlign.Center);
        View.Stage.AddChild(star);
        View.Stage.AddChild(said.At(Edge.TopRight, 90, 420, 330, 48));
        // The alpha tween below works on this group, so it is added before the parts.
        star.Add(new CanvasGroup());
        // The times are matched by hand. The size tween waits 0.8, the length of the scale tween,
        // so the star swells only after it has reached its full scale. The colour and the counter
        // both take 1.2, so they end together. Whoever changes one length should check the others.
        TweenComponentBase[] parts =
        [
            new TweenCanvasGroupAlpha { TweenAsset = new(0, 1, 0.4f) },
            new TweenTransformLocalScale
            {
                TweenAsset = new(new(0.2f, 0.2f, 1), Vector3.One, 0.8f) { Ease = Ease.OutBack, Direction = Channels.XY },
            },
            new TweenRectTransformSizeDelta
            {
                Delay = 0.8f,
                SetStartAt = SetStartAt.AfterDelay,
                TweenAsset = new(default, new(60, 60), 0.3f)
                {
                    ValueMode = ValueMode.RelativeOriginal,
                    LoopType = Repeat.BackAndForth,
                    LoopCount = 2,
                },
            },
            new TweenGraphicColor
            {
                TweenAsset = new TweenGradientAsset(static part => Color.Mix(Tone.Lemon, Tone.Coral, part), 1.2f) { KeepEnd = true },
            },
            new TweenFloat { TweenAsset = new(0, 100, 1.2f), OnSetValue = percent => said.Text = $"{percent:0}%" },
        ];
        // The shared name is what the button passes to the root, so a part without it would not
        // belong to the entrance.
        foreach (var part in parts)
        {
            part.TweenName = Entrance;
            star.Add(part);
        }
        var root = star.Add(new TweenRoot(parts));
        Offer(
            nameof(TweenRoot),
            () =>
                Run(async token =>
                {
                    // The counter writes to the same label while the group plays, so the final
                    // word has to wait for the end of the group or it would be overwritten.
                    await root.Play(Entrance, token);
                    said.Text = "到着";
                })
        );
    }

    async Task AddFigure()
    {
        if (await PracticeSkeletonDataManager.Instance.GetSkeletonDataByCahaId(1).WaitAsync(Lifetime) is not { } data)
            return;
        var place = Placement.Group("Place").At(Edge.BottomLeft, 90, 240, 300, 60);
        View.Stage.AddChild(place);
        var person = new UiCharacterPresenter.CharacterSettings("Figure", default, 1, SkinDirection.LL);
        // The presenter builds a whole object tree, of which only the first skeleton figure is
        // tinted. First throws if there is none.
        var figure = person.InstantiateCharacter(static () => new(), place, data).Object.GetAllBelow<SkeletonFigure>().First();
        Play(figure.Object, new TweenSkeletonColor { TweenAsset = Swinging(new TweenColorAsset(Color.White, Tone.Coral, 1)) });
    }

    /// <summary>
    /// Returns a changed copy that goes back and forth without end. The other settings of the asset
    /// are kept, such as the RGB mode of the material's tween, while an ease or loop set earlier is
    /// replaced.
    /// </summary>
    static T Swinging<T>(T asset)
        where T : TweenAssetBase => asset with { Ease = Ease.InOutSine, LoopType = Repeat.BackAndForth, LoopCount = -1 };

    /// <summary>
    /// The flag is set before the component is added, so that it already holds when the component
    /// is first enabled.
    /// </summary>
    static void Play(SceneObject on, TweenComponentBase part)
    {
        part.PlayOnEnable = true;
        on.Add(part);
    }

    // No shader of the engine reads a colour from a material, so the exhibit passes it on.
    protected override void Move()
    {
        // Only the three colour channels are passed on. The fourth, alpha, is dropped.
        var tint = material[Material.IdOf(TintProperty)];
        tinted.Tint = new(tint.X, tint.Y, tint.Z);
    }
}
