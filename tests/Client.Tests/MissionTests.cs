/*
 * Plays the mission list, its filters and claims, the beginner's sheets, the notice of a finished
 * mission and the login bonuses. The constructor brings a veteran to the mission screen, and
 * Dispose ends that journey after the test. Tests tap through command strings, change rows on the
 * server with OnServer and let single calls fail with Break. A change on the server shows only
 * after the client has fetched it through a proxy, so such steps come in pairs.
 */
using System.Numerics;
using QV;
using QV.Common.ResIcon;
using QV.Home.Mission;
using QV.LocalServer;
using QV.MasterData;
using QV.Proxy;
using QV.Rules;
using QV.UI;

namespace Client.Tests;

public sealed class MissionTests : IDisposable
{
    /// <summary>
    /// The test framework creates the class anew for each test, so no progress or filter is carried
    /// over from one to the next.
    /// </summary>
    readonly Journey kept = Journey.Veteran(SceneConstants.MISSION);

    Journey Journey => kept.Entered;

    public MissionTests() => Journey.See(SceneConstants.MISSION);

    public void Dispose() => Journey.Dispose();

    /// <summary>
    /// Searched at each use, because tests leave the screen and come back, and a view kept from
    /// before could be a stale one.
    /// </summary>
    MissionView View => Journey.App.Scenes.Find<MissionView>()!;

    [Fact]
    public void Tabs_filters_and_characters_narrow_the_list_and_a_refused_claim_can_be_repeated()
    {
        Journey.Do("tap Tab4; wait 1; shot always");
        // OrderBy keeps the order of equal states, so this checks only that the states rise
        // through the list.
        Assert.Equal(View.Missions.Rows.OrderBy(static row => row.State), View.Missions.Rows);
        var first = View.Missions.Rows[0];
        Journey.Break("mission/receive=9001*1");
        Journey.Do("tap Receive; wait 0.5; shot refused; key Escape; wait 1");
        // The refused claim must leave the row claimable, as the next step taps Receive again.
        Assert.Equal(MissionState.Complete, first.State);
        Journey.Do("tap Receive; tap 閉じる; tap Filter; tap 受取済み; shot states; tap OK; wait 1");
        // The claimed mission is the only one in the received state, which shows the claim and the
        // filter at once.
        Assert.Equal([first], View.Missions.Rows);
        Journey.Do("tap Filter; tap Button1; tap Button2; wait 1");
        Assert.Single(View.Missions.Rows);
        // A reward icon is named after its type and id, joined by an underscore, which lets the
        // tap find it.
        Journey.Do($"tap {first.Rewards[0].RewardType}_{first.Rewards[0].ResId}; shot reward; tap 閉じる; tap Filter; tap Button1; tap OK");

        Journey.Do("tap Tab3; wait 1; shot picker; tap Filter; tap Value1; tap Value2; shot characters; tap OK; wait 1");
        Assert.Equal([2, 3], View.Characters.Rows.Select(static row => row.Master.Id));
        Journey.Do("tap Character#2; wait 1; shot character");
        // The second character in the filtered list is number 3, so the missions that remain must
        // be for that target alone.
        Assert.Equal([3], View.Missions.Rows.Select(static row => row.Master.TargetId).Distinct());
        // A reset also clears the filter of the other tabs, which the dialog does not show here.
        Journey.Do("tap Tab4; wait 1; tap Filter; tap Button1; tap OK; tap Tab3; wait 1");
        Assert.True(View.Characters.Rows.Count > 2);
        Journey.Do("tap Tab3; wait Character; tap GetAll; tap 閉じる; tap Tab6; wait 1; shot event");

        foreach (int title in (int[])[8011, 80026])
        {
            ResIconData reward = new((int)RewardType.UserTitle, title, 1);
            Assert.Contains(DatabaseManager.Instance.TitleMasterTable.FindById(title)!.Name, MissionGetCellData.Of(reward).Name);
            // Shows a made-up row with the title as its only reward, so no mission that really
            // grants it is needed.
            View.Missions.Show([new(first.Master, [reward])]);
            Journey.Do($"tap {(int)RewardType.UserTitle}_{title}; wait 報酬の詳細; wait 0.5; shot title; tap 閉じる; wait 0.5");
        }

        // Nobody else takes the place of a character without a figure.
        Journey.Expect("No FigureSource");
        var missing = View.Figure.ShowAnim2dModelByMissionType(99);
        Journey.Until("the end of the load", () => missing.IsCompleted);
        Journey.Do("wait 1");
        // The figure shown before must be gone too, not just the new one be missing.
        Assert.Null(View.Figure.Object.GetBelow<Figure>());
    }

    /// <summary>
    /// Sets up the case in which the server has booked the claim but the client can't read the
    /// answer.
    /// </summary>
    [Fact]
    public void A_claim_whose_answer_is_lost_is_shown_as_received()
    {
        Journey.Expect("An answer does not read");
        Journey.Do("tap Tab4; wait 1");
        var first = View.Missions.Rows[0];
        // Books the claim on the server only; the client still shows the mission as complete and
        // can tap Receive.
        Journey.OnServer(visit => visit.ProgressOf(first.Master).mission_rank = first.Master.MissionRank);
        Journey.Break("mission/receive=broken*1");
        Journey.Do("tap Receive; wait エラー; key Escape; wait 1");
        Assert.Equal(MissionState.AlreadyGet, first.State);
        // The row has changed its state, so the sorted list must no longer have it on top.
        Assert.NotEqual(first, View.Missions.Rows[0]);
    }

    [Fact]
    public void Every_jump_leads_to_its_screen()
    {
        var scenes = DatabaseManager.Instance.MissionMasterTable.Rows.Select(static step => new MissionCellData(step, []));
        // One mission for each target screen is enough. ToArray finishes the query before the
        // first jump leaves the list.
        foreach (var row in scenes.DistinctBy(static row => row.TransitionScene).ToArray())
        {
            // Fails for null as well, so a mission that leads nowhere is found here.
            string scene = Assert.IsType<string>(row.TransitionScene);
            // With a single row in the list, Challenge can only mean this mission.
            View.Missions.Show([new(row.Master, [new((int)RewardType.Item, ItemIds.FreeMedals, 1)])]);
            Journey.Tap("Challenge");
            Journey.Do($"wait {scene}; wait 1; shot jump-{scene}");
            Navigation.Go(SceneConstants.MISSION, new MissionArgs(4, 4)).Forget();
            Journey.See(SceneConstants.MISSION);
            Assert.Equal("いつでも", View.Heading.Text);
        }
    }

    [Fact]
    public void A_finished_sheet_brings_its_reward_and_the_last_one_leads_back()
    {
        Journey.Do("tap Beginner; wait BeginnerMission; shot sheet; key Escape; wait Mission");
        // Sum has no meaning as a number: it forces the lazy query to run, and with it the
        // assignment for each mission that belongs to a sheet.
        Journey.OnServer(static visit =>
            visit
                .Master.MissionMasterTable.Rows.Where(static step => step.MissionSheetId != 0)
                .Sum(step => visit.ProgressOf(step).mission_count = 9999)
        );
        Journey.Await(UserProxy.Instance.UserGet(default));
        // Only the first claim is refused, so the second tap on Receive in the next line gets the
        // reward.
        Journey.Break("mission/receive=9001*1");
        Journey.Do(
            "tap Beginner; wait BeginnerMission; tap Receive; wait 0.5; key Escape; wait 1; tap Receive; tap 閉じる; wait 1; shot one"
        );
        for (int sheet = 1; sheet <= BeginnerMissionModel.LastSheet; sheet++)
        {
            Journey.Do($"wait {sheet}枚目");
            if (sheet == 3)
                Journey.Do("tap SheetRewards; shot overview; tap 閉じる");
            Journey.Do("tap GetAll; wait 閉じる");
            // The messenger can lie above the reward, and its answers change the missions.
            Journey.Await(UserProxy.Instance.UserGet(default));
            Journey.Do("tap 閉じる; wait シート達成！; wait 1.5; shot board");
            Assert.True(Journey.Shows($"{sheet}枚目"));
            Journey.Do("key Escape; wait 1");
        }
        // No step navigates here: closing the board of the last sheet has to lead back by itself.
        Journey.See(SceneConstants.MISSION);
    }

    /// <summary>
    /// Goes through two holds, the flag and the celebration counter, then a tap, and last a mission
    /// claimed before its notice could appear.
    /// </summary>
    [Fact]
    public void The_notice_waits_while_it_is_held_and_takes_the_taps_on_it_alone()
    {
        Journey.Await(HomeProxy.Instance.HomeTop(false, default));
        UiHooks.Current.IsMissionNoticeHeld = true;
        LogInAgain();
        Journey.Frames(1);
        Assert.False(Journey.Shows("課題達成！"));
        UiHooks.Current.IsMissionNoticeHeld = false;
        // On some days the messenger has news too, which home tells first.
        UiHooks.Current.NotifyIfHasMessage();
        Journey.Do("wait 課題達成！; wait 0.5; shot notice");
        UiHooks.Current.Celebrations++;
        Journey.Frames(3);
        Assert.False(Journey.Shows("課題達成！"));
        UiHooks.Current.Celebrations--;
        Journey.Do("wait 課題達成！; wait 0.5");
        var top = new Vector2(Screen.Width / 2, Screen.Height - 30);
        // Same height, but far to the left: the notice must not cover the whole width, or it would
        // swallow taps meant for the screen below.
        Assert.True(IsNotice(top) && !IsNotice(top with { X = 99 }));
        Journey.Send(InputKind.PointerDown, top);
        Journey.Send(InputKind.PointerUp, top);
        Journey.Frames(0.8);
        Assert.False(Journey.Shows("課題達成！"));

        // What was claimed meanwhile is not told.
        UiHooks.Current.IsMissionNoticeHeld = true;
        LogInAgain();
        int login = DatabaseManager
            .Instance.MissionMasterTable.Rows.First(static step =>
                step is { MissionType: MissionRules.Daily, MissionActionId: (int)MissionAction.Login }
            )
            .Id;
        // Claimed directly through the proxy while the notice is held, so it is out of date when
        // the hold ends.
        Assert.True(Journey.Await(MissionProxy.Instance.CompleteMissionReceive([login], default)).IsOk);
        UiHooks.Current.IsMissionNoticeHeld = false;
        UiHooks.Current.NotifyIfHasMessage();
        // Looks 50 times, 0.2 seconds apart, for 10 seconds in all. A single look at the end would
        // miss a notice that came and went.
        for (int i = 0; i < 50; i++)
        {
            Journey.Frames(0.2);
            Assert.False(Journey.Shows("課題達成！"));
        }

        // The day's first visit again. The clock stays: behind a month's last night the server would refuse the old tables.
        void LogInAgain()
        {
            // Clears the day, the login days and the mission's count together, so that the HomeTop
            // below counts the login again and completes the mission.
            Journey.OnServer(static visit =>
            {
                visit.Rows<Diary>()[0].day_at = "";
                visit.Rows<Diary>()[0].login_days = [];
                visit.Rows<UMissionVO>().First(IsDailyLogin).mission_count = 0;
                return true;
            });
            Journey.Await(HomeProxy.Instance.HomeTop(false, default));
        }

        // Asks for the object at the place and looks among its ancestors for the canvas, as the
        // hit is on some part inside it.
        static bool IsNotice(Vector2 place) =>
            Sight.Ancestors(Screen.ObjectAt(place)).Any(static node => node.Name == "MissionHeaderCanvas");

        static bool IsDailyLogin(UMissionVO row) =>
            row is { mission_type: MissionRules.Daily, mission_action_id: (int)MissionAction.Login };
    }

    [Fact]
    public void All_five_bonuses_can_be_tapped_through()
    {
        Navigation.Go(nameof(QV.Tools.LoginBonusTest)).Forget();
        Journey.Do("tap Play");
        // Each round needs two taps on the plane, one for the bonus and one for the present. The
        // tool's Play button returns after the fifth.
        for (int bonus = 0; bonus < 5; bonus++)
            Journey.Do("wait TapPlane; wait 3; shot bonus; tap TapPlane; wait 今日のプレゼント！; wait 0.5; tap TapPlane; wait 0.6");
        Journey.Do("wait Play; shot tool");
    }
}
