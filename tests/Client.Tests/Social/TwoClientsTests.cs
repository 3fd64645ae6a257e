/*
 * Runs two game clients, one after the other, against a server in a process of its own, and checks
 * that what the first player leaves there reaches the second: name, card design, assist and
 * follow. Each Visitor is a client inside the test process, so a block disposes it before the next
 * one begins, and the data folder decides which player it is. A LoneServer comes first, because
 * its constructor loads the keys, starts the process and reads the address that a Visitor connects
 * to.
 */
using System.Diagnostics;
using QV;
using QV.Contracts;
using QV.FriendList;
using QV.FriendProfile;
using QV.Match;
using QV.Proxy;
using QV.Shell;
using QV.UI;
using QV.Utility;
using Saved = QV.Options.ManagerBusinessCard.ManagerBusinessCardModel;

namespace Client.Tests;

public sealed class TwoClientsTests
{
    /// <summary>The server of <c>--server-only</c>, in a process of its own.</summary>
    sealed class LoneServer : IDisposable
    {
        readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("server");
        readonly Process? process;

        public LoneServer()
        {
            try
            {
                // All games of a checkout share its world, and so its keys.
                SharedSecrets.Load(DataFolder.Default());
                // NewFolder runs before the process starts and copies secrets.json, so that file
                // must already be in the default data folder. If the copy or the start throws,
                // process is still null and the catch removes the folder alone.
                process = Process.Start(
                    new ProcessStartInfo("dotnet", [typeof(Driver).Assembly.Location, "--server-only", "--data", NewFolder("server")])
                    {
                        RedirectStandardOutput = true,
                    }
                )!;
                // Blocks until the server prints its first line, which is taken whole as the
                // address. Null means that the output was closed without a line, so the server has
                // ended.
                Address = process.StandardOutput.ReadLine() ?? throw new InvalidOperationException("The server did not start");
            }
            catch
            {
                // An object whose constructor has failed is not disposed, and its process would go on.
                Dispose();
                throw;
            }
        }

        public string Address { get; }

        /// <summary>A data folder with the server's keys, as a player prepares it.</summary>
        public string NewFolder(string name)
        {
            // Use each name once per server: CreateSubdirectory accepts an existing folder, but
            // File.Copy throws when the keys are already there.
            string path = folder.CreateSubdirectory(name).FullName;
            File.Copy(Path.Combine(DataFolder.Default().Root, "secrets.json"), Path.Combine(path, "secrets.json"));
            return path;
        }

        public void Dispose()
        {
            // Kill does not wait for the end of the process, so WaitForExit must follow before the
            // folder is deleted, or the server could still hold files in it. The process is null
            // when the constructor failed before the start.
            process?.Kill();
            process?.WaitForExit();
            process?.Dispose();
            folder.Delete(recursive: true);
        }
    }

    /// <summary>A game that plays on that server. Only one can run in a process.</summary>
    sealed class Visitor : Driver, IDisposable
    {
        readonly List<string> faults = [];

        public Visitor(LoneServer server, string folder, string scene)
        {
            var options = Options.Read(["--server", server.Address, "--data", folder, "--scene", scene]);
            var app = new App(new(new RecordingRenderer(), new NoInput())) { Random = new(1) };
            // Subscribed before Launch.Start, so that warnings and errors of the start count as
            // well.
            app.Log.Written += (kind, text) =>
            {
                if (kind != LogKind.Info)
                    faults.Add($"{kind}: {text}");
            };
            Launch.Start(app, options, Launch.FolderOf(options), local: null);
            ShellHooks.Instance.ShowsFirstHelp = false;
            See(scene);
        }

        /// <summary>
        /// The game's frames run on this thread, so waiting goes through Until instead of blocking
        /// on the task. GetResult then throws the task's own exception, not an AggregateException.
        /// </summary>
        public T Await<T>(Task<T> work)
        {
            Until("the answer", () => work.IsCompleted);
            return work.GetAwaiter().GetResult();
        }

        public void Dispose()
        {
            // The app goes first, so that whatever it logs while closing is still among the faults
            // that the next line checks.
            App.Dispose();
            Assert.Empty(faults);
        }
    }

    /// <summary>
    /// Skips the tutorial by a request, then sets the name through the profile screen as a player
    /// would. The last check reads the name back from the user's data, not from the screen.
    /// </summary>
    static void Register(Visitor game, string name)
    {
        Assert.True(game.Await(TutorialProxy.Instance.TutorialAllSkip(default)).IsOk);
        game.Do($"tap Profile; wait ManagerProfile; tap EditName; write NameInput {name}; tap 決定; wait 1");
        Assert.Equal(name, ProxyBase.User!.Name);
    }

    [Fact]
    public void Two_games_on_one_server_find_each_other_show_their_cards_and_lend_assists()
    {
        using var server = new LoneServer();
        string first = server.NewFolder("first");
        string second = server.NewFolder("second");
        long id;
        DesignCardInfo[] designed;
        using (var game = new Visitor(server, first, "OptionTop"))
        {
            Register(game, "<b>カモメ</b>");
            game.Do("tap Business; wait ManagerBusinessCard; tap EditDesign; tap Selector0; drag Placed0 60 30");
            game.Do("tap ApplyDesign; wait プロフィールカードを保存しました; tap OK; wait Share");
            id = ProxyBase.User!.ManagerId;
            // Copies the list, because it is reached through a static member and the next game
            // runs in the same process.
            designed = [.. Saved.DesignCardInfoList];
            // With a card in slot 0, the later comparison cannot succeed on two empty designs.
            Assert.NotEqual(0, designed[0].card_id);
        }
        using (var game = new Visitor(server, second, "OptionTop"))
        {
            Register(game, "{0}");
            game.Do("tap Friend; wait FriendTop; tap AddFollow; wait FriendAdd; tap IdSearch");
            game.Do(
                $"write SearchId {id}; tap Search; wait FriendList; tap Player0/Follow; tap はい; wait 1; tap Player0; wait FriendProfile"
            );
            // The name looks like markup, so this holds only if the screen shows it letter by
            // letter. The second player's name {0} does the same for format strings.
            Assert.True(game.Shows("<b>カモメ</b>"));
            game.Do("tap NameCard; wait 閉じる; wait 1");
            var shown = game.App.Scenes.Find<FriendNameCardDialog>()!.Card.GetCurrentDesignCardInfoList();
            Assert.Equal(designed.Select(Place), shown.Select(Place));
            game.Do("tap 閉じる; wait 0.5");

            Navigation.Go("MatchAssistSelect").Forget();
            game.See("MatchAssistSelect");
            var assists = game.App.Scenes.Find<ListView<AssistResponseVO>>()!;
            // FindIndex gives -1 if no row has both the name and the status. The index is also the
            // number in the AssistUser button's name.
            int place = assists.Rows.ToList().FindIndex(static assist => assist is { user_name: "<b>カモメ</b>", friend_status: 1 });
            Assert.NotEqual(-1, place);
            assists.SetAnchoredPosition(place);
            game.Do($"tap AssistUser{place}; wait MatchBattleSelect; tap Matching; wait MatchBattleConfirm; tap Battle");
            // Read before the match, because the reward is checked as a difference: 100 points
            // before must be 120 after.
            int points = ProxyBase.User!.FriendPoint;
            PlayMatch(game);
            Assert.Equal(points + 20, ProxyBase.User.FriendPoint);
        }
        // On another server the first player begins anew. Here he is still the same.
        using (var other = new LoneServer())
        using (var game = new Visitor(other, first, "Title"))
            game.Until("a new game", () => LocalPrefs.Instance.AccountId == null && game.Has("TouchPlane"));
        // The folder has just been used on another server, where it had no account. Starting
        // directly in FriendTop works only if the account for this server has outlived that visit.
        using (var game = new Visitor(server, first, "FriendTop"))
        {
            game.Do("tap FollowerList; wait FriendList; tap Player0/Follow; wait {0}さんを; tap はい; wait 1");
            var follower = Assert.Single(game.App.Scenes.Find<FriendListView>()!.Players.Rows).FriendInformation;
            // The second player followed the first, who has now followed back, and for this mutual
            // state the type 3 is expected.
            Assert.Equal(("{0}", 3), (follower.name, follower.friend_type));
        }
    }

    /// <summary>Plays a whole match, without a cheer, and passes its result.</summary>
    static void PlayMatch(Visitor game)
    {
        // Tried in this order on each check. Any stops at the first tap that succeeds, so one
        // check makes at most one tap.
        string[] ways = ["Button0", "Next", "Close", "Message"];
        bool IsBack() => game.App.Scenes.Find(SceneConstants.MATCH_TOP) is { IsLoaded: true };
        while (!IsBack())
        {
            // Taken before the wait, so that a change can be noticed against it. While there is no
            // match manager both sides are null, and only a tap or the return ends the wait.
            var state = MatchManager.Instance?.State;
            game.Until(
                "the next part of the match",
                () => IsBack() || ways.Any(game.TryTap) || MatchManager.Instance?.State != state || state == MatchConst.MatchState.MatchEnd
            );
            // The judgement waits for a tap anywhere.
            if (state == MatchConst.MatchState.MatchEnd)
                foreach (var kind in (InputKind[])[InputKind.PointerDown, InputKind.PointerUp])
                    game.Send(kind, new(4, 4));
        }
    }

    /// <summary>
    /// The values by which two designs are compared. The positions are strings, so 60 and 60.0
    /// would differ.
    /// </summary>
    static (int, string, string, int) Place(DesignCardInfo slot) => (slot.card_id, slot.pos_x, slot.pos_y, slot.scale);
}
