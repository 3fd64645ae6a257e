/*
 * Pins the names under which assets are loaded, since a path that differs in one character finds
 * nothing. Paths pairs the expected text with what a builder of AssetDataLoad returns, and one
 * theory compares them. The rows show the rules in use: numbers padded to a fixed width, optional
 * parts left out with their underscore, and an ending such as _png in place of a file extension.
 * The list for an event's entrance has a test of its own.
 */
using QV;
using static QV.AssetDataLoad;

namespace Game.Tests.Core;

public sealed class AssetPathTests : GameTest
{
    /// <summary>
    /// The builders run while xUnit collects the rows, before an instance of the class exists, so
    /// they cannot depend on set-up done in a constructor. The row with the empty path joins three
    /// answers, so all three must be empty or null.
    /// </summary>
    public static TheoryData<string, string?> Paths =>
        new()
        {
            { "Image/Common/ItemIcon/item_01000001_png", GetItemIconPath(1000001) },
            { "Image/Common/ItemIconThumb/itemnf_01000001_png", GetItemIconPath(1000001, isImageThumb: true) },
            { "", GetItemIconPath("") + GetCommonIconGradeIconImagePath(-1) + GetAdvManuscriptPath(0, "p01") },
            { "Image/Character/CharacterList/player_1234_png", GetCharacterListImagePath(1234) },
            { "Image/Card/attribute/card_attribute_fixo_png", GetCardAttributeImagePath(3) },
            { "Templates/Motion/qv_motion_0005_R_template", GetCharacterMotionTemplatesPath(5, QVConstants.Match.DirectionType.Right) },
            { "Templates/Character/Cos/cos012/qv_cos_m_012_03_g_template", GetCharacterCosTemplatesPath(12, "m", true, 3) },
            { "Templates/Character/Cos/cos012/qv_cos_m_012_f_template", GetCharacterCosTemplatesPath(12, "m", false) },
            { "Image/Common/icon/gradeIcon/battle_icon_middle_png", GetCommonIconGradeIconImagePath(1) },
            {
                "Image/Practice/Outgame/practice_practiceicontechnic_png",
                GetPracticeMenuIconBaseImagePath(QVConstants.Practice.PracticeType.Technique)
            },
            { "Image/Practice/Outgame/practice_practiceicon_png", GetPracticeMenuIconBaseImagePath(0) },
            { "Templates/Practice/x_template", GetPracticeTemplatePath("x") },
            { "Templates/Practice/x_03_template", GetPracticeTemplatePath("x", 3) },
            { "ADV/Manuscripts/Prologue/p01_txt", GetAdvManuscriptPath(5, "ADV/Manuscripts/prologue/p01") },
            { "Skeleton/Textures/Items/item_default_png", GetSkeletonItemSprite("") },
            { "Skeleton/SkeletonDatas/DivideDatas/sd_01_0002_03.atlas_txt", GetSkeletonSkeletonAtlasTextAssetById(1, 2, 3) },
            { "Image/Loading/Tips/tips_120_png", GetTipsSpritePath(120) },
            { "Image/Common/costume/wear_000207_png", GetCommonCostumeIconImagePath("207") },
            { "Image/Event/3/event_3_button_7_sns_png", GetEventButtonImagePath(3, 7, sns: true) },
        };

    [Theory, MemberData(nameof(Paths))]
    public void Assets_are_found_by_name(string path, string? built) => Assert.Equal(path, built);

    [Fact]
    public void The_entrance_of_an_event_lists_its_pictures_and_effects()
    {
        // Duplicates are removed before counting, so 12 is the number of different assets. The
        // first and last entries are checked for their position too.
        var paths = GetStartPerformerPathList(2);
        Assert.Equal(12, paths.Distinct().Count());
        Assert.Equal("Image/Match/Start2on2Performer/2/Sprites/2_start_bg_png", paths[0]);
        Assert.Equal(GetEventDoublesPerformerEffectStarPath(), paths[^1]);
    }
}
