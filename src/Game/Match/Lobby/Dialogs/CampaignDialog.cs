/*
 * Lists campaigns in a dialog, with a CampaignContents cell from the factory showing a star and
 * the effect text of its row.
 */
namespace QV.MatchTop;

public sealed class CampaignDialog() : ListDialog<CampaignContentsMaster>(nameof(CampaignDialog), static () => new CampaignContents())
{
    protected override string CloseText => Text("MATCH_TOP_CAMPAIGN_DIALOG_OK");
}

sealed class CampaignContents : Cell<CampaignContentsMaster>
{
    readonly Label campaignText = Line("Text", "", Face.Lead);

    protected override SceneObject Build() =>
        Well("Campaign", Icon("Icon", "star", Tone.Coral, Tone.Lemon).At(Left, 30, 0, 54, 54), campaignText.At(Left, 105, 0, 825, 48));

    /// <summary>
    /// Only the text depends on the row; the rest of the cell is fixed in Build.
    /// </summary>
    protected override void Show(CampaignContentsMaster row) => campaignText.Text = row.EffectText;
}
