/*
 * Lists the story menu: the top, the school, card, other and cross story lists, their section
 * screens and the photo album. Screens that depend on an earlier choice carry SampleArgs, small
 * ids that stand for this choice when the scene is opened directly. The same argument class can
 * serve two depths: StoryCardSectionArgs(1) opens the card's episodes, and StoryCardSectionArgs(1,
 * 1) the selection below them. The rows at the end are for developers and show single lists or
 * parts.
 */
using QV;
using QV.Story;
using QV.Tools;

namespace Client;

static partial class Scenes
{
    /// <summary>
    /// The card scenes use views named StoryCharacter but presenters named StoryCard, so search for
    /// both when changing them. The three Host rows differ from the rest: the host is the view type
    /// and makes its own controller. Their second text, "tap Back", has the form of the WayOut
    /// steps in other rows. StoryCrossArgs likewise takes two values for the second character and
    /// three for the section.
    /// </summary>
    static Feature StoryMenu =>
        new(
            Row<StoryTopView>(SceneConstants.STORY, static view => new StoryTopPresenter(view)),
            Row<StorySchoolEpisodeView>(SceneConstants.STORY_SCHOOL, static view => new StorySchoolEpisodePresenter(view)),
            Row<StorySchoolSectionView>(
                SceneConstants.STORY_SCHOOL_SECTION,
                static view => new StorySchoolEpisodeSectionPresenter(view)
            ) with
            {
                SampleArgs = static () => new StorySchoolArgs(2, 1, 2),
            },
            Row<StoryCharacterEpisodeView>(SceneConstants.STORY_CARD, static view => new StoryCardEpisodePresenter(view)) with
            {
                SampleArgs = static () => new StoryCardSectionArgs(1),
            },
            Row<StoryCharacterEpisodeSelectView>(
                SceneConstants.STORY_CARD_SECTION,
                static view => new StoryCardEpisodeSelectPresenter(view)
            ) with
            {
                SampleArgs = static () => new StoryCardSectionArgs(1, 1),
            },
            Row<StoryOtherEpisodeView>(SceneConstants.STORY_OTHER, static view => new StoryOtherEpisodePresenter(view)),
            Row<StoryOtherEpisodeSelectView>(
                SceneConstants.STORY_OTHER_SECTION,
                static view => new StoryOtherEpisodeSelectPresenter(view)
            ) with
            {
                SampleArgs = static () => new StoryOtherArgs(1, 1, 1),
            },
            Row<StoryCrossEpisodeSelectView>(SceneConstants.STORY_CROSS_SECTION, static view => new StoryCrossSectionPresenter(view)) with
            {
                SampleArgs = static () => new StoryCrossArgs(1, 1, 2),
            },
            Row<StoryCrossEpisodeView>(SceneConstants.STORY_CROSS, static view => new StoryCrossEpisodePresenter(view)),
            Row<StoryCrossEpisodeCharacterView>(
                SceneConstants.STORY_CROSS_SECOND_CHARA,
                static view => new StoryCrossSecondCharaPresenter(view)
            ) with
            {
                SampleArgs = static () => new StoryCrossArgs(1, 1),
            },
            Row<StoryAlbumView>(SceneConstants.PHOTO_ALBUM, static view => new StoryAlbumPresenter(view)),
            Row<StoryCardHost>(nameof(StoryCardHost), static host => host.Controller())
                .ForDevelopers("選手ストーリー一覧の単独表示", "tap Back"),
            Row<StoryOtherHost>(nameof(StoryOtherHost), static host => host.Controller())
                .ForDevelopers("その他ストーリー一覧の単独表示", "tap Back"),
            Row<StoryCrossHost>(nameof(StoryCrossHost), static host => host.Controller())
                .ForDevelopers("クロスストーリー一覧の単独表示", "tap Back"),
            Row<StoryMenuPartsView>(nameof(StoryMenuParts), static view => new StoryMenuParts(view))
                .ForDevelopers("ストーリーメニューの部品", "tap Back"),
            Row<StoryTabPartsView>(nameof(StoryTabParts), static view => new StoryTabParts(view))
                .ForDevelopers("ストーリートップのタブと矢印", "tap Back")
        );
}
