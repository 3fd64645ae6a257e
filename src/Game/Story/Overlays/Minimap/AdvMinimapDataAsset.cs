using Tarnwick;

namespace QV.ADV;

/// <param name="NameText">Shown in the label, and matched by the arrow and highlight commands.</param>
public sealed record AdvMinimapCharaActorData(
    Sprite? Icon,
    string NameText,
    int CharaNumber,
    Vector2 Position,
    float DefaultArrowAlpha,
    AdvMinimapArrow.EArrowType ArrowType
);

public sealed record AdvMinimapBallActorData(Sprite? Icon, Vector2 Position);

/// <summary>One situation of play, with its pictures loaded.</summary>
/// <param name="Background">Null keeps the minimap's own court.</param>
public sealed record AdvMinimapDataAsset(
    string Name,
    Sprite? Background,
    IReadOnlyList<AdvMinimapCharaActorData> Datas,
    AdvMinimapBallActorData BallActorData
)
{
    /// <summary>Null, and logged, when the data set is missing or damaged.</summary>
    public static async Task<AdvMinimapDataAsset?> Load(string path, CancellationToken lifetime)
    {
        var scene = AdvSceneController.Instance!;
        if (await scene.LoadAssetAsyncLoadAssetAsync<TextAsset>(path, lifetime) is not { } file)
            return null;
        if (MinimapContent.Read(file.Text) is not { } content)
        {
            App.Current.Log.Warn($"The minimap data set '{path}' is damaged");
            return null;
        }
        List<AdvMinimapCharaActorData> players = [];
        foreach (var player in content.Players.Take(QVConstants.Story.MinimapCharaNum))
            players.Add(
                new(
                    await Picture(player.Icon),
                    player.Name,
                    player.Number,
                    new(player.X, player.Y),
                    player.ArrowAlpha,
                    (AdvMinimapArrow.EArrowType)player.Arrow
                )
            );
        return new(
            content.Name,
            await Picture(content.Background),
            players,
            new(await Picture(content.BallIcon), new(content.BallX, content.BallY))
        );

        async Task<Sprite?> Picture(string picture) =>
            picture == "" ? null : await scene.LoadAssetAsyncLoadAssetAsync<Sprite>(picture, lifetime);
    }
}
