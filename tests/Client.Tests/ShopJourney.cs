using QV.LocalServer;
using QV.Proxy;
using QV.UI;
using Tollbeck;

namespace Client.Tests;

/// <summary>The steps that the journeys of shop, exchange and vote share.</summary>
static class ShopJourney
{
    extension(Journey journey)
    {
        /// <summary>Sets how many of each item the player holds.</summary>
        public void Own(params (int Item, int Count)[] amounts) =>
            journey.Arrange(visit =>
            {
                foreach (var (item, count) in amounts)
                {
                    visit.Pay(item, Math.Max(visit.Held(item) - count, 0));
                    visit.Keep(item, (int)(count - visit.Held(item)), RouteId.Compensation);
                }
            });

        public void Enter(string scene, SceneArgs? args = null)
        {
            journey.Await(Navigation.Go(scene, args));
            journey.See(scene);
            journey.Frames(1);
        }

        /// <summary>Drags a list until the cell's button is in sight.</summary>
        public void ScrollTo(string list, string button)
        {
            for (int i = 0; i < 6 && !journey.Has(button); i++)
            {
                journey.Drag(list, 0, 150);
                journey.Frames(1);
            }
        }

        /// <summary>Moves the server's clock just past a date, and lets the game hear the new time.</summary>
        public void SkipTo(string date, int days = 0)
        {
            journey.PassTime(QV.Rules.Period.Read(date)!.Value.AddDays(days).AddSeconds(5) - journey.OnServer(static visit => visit.Now));
            journey.Await(UserProxy.Instance.UserGet(CancellationToken.None));
        }

        public void CloseError()
        {
            journey.Until("an error", () => DialogManager.Instance.IsShow);
            journey.Settle();
            journey.Shoot("error");
            journey.Tap("Button0");
            journey.Frames(0.5);
        }
    }
}
