using QV.Common;
using QV.Match;
using Tarnwick;

namespace QV.EventDoublesTop;

/// <summary>Loads the art of an event's opening and plays it over the whole screen.</summary>
public sealed class EventDoublesStart2On2Performer : SceneView
{
    const int Pictures = 9;
    Start2on2Performer? performer;

    public bool IsPerformer => performer.Alive() != null;

    protected override SceneObject Build() => Group("Opening");

    /// <summary>Without the template there is no opening. A picture or effect that fails is left out, with all that follow it.</summary>
    public async Task OnLoadStartPerformerAsync(SceneAssetManager assets, int eventId)
    {
        var sprites = new Sprite?[Pictures];
        List<Template> effects = [];
        Template? template = null;
        try
        {
            template = await assets.LoadImmediatelyAsync<Template>(AssetDataLoad.GetEventDoublesStart2on2PerformerPath(), Lifetime);
            foreach (var (i, path) in AssetDataLoad.GetStartPerformerPathList(eventId).Index())
                if (i < Pictures)
                    sprites[i] = await assets.LoadImmediatelyAsync<Sprite>(path, Lifetime);
                else if (await assets.LoadImmediatelyAsync<Template>(path, Lifetime) is { } effect)
                    effects.Add(effect);
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            App.Current.Log.WarnOnce($"The opening of event {eventId} cannot be loaded: {fault.Message}");
        }
        performer = template?.Make(Object).Get<Start2on2Performer>();
        performer?.Initialize(sprites[0], sprites[1], sprites[2], sprites[3..6], sprites[6..], effects);
    }

    /// <summary>Ends when the opening is over and destroyed.</summary>
    public async Task OnPlayStartPerformer()
    {
        int fps = ScreenController.SetFps((int)ScreenController.InGameFps);
        try
        {
            await performer!.Run(QVConstants.EventDoubles.Top.EVENT_DOUBLES_START_PERFORMER_DURATION);
            performer.Kill();
        }
        finally
        {
            ScreenController.SetFps(fps);
        }
    }
}
