/*
 * Lays out the screen on which an assist is picked: the list of candidates, a foot with the sort
 * control and the refresh button, and the sort dialog. The view subscribes to none of its
 * controls; they are public so that its user can wire them, and Show fills in candidates and sort
 * order together.
 */
using QV.League;

namespace QV.MatchAssisitSelect;

public sealed class MatchAssistSelectView : SceneView
{
    public readonly ListView<AssistResponseVO> Assists = List(
        "Assists",
        static () => new AssistUserInfo(),
        new(1746, 216),
        whenEmpty: Text("ASSIST_SELECT_EMPTY")
    );
    public readonly SortUnit Sort = new(576, 105);
    public readonly RefreshButton UpdateButton = new();
    public readonly SortDialog SortDialog = new();

    protected override SceneObject Build() =>
        Page(
            "MatchAssistSelect",
            Line("Description", Text("ASSIST_SELECT_DESCRIPTION"), Face.Lead, Tone.Deep, TextAlign.Right).At(TopRight, 48, -96, 900, 48),
            Assists.At(Fill),
            Foot(Sort.At(Left), UpdateButton.At(Left, 828, 0, 420, 105)),
            SortDialog
        );

    public void Show(IEnumerable<AssistResponseVO> assists, AssistSort sort)
    {
        Sort.SetSortText(SortDialog.SortNameText(sort.Key));
        // The toggle is on for ascending order, hence the negation.
        Sort.SetSortToggle(!sort.IsDescending);
        Assists.Show(assists);
    }
}
