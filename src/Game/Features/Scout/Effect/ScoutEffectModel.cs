/*
 * Turns the rewards of a draw into the list that GachaPerformer plays. The constructor looks up
 * the cards once; GetGachaPlayInfos then loads their pictures and joins both into one
 * GachaPlayInfo per card, in the same order. A path is the key between the two steps, so cards
 * that share a picture share one load. DataNum and DataMax measure the progress in weights, not in
 * files.
 */
using Performances;
using QV.Card;
using Tarnwick;

namespace QV.Scout;

/// <summary>A card to stage, and where its pictures are.</summary>
public sealed record ScoutEffectCardData(CardMaster Card, int SchoolId)
{
    public string CardPath => Card.GetNotAwakeCardNameStillA();
    public string NameBigPath => AssetDataLoad.GetCardNameImagePath(Card.CharacterId, Card.Rarity);
    public string NameSmallPath => AssetDataLoad.GetCardNameTagImagePath(Card.CharacterId);
    public string AttributePath => AssetDataLoad.GetCardAttributeImagePath(Card.CardAttribute);
    public string AttributeWindPath => AssetDataLoad.GetCardWindImagePath(Card.CardAttribute);
    public string SchoolPath => AssetDataLoad.GetCardFrameImagePath(Card.Rarity, SchoolId);
    public string BannerPath => AssetDataLoad.GetGachaSchoolFlagImagePath(SchoolId);
    public string PortraitPath => Card.GetNotAwakeCardNameLargeSmall();

    /// <summary>Only rare cards appear as a shadow first.</summary>
    public string FigurePath => Card.Rarity >= 3 ? Card.GetNotAwakeCardNameStillB() : "";

    /// <summary>
    /// May hold an empty entry, the figure of a card below rarity 3, which whoever loads these
    /// paths has to leave out.
    /// </summary>
    public string[] Paths =>
        [CardPath, NameBigPath, NameSmallPath, AttributePath, AttributeWindPath, SchoolPath, BannerPath, PortraitPath, FigurePath];
}

/// <summary>The cards among the rewards of a draw, in their order.</summary>
public sealed class ScoutEffectModel(IEnumerable<ScoutExecResultResponseVO> rewards)
{
    const int PerformerWeight = 25;
    /// <summary>
    /// The share of one card in the progress, not the length of Paths.
    /// </summary>
    const int CardSpriteNum = 7;

    public IReadOnlyList<ScoutEffectCardData> Cards { get; } =
    [
        .. from reward in rewards
        let card = DatabaseManager.Instance.CardMasterTable.FindById(reward.reward_id)
        let character = DatabaseManager.Instance.CharacterMasterTable.FindById(card?.CharacterId ?? 0)
        where character != null
        select new ScoutEffectCardData(card, character.SchoolId),
    ];

    /// <summary>
    /// The result serves as dictionary keys and must not repeat a path. Distinct covers the cards'
    /// pictures only, so those of the performer have to differ from them and from each other.
    /// </summary>
    public IEnumerable<string> GetScoutImageAssets() =>
        Cards.SelectMany(static card => card.Paths).Where(static path => path != "").Distinct().Concat(GachaPerformer.Pictures);

    /// <summary>How far the loading is. Each card counts the same, whatever pictures it shares with others.</summary>
    public int DataNum { get; private set; }
    /// <summary>
    /// Ten cards make 95. DataNum gets there after one loading and one call of
    /// PerformerWeightCount; both only add to it.
    /// </summary>
    public int DataMax => Cards.Count * CardSpriteNum + PerformerWeight;

    public void PerformerWeightCount() => DataNum += PerformerWeight;

    /// <summary>A picture that cannot be loaded is left out.</summary>
    async Task<Dictionary<string, Sprite?>> LoadScoutResourcesAsset(
        SceneAssetManager assets,
        Action<int, int>? onLoaded,
        CancellationToken token
    )
    {
        // Starts all loads at once. The loop below merely awaits them card by card, so a card
        // whose pictures have already come with others is counted without delay.
        var loads = GetScoutImageAssets().ToDictionary(static path => path, Load);
        foreach (var card in Cards)
        {
            await Task.WhenAll(card.Paths.Where(loads.ContainsKey).Select(path => loads[path]));
            DataNum += CardSpriteNum;
            onLoaded?.Invoke(DataNum, DataMax);
        }
        // Keys and values of a dictionary come in the same order, and WhenAll keeps it, so each
        // path meets its own sprite. This also waits for the performer's pictures, which the loop
        // does not cover.
        return loads.Keys.Zip(await Task.WhenAll(loads.Values)).ToDictionary();

        async Task<Sprite?> Load(string path)
        {
            try
            {
                return await assets.LoadImmediatelyAsync<Sprite>(path, token);
            }
            catch (Exception fault) when (fault is not OperationCanceledException)
            {
                App.Current.Log.WarnOnce($"A picture of a draw cannot be loaded: {fault.Message}");
                return null;
            }
        }
    }

    /// <param name="onLoaded">Hears <see cref="DataNum"/> and <see cref="DataMax"/> after each card.</param>
    public async Task<List<GachaPlayInfo>> GetGachaPlayInfos(
        SceneAssetManager assets,
        CancellationToken token,
        Action<int, int>? onLoaded = null
    )
    {
        var sprites = await LoadScoutResourcesAsset(assets, onLoaded, token);
        return
        [
            .. Cards.Select(data => new GachaPlayInfo(data.Card.Rarity, data.Card.AppearanceComment, SchoolNames.Of(data.SchoolId))
            {
                Title = CardLook.Of(data.Card).Title,
                Voice = new GashaVoiceDataReader(data.Card.CharacterId, data.Card.Id).GetValue(),
                CardSprite = sprites[data.CardPath],
                CardWind = sprites[data.AttributeWindPath],
                SchoolNameSprite = sprites[data.SchoolPath],
                AttributeSprite = sprites[data.AttributePath],
                NameSmallSprite = sprites[data.NameSmallPath],
                NameBigSprite = sprites[data.NameBigPath],
                BannerTexture = sprites[data.BannerPath],
                PortraitSprite = sprites[data.PortraitPath],
                FigureSprite = sprites.GetValueOrDefault(data.FigurePath),
            }),
        ];
    }
}
