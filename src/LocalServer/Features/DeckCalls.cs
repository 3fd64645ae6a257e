/*
 * Stores and reads numbered decks in which a card id of 0 marks an empty slot. The create and edit
 * calls both end in the public Save, which finishes its checks before it looks up or creates the
 * row. SetMain picks a stored deck as the main one, and both methods keep that deck from having no
 * starters. CheckTeam and OwnedCard extend Visit, so the two-on-two event checks its teams by the
 * same rules.
 */
namespace QV.LocalServer;

/// <summary>The five decks of league matches.</summary>
static class DeckCalls
{
    public const int LongestName = 26;
    const int Decks = 5;
    const int Slots = 5;

    public static void Register(Rules rules)
    {
        rules.Add<DeckCreateRequestVO>("deck/create", Save);
        rules.Add<DeckEditRequestVO>("deck/edit", Save);
        rules.Add<DeckMainSetRequestVO>("deck/main/set", SetMain);
    }

    static void Save(Visit visit, DeckRequestVO request) =>
        Save(visit, request.number, request.name, request.captain_number, request.starting_cards, request.bench_cards);

    public static void Save(Visit visit, int number, string name, int captain, int[] starters, int[] bench)
    {
        // An empty bench array stands for five empty slots, so it passes the length check and
        // clears the stored bench.
        if (bench.Length == 0)
            bench = new int[Slots];
        if (number is < 1 or > Decks || captain is < 1 or > Slots || starters.Length != Slots || bench.Length != Slots)
            throw new Refusal(Code.BadRequest, "編成できませんでした");
        name = PlayerTexts.Check(name, LongestName);
        visit.CheckTeam(starters, bench);
        // Other decks may be saved without starters, because SetMain checks again before such a
        // deck could become the main one.
        if (number == visit.User.main_deck_number && starters.All(static card => card == 0))
            throw new Refusal(Code.NotAllowed, "メインデッキのカードを全て外す事はできません");
        // A number that has no row yet gets one here, which is why create and edit can share this
        // method.
        var deck = visit.Rows<UDeckVO>().Find(row => row.number == number, () => new() { number = number });
        deck.name = name;
        deck.captain_number = captain;
        deck.starting_card_id_1 = starters[0];
        deck.starting_card_id_2 = starters[1];
        deck.starting_card_id_3 = starters[2];
        deck.starting_card_id_4 = starters[3];
        deck.starting_card_id_5 = starters[4];
        deck.bench_card_id_1 = bench[0];
        deck.bench_card_id_2 = bench[1];
        deck.bench_card_id_3 = bench[2];
        deck.bench_card_id_4 = bench[3];
        deck.bench_card_id_5 = bench[4];
        visit.Count(MissionAction.Deck);
    }

    static void SetMain(Visit visit, DeckMainSetRequestVO request)
    {
        if (
            visit.Rows<UDeckVO>().Find(row => row.number == request.number) is not { } deck
            || deck.Starters().All(static card => card == 0)
        )
            throw new Refusal(Code.NotAllowed, "スタメンのいないチームは、メインにできません");
        visit.User.main_deck_number = deck.number;
    }

    public static int[] Starters(this UDeckVO deck) =>
        [deck.starting_card_id_1, deck.starting_card_id_2, deck.starting_card_id_3, deck.starting_card_id_4, deck.starting_card_id_5];

    public static int[] Bench(this UDeckVO deck) =>
        [deck.bench_card_id_1, deck.bench_card_id_2, deck.bench_card_id_3, deck.bench_card_id_4, deck.bench_card_id_5];

    extension(Visit visit)
    {
        /// <summary>
        /// Checks that the player owns all cards, that none is in the waiting room or used twice, and that no two starters are the same
        /// character.
        /// </summary>
        public void CheckTeam(int[] starters, int[] bench)
        {
            // Empty slots go first, since several zeros would count as one card used twice.
            // Starters 7, 0, 0, 0, 0 with an empty bench leave just 7.
            int[] cards = [.. starters.Concat(bench).Where(static card => card != 0)];
            if (cards.Distinct().Count() != cards.Length)
                throw new Refusal(Code.NotAllowed, "同じカードは一度しか編成できません");
            if (cards.Any(card => visit.OwnedCard(card).is_storage == 1))
                throw new Refusal(Code.NotAllowed, "控え室のカードは編成できません");
            // The bench is left out, so a starter's character may also sit there with a different
            // card.
            int[] people = [.. starters.Where(static card => card != 0).Select(visit.CharacterOf)];
            if (people.Distinct().Count() != people.Length)
                throw new Refusal(Code.NotAllowed, "スタメンに、同じ選手は一人しか入れません");
        }

        public UCardVO OwnedCard(int id) =>
            visit.Rows<UCardVO>().Find(row => row.card_id == id) ?? throw new Refusal(Code.NotAllowed, "持っていないカードです");

        public int CharacterOf(int card) => visit.Master.CardMasterTable.FindById(card)?.CharacterId ?? 0;
    }
}
