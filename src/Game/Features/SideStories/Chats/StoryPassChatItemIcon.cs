using Tarnwick;

namespace QV.Story;

/// <summary>The head icons of the members of chat stories.</summary>
public static class StoryPassChatItemIcon
{
    /// <summary>The characters before the secretary. She is the first who does not play.</summary>
    public static IEnumerable<CharacterMaster> Players =>
        DatabaseManager.Instance.CharacterMasterTable.Rows.Where(static character => character.Id < QVConstants.Anim2D.CHINAMI);

    /// <summary>The icons of all players by character id. One that cannot be loaded is left out.</summary>
    public static async Task<Dictionary<int, Sprite>> PreloadImage(SceneAssetManager assets, CancellationToken token)
    {
        var icons = await Task.WhenAll(Players.Select(async character => (character.Id, Sprite: await Load(character.Id))));
        return icons.Where(static icon => icon.Sprite != null).ToDictionary(static icon => icon.Id, static icon => icon.Sprite!);

        async Task<Sprite?> Load(int id)
        {
            string path = AssetDataLoad.GetCommoncharacterSdHeadIconPath(id);
            try
            {
                return assets.ExistsInCatalog(path) ? await assets.LoadImmediatelyAsync<Sprite>(path, token) : null;
            }
            catch (Exception fault) when (fault is not OperationCanceledException)
            {
                App.Current.Log.Warn($"'{path}' cannot be loaded: {fault.Message}");
                return null;
            }
        }
    }

    /// <summary>Replaces the icons in a row or grid.</summary>
    public static void InstantiateSDIconList(this SceneObject holder, IEnumerable<Sprite> sprites, float size) =>
        holder.ReplaceChildren(sprites.Select(sprite => Image("Head", sprite).WithSize(size, size)));
}
