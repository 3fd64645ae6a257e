/*
 * Tells whether the player has something unseen in the galleries for photos, cards, songs and
 * movies. The outer check asks them in that order and stops at the first hit, and it asks for
 * songs and movies only once the master data is loaded. Cards and songs are compared with id lists
 * kept through IdPrefs, photos and movies with the player's own data.
 */
namespace QV;

public static partial class QVConstants
{
    /// <summary>Remembers what the player has already looked at in the galleries.</summary>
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

            /// <summary>
            /// A list that was never written gives false here, whereas the card check takes it as
            /// empty and reports the owned cards as new.
            /// </summary>
            public static bool GetGalleryIsNew() =>
                IdPrefs.Read(App.GalleryMusic.NEW_BADGE_LIST_IDS) is { } seen && TargetMusics.Any(song => !seen.Contains(song.Id));

            /// <summary>Marks the songs of a new player as seen.</summary>
            public static void SaveReaded() =>
                IdPrefs.Begin(App.GalleryMusic.NEW_BADGE_LIST_IDS, TargetMusics.Select(static song => song.Id));
        }

        public static class Movie
        {
            /// <summary>True if the player has not watched one of the listed movies.</summary>
            public static bool GetGalleryIsNew()
            {
                // Without player data this set is empty, so a movie inside its show period then
                // counts as new.
                var owned = ProxyBase.Data?.Movie.Values.Select(static movie => movie.MovieId).ToHashSet() ?? [];
                return Master.MovieMasterTable.Rows.Any(movie =>
                    TimeUtility.IsWithIn(movie.ShowOpenAt, movie.ShowCloseAt) && !owned.Contains(movie.Id)
                );
            }
        }
    }
}
