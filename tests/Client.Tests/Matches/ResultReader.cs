using QV;
using Tollbeck;

namespace Client.Tests;

/// <summary>Steps through the screens that follow a match.</summary>
static class ResultReader
{
    static readonly string[] Ways = ["いいえ", "閉じる", "Close", "Next", "HighTouch", "Message"];

    extension(Journey game)
    {
        /// <summary>Accepts everything and follows nobody until the condition is met.</summary>
        public void ReadResultUntil(string what, Func<bool> isSeen) =>
            game.Until(what, () => isSeen() || (Ways.Any(game.TryTap) && isSeen()));

        /// <summary>Reads the rest of the result, and ends when the next screen can be used.</summary>
        public void ReadResultTo(string scene)
        {
            game.ReadResultUntil(scene, () => game.App.Scenes.Find(scene) != null);
            game.See(scene);
            game.Settle();
            Assert.Equal([QVSystemSceneLoader.SYSTEM_SCENE, scene], game.App.Scenes.Loaded.Select(static loaded => loaded.Name));
        }

        /// <summary>Taps through the title and agrees to continue the interrupted match.</summary>
        public void ResumeFromTitle() =>
            game.Until(
                "the loading",
                () =>
                {
                    _ = DialogManager.Instance.IsShow ? game.TryTap("Button0") : game.TryTap("TapPlane") || game.TryTap("TouchPlane");
                    return game.App.Scenes.Find(SceneConstants.TIPS_LOADING) != null;
                }
            );
    }
}
