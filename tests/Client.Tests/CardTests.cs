/*
 * Checks the card list, waiting room, decks, album and card details by comparing three things:
 * what the screen shows, the client's copy of the data and the server's rows. Deck, Stored and
 * Listed read these, and Do adds a "card N" step to the driver's own. The last three tests walk
 * through the table Requests with a different fault each: a refusal, an unreadable answer and a
 * dropped call. For each entry they open the scene, arm the fault and only then run the steps. The
 * entries share one journey, so each starts from what the earlier ones have left behind.
 */
using QV;
using QV.Card;
using QV.CardDeck;
using QV.CardList;
using QV.LocalServer;
using QV.MasterData;
using QV.Proxy;
using QV.Temporary;
using QV.Utility;
using Tollbeck;
using static QV.QVConstants.App.CardDetail;

namespace Client.Tests;

public sealed class CardTests
{
    /// <summary>
    /// Returns the server's row after checking that the page on the screen holds the same cards, so
    /// each call is also a check of the screen. The deck list must be open.
    /// </summary>
    static UDeckVO Deck(Journey journey, int number)
    {
        journey.Settle();
        var deck = journey.OnServer(visit => visit.Rows<UDeckVO>().Find(row => row.number == number))!;
        // Decks are numbered from 1 and pages from 0.
        var page = journey.App.Scenes.FindAll<CardDeckView>().Single().CardDecks[number - 1];
        // Starters come first and then the bench. An empty place is 0 in the server's row, and a
        // cell without a card is turned into 0 to match.
        Assert.Equal(
            deck.Starters().Concat(deck.Bench()),
            page.Object.GetAllBelow<CardImageSmallController>().Select(static card => card.ShownCard?.Id ?? 0)
        );
        return deck;
    }

    static int[] Stored(Journey journey)
    {
        journey.Settle();
        // Sorted by id, so that comparisons do not depend on the order of the rows.
        return journey.OnServer(static visit =>
            visit.Rows<UCardVO>().Where(static card => card.is_storage == 1).Select(static card => card.card_id).Order().ToArray()
        );
    }

    /// <summary>
    /// Reads the data behind the list and not its visible cells, in the order in which the list
    /// shows them. Exactly one list may be open, or Single throws.
    /// </summary>
    static UCardDO[] Listed(Journey journey) =>
        [
            .. journey
                .App.Scenes.FindAll<CardListViewBase>()
                .Single()
                .Cards.DataList.Cast<QV.UI.InfinityCardListViewCellData>()
                .Select(static row => row.UCardDo),
        ];

    /// <summary>Steps as the driver takes them, and "card N", which taps the N-th card of the list.</summary>
    static void Do(Journey journey, string steps)
    {
        foreach (string step in steps.Split("; "))
            if (step.Split(' ') is ["card", var index])
            {
                journey.Settle(0.3);
                // The index counts from 0 and is looked up when the step's turn comes, so it
                // refers to the list as the steps before have left it.
                journey.Tap(CardLook.Of(Listed(journey)[int.Parse(index)].MstCard!).Title);
            }
            else
                journey.Do(step);
    }

    static void Look(Journey journey, string station)
    {
        journey.Settle();
        journey.Shoot(station);
    }

    [Fact]
    public void Sort_and_filter_outlast_a_restart_and_a_stored_card_comes_back()
    {
        using var journey = Journey.Veteran("CardList");
        Do(
            journey,
            "wait CardList; tap Sort; tap SortLevel; tap Organize; tap OK; tap Ascending; tap Filter; tap Rarity3; tap Year1; tap Year2; tap Year3; tap OK"
        );
        int[] order = [.. Listed(journey).Select(static card => card.CardId)];
        // The button Rarity3 leaves the cards whose master row has a Rarity of 2.
        Assert.All(Listed(journey), static card => Assert.Equal(2, card.MstCard!.Rarity));
        // After the tap on Ascending the highest level stands first.
        Assert.Equal(Listed(journey).Max(static card => card.CardLevel), Listed(journey)[0].CardLevel);

        journey.Restart();
        journey.PassTitle();
        Do(journey, "tap Card; wait CardList");
        // The whole sequence of ids is compared, so the loss of either the filter or the sorting
        // would show.
        Assert.Equal(order, Listed(journey).Select(static card => card.CardId));
        Look(journey, "after the restart");

        int[] stored = Stored(journey);
        Do(journey, "tap SelectWaitingRoom; card 1; tap DecidePick; tap はい");
        // "card 1" and order[1] are the same card. It is appended and sorted in, because Stored
        // returns sorted ids.
        Assert.Equal(stored.Append(order[1]).Order(), Stored(journey));
        Assert.DoesNotContain(Listed(journey), card => card.CardId == order[1]);

        QV.UI.Navigation.Go("WaitingRoom").Forget();
        Do(journey, "wait WaitingRoom; tap ChangeView");
        Look(journey, "waiting room");
        // The waiting room has an order of its own, so the card is searched by id. The index is
        // worked out before the first of these steps runs, so BackMainCard must leave the order
        // alone.
        Do(journey, $"tap BackMainCard; card {Array.FindIndex(Listed(journey), card => card.CardId == order[1])}; tap DecidePick");
        Look(journey, "return");
        journey.Tap("はい");
        Assert.Equal(stored, Stored(journey));
        Do(journey, "key Escape; wait CardList");
        Assert.Equal(order, Listed(journey).Select(static card => card.CardId));
    }

    [Fact]
    public void A_deck_is_named_built_by_hand_given_a_captain_and_formed_automatically()
    {
        using var journey = Journey.Veteran("CardDeck");
        // The last match was played with another deck than the next one.
        TemporaryVariable.Match.CurrentDeckNo = 1;
        // The deck is not full yet, so it is refused as the main team.
        Do(journey, "wait CardDeck; tap 4; wait 1; tap MainTeam");
        Look(journey, "not five");
        Do(journey, "tap OK; write DeckName <b>風 組");
        // The text is added to the present name "チーム4", the space is dropped, and "<b>" stays as
        // plain characters instead of turning into markup.
        Assert.Equal("チーム4<b>風組", Deck(journey, 4).name);
        Look(journey, "empty deck");

        // The pencil leads into the field. The wheel leads to another deck while the player still writes.
        journey.Tap("1216,45");
        journey.App.Input.Send(new(InputKind.Text) { Text = "改" });
        journey.Frames(0.1);
        // What was typed must survive the change of deck. The check for "改" at the end of the name
        // comes after the swap.
        journey.App.Input.Send(new(InputKind.Wheel) { Position = new(640, 360), Wheel = new(0, -1) });
        Do(journey, "wait 1; tap 4; wait 1");

        Do(
            journey,
            "tap Deck4/Starter1; wait DeckCardList; card 0; wait CardDeck; tap Deck4/Starter3; wait DeckCardList; card 1; wait CardDeck"
        );
        Do(journey, "tap Deck4/Bench1; wait DeckCardList; card 4; card 3; tap Formation; wait CardDeck");
        var built = Deck(journey, 4);
        int third = built.starting_card_id_3;
        // The ten places are five starters and five on the bench. Filled are Starter1, Starter3
        // and, from the two cards picked in one go, the first two of the bench.
        Assert.Equal(
            [true, false, true, false, false, true, true, false, false, false],
            built.Starters().Concat(built.Bench()).Select(static card => card != 0)
        );

        // This card already stands at Starter3, so choosing it for Starter1 leads to a comparison
        // and a swap.
        Do(journey, "tap Deck4/Starter1; wait DeckCardList; card 1");
        Look(journey, "comparison");
        Do(journey, "tap 入れ替える; wait CardDeck; tap ChangeCaptain; tap Captain3; tap 変更する");
        var swapped = Deck(journey, 4);
        // The former third card must now be first, while the captain is the place with number 3.
        Assert.Equal((third, 3, "チーム4<b>風組改"), (swapped.starting_card_id_1, swapped.captain_number, swapped.name));

        // The details lead back to the deck that was shown, not to the one that the screen was opened with.
        Do(
            journey,
            "hold Deck4/Starter1; wait PlayerCardDetails; tap RightArrow; key Escape; wait CardDeck; drag Decks -300 0; wait 1; tap AutoDeck; tap はい; tap MainTeam"
        );
        Assert.DoesNotContain(0, Deck(journey, 5).Starters());
        Assert.Equal(5, journey.OnServer(static visit => visit.User.main_deck_number));
        // This was set to 1 at the start, so 5 shows that the choice of a main team also reaches
        // the next match.
        Assert.Equal(5, TemporaryVariable.Match.CurrentDeckNo);
        Look(journey, "formed");
    }

    [Fact]
    public void A_new_player_is_shown_round_every_screen()
    {
        using var journey = new Journey("CardAlbumList");
        journey.See("CardAlbumList");
        Look(journey, "CardAlbumList");
        // Ends the tutorial on the server. The client learns of it with the download that follows,
        // which has to come before the screens are visited.
        journey.OnServer(static visit => visit.User.tutorial_step = (int)TutorialStep.End);
        journey.Await(UserProxy.Instance.UserGet(CancellationToken.None));

        QV.UI.Navigation.Go("CharacterTop").Forget();
        journey.See("CharacterTop");
        foreach (
            var (way, scene) in ((string, string)[])[("CardList", "CardList"), ("TeamFormation", "CardDeck"), ("LockerRoom", "WaitingRoom")]
        )
        {
            journey.Tap(way);
            // Each screen brings its help at the first visit, and it must be read to the end
            // before Escape leads back.
            journey.ReadWholeHelp(scene);
            Look(journey, scene);
            Do(journey, "key Escape; wait CharacterTop; wait 1");
        }
    }

    [Fact]
    public void The_two_on_two_event_has_its_own_deck_name_and_raises_the_statuses_in_the_details()
    {
        using var journey = Journey.Veteran("CardTest");
        Do(journey, "wait CardTest; write DeckName 組");
        journey.Settle();
        var deck = journey.OnServer(static visit => visit.Rows<UEventDoublesDeckVO>().Find(static row => row.number == 1))!;
        Assert.EndsWith("組", deck.name);
        // The ordinary deck with the same number must keep its name.
        Assert.DoesNotContain("組", DeckUtility.GetDeckInfo(1)!.Name);

        var card = CardMaster.GetUserCardDO(journey.App.Scenes.FindAll<DeckCardListLargeCell>().Single().CardId)!;
        // Joins the texts of all labels named "Value" into one string, which serves as a
        // fingerprint of the statuses. The details must be open.
        string Statuses()
        {
            journey.Settle();
            var details = journey.App.Scenes.FindAll<QV.PlayerCardDetails.PlayerCardDetailsView>().Single();
            return string.Join(
                ' ',
                details.Object.GetAllBelow<Label>().Where(static label => label.Name == "Value").Select(static label => label.Text)
            );
        }
        Do(journey, $"tap {CardLook.Of(card.MstCard!).Title}; wait PlayerCardDetails");
        string raised = Statuses();
        Do(journey, "tap TrainingBoard; wait CardBoard; wait 1; key Escape; wait PlayerCardDetails");
        // The raised values must outlast a visit to the board and the way back.
        Assert.Equal(raised, Statuses());
        Do(journey, "key Escape; wait CardTest");
        // The same card is now opened without coming from the event's screen, so its values must
        // differ.
        journey.Await(QV.UI.Navigation.Go("PlayerCardDetails", new CardDetailsArgs(card.CardId)));
        journey.See("PlayerCardDetails");
        Assert.NotEqual(raised, Statuses());
    }

    [Fact]
    public void The_album_shows_both_sides_of_an_awakened_card()
    {
        using var journey = Journey.Veteran("CardAlbumList");
        Do(journey, "wait CardAlbumList; tap Sort; tap SortLevel; tap OK; tap Ascending");
        var viewer = journey.App.Scenes.FindAll<CardListFullScreenViewer>().Single();
        foreach (int awake in (int[])[0, 1])
        {
            Do(journey, $"card {Array.FindIndex(Listed(journey), card => card.IsAwake == awake)}");
            // A card that is not awakened has one side, and one tap closes the viewer. An awakened
            // one has two: the first tap turns to the other side and the second closes.
            for (int side = 0; side <= awake; side++)
            {
                Look(journey, "viewer");
                Assert.True(viewer.IsOpen);
                journey.Tap("Viewer");
            }
            Assert.False(viewer.IsOpen);
        }
        // In the card's details, the player may choose the other side before he looks again.
        int chosen = Listed(journey).Last(static card => card.IsAwake == 1).CardId;
        journey.Await(viewer.SetLargeCardImage(chosen, 0));
        viewer.SetLargeCardImage(chosen, 1).Forget();
        // The first side is fully loaded, the second only requested. The old picture must be gone
        // at once, so that it is not shown in place of the new one.
        Assert.Null(viewer.Object.Find("Still")!.Get<Image>()!.Sprite);

        // Opening the viewer reports to the server. A refusal must be told, but must not keep the
        // viewer from closing.
        journey.Break("log/gallery=9011*1");
        journey.Frames(1);
        Do(journey, "card 0");
        Acknowledge(journey);
        Do(journey, "key Escape");
        Assert.False(viewer.IsOpen);
    }

    [Fact]
    public void A_card_that_is_not_owned_shows_the_last_stage_of_its_skill_with_the_span_of_its_levels()
    {
        using var journey = Journey.Veteran("CardAlbumList");
        journey.See("CardAlbumList");
        var card = DatabaseManager.Instance.CardMasterTable.FindById(20003003)!;
        var skill = DatabaseManager.Instance.CardSkillMasterTable.FindById(card.CaptainSkillId_3)!;
        foreach (var (kind, level) in ((CardDetailOtherType, int)[])[(CardDetailOtherType.Scout, 5), (CardDetailOtherType.Exchange, 1)])
        {
            Open(journey, "PlayerCardDetailsOther", new CardDetailsOtherArgs(card.Id, Type: kind));
            // Both kinds show the description of the skill in CaptainSkillId_3, but Scout shows
            // level 5 and Exchange level 1.
            Assert.True(journey.Shows($"Lv.{level}") && journey.Shows(skill.Description));
        }
    }

    /// <summary>Scene, arguments, the call, and the steps that send it. Where a dialog stays open after a refusal, the last is enough.</summary>
    static readonly (string Scene, SceneArgs? Args, string Call, string Steps)[] Requests =
    [
        (
            "CardList",
            null,
            "card/storage/add",
            "tap Sort; tap リセット; tap Organize; tap OK; tap SelectWaitingRoom; card 0; tap DecidePick; tap はい"
        ),
        ("WaitingRoom", null, "card/storage/remove", "tap BackMainCard; card 0; tap DecidePick; tap はい"),
        ("CardDeck", new CardDeckArgs(4), "deck/create", "tap AutoDeck; tap はい"),
        ("CardDeck", new CardDeckArgs(2), "deck/edit", "tap ChangeCaptain; tap Captain2; tap 変更する"),
        ("CardDeck", new CardDeckArgs(2), "deck/edit", "write DeckName あ"),
        ("CardDeck", new CardDeckArgs(2), "deck/main/set", "tap MainTeam"),
        (
            "DeckCardList",
            new DeckCardListArgs(2, MemberType: CardListState.SelectMemberTypeState.StarterMember),
            "deck/edit",
            "card 1; tap 入れ替える"
        ),
        ("PlayerCardDetails", null, "card/image/edit", "tap AwakeSwitch"),
    ];

    /// <summary>
    /// Sorted by id and number, so that the client's and the server's rows give the same text
    /// whatever their order. It holds the fields that the entries of Requests change. An entry that
    /// changed something else would fail the check for a difference until its field is added here.
    /// </summary>
    static string Snapshot(IEnumerable<UCardVO> cards, IEnumerable<UDeckVO> decks, int mainDeck) =>
        string.Join(
            ';',
            [
                $"{mainDeck}",
                .. cards.OrderBy(static card => card.card_id).Select(static card => $"{card.is_storage}{card.image_type}"),
                .. decks
                    .OrderBy(static deck => deck.number)
                    .Select(static deck => $"{deck.name} {deck.captain_number} {string.Join(' ', deck.Starters())}"),
            ]
        );

    /// <summary>The server's rows, which the client's copy must equal.</summary>
    static string Agreed(Journey journey)
    {
        journey.Settle();
        string server = journey.OnServer(static visit =>
            Snapshot(visit.Rows<UCardVO>(), visit.Rows<UDeckVO>(), visit.User.main_deck_number)
        );
        var data = ProxyBase.Data!;
        // The client's objects hand out the same row types, so one Snapshot serves both sides.
        Assert.Equal(
            server,
            Snapshot(
                data.Card.Values.Select(static card => card.VO),
                data.Deck.Values.Select(static deck => deck.VO),
                ProxyBase.User!.MainDeckNumber
            )
        );
        return server;
    }

    static void Open(Journey journey, string scene, SceneArgs? args)
    {
        // Requests cannot name this card beforehand. AwakeSwitch needs an awakened one, so the
        // first in the client's data is taken and the entry's arguments stay null.
        int awakened = ProxyBase.Data!.Card.Values.First(static card => card.IsAwake == 1).CardId;
        var change = QV.UI.Navigation.Go(scene, scene == "PlayerCardDetails" ? new CardDetailsArgs(awakened) : args);
        journey.Until(scene, () => change.IsCompleted);
        journey.Settle();
    }

    static void Acknowledge(Journey journey)
    {
        // A refused deck name has a message of its own, and the other calls show the server error.
        journey.Until("an error", () => journey.Shows("サーバーエラー") || journey.Shows("名前を変更できません"));
        Look(journey, "error");
        Do(journey, "key Escape; wait 1");
    }

    [Fact]
    public void A_refused_request_is_told_and_can_be_sent_again()
    {
        using var journey = Journey.Veteran("CardAlbumList");
        journey.See("CardAlbumList");
        foreach (var (scene, args, call, steps) in Requests)
        {
            Open(journey, scene, args);
            string before = Agreed(journey);

            journey.Break($"{call}=9011*1");
            Do(journey, steps);
            Acknowledge(journey);
            Assert.Equal(before, Agreed(journey));

            // With a dialog still open, only the part after the last semicolon is sent again: "tap
            // AutoDeck; tap はい" leaves the tap on はい. Without a semicolon LastIndexOf gives -1,
            // and the cut at 0 keeps the whole text.
            Do(journey, DialogManager.Instance.IsShow ? steps[(steps.LastIndexOf(';') + 1)..] : steps);
            Assert.NotEqual(before, Agreed(journey));
        }
    }

    [Fact]
    public void After_an_unreadable_answer_the_screens_show_what_the_server_has_done()
    {
        using var journey = Journey.Veteran("CardAlbumList");
        journey.See("CardAlbumList");
        journey.Expect("does not read");
        foreach (var (scene, args, call, steps) in Requests)
        {
            Open(journey, scene, args);
            string before = Agreed(journey);
            journey.Break($"{call}=garbled*1");
            Do(journey, steps);
            journey.CloseError();
            // The server has carried out the garbled call, so the state must differ from before.
            // Agreed also demands that the client has caught up.
            Assert.NotEqual(before, Agreed(journey));
            // Entries with a deck number are checked against that deck's page, whichever of the
            // two argument types carries it.
            if (((args as CardDeckArgs)?.Number ?? (args as DeckCardListArgs)?.DeckNo) is { } number)
                Deck(journey, number);
            else if (scene == "PlayerCardDetails")
                Assert.True(
                    journey.Shows(ProxyBase.Data!.Card.Values.First(static card => card.IsAwake == 1).ImageType == 1 ? "覚醒前" : "覚醒後")
                );
            else
                Assert.All(Listed(journey), card => Assert.Equal(scene == "WaitingRoom" ? 1 : 0, card.IsStorage));
        }
    }

    [Fact]
    public void A_dropped_request_leads_to_the_title_and_from_there_home()
    {
        using var journey = Journey.Veteran("CardAlbumList");
        journey.See("CardAlbumList");
        foreach (var (scene, args, call, steps) in Requests)
        {
            Open(journey, scene, args);
            journey.Break($"{call}=dropped*1");
            Do(journey, $"{steps}; wait 通信エラー");
            journey.PassTitle();
            // Only agreement is asked for here, and the state from before the call is not
            // compared.
            Agreed(journey);
        }
    }
}
