/*
 * Changes cards that the player owns: their picture, their place in storage, and their level.
 * Enhance takes payment in training books, draws a success grade that affects the experience, and
 * passes the result to Train. Train turns experience into level, progress and values. It is a
 * public extension of Visit, and relies on its caller for the highest level that fits the card's
 * rarity and limit breaks.
 */
namespace QV.LocalServer;

/// <summary>Changes to single cards: their picture, the waiting room and enhancement.</summary>
static class CardCalls
{
    const int MostFromStorage = 10;
    const int TopRank = 3;

    public static void Register(Rules rules)
    {
        rules.Add<CardImageEditRequestVO>("card/image/edit", SetPicture);
        rules.Add<WaitRoomRequestVO>("card/storage/add", Store);
        rules.Add<WaitRoomRequestVO>("card/storage/remove", TakeBack);
        rules.Add<CardEnhanceRequestVO>("card/enhance", Enhance);
    }

    static void SetPicture(Visit visit, CardImageEditRequestVO request)
    {
        var card = visit.OwnedCard(request.card_id);
        // Picture 0 is open to any card. Picture 1 is greater than is_awake until an awakening
        // panel has set that to 1.
        if (request.image_type is not (0 or 1) || request.image_type > card.is_awake)
            throw new Refusal(Code.NotAllowed, "まだ覚醒していないカードです");
        card.image_type = request.image_type;
    }

    static void Store(Visit visit, WaitRoomRequestVO request)
    {
        // Starters, bench and the event's doubles decks all count as playing. The set is built
        // once, so each requested card costs only a lookup.
        var playing = visit
            .Rows<UDeckVO>()
            .SelectMany(static deck => deck.Starters().Concat(deck.Bench()))
            .Concat(visit.Rows<UEventDoublesDeckVO>().SelectMany(static deck => deck.Cards()))
            .ToHashSet();
        foreach (int card in request.card_ids)
            visit.OwnedCard(card).is_storage = playing.Contains(card)
                ? throw new Refusal(Code.NotAllowed, "編成中のカードは控え室へ移せません")
                : 1;
    }

    static void TakeBack(Visit visit, WaitRoomRequestVO request)
    {
        if (request.card_ids.Length > MostFromStorage)
            throw new Refusal(Code.BadRequest, $"一度に{MostFromStorage}枚までです");
        foreach (int card in request.card_ids)
            visit.OwnedCard(card).is_storage = 0;
    }

    static CardEnhanceResponseVO Enhance(Visit visit, CardEnhanceRequestVO request)
    {
        var card = visit.OwnedCard(request.card_id);
        var master = visit.Master.CardMasterTable.FindById(card.card_id)!;
        int top = visit.Master.HighestCardLevel(master.Rarity, card.limit_break_count);
        if (card.card_level >= top)
            throw new Refusal(Code.NotAllowed, "これ以上はレベルが上がりません");
        long experience = 0;
        foreach (var part in request.item_data)
        {
            // Pay below thus gets only training books, and at least one of them.
            if (part.item_num < 1 || visit.KindOf(part.item_id) != ItemKind.TrainingBook)
                throw new Refusal(Code.BadRequest, "強化に使えないアイテムです");
            visit.Pay(part.item_id, part.item_num);
            // The cast comes before the multiplication, so a large number of books cannot overflow
            // an int.
            experience += (long)visit.Item(part.item_id).EffectValue * part.item_num;
        }
        // An empty list also ends here.
        if (experience == 0)
            throw new Refusal(Code.BadRequest, "アイテムを選んでください");
        int success = visit.Master.DrawEnhanceSuccess(visit.Random);
        visit.Train(card, master, visit.Master.EnhancedExperience(experience, success), top);
        visit.Count(MissionAction.Enhance);
        return new() { action = new() { result_status = success } };
    }

    extension(Visit visit)
    {
        /// <summary>Adds experience up to the start of the highest level.</summary>
        public void Train(UCardVO card, CardMaster master, long experience, int top)
        {
            int most = visit.Master.MostCardExperience(master.Rarity, card.limit_break_count);
            // The client counts the highest level as reached when one point is missing.
            long reached = card.card_exp + experience;
            // If most is 1000, a card at 990 that gains 9 reaches 999 and is set to 1000, as it is
            // with a gain of 50, while a gain of 8 leaves it at 998. Math.Max keeps a card that
            // already has more than most from losing experience.
            card.card_exp = (int)Math.Max(card.card_exp, reached >= most - 1 ? most : reached);
            if (visit.Master.CardLevel(card.card_exp) is not { } level)
                return;
            card.card_level = level.Id;
            // Percentage of the level that is done, rounded down. In a level from 100 to 199,
            // experience 150 gives 100 * 50 / 100 = 50. The highest level has no next one to count
            // towards and shows 100.
            card.card_grow_rate =
                level.Id == top
                    ? 100
                    : (int)(100L * (card.card_exp - level.LevelExpFrom) / Math.Max(1, level.LevelExpTo - level.LevelExpFrom + 1));
            visit.SetValues(card, master);
            if (level.Id == top && master.Rarity >= TopRank && card.limit_break_count >= visit.Master.MostLimitBreaks(master.Rarity))
                visit.Announce(ChatAction.TopLevel, card.card_id);
        }
    }
}
