/*
 * Finds active objects by name, builds dressed characters and binds timeline tracks to components.
 * GenerateCharacterModel looks up both table rows, loads the two templates, makes the body,
 * attaches the head and lets CharaCosCtrl.Init dress it. CharaHead and CharaCosCtrl call BindTrack
 * from their own Bind methods.
 */
using QV.Match.Loader;

namespace QV.Chara;

public static class CharacterUtilities
{
    /// <summary>
    /// Stands in for a costume id of 0.
    /// </summary>
    const int DefaultCostume = 10101;

    /// <summary>The first active object with this name, depth first, starting with the parent itself.</summary>
    public static Transform? GetTransform(Transform parent, string name)
    {
        // The parent is compared even when inactive, while an inactive child is skipped with
        // everything below it.
        if (parent.Object.Name == name)
            return parent;
        foreach (var child in parent.Object.Children)
            if (child.IsActive && GetTransform(child.Transform, name) is { } found)
                return found;
        return null;
    }

    /// <summary>Makes a dressed body with its head. Null when the tables lack the character or the costume.</summary>
    public static async Task<SceneObject?> GenerateCharacterModel(
        SceneObject parent,
        int charaId,
        int cosId,
        bool isGoleiro,
        bool isCaptain,
        IModelResourceLoader loader
    )
    {
        var tables = DatabaseManager.Instance;
        if (
            tables.CharacterMasterTable.FindById(charaId) is not { } character
            || tables.Costume_3dMasterTable.FindById(cosId == 0 ? DefaultCostume : cosId) is not { } costume
        )
        {
            App.Current.Log.Warn($"There is no character {charaId} or no costume {cosId} in 3D");
            return null;
        }
        string headPath = AssetDataLoad.GetCharacterHeadTemplatesPath(charaId);
        string bodyPath = AssetDataLoad.GetCharacterCosTemplatesPath(costume.ShapeCode, character.SizeCode, isGoleiro);
        var heads = loader.LoadHeadModelAsync(headPath);
        var bodies = loader.LoadBodyModelAsync(bodyPath);
        // Both loads have already started here, so they overlap instead of running one after the
        // other.
        await Task.WhenAll(heads, bodies);
        var headTemplate = await heads ?? throw new FileNotFoundException($"No head at '{headPath}'");
        var bodyTemplate = await bodies ?? throw new FileNotFoundException($"No body at '{bodyPath}'");
        // The parent can be destroyed during the loads. Stopping here leaves no half-made body
        // behind.
        if (parent.IsDestroyed)
            throw new OperationCanceledException();
        var body = bodyTemplate.Make<CharaBody>(parent);
        body.SetHead(headTemplate.Make<CharaHead>());
        // Passes costume.Id, not cosId, so that a request for 0 loads the data of costume 10101.
        await body.Object.Get<CharaCosCtrl>()!.Init(charaId, costume.Id, isGoleiro, isCaptain, loader);
        return body.Object;
    }

    /// <summary>Binds the first track whose name fits, and adds it to the bound ones.</summary>
    internal static void BindTrack(this Component to, Director director, Predicate<string> fits, ISet<Track>? bindingSources)
    {
        // Without a fitting track nothing is bound and the set stays as it was.
        if (director.Timeline.Tracks.Find(track => fits(track.Name)) is not { } found)
            return;
        found.Binding = to;
        bindingSources?.Add(found);
    }
}
