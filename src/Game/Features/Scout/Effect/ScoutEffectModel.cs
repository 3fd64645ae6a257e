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

    public string[] Paths =>
        [CardPath, NameBigPath, NameSmallPath, AttributePath, AttributeWindPath, SchoolPath, BannerPath, PortraitPath, FigurePath];
}

/// <summary>The cards among the rewards of a draw, in their order.</summary>
public sealed class ScoutEffectModel(IEnumerable<ScoutExecResultResponseVO> rewards)
{
    public IReadOnlyList<ScoutEffectCardData> Cards { get; } =
    [
        .. from reward in rewards
        let card = DatabaseManager.Instance.CardMasterTable.FindById(reward.reward_id)
        let character = DatabaseManager.Instance.CharacterMasterTable.FindById(card?.CharacterId ?? 0)
        where character != null
        select new ScoutEffectCardData(card, character.SchoolId),
    ];

    public IEnumerable<string> GetScoutImageAssets() =>
        Cards.SelectMany(static card => card.Paths).Where(static path => path != "").Distinct().Concat(GachaPerformer.Pictures);

    public async Task<List<GachaPlayInfo>> GetGachaPlayInfos(SceneAssetManager assets, CancellationToken token)
    {
        string[] paths = [.. GetScoutImageAssets()];
        var sprites = paths.Zip(await Task.WhenAll(paths.Select(path => assets.LoadImmediatelyAsync<Sprite>(path, token)))).ToDictionary();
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
