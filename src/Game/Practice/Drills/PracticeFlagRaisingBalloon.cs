/*
 * Turns an event text into a balloon with a flag word and an arrow, then floats it up, drops it
 * and fades it out. The text is matched by case: one without "White" counts as red, and one
 * without "Raise" as lowering, so "WhiteRaise" gives Left and Up. Each call builds its own copy,
 * which destroys itself when its tween completes, and that is what lets several overlap.
 */
namespace Performances.Drills;

/// <summary>Pops up balloons that name a flag and say which way it goes. Several can show at once.</summary>
public sealed class PracticeFlagRaisingBalloon(SkeletonPart? background) : SceneView
{
    public enum DirectionType
    {
        Left,
        Right,
    }

    public enum InstructionType
    {
        Up,
        Down,
    }

    static readonly Color rightColor = Color.Parse("#FF4B45");
    static readonly Color leftColor = Color.White;

    protected override SceneObject Build() => Group("FlagBalloons");

    /// <param name="instruction">The text of a motion's event, such as "WhiteRaise" or "RedLower".</param>
    public void PlayBalloonMotion(string instruction) =>
        PlayBalloonMotion(
            instruction.Contains("White", StringComparison.Ordinal) ? DirectionType.Left : DirectionType.Right,
            instruction.Contains("Raise", StringComparison.Ordinal) ? InstructionType.Up : InstructionType.Down
        );

    public void PlayBalloonMotion(DirectionType directionType, InstructionType instructionType)
    {
        bool isRight = directionType == DirectionType.Right;
        // Mirrors both the picture and the place: red balloons start around x = -150, white ones
        // around 150, each up to 25 off.
        float side = isRight ? -1 : 1;
        var picture = Make("Background", new SkeletonPicture(background) { TakesHits = false });
        // Only the picture is flipped; flipping the whole copy would turn the words back to front.
        picture.Transform.LocalScale = new(side, 1, 1);
        // One group over picture and words lets a single tween fade them together.
        var group = new CanvasGroup();
        var copy = SceneObject.Flat("Balloon", group).AddChild(picture);
        AddWord("Direction", Text(isRight ? "PRACTICE_DRILL_FLAG_RED" : "PRACTICE_DRILL_FLAG_WHITE"), -48);
        AddWord("Instruction", instructionType == InstructionType.Up ? "↑" : "↓", 52);
        Object.AddChild(copy);

        var dice = App.Current.Random;
        var start = copy.Rect.AnchoredPosition = new(side * 150 + dice.NextSingle() * 50 - 25, dice.NextSingle() * 25 - 12);
        copy.Transform.LocalScale = Vector3.Zero;
        // Heights count from the start, not from the last position: 10, then -10, then -30.
        Tween Lift(float y, float seconds, Ease ease = default) => copy.MoveTo(start + new Vector2(0, y), seconds, ease);
        // It has settled by .84 seconds, holds until 1.2, and is gone at 1.5.
        Tween
            .Sequence()
            .Insert(0, copy.ScaleTo(1, .35f, Ease.OutBack))
            .Insert(0, Lift(10, .28f))
            .Insert(.42f, Lift(-10, .42f, Ease.OutBounce))
            .Insert(1.2f, group.FadeTo(0, .3f))
            .Insert(1.2f, Lift(-30, .3f, Ease.InQuint))
            .OnComplete(copy.Destroy)
            .Start();

        void AddWord(string name, string text, float x)
        {
            var label = Shout(name, text, Face.Title with { Size = 96 }, isRight ? rightColor : leftColor);
            label.Align = TextAlign.Center;
            label.Wraps = false;
            copy.AddChild(label.At(Center, x, 0, 130, 140));
        }
    }
}
