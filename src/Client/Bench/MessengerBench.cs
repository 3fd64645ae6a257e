/*
 * Fills all chat rooms of the player with as many messages as a group may have, opens one room and
 * scrolls through it. The data is changed before the messenger is opened from the footer, so that
 * the view is built from the long conversations. Scrolling is then measured twice, with and
 * without drawing, and the difference shows the share of rasterising.
 */
using System.Numerics;
using QV;
using QV.MasterData;
using QV.PassChat;
using QV.Proxy;

namespace Client;

/// <summary>Measures the longest conversation in the messenger, which is opened over home and scrolled.</summary>
static class MessengerBench
{
    const float UnitsPerFrame = 40;

    public static IEnumerable<Figure> Run()
    {
        using var game = new BenchGame("--scene", SceneConstants.HOME, "--player", "veteran");
        game.Settle(1);
        var messages = DatabaseManager.Instance.PasschatMessageMasterTable.Rows.ToArray();
        // The remainder repeats the table from its start when it has too few rows: with 3
        // messages, place 3 takes message 0 again.
        string ids = string.Join(
            ',',
            Enumerable.Range(0, QVConstants.PassChat.MAX_GROUP_MESSAGE).Select(i => messages[i % messages.Length].Id)
        );
        foreach (var room in ProxyBase.Data!.Passchat.Values)
        {
            room.VO.read_message_ids = ids;
            room.VO.unread_message_ids = "";
        }
        QVSystemScene.GetInstance()!.FooterChatButton.Click();
        game.Settle(1);

        var view = game.App.Scenes.Find<PassChatView>()!;
        view.TabBar.TouchTab(1);
        game.Settle(1);
        var cell = view.Object.GetAllBelow<PassTopCell>().First(static cell => cell.Row.LastMessage != null);
        // One run only, because the click opens the room just once.
        double opening = Bench.Median(
            1,
            () =>
            {
                cell.CellButton.Click();
                game.Frame();
            }
        );
        yield return new($"open a room of {view.MessageListView.Count} messages", opening, "ms", 200);

        game.Settle(1);
        var scroll = view.MessageListView.Surface.Get<ScrollView>()!;
        yield return new("scroll through it", Bench.Median(300, Scroll), "ms", 8);
        // The drawing stays hidden from here on, so this measurement has to be the last.
        game.App.Drawing.IsHidden = true;
        yield return new("scroll without rasterising", Bench.Median(300, Scroll), "ms", 0);

        void Scroll()
        {
            scroll.Offset -= new Vector2(0, UnitsPerFrame);
            game.Frame();
        }
    }
}
