using QV;
using QV.Loading;
using QV.Shell;
using QV.UI;

namespace Client.Tests;

public sealed class ShellTests
{
    [Fact]
    public void The_device_services_stay_on_the_device_and_movies_are_kept()
    {
        using var journey = Journey.Veteran("ShellTest");
        journey.Do("wait NextButton; shot parts; tap Down; wait 0.5; tap Down");
        Assert.True(journey.Shows("= 3"));

        journey.Do("tap MoviePages; wait 2; shot movie-page; key Escape; wait 1; tap PictureStory/Next; wait 2; key Escape; wait 1");
        Assert.False(QVSystemScene.GetInstance()!.IsTutorialRunning);
        Assert.True(File.Exists(MovieFiles.GetMovieFileName("festival")));

        SocialManager.Instance.Share(null, MovieFiles.GetMovieFileName("festival"), "words", "https://example.com/");
        Assert.Equal("words\nhttps://example.com/", journey.App.Input.Source.Clipboard);
        Assert.Single(Directory.GetFiles(SocialManager.Folder));

        MyCrashReport.Instance.Initialize();
        journey.Expect("on purpose");
        Task.FromException(new InvalidOperationException("on purpose")).Forget();
        journey.Tap("閉じる");
        Assert.Contains("on purpose", File.ReadAllText(MyCrashReport.ReportFile));
        journey.Do("tap NextButton; wait Home");
    }

    [Fact]
    public void The_short_loading_covers_the_bars()
    {
        using var journey = Journey.Veteran("PresentBox");
        journey.See("PresentBox");
        var done = new TaskCompletionSource();
        var checker = QVSystemScene.GetInstance()!.Object.Add(new LoadedAssetBundleChecker());
        checker.PreloadAsset(null, [], [() => done.Task], isFadeIn: false).Forget();
        journey.Until("the comic", () => journey.App.Scenes.FindObject("Comic") != null);
        journey.Shoot("short-loading");
        Assert.False(journey.Has("Back") || journey.Has("Head"));
        done.SetResult();
        journey.Do("tap Head; wait 1; key Escape; wait Home");
        Assert.False(journey.App.Scenes.Find<SlideMenu>()!.IsOpen);
    }
}
