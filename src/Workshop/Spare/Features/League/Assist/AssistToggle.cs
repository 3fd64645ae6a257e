namespace QV.MatchAssisitSelect;

/// <summary>A toggle that carries a list of numbers for whoever listens to it.</summary>
public sealed class AssistToggle : Toggle
{
    List<int> paramList = [];

    public void Initialize(List<int> list) => paramList = list;

    public List<int> GetParamList() => paramList;
}
