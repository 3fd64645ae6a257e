using Performances;
using R3;

namespace QV.MatchResult;

/// <summary>The view of one phase of the result. Once the button that leads on is shown, a tap anywhere counts as one on it.</summary>
public abstract class ResultPage(string name) : SceneView
{
    const int PassId = 1;
    const float SlideSeconds = 0.3f;
    const float SlideWay = 200;

    readonly QVButton sceneChangeButton = Area("TapScreen");
    readonly QVButton tapToNext = Button("Next", Text("MATCH_RESULT_NEXT"), "right", Kind.Go);
    readonly CanvasGroup groupMatchResult = new();
    SceneObject stage = null!;

    /// <summary>Placed in an area of 1920 x 1080.</summary>
    protected abstract IReadOnlyList<INode> Panels();

    /// <summary>What covers the whole window when it is shown.</summary>
    protected abstract IReadOnlyList<INode> Performers();

    protected override SceneObject Build()
    {
        var foot = Group("Foot", tapToNext.At(BottomRight, 45, 45, 350, 108)).With(new Canvas { Order = MatchResultSceneView.Order + 4 });
        stage = MatchResultSceneView.Stage("Stage", [.. Panels(), foot]).With(groupMatchResult);
        sceneChangeButton.IsAutoAnimationScale = false;
        tapToNext.Object.IsActive = false;
        sceneChangeButton.Object.AddChild(stage);
        return Group(name, [sceneChangeButton.At(Fill), .. Performers()]);
    }

    /// <summary>The line about the pass's bonus, for the upper right corner. Notices slide in above it.</summary>
    protected static SceneObject PassLine() =>
        DatabaseManager.Instance.SubscriptionMasterTable.FindById(PassId) is { } pass
            ? Tag("Pass", Text("MATCH_RESULT_PASS", pass.EffectRate / 100), Tone.Ink).At(TopRight, 60, 120, h: 45).Object
            : Group("Pass");

    public Task Show()
    {
        groupMatchResult.Alpha = 0;
        stage.Rect.AnchoredPosition = new(SlideWay, 0);
        return Slide(1, 0, Ease.OutBack);
    }

    public async Task Hide()
    {
        await Slide(0, -SlideWay, Ease.OutQuad);
        stage.IsActive = false;
    }

    Task Slide(float alpha, float x, Ease ease) =>
        Tween.Sequence().Append(groupMatchResult.FadeTo(alpha, SlideSeconds)).Join(stage.MoveXTo(x, SlideSeconds, ease)).Play(Lifetime);

    /// <summary>Shows the button that leads on, and ends at the next tap.</summary>
    public Task ShowTapToNext()
    {
        tapToNext.Object.IsActive = true;
        Enter.In(tapToNext.Object).Play(Lifetime).Forget();
        return sceneChangeButton.Taps.Merge(tapToNext.Taps).Next(Lifetime);
    }
}
