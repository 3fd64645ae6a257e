/*
 * Extends Journey with the steps of a scout visit, from opening the scene to its result. Held and
 * CardsDrawn read the server's rows, while the other steps work the screen as a player would. The
 * usual order is OpenScouts, Choose, Draw and SkipToResult, and each expects the screen that the
 * one before leaves.
 */
using QV;
using QV.LocalServer;
using QV.MasterData;
using QV.Proxy;
using QV.UI;
using Tollbeck;

namespace Client.Tests;

/// <summary>The steps that the scout's journeys share.</summary>
static class ScoutJourney
{
    extension(Journey journey)
    {
        public int Held(int item) => journey.OnServer(visit => (int)visit.Held(item));

        public int CardsDrawn => journey.OnServer(static visit => visit.Rows<UGashaCardHistoryVO>().Count);

        /// <summary>Changes the player's rows on the server, and sends a request so that the game gets them.</summary>
        public void Arrange(Action<Visit> change)
        {
            // OnServer takes a function with a result, so the returned true only fills that place.
            journey.OnServer(visit =>
            {
                change(visit);
                return true;
            });
            journey.Await(UserProxy.Instance.UserGet(CancellationToken.None));
        }

        public void OpenScouts()
        {
            journey.Await(Navigation.Go(SceneConstants.SCOUT_TOP));
            journey.See(SceneConstants.SCOUT_TOP);
        }

        // TabType counts from 1 and picks the tab; the last two digits of the id are the place in
        // it. For 202 the first round only waits and the second taps Down once, so the tab must
        // open at its first scout.
        public void Choose(int scout)
        {
            journey.Frames(1);
            string[] tabs = ["フレンドPt", "通常", "限定"];
            journey.Tap($"Tabs/{tabs[DatabaseManager.Instance.GashaMasterTable.FindById(scout)!.TabType - 1]}");
            for (int i = 0; i < scout % 100; i++)
            {
                if (i > 0)
                    journey.Tap("Down");
                journey.Frames(0.8);
            }
        }

        public void Answer(string words, string button)
        {
            journey.Until(words, () => DialogManager.Instance.IsShow && journey.Shows(words));
            journey.Settle();
            journey.Shoot(words);
            journey.Tap(button);
            journey.Frames(0.4);
        }

        public void Draw(int button)
        {
            journey.Tap($"Draw{button}");
            journey.Answer("スカウトの確認", "Button0");
        }

        /// <summary>Skips the staging, if there is one, and closes the list of items.</summary>
        public void SkipToResult()
        {
            // The pattern "is var _" matches whatever TryTap returns, so each check tries Skip
            // again and only the result scene ends the wait.
            journey.Until(
                "the result",
                () => journey.TryTap("Skip") is var _ && journey.App.Scenes.Find(SceneConstants.SCOUT_RESULT) != null
            );
            journey.See(SceneConstants.SCOUT_RESULT);
            // The list of items may not come at all; a slide menu that can be clicked then ends
            // the wait.
            journey.Until("the items", () => DialogManager.Instance.IsShow || QVSystemScene.GetInstance()!.IsSlideMenuClick);
            if (DialogManager.Instance.IsShow)
                journey.Answer("アイテム", "Button0");
        }
    }
}
