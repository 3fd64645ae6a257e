using Performances;
using QV.Common.ResIcon;

namespace QV.Home;

/// <summary>Rewards that pop up one after another over a darkened screen, until a tap or Escape.</summary>
public abstract class RewardBoard(string heading, int order) : SkippableView, IFrame
{
    const float DurationAnimation = 0.2f;
    const float PopSeconds = 0.5f;
    const float PopGap = 0.3f;
    readonly CanvasGroup canvasGroup = new() { Alpha = 0 };
    readonly SceneObject row = Across(36);
    readonly CanvasParticles confetti = Confetti.Burst();
    readonly Label note = Label("Note", "", Face.Talk, Tone.Paper, TextAlign.Center);

    /// <summary>
    /// Whether a tap closes the board only after all rewards have popped up. Otherwise it does so as soon as the board has faded
    /// in.
    /// </summary>
    protected abstract bool WaitsForCells { get; }

    protected override SceneObject Build()
    {
        var root = Group(
            GetType().Name,
            Image("Veil", null, Tone.Ink.Fade(0.94f)).At(Fill),
            Rays.Around("Rays", Tone.Lemon.Fade(0.45f), 960),
            Shout("Heading", heading, Face.Count, Tone.Lemon).At(Center, 0, 288),
            row.At(Center, 0, -24, 1800, 420),
            confetti,
            note.At(Center, 0, -312, 1800, 60),
            Shout("Prompt", Text("MATCH_RESULT_TAP"), Face.Number).At(Bottom, 0, 12),
            TapPlane().At(Fill)
        );
        root.IsActive = false;
        return root.With(new Canvas { Order = order }).With(canvasGroup);
    }

    public void Frame()
    {
        if (App.Current.Input.WentDown(Key.Escape))
            Skip();
    }

    /// <summary>Ends when the board has gone again; at once without rewards.</summary>
    /// <param name="whereabouts">Tells where the rewards are.</param>
    public async Task Show(IReadOnlyList<ResIconData> rewards, string whereabouts)
    {
        if (rewards.Count == 0)
            return;
        note.Text = whereabouts;
        Object.IsActive = true;
        ItemShowBoardCell[] cells = [.. rewards.Select(static reward => new ItemShowBoardCell(reward))];
        row.ReplaceChildren(cells.Select(static cell => Group("Slot", cell.At(Center, 0, 0, 294, 390)).WithSize(294, 390)));
        await OnShow(cells);
        await PlayOrSkip(canvasGroup.FadeTo(0, DurationAnimation).Start());
        Object.IsActive = false;
    }

    async Task OnShow(ItemShowBoardCell[] cells)
    {
        var pops = Tween.Sequence();
        foreach (var (i, cell) in cells.Index())
            pops.Insert(i * PopGap, cell.ScaleTo(1, PopSeconds, Ease.OutBack));
        var fade = canvasGroup.FadeTo(1, DurationAnimation).Start();
        pops.Start();
        confetti.Play();
        UiHooks.Current.Play(QVConstants.App.Se.SystemSeType.PasswordChat);
        if (await PlayOrSkip(WaitsForCells ? pops : fade))
        {
            fade.Complete();
            pops.Complete();
        }
        await WaitForTap();
    }
}
