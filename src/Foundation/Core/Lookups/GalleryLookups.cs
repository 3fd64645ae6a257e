namespace QV;

public static partial class QVConstants
{
    /// <summary>What the player has not looked at yet.</summary>
    public static class Gallery
    {
        public static bool GetGalleryIsNew() =>
            Photo.GetGalleryIsNew()
            || Card.GetGalleryIsNew()
            || (Master.IsCommonLoaded && Music.GetGalleryIsNew())
            || (Master.IsLoaded && Movie.GetGalleryIsNew());

        public static class Photo
        {
            public static bool GetGalleryIsNew() => ProxyBase.Data?.StorySchoolPhoto.Values.Any(static photo => photo.IsRead <= 0) ?? false;
        }

        public static class Card
        {
            public static bool GetGalleryIsNew() =>
                App.CardAlbum.OwnedCards.Except(IdPrefs.Read(App.CardAlbum.NEW_BADGE_VIEW_CARD_IDS) ?? []).Any();
        }

        public static class Music
        {
            public static IReadOnlyList<MusicMaster> TargetMusics => App.Music.GetCheerMusic();

            public static bool GetGalleryIsNew() =>
                IdPrefs.Read(App.GalleryMusic.NEW_BADGE_LIST_IDS) is { } seen && TargetMusics.Any(song => !seen.Contains(song.Id));

            /// <summary>The songs of the first start count as seen.</summary>
            public static void SaveReaded() =>
                IdPrefs.Begin(App.GalleryMusic.NEW_BADGE_LIST_IDS, TargetMusics.Select(static song => song.Id));
        }

        public static class Movie
        {
            /// <summary>A movie that is listed now has not been watched.</summary>
            public static bool GetGalleryIsNew()
            {
                var owned = ProxyBase.Data?.Movie.Values.Select(static movie => movie.MovieId).ToHashSet() ?? [];
                return Master.MovieMasterTable.Rows.Any(movie =>
                    TimeUtility.IsWithIn(movie.ShowOpenAt, movie.ShowCloseAt) && !owned.Contains(movie.Id)
                );
            }
        }
    }
}
