/*
 * Groups the characters whose IsShow is 1 by school and builds a line of toggles for each group,
 * with one for "all" before the characters. Content fills choices while it builds the lines, and
 * Choose reads the same list once the player has answered. Choose then switches the toggles off,
 * so a selection does not carry over to the next opening.
 */
namespace QV.GalleryMusic;

/// <summary>A filter with a line for each school, which selects all of its characters or some of them.</summary>
public sealed class SchoolCharacterFilterDialog() : FrameDialog(nameof(SchoolCharacterFilterDialog), DialogSize.Large)
{
    readonly List<(int Id, Toggle Toggle)> choices = [];

    protected override IReadOnlyList<INode> Content() =>
        [
            Down(
                6,
                [
                    .. DatabaseManager
                        .Instance.CharacterMasterTable.Rows.Where(static row => row.IsShow == 1)
                        .GroupBy(static row => row.SchoolId)
                        .Select(School),
                ]
            ),
        ];

    SceneObject School(IGrouping<int, CharacterMaster> members)
    {
        var all = Choice("All", "全て");
        (int Id, Toggle Toggle)[] people = [.. members.Select(static row => (row.Id, Choice($"Character{row.Id}", row.FullName)))];
        // Within a school, "all" and single characters exclude each other: a tap on a character
        // clears "all", and a tap on "all" clears each character. Toggles of other schools are not
        // touched.
        foreach (var (_, toggle) in people)
        {
            On(toggle.Taps, () => all.SetSilently(false));
            On(all.Taps, () => toggle.SetSilently(false));
        }
        (int Id, Toggle Toggle)[] line = [(QVConstants.App.GalleryMusic.ALL_CHARACTER_ID, all), .. people];
        choices.AddRange(line);
        string name = DatabaseManager.Instance.SchoolMasterTable.FindById(members.Key)?.Name ?? "";
        return Across(0, [Line("School", name, Face.Lead).WithSize(222, 60), .. line.Select(static one => one.Toggle.WithSize(204, 72))])
            .WithSize(1470, 102);
    }

    /// <summary>Returns the selected ids; none when the player cancels. The dialog does not store them.</summary>
    public async Task<int[]> Choose(CancellationToken token)
    {
        bool isDecided = await Ask(Text("COMMON_FILTER"), "", [Text("DIALOG_OK"), Text("DIALOG_CANCEL")], token) == 0;
        // The answer 0 is the OK button. Cancelling gives an empty array, as does OK with no
        // toggle on, so a caller cannot tell the two apart. The ids must be collected before the
        // next step clears the toggles.
        int[] ids = [.. choices.Where(choice => isDecided && choice.Toggle.IsOn).Select(static choice => choice.Id)];
        choices.ForEach(static choice => choice.Toggle.SetSilently(false));
        return ids;
    }
}
