namespace QV.Loading;

/// <summary>The mascot of the loading screens. It hops while there is something to wait for, and runs off at the end.</summary>
public sealed class LoadingPombo : SceneView
{
    const float Height = 100;
    readonly Image body = Kit.Image("Pombo", Parts.Mascot());
    readonly QVButton nextButton = Button("NextButton", "", "right", Kind.Go);
    readonly SceneObject runner = Group("Runner");
    Tween? hop;

    protected override SceneObject Build()
    {
        body.Rect.Pivot = new(0.5f, 0);
        runner.AddChild(body.At(Bottom, 0, 0, 210, 210));
        nextButton.Object.IsActive = false;
        return Kit.Sized("PomboBase", new(210), runner, nextButton.At(Center, 0, 0, 270, 108));
    }

    protected override void OnStarted() =>
        hop = Tween
            .Sequence()
            .Append(body.MoveBy(new(0, Height), 0.5f, Ease.OutQuart))
            .Append(body.MoveBy(new(0, -Height), 0.5f, Ease.InQuart))
            .Append(body.ScaleTo(new Vector3(1.3f, 0.7f, 1), 0.05f))
            .Append(body.ScaleTo(1, 0.05f))
            .Loop()
            .Start();

    /// <summary>Ends when the mascot is out of sight.</summary>
    /// <param name="isNext">A button takes the mascot's place, and the wait ends when it is tapped.</param>
    public async Task Leave(bool isNext = false)
    {
        hop?.Kill();
        body.Sprite = Parts.Mascot(winks: true);
        await Tween
            .Sequence()
            .Append(body.MoveTo(Vector2.Zero, 0.2f, Ease.OutQuart))
            .Join(body.ScaleTo(1, 0.2f, Ease.OutQuart))
            .Play(Lifetime);
        await runner.MoveBy(new(-2200, 0), 0.8f, Ease.InExpo).Play(Lifetime);
        if (!isNext)
            return;
        nextButton.Text = Text("LOADING_NEXT");
        nextButton.Object.IsActive = true;
        bool isTapped = false;
        OnTap(nextButton, () => isTapped = true);
        await Wait.Until(() => isTapped, Lifetime);
    }
}
