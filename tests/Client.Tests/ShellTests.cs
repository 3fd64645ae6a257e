/*
 * Checks what surrounds the screens: device services, the tutorial pages, the short loading and
 * the dialogs that recover stamina. Each test drives a Journey by taps and then looks at the scene
 * tree, the files or the player's data. Server trouble is staged with Break, which spoils the next
 * call of the named kind once, and the player's state is set with Arrange before the tap that
 * depends on it.
 */
using QV;
using QV.Loading;
using QV.Proxy;
using QV.Shell;
using QV.UI;
using Tollbeck;

namespace Client.Tests;

public sealed class ShellTests
{
    [Fact]
    public void The_device_services_stay_on_the_device_and_movies_are_kept()
    {
        using var journey = Journey.Veteran("ShellTest");
        journey.Do("wait NextButton; shot parts; tap Down; wait 0.5; tap Down");
        Assert.True(journey.Shows("= 3"));

        journey.Do("tap Recovery; tap More; shot recovery; tap キャンセル; tap Download; wait The way is free");
        journey.Do("tap Preload; wait Preloaders; shot preloaded");
        Assert.Equal(5, journey.App.Scenes.All().Count(static node => node.Name == "Loaded"));
        journey.Do("tap 閉じる; tap Consent");
        // The title must not give back a consent that the player has withdrawn.
        QV.Title.TitleModel.SetPushConfig();
        Assert.False(MyRemotePush.Instance.IsPermitted);

        // Builds each registered type once to prove that the object made carries a component of
        // that type. It is destroyed at once so that it does not stay in the system scene.
        foreach (var type in ResController.Instance.Types)
        {
            var made = journey.Await(ResController.Instance.InstantiateAsync(type, QVSystemScene.GetInstance()!.Object, default))!;
            Assert.Contains(made.Components, type.IsInstanceOfType);
            made.Destroy();
        }

        journey.Do("tap MoviePages; wait PictureStory/Next");
        // Closing from code and opening again must leave one picture story, not the old one beside
        // the new.
        QVSystemScene.GetInstance()!.CloseTutorial();
        journey.Do("tap MoviePages; wait 2");
        Assert.Single(journey.App.Scenes.FindAll<QV.Tutorial.TutorialPictureStory>());
        journey.Do("shot movie-page; key Right; wait 1; key Left; wait PictureStory/Next; wait 1; key Escape; wait 1");
        Assert.False(QVSystemScene.GetInstance()!.IsTutorialRunning);
        Assert.True(File.Exists(MovieFiles.GetMovieFileName("festival")));

        // The words and the address reach the clipboard on two lines, and the movie ends as the
        // one file in the share folder. The movie is there because the pages above were shown.
        SocialManager.Instance.Share(null, MovieFiles.GetMovieFileName("festival"), "words", "https://example.com/");
        Assert.Equal("words\nhttps://example.com/", journey.App.Input.Source.Clipboard);
        Assert.Single(Directory.GetFiles(SocialManager.Folder));

        MyCrashReport.Instance.Initialize();
        journey.Expect("on purpose");
        // Nobody awaits this failed task, so its error has to reach the player's dialog and the
        // report file by way of Forget.
        Task.FromException(new InvalidOperationException("on purpose")).Forget();
        journey.Tap("閉じる");
        Assert.Contains("on purpose", File.ReadAllText(MyCrashReport.ReportFile));
        journey.Do("tap NextButton; wait Home");
    }

    [Fact]
    public void The_short_loading_covers_the_bars_and_ends_the_set_up_of_a_screen_that_was_left()
    {
        using var journey = Journey.Veteran("PresentBox");
        journey.See("PresentBox");
        // A loading step that ends when the test says so, which keeps the loading screen up for as
        // long as the checks need.
        var done = new TaskCompletionSource();
        var screen = new SceneObject("Screen");
        QVSystemScene.GetInstance()!.Object.AddChild(screen);
        // The checker sits on an object of its own, so that destroying the object stands for
        // leaving the screen.
        var loading = screen.Add(new LoadedAssetBundleChecker()).PreloadAsset(null, [], [() => done.Task], isFadeIn: false);
        journey.Until("the comic", () => journey.App.Scenes.FindObject("Comic") != null);
        journey.Shoot("short-loading");
        Assert.False(journey.Has("Back") || journey.Has("Head"));
        // No frame passes between the end of the step and the loss of the screen, so the loading
        // has to notice by itself that its screen is gone.
        done.SetResult();
        screen.Destroy();
        // With the loading over, the bars take taps again: Head opens the menu and Escape shuts
        // it.
        journey.Do("tap Head; wait 1; key Escape; wait 1.2");
        Assert.False(journey.App.Scenes.Find<SlideMenu>()!.IsOpen);
        // Home opens in a minimised window, and leaves the notices for its player alone.
        var told = new List<string>();
        ShellHooks.Instance.CallPlayer = told.Add;
        journey.App.SetPaused(true);
        journey.Do("key Escape; wait Home");
        Assert.Empty(told);
        // Checked last, after many frames, so that a set-up that wrongly went on would have had
        // time to finish.
        Assert.True(loading.IsCanceled, "A screen that was left goes on after its loading.");
    }

    [Fact]
    public void Stamina_is_recovered_only_while_some_is_missing()
    {
        using var journey = Journey.Veteran("Home");
        journey.Do("wait Home; tap AP/Plus; wait すぐに使う; shot full");
        Assert.False(journey.Has("Row/Use"));
        journey.Do("tap 閉じる; wait 1");
        int owned = Items();
        journey.Arrange(static visit => visit.User.ap = 10);
        // The first pass cancels at the count and must land on the list with nothing used. The
        // second raises the count to two, hence owned - 2.
        journey.Do("tap AP/Plus; wait すぐに使う; shot list; tap Row/Use; wait 使う数; tap キャンセル; wait すぐに使う; wait 1");
        journey.Do("tap Row/Use; tap More; shot two; tap はい; wait AP回復完了; tap 閉じる; wait 1");
        Assert.Equal(owned - 2, Items());
        Assert.False(DialogManager.Instance.IsShow);

        // With the switch on, a tap on a row uses one, and the list stays for another, which the same row takes after three seconds.
        journey.Arrange(static visit => visit.User.ap = 10);
        journey.Do("tap AP/Plus; tap Immediately; tap Row/Use; wait AP回復完了; shot above; tap 閉じる; wait 1; shot again");
        Assert.Equal(owned - 3, Items());
        var row = journey.App.Scenes.FindAll<PointChargeItemView>().First();
        Assert.Equal(ProxyBase.Data!.Item.Values.First(item => item.ItemId == row.Entry.Item.Id).Num, row.Entry.Owned);
        // The fresh row already shows the new count but refuses taps. The waits of 1 and 2.5
        // together outlast its three seconds.
        Assert.False(row.Object.Get<CanvasGroup>()!.TakesHits);
        journey.Do("wait 2.5; tap Row/Use; wait AP回復完了; tap 閉じる; wait 1; tap Immediately");
        Assert.Equal(owned - 4, Items());

        // What has expired is told, and closes the list.
        journey.Break("user/ap/recover=3504*1");
        journey.Arrange(static visit => visit.User.ap = 10);
        journey.Do("tap Immediately; wait 3; tap Row/Use; wait 期限を過ぎて; wait 0.5; tap はい; wait 1");
        Assert.False(DialogManager.Instance.IsShow);
        // Turns the switch off again, so that the next use asks for a count.
        journey.Do("tap AP/Plus; tap Immediately");

        // The server has used these, but its answer cannot be read.
        journey.Expect("does not read");
        journey.Break("user/ap/recover=garbled*1");
        journey.Arrange(static visit => visit.User.ap = 10);
        journey.Do("tap 閉じる; wait 1; tap AP/Plus; tap Row/Use; tap More; tap はい; wait サーバーエラー; wait 1; key Escape; wait 1");
        Assert.True(journey.Shows("すぐに使う") && !journey.Shows("サーバーエラー"));
        // The refused use cost nothing and the unreadable one cost two, so 4 becomes 6. The count
        // comes from the client's data, which must therefore have caught up with the server.
        Assert.Equal(owned - 6, Items());

        // Adds up all kinds of items, so a test need not know which one a row uses.
        static int Items() => ProxyBase.Data!.Item.Values.Sum(static item => item.Num);
    }
}
