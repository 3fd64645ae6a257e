namespace QV.MatchAssisitSelect;

/// <summary>A toggle with a list of numbers for its listeners.</summary>
public sealed class AssistToggle : Toggle
{
    List<int> paramList = [];

    public void Initialize(List<int> list) => paramList = list;

    public List<int> GetParamList() => paramList;
}
