/*
 * Draws a card in the home settings, either as a cell of the owned list or as one of the slots
 * above it. Both use the button of the card picture as their own. The list cell asks for its
 * position whenever it is shown, so refreshing the list updates its number; a slot has a fixed
 * number and receives its card through SetCellData.
 */
using QV.Card;

namespace QV.Home.Setting;

/// <summary>A card of the list. A chosen one carries the number of its slot.</summary>
sealed class SettingCell(Func<SettingCellData, int> positionOf) : Cell<SettingCellData>
{
    readonly CardImageSmallController card = new();
    readonly Label number = Line("Number", "", Face.Title, align: TextAlign.Center);
    readonly SceneObject selectObject = Group("Selected");

    public override QVButton MainButton => card.Button;

    protected override SceneObject Build()
    {
        var veil = Image("Veil", CardLook.Silhouette, Tone.Ink.Fade(0.55f));
        var disc = Image("Disc", Parts.Dot, Tone.Lemon);
        // They lie over the card, and would otherwise catch the tap that takes a chosen card out
        // again.
        veil.TakesHits = disc.TakesHits = false;
        selectObject.ReplaceChildren([veil.At(Fill), disc.At(Center, 0, 0, 72, 72), number.At(Center, 0, 0, 60, 60)]);
        return Group("SettingCell", card.At(Fill), selectObject);
    }

    protected override void Show(SettingCellData row)
    {
        card.Init(row.Card.Id);
        // For a card in no slot this is 0; the text becomes 0 too, but stays hidden with
        // selectObject.
        int position = positionOf(row);
        selectObject.IsActive = position > 0;
        number.Text = $"{position}";
    }
}

/// <summary>One of the five positions, empty or with its card.</summary>
sealed class SettingCellSlot(int position) : SceneView
{
    readonly CardImageSmallController card = new($"Slot{position}");

    public QVButton Button => card.Button;

    /// <summary>
    /// The number lies under the card, so it shows only while the slot is empty.
    /// </summary>
    protected override SceneObject Build() =>
        Well("Slot", Line("Number", $"{position}", Face.Hero, Tone.Line, TextAlign.Center).At(Fill), card.At(Fill)).WithSize(126, 180);

    public void SetCellData(SettingCellData? row)
    {
        card.Object.IsActive = row != null;
        if (row != null)
            card.Init(row.Card.Id);
    }
}
