/*
 * Plays a new player's first session against the local game server instead of the fake one. The
 * calls build on each other: version check, tables, registration, login and user data come first,
 * then the tutorial is skipped and the features are called. In between, the server is told to
 * spoil one answer and to refuse one call. After it has stopped, a last call must report that the
 * game is offline.
 */
using QV.LocalServer;
using QV.LocalServer.Tests;
using QV.Master.Database;
using QV.MasterData;
using QV.Proxy;
using QV.Utility;
using Tollbeck;

namespace Game.Tests.Net;

public sealed class RealServerTests : NetTest
{
    [Fact]
    public void A_new_player_gets_in_and_plays_on()
    {
        Open("Home");
        // A transport without a handler replaces the one with the fake server, so requests really
        // go to the address set below.
        App.SetSingle(new Transport());
        var server = RunUntil(GameServer.Start(GameFiles.Folder, new() { World = TestWorld.Shared }));
        try
        {
            Environments.SetEntryPoint(EntryPointName.PROD, server.Address);
            Done(LoginProxy.Instance.VersionCheck("1.0.0", default));
            Assert.True(RunUntil(LoadTables()) > 0);
            // Registration takes the nonce that the server has just given.
            string account = Done(LoginProxy.Instance.Register(Done(LoginProxy.Instance.Nonce(default)), default));
            Assert.Equal(account, LocalPrefs.Instance.AccountId);
            Done(LoginProxy.Instance.Login(account, default));
            Done(UserProxy.Instance.UserGet(default));
            // The flag follows the user data, so it is read after UserGet and again after the
            // skip.
            Assert.True(UserProxy.IsTutorial);
            Done(TutorialProxy.Instance.TutorialAllSkip(default));
            Assert.False(UserProxy.IsTutorial);

            Assert.True(ProxyBase.User!.NowAp > 0 && ProxyBase.User.NowMp > 0);
            var deck = DeckUtility.GetDeckInfo(ProxyBase.User.MainDeckNumber)!;
            // The power is calculated before it is read.
            deck.CalcPower();
            Assert.True(deck.Power > 0 && DeckUtility.IsFillStartingMember(deck.Number));

            // After an unreadable answer, the client does not know what the call has spent, so the data are requested again.
            Done(UserProxy.Instance.UserGet(["u_user"], default));
            // Free and paid medals are added, so the check holds whichever kind the exchange
            // takes.
            int medals = ProxyBase.User.MedalFree + ProxyBase.User.MedalPaid;
            server.Faults.Set("shop/medal/exchange", new(FaultKind.Garbled, Times: 1));
            var purchase = RunUntil(ShopProxy.Instance.MedalExchange(1, 1, default));
            Assert.Equal(Failure.Unreadable, purchase.Failure);
            // The server has carried out the exchange although its answer was garbled. The lower
            // sum shows that the client has fetched the new state despite the failure it returns.
            Assert.True(ProxyBase.User.MedalFree + ProxyBase.User.MedalPaid < medals);

            // The server forgets the token. The player notices nothing.
            server.Faults.Refuse("home/top", 1606, "", times: 1);
            Done(HomeProxy.Instance.HomeTop(isDeleteLeagueCache: false, default));
            Assert.True(HomeProxy.Instance.HasLoginBonus);
            Assert.NotEmpty(Done(MatchBattleSelectProxy.Instance.MatchBattleSelect(default)));
            Assert.Equal(ProcessMode.Nothing, Done(LeagueResumeCheckProxy.Instance.LeagueResumeCheck(default)).ProcessMode);
            Assert.NotEmpty(Done(ScoutProxy.Instance.ScoutList(default)));
        }
        finally
        {
            // The continuation turns the disposal into a task with a result, which RunUntil takes
            // here, and keeps its exception from hiding a failed assertion. In the finally block
            // it also runs after such a failure.
            RunUntil(server.DisposeAsync().AsTask().ContinueWith(static _ => 0, TaskScheduler.Default));
        }
        Assert.Equal(Failure.Offline, RunUntil(NewsProxy.Instance.GetNewsData(default)).Failure);
    }

    static async Task<int> LoadTables()
    {
        // The master data are initialized before their database, and the table is counted after
        // both.
        await MasterDataDB.Initialize();
        await MasterDataDB.InitializeDataBase();
        return DatabaseManager.Instance.CardMasterTable.Count;
    }

    /// <summary>
    /// Runs a call to its end and returns its value. A failure stops the test with its kind and the
    /// text of the dialog on screen.
    /// </summary>
    T Done<T>(Task<Answer<T>> call)
        where T : class
    {
        var answer = RunUntil(call);
        Assert.True(answer.IsOk, $"{answer.Failure}: {ShownText}");
        return answer.Value;
    }
}
