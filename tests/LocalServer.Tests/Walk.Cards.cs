/*
 * Plays the part of the walk that deals with cards: drawing them, building a deck, training a card
 * and opening boards. The steps act on one and the same player and leave their results behind, so
 * their order matters. BuildTeam creates deck 2, and TrainCards takes its card from there. Each
 * step mixes requests that must succeed with ones that must be refused, and reads the changed rows
 * either from the answer or from the player's latest envelope.
 */
using QV.Proxy;

namespace QV.LocalServer.Tests;

sealed partial class Walk
{
    /// <summary>
    /// Checks the published rates first, then the price and the limits of several draws from scout
    /// 201.
    /// </summary>
    async Task DrawCards()
    {
        var scouts = (await player.Do<ScoutListResponseVO>("gasha/list")).action.result;
        var rates = (await player.Do<ScoutDetailResponseVO>("gasha/detail", new ScoutDetailRequestVO { gasha_id = 201 })).action.result;
        // The rates are rounded text, so their sums may miss 100 a little. The items are many more
        // than the rarities and get the wider margin.
        Assert.Equal(100, rates.rarities.Sum(rarity => double.Parse(rarity.ratio)), 0.1);
        Assert.Equal(100, rates.items.Sum(item => double.Parse(item.weight)), 1.0);
        Assert.Contains(scouts, scout => scout.gasha_id == 201);
        Assert.DoesNotContain(scouts, scout => scout.gasha_id == 901);
        await Refuses("gasha/detail", new ScoutDetailRequestVO { gasha_id = 1 });

        var before = await User();
        var draw = new ScoutExecRequestVO
        {
            gasha_id = 201,
            gasha_condition_id = 20103,
            gasha_exec_count = 10,
        };
        var answer = (await player.Do<ScoutExecResponseVO>("gasha/exec", draw)).action;
        Assert.Equal(10, answer.result.Length);
        // A draw of ten must hold at least one card of rarity 3 or higher.
        Assert.Contains(answer.result, card => master.CardMasterTable.FindById(card.reward_id)!.Rarity >= 3);
        var after = player.Envelope.user.u_user!.Single();
        // Free and paid medals are added up, so the price of 300 is checked however it is split
        // between the two.
        Assert.Equal(300, before.medal_free + before.medal_paid - after.medal_free - after.medal_paid);
        // The cheap draw is for paid medals, once a day.
        var cheap = new ScoutExecRequestVO
        {
            gasha_id = 201,
            gasha_condition_id = 20101,
            gasha_exec_count = 1,
        };
        await player.Do<ScoutExecResponseVO>("gasha/exec", cheap);
        // Only the paid medals are compared, and with the state after the large draw, so the price
        // of 10 must come from them alone.
        Assert.Equal(after.medal_paid - 10, player.Envelope.user.u_user!.Single().medal_paid);
        await Refuses("gasha/exec", cheap);
        // This condition of the same scout is closed to the player here, while 20104 further down
        // is open.
        await Refuses(
            "gasha/exec",
            new ScoutExecRequestVO
            {
                gasha_id = 201,
                gasha_condition_id = 20105,
                gasha_exec_count = 10,
            }
        );
        await Refuses("gasha/retry/exec", new ScoutRetryRequestVO { gasha_id = 201, gasha_condition_id = 20103 });
        await player.Do<ScoutExecResponseVO>(
            "gasha/exec",
            new ScoutExecRequestVO
            {
                gasha_id = 201,
                gasha_condition_id = 20104,
                gasha_exec_count = 1,
            }
        );
    }

    /// <summary>
    /// Builds deck 2, spoils it in several ways that must be refused, makes it the main deck and
    /// tests the storage of cards against it.
    /// </summary>
    async Task BuildTeam()
    {
        var cards = (await player.Get("u_card")).u_card!;
        // Rare cards bring the clothes along that they show.
        var clothes = (await player.Get("u_costume_anim2d")).u_costume_anim2d!.Select(row => row.costume_id);
        // Cards with a costume id of zero bring no clothes and are left out.
        var promised = cards.Select(card => master.CardMasterTable.FindById(card.card_id)!.CostumeAnim2dId).Where(id => id > 0).ToArray();
        // Without this the next check would also pass for a player who has no such card.
        Assert.NotEmpty(promised);
        Assert.Empty(promised.Except(clothes));
        // One card for each character, so that the five starters are five different people. The
        // slices below throw if the player has fewer than five.
        var people = cards
            .DistinctBy(card => master.CardMasterTable.FindById(card.card_id)!.CharacterId)
            .Select(card => card.card_id)
            .ToArray();
        // What is left may include further cards of the starters' characters.
        var spare = cards.Select(card => card.card_id).Except(people.Take(5)).ToArray();
        var deck = new DeckCreateRequestVO
        {
            number = 2,
            name = "浜の五人",
            captain_number = 2,
            starting_cards = people[..5],
            bench_cards = [spare[0], 0, 0, 0, 0],
        };
        var row = (await player.Do("deck/create", deck)).u_deck!.Single();
        // Looks at the last starter, the first bench place and the captain, so lists cut short or
        // shifted would show.
        Assert.Equal((people[4], spare[0], 2), (row.starting_card_id_5, row.bench_card_id_1, row.captain_number));
        await Refuses(
            "deck/create",
            new DeckCreateRequestVO
            {
                number = 6,
                name = "六つめ",
                captain_number = 1,
                starting_cards = people[..5],
            }
        );

        // Starts from a valid deck each time and lets the caller change one thing, so a refusal
        // can only come from that change.
        DeckEditRequestVO Edit(Action<DeckEditRequestVO> change)
        {
            var wish = new DeckEditRequestVO
            {
                number = 2,
                name = "浜",
                captain_number = 1,
                starting_cards = people[..5],
            };
            change(wish);
            return wish;
        }
        // A deck sent without a bench empties it. The card put there at creation is gone, and the
        // storage test below relies on that.
        Assert.Equal(0, (await player.Do("deck/edit", Edit(_ => { }))).u_deck!.Single().bench_card_id_1);
        await Refuses("deck/edit", Edit(wish => wish.name = "\n"), 9011);
        // A card may not start twice, and in the next request it may not start and sit on the
        // bench at once.
        await Refuses("deck/edit", Edit(wish => wish.starting_cards = [people[0], people[0], people[1], people[2], people[3]]));
        await Refuses("deck/edit", Edit(wish => wish.bench_cards = [people[0], 0, 0, 0, 0]));
        Assert.Equal(2, (await player.Do("deck/main/set", new DeckMainSetRequestVO { number = 2 })).u_user!.Single().main_deck_number);
        // No deck 3 was made in this step, so it cannot become the main deck.
        await Refuses("deck/main/set", new DeckMainSetRequestVO { number = 3 });
        // Five zeros stand for five empty places, which this deck may not have.
        await Refuses("deck/edit", Edit(wish => wish.starting_cards = new int[5]));

        // The last spare card is in no place of deck 2, so it may be stored. A starter may not,
        // and a stored card cannot join a deck until it is taken out again.
        var stored = new WaitRoomRequestVO { card_ids = [spare[^1]] };
        Assert.Equal(1, (await player.Do("card/storage/add", stored)).u_card!.Single().is_storage);
        await Refuses("card/storage/add", new WaitRoomRequestVO { card_ids = [people[0]] });
        await Refuses("deck/edit", Edit(wish => wish.bench_cards = [spare[^1], 0, 0, 0, 0]));
        Assert.Equal(0, (await player.Do("card/storage/remove", stored)).u_card!.Single().is_storage);
        await Refuses("card/storage/remove", new WaitRoomRequestVO { card_ids = [-1] });
    }

    /// <summary>
    /// Trains the first starter of deck 2 with all books of one kind, then tries pictures, uniforms
    /// and clothes.
    /// </summary>
    async Task TrainCards()
    {
        int id = (await player.Get("u_deck")).u_deck!.Single(deck => deck.number == 2).starting_card_id_1;
        // Kept from before the training, for comparison with the row that the answer brings.
        var card = (await player.Get("u_card")).u_card!.Single(row => row.card_id == id);
        int books = await Held(8000001);
        // The first part could be paid, the second not: neither is taken.
        await Refuses(
            "card/enhance",
            new CardEnhanceRequestVO
            {
                card_id = id,
                item_data = [new() { item_id = 8000001, item_num = 1 }, new() { item_id = 8000004, item_num = 1 }],
            }
        );
        Assert.Equal(books, await Held(8000001));
        // The training may turn out in one of three ways, so a range is accepted and not a single
        // value.
        Assert.InRange((await player.Do<CardEnhanceResponseVO>("card/enhance", Books(books))).action.result_status, 1, 3);
        var trained = player.Envelope.user.u_card!.Single();
        Assert.True(trained.card_level > card.card_level && trained.status_offense > card.status_offense);
        // All the books were spent, so one more must be refused, and so must a negative number,
        // which would otherwise add books.
        Assert.Equal(0, player.Envelope.user.u_item!.Single().num);
        await Refuses("card/enhance", Books(1));
        await Refuses("card/enhance", Books(-1));
        await Refuses("card/image/edit", new CardImageEditRequestVO { card_id = id, image_type = 1 });
        await player.Do("card/image/edit", new CardImageEditRequestVO { card_id = id });

        var character = (await player.Get("u_character")).u_character![0];
        // The uniform has to belong to the character that the requests name.
        int uniform = (await player.Get("u_costume_3d"))
            .u_costume_3d!.First(row => master.Costume_3dMasterTable.FindById(row.costume_id)!.CharacterId == character.character_id)
            .costume_id;
        var tried = new Costume3dEditRequestVO { character_id = character.character_id, new_tried_costume_ids = [uniform] };
        Assert.Equal(1, (await player.Do("character/costume3d/edit", tried)).u_costume_3d!.Single().is_new);
        await Refuses("character/costume3d/edit", new Costume3dEditRequestVO { character_id = character.character_id, costume_3d_id = 1 });
        // Choosing the clothes already worn is accepted and needs no other costume to be owned.
        await player.Do(
            "character/costumeanim2d/edit",
            new Anim2DCostumeRequestVO { character_id = character.character_id, anim2d_costume_id = character.anim2d_costume_id }
        );
        await Refuses(
            "character/costumeanim2d/edit",
            new Anim2DCostumeRequestVO { character_id = character.character_id, anim2d_costume_id = -1 }
        );

        // Passes the number on unchecked, so that too many or fewer than none can be sent.
        CardEnhanceRequestVO Books(int number) => new() { card_id = id, item_data = [new() { item_id = 8000001, item_num = number }] };
    }

    /// <summary>
    /// Opens two panels on the board of a card, then one on the board of a character, and resets
    /// the latter.
    /// </summary>
    async Task GrowBoards()
    {
        // Missions have brought notes for wings.
        await OpenPresents();
        // The panels opened below are paid with item 4200001, so the card must be of the attribute
        // that uses it.
        int card = (await player.Get("u_card"))
            .u_card!.First(row => master.CardMasterTable.FindById(row.card_id)!.CardAttribute == 2)
            .card_id;
        var panels = (
            await player.Do<CardBoardPanelListResponseVO>("cardboard/panel/list", new CardBoardPanelListRequestVO { card_id = card })
        )
            .action
            .panel_list;
        // A new board has one open panel. The card must therefore not have been grown earlier in
        // the walk.
        Assert.Single(panels, panel => panel.is_open);
        await Refuses("cardboard/panel/list", new CardBoardPanelListRequestVO { card_id = -1 });
        await Refuses("cardboard/panel/open", new CardBoardPanelOpenRequestVO { card_id = card, panel_id = panels[^1].id });
        int notes = await Held(4200001);
        // Two steps from the start: the panel before it is still closed when this one is asked
        // for.
        var third = panels.First(panel => panel.before_panel_id == panels[1].id);
        // The panel before it opens with it, and both are paid for.
        var opened = await player.Do("cardboard/panel/open", new CardBoardPanelOpenRequestVO { card_id = card, panel_id = third.id });
        // One raise comes from each of the two panels, so both must show.
        Assert.True(opened.u_card!.Single().status_offense_up > 0 && opened.u_card!.Single().status_physical_up > 0);
        Assert.Equal(notes - 4, opened.u_item!.Single().num);

        // Whoever has the most practice points can most likely pay for a panel.
        var character = (await player.Get("u_character")).u_character!.MaxBy(row => row.practice_pt)!;
        int group = master.CharacterMasterTable.FindById(character.character_id)!.BoardGroupId;
        var board = master.CharacterBoardMasterTable.Rows.First(board => board.GroupId == group && board.Number == 1);
        UserGetVO? grown = null;
        // The first panel in the table need not be one that can be opened, so they are tried in
        // turn. Once one succeeds, its envelope is kept and the check for null stops further
        // requests. If none opens, grown stays null and the next line throws.
        foreach (var panel in master.CharacterPanelMasterTable.FindByGroupId(board.PanelGroupId))
            if (grown == null && await player.Refused("characterboard/panel/open", Panel(panel.Id)) == 0)
                grown = player.Envelope.user;
        Assert.Equal(1, grown!.u_character_panel!.Single().is_open);
        Assert.True(grown.u_character!.Single().practice_pt < character.practice_pt);
        await Refuses("characterboard/panel/open", Panel(grown.u_character_panel!.Single().panel_id));

        var reset = new CharacterBoardResetRequestVO { character_id = character.character_id, item_id = 11000001 };
        var closed = await player.Do("characterboard/reset", reset);
        // The reset closes the panel and gives back the full price, so the points equal those from
        // before the opening.
        Assert.Equal((0, character.practice_pt), (closed.u_character_panel!.Single().is_open, closed.u_character!.Single().practice_pt));
        // The same request fails the second time.
        await Refuses("characterboard/reset", reset);

        CharacterBoardPanelOpenRequestVO Panel(int id) =>
            new()
            {
                character_id = character.character_id,
                board_id = board.Id,
                panel_id = id,
            };
    }
}
