/*
 * Checks how user tables sent by the server become the player's data, and what the game calculates
 * from them. Answer puts tables into the common part of a maintenance reply, and the proxies merge
 * them into ProxyBase.Data, ProxyBase.User and ProxyBase.PrevData. Master loads the master tables
 * that stamina and deck power also depend on. Both helpers write to shared singletons, so each
 * test sets up the tables it reads. The time in the reply is the clock from which recovery is
 * counted, and Frames then moves that clock on.
 */
using QV.MasterData;
using QV.Proxy;
using QV.Shell;
using QV.Temporary;
using QV.Utility;

namespace Game.Tests.Net;

public sealed class UserDataTests : NetTest
{
    /// <summary>
    /// The tables are pasted between the braces of the user object, so they must be JSON members
    /// without outer braces. An empty text makes a valid reply that carries no rows.
    /// </summary>
    void Answer(string tables, string time = "2026-04-01 12:00:00")
    {
        Server.On("maintenance", "{\"common\":{\"server_time\":\"" + time + "\",\"user\":{" + tables + "}}}");
        Assert.True(RunUntil(MaintenanceProxy.Instance.CheckMaintenance(default)).IsOk);
    }

    static void Master(DatabaseBuilder common, DatabaseBuilder main)
    {
        DatabaseManager.Instance.PreloadCommon(common.Open());
        DatabaseManager.Instance.Preload(main.Open());
    }

    [Fact]
    public void Newer_rows_change_only_what_they_carry()
    {
        Assert.Null(ProxyBase.User);
        Answer(
            """
            "u_card":[{"id":1,"card_id":11,"card_level":3,"card_exp":50},{"id":2,"card_id":12,"card_level":4,"card_exp":60}],
            "u_user":[{"id":7,"name":"A","message":"hi","tutorial_step":0}]
            """
        );
        var second = ProxyBase.Data!.Card[2];
        Assert.True(UserProxy.IsTutorial);
        // Card 2 leaves out card_id, so 12 must stay, while card_exp is present as 0 and must
        // overwrite 60. The same holds for the user: the missing name stays "A", and the empty
        // message replaces "hi". The null row is skipped without losing card 3 behind it.
        Answer(
            """
            "u_card":[{"id":2,"card_level":5,"card_exp":0},null,{"id":3,"card_id":13}],
            "u_user":[{"id":7,"message":"","tutorial_step":9999}]
            """
        );
        // The row is updated in place, so a reference taken before the answer shows the new
        // values.
        Assert.Same(second, ProxyBase.Data.Card[2]);
        Assert.Equal((12, 5, 0), (second.CardId, second.CardLevel, second.CardExp));
        Assert.Equal([1, 2, 3], ProxyBase.Data.Card.Keys);
        Assert.Equal(("A", ""), (ProxyBase.User!.Name, ProxyBase.User.Message));
        Assert.False(UserProxy.IsTutorial);

        // The other store is one answer behind.
        Assert.Equal([1, 2], ProxyBase.PrevData!.Card.Keys);
        Assert.Equal((4, 60), (ProxyBase.PrevData.Card[2].CardLevel, ProxyBase.PrevData.Card[2].CardExp));
        // Even an answer without rows moves the older store on: level 4 becomes the 5 that the
        // previous answer brought.
        Answer("");
        Assert.Equal(5, ProxyBase.PrevData.Card[2].CardLevel);

        // The next player finds nothing of this one.
        TemporaryVariable.Match.IsMatchReturn = true;
        // The reset must clear the temporary match flags as well as the store, or they would carry
        // over to another player.
        ProxyBase.ResetUserGetDO();
        Assert.Null(ProxyBase.Data);
        Assert.False(TemporaryVariable.Match.IsMatchReturn);
    }

    [Fact]
    public void The_tables_asked_for_come_as_the_store()
    {
        // The reply holds item 1 twice, with num 9 in the common part and num 2 in the action
        // part. The returned store must show the 2, so it is filled from the action part.
        Server.On("user/get", """{"common":{"user":{"u_item":[{"id":1,"num":9}]}},"action":{"u_item":[{"id":1,"item_id":5,"num":2}]}}""");
        var store = RunUntil(UserProxy.Instance.UserGet(["u_item"], default)).Value!;
        Assert.Equal((5, 2), (store.Item[1].ItemId, store.Item[1].Num));
        Assert.Equal("""{"data":["u_item"]}""", Server.Heard[^1].Json);
    }

    /// <summary>
    /// At 12:00, with 300 seconds a point and a limit of 30, one hour gives 12 points: 10 becomes
    /// 22. Three hours would give 36, but recovery stops at 30, while a stored 35 is not cut down.
    /// The 1970 time counts from the last login at 11:50 instead, which gives 2 points. A time that
    /// cannot be read gives none.
    /// </summary>
    [Theory]
    [InlineData(10, "2026-04-01 11:00:00", 22)]
    [InlineData(10, "2026-04-01 09:00:00", 30)]
    [InlineData(35, "2026-04-01 09:00:00", 35)]
    [InlineData(10, "1970-01-01 09:00:00", 12)]
    [InlineData(10, "soon", 10)]
    public void Stamina_comes_back_by_the_servers_clock(int stored, string since, int now)
    {
        PlayerWithStamina(stored, since);
        Assert.Equal((now, 4), (ProxyBase.User!.NowAp, ProxyBase.User.NowMp));
        // 15 of the 30 minutes for a match point had passed at 12:00, so another 15 complete it
        // and 4 becomes 5.
        Frames(1, 15 * 60);
        Assert.Equal(5, ProxyBase.User.NowMp);
    }

    [Fact]
    public void A_minimised_game_calls_when_stamina_is_full()
    {
        var told = new List<string>();
        PlayerWithStamina(20, "2026-04-01 12:00:00");
        MyLocalNotification.SetPushSettingInit(true);
        MyLocalNotification.SetLocalPush();
        ShellHooks.Instance.CallPlayer = told.Add;
        // The steps of 1790 and 20 seconds enclose the 1800 that one match point takes. The ten
        // missing stamina points need 3000 seconds, so their call is still pending when Reset is
        // called.
        Frames(1, 1790);
        Assert.Empty(told);
        Frames(1, 20);
        Assert.Single(told);
        // Reset tells the hook an empty text, which is the second entry in the list. The 9000
        // seconds after it would bring out a call that had not been cancelled.
        MyLocalNotification.Reset();
        Frames(1, 9000);
        // Taken back; the second call never came.
        Assert.Equal("", told[^1]);
        Assert.Equal(2, told.Count);
    }

    /// <summary>A player whose stamina is ten points below the limit when 20 are stored, and who lacks one match point.</summary>
    void PlayerWithStamina(int stored, string since)
    {
        Master(
            new DatabaseBuilder().Append([
                new CommonSettingMaster
                {
                    Id = 1,
                    SettingKey = "RECOVERY_TIME_AP",
                    SettingValue = "300",
                },
                new CommonSettingMaster
                {
                    Id = 2,
                    SettingKey = "RECOVERY_TIME_MP",
                    SettingValue = "1800",
                },
                new CommonSettingMaster
                {
                    Id = 3,
                    SettingKey = "MAX_VALUE_MP",
                    SettingValue = "5",
                },
            ]),
            new DatabaseBuilder().Append([new UserRankMaster { Id = 1, ApLimit = 30 }])
        );
        // Stamina uses the time passed in, while the last login and the match points keep fixed
        // times, 10 and 15 minutes before the server's 12:00.
        Answer(
            $$"""
            "u_user":[{"id":7,"rank":1,"ap":{{stored}},"ap_last_update_at":"{{since}}","last_login_at":"2026-04-01 11:50:00",
            "mp":4,"mp_last_update_at":"2026-04-01 11:45:00"}]
            """
        );
    }

    [Fact]
    public void A_deck_is_as_strong_as_its_owned_cards()
    {
        Master(
            new DatabaseBuilder().Append([new CharacterMaster { Id = 3 }]),
            new DatabaseBuilder()
                .Append([new CardMaster { Id = 11, CharacterId = 3 }, new CardMaster { Id = 12, CharacterId = 4 }])
                .Append([
                    new LeagueSettingMaster
                    {
                        Id = 1,
                        SettingKey = "power_mental_base",
                        SettingValue = 60,
                    },
                ])
        );
        Answer(
            """
            "u_character":[{"id":1,"character_id":3,"status_offense_up":5,"status_defense_up":0,"status_physical_up":0,"status_mental_up":0}],
            "u_card":[{"id":1,"card_id":11,"status_offense":1234,"status_defense":10,"status_physical":3,"status_mental":101},
                      {"id":2,"card_id":12,"status_offense":100,"status_defense":0,"status_physical":0,"status_mental":101}],
            "u_deck":[{"id":1,"number":1,"captain_number":3,"starting_card_id_1":11,"starting_card_id_3":99,"bench_card_id_2":12,"bench_card_id_4":11}]
            """
        );
        // Card 11 belongs to character 3, whose offense is raised by 5 percent: 1234 becomes
        // 1295.7, shown as 1296. Character 4 has no row in u_character, so card 12 keeps its 100.
        Assert.Equal((1296, 100), (ProxyBase.Data!.Card[1].TotalStatusOffense, ProxyBase.Data.Card[2].TotalStatusOffense));
        var deck = DeckUtility.GetDeckInfo(1)!;
        // Power stays 0 until CalcPower runs. Captain number 3 points at the third starter, card
        // 99, which the player does not own; it is still reported as captain but adds no power.
        Assert.Equal((0, 99), (deck.Power, deck.CaptainCardId));
        deck.CalcPower();
        // Starter 11 in full, then 12 and 11 again from the bench.
        Assert.Equal(
            (1296 + 30 + 388, 10 + 0 + 3, 3 + 0 + 0, 101 + 30 + 30),
            (deck.PowerOffense, deck.PowerDefense, deck.PowerPhysical, deck.PowerMental)
        );
        // Only mental is weighted by power_mental_base, here 60 percent: 101 gives 60 and each 30
        // gives 18. The total is 1714 + 13 + 3 + 96 = 1826.
        Assert.Equal(deck.PowerOffense + deck.PowerDefense + deck.PowerPhysical + 60 + 18 + 18, deck.Power);
    }

    [Fact]
    public void Profile_cards_look_alike_whoever_has_them()
    {
        Answer(
            """
            "u_user":[{"id":7,"name":"湊の友","rank":3,"manager_id":42,"league_class_id":2,"trophy_title_id":5}],
            "u_profile_card":[{"id":1,"profile_layout_type":2,"background_id":8,"comment":"やあ","is_show_rank":1,"is_show_title":2,"is_show_profile":1}]
            """
        );
        // The own card has is_show_title 2 and the friend's leaves it unset, yet both must compare
        // equal: only 1 means shown. ToRequest therefore sends 0 for the title, not the stored 2.
        var own = ProfileCardInfo.Of(ProxyBase.Data!.ProfileCard[1]);
        var friend = new FriendProfileCard
        {
            profile_layout_type = 2,
            background_id = 8,
            comment = "やあ",
            is_show_rank = 1,
            is_show_profile = 1,
        };
        Assert.Equal(ProfileCardInfo.Of(friend), own);
        Assert.Equal((2, 1, 0), (own.ToRequest().layout_type, own.ToRequest().is_show_rank, own.ToRequest().is_show_title));
        // The two label values are set to zero on the actual side, which leaves them out of the
        // comparison. Rank and manager id are expected as text.
        Assert.Equal(
            new("湊の友", "3", "42", 2, 0, 0, 5),
            ProfileUserInfo.Of(ProxyBase.User!) with
            {
                UserTitleLabelId = 0,
                UserTitleLabelNumber = 0,
            }
        );
    }
}
