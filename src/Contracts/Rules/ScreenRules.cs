using System.Globalization;
using QV.MasterData;

namespace QV.Rules;

/// <summary>What screens show from their tables: banners, tips, picture stories, movies, and what they load ahead.</summary>
public static class ScreenRules
{
    const int MostBanners = 7;
    const int MostCharacters = 29;
    const int FigureVariants = 4;

    extension(IMasterTables tables)
    {
        public IReadOnlyList<CHomeBannerMaster> HomeBanners(DateTime now) =>
            [
                .. tables
                    .CHomeBannerMasterTable.Rows.Where(banner => Period.Holds(banner.OpenAt, banner.EndAt, now))
                    .OrderBy(banner => banner.SortId)
                    .Take(MostBanners),
            ];

        /// <summary>The pages of a picture story.</summary>
        public IReadOnlyList<CTutorialImagesMaster> TutorialPages(string template, DateTime now) =>
            [
                .. tables
                    .CTutorialImagesMasterTable.Rows.Where(page =>
                        page.TemplateName == template && Period.Holds(page.OpenAt, page.EndAt, now)
                    )
                    .OrderBy(page => page.No),
            ];

        /// <param name="match">0 before a match; after it 1 lost, 2 drawn, 3 won.</param>
        public IReadOnlyList<TipsMaster> Tips(int match) =>
            match switch
            {
                0 => tables.TipsMasterTable.Rows,
                2 => [.. tables.TipsMasterTable.Rows.OrderBy(tip => tip.Order)],
                _ =>
                [
                    .. tables
                        .TipsMasterTable.Rows.Where(tip => tip.Condition == match.ToString(CultureInfo.InvariantCulture))
                        .OrderBy(tip => tip.Order),
                ],
            };

        /// <summary>The movies of one list of the gallery, newest first.</summary>
        public IReadOnlyList<MovieMaster> ListedMovies(int type, DateTime now) =>
            [
                .. tables
                    .MovieMasterTable.Rows.Where(movie => movie.MovieType == type && IsListed(movie, now))
                    .OrderByDescending(movie => movie.SortId),
            ];

        public MovieMaster? OpeningMovie() => tables.MovieMasterTable.Rows.FirstOrDefault(movie => movie.IsTutorial == 1);

        /// <summary>The files and folders of a category. Some are patterns, for every figure or every event.</summary>
        public IReadOnlyList<(string FileName, bool IsFile)> PreloadFiles(string category)
        {
            var rows = tables.CPreloadAssetbundleMasterTable.FindByPreloadCategory(category);
            if (category == "Anim2D")
            {
                int characters = Math.Min(
                    MostCharacters,
                    tables.CharacterMasterTable.Rows.Select(character => character.Id).DefaultIfEmpty().Max()
                );
                return
                [
                    .. from row in rows.Take(1)
                    from character in Enumerable.Range(1, Math.Max(characters, 0))
                    from variant in Enumerable.Range(1, FigureVariants)
                    select (Fill(row.FileName, character, variant), row.IsFile),
                ];
            }
            return category is "Event" or "EventLogo" or "EventBackground"
                ? [.. from row in rows from happening in tables.EventMasterTable.Rows select (Fill(row.FileName, happening.Id), row.IsFile)]
                : [.. rows.Select(row => (row.FileName, row.IsFile))];
        }
    }

    static bool IsListed(MovieMaster movie, DateTime now) =>
        (Period.HasBegun(movie.ShowOpenAt, now) || Period.Read(movie.ShowOpenAt) == null)
        && Period.HasNotEnded(movie.ShowCloseAt, now)
        && Period.Read(movie.ShowCloseAt) != now;

    static string Fill(string pattern, params ReadOnlySpan<int> numbers)
    {
        for (int i = 0; i < numbers.Length; i++)
            pattern = pattern.Replace($"{{{i}}}", numbers[i].ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);
        return pattern;
    }
}
