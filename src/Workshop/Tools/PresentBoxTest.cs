/*
 * Fills the present box with the player's presents and plays a loading gauge with invented
 * progress. Initialize fetches the list, shows it as pages and lets a tap collect a single
 * present. Welcome lays the short loading scene over this one, moves the view's gauge step by step
 * and removes the loading scene again.
 */
using QV.Home.PresentBox;
using QV.Loading;

namespace QV.Tools;

/// <summary>
/// For developers: opens the short loading screen from the present box's view, and shows the result of collecting presents as text.
/// </summary>
public sealed class PresentBoxTest(PresentBoxView view) : MenuSceneBase
{
    protected override async Task Initialize()
    {
        var list = (await PresentBoxProxy.Instance.GetPresentList(isTutorial: false, Lifetime)).Demand();
        var pages = new PresentBoxItemList();
        pages.CreatePageData(list.Select(static row => PresentBoxCellData.Of(row, DatabaseManager.Instance, ServerClock.Instance.Last)));
        view.Show(pages);
        var receiver = new PresentBoxReceiver(view) { IsGetSingleItem = true };
        OnTap(
            view.Presents.Tapped,
            async row =>
            {
                // The row disappears only after a successful answer, so a present that was not
                // received stays in the list and can be tapped again.
                if ((await receiver.ReceivePresents([row], Lifetime)).IsOk)
                    view.Presents.Show(view.Presents.Rows.Except([row]), keepsPlace: true);
            }
        );
    }

    protected override async Task Welcome()
    {
        const int steps = 10;
        await SceneTransitioner.Instance.AddSubScene(SceneConstants.SHORT_LOADING);
        view.InitGauge();
        // Counting from 1 makes the last call report 10 of 10, a full gauge. Ten waits of 0.2
        // seconds take about two seconds.
        for (int step = 1; step <= steps; step++)
        {
            await Wait.Seconds(0.2, Lifetime);
            view.SetLoadingGauge(step, steps);
        }
        await SceneTransitioner.Instance.RemoveSubScene(SceneConstants.SHORT_LOADING);
    }
}
