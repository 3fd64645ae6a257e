/*
 * Opens, completes, resets and moves the board of a character, and checks the model behind the
 * screen against the server's row. xUnit creates the class anew for each test, so the constructor
 * brings a fresh journey to the character screen and Dispose ends it. Open sets the practice
 * points and leads from there to the board. Board and OnServer are looked up at each use, since
 * resets, releases and changes of character replace what they return. Lost answers come in two
 * forms: "garbled", where the server has acted, and "broken", where it has not.
 */
using QV;
using QV.Chara.Board;
using QV.LocalServer;
using QV.MasterData;
using QV.Proxy;

namespace Client.Tests;

public sealed class CharacterBoardTests : IDisposable
{
    /// <summary>
    /// Must cover the cost of a whole board, and is the exact amount that a reset has to give back.
    /// </summary>
    const int Points = 60_000;
    readonly Journey kept = Journey.Veteran(SceneConstants.CHARACTER_TOP);

    /// <summary>
    /// All access goes through Entered, never directly through the field.
    /// </summary>
    Journey Journey => kept.Entered;

    CharacterBoardModel Board => Journey.App.Scenes.Find<CharacterBoardPresenter>()!.Model;
    UCharacterVO OnServer => Journey.OnServer(static visit => visit.OwnedCharacter(1));

    /// <summary>Everything that the panels have brought: percentages and voices.</summary>
    int Gains =>
        Journey.OnServer(static visit =>
        {
            // Percentages, points and voices are simply added up. The sum has no meaning of its
            // own, but it must grow with each release.
            var own = visit.OwnedCharacter(1);
            int statuses = own.status_offense_up + own.status_defense_up + own.status_physical_up + own.status_mental_up;
            int others = own.cheer_up + own.practice_pt_up + own.practice_motivation_num_up;
            return statuses + others + visit.Rows<UCharacterVoiceVO>().Count;
        });

    public CharacterBoardTests() => Journey.See(SceneConstants.CHARACTER_TOP);

    public void Dispose() => Journey.Dispose();

    /// <summary>
    /// The object is named after its place in the grid: X 9 and Y 10 give "Panel9_10".
    /// </summary>
    static string NameOf(BoardPanel panel) => $"Panel{panel.PanelMaster.PanelX}_{panel.PanelMaster.PanelY}";

    /// <summary>
    /// Throws if no panel fits, so the board must be in a state that has one.
    /// </summary>
    string Any(Func<BoardPanel, bool> fits) => NameOf(Board.Panels.First(fits));

    /// <summary>
    /// Must be called from the character screen. The points are downloaded before the board opens,
    /// because the client would otherwise still count with the old ones.
    /// </summary>
    void Open(int points)
    {
        Journey.OnServer(visit => visit.OwnedCharacter(1).practice_pt = points);
        Journey.Await(UserProxy.Instance.UserGet(default));
        Journey.Do("tap TrainingBoard; wait CharacterList; tap Character1; wait CharacterBoard; wait 1");
    }

    [Fact]
    public void A_board_is_opened_to_completion_and_reset()
    {
        Open(Points);
        Journey.Do("shot board; tap Reset; wait リセットできません; shot nothing; tap OK");
        Journey.Do($"tap {Any(static panel => panel.LockValue > 0)}; tap Release; wait %以上; shot locked; tap 閉じる");

        Journey.Break("characterboard/panel/open=9001*1");
        Journey.Do($"tap {Any(static panel => panel.IsReleasablePanel)}; shot selected; tap Release; shot confirm; tap Button0");
        Journey.Do("wait 1; key Escape; wait 0.5");
        // After the refusal the full amount, written as 60,000, must still be on the screen.
        Assert.True(Journey.Shows($"{Points:#,0}"));
        Assert.Empty(Board.Released);

        // The answer to the last release is lost, and the figure has to be downloaded: the show comes all the same.
        int cost = Board.Panels.Sum(static panel => panel.Cost);
        int last = Board.Panels.Count - 2;
        Journey.Expect("does not read");
        while (!Board.IsCompleted)
        {
            var panel = Board.Panels.First(static panel => panel.IsReleasablePanel);
            // The last release is the one made with Count - 2 panels released. On a board of 30
            // panels, 28 would come before it.
            bool isLast = Board.Released.Count() == last;
            int gains = Gains;
            if (isLast)
            {
                Journey.Break("characterboard/panel/open=garbled*1");
                // Without this folder the figure has to be loaded again, which makes the waiting
                // sign appear further down.
                Journey.Await(QV.AssetBundle.AssetManager.Instance.RemoveAssetFolders(["Skeleton"]));
            }
            Journey.Do(
                $"tap {NameOf(panel)}; tap Release; tap Button0; {(isLast ? "wait サーバーエラー; tap OK; " : "")}wait パネル解放完了"
            );
            Assert.True(Gains > gains, $"{panel.PanelEffectMaster!.Title} brings nothing");
            Journey.Do(Board.Released.Count() == 12 ? "shot released; tap OK; wait 0.5; shot third" : "tap OK");
        }
        Journey.Until("the waiting sign", () => Journey.App.Scenes.Find<QV.UI.NowLoadingCanvas>()!.Object.Children[0].IsActive);
        Journey.Do("wait クリック; shot complete; key Escape");
        Journey.Until("the end of the show", () => !Journey.Has("CloseShow"));
        Journey.Shoot("completed");
        Assert.Equal(Points - cost, OnServer.practice_pt);
        Assert.True(Journey.Shows($"+{OnServer.status_offense_up}") && Journey.Shows("100.0%"));

        Journey.Break("characterboard/reset=9001*1");
        Journey.Do("tap Reset; shot reset; tap OK; wait 1; key Escape; wait 0.5");
        Assert.True(Board.IsCompleted);
        Journey.Do("tap Reset; tap OK; wait リセットしました; shot reset-done; tap OK");
        Assert.Equal((Points, 0, 0), (OnServer.practice_pt, OnServer.status_offense_up, Board.Released.Count()));

        // The answer to a reset is lost: the board is read again, and the panel that was opened last can be opened anew.
        string release = $"tap {Any(static panel => panel.IsReleasablePanel)}; tap Release; tap Button0; wait パネル解放完了; tap OK";
        Journey.Do(release);
        Journey.Break("characterboard/reset=garbled*1");
        Journey.Do("tap Reset; tap OK; wait サーバーエラー; tap OK");
        Journey.Until("the closed board", () => !Board.Released.Any());
        Journey.Do(release);

        // The answer to a release is lost. A panel that the server has opened all the same is shown like any other.
        foreach (bool isOpened in (bool[])[false, true])
        {
            var panel = Board.Panels.First(static panel => panel.IsReleasablePanel);
            Journey.Break($"characterboard/panel/open={(isOpened ? "garbled" : "broken")}*1");
            Journey.Do($"tap {NameOf(panel)}; tap Release; tap Button0; wait サーバーエラー; tap OK");
            if (isOpened)
                Journey.Do("wait パネル解放完了; shot found; tap OK");
            Journey.Do("wait 0.5");
            // One panel is open from the steps above. The broken call leaves it at 1, the garbled
            // one makes it 2.
            Assert.Equal(isOpened ? 2 : 1, Board.Released.Count());
            Assert.True(Journey.Shows($"{OnServer.practice_pt:#,0}"));
        }
    }

    [Fact]
    public void The_board_of_every_character_can_be_completed()
    {
        foreach (var character in DatabaseManager.Instance.CharacterMasterTable.Rows.Where(static row => row.IsShow == 1))
        {
            var board = CharacterBoardModel.Read(character.Id)!;
            // Runs once per panel, which is enough to open them all. A board that gets stuck ends
            // in a failed check and not in an endless loop.
            foreach (var _ in board.Panels)
            {
                // Must come before each choice, since a release can make further panels
                // releasable.
                board.UpdateBoardStatus(ProxyBase.User!.Rank);
                board.Panels.FirstOrDefault(static panel => panel.IsReleasablePanel)?.CheckReleasePanel(true);
            }
            Assert.True(board.IsCompleted, character.FullName);
        }
    }

    [Fact]
    public void The_arrows_lead_through_all_characters_whom_the_player_has_met()
    {
        Journey.OnServer(static visit =>
        {
            // Takes away the ids 5 to 11 and those above 18, which leaves a gap in the middle and
            // a new end.
            visit.Rows<UCharacterVO>().Remove(static row => row.character_id is > 4 and < 12 or > 18);
            return true;
        });
        ProxyBase.ResetUserGetDO();
        Journey.Await(UserProxy.Instance.UserGet(default));
        int[] own = [.. ProxyBase.Data!.Character.Values.Select(static character => character.CharacterId).Order()];
        static int From(int id, bool next) => CharacterBoardProxy.CharacterFindByIdLoop(id, next)!.CharacterId;
        // Each character leads to the next in order and the last to the first, so the expected
        // list is the own one shifted by one place.
        Assert.Equal([.. own[1..], own[0]], own.Select(static id => From(id, next: true)));
        Assert.Equal([own[^1], .. own[..^1]], own.Select(static id => From(id, next: false)));
        // From 4 the way leads over the gap to 12. From 7, which is not owned, it leads back to 4.
        Assert.Equal((12, 4), (From(4, next: true), From(7, next: false)));
    }

    [Fact]
    public void The_board_is_panned_zoomed_and_changed_and_asks_for_what_is_missing()
    {
        Journey.Break("user/get=9001*1");
        // The failed download interrupts the way to the board. The Escapes return to the character
        // screen, where Open has to start.
        Journey.Do("tap TrainingBoard; wait CharacterList; tap Character1; wait 2; key Escape; wait CharacterList; wait 1; key Escape");
        int item = CharacterBoardModel.GetResetItemId();
        // Emptied before Open, whose download passes it on to the client.
        Journey.OnServer(visit => visit.Rows<UItemVO>().Find(row => row.item_id == item)!.num = 0);
        // Enough for the first release, but not for the second.
        Open(100);
        string first = Any(static panel => panel.IsReleasablePanel);
        Journey.Do($"tap {first}; tap Release; tap Button0; wait 0.5; tap Help; tap OK; wait 1.5");
        // While the guide is open, the message about the release must wait.
        Assert.False(Journey.Shows("パネル解放完了"));
        Journey.Do("tap LeaveGuide; wait パネル解放完了; tap OK; tap Reset; wait アイテム不足; tap OK");
        Journey.Do($"tap {Any(static panel => panel.IsReleasablePanel)}; tap Release; wait 足りません; shot short");
        Assert.False(Journey.TryTap("Button0"));
        Journey.Do("tap キャンセル; tap PrevCharacter; wait 0.5");
        // Going back from character 1 wraps round to the end.
        Assert.Equal(25, Board.CharacterMaster.Id);
        Journey.Do("tap NextCharacter; wait 0.5");
        Assert.Single(Board.Released);

        var camera = Journey.App.Scenes.Find<BoardCameraController>()!;
        Journey.App.Input.Send(new(InputKind.Wheel) { Position = new(760, 400), Wheel = new(0, 9) });
        Journey.Do("wait 0.1; tap ZoomOut; tap Shrink");
        Assert.Equal(0.9f, camera.Scale, 3);
        var before = camera.Root.Rect.AnchoredPosition;
        Journey.Do("drag Panel9_10 -120 0");
        Assert.True(camera.Root.Rect.AnchoredPosition.X < before.X - 60);
        // The drag began on a panel and must not count as a tap on it.
        Assert.Null(Board.SelectedPanel);
        // 200 pixels are 300 units of the canvas.
        Journey.Pinch(new(760, 400), 300, 100);
        // The fingers close from 300 to 100 pixels, that is by 300 units, and the scale must fall
        // from 0.9 to 0.6.
        Assert.Equal(0.6f, camera.Scale, 2);
        // The help points at a panel, so the board comes back into view.
        Journey.Do("drag 760,400 -700 0; drag 760,400 -700 0");
        var dragged = camera.Root.Rect.AnchoredPosition;
        Journey.Do("tap Help");
        Assert.True(camera.Root.Rect.AnchoredPosition.X > dragged.X + 300);
    }
}
