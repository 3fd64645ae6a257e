/*
 * Supplies the schools and characters from which a favourite is chosen. The schools are copied
 * once at construction, the characters filtered anew on each call.
 */
namespace QV.Social;

public sealed class FavoriteSettingModel(IMasterTables tables, int favoriteId)
{
    public int FavoriteId => favoriteId;
    public IReadOnlyList<SchoolMaster> Schools { get; } = [.. tables.SchoolMasterTable.Rows];

    /// <summary>The favourite's school; the first one for a player who has no favourite yet.</summary>
    public SchoolMaster FirstSchool =>
        Schools.FirstOrDefault(school => school.Id == tables.CharacterMasterTable.FindById(favoriteId)?.SchoolId) ?? Schools[0];

    /// <summary>
    /// Covers both crests of each school, since a tab changes crest when chosen.
    /// </summary>
    public IEnumerable<string> PreLoadAssetPaths =>
        Schools.SelectMany(school =>
            GetTeamCharacters(school)
                .Select(static character => AssetDataLoad.GetCharacterListImagePath(character.Id))
                .Concat(FavoriteSettingSchoolToggle.PathsOf(school.Id))
        );

    /// <summary>
    /// Only characters with IsShow 1 count; a school without any gives an empty list.
    /// </summary>
    public IReadOnlyList<CharacterMaster> GetTeamCharacters(SchoolMaster school) =>
        [
            .. tables
                .CharacterMasterTable.Rows.Where(character => character.SchoolId == school.Id && character.IsShow == 1)
                .OrderBy(static character => character.SortId),
        ];
}
