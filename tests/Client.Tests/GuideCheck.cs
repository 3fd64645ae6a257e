using System.Numerics;
using QV;
using QV.Tutorial;
using QV.UI;
using Tollbeck;

namespace Client.Tests;

/// <summary>Finds faults of the tutorial's message and arrow, and of what they show.</summary>
static class GuideCheck
{
    /// <summary>By how many pixels the message or the arrow may reach over something lit.</summary>
    const float Slack = 3;
    const float LeastShown = 0.8f;

    public static IEnumerable<(SceneObject Widget, string Reason)> Faults()
    {
        if (App.Current.Scenes.Find<TouchShutter>() is not { IsDark: true } shutter)
            yield break;
        var target = QVSystemScene.GetInstance()?.TutorialManager.CurrentTarget;
        if (target != null && Sight.AreaOf(Sight.ShownPart(target)) <= 0)
            yield return (target, "is pointed at, but cannot be seen");
        // A figure fills only the middle of its picture.
        var figure = target?.Get<RoundArea>()?.Figure;
        SceneObject[] lit =
        [
            .. (shutter.Object.GetBelow<Replica>()?.Parts ?? []).Select(static part => part.Original).Where(part => part != figure),
        ];
        foreach (var pointer in shutter.Object.GetAllBelow<Component>().Select(static part => part.Object).Distinct())
        {
            if (pointer.Name is not ("Arrow" or "Message") || !Sight.IsDrawn(pointer))
                continue;
            var box = Sight.BoxOf(pointer);
            if (Sight.AreaOf(box.Cut(Sight.Window)) < Sight.AreaOf(box) * LeastShown)
                yield return (pointer, "lies outside the window");
            // The arrow may lie on a dialog, beside its button.
            foreach (var whole in lit.Where(whole => pointer.Name == "Message" || whole.Get<DialogBase>() == null))
                if (whole.GetAllBelow<Graphic>().FirstOrDefault(part => Covers(box, part)) is { } covered)
                    yield return (pointer, $"covers {covered.Object.Name} of {whole.Parent?.Name}/{whole.Name}");
        }
    }

    static bool Covers(Rect box, Graphic part) =>
        part is not (HitArea or Image { AddsLight: true })
        && Sight.Shows(part)
        && box.Cut(Sight.ShownPart(part.Object)) is { Width: > Slack, Height: > Slack };
}
