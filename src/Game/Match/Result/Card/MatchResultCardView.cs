/*
 * Lays out the reliability page: a heading, a row of card panels and the team's name. SetCards
 * creates one Slot per card and has to run before ShowCards, ClosenessBar or ShowTotals have
 * anything to work on. Slots start with the values from before the match; the presenter then moves
 * their gauges through ClosenessBar and calls ShowTotals for the final numbers.
 */
using Performances;
using QV.Card;

namespace QV.MatchResult;

/// <summary>The starters side by side, each with the reliability that he gained.</summary>
public sealed class MatchResultCardView() : ResultPage("MatchResultCard")
{
    static readonly Color Pink = Color.Parse("#F2508B");

    public readonly TrustMaxPerformer TrustMaxPerformer = new();

    readonly Label userTeamName = Line("TeamName", "", Face.Title, Tone.Paper);
    /// <summary>
    /// Stays the same object for the life of the page, while SetCards exchanges its children.
    /// </summary>
    readonly SceneObject row = Group("Players");
    /// <summary>
    /// In the order of the cards given to SetCards, which the presenter's gauge loop counts on.
    /// </summary>
    Slot[] slots = [];

    /// <summary>
    /// A new list at each read, but with the slots' own gauges, so setting a Value moves the bar on
    /// the page.
    /// </summary>
    public IReadOnlyList<Gauge> ClosenessBar => [.. slots.Select(static slot => slot.Bar)];

    protected override IReadOnlyList<INode> Panels()
    {
        // The deck's name is printed as it stands, even if it contains characters that look like
        // markup.
        userTeamName.HasMarkup = false;
        return
        [
            PassLine(),
            Band("Heading", Text("MATCH_RESULT_RELIABILITY")).At(TopLeft, 48, 219, h: 60),
            row.At(Top, 0, 300, 1800, 590),
            Group(
                    "Team",
                    Image("Plate", Parts.Glass).At(Fill),
                    Icon("Icon", "deck", Tone.Paper, Tone.Lemon).At(Left, 42, 0, 51, 51),
                    userTeamName.At(Left, 114, 0, 600, 60)
                )
                .At(BottomLeft, 60, 57, 760, 84),
        ];
    }

    protected override IReadOnlyList<INode> Performers() => [TrustMaxPerformer];

    public void SetTeamName(string deckName) => userTeamName.Text = deckName;

    /// <summary>Ends when the pictures are there.</summary>
    /// <param name="captainNumber">Counts from 1.</param>
    public Task SetCards(IReadOnlyList<CardReliabilityData> cards, int captainNumber)
    {
        const float width = 336;
        // Five cards have a pitch of 366 and centres from -732 to 732, which with their width
        // fills the row's 1800 exactly. Two cards have a pitch of 456 and stand at -228 and 228.
        float pitch = width + (cards.Count > 2 ? 30 : 120);
        slots = [.. cards.Select((card, i) => new Slot(card).At(Center, (i - (cards.Count - 1) / 2f) * pitch, 0, width, 590))];
        row.ReplaceChildren(slots);
        // The index counts from 0 and the captain's number from 1, hence the added one. A number
        // outside the row marks nobody.
        return Task.WhenAll(slots.Select((slot, i) => slot.Load(isCaptain: i + 1 == captainNumber)));
    }

    public Task ShowCards() => Enter.Rows([.. slots.Select(static slot => slot.Object)], Lifetime, gap: 0.09f);

    /// <summary>The values after the match, and a mark on the cards that are full.</summary>
    public void ShowTotals() => slots.Foreach(static slot => slot.ShowTotal());

    sealed class Slot(CardReliabilityData data) : SceneView
    {
        public readonly Gauge Bar = Gauge("Bar", hasBall: false, Pink);

        readonly CardImageSmallController card = new();
        readonly Label total = Line("Total", "", Face.Small, Tone.Muted, TextAlign.Right);
        readonly TextPlate max = Tag("Max", "MAX", Pink);

        protected override SceneObject Build()
        {
            string name = DatabaseManager.Instance.CharacterMasterTable.FindById(data.Card.CharacterId)?.FullName ?? "";
            // The gauge and the total begin with the values from before the match, and the mark is
            // hidden until ShowTotal. The gain is written in full from the start.
            Bar.Value = data.Step.From;
            total.Text = $"{data.PrevValue} / {data.Card.ReliabilityMax}";
            max.Object.IsActive = false;
            // The picture's CanvasGroup takes no hits, so the small card does not react to a tap
            // on it.
            return Panel(
                "Player",
                Group("Picture", card.At(Fill)).With(new CanvasGroup { TakesHits = false }).At(Top, 0, 27, 245, 350),
                Line("Name", name, Face.Lead, align: TextAlign.Center).At(Top, 0, 387, 290, 45),
                Icon("Heart", "heart", Pink, Pink).At(TopLeft, 30, 445, 48, 48),
                Line("Gain", ResultTexts.Gain(data.GetValue), Face.Hero, Pink, TextAlign.Right).At(TopRight, 30, 432, 190, 72),
                Bar.At(Top, 0, 507, 282, 27),
                total.At(TopRight, 30, 540, 180, 33),
                max.At(TopLeft, 24, 542, h: 30)
            );
        }

        public Task Load(bool isCaptain)
        {
            card.ShowCaptainMark(isCaptain);
            return card.InitAsync(data.Card.Id);
        }

        public void ShowTotal()
        {
            total.Text = $"{data.NowValue} / {data.Card.ReliabilityMax}";
            // Also marks a card that was full before the match, unlike ReachedMax, which picks the
            // cards for the dialog. With a maximum of 100, going from 95 to 100 brings both the
            // dialog and the mark, while staying at 100 brings the mark alone.
            max.Object.IsActive = data.NowValue >= data.Card.ReliabilityMax;
        }
    }
}
