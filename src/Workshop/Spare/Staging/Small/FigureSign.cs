/*
 * Listens to the figure's events while enabled and passes the text of each "emoticonEvent" to
 * Show, which looks up the sign in the skin and lets it pop up. LateFrame removes the sign once
 * the motion that was playing at that moment is over or replaced.
 */
namespace Performances;

/// <summary>Shows the signs in a figure's motions beside its head. An empty sign or the next motion removes them.</summary>
public sealed class FigureSign(SkeletonFigure figure, SkeletonSkin signs) : Component, ILateFrame
{
    const float Size = 1.25f;

    readonly SkeletonPicture picture = new() { TakesHits = false };

    SkeletonEntry? cause;

    protected override void OnCreated() =>
        Object.AddChild(SceneObject.Flat("Sign", picture, new SkeletonFollower(figure, "emoticon_front")));

    protected override void OnEnabled() => figure.EventReached += Hear;

    protected override void OnDisabled() => figure.EventReached -= Hear;

    void Hear(SkeletonEntry entry, SkeletonEvent what)
    {
        if (what.Name == "emoticonEvent")
            Show(what.Text);
    }

    void ILateFrame.LateFrame()
    {
        if (figure.Playing() is not { IsOver: false } playing || playing != cause)
            Show("");
    }

    public void Show(string sign)
    {
        // Set even when the sign stays the same, so that a sign repeated by the next motion is not
        // removed.
        cause = figure.Playing();
        var part = signs.Find("sign." + sign);
        if (part == picture.Part)
            return;
        picture.Part = part;
        // Starts at a fifth of the final size: with a zoom of 1 it grows from 0.25 to 1.25.
        picture.Object.Transform.LocalScale = new(.2f * Size * figure.Zoom);
        if (part != null)
            picture.ScaleTo(Size * figure.Zoom, .3f, Ease.OutBack).Start();
    }
}
