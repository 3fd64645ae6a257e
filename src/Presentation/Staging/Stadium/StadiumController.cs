using Art.World3D;
using QV.CutScene;

namespace QV.Match;

/// <summary>Shows and hides the parts of a stadium by name.</summary>
public sealed class StadiumController(Stadium stadium) : Component, IStadiumControlEmit
{
    readonly Dictionary<SceneObject, bool> stadiumActive = [];

    public Stadium Stadium => stadium;

    /// <summary>Null when the stadium has no screen.</summary>
    public IReadOnlyList<AssetBundleMoviePlayer>? StadiumMovieList { get; private set; }

    protected override void OnCreated()
    {
        foreach (var part in Object.Tree(includeInactive: true).Skip(1))
            stadiumActive[part] = part.IsActive;
        AssetBundleMoviePlayer[] movies =
        [
            .. stadiumActive.Keys.Where(static part => part.IsActive).SelectMany(static part => part.GetAll<AssetBundleMoviePlayer>()),
        ];
        StadiumMovieList = movies.Length > 0 ? movies : null;
    }

    /// <summary>Restores the initial visibility of every part.</summary>
    public void InitializeActiveStadium()
    {
        foreach (var (part, isActive) in stadiumActive)
            part.IsActive = isActive;
    }

    /// <param name="targetObjects">Some of <see cref="Stadium.PartNames"/>.</param>
    public void OnChangeStadiumObject(IReadOnlyList<string> targetObjects, bool isActive)
    {
        foreach (var part in Object.Children)
            if (targetObjects.Contains(part.Name))
                part.IsActive = isActive;
    }
}
