using System.Reflection.Metadata;
using Client;
using Tollbeck;

[assembly: MetadataUpdateHandler(typeof(HotReload))]

namespace Client;

/// <summary>Under <c>dotnet watch</c>, builds the current scene again after each saved change of the code.</summary>
static class HotReload
{
    static App? app;

    public static void Watch(App running) => app = running;

    static void UpdateApplication(Type[]? types) => app?.Posts.Post(static () => SceneTransitioner.Instance.Reopen().Forget());
}
