using QV;
using QV.ADV;
using QV.Sound;
using QV.UI;
using QV.Utility;
using static QV.QVConstants.Option.Environment;

namespace Client.Tests;

/// <summary>Reads stories in a journey as fast as frames can run: long frames, lines that appear at once, a touch in every frame.</summary>
sealed class StoryReader(Journey journey)
{
    const double LongFrame = 0.5;

    AdvController? Controller => journey.App.Scenes.Find<AdvController>();

    /// <summary>Opens the story scene anew, and waits until its script runs or is refused.</summary>
    public AdvController Open(object selection)
    {
        LocalPrefs.Instance.Set(TextIntervalKey, (int)ETextInterval.MOMENT);
        var old = Controller;
        Navigation.Go(SceneConstants.ADVSCENE, new AdvArgs(selection), backScene: SceneConstants.HOME).Forget();
        Hurry($"{selection} open", () => Controller is { IsInitialized: true } now && now != old);
        return Controller!;
    }

    /// <summary>Waits until the script runs that a list has started.</summary>
    public void Await()
    {
        LocalPrefs.Instance.Set(TextIntervalKey, (int)ETextInterval.MOMENT);
        Hurry("the episode open", () => Controller is { IsInitialized: true, IsFinished: false });
    }

    /// <summary>Reads the open script to its last command.</summary>
    /// <param name="answer">What to pick at a choice, counted from 1; the last where there are fewer.</param>
    public void ReadToEnd(int answer = 1)
    {
        var controller = Controller!;
        var view = journey.App.Scenes.Find<AdvSceneView>()!;
        // Bending the figures and mixing the music would take most of the time, so both are switched off. They are still loaded, and report
        // what is missing.
        view.Stage.Layers.Object.Add(new CanvasGroup { Alpha = 0 });
        // After a faulty command the story waits for a finger on the screen.
        Point(InputKind.PointerDown);
        Hurry(
            "the end of the script",
            () =>
            {
                RIVudadAroduvo.Instance!.StopBgm();
                if (view.Selection.IsInSelection)
                    view.Selection.Object.GetAllBelow<QVButton>().Take(answer).Last().Click();
                else
                    view.TextAreas.Touch();
                return controller.IsFinished;
            }
        );
        Point(InputKind.PointerUp);
    }

    void Point(InputKind kind) => journey.App.Input.Send(new(kind) { Pointer = Input.Mouse });

    void Hurry(string what, Func<bool> isDone)
    {
        for (int frames = 0; !isDone(); frames++)
        {
            Assert.True(frames < 20_000, $"Never saw {what}.\n{string.Join('\n', journey.Faults)}");
            if (journey.App.Jobs.Count > 0 && !journey.App.IsSettled)
                journey.App.Posts.WaitForPost(TimeSpan.FromMilliseconds(2));
            // Downloads would time out in long frames.
            journey.App.Frame(Controller?.Script == null && journey.App.Jobs.Count > 0 ? 0.002 : LongFrame);
        }
    }
}
