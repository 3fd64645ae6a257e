/*
 * Lays out the growth panels of one card from a comma-separated table and lets the user step
 * through the cards. ToolSampleView writes the table from master data and registers it, and only
 * then creates ToolSample, which reads it once in its constructor. Stepping sets CardId and calls
 * GetPanelLine, which clears the root and places a panel for each matching line. The column
 * numbers and header length in ToolSample must agree with what WriteTable produces.
 */
using System.Globalization;

namespace QV.Tools;

/// <summary>Shows the growth panels of one card at the positions in a text table.</summary>
public sealed class ToolSample : Component
{
    public const string CsvPath = "SpecialTrainingTool/sample";
    /// <summary>
    /// Rows before this index are headers. It must equal the number of fixed lines in WriteTable,
    /// which is five.
    /// </summary>
    const int FirstLine = 5;
    const int CardIdLine = 1;
    const int PanelInterval = 200;
    const int PanelXPosition = -500;
    const int PanelYPosition = 0;
    /// <summary>
    /// Read once per instance, so a table registered later is not seen. A missing table becomes a
    /// single row with one empty field, which the header skip removes.
    /// </summary>
    readonly string[][] csvDatas =
    [
        .. (UResources.Load<string>(CsvPath) ?? "").Split('\n').Select(static line => line.TrimEnd('\r').Split(',')),
    ];

    /// <summary>The column with the first coordinate of a panel.</summary>
    public int XLine { get; init; } = 2;
    public int YLine { get; init; } = 3;
    public int CardId { get; set; }
    public required Template PanelObject { get; init; }
    public required SceneObject PanelRoot { get; init; }

    protected override void OnStarted() => GetPanelLine();

    /// <summary>Shows the panels of <see cref="CardId"/>. Lines without complete coordinates are skipped.</summary>
    public void GetPanelLine()
    {
        // Clearing first lets the method run again, from OnStarted or from Show, without adding to
        // the panels of the previous card.
        PanelRoot.DestroyChildObject();
        string card = CardId.ToString(CultureInfo.InvariantCulture);
        foreach (var fields in csvDatas.Skip(FirstLine))
            if (fields.ElementAtOrDefault(CardIdLine) == card && Place(fields, XLine) is { } x && Place(fields, YLine) is { } y)
                PanelObject.Make(PanelRoot).Rect.AnchoredPosition = new(x + PanelXPosition, y + PanelYPosition);
    }

    /// <summary>
    /// A missing, empty or non-numeric field gives null, which makes the caller skip the line. A
    /// field of 3 gives 600, and as an X coordinate it ends at 600 - 500 = 100.
    /// </summary>
    static int? Place(string[] fields, int column) =>
        int.TryParse(fields.ElementAtOrDefault(column), CultureInfo.InvariantCulture, out int number) ? number * PanelInterval : null;
}

/// <summary>Shows the growth panels of one card after another.</summary>
public sealed class ToolSampleView : SceneView
{
    const float Zoom = 0.42f;
    readonly QVButton previous = Round("Previous", "left");
    readonly QVButton next = Round("Next", "right");
    readonly Label name = Line("Name", "", Face.Title, align: TextAlign.Center);
    /// <summary>
    /// Only cards with a panel group can be shown. At least one is required, since Build takes the
    /// first and Show divides by the count.
    /// </summary>
    readonly CardMaster[] cards = [.. DatabaseManager.Instance.CardMasterTable.Rows.Where(static card => card.CardPanelGroupId > 0)];
    readonly SceneObject panels = Group("Panels");
    ToolSample sample = null!;
    int shown;

    protected override SceneObject Build()
    {
        // Must come before the ToolSample is constructed, because its field initializer loads this
        // path.
        UResources.Register(ToolSample.CsvPath, () => WriteTable(cards));
        panels.At(Bottom, 0, 120, 1, 1).Transform.LocalScale = new(Zoom, Zoom, 1);
        sample = new()
        {
            CardId = cards[0].Id,
            PanelObject = new("Panel", static () => Image("Panel", Parts.Panel(30, 1), Tone.Main).At(Center, 0, 0, 180, 180).Object),
            PanelRoot = panels,
        };
        return ToolKit
            .ToolPage(
                "CardBoardTool",
                "テキストの表から、カードの特訓パネルを並べる",
                Well("Board", panels).At(Fill).Below(96),
                previous.At(Top, -480, 0, 78, 78),
                name.At(Top, 0, 9, 840, 60),
                next.At(Top, 480, 0, 78, 78)
            )
            .With(sample);
    }

    protected override void OnStarted()
    {
        OnTap(previous, () => Show(shown - 1));
        OnTap(next, () => Show(shown + 1));
        Show(0);
    }

    void Show(int card)
    {
        // Adding the length keeps the remainder from being negative: with 10 cards, -1 becomes 9
        // and 10 becomes 0.
        shown = (card + cards.Length) % cards.Length;
        name.Text = $"{cards[shown].Id}  {cards[shown].Name}";
        sample.CardId = cards[shown].Id;
        sample.GetPanelLine();
    }

    /// <summary>The table of panels in the tool's format: five header lines, then number, card, position and name.</summary>
    static string WriteTable(IEnumerable<CardMaster> cards)
    {
        // A lookup returns an empty sequence for an unknown group, so such a card simply adds no
        // lines.
        var groups = DatabaseManager.Instance.CardPanelMasterTable.Rows.ToLookup(static panel => panel.PanelGroupId);
        return string.Join(
            '\n',
            [
                "CardPanel",
                "",
                "",
                "",
                "id,card_id,panel_x,panel_y,name",
                .. cards.SelectMany(card =>
                    groups[card.CardPanelGroupId].Select(panel => $"{panel.Id},{card.Id},{panel.PanelX},{panel.PanelY},{panel.Name}")
                ),
            ]
        );
    }
}
