using Art.Cuts;
using QV.Chara;
using QV.Timeline;

namespace QV.CutScene;

/// <summary>A directed cut as it is played by the bodies in its slots. The clips of its timeline read the action from here.</summary>
public sealed class CutPerformance(Cut cut) : Component
{
    public Cut Cut => cut;

    /// <summary>Set when the cut starts.</summary>
    public CutAction Action { get; private set; } = null!;

    /// <summary>The school's colour of whoever is in slot 01, a little lighter so that it shines.</summary>
    public Color TeamColor => Color.Mix(BodyIn("01")?.TeamColor ?? Color.White, Color.White, 0.15f);

    public CharaBody? BodyIn(string slot) =>
        QVTimelineUtil.FindPath(Object, QVTimelineUtil.CHARA_OFFSET_TRANSFORM + slot)?.GetBelow<CharaBody>(includeInactive: true);

    public void FitToCast() => Action = new(cut, slot => BodyIn(slot)?.Animator.Skeleton.Cm);
}
