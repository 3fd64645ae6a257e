using QV.Sound;

namespace QV.Home;

/// <summary>
/// Whoever stands on the home screen: breathes, follows the pointer with the eyes, and moves the mouth to the voice. He has
/// a canvas of his own, since he never stands still.
/// </summary>
public sealed class HomeFigure : SceneView, IFrame
{
    const int Order = 1;
    const float Zoom = 0.98f,
        Neck = 462,
        FadeSeconds = 0.25f;
    readonly float[] vowels = new float[5];
    Figure? figure;
    CanvasGroup? shown;

    /// <summary>The voice that moves the mouth.</summary>
    public ISoundPlayer? Voice { get; set; }

    protected override SceneObject Build() => Group("HomeFigure");

    /// <summary>Puts somebody else on the stage.</summary>
    /// <param name="light">The colour of the hour, which falls on people too.</param>
    public void Enter(FigureSource source, Color light)
    {
        Leave();
        var stage = Figure.Open(source, out figure, Order, Zoom);
        (figure.Color, figure.TakesHits) = (light, false);
        shown = stage.Add(new CanvasGroup { Alpha = 0 });
        Object.AddChild(stage.At(Top, 0, Neck));
        shown.FadeTo(1, FadeSeconds).Start();
    }

    void Leave()
    {
        if (shown is not { } old)
            return;
        (figure, shown) = (null, null);
        old.FadeTo(0, FadeSeconds).OnComplete(old.Object.Destroy).Start();
    }

    /// <summary>The face and the gesture that go with a line.</summary>
    public void Act(string? face, string? motion)
    {
        if (figure is not { } actor)
            return;
        if (!string.IsNullOrEmpty(face))
            actor.Face.Show(face);
        if (!string.IsNullOrEmpty(motion) && motion != "idle")
            actor.Motions.Play($"mtn_{motion}").Forget();
    }

    public void Frame()
    {
        if (figure.Alive() is not { } actor)
            return;
        var head = Screen.FromWorld(actor.Transform.Position, actor.Object) + new Vector2(0, 130 * Zoom);
        actor.Gaze.Target = (App.Current.Input.Position - head) / (Screen.Height * 0.6f);
        if (Voice is not { IsVoicePlaying: true } voice)
        {
            actor.Mouth.Close();
            return;
        }
        var shares = voice.GetMorphTargetBlendAmount();
        for (int i = 0; i < vowels.Length; i++)
            vowels[i] = i < shares.Count ? shares[i] : 0;
        actor.Mouth.Open(vowels);
    }
}
