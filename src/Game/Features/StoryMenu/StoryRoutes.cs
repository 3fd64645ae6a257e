namespace QV.Story;

/// <summary>What the story lists share: who is listed, and the selection that is kept in the preferences.</summary>
public static class StoryRoutes
{
    /// <summary>The values reach the file with the next save.</summary>
    public static void Keep(params ReadOnlySpan<(string Key, int Value)> values)
    {
        foreach (var (key, value) in values)
            LocalPrefs.Instance.Set(key, value, autoSave: false);
    }

    /// <summary>The characters of a school who have stories; the guide has none.</summary>
    public static IEnumerable<CharacterMaster> CharactersOf(int schoolId) =>
        DatabaseManager.Instance.CharacterMasterTable.Rows.Where(row =>
            row.SchoolId == schoolId && row.Id != QVConstants.Anim2D.CHINAMI && row.IsShow > 0
        );
}
