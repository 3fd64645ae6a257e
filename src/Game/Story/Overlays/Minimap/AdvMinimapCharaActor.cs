/*
 * Builds one player's icon with a label, an arrow and a ring, and fills them from an entry of a
 * data set. The ring pulses in a looping tween held in sequence, which also tells whether the
 * player is selected. SetData does not stop that tween; OnKillSafeAnimation does.
 */
namespace QV.ADV;

/// <summary>A player on the minimap: his icon, his number and name, an arrow, and a ring that highlights him.</summary>
public sealed class AdvMinimapCharaActor : AdvMinimapActorBase
{
    const float RingSize = 144;

    readonly Label nameText = Shout("Name", "", Face.Tag with { Size = 27 });
    readonly AdvMinimapArrow advMinimapArrow = new();
    readonly Image circle = Image("Circle", Parts.Whole("minimap ring", Art.Stories.MinimapArt.Ring));
    readonly CanvasGroup circleGroup = new() { Alpha = 0 };
    Tween? sequence;

    /// <summary>Null until a data set has an entry for this icon.</summary>
    public AdvMinimapCharaActorData? ActorData { get; private set; }
    public string NameText => nameText.Text;
    public bool IsSelected => sequence != null;

    protected override SceneObject Build()
    {
        nameText.Align = TextAlign.Center;
        return Actor(
            "Chara",
            96,
            null,
            circle.With(circleGroup).At(Center, 0, 0, RingSize, RingSize),
            advMinimapArrow,
            nameText.At(Center, 0, -57, 180, 39)
        );
    }

    public void SetData(AdvMinimapCharaActorData? data)
    {
        ActorData = data;
        // Set before the early return, so that an icon hidden by one data set comes back with the
        // next that has an entry for it.
        Object.IsActive = data != null;
        if (data == null)
            return;
        Icon = data.Icon;
        Position = data.Position;
        // Number 10 and name "Abc" give "10(Abc)".
        nameText.Text = $"{data.CharaNumber}({data.NameText})";
        OnArrowView(data.DefaultArrowAlpha);
        advMinimapArrow.SetTypePosAndRot(data.ArrowType);
    }

    public void OnArrowView(float alpha) => advMinimapArrow.SetAlpha(alpha);

    public float GetArrowAlpha() => advMinimapArrow.GetAlpha();

    public void OnSelectAnimation()
    {
        OnKillSafeAnimation();
        circleGroup.Alpha = 1;
        // The ring shrinks to 0.8 and fades out together, then a gap of 0.5 comes before the loop
        // starts over.
        sequence = Tween.Sequence().Append(circle.ScaleTo(0.8f, 1)).Join(circleGroup.FadeTo(0, 1)).Gap(0.5f).Loop().Start();
    }

    /// <summary>
    /// Does no harm when nothing pulses. Alpha and scale are set back because the tween may be
    /// stopped at any point of its pulse, and the next one must start from full size.
    /// </summary>
    public void OnKillSafeAnimation()
    {
        sequence?.Kill();
        sequence = null;
        circleGroup.Alpha = 0;
        circle.Transform.LocalScale = Vector3.One;
    }

    protected override void OnDestroyed() => sequence?.Kill();
}
