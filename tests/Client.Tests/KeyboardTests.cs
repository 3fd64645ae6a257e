/*
 * Drives the game headlessly through key strokes, text, taps and wheel turns, and checks after
 * each step which object carries the keyboard mark and which screen is open. A test starts its own
 * journey, whose disposal ends the game and checks the log once more. Mark steers the mark to a
 * named button with arrows, and Choose adds Enter; the other steps are strokes sent directly or
 * written as a line of commands for the journey's Do. The mark is read from one shared KeyMark
 * instance. Waits between strokes matter, since several tests show that a key struck too early is
 * ignored.
 */
using System.Numerics;
using System.Text;
using QV;
using QV.ADV;
using QV.MatchAssisitSelect;
using QV.PassChat;
using QV.Proxy;
using QV.UI;
using Tarnwick;
using Tollbeck;

namespace Client.Tests;

/// <summary>A player who only has a keyboard can reach everything.</summary>
public sealed class KeyboardTests
{
    /// <summary>
    /// Bounds the loops that strike keys until something happens, so that a mark that is stuck ends
    /// in a failed assertion and not in an endless run.
    /// </summary>
    const int MostKeys = 40;

    /// <summary>
    /// Null while nothing is marked. It is read anew at each use, so a test that wants to compare
    /// has to keep the earlier object in a variable.
    /// </summary>
    static SceneObject? Marked => KeyMark.Instance.Target;

    /// <summary>Moves the mark to a button with the arrow keys, in the direction in which it lies.</summary>
    static void Mark(Journey journey, string button)
    {
        // The button has to exist and the screen has to be at rest before the first measurement,
        // or the direction would be taken from places that still change.
        journey.Until(button, () => journey.Has(button));
        journey.Settle();
        bool triesOther = false;
        for (int i = 0; ; i++)
        {
            // Both positions are measured again in each round, because a stroke may scroll the
            // list and so move the button as well as the mark. Without a mark the way starts at
            // the origin, and the first stroke serves to bring a mark up.
            var before = Marked;
            var from = before == null ? default : Reach.BoxOf(before).Center;
            var way = TapTargets.Find(button)!.Value - from;
            // Arrival is judged by distance, not by name, as the button may be given by its text.
            // The check comes before the assertion, so a mark that arrives with the fortieth key
            // still counts.
            if (before != null && way.Length() < 2)
                return;
            Assert.True(i < MostKeys, $"The keys lead from {before?.Name} not to {button}");
            // The longer side of the way decides the axis, and a tie goes to the vertical. With a
            // way of (300, -120) the key is Right; if that did not move the mark, triesOther turns
            // the choice round and the next key is Down. Y grows upwards here.
            bool isAcross = Math.Abs(way.X) > Math.Abs(way.Y) != triesOther;
            journey.Strike(
                isAcross
                    ? way.X > 0
                        ? Key.Right
                        : Key.Left
                    : way.Y > 0
                        ? Key.Up
                        : Key.Down
            );
            // A stroke that moved nothing switches to the other axis, a second one in a row
            // switches back, and a stroke that moved the mark returns to the longer side.
            triesOther = Marked == before && !triesOther;
        }
    }

    /// <summary>
    /// Enter acts on whatever is marked, so it must not be struck before Mark has returned.
    /// </summary>
    static void Choose(Journey journey, string button)
    {
        Mark(journey, button);
        journey.Strike(Key.Enter);
    }

    /// <summary>
    /// Walks one long path in a single game, so each part relies on the screen and the list
    /// position that the part before has left.
    /// </summary>
    [Fact]
    public void Arrows_and_Enter_lead_from_home_to_assist_and_rival_and_Escape_back()
    {
        using var journey = Journey.Veteran("Home");
        journey.See("Home");
        Choose(journey, "Head");
        // The menu has to be closed as soon as the stroke is done; the pause after it lets the
        // screen come to rest before the same button is chosen again.
        journey.Strike(Key.Escape);
        Assert.False(QVSystemScene.GetInstance()!.IsMenuOpen);
        journey.Do("wait 1.2");
        Choose(journey, "Head");
        Choose(journey, "試合");
        journey.See("MatchTop");
        Choose(journey, "LeagueButton");
        journey.See("MatchAssistSelect");

        // The list follows the mark to its end.
        Mark(journey, "AssistUser1");
        var list = journey.App.Scenes.Find<MatchAssistSelectView>()!.Assists;
        // A negative Y asks for rows further down. The loop ends at the list's end or after forty
        // keys, and the assertion after it tells the two apart.
        for (int i = 0; i < MostKeys && list.HasMore(-Vector2.UnitY); i++)
            journey.Strike(Key.Down);
        Assert.False(list.HasMore(-Vector2.UnitY));
        // Reaching the end is not enough: the mark must still be inside the list and not have
        // slipped to a button beside it.
        Assert.True(Reach.IsWithin(Marked, list.Object));

        // A long press shows the assist's card.
        Mark(journey, "AssistCard");
        // Down and up are sent apart with frames between them, since the length of the hold is
        // what makes this a long press.
        journey.App.Input.Send(new(InputKind.KeyDown) { Key = Key.Space });
        journey.Frames(1);
        journey.App.Input.Send(new(InputKind.KeyUp) { Key = Key.Space });
        journey.See("PlayerCardDetailsOther");
        journey.Do("wait 1; key Escape; wait MatchAssistSelect");

        // The list still stands at its end.
        Choose(journey, "AssistUser13");
        journey.See("MatchBattleSelect");
        Choose(journey, "Matching");
        journey.See("MatchBattleConfirm");
        journey.Do(
            "wait 1; key Escape; wait MatchBattleSelect; wait 1; key Escape; wait MatchAssistSelect; wait 1; key Escape; wait MatchTop"
        );
    }

    [Fact]
    public void Only_what_a_click_reaches_is_marked_until_the_mouse_moves()
    {
        using var journey = Journey.Veteran("Home");
        journey.See("Home");
        journey.Settle();
        Mark(journey, "カード");
        var card = Marked;
        // The task is kept and not awaited here, because it ends only when the dialog is answered
        // further down.
        var answer = Dialogs.Confirm("", "どちら？", CancellationToken.None);
        journey.Frames(1);
        Assert.Null(Marked);
        var seen = new HashSet<string>();
        // Four strokes for two buttons take the mark round more than once, so a reachable object
        // behind the dialog would turn up in the set. Sorting makes the comparison independent of
        // the set's order.
        for (int i = 0; i < 4; i++)
        {
            journey.Strike(Key.Tab);
            seen.Add(Marked!.Name);
        }
        Assert.Equal(["Button0", "Button1"], seen.Order());

        // Moving the mouse takes the mark away, so the Enter that follows has no target of its own
        // and still has to answer the question with yes.
        journey.Send(InputKind.PointerMove, new(5, 5));
        Assert.Null(Marked);
        journey.Strike(Key.Enter);
        Assert.True(journey.Await(answer));

        // Behind the dialog it is where it was, and one Enter too many does not press it.
        journey.Until("the mark", () => Marked == card);
        journey.Strike(Key.Enter);
        journey.Settle();
        // The pair checks both that the mark is on the same object and that the extra Enter has
        // not opened another screen.
        Assert.Equal((card, "Home"), (Marked, journey.App.Scenes.Active.Name));
    }

    [Fact]
    public void Enter_takes_the_yellow_button_without_a_mark()
    {
        using var journey = Journey.Veteran("Home");
        journey.See("Home");
        journey.Settle();
        // No arrow has been struck yet, so this Enter works without a mark and has to open the
        // menu by itself.
        journey.Do("wait 1; key Enter; wait 練習; wait 1");
        Assert.True(QVSystemScene.GetInstance()!.IsMenuOpen);
        // The menu has a mark at once.
        Choose(journey, "オプション");
        journey.See("OptionTop");
        // A screen that only offers choices gets a mark instead.
        journey.Do("wait 1; key Enter");
        // Here the same key only sets a mark; nothing is pressed and the menu stays shut.
        Assert.NotNull(Marked);
        Assert.False(QVSystemScene.GetInstance()!.IsMenuOpen);
        journey.Do("key Escape; wait Home; wait 1.2");
        // One Enter too many does not lead on from a screen that has only just come.
        Navigation.Go(SceneConstants.MATCH_TOP).Forget();
        // The wait ends with the first frame in which the transition is over, so Enter strikes at
        // the earliest moment. Settling before it would miss the case.
        journey.Until("the screen", static () => QVSystemScene.GetInstance() is { Current: SceneConstants.MATCH_TOP, IsTransition: false });
        journey.Strike(Key.Enter);
        journey.Settle();
        Assert.Equal(SceneConstants.MATCH_TOP, journey.App.Scenes.Active.Name);
        journey.Do("key Escape; wait Home; wait 1.2");
        Choose(journey, "プレゼント");
        journey.See("PresentBox");
        journey.Do("wait 1; key Enter; wait 閉じる");
    }

    [Fact]
    public void The_mark_begins_on_the_first_choice_of_a_screen()
    {
        using var journey = Journey.Veteran("Home");
        journey.See("Home");
        // Each of the four screens is tried with both keys, eight rounds in all. The screen is
        // opened anew for each key, so that the second does not start from the mark of the first.
        foreach (
            var (scene, first) in ((string, string)[])
                [
                    (SceneConstants.SCOUT_TOP, "Draw2"),
                    (SceneConstants.OPTION_TOP, "Shop"),
                    (SceneConstants.CHARACTER_VOICE_LIST, "Play"),
                    (SceneConstants.EVENT_DOUBLES_CARD_DECK, "Starter1"),
                ]
        )
        foreach (var key in (Key[])[Key.Enter, Key.Down])
        {
            journey.Await(Navigation.Go(scene));
            journey.See(scene);
            journey.Settle();
            journey.Strike(key);
            // The scene stands on both sides only so that a failure names the screen; the mark's
            // name is what is compared.
            Assert.Equal((scene, first), (scene, Marked?.Name));
        }
    }

    [Fact]
    public void Enter_alone_leads_through_a_choice_to_its_question()
    {
        // The number is how many times Enter is struck before the question has to be on screen,
        // marking strokes included: on the character board the third one brings it up.
        using var journey = Journey.Veteran("Home");
        journey.See("Home");
        foreach (
            var (scene, presses, question) in ((string, int, string)[])
                [
                    (SceneConstants.CHARACTER_BOARD, 3, "パネル解放の確認"),
                    (SceneConstants.EXCHANGE_CATEGORY, 7, "交換の確認"),
                    // The first card of the list would take the player out of the team.
                    (SceneConstants.CARD_DECK, 4, "カードの入れ替え"),
                ]
        )
        {
            journey.Await(Navigation.Go(scene));
            journey.See(scene);
            journey.Settle();
            for (int i = 0; i < presses; i++)
            {
                journey.Do("key Enter");
                // The longer rest keeps a stroke from falling on a screen or dialog that has only
                // just come, where it would be ignored and the count would no longer fit.
                journey.Settle(1.5);
            }
            Assert.True(journey.Shows(question), question);
            // Escape leaves the question without confirming it, so that the next screen does not
            // open behind a dialog.
            journey.Do("key Escape; wait 1");
        }
    }

    [Fact]
    public void Enter_alone_opens_a_chat_and_takes_its_reward()
    {
        using var journey = Journey.Veteran("Home");
        Choose(journey, "PassChat");
        // Enter works in pairs here: the first stroke puts the mark on the button, the second
        // presses it. This holds for Open and then for StoryPoints, which has to be gone once the
        // reward is taken.
        journey.Do("wait Upright; wait 1; key Enter");
        Assert.Equal("Open", Marked?.Name);
        journey.Do("key Enter; wait StoryPoints; wait 1; key Enter");
        Assert.Equal("StoryPoints", Marked?.Name);
        journey.Do("key Enter; wait 2");
        Assert.False(journey.Has("StoryPoints"));
    }

    [Fact]
    public void The_arrows_lead_from_any_row_of_a_list_to_the_tabs_beside_it()
    {
        using var journey = Journey.Veteran("Mission");
        journey.Do("wait GetAll; wait 1; key Down; key Up; key Left; key Left");
        // Only the start of the name is checked, as it does not matter beside which tab the row
        // lies.
        Assert.StartsWith("Tab", Marked?.Name);
    }

    [Fact]
    public void After_a_click_the_mark_begins_with_the_first_row_again()
    {
        // Tab and two Downs move the mark away from the first row before the click, otherwise the
        // last Tab would prove nothing.
        using var journey = new Journey("Mission");
        journey.Do("wait Tab6; wait 2; key Tab; key Down; key Down; tap Tab6; wait 1; key Tab");
        // The row is recognised by its place: the point found through the mission's text has to be
        // the point of the marked object.
        Assert.Equal(TapTargets.Find("2on2の試合を3回する"), Reach.PointOf(Marked!));
    }

    [Fact]
    public void The_buttons_over_a_player_stay_while_one_is_marked_and_the_mark_comes_back_to_a_player()
    {
        using var journey = Journey.Veteran("Practice");
        // The long wait at the end is the test itself: the buttons have to outlast twelve seconds
        // without input because one of them is marked.
        journey.Do("wait 練習する; wait 1; key Down; key Up; key Enter; wait 1; key Up; wait 12");
        Assert.Equal("ChangeCostume", Marked?.Name);
        journey.Do("key Right; key Enter; wait 閉じる; wait 1; key Escape; wait 1");
        journey.Strike(Key.Up);
        // Any object with an IMarkable will do, since it is open which player the mark returns to.
        Assert.NotNull(Marked?.Get<IMarkable>());
    }

    [Fact]
    public void On_the_title_the_mark_stays_at_the_upper_edge_and_goes_towards_the_middle()
    {
        using var journey = Journey.Veteran("Title");
        // The second Up has nowhere to go and must leave the mark on Support, while the Down after
        // it has to take the mark off the buttons.
        journey.Do("wait Support; wait 2; key Up; key Up");
        Assert.Equal("Support", Marked?.Name);
        journey.Strike(Key.Down);
        Assert.Null(Marked);
    }

    [Fact]
    public void The_arrows_lead_to_the_skip_of_the_tutorial_last()
    {
        using var journey = Journey.New("SchoolSelect");
        journey.Do("wait 会いにいく！; wait 1");
        // Each stroke is paired with the name expected right after it, so the order of the list is
        // the path: three times Up, and only from StorySkip does Right reach the tutorial's skip.
        foreach (var (key, next) in ((Key, string)[])[(Key.Up, "Ok"), (Key.Up, "Next"), (Key.Up, "StorySkip"), (Key.Right, "TutorialSkip")])
        {
            journey.Strike(key);
            Assert.Equal(next, Marked?.Name);
        }
    }

    [Fact]
    public void Enter_leads_a_new_player_through_the_login_bonuses_to_what_the_first_help_points_at()
    {
        using var journey = new Journey("Home");
        journey.See("Home");
        // The number of bonuses is left open: Enter is struck once a second until the first help
        // runs, or until the keys are used up.
        for (int i = 0; i < MostKeys && !QVSystemScene.GetInstance()!.IsTutorialRunning; i++)
            journey.Do("key Enter; wait 1");
        Assert.False(HomeProxy.Instance.HasLoginBonus);
        journey.Do("key Enter");
        journey.See("Mission");
        // A help that has only just appeared is not skipped by one Enter too many.
        Navigation.Go(SceneConstants.CARD_DECK).Forget();
        // As soon as the help runs the wait returns, so the next Enter comes within its first
        // moments and has to be ignored.
        journey.Until(
            "the help",
            static () => QVSystemScene.GetInstance() is { Current: SceneConstants.CARD_DECK, IsTutorialRunning: true }
        );
        journey.Strike(Key.Enter);
        Assert.True(QVSystemScene.GetInstance()!.IsTutorialRunning);
    }

    [Fact]
    public void A_story_is_read_answered_and_its_menu_used()
    {
        using var journey = Journey.Veteran("Home");
        journey.See("Home");
        journey.Settle();
        // A small story of its own keeps the test independent of the game's texts. The numbered
        // lines let each wait tell how far the reading has come.
        string script = "[import path=house]\n[narr]零番\n[narr]一番\n[selection 1=左 2=右][narr]二番\n[narr]三番\n[waitInput]";
        Navigation.Go(SceneConstants.ADVSCENE, new AdvArgs(new TextAsset("sample", Encoding.UTF8.GetBytes(script)))).Forget();
        // Up and Enter open the menu, which begins with its mark on Auto. The strokes after that
        // check how its buttons lie to one another.
        journey.Do("wait 零番; wait 1; key Up; key Enter; wait Skip; wait 0.5");
        Assert.Equal("Auto", Marked!.Name);
        journey.Do("key Right; key Down");
        Assert.Equal("Skip", Marked!.Name);
        journey.Do("key Up; key Left; key Left");
        Assert.Equal("CloseMenu", Marked!.Name);
        // Escape closes the menu and not the story; Right then reads on to the next line, and
        // Enter reads on to the choice.
        journey.Do("key Escape; wait OpenMenu; wait 0.5; key Right; wait 一番; wait 1; key Enter; wait 左");
        // The key that read on must not also answer.
        journey.Do("key Enter");
        Assert.Null(Marked);
        // After half a second Enter is accepted, but it only marks the first choice. Down moves to
        // the second, and the next Enter takes it.
        journey.Do("wait 0.5; key Enter; key Down");
        Assert.Equal("Choice2", Marked!.Name);
        journey.Do("key Enter; wait 二番; wait 1");

        // The mark in the menu goes when the story is read on.
        journey.Do("key Up; key Enter; wait Skip; wait 0.5; key Escape; wait OpenMenu; key Up");
        Assert.Equal("OpenMenu", Marked!.Name);
        journey.Do("key Right; wait 三番");
        Assert.Null(Marked);
    }

    [Fact]
    public void What_a_player_writes_is_saved_and_a_field_left_with_the_keys()
    {
        using var journey = Journey.Veteran("ManagerProfile");
        // Written text arrives as an input of its own kind, not as key strokes, and goes to the
        // field that is being written in.
        void Type(string text) => journey.App.Input.Send(new(InputKind.Text) { Text = text });
        // A refusal gives the field back.
        journey.Do("wait EditMessage; wait 1; key Left; tap EditMessage; wait 1; key Enter; wait 閉じる; wait 1; key Enter; wait 1");
        // Nothing is tapped before this, so the text arrives only if the refused field has taken
        // the writing back.
        Type("やあ");
        journey.Do("key Enter; wait 1.2");
        // Only the end is compared, because the field may already hold a message before the new
        // words.
        Assert.EndsWith("やあ", ProxyBase.User!.Message);

        journey.Await(Navigation.Go(SceneConstants.MANAGER_BUSINESS_CARD));
        journey.Do("tap EditProfile; wait CommentInput; wait 1; tap CommentInput");
        Assert.True(InputField.IsWriting);
        // An arrow that is held moves the caret, and not the mark as well.
        journey.Strike(Key.Left);
        // A held key is a further KeyDown marked as a repeat. While the field is being written in,
        // no mark may appear from it.
        journey.App.Input.Send(new(InputKind.KeyDown) { Key = Key.Left, IsRepeat = true });
        journey.Frames(2);
        Assert.Null(Marked);
        journey.Do("key Escape; wait 1.2");
        Assert.False(InputField.IsWriting);
        // The first way out was Escape, this one is Tab. The button to save must still be there,
        // which shows that leaving the field has not closed the profile's editor.
        journey.Do("tap CommentInput; key Tab; key Tab");
        Assert.False(InputField.IsWriting);
        Assert.NotNull(Marked);
        Assert.True(journey.Has("SaveProfile"));
    }

    [Fact]
    public void Enter_leads_through_the_growth_of_a_card()
    {
        using var journey = Journey.Veteran("CardEnhance");
        journey.Do("wait Plus; wait 1; tap Plus; key Tab");
        // The number of buttons before Enhance is left open. The loop ends only on that name, so
        // Tab has to come past it; a missing mark counts as not there yet.
        while (Marked?.Name != "Enhance")
            journey.Do("key Tab");
        journey.Do("key Enter; wait OK; wait 1; key Enter; wait Done; wait 3; key Enter; wait Recommend");
    }

    [Fact]
    public void Enter_chooses_a_course_before_it_decides()
    {
        using var journey = Journey.Veteran("Practice");
        journey.Do("wait StartPractice; wait 1; key Enter");
        Choose(journey, "RecommendMenu");
        // Although the deciding button is on screen, the first Enter marks a course instead of
        // pressing it. The second chooses the course, and the third decides and leads on.
        journey.Do("wait DecideCourse; wait 1; key Enter");
        Assert.Equal("Course", Marked?.Name);
        journey.Do("key Enter; wait 1; key Enter; wait 持っていくもの");
    }

    [Fact]
    public void A_notice_above_the_menu_does_not_take_the_mark()
    {
        using var journey = Journey.Veteran("Home");
        journey.See("Home");
        // The news has to be in the header before the notification is asked for, as that is what
        // the notice reports.
        App.Current.Scenes.Find<PassChatHeaderSingleton>()!.GetNewsPassChatFromApiData([2]);
        UiHooks.Current.NotifyIfHasMessage();
        journey.Do("wait ChatNotice; key Enter; wait Scout; wait 0.5");
        Assert.True(journey.Has("ChatNotice"));
        // With the notice still showing, the opened menu has to begin with its own button Match.
        Assert.Equal("Match", Marked?.Name);
    }

    [Fact]
    public void Escape_leads_back_to_the_button_in_the_bar_of_home()
    {
        using var journey = Journey.Veteran("Home");
        Choose(journey, "Present");
        // Tab would otherwise begin elsewhere; after coming back it has to begin with the button
        // through which the player left. The chat is tried as well.
        journey.Do("wait PresentBox; wait 1; key Escape; wait Home; wait 1.2; key Tab");
        Assert.Equal("Present", Marked?.Name);
        Choose(journey, "PassChat");
        journey.Do("wait Upright; wait 1; key Enter; key Escape; wait 1.2; key Tab");
        Assert.Equal("PassChat", Marked?.Name);
    }

    [Fact]
    public void Enter_on_an_open_tab_leaves_the_mark_there()
    {
        using var journey = Journey.Veteran("Settings");
        Choose(journey, "その他");
        var tab = Marked;
        journey.Do("wait 1; key Enter; wait 1; key Enter; wait 1");
        // Without this check two missing marks would count as equal in the next line.
        Assert.NotNull(tab);
        Assert.Equal((tab, false), (Marked, DialogManager.Instance.IsShow));
    }

    [Fact]
    public void In_a_list_the_arrows_lead_from_row_to_row_and_Home_and_End_to_its_ends()
    {
        using var journey = Journey.Veteran("Practice");
        journey.Do("wait StartPractice; wait 1; key Enter");
        Choose(journey, "CreateMenu");
        journey.Do("wait Button0; wait 1; key Enter");
        var first = Marked!;
        Assert.Equal("Menu", first.Name);
        // All rows share the name Menu, so the name cannot show that the mark has moved. The first
        // row's height is kept to prove that the next one lies beneath it.
        float height = Reach.BoxOf(first).Y;
        journey.Strike(Key.Down);
        Assert.Equal("Menu", Marked!.Name);
        Assert.True(Reach.BoxOf(Marked).Top <= height);
        journey.Strike(Key.Right);
        Assert.Equal("MenuInfo", Marked!.Name);
        journey.Strike(Key.Left);
        var list = first.GetAbove<ScrollView>()!;
        journey.Do("key End; wait 0.2");
        // End has to do both: mark a row and scroll so far that nothing is left below. Home is
        // checked the same way upwards.
        Assert.Equal(("Menu", false), (Marked!.Name, list.HasMore(-Vector2.UnitY)));
        journey.Do("key Down");
        Assert.StartsWith("Button", Marked!.Name);
        journey.Do("key Up; key Home; wait 0.2");
        Assert.Equal(("Menu", false), (Marked!.Name, list.HasMore(Vector2.UnitY)));

        // After a look at the details the mark is where it was. A list that is opened again begins with the row.
        journey.Do("key Down; key Right; key Enter; wait 1; key Escape; wait 1");
        Assert.Equal("MenuInfo", Marked!.Name);
        // The details button and the row's own button have the same parent, so the parent
        // identifies the row once the list is opened again and the mark stands on Menu.
        var row = Marked.Parent;
        journey.Do("key Escape; wait 1");
        Choose(journey, "CreateMenu");
        journey.Do("wait Button0; wait 1; key Enter");
        Assert.Equal(("Menu", row), (Marked!.Name, Marked.Parent));
    }

    [Fact]
    public void A_chat_is_read_with_the_keys_and_the_wheel_of_a_story()
    {
        using var journey = Journey.Veteran(SceneConstants.STORY_PASS_CHAT);
        journey.Do("tap Group1; wait StoryPassChatSection; wait 1");
        // The name is built from the first episode that the menus offer, so no story number is
        // written down here.
        journey.Tap($"Story{new StoryMenus(journey).Episodes[0].StoryId}");
        journey.Do("wait ReadOn; wait 1");
        var list = journey.App.Scenes.Find<PassChatMessageListView>()!;
        void Wheel(int way)
        {
            // The wheel is sent at the middle of the list, measured anew each time. A negative way
            // turns it downwards.
            journey.App.Input.Send(new(InputKind.Wheel) { Position = Reach.BoxOf(list.Object).Center, Wheel = new(0, way) });
            journey.Frames(0.5);
        }
        Assert.Equal(0, list.Count);
        // Each of the three keys must read exactly one message, which makes the count three.
        foreach (var key in (Key[])[Key.Enter, Key.Space, Key.Right])
            journey.Do($"key {key}; wait 0.5");
        Assert.Equal(3, list.Count);
        while (list.Count < 8)
            Wheel(-1);
        Assert.True(list.IsAtEnd);
        Wheel(1);
        Assert.False(list.IsAtEnd);
        // After a turn upwards the first turn down only returns to the end, so the count stays at
        // eight. Only a turn that starts at the end reads the ninth message.
        Wheel(-1);
        Assert.Equal((8, true), (list.Count, list.IsAtEnd));
        Wheel(-1);
        Assert.Equal(9, list.Count);
    }

    [Fact]
    public void Enter_presses_the_character_and_the_buttons_that_a_guide_points_at()
    {
        using var journey = new Journey("Practice");
        // The guide's two lines are waited for by their text, and each gets time to stand before
        // Enter presses what it points at: first the character, then the button for the members.
        journey.Do(
            "wait まずは、湊くんを押してみましょう; wait 1.5; key Enter; wait 「メンバー」で、練習に出る五人を選べます; wait 1.5; key Enter"
        );
        journey.Do("wait 練習するメンバー");
    }

    [Fact]
    public void A_drill_is_started_by_carrying_the_ball_to_a_character()
    {
        using var journey = Journey.Veteran("PracticeRunTest");
        journey.Do("tap StartCourse; tap Overview; wait Starter; wait 0.5");
        Mark(journey, "Starter");
        // Down or Escape puts the ball back, and nothing starts.
        foreach (string way in (string[])["Down; key Enter", "Escape"])
        {
            // The way is put into the command line, so the first round reads Enter, Down, Enter
            // and the second Enter, Escape. The first Enter picks the ball up.
            journey.Do($"key Enter; key {way}; wait 0.5");
            Assert.True(journey.Has("Starter"));
            // Carrying holds the pointer down, and once the ball is back it must be released, or
            // later input would still drag.
            Assert.False(journey.App.Input.PointerIsHeld);
        }
        // The same strokes with Right in place of Down carry the ball to a character, and this
        // time the drill runs to its result.
        journey.Do("key Enter; key Right; key Enter; wait Drops; wait 1; key Enter; wait Overview");
    }
}
