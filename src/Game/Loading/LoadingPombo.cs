namespace QV.Loading;

/// <summary>The mascot of the loading screens. It hops while there is something to wait for, and runs off at the end.</summary>
public sealed class LoadingPombo : SceneView
{
    const float Height = 100;
    readonly Image body = Kit.Image("Pombo", Parts.Mascot());
    Tween? hop;

    protected override SceneObject Build()
    {
        body.Rect.Pivot = new(0.5f, 0);
        return Kit.Sized("PomboBase", new(210), body.At(Bottom, 0, 0, 210, 210));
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

    /// <summary>Ends when it is out of sight.</summary>
    public async Task Leave()
    {
        hop?.Kill();
        body.Sprite = Parts.Mascot(winks: true);
        await Tween
            .Sequence()
            .Append(body.MoveTo(Vector2.Zero, 0.2f, Ease.OutQuart))
            .Join(body.ScaleTo(1, 0.2f, Ease.OutQuart))
            .Play(Lifetime);
        await this.MoveBy(new(-2200, 0), 0.8f, Ease.InExpo).Play(Lifetime);
    }
}
