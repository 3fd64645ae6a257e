namespace QV.Card;

public sealed class DeckCardListCellData(UCardDO card) : InfinityCardListViewCellData(card)
{
    public bool IsStarterCard { get; init; }

    /// <summary>The card's place on the bench, from 1; 0 or less if it is not on the bench.</summary>
    public int BenchNo { get; init; }

    /// <summary>Whether the card can be tapped.</summary>
    public bool IsEnableFormationCard { get; init; } = true;

    /// <summary>The text over the dimmed card.</summary>
    public string OnCardText { get; init; } = "";
}

/// <summary>A card that may be chosen for a deck. It shows its current place, or why it cannot be chosen.</summary>
public sealed class CardImageLargeDeckCell : CardListCell<DeckCardListCellData>, IFirstChoice
{
    public const string STARTER_FRAME_COLOR = "#FF6C00";
    public const string BENCH_FRAME_COLOR = "#009DFF";

    static readonly Color Starter = ToColor(STARTER_FRAME_COLOR);
    static readonly Color Bench = ToColor(BENCH_FRAME_COLOR);

    readonly TextPlate member = Tag("Member", "", Starter);
    readonly TextPlate onCardText = Tag("OnCardText", "", Tone.Coral);

    /// <summary>False for the slot's own card, which leaves the deck when it is pressed.</summary>
    public bool IsFirstChoice => Row is { IsEnableFormationCard: true, OnCardText: "" };

    public static Color ToColor(string text) =>
        Color.TryParse(text, out var color)
            ? color
            : throw new ArgumentOutOfRangeException(
                nameof(text),
                $"色の指定が#rrggbb形式か#rrggbbaa形式になっていません。指定のcolor:{text}"
            );

    protected override SceneObject Build()
    {
        var root = base.Build();
        Lay(member.At(TopRight, -6, -9), onCardText.At(Top, 0, 117, 222, 42));
        return root;
    }

    protected override void Show(DeckCardListCellData row)
    {
        bool isBench = row.BenchNo > 0;
        bool hasText = !isBench && row.OnCardText != "";
        Button.SetButtonEnable(row.IsEnableFormationCard);
        ShowPick(row.BenchNo);
        ShowHalo(isBench || row.IsStarterCard, isBench ? Bench : Starter);
        member.Object.IsActive = isBench || row.IsStarterCard;
        (member.Text, member.Color) = isBench
            ? (Text("AUTO_FORMATION_BENCH_MEMBER"), Bench)
            : (Text("AUTO_FORMATION_STARTING_MEMBER"), Starter);
        onCardText.Object.IsActive = hasText;
        onCardText.Text = row.OnCardText;
        onCardText.Color = row.IsEnableFormationCard ? Tone.Coral : Tone.Muted;
        // Beside the values only the card's title has room to spare.
        onCardText.At(Top, 0, row.IsStatus ? 255 : 117, 222, 42);
        if (hasText && !row.IsStatus)
            SetMask();
        if (row.IsStatus)
            Status.SetTextValue(row.UCardDo, isBench || hasText);
        ShowEventMarks();
    }
}
