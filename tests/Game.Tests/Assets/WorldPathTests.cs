/*
 * Checks that the paths the game computes from its master tables lead to files the world really
 * builds. One side is the set of load paths of the files of all world parts; the other is a list
 * in which table rows go through the path functions of AssetDataLoad or give a ready path
 * themselves. What remains after taking the first from the second is missing, and the test fails
 * with those paths. Small supplies the paths for the small skeleton figures.
 */
using QV;
using QV.MasterData;
using QV.World;

namespace Game.Tests.Assets;

public sealed class WorldPathTests
{
    /// <summary>For every row that names a picture, the game's path and the world's file are the same.</summary>
    [Fact]
    public void Every_picture_that_the_tables_name_is_in_the_world()
    {
        var world = new WorldContext(Content.Delivered);
        // The paths go into a set because each named path is looked up in it. The comparison is
        // exact, so a difference in upper or lower case counts as missing.
        var known = WorldParts.All.SelectMany(part => part.Files(world)).Select(static file => file.LoadPath).ToHashSet();
        // A table is checked through its entry here, so a new table that names pictures needs an
        // entry of its own. ExchangeItemMaster and PasschatStampMaster hold finished paths that
        // pass unchanged; other tables hold ids or names that a path function turns into a path.
        // Head models are asked for where a character's position is above 0, so a character with
        // position 0 needs none. A row of CostumeSdMaster must belong to an existing character and
        // carry a number as its SkeletonPath; otherwise First or int.Parse throws before any path
        // is compared.
        string[] named =
        [
            .. world
                .Rows<ItemMaster>()
                .SelectMany(static item =>
                    new[] { AssetDataLoad.GetItemIconPath(item.Id, false), AssetDataLoad.GetItemIconPath(item.Id, true) }
                ),
            AssetDataLoad.GetItemMedalSmallIconPath(),
            .. world.Rows<CardSkillMaster>().Select(static skill => AssetDataLoad.GetSkillIconPath(skill.IconType)),
            .. world
                .Rows<CardPanelMaster>()
                .Select(static panel => AssetDataLoad.GetCardBoardPanelImagePath((QVConstants.App.CardBoard.IconType)panel.IconType)),
            .. world.Rows<ShopMedalMaster>().Select(static goods => AssetDataLoad.GetShopPackImagePath(goods.ImagePath)),
            .. world.Rows<ExchangeMaster>().Select(static shop => AssetDataLoad.GetExchangeBannerImagePath(shop.BannerPath)),
            .. world.Rows<ExchangeItemMaster>().Select(static offer => offer.ImagePath),
            .. world.Rows<CHomeBannerMaster>().Select(static banner => AssetDataLoad.GetHomeBannerImagePath(banner.BannerName)),
            .. world.Rows<MusicMaster>().Select(static music => AssetDataLoad.GetGallerySoundThumbnailImagePath(music.IconPath)),
            .. world.Rows<MovieMaster>().Select(static movie => AssetDataLoad.GetGalleryMovieThumbnailImagePath(movie.Id)),
            .. world.Rows<TipsMaster>().Select(static tip => AssetDataLoad.GetTipsSpritePath(tip.Id)),
            AssetDataLoad.GetPassChatBgsideImagePath(),
            AssetDataLoad.GetPassChatUpbaseverticalImagePath(),
            AssetDataLoad.GetPassChatLoginbgsideImagePath(),
            .. world.Rows<PasschatStampMaster>().Select(static stamp => stamp.StampResource),
            .. world
                .Rows<EventMaster>()
                .SelectMany(static e =>
                    new[]
                    {
                        AssetDataLoad.GetEventLogoImagePath(e.Id),
                        AssetDataLoad.GetEventBackgroundImagePath(e.Id),
                        AssetDataLoad.GetEventLongBannerImagePath(e.Id),
                    }
                ),
            .. world.Rows<PracticeMenuMaster>().Select(static menu => AssetDataLoad.GetPracticeMenuIconImagePath(menu.IconName)),
            .. world.Rows<Costume_3dMaster>().Select(static costume => AssetDataLoad.GetCommonCostumeIconImagePath(costume.ThumbnailPath)),
            .. world
                .Rows<CharacterMaster>()
                .SelectMany(static person =>
                    new[]
                    {
                        AssetDataLoad.GetCardNameTagImagePath(person.Id),
                        AssetDataLoad.GetCharacterListImagePath(person.Id),
                        AssetDataLoad.GetCommonPcIconPath(person.Id),
                        AssetDataLoad.GetMissionCharacterTaskImagePath(person.Id),
                        AssetDataLoad.GetCrossSelectImagePath(person.Id),
                        AssetDataLoad.GetCommoncharacterSdHeadIconPath(person.Id),
                        AssetDataLoad.GetPracticeSdiconImagePath(person.Id),
                    }
                ),
            .. world
                .Rows<CostumeAnim2dMaster>()
                .SelectMany(static costume =>
                    new[]
                    {
                        AssetDataLoad.FormatAnim2dPath(costume.CharacterId, costume.CostumeType),
                        AssetDataLoad.GetCommonCostumeIconImagePath(costume.CharacterId, costume.CostumeType),
                    }
                ),
            .. world
                .Rows<CharacterMaster>()
                .Where(static person => person.Position > 0)
                .Select(static person => AssetDataLoad.GetCharacterHeadTemplatesPath(person.Id)),
            AssetDataLoad.GetBallTemplatesPath(50),
            .. world
                .Rows<CardMaster>()
                .SelectMany(static card =>
                    new[]
                    {
                        AssetDataLoad.GetCardSmallFrameImagePath(card.CardAttribute, card.Rarity),
                        AssetDataLoad.GetCardStillAImagePath(card.Id, 1),
                        AssetDataLoad.GetCardStillBImagePath($"{card.Id}_2"),
                        AssetDataLoad.GetCardLargeImagePath(card.Id, 1),
                        AssetDataLoad.GetCardLargeImagePath(card.Id, 2, true),
                        AssetDataLoad.GetCardSmallImagePath(card.Id, 2),
                    }
                ),
            .. world.Rows<LeagueClassMaster>().Select(static rank => AssetDataLoad.GetMatchStadiumScenePath(rank.Type)),
            .. world
                .Rows<CostumeSdMaster>()
                .SelectMany(costume =>
                    Small(world.Rows<CharacterMaster>().First(person => person.Id == costume.CharacterId), int.Parse(costume.SkeletonPath))
                ),
            AssetDataLoad.GetSkeletonItemImagePath(),
            AssetDataLoad.GetSkeletonMaterialPath(),
            AssetDataLoad.GetSkeletonItemSprite(""),
            .. Schools.All.SelectMany(static school =>
                new[]
                {
                    AssetDataLoad.GetCommonTeamlogoLargeImagePath(school.Id),
                    AssetDataLoad.GetCommonTeamlogoMediumImagePath(school.Id),
                    AssetDataLoad.GetCommonTeamlogoMediumWhiteImagePath(school.Id),
                    AssetDataLoad.GetCommonTabSchoolImagePath(school.Id),
                    AssetDataLoad.GetStoryTeamLogoImagePath(school.Id),
                    AssetDataLoad.GetAdvSchoolIconPath(school.Id),
                    AssetDataLoad.GetAdvSchoolBackgroundImagePath(school.Id),
                    AssetDataLoad.GetGachaSchoolFlagImagePath(school.Id),
                    AssetDataLoad.GetPracticeLogoImagePath(school.Id),
                }
            ),
        ];
        // An empty path stands for a row that names no picture and is dropped. Except yields a
        // missing path once, however many rows name it, and comparing with an empty list instead
        // of asserting a boolean puts the missing paths in the failure message. A file in the
        // world that no row names goes unnoticed.
        Assert.Equal([], named.Where(path => path != "").Except(known));
    }

    /// <summary>
    /// Gives five paths for one character in one costume: the skeleton's JSON, its atlas and three
    /// textures. They share the same school, id and clothes numbers, so one wrong number can show
    /// up as five missing paths.
    /// </summary>
    static string[] Small(CharacterMaster person, int clothes)
    {
        int school = person.SchoolId;
        // The column is text but has to hold a plain number; anything else, an empty text
        // included, throws here. The caller parses the costume's own SkeletonPath the same way and
        // passes it as clothes.
        int id = int.Parse(person.SkeletonPath);
        return
        [
            AssetDataLoad.GetSkeletonSkeletonJsonTextAssetById(school, id, clothes),
            AssetDataLoad.GetSkeletonSkeletonAtlasTextAssetById(school, id, clothes),
            AssetDataLoad.GetSkeletonFaceTexture(school, id, clothes),
            AssetDataLoad.GetSkeletonLfTexture(school, id, clothes),
            AssetDataLoad.GetSkeletonRfTexture(school, id, clothes),
        ];
    }
}
