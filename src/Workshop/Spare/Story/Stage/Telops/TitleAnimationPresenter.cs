/*
 * Shows two lines of text over a darkened ground. One loop derives position and opacity from the
 * elapsed time, and ends when the time is up or the pointer goes down; then the group is hidden at
 * once.
 */
namespace QV.ADV;

/// <summary>A simpler title than the one of the stories: the lines slide in, stay and fade out. The first tap ends it.</summary>
public sealed class TitleAnimationPresenter : SceneView
{
    const float BeginPoint = -600;

    readonly Label episodesText = Shout("Episode", "", Face.Title);
    readonly Label titleText = Shout("Title", "", Face.Count);
    readonly CanvasGroup group = new() { Alpha = 0 };
    readonly SceneObject textParent = Group("Texts");

    protected override SceneObject Build()
    {
        textParent.AddChild(episodesText.At(Center, 0, 84, 1440, 60)).AddChild(titleText.At(Center, 0, 0, 1440, 108));
        return Group("PlainTitle", Image("Ground", color: Tone.Ink.Fade(0.6f)).At(Fill), textParent).With(group);
    }

    public async Task UpdateTitleAnimation(TitleAnimationModel model)
    {
        // Without a comma both labels keep their earlier texts; parts after the second are
        // ignored.
        if (model.Text.Split(',') is [var episode, var title, ..])
        {
            episodesText.Text = episode;
            titleText.Text = title;
        }
        double start = Time.Now;
        // The minimum avoids a division by zero below.
        float slide = Math.Max(model.Duration, 0.001f);
        float hold = model.Delay;
        float x = model.Position.X;
        await Wait.Until(
            () =>
            {
                float passed = (float)(Time.Now - start);
                // With a slide of 0.5 and a hold of 2, the total is 3 seconds; at 2.75, 0.25 is
                // left and alpha is 0.5.
                float left = 2 * slide + hold - passed;
                textParent.Rect.AnchoredPosition = new(float.Lerp(BeginPoint, x, Math.Min(passed / slide, 1)), 0);
                group.Alpha = Math.Clamp(Math.Min(passed, left) / slide, 0, 1);
                return left <= 0 || App.Current.Input.PointerWentDown;
            },
            Lifetime
        );
        group.Alpha = 0;
    }
}
