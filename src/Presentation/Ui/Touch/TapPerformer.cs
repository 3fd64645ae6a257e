namespace QV.UI;

/// <summary>The sparks of one touch: a growing ring and five small shapes that fly off. They ignore the time scale and remove themselves.</summary>
public sealed class TapPerformer : SceneView
{
    const float Seconds = 0.45f;
    readonly Image ring = Image("Ring", Parts.Ring, Tone.Paper);
    readonly Image[] sails =
    [
        .. Art.Interface.Look.Schools.Select(static school => Image("Sail", Parts.Sliver, school.Main.ToColor()).At(Center, 0, 0, 18, 24)),
    ];
    readonly CanvasGroup fade = new();

    protected override SceneObject Build() => Group("TapPerformer", [ring.At(Center, 0, 0, 90, 90), .. sails]).With(fade);

    protected override void OnStarted()
    {
        ring.Transform.LocalScale = new(0.3f, 0.3f, 1);
        var all = Tween.Sequence().Append(ring.ScaleTo(1.2f, Seconds, Ease.OutCubic)).Join(fade.FadeTo(0, Seconds, Ease.InQuad));
        for (int i = 0; i < sails.Length; i++)
        {
            float turn = (i * 72 + 90) * MathF.PI / 180;
            all.Join(sails[i].MoveTo(new Vector2(MathF.Cos(turn), MathF.Sin(turn)) * 66, Seconds, Ease.OutCubic));
        }
        all.RealTime().OnComplete(Object.Destroy).Start();
    }
}
