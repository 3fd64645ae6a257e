using R3;

namespace QV.Practice;

/// <summary>Carries the ids of tapped cells to whoever owns their list.</summary>
public sealed class PracticeMediateSelectBtnEvent
{
    public Subject<int> OnSelectAction { get; } = new();
    public Subject<int> OnLongTapAction { get; } = new();
    public Subject<int> OnInfoTapAction { get; } = new();
}
