/*
 * Turns the campaigns that PracticeCampaign lists into rows of a list dialog, each a star with the
 * effect text of one campaign.
 */
namespace QV.Practice;

/// <summary>Lists what the running campaigns do for practice.</summary>
public sealed class PracticeCampaignDialogPresenter()
    : ListDialog<string>(nameof(PracticeCampaignDialogPresenter), static () => new PracticeCampaignCellView())
{
    /// <summary>
    /// The sort comes before the projection, because the cells get only the text and Order is gone
    /// by then.
    /// </summary>
    public Task ShowDialog(CancellationToken token) =>
        Tell(
            Text("PRACTICE_CAMPAIGN_TITLE"),
            [.. PracticeCampaign.GetAllCampaignList().OrderBy(static row => row.Order).Select(static row => row.EffectText)],
            token
        );
}

sealed class PracticeCampaignCellView : Cell<string>
{
    readonly Label titleText = Line("Effect", "", Face.Lead);

    protected override SceneObject Build() =>
        Kit.Row("Campaign", Tone.Lemon, Icon("Star", "star", Tone.Main).At(Left, 72, 0, 54, 54), titleText.At(Left, 147, 0, 780, 60));

    protected override void Show(string row) => titleText.Text = row;
}
